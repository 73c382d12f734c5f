/*
 * Gives each kind of stunt its label and the name of its icon.
 */
using Game.Racing;

namespace Game.Content;

/// <summary>What a stunt is called, and what stands beside it.</summary>
public static class ScoreTexts
{
    /// <summary>
    /// The stunt labels still need their points: Drift with 50 reads "Drift +50". Arabic leaves out
    /// the plus.
    /// </summary>
    public static readonly StringLocalized
        Drift = new("Drift +{0}", "انجراف {0}"), Smash = new("Smash! +{0}", "تحطيم! {0}"), Spin = new("Full spin! +{0}", "دورة كاملة! {0}"),
        Donut = new("Donut! +{0}", "خمسات! {0}"), NearMiss = new("Near miss! +{0}", "نجوت بأعجوبة! {0}"),
        Best = new("Your best combo: {0}", "أفضل سلسلة لك: {0}"), Times = new("×{0}", "×{0}");

    /// <summary>
    /// NearMiss is the fallback, so a new kind shows as a near miss until it gets a case.
    /// </summary>
    public static (StringLocalized Text, string Icon) Of(ScoreType kind) => kind switch
    {
        ScoreType.Drift => (Drift, "drift"),
        ScoreType.Destructable => (Smash, "punch"),
        ScoreType.ThreeHundredSixty => (Spin, "restart"),
        ScoreType.Donut => (Donut, "steering"),
        _ => (NearMiss, "car"),
    };
}
