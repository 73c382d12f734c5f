/*
 * Describes the player and his opponents in the gym as plain data, with no fighting logic. Each
 * entry joins a name in English and Arabic, an outfit built by People.Boxer, and the numbers that
 * shape a fighting style. Whatever an entry leaves out keeps the default of FightingStyle, so a
 * change to a default reaches several boxers at once.
 */
using Game.Boxing;
using static Game.Boxing.AIFightingCharacterDifficulty;

namespace Game.Content;

/// <summary>Who can be met in the gym. No two of them fight alike.</summary>
public static class Boxers
{
    /// <summary>
    /// The player's own entry sets only looks, difficulty and damage. It names no reward, and none
    /// of the habits such as Series, Pause or CoversUp that the opponents carry.
    /// </summary>
    public static FightingStyle You { get; } = new()
    {
        characterName = new("You", "أنت"), Wears = People.Boxer("ui_accent", head: "hero"), Colour = "ui_accent", difficulty = Medium, dmg = 5.5f,
    };

    /// <summary>
    /// Ordered from the smallest reward to the largest: coins climb from 140 to 360 and experience
    /// from 45 to 120, close to three coins for each point. Difficulty follows the same order, left
    /// at its default for the first three, Medium for the next three and Hard for the last two. A
    /// new boxer should go where his reward and difficulty fit, or this climb is broken.
    /// </summary>
    public static FightingStyle[] Opponents { get; } =
    [
        // One slow, heavy paw at a time.
        new()
        {
            // Series is a pair of least and most, so (1, 1) holds him to single punches, with a
            // Pause of 1.1 after each. The high dmg of 9 is paid for with the longest
            // attackCooldown and the lowest WalkSpeed set in this list. Raising one of these
            // without the others would change what makes him the gentle start.
            characterName = new("Uncle Butter", "العم زبدة"), Wears = People.Boxer("elder", "ui_gold", "skin", "hair_elder", "glasses_round", ("shirt_vest", "ui_gold")), Build = (1.24f, 0.97f), Colour = "ui_gold",
            health = 95, dmg = 9, attackCooldown = 0.8f, WalkSpeed = 1.3f, Series = (1, 1), Pause = 1.1f, CoversUp = 0.15f, Circling = 0.1f, coinsReward = 140, expReward = 45,
        },
        // Kneads: three quick ones, then he has to catch his breath.
        new()
        {
            characterName = new("The Baker", "الخباز"), Wears = People.Boxer("driver", "limewash", "skin_light", "hair_pressed", ("hat_kufi", "limewash"), ("shirt_tee", "limewash")), Build = (1.1f, 1), Colour = "terracotta",
            health = 85, dmg = 5, energy = 30, Series = (3, 3), Pause = 1.9f, CoversUp = 0.3f, coinsReward = 155, expReward = 54,
        },
        // Hardly moves, until he wakes up.
        new()
        {
            characterName = new("Sleepy Sultan", "سلطان النعسان"), Wears = People.Boxer("ui_xp", "skin_dark", "youth"), Build = (0.92f, 1.08f), Colour = "ui_xp",
            health = 85, dmg = 5.5f, WalkSpeed = 1.5f, attackCooldown = 0.5f, Series = (4, 5), Pause = 3, CoversUp = 0.1f, Circling = 0.6f, coinsReward = 170, expReward = 60,
        },
        // Waits behind his guard for a mistake.
        new()
        {
            characterName = new("Officer Fist", "الشرطي قبضة"), Wears = People.Boxer("officer", "police", "skin", "hair_pressed", "hat_police", ("shirt_boxer", "police")), Build = (1.08f, 1.03f), Colour = "police",
            difficulty = Medium, dmg = 8, hitTakenRecoveryTime = 0.35f, Series = (1, 2), Pause = 1.1f, CoversUp = 0.85f, BlockTime = (0.9f, 1.6f), Foresight = 0.12f, Circling = 0.2f, coinsReward = 200, expReward = 72,
        },
        // In with the wave, and out again.
        new()
        {
            characterName = new("The Fisherman", "الصياد"), Wears = People.Boxer("fisher", "palm", "skin_dark", "hair_pressed", ("hat_headscarf", "limewash"), ("shirt_boxer", "palm")), Build = (0.95f, 1), Colour = "palm",
            difficulty = Medium, health = 90, dmg = 7, WalkSpeed = 2.6f, Series = (2, 2), Pause = 1.4f, StepsBack = true, CoversUp = 0.35f, Circling = 1, coinsReward = 220, expReward = 78,
        },
        // Only knows the way forwards, and forgets his guard.
        new()
        {
            characterName = new("Red Rami", "رامي الأحمر"), Wears = People.Boxer("container_red"), Colour = "container_red",
            difficulty = Medium, health = 95, dmg = 5, energy = 70, WalkSpeed = 2.3f, attackCooldown = 0.52f, Series = (3, 5), Pause = 1, CoversUp = 0.1f, hitTakenRecoveryTime = 0.35f, Circling = 0.15f, coinsReward = 235, expReward = 84,
        },
        // A wall that winds up.
        new()
        {
            characterName = new("Steel Samir", "سمير الفولاذ"), Wears = People.Boxer("steel_dark", "skin_dark"), Build = (1.2f, 1.06f), Colour = "steel",
            difficulty = Hard, health = 120, dmg = 9, hitTakenRecoveryTime = 0.3f, WalkSpeed = 1.7f, Series = (1, 3), Pause = 1, Charges = 0.45f, CoversUp = 0.6f, Foresight = 0.1f, Circling = 0.15f, coinsReward = 290, expReward = 102,
        },
        // Everything that the others can do.
        new()
        {
            characterName = new("The Champion", "البطل"), Wears = People.Boxer("boxer", "ui_gold", "skin_dark", "hair_boxer", "glasses_sun", ("shirt_boxer", "ui_gold")), Build = (1.08f, 1.05f), Colour = "ui_gold",
            difficulty = Hard, health = 105, dmg = 6.5f, hitTakenRecoveryTime = 0.3f, energy = 60, WalkSpeed = 2.5f, attackCooldown = 0.55f, Series = (2, 4), Pause = 0.9f, Charges = 0.2f, CoversUp = 0.65f, Foresight = 0.25f, StepsBack = true, Circling = 0.7f, coinsReward = 360, expReward = 120,
        },
    ];
}
