/*
 * Turns a model clip's keyframe tracks into evenly spaced values per bone, once, and then reads
 * poses from them by interpolation. The constructor resamples each track whose node belongs to the
 * skeleton; Sample finds the two frames around a time and mixes them. Whatever has no track keeps
 * the skeleton's rest value. Sample fills rotations, positions and scales only; the animator
 * resolves the pose afterwards.
 */
using Engine.Rendering;

namespace Engine.Animation;

public readonly record struct ClipEvent(float At, string Name);

/// <summary>A recorded movement, kept as evenly spaced poses so that reading one is a look-up.</summary>
public sealed class AnimationClip
{
    private const float Rate = 60;

    private readonly int _frames;
    private readonly Quaternion[][] _rotations; // by bone; one entry where nothing moves
    /// <summary>
    /// Lists only bones that have such a track, unlike the rotations, so Sample has to lay down the
    /// rest values first.
    /// </summary>
    private readonly (int Bone, Vector3[] Values)[] _positions;
    private readonly (int Bone, Vector3[] Values)[] _scales;
    private readonly Skeleton _skeleton;

    internal AnimationClip(Skeleton skeleton, ModelClip clip, bool loops, float groundSpeed, ClipEvent[] events)
    {
        (_skeleton, Name, Duration, Loops, GroundSpeed, Events) =
            (skeleton, clip.Name, MathF.Max(clip.Duration, 1 / Rate), loops, groundSpeed, events);
        // Duration is at least 1/60 second, so there are at least two frames and Sample has a pair
        // to mix. One second gives 61, counting both ends; the 0.001 keeps float rounding from
        // adding another.
        _frames = (int)MathF.Ceiling(Duration * Rate - 0.001f) + 1;
        _rotations = [.. skeleton.Rest.Rotations.Select(rest => new[] { rest })];
        List<(int, Vector3[])> positions = [], scales = [];
        foreach (var track in clip.Tracks)
        {
            var bone = Array.IndexOf(skeleton.Nodes, track.Node);
            if (bone < 0)
                continue;
            var count = track.Times.Length == 1 ? 1 : _frames;
            if (track.Target == TrackTarget.Rotation)
            {
                _rotations[bone] = Resample(track, count, static v => Quaternion.Normalize(new(v.X, v.Y, v.Z, v.W)));
                continue;
            }
            var values = Resample(track, count, static v => new Vector3(v.X, v.Y, v.Z));
            (track.Target == TrackTarget.Position ? positions : scales).Add((bone, values));
        }
        (_positions, _scales) = ([.. positions], [.. scales]);
    }

    public string Name { get; }
    public float Duration { get; }
    public bool Loops { get; }
    public ClipEvent[] Events { get; }

    /// <summary>Metres a second at which the feet stay in place; 0 for clips that go nowhere.</summary>
    public float GroundSpeed { get; }

    /// <summary>Metres covered in one round.</summary>
    public float Stride => GroundSpeed * Duration;

    /// <summary>Writes the pose at a time between 0 and the duration.</summary>
    public void Sample(float time, Pose into)
    {
        var at = Math.Clamp(time / Duration, 0, 1) * (_frames - 1);
        // At the very end "at" equals _frames - 1; stopping one short keeps frame + 1 in range,
        // and part becomes 1. In a clip of one second, time 0.26 gives 15.6: frame 15, part 0.6.
        var frame = Math.Min((int)at, _frames - 2);
        var part = at - frame;
        for (var i = 0; i < _rotations.Length; i++)
        {
            var values = _rotations[i];
            into.Rotations[i] = values.Length == 1 ? values[0] : Quaternion.Lerp(values[frame], values[frame + 1], part);
        }
        _skeleton.Rest.Positions.CopyTo(into.Positions, 0);
        _skeleton.Rest.Scales.CopyTo(into.Scales, 0);
        foreach (var (bone, values) in _positions)
            into.Positions[bone] = Between(values, frame, part);
        foreach (var (bone, values) in _scales)
            into.Scales[bone] = Between(values, frame, part);
    }

    private static Vector3 Between(Vector3[] values, int frame, float part) =>
        values.Length == 1 ? values[0] : Vector3.Lerp(values[frame], values[frame + 1], part);

    private T[] Resample<T>(ModelTrack track, int count, Func<Vector4, T> convert)
    {
        var values = new T[count];
        var key = 0;
        for (var i = 0; i < count; i++)
        {
            var time = count == 1 ? 0 : Duration * i / (count - 1);
            // Key times must ascend, because key only moves forwards from one sample to the next.
            // It stops at the last pair so that key + 1 exists.
            while (key < track.Times.Length - 2 && track.Times[key + 1] < time)
                key++;
            if (track.Times.Length == 1)
            {
                values[i] = convert(track.Values[0]);
                continue;
            }
            var span = track.Times[key + 1] - track.Times[key];
            // The clamp holds the first key's value until the track starts. Two keys at the same
            // time would otherwise divide by zero.
            var part = span <= 0 || track.Stepped ? 0 : Math.Clamp((time - track.Times[key]) / span, 0, 1);
            var (a, b) = (track.Values[key], track.Values[key + 1]);
            // A quaternion and its negative are the same rotation, but mixing two with a negative
            // dot product would go the long way round.
            if (track.Target == TrackTarget.Rotation && Vector4.Dot(a, b) < 0)
                b = -b;
            values[i] = convert(Vector4.Lerp(a, b, part));
        }
        return values;
    }
}
