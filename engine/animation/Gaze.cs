namespace Engine.Animation;

/// <summary>Turns some bones towards a point: a head that looks, a chest that aims. By each bone that share of the way is done.</summary>
public sealed class Gaze
{
    private readonly (int Bone, float Share)[] _bones;
    private Quaternion _turn = Quaternion.Identity;

    internal Gaze(Skeleton skeleton, params (string Bone, float Share)[] bones) =>
        _bones = [.. bones.Where(entry => skeleton.Has(entry.Bone)).Select(entry => (skeleton.Find(entry.Bone), entry.Share))];

    /// <summary>In the world; none lets the bones go back to what the clip says.</summary>
    public Vector3? Target { get; set; }
    public float Weight { get; set; } = 1;
    /// <summary>Radians away from straight ahead; things further round are not looked at.</summary>
    public float Limit { get; set; } = 1.2f;
    /// <summary>How fast it turns, in parts of the way a second.</summary>
    public float Speed { get; set; } = 9;

    internal void Apply(Pose pose, in Matrix4x4 toFigure, float seconds)
    {
        if (_bones.Length == 0)
            return;
        var last = _bones[^1].Bone;
        var wanted = Quaternion.Identity;
        if (Target is { } target && Weight > 0)
        {
            var to = Vector3.Transform(target, toFigure) - pose.Places[last];
            var ahead = Vector3.Transform(-Vector3.UnitZ, pose.Turns[last]);
            if (to.LengthSquared() > 1e-4f && Vector3.Dot(Vector3.Normalize(to), -Vector3.UnitZ) > MathF.Cos(Limit))
                wanted = Level(ahead, to);
        }
        _turn = Quaternion.Slerp(_turn, wanted, 1 - MathF.Exp(-Speed * seconds));
        if (MathF.Abs(_turn.W) > 0.99999f)
            return;
        var done = 0f;
        foreach (var (bone, share) in _bones)
        {
            pose.Turn(bone, Quaternion.Slerp(Quaternion.Identity, _turn, (share - done) * Weight) * pose.Turns[bone]);
            done = share;
        }
    }

    /// <summary>Round first, then up or down: a head never rolls on its way.</summary>
    private static Quaternion Level(Vector3 from, Vector3 to)
    {
        var yaw = Rotations.YawOf(to) - Rotations.YawOf(from);
        var round = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        return LimbReach.Between(Vector3.Transform(from, round), to) * round;
    }
}
