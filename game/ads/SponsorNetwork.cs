/*
 * Plays the part of an ad network with cards drawn from the Sponsor assets. Load marks a format
 * ready after a short wait, Show uses that readiness up and opens a SponsorCard, whose moments go
 * out through Happened with the same information. Cards and banners draw from one deck, so a
 * banner also moves the rotation on.
 */
using Engine.UI;

namespace Game.Ads;

/// <summary>The town's own sponsors: cards that are always at hand and always end.</summary>
public sealed class SponsorNetwork : IAdNetwork
{
    private const float LoadTime = 1;

    private readonly List<Sponsor> _deck = [];
    private readonly bool[] _ready = new bool[2];
    private Sponsor? _last;

    public event Action<AdFormat, AdMoment, AdInformation?>? Happened;

    public void Initialize(Action finished) => finished();

    public void Load(AdFormat format) => Tween.Call(LoadTime, () =>
    {
        // Set before the event, so that a listener who asks IsReady at once gets true.
        _ready[(int)format] = true;
        Happened?.Invoke(format, AdMoment.Loaded, null);
    }).InRealTime();

    public bool IsReady(AdFormat format) => _ready[(int)format];

    public void Show(AdFormat format, string placement)
    {
        _ready[(int)format] = false;
        var sponsor = Draw();
        var unit = format == AdFormat.Interstitial ? AdUnitsHolder.Instance.interstitialID : AdUnitsHolder.Instance.rewardedID;
        var information = new AdInformation(sponsor.Brand[0], unit, format, placement, sponsor.Name);
        var card = new SponsorCard(sponsor, format, AdsManager.PromisesGift, moment => Happened?.Invoke(format, moment, information));
        GameWindow.Canvas.Open(card);
    }

    public Widget MakeBanner()
    {
        var sponsor = Draw();
        return new Row(10) { new Label(sponsor.Brand, TextStyle.Hud with { Size = 20 }), new Label(sponsor.Slogan, TextStyle.Hud with { Size = 16 }) };
    }

    /// <summary>Each sponsor once before one comes twice, and none twice running.</summary>
    private Sponsor Draw()
    {
        if (_deck.Count == 0) _deck.AddRange(DataAssets.OfType<Sponsor>());
        // The last sponsor can be in the deck only after a refill: if C ended the round, A or B
        // begins the next. With a single sponsor nobody else is left, and he comes again.
        var choice = _deck.Where(sponsor => sponsor != _last).ToArray() is { Length: > 0 } others ? others : [.. _deck];
        _last = choice[Chance.Looks.Next(choice.Length)];
        _deck.Remove(_last);
        return _last;
    }
}
