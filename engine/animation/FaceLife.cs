/*
 * Changes eyes and jaw in the animator's Posing event, after the layers have been mixed and before
 * the animator resolves the pose again. The pose is rebuilt from the clips each time, so these
 * changes don't add up.
 */
namespace Engine.Animation;

/// <summary>Small signs of life on a face: it blinks now and then, and its mouth moves while it speaks.</summary>
public sealed class FaceLife : Component
{
    private const float BlinkSeconds = 0.16f;

    private readonly Random _chance = new();
    private Animator _animator = null!;
    private int _eyes, _jaw;
    private float _untilBlink = 1, _time;

    /// <summary>Seconds that the mouth goes on talking.</summary>
    public float Talking { get; set; }

    protected override void OnCreated()
    {
        _animator = Get<Animator>() ?? throw new InvalidOperationException($"{Object} has no animator.");
        (_eyes, _jaw) = (_animator.Set.Skeleton.Find("eyes"), _animator.Set.Skeleton.Find("jaw"));
        _animator.Posing += Enliven;
    }

    protected override void OnDestroyed() => _animator.Posing -= Enliven;

    private void Enliven(Pose pose, float seconds)
    {
        _time = (_time + seconds) % 1000;
        _untilBlink -= seconds;
        // Above 0 the eyes wait; from 0 down to -0.16 they blink. After that a new wait of 1.5 to
        // 5.5 seconds is drawn.
        if (_untilBlink < -BlinkSeconds)
            _untilBlink = 1.5f + 4 * _chance.NextSingle();
        if (_untilBlink < 0)
        {
            // Goes from 1 to 0 and back over the blink: -0.04 gives 0.5, -0.08 gives 0. The
            // smaller scale wins below, so a clip that closes the eyes further keeps them so.
            var open = MathF.Abs(1 + 2 * _untilBlink / BlinkSeconds);
            pose.Scales[_eyes].Y = MathF.Min(pose.Scales[_eyes].Y, MathF.Max(0.08f, open));
        }
        if (Talking <= 0)
            return;
        Talking -= seconds;
        // Negative sums become 0, which gives the pauses with the jaw where the clip has it.
        var syllable = MathF.Max(0, MathF.Sin(_time * 21) * 0.7f + MathF.Sin(_time * 33.7f) * 0.5f);
        pose.Rotations[_jaw] *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.17f * syllable);
    }
}
