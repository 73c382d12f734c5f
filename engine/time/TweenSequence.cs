/*
 * Plays parts laid end to end on its own time line, though its base tween has no duration. Add and
 * Wait push the end on; Update opens parts whose start has come, applies them, and finishes when
 * none is left and the whole length has passed.
 */
namespace Engine;

/// <summary>
/// Movements and calls one after another:
/// <code>new TweenSequence().Add(0.3f, Fade).Wait(1).Call(Open);</code>
/// </summary>
public sealed class TweenSequence : Tween
{
    private readonly record struct Part(float Start, float End, Action<float> Apply, Ease Ease);

    private readonly List<Part> _parts = [];
    private float _length;
    private float _time;
    private int _next;
    private readonly List<Part> _open = [];

    public TweenSequence() : base(0, null) { }

    public TweenSequence Add(float duration, Action<float> apply, Ease? ease = null)
    {
        _parts.Add(new Part(_length, _length + duration, apply, ease ?? Eases.OutQuad));
        _length += duration;
        return this;
    }

    public TweenSequence Wait(float seconds)
    {
        _length += seconds;
        return this;
    }

    public TweenSequence Call(Action action) => Add(0, _ => action());

    public override void Complete()
    {
        // Infinite time ends the remaining parts in order, so calls still to come are made too.
        if (!IsDone) Update(float.PositiveInfinity);
    }

    protected override void Update(float seconds)
    {
        _time += seconds;
        while (_next < _parts.Count && _parts[_next].Start <= _time && !IsDone) _open.Add(_parts[_next++]);
        for (var i = 0; i < _open.Count && !IsDone; i++)
        {
            var part = _open[i];
            var done = _time >= part.End;
            // Taken out before it is applied, so that completing the sequence from inside won't
            // run it twice.
            if (done) _open.RemoveAt(i--);
            // From 1 to 3 at time 2 gives 0.5 before easing. A part without length is done at
            // once, so nothing divides by zero.
            part.Apply(part.Ease(done ? 1 : (_time - part.Start) / (part.End - part.Start)));
        }
        if (!IsDone && _next == _parts.Count && _open.Count == 0 && _time >= _length) Finish();
    }
}
