namespace Engine.Animation;

/// <summary>
/// How a figure stands: each bone relative to its parent, and, after <see cref="Resolve"/>, in the figure's own space.
/// </summary>
public sealed class Pose(Skeleton skeleton)
{
    private readonly int[] _parents = skeleton.Parents;

    public Skeleton Skeleton => skeleton;
    public Vector3[] Positions { get; } = new Vector3[skeleton.Count];
    public Quaternion[] Rotations { get; } = new Quaternion[skeleton.Count];
    public Vector3[] Scales { get; } = new Vector3[skeleton.Count];

    /// <summary>In the figure's space. A bone's scale reaches its own skin, not the bones below.</summary>
    public Vector3[] Places { get; } = new Vector3[skeleton.Count];
    public Quaternion[] Turns { get; } = new Quaternion[skeleton.Count];

    public void CopyFrom(Pose other)
    {
        other.Positions.CopyTo(Positions, 0);
        other.Rotations.CopyTo(Rotations, 0);
        other.Scales.CopyTo(Scales, 0);
    }

    /// <summary>Moves towards the other pose; a mask lets it reach some bones only.</summary>
    public void BlendTo(Pose other, float weight, float[]? mask = null)
    {
        if (weight <= 0)
            return;
        for (var i = 0; i < Positions.Length; i++)
        {
            var share = mask is null ? weight : weight * mask[i];
            if (share <= 0)
                continue;
            Positions[i] = Vector3.Lerp(Positions[i], other.Positions[i], share);
            Rotations[i] = Quaternion.Lerp(Rotations[i], other.Rotations[i], share);
            Scales[i] = Vector3.Lerp(Scales[i], other.Scales[i], share);
        }
    }

    /// <summary>Works out where the bones are, from the given one on.</summary>
    public void Resolve(int from = 0)
    {
        for (var i = from; i < _parents.Length; i++)
        {
            var parent = _parents[i];
            if (parent < 0)
            {
                (Places[i], Turns[i]) = (Positions[i], Rotations[i]);
                continue;
            }
            Places[i] = Places[parent] + Vector3.Transform(Positions[i], Turns[parent]);
            Turns[i] = Turns[parent] * Rotations[i];
        }
    }

    /// <summary>Gives a bone a direction in the figure's space; what hangs on it follows.</summary>
    public void Turn(int bone, Quaternion turn)
    {
        var parent = _parents[bone];
        Rotations[bone] = Quaternion.Normalize(parent < 0 ? turn : Quaternion.Conjugate(Turns[parent]) * turn);
        Resolve(bone);
    }

    public Matrix4x4 Matrix(int bone)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Turns[bone]);
        matrix.Translation = Places[bone];
        return matrix;
    }

    /// <summary>What the renderer needs: from the skin as modelled to the skin as it is now.</summary>
    public void WriteSkinning(Matrix4x4[] palette)
    {
        var binds = skeleton.InverseBinds;
        for (var i = 0; i < palette.Length; i++)
        {
            var matrix = Matrix(i);
            if (Scales[i] != Vector3.One)
                matrix = Matrix4x4.CreateScale(Scales[i]) * matrix;
            palette[i] = binds[i] * matrix;
        }
    }
}
