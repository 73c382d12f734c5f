using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Ads;

/// <summary>Warns the player a moment before a sponsor's card comes, so that it never takes him by surprise.</summary>
public sealed class AdLoadPanel : SceneSingleton<AdLoadPanel>
{
    private const float FadeTime = 0.5f, WarningTime = 1, RestTime = 2.5f;

    private readonly Label _text = new(AdTexts.Coming, TextStyle.Hud);
    private readonly Widget _chip;
    private readonly Hanging _place;
    private Tween? _sequence;
    /// <summary>Whose card was announced and not yet asked for.</summary>
    private object? _owner;

    public AdLoadPanel()
    {
        _chip = new Panel(BoxStyle.Chip)
        {
            new Row(12) { new Icon("ad", 46), _text },
        }.Padded(new(26, 8)).At(Anchor.Top);
        _place = new(_chip, highest: 150, overPanels: true);
    }

    public bool IsBusy => _sequence is { IsDone: false };

    /// <summary>Warns, then asks for the card. Whatever else was announced is given up.</summary>
    /// <param name="inRealTime">For cards that the player asked for, perhaps from a menu that holds the game.</param>
    public void Announce(object owner, Action ask, bool inRealTime = false)
    {
        _sequence?.Kill();
        _owner = owner;
        _text.Text = AdTexts.Coming;
        var sequence = new TweenSequence()
            .Add(FadeTime, t => _chip.Alpha = t).Wait(WarningTime).Call(() =>
            {
                _owner = null;
                ask();
            })
            .Wait(RestTime).Add(FadeTime, t => _chip.Alpha = MathF.Min(_chip.Alpha, 1 - t));
        if (inRealTime) sequence.InRealTime();
        _sequence = sequence.For(this);
    }

    public void SayThatNobodyCame()
    {
        _text.Text = AdTexts.NoSponsor;
        _chip.Alpha = 1;
    }

    public void Hide() => _chip.Alpha = 0;

    /// <summary>Gives up this owner's card if it was announced and not yet asked for.</summary>
    public void Cancel(object owner)
    {
        if (_owner != owner) return;
        _owner = null;
        _sequence?.Kill();
        Hide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        _chip.Alpha = 0;
        _chip.PassesInput = true;
        GameWindow.Canvas.Overlay.Add(_chip);
        AdsManager.OnAdMoment += HideBehind;
    }

    protected override void OnFrame() => _place.Follow();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _chip.Destroy();
    }

    private void HideBehind(AdFormat format, AdMoment moment) => Hide();
}
