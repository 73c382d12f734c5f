namespace Engine;

/// <summary>
/// A value on its way. Reads as a sentence:
/// <code>Tween.To(0, 1, 0.4f, a => panel.Alpha = a).With(Eases.OutBack).After(0.2f).Then(Open).For(this);</code>
/// It starts with the next update.
/// </summary>
public class Tween
{
    private readonly float _duration;
    private readonly Action<float>? _apply;
    private Ease _ease = Eases.OutQuad;
    private IDestroyable? _owner;
    private Action? _finished;
    private float _delay;
    private float _elapsed;

    protected Tween(float duration, Action<float>? apply)
    {
        (_duration, _apply) = (MathF.Max(duration, 0), apply);
        Tweens.Add(this);
    }

    public bool IsDone { get; private set; }
    internal bool UsesRealTime { get; private set; }

    /// <summary>Calls <paramref name="apply"/> with the eased progress from 0 to 1.</summary>
    public static Tween Progress(float duration, Action<float> apply) => new(duration, apply);

    public static Tween To(float from, float to, float duration, Action<float> apply) =>
        new(duration, t => apply(from + (to - from) * t));

    /// <summary>Swings out by <paramref name="strength"/> and settles back to 0.</summary>
    public static Tween Punch(float strength, float duration, Action<float> apply, int swings = 3) =>
        new Tween(duration, t => apply(t >= 1 ? 0 : strength * MathF.Sin(t * swings * MathF.PI) * (1 - t) * (1 - t))).With(Eases.Linear);

    public static Tween Call(float delay, Action action) => new Tween(0, null).After(delay).Then(action);

    public Tween With(Ease ease) { _ease = ease; return this; }
    public Tween After(float delay) { _delay = delay; return this; }

    /// <summary>Runs on while the game is paused.</summary>
    public Tween InRealTime() { UsesRealTime = true; return this; }

    /// <summary>Ends silently when the owner is destroyed.</summary>
    public Tween For(IDestroyable owner) { _owner = owner; return this; }
    public Tween Then(Action action) { _finished += action; return this; }

    public void Kill() => IsDone = true;

    /// <summary>Jumps to the end and calls what was to follow.</summary>
    public virtual void Complete()
    {
        if (IsDone) return;
        Apply(1);
        Finish();
    }

    internal void Advance(float seconds)
    {
        if (IsDone) return;
        if (_owner is { IsDestroyed: true })
        {
            IsDone = true;
            return;
        }
        if (_delay > 0)
        {
            _delay -= seconds;
            if (_delay > 0) return;
            seconds = -_delay;
            _delay = 0;
        }
        Update(seconds);
    }

    protected virtual void Update(float seconds)
    {
        _elapsed += seconds;
        if (_elapsed < _duration)
        {
            Apply(_elapsed / _duration);
            return;
        }
        Apply(1);
        // What it applies to may have ended it.
        if (!IsDone) Finish();
    }

    protected void Finish()
    {
        IsDone = true;
        _finished?.Invoke();
    }

    private void Apply(float t) => _apply?.Invoke(_ease(t));
}
