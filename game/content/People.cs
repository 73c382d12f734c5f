/*
 * Describes the clothes of the town's people as Outfit values, made once, and builds boxers on
 * demand. An outfit is a list of pieces, each a bare node name or a pair of node name and colour,
 * with Skin, Hair and Build set only where they differ from the defaults of Outfit. Townspeople
 * gathers the ordinary residents out of the fields above it, while workers, officials and the hero
 * are reached by their own names. PaintballRules dresses its bots from the same fields, so a
 * change here shows there too.
 */
using Engine.Animation;

namespace Game.Content;

/// <summary>Who lives in the town, and what they wear. How many stroll at once is up to Pedestrians. Pieces are the nodes of assets/models/people/people.glb.</summary>
public static class People
{
    public static readonly Outfit Hero = new("head_hero", "hair_hero", ("shirt_overshirt", "teal"), ("pants_jeans", "police"), ("boots_trainers", "terracotta"));

    /// <summary>
    /// The robe takes the place of both shirt and trousers, as the abaya does for Student and Aunt;
    /// adding those pieces as well would put two layers in the same place.
    /// </summary>
    public static readonly Outfit Fisherman = new("head_fisher", "hair_pressed", "costume_robe", ("hat_headscarf", "limewash"), "boots_sandals") { Build = (0.98f, 1.06f) };
    /// <summary>
    /// No hair piece is listed because the shayla covers the head; Aunt does the same. Sister Spray
    /// wears this in paintball.
    /// </summary>
    public static readonly Outfit Student = new("head_woman", ("hat_shayla", "ui_xp"), ("costume_abaya", "ui_ink"), "boots_sandals") { Skin = "skin_light", Build = (0.95f, 0.97f) };
    /// <summary>
    /// Hair recolours the hair piece apart from the garments. Inky wears this outfit in paintball.
    /// </summary>
    public static readonly Outfit Skater = new("head_girl", "hair_girl", ("shirt_hoodie", "bougainvillea"), ("pants_jeans", "container_blue"), ("boots_trainers", "turquoise")) { Skin = "skin_light", Hair = "wood_dark", Build = (0.91f, 0.92f) };
    public static readonly Outfit Grandfather = new("head_elder", "hair_elder", "glasses_round", ("shirt_vest", "container_red"), ("pants_slacks", "sand_dark"), ("boots_leather", "wood")) { Hair = "concrete", Build = (1.04f, 0.94f) };
    public static readonly Outfit Tourist = new("head_youth", "hair_youth", "glasses_sun", ("shirt_tee", "ui_gold"), ("pants_shorts", "teal_dark"), "boots_sandals") { Skin = "skin_dark", Build = (0.93f, 1.03f) };
    public static readonly Outfit Nurse = new("head_aunt", "hair_aunt", ("shirt_buttoned", "turquoise"), ("pants_slacks", "plaster"), ("boots_leather", "limewash")) { Skin = "skin_dark", Build = (1.07f, 0.96f) };
    public static readonly Outfit Baker = new("head_driver", "hair_pressed", ("hat_kufi", "limewash"), ("shirt_tee", "limewash"), ("pants_slacks", "wood_light"), ("boots_leather", "wood_dark")) { Build = (1.17f, 0.97f) };
    public static readonly Outfit Merchant = new("head_fisher", "hair_pressed", ("hat_kufi", "container_red"), ("shirt_vest", "teal_dark"), ("pants_slacks", "sand"), "boots_sandals") { Skin = "skin_dark", Build = (1.1f, 1.02f) };
    public static readonly Outfit Aunt = new("head_aunt", ("hat_shayla", "terracotta"), ("costume_abaya", "teal_dark"), "boots_sandals") { Build = (1.13f, 0.91f) };
    public static readonly Outfit Musician = new("head_woman", "hair_woman", ("shirt_overshirt", "ui_primary"), ("pants_jeans", "steel_dark"), ("boots_trainers", "bougainvillea")) { Build = (0.93f, 1) };
    public static readonly Outfit Mechanic = new("head_officer", "hair_pressed", ("hat_cap", "teal_dark"), ("shirt_buttoned", "steel"), ("pants_jeans", "steel_dark"), ("boots_leather", "wood")) { Build = (1.1f, 1.05f) };

