/*
 * Shows a banner with the coins and experience earned when the player shakes off the police. The
 * evasion event doesn't show it directly: Celebrate hands the sequence from Show to Moments, which
 * steps through it. The banner widget is built once, hidden, and used again with new numbers each
 * time.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.City;

/// <summary>The banner of those who got away.</summary>
public sealed class EscapedFromPoliceUI : Component
{
    private readonly Label _gold = new("", TextStyle.Hud with { Size = 34 }), _experience = new("", TextStyle.Hud with { Size = 34 });
    private readonly Widget _banner;

    public float hideAfter { get; init; } = 3.5f;

    public EscapedFromPoliceUI()
    {
        _banner = new Panel(BoxStyle.Panel)
        {
            new Column(2) { Across = Across.Centre }.With(
                new Label(PoliceTexts.GotAway, TextStyle.Title) { Align = TextAlign.Centre }.Sized(430, 62),
                new Label(PoliceTexts.Shaken, TextStyle.Small) { Align = TextAlign.Centre }.Sized(430, 28),
                new Row(14) { new Icon("coin", 44), _gold, new Icon("xp", 44), _experience }).At(Anchor.Centre),
        }.Sized(470, 150);
        (_banner.Name, _banner.Visible) = ("escaped", false);
    }

    protected override void OnActivated() => CopSystemSharedEvents.OnPlayerEvaded += Celebrate;
    /// <summary>
    /// Goes with the component, which built the banner and holds on to it.
    /// </summary>
    protected override void OnDestroyed() => _banner.Destroy();

    /// <summary>
    /// Without a Moments instance the event passes with no banner.
    /// </summary>
    private void Celebrate(int coins, int experience) => Moments.I?.Add(Moment.Pay, this, Show(coins, experience));

    /// <summary>
    /// An iterator: nothing in here runs until somebody steps it. The texts are therefore set when
    /// this banner's turn comes, not when the event fires, and two escapes in a row can't overwrite
    /// each other's numbers early.
    /// </summary>
    private IEnumerable<Wait> Show(int coins, int experience)
    {
        // Where the stars stood.
        yield return Wait.Seconds(0.3f);
        (_gold.Text, _experience.Text) = ($"+{coins}", $"+{experience}");
        Mixer.Main.PlayOnce(Sounds.CrowdCheer);
        // Passes on each wait of the announcement, so this sequence ends only when the
        // announcement does.
        foreach (var wait in HudRoom.Announce(_banner, hideAfter)) yield return wait;
    }
}
