using System.Globalization;
using Engine.UI;

namespace Game.Hud;

/// <summary>A number that counts seconds, down or up, and says when they are over.</summary>
public sealed class TimerController : Widget
{
    private const float BlinkTime = 0.7f, BlinkSpeed = 4.3f;

    private readonly Label _text;
    private Action<bool>? _finished;
    private float _time, _timer;

    public TimerController(TextStyle? style = null)
    {
        Visible = false;
        Add(_text = new Label("", style ?? TextStyle.Hud with { Size = 40 }) { Align = TextAlign.Centre });
    }

    public bool CountDown { get; init; } = true;
    public string Format { get; init; } = "0.0";
    public bool IsRunning { get; private set; }

    /// <param name="finished">Hears true when the timer was stopped before its end.</param>
    public void StartTimer(float time, Action<bool>? finished = null)
    {
        (_time, _timer, _finished) = (time, 0, finished);
        IsRunning = Visible = true;
        Show();
    }

    /// <param name="failed">Called in place of the usual end when not a moment had passed.</param>
    public void Stop(Action? failed = null)
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (_timer == 0) failed?.Invoke();
        else _finished?.Invoke(true);
    }

    public void TurnOff() => (IsRunning, Visible) = (false, false);

    public void Blink() => Tween.Progress(BlinkTime, t => Alpha = t >= 1 ? 1 : 0.5f + 0.5f * MathF.Cos(t * BlinkTime * BlinkSpeed * MathF.Tau))
        .InRealTime().For(this);

    protected override void OnFrame(float seconds)
    {
        if (!IsRunning) return;
        _timer = MathF.Min(_time, _timer + Clock.FrameTime);
        Show();
        if (_timer < _time) return;
        IsRunning = false;
        _finished?.Invoke(false);
    }

    private void Show() => _text.Text = (CountDown ? _time - _timer : _timer).ToString(Format, CultureInfo.InvariantCulture);
}
