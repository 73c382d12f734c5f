/*
 * Lists 25 pieces of clothing, each with an ID, a title in two languages, a slot, and a garment
 * made of a model and a colour. Three helpers build the entries, and the choice of helper settles
 * how a piece is come by: Piece sets a price and IsInStartingSet, Prize sets IsOrvelPassReward,
 * and Find sets none of these. To move a piece from one way to another, change the helper it is
 * built with.
 */
using Engine.Animation;
using Game.Progression;

namespace Game.Content;

/// <summary>The hero's wardrobe, as far as it has to be earned. Most of it is for sale from the first day; the rest can only be found or won.</summary>
public static class Clothes
{
    /// <summary>
    /// One model can serve several pieces: hat_cap appears as cap-red, cap-gold and cap-season,
    /// which differ in colour and ID. The ID is therefore what tells pieces apart, and each must be
    /// used only once. Prices run from 100 to 1500, and only the white robe costs more than the
    /// 1350 coins a player starts with.
    /// </summary>
    public static ClothDataAssetsContainer ClothDataAssetsContainer { get; } = new()
    {
        m_AllWearables =
        [
            Piece("cap-red", "Harbour cap", "قبعة الميناء", ClothType.Hat, "hat_cap", "container_red", 300),
            Piece("kufi-white", "White kufi", "طاقية بيضاء", ClothType.Hat, "hat_kufi", "limewash", 350),
            Piece("headscarf-white", "Ghutra", "غترة", ClothType.Hat, "hat_headscarf", "limewash", 700),
            Piece("sunglasses", "Sunglasses", "نظارة شمسية", ClothType.Glasses, "glasses_sun", "black", 500),
            Piece("tee-sunset", "Sunset tee", "قميص الغروب", ClothType.Shirt, "shirt_tee", "ui_primary", 350),
            Piece("vest-teal", "Merchant's vest", "صدرية التاجر", ClothType.Shirt, "shirt_vest", "teal_dark", 800),
            Piece("shirt-sky", "Sky-blue shirt", "قميص سماوي", ClothType.Shirt, "shirt_buttoned", "sky_high", 600),
            Piece("shorts-beach", "Beach shorts", "شورت الشاطئ", ClothType.Pants, "pants_shorts", "turquoise", 400),
            Piece("slacks-sand", "Sandy slacks", "بنطال رملي", ClothType.Pants, "pants_slacks", "sand", 500),
            Piece("sandals", "Sandals", "صندل", ClothType.Boots, "boots_sandals", "wood", 250),
            Piece("robe-white", "White robe", "ثوب أبيض", ClothType.Costume, "costume_robe", "limewash", 1500),
            Piece("moustache", "Moustache", "شارب", ClothType.Head, "head_driver", "hair", 200),
            Piece("full-beard", "Full beard", "لحية كاملة", ClothType.Head, "head_fisher", "hair", 350),
            Piece("fresh-shave", "Fresh shave", "حلاقة ناعمة", ClothType.Head, "head_youth", "skin", 100),
            Find("cap-gold", "Taxi cap", "قبعة التاكسي", ClothType.Hat, "hat_cap", "taxi"),
            Find("round-glasses", "Reading glasses", "نظارة قراءة", ClothType.Glasses, "glasses_round", "ui_gold"),
            Find("hoodie-bougainvillea", "Bougainvillea hoodie", "سترة الجهنمية", ClothType.Shirt, "shirt_hoodie", "bougainvillea"),
            Find("trainers-gold", "Golden trainers", "حذاء ذهبي", ClothType.Boots, "boots_trainers", "ui_gold"),
            Prize("cap-season", "Regatta cap", "قبعة السباق", ClothType.Hat, "hat_cap", "turquoise"),
            Prize("shorts-season", "Lucky shorts", "شورت الحظ", ClothType.Pants, "pants_shorts", "ui_primary"),
            Prize("sandals-season", "Wanderer's sandals", "صندل الرحالة", ClothType.Boots, "boots_sandals", "ui_danger"),
            Prize("tee-season", "Festival tee", "قميص المهرجان", ClothType.Shirt, "shirt_tee", "ui_xp"),
            Prize("trainers-season", "Winged trainers", "حذاء مجنّح", ClothType.Boots, "boots_trainers", "ui_accent"),
            Prize("hoodie-season", "Champion's hoodie", "سترة البطل", ClothType.Shirt, "shirt_hoodie", "ui_gold"),
            Prize("robe-season", "Festive robe", "ثوب العيد", ClothType.Costume, "costume_robe", "ui_xp"),
        ],
    };

    /// <summary>
    /// Piece("sandals", ..., 250) gives a wood-coloured boots_sandals at 250 coins with
    /// IsInStartingSet true. The compiler can't catch a mix-up among the texts, since ID, both
    /// titles, model and colour are all strings, nor does it compare type with model: a hat_ model
    /// has to be given ClothType.Hat by hand.
    /// </summary>
    private static CharacterClothPrefabDataAsset Piece(string id, string english, string arabic, ClothType type, string piece, string colour, int price) =>
        new() { ID = id, Title = new(english, arabic), Type = type, Prefab = new Garment(piece, colour), Price = price, IsInStartingSet = true };

    /// <summary>Falls from the sky in a chest.</summary>
    private static CharacterClothPrefabDataAsset Find(string id, string english, string arabic, ClothType type, string piece, string colour) =>
        new() { ID = id, Title = new(english, arabic), Type = type, Prefab = new Garment(piece, colour) };

    /// <summary>Won in the season.</summary>
    private static CharacterClothPrefabDataAsset Prize(string id, string english, string arabic, ClothType type, string piece, string colour) =>
        new() { ID = id, Title = new(english, arabic), Type = type, Prefab = new Garment(piece, colour), IsOrvelPassReward = true };
}
