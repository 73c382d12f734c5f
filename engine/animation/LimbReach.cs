namespace Engine.Animation;

/// <summary>Bends an arm or a leg so that its end gets where it should: hands on a wheel, feet on a step.</summary>
public sealed class LimbReach
{
    private readonly int _upper, _lower, _end;

    internal LimbReach(Skeleton skeleton, string end)
    {
        _end = skeleton.Find(end);
        _lower = skeleton.Parents[_end];
        _upper = skeleton.Parents[_lower];
    }

    /// <summary>In the world. None leaves the limb as it is animated.</summary>
    public Vector3? Position { get; set; }
    /// <summary>How hand or foot is turned, in the world; none keeps what the clip says.</summary>
    public Quaternion? Rotation { get; set; }
    public float Weight { get; set; } = 1;
    /// <summary>Where the elbow or knee points, in the figure's space; none keeps the clip's.</summary>
    public Vector3? Bend { get; set; }

    internal int End => _end;

    internal void Apply(Pose pose, in Matrix4x4 toFigure, Quaternion figureTurn)
    {
        if (Weight <= 0 || Position is null && Rotation is null)
            return;
        var turn = pose.Turns[_end];
        if (Rotation is { } wanted)
            turn = Quaternion.Slerp(turn, Quaternion.Conjugate(figureTurn) * wanted, Weight);
        if (Position is { } position)
            Reach(pose, Vector3.Lerp(pose.Places[_end], Vector3.Transform(position, toFigure), Weight));
        pose.Turn(_end, turn);
    }

    internal void Reach(Pose pose, Vector3 goal)
    {
        var (start, joint, end) = (pose.Places[_upper], pose.Places[_lower], pose.Places[_end]);
        var (first, second) = (Vector3.Distance(start, joint), Vector3.Distance(joint, end));
        var way = goal - start;
        var far = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.01f, (first + second) * 0.999f);
        if (way.LengthSquared() < 1e-8f)
            return;
        way = Vector3.Normalize(way);
        var bend = Bend ?? joint - (start + end) / 2;
        bend -= way * Vector3.Dot(bend, way);
        if (bend.LengthSquared() < 1e-8f)
            bend = Vector3.Cross(way, Vector3.Transform(Vector3.UnitX, pose.Turns[_upper]));
        bend = Vector3.Normalize(bend);
        var along = (first * first + far * far - second * second) / (2 * first * far);
        var newJoint = start + (way * along + bend * MathF.Sqrt(MathF.Max(0, 1 - along * along))) * first;
        pose.Turn(_upper, Between(joint - start, newJoint - start) * pose.Turns[_upper]);
        pose.Turn(_lower, Between(pose.Places[_end] - newJoint, start + way * far - newJoint) * pose.Turns[_lower]);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    internal static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var dot = Vector3.Dot(from, to);
        if (dot < -0.9999f)
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY)), MathF.PI);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + dot));
    }
}
