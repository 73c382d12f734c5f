using Engine.UI;

namespace Game.Hud;

/// <summary>From this much of the time on, the ring has this colour.</summary>
/// <param name="BlinkTime">Half of a blink in seconds; 0 does not blink.</param>
public sealed record TimerPoint(float Value, Color Colour, float BlinkTime = 0);

/// <summary>A ring over a thing in the world that drains while its time runs: over a car that will be towed away, say.</summary>
public sealed class TimerIconHandler : Component
{
    private ProgressRing _ring = null!;
    private WorldMark _mark = null!;
    private float _percentage;
    private Func<float> _used = static () => 0;

    public string Icon { get; init; } = "clock";
    public float Height { get; init; } = 2.4f;

    /// <summary>In rising order, the first from 0.</summary>
    public IReadOnlyList<TimerPoint> Points { get; init; } =
        [new(0, Theme.Accent), new(0.5f, Theme.Gold), new(0.8f, Theme.Danger, BlinkTime: 0.25f)];

    public bool IsStarted { get; private set; }

    /// <summary>Raised once when the time is over, then forgotten.</summary>
    public event Action? OnTimerFinish;

    public void StartTimer(float seconds) => Follow(() => _percentage + Clock.FrameTime / MathF.Max(0.01f, seconds));

    /// <summary>Shows a time that is kept elsewhere.</summary>
    /// <param name="used">Which share of it is over.</param>
    public void Follow(Func<float> used)
    {
        (_percentage, _used, IsStarted) = (0, used, true);
        Draw();
    }

    public void StopTimer()
    {
        IsStarted = false;
        OnTimerFinish = null;
    }

    protected override void OnCreated()
    {
        _ring = new ProgressRing(64, Icon);
        _mark = new WorldMark(() => IsStarted && IsRunning && !GameHud.Hidden.Any ? Transform.DrawnPosition + Vector3.UnitY * Height : null) { _ring };
        GameWindow.Canvas.Hud.Add(_mark);
    }

    protected override void OnFrame()
    {
        if (!IsStarted) return;
        _percentage = MathF.Min(1, _used());
        Draw();
        if (_percentage < 1) return;
        var finished = OnTimerFinish;
        StopTimer();
        finished?.Invoke();
    }

    protected override void OnDestroyed() => _mark.Destroy();

    private void Draw()
    {
        var stage = Points.LastOrDefault(point => _percentage >= point.Value) ?? Points[0];
        var dark = stage.BlinkTime > 0 && (int)(Clock.Now / stage.BlinkTime) % 2 == 1;
        (_ring.Value, _ring.Colour) = (1 - _percentage, dark ? stage.Colour.Darker(0.5f) : stage.Colour);
    }
}
