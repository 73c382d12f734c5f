using Engine.UI;
using Game.Hud;

namespace Game.Navigation;

/// <summary>Shows one message after another at the top of the screen, each for its full time.</summary>
public sealed class TopMessageDialogHandler : SingletonComponent<TopMessageDialogHandler>
{
    private const float FadeTime = 0.47f;
    /// <summary>The counters of money reach so far down; beside them there is no room for long texts.</summary>
    private const float BelowCounters = 54;
    /// <summary>Less than a line: nothing is shown there.</summary>
    private const float Slight = 8;

    private readonly List<DialogMessage> _queue = [];
    private readonly Label _text = new("", TextStyle.Hud with { Size = 24 }) { Align = TextAlign.Centre };
    private readonly Widget _strip;
    private DialogMessage? _shown;
    private float _timer;
    private bool _leaves;

    public TopMessageDialogHandler()
    {
        _strip = new Widget { new Panel(BoxStyle.Chip) { _text }.Padded(new(30, 6)) };
        (_strip.Visible, _strip.PassesInput) = (false, true);
    }

    /// <summary>What the player reads now.</summary>
    public DialogMessage? Shown => _shown;

    public void Show(DialogMessage message) => _queue.Add(message);

    /// <summary>Takes it away, or out of the queue before its turn. One that was never shown changes nothing.</summary>
    public void Hide(DialogMessage message)
    {
        if (message == _shown) _leaves = true;
        else _queue.Remove(message);
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Top].Add(_strip);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _strip.Destroy();
    }

    protected override void OnFrame()
    {
        if (_shown is null)
        {
            if (_queue.Count == 0 || HudRoom.IsAnnouncing) return;
            (_shown, _timer, _leaves) = (_queue[0], -FadeTime, false);
            _queue.RemoveAt(0);
            _text.Text = _shown.text;
            // Where stars or a countdown stand there already, it comes below them.
            var isAlone = _strip.Parent?.Children.All(other => other == _strip || !other.Visible || other.Size.Y < Slight) != false;
            _strip.Padded(new(0, isAlone ? BelowCounters : 0, 0, 0));
            _strip.Alpha = 0;
            _strip.Visible = true;
        }
        _leaves |= _shown.ShouldPop(_timer);
        _timer += Clock.FrameTime;
        _strip.Alpha = Math.Clamp(_strip.Alpha + (_leaves ? -1 : 1) * Clock.FrameTime / FadeTime, 0, 1);
        if (!_leaves || _strip.Alpha > 0) return;
        _strip.Visible = false;
        _shown = null;
    }
}
