using Game.Boxing;
using static Game.Boxing.AIFightingCharacterDifficulty;

namespace Game.Content;

/// <summary>Who can be met in the gym.</summary>
public static class Boxers
{
    public static FightingStyle You { get; } = new()
    {
        characterName = new("You", "أنت"), Wears = People.Boxer("ui_accent", head: "hero"), Colour = "ui_accent",
    };

    public static FightingStyle[] Opponents { get; } =
    [
        new() { characterName = new("Uncle Butter", "العم زبدة"), Wears = People.Boxer("ui_gold", head: "elder"), Colour = "ui_gold", health = 80, WalkSpeed = 1.5f, Hesitation = 0.8f, dmg = 8, coinsReward = 70, expReward = 15 },
        new() { characterName = new("The Baker", "الخباز"), Wears = People.Boxer("limewash", "skin_light", "driver"), Colour = "terracotta", health = 90, Hesitation = 0.7f, dmg = 8, coinsReward = 80, expReward = 18 },
        new() { characterName = new("Sleepy Salem", "سالم النعسان"), Wears = People.Boxer("ui_xp", "skin_dark", "youth"), Colour = "ui_xp", WalkSpeed = 1.7f, Hesitation = 0.75f, dmg = 9, coinsReward = 90, expReward = 20 },
        new() { characterName = new("Officer Fist", "الشرطي قبضة"), Wears = People.Boxer("police", head: "officer"), Colour = "police", difficulty = Medium, coinsReward = 110, expReward = 24 },
        new() { characterName = new("The Fisherman", "الصياد"), Wears = People.Boxer("turquoise", "skin_dark", "fisher"), Colour = "turquoise", difficulty = Medium, WalkSpeed = 2.3f, coinsReward = 120, expReward = 26 },
        new() { characterName = new("Red Rami", "رامي الأحمر"), Wears = People.Boxer("container_red"), Colour = "container_red", difficulty = Medium, Hesitation = 0.4f, coinsReward = 130, expReward = 28 },
        new() { characterName = new("Steel Samir", "سمير الفولاذ"), Wears = People.Boxer("steel_dark", "skin_dark"), Colour = "steel", difficulty = Hard, health = 110, Hesitation = 0.4f, coinsReward = 160, expReward = 34 },
        new() { characterName = new("The Champion", "البطل"), Wears = People.Boxer("ui_gold", "skin_dark"), Colour = "ui_gold", difficulty = Hard, health = 120, WalkSpeed = 2.4f, Hesitation = 0.35f, coinsReward = 200, expReward = 40 },
    ];
}
