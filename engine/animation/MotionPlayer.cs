/*
 * Turns the motion of an animator state into a pose by mixing its clips, which share one clock
 * counted in rounds rather than seconds. Advance sets the weights from the parameters, moves
 * Rounds on by the mixed duration and raises events; Sample then reads those weights and Rounds
 * without changing them. Until the first Advance the first clip has all the weight.
 */
namespace Engine.Animation;

/// <summary>Plays the motion of one state: keeps its clips in step and mixes them.</summary>
internal sealed class MotionPlayer
{
    private readonly AnimatorState _state;
    private readonly AnimationClip[] _clips;
    /// <summary>
    /// Runs parallel to _clips.
    /// </summary>
    private readonly float[] _weights;
    private Vector2 _spot; // where the mix is; it glides after the parameters, which may jump
    private bool _fresh = true; // nothing was played yet: an event at the very start is still to come

    public MotionPlayer(AnimatorState state, AnimationSet set)
    {
        _state = state;
        _clips = state.Motion switch
        {
            SingleClip single => [set.Clip(single.Clip)],
            BlendLine line => [.. line.Clips.Select(entry => set.Clip(entry.Clip))],
            BlendPlane plane => [.. plane.Clips.Select(entry => set.Clip(entry.Clip))],
            _ => throw new ArgumentException($"The state {state.Name} has no motion."),
        };
        _weights = new float[_clips.Length];
        _weights[0] = 1;
    }

    public AnimatorState State => _state;

    /// <summary>Rounds played since the state began; beyond 1 a clip that does not loop rests at its end.</summary>
    public double Rounds { get; private set; }

    /// <summary>
    /// Leaves the weights and _spot alone; _fresh makes the next Advance jump to the parameters
    /// instead of gliding from the old spot.
    /// </summary>
    public void Restart(double rounds = 0)
    {
        Rounds = rounds;
        _fresh = true;
    }

    public void Advance(float seconds, Parameters parameters, Action<string>? raise)
    {
        // Comes first, since duration and stride below are averages by weight.
        Weigh(parameters, seconds);
        float duration = 0, stride = 0;
        var strongest = 0;
        for (var i = 0; i < _clips.Length; i++)
        {
            duration += _weights[i] * _clips[i].Duration;
            stride += _weights[i] * _clips[i].Stride;
            if (_weights[i] > _weights[strongest])
                strongest = i;
        }
        var before = Rounds;
        // Speeds the clips up to match the ground covered: at a mixed duration of 1 and a stride
        // of 1.5, a parameter of 3 plays them twice as fast.
        var following = _state.FeetFollow is { } speed && stride > 0.01f ? parameters[speed] * duration / stride : 1;
        Rounds += seconds * _state.Speed * following / duration;
        if (raise is not null)
            RaiseEvents(_clips[strongest], before, raise);
        // Cleared last, because Glide and RaiseEvents both read it during this step.
        _fresh = false;
    }

    public void Sample(Pose into, Pose scratch)
    {
        var total = 0f;
        for (var i = 0; i < _clips.Length; i++)
        {
            if (_weights[i] < 0.001f)
                continue;
            total += _weights[i];
            var clip = _clips[i];
            var time = (float)(clip.Loops ? Rounds - Math.Floor(Rounds) : Math.Clamp(Rounds, 0, 1)) * clip.Duration;
            // True only for the first clip counted. Each later one blends in by its share of the
            // total so far: weights 0.5, 0.3 and 0.2 blend by 0.375 and then 0.2, which leaves
            // each its own weight.
            if (total == _weights[i])
            {
                clip.Sample(time, into);
                continue;
            }
            clip.Sample(time, scratch);
            into.BlendTo(scratch, _weights[i] / total);
        }
    }

    private void RaiseEvents(AnimationClip clip, double before, Action<string> raise)
    {
        foreach (var (at, name) in clip.Events)
        {
            var part = at / clip.Duration;
            // A loop passes the event when the whole part of Rounds - part grows: with part 0.25,
            // going from 1.2 to 1.3 takes it from 0 to 1. A start at 0 shows no such step, hence
            // _fresh.
            var passed = clip.Loops
                ? Math.Floor(Rounds - part) > Math.Floor(before - part) || _fresh && part == 0
                : before < part && Rounds >= part || _fresh && part == 0;
            if (passed)
                raise(name);
        }
    }

    private void Weigh(Parameters parameters, float seconds)
    {
        switch (_state.Motion)
        {
            case BlendLine line:
                Array.Clear(_weights);
                var value = Glide(new Vector2(parameters[line.Parameter], 0), seconds).X;
                var next = 0;
                // Needs the clips in ascending order of At. With clips at 0, 2 and 6, a value of 3
                // stops at the third, which gets 0.25 and the second 0.75.
                while (next < line.Clips.Length && line.Clips[next].At < value)
                    next++;
                if (next == 0 || next == line.Clips.Length)
                {
                    _weights[Math.Min(next, line.Clips.Length - 1)] = 1;
                    break;
                }
                var (low, high) = (line.Clips[next - 1].At, line.Clips[next].At);
                _weights[next] = (value - low) / (high - low);
                _weights[next - 1] = 1 - _weights[next];
                break;
            case BlendPlane plane:
                WeighOnPlane(plane.Clips, Glide(new Vector2(parameters[plane.Across], parameters[plane.Along]), seconds));
                break;
        }
    }

    /// <summary>
    /// The exponential makes the glide independent of frame rate: 0.05 seconds cover about half the
    /// way, in one step or two.
    /// </summary>
    private Vector2 Glide(Vector2 wanted, float seconds) =>
        _spot = _fresh ? wanted : Vector2.Lerp(_spot, wanted, 1 - MathF.Exp(-14 * seconds));

    /// <summary>
    /// Each clip's weight fades to nothing on the way to any other clip: exact at the clips' own spots, smooth between.
    /// </summary>
    private void WeighOnPlane((Vector2 At, string Clip)[] clips, Vector2 point)
    {
        var total = 0f;
        for (var i = 0; i < clips.Length; i++)
        {
            var weight = 1f;
            for (var j = 0; j < clips.Length; j++)
            {
                if (i == j)
                    continue;
                var way = clips[j].At - clips[i].At;
                // Falls from 1 at this clip's spot to 0 at the other's; the nearest rival in this
                // sense decides.
                weight = MathF.Min(weight, 1 - Vector2.Dot(point - clips[i].At, way) / way.LengthSquared());
            }
            total += _weights[i] = Math.Clamp(weight, 0, 1);
        }
        for (var i = 0; i < clips.Length; i++)
            _weights[i] = total > 0 ? _weights[i] / total : i == 0 ? 1 : 0;
    }
}
