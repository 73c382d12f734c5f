using Engine.Animation;
using Game.Progression;

namespace Game.Content;

/// <summary>The hero's wardrobe, as far as it has to be earned.</summary>
public static class Clothes
{
    public static ClothDataAssetsContainer ClothDataAssetsContainer { get; } = new()
    {
        m_AllWearables =
        [
            Piece("cap-red", "Harbour cap", "قبعة الميناء", ClothType.Hat, "hat_cap", "container_red", 300),
            Piece("cap-gold", "Taxi cap", "قبعة التاكسي", ClothType.Hat, "hat_cap", "taxi", 450),
            Piece("kufi-white", "White kufi", "طاقية بيضاء", ClothType.Hat, "hat_kufi", "limewash", 350),
            Piece("headscarf-white", "Ghutra", "غترة", ClothType.Hat, "hat_headscarf", "limewash", 700),
            Piece("sunglasses", "Sunglasses", "نظارة شمسية", ClothType.Glasses, "glasses_sun", "black", 500),
            Piece("round-glasses", "Reading glasses", "نظارة قراءة", ClothType.Glasses, "glasses_round", "ui_gold", 400),
            Piece("tee-sunset", "Sunset tee", "قميص الغروب", ClothType.Shirt, "shirt_tee", "ui_primary", 350),
            Piece("hoodie-bougainvillea", "Bougainvillea hoodie", "سترة الجهنمية", ClothType.Shirt, "shirt_hoodie", "bougainvillea", 900),
            Piece("vest-teal", "Merchant's vest", "صدرية التاجر", ClothType.Shirt, "shirt_vest", "teal_dark", 800),
            Piece("shirt-sky", "Sky-blue shirt", "قميص سماوي", ClothType.Shirt, "shirt_buttoned", "sky_high", 600),
            Piece("shorts-beach", "Beach shorts", "شورت الشاطئ", ClothType.Pants, "pants_shorts", "turquoise", 400),
            Piece("slacks-sand", "Sandy slacks", "بنطال رملي", ClothType.Pants, "pants_slacks", "sand", 500),
            Piece("sandals", "Sandals", "صندل", ClothType.Boots, "boots_sandals", "wood", 250),
            Piece("trainers-gold", "Golden trainers", "حذاء ذهبي", ClothType.Boots, "boots_trainers", "ui_gold", 1200),
            Piece("robe-white", "White robe", "ثوب أبيض", ClothType.Costume, "costume_robe", "limewash", 1500),
            Piece("moustache", "Moustache", "شارب", ClothType.Head, "head_driver", "hair", 200),
            Piece("full-beard", "Full beard", "لحية كاملة", ClothType.Head, "head_fisher", "hair", 350),
            Piece("fresh-shave", "Fresh shave", "حلاقة ناعمة", ClothType.Head, "head_youth", "skin", 100),
            Prize("cap-season", "Regatta cap", "قبعة السباق", ClothType.Hat, "hat_cap", "turquoise"),
            Prize("shorts-season", "Lucky shorts", "شورت الحظ", ClothType.Pants, "pants_shorts", "ui_primary"),
            Prize("sandals-season", "Wanderer's sandals", "صندل الرحالة", ClothType.Boots, "boots_sandals", "ui_danger"),
            Prize("tee-season", "Festival tee", "قميص المهرجان", ClothType.Shirt, "shirt_tee", "ui_xp"),
            Prize("trainers-season", "Winged trainers", "حذاء مجنّح", ClothType.Boots, "boots_trainers", "ui_accent"),
            Prize("hoodie-season", "Champion's hoodie", "سترة البطل", ClothType.Shirt, "shirt_hoodie", "ui_gold"),
            Prize("robe-season", "Festive robe", "ثوب العيد", ClothType.Costume, "costume_robe", "ui_xp"),
        ],
    };

    private static CharacterClothPrefabDataAsset Piece(string id, string english, string arabic, ClothType type, string piece, string colour, int price) =>
        new() { ID = id, Title = new(english, arabic), Type = type, Prefab = new Garment(piece, colour), Price = price };

    /// <summary>Won in the season, never for sale.</summary>
    private static CharacterClothPrefabDataAsset Prize(string id, string english, string arabic, ClothType type, string piece, string colour) =>
        new() { ID = id, Title = new(english, arabic), Type = type, Prefab = new Garment(piece, colour), IsOrvelPassReward = true };
}