    public static readonly Outfit Docker = new("head_driver", "hair_pressed", ("hat_cap", "taxi"), ("shirt_vest", "ui_primary"), ("pants_jeans", "police"), ("boots_leather", "wood_dark")) { Skin = "skin_dark", Build = (1.12f, 1.02f) };
    public static readonly Outfit Foreman = new("head_elder", "hair_pressed", ("hat_cap", "limewash"), ("shirt_vest", "taxi"), ("pants_slacks", "steel_dark"), ("boots_leather", "black")) { Hair = "concrete" };
    public static readonly Outfit CraneDriver = new("head_woman", "hair_woman", ("hat_cap", "container_red"), ("shirt_buttoned", "container_blue"), ("pants_jeans", "steel_dark"), ("boots_leather", "wood"));

    public static readonly Outfit Officer = new("head_officer", "hair_pressed", "hat_police", "shirt_police", ("pants_slacks", "police"), ("boots_leather", "black")) { Build = (1.08f, 1.04f) };
    /// <summary>
    /// Same uniform as Gunner, who differs only in head and skin; change the colours in both or the
    /// crew no longer matches.
    /// </summary>
    public static readonly Outfit Soldier = new("head_officer", "hair_pressed", ("hat_cap", "palm_dark"), ("shirt_buttoned", "palm"), ("pants_slacks", "palm_dark"), ("boots_leather", "black"));
    public static readonly Outfit Gunner = new("head_fisher", "hair_pressed", ("hat_cap", "palm_dark"), ("shirt_buttoned", "palm"), ("pants_slacks", "palm_dark"), ("boots_leather", "black")) { Skin = "skin_dark" };
    public static readonly Outfit TaxiDriver = new("head_driver", "hair_pressed", ("hat_cap", "taxi"), ("shirt_buttoned", "taxi"), ("pants_slacks", "steel_dark"), ("boots_leather", "wood_dark")) { Build = (1.13f, 0.98f) };

    /// <summary>One can see that he is from here.</summary>
    public static readonly Outfit NormalHuman = new("head_elder", "hair_pressed", "glasses_sun", ("hat_cap", "sand"), ("shirt_buttoned", "sand_dark"), ("pants_slacks", "wood_dark"), ("boots_leather", "black")) { Skin = "alien", Hair = "palm_dark" };

    /// <summary>
    /// Must stay below the eleven fields it lists: static fields are set in the order they are
    /// written, so further up it would collect outfits not yet made. A new resident has to be added
    /// here as well as declared.
    /// </summary>
    public static readonly Outfit[] Townspeople =
        [Fisherman, Student, Skater, Grandfather, Tourist, Nurse, Baker, Merchant, Aunt, Musician, Mechanic];

    /// <summary>
    /// Head and hair come from the same word, so both nodes must exist: Boxer("ui_gold") gives
    /// head_boxer and hair_boxer, shirt and shorts in ui_gold, and black boots. Mind the order of
    /// arguments: three plain strings choose this method, read as colour, skin, head. The other
    /// overload, read as head, colour, skin, is chosen once a mark follows, and it adds neither
    /// hair nor shirt by itself.
    /// </summary>
    public static Outfit Boxer(string colour, string skin = "skin", string head = "boxer") =>
        new($"head_{head}", $"hair_{head}", ("shirt_boxer", colour), ("pants_boxer", colour), ("boots_leather", "black")) { Skin = skin };

    /// <summary>With something on his head, or over his chest, by which the whole street knows him.</summary>
    public static Outfit Boxer(string head, string colour, string skin, params Garment[] marks) =>
        new([$"head_{head}", ("pants_boxer", colour), ("boots_leather", "black"), .. marks]) { Skin = skin };
}
