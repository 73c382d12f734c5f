/*
 * Short captions for keys, naming the effect and not the control: Handbrake reads "Drift" here.
 */
namespace Game.Content;

/// <summary>What the keys do, in a word.</summary>
public static class HintTexts
{
    /// <summary>
    /// ControlTexts has its own wording for the same actions, so a change here doesn't reach the
    /// options.
    /// </summary>
    public static readonly StringLocalized
        Walk = new("Walk", "امشِ"),
        Jump = new("Jump", "اقفز"),
        Dash = new("Dash", "اندفع"),
        Slingshot = new("Slingshot", "مقلاع"),
        Drive = new("Drive", "قُد"),
        Handbrake = new("Drift", "انجرف"),
        Boost = new("Boost", "نيترو"),
        Fire = new("Fire", "أطلق"),
        Stuck = new("Stuck? Back to the road", "عالق؟ عُد إلى الطريق");
}
