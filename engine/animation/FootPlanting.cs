namespace Engine.Animation;

/// <summary>Puts both feet on the ground that is really there: slopes, kerbs, steps.</summary>
public sealed class FootPlanting
{
    private const float HighestStep = 0.35f;

    private readonly int _hips;
    private readonly LimbReach[] _legs;
    private readonly float[] _offsets = new float[2];

    internal FootPlanting(Skeleton skeleton)
    {
        _hips = skeleton.Find("hips");
        _legs = [new LimbReach(skeleton, "foot_l"), new LimbReach(skeleton, "foot_r")];
    }

    /// <summary>The height of the ground below a point of the world.</summary>
    public Func<Vector3, float>? Ground { get; set; }
    public float Weight { get; set; } = 1;

    internal void Apply(Pose pose, in Matrix4x4 figure, float seconds)
    {
        if (Ground is null || Weight <= 0)
            return;
        var lowest = 0f;
        for (var i = 0; i < 2; i++)
        {
            var foot = Vector3.Transform(pose.Places[_legs[i].End], figure);
            var wanted = Math.Clamp(Ground(foot) - figure.M42, -HighestStep, HighestStep) * Weight;
            _offsets[i] += (wanted - _offsets[i]) * (1 - MathF.Exp(-14 * seconds));
            lowest = MathF.Min(lowest, _offsets[i]);
        }
        if (MathF.Abs(_offsets[0]) + MathF.Abs(_offsets[1]) < 0.004f)
            return;
        Span<Vector3> goals = [pose.Places[_legs[0].End], pose.Places[_legs[1].End]];
        Span<Quaternion> soles = [pose.Turns[_legs[0].End], pose.Turns[_legs[1].End]];
        pose.Positions[_hips].Y += lowest;
        pose.Resolve(_hips);
        for (var i = 0; i < 2; i++)
        {
            _legs[i].Reach(pose, goals[i] + Vector3.UnitY * _offsets[i]);
            pose.Turn(_legs[i].End, soles[i]);
        }
    }
}
