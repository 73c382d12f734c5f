/*
 * Shows the collected flags as a ring and a text in the HUD. FlagEventHandler drives it by
 * signals: OnSetUp brings the total and must come before the updates, which carry only the new
 * count.
 */
using Engine.UI;
using Game.Hud;

namespace Game.City;

/// <summary>Counts the flags beside the level, from the first one to the last.</summary>
public sealed class FlagUI : Component
{
    private readonly ProgressRing _fillingImage = new(46, "flag") { Value = 0, Colour = Theme.Accent };
    private readonly Label _richTextLabel = new("", TextStyle.Hud with { Size = 22 });
    private readonly Row _counter;
    private int _maxValue;
    private float _shown;
    private Tween? _filling;

    public FlagUI() => _counter = new Row(8) { _fillingImage, _richTextLabel };

    public void TurnOff() => _counter.Visible = false;

    protected override void OnActivated()
    {
        FlagEventHandler.OnSetUp += SetUp;
        FlagEventHandler.OnUpdateFlagUI += Show;
        FlagEventHandler.OnEventFinishedTurnOffTheEvent += TurnOff;
        GameHud.Instance?[HudPlace.Status].Add(_counter);
        _counter.Visible = false;
    }

    protected override void OnDeactivated() => _counter.Remove();

    private void SetUp(int collected, int total)
    {
        _maxValue = total;
        Show(collected);
    }

    private void Show(int collected)
    {
        // Who has not met a flag yet does not wonder what is counted here.
        _counter.Visible = collected > 0;
        _richTextLabel.Text = $"{collected} / {_maxValue}";
        _filling?.Kill();
        // Starts from the value on display, not from the last count, so a flag caught while the
        // ring is still filling causes no jump.
        _filling = Tween.To(_shown, collected, 1, Fill).For(this);
    }

    private void Fill(float value)
    {
        _shown = value;
        // Three flags of ten fill the ring to 0.3. The lower bound of 1 avoids a division by zero
        // in a town without flags.
        _fillingImage.Value = value / Math.Max(1, _maxValue);
    }
}
