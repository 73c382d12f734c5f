namespace Game.Foundation;

/// <summary>A value over time through given keys, flat at each of them and beyond the ends.</summary>
public sealed class AnimationCurve(params (float Time, float Value)[] keys)
{
    public float Evaluate(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time) continue;
            var (from, to) = (keys[i - 1], keys[i]);
            var t = (time - from.Time) / (to.Time - from.Time);
            return from.Value + (to.Value - from.Value) * t * t * (3 - 2 * t);
        }
        return keys[^1].Value;
    }
}
