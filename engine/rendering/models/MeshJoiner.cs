namespace Engine.Rendering;

/// <summary>Puts many meshes of one material into one, each in its place: the way to build streets and houses.</summary>
public sealed class MeshJoiner(string material)
{
    private readonly List<Vector3> _positions = [], _normals = [];
    private readonly List<Vector4> _colours = [], _weights = [];
    private readonly List<Joints4> _joints = [];
    private readonly List<int> _indices = [];

    /// <summary>Adds a mesh at a pose; its colours are multiplied by the tint, given in linear light.</summary>
    public void Add(MeshData mesh, in Matrix4x4 pose, Vector4? tint = null)
    {
        var first = _positions.Count;
        var colour = tint ?? Vector4.One;
        foreach (var position in mesh.Positions)
            _positions.Add(Vector3.Transform(position, pose));
        foreach (var normal in mesh.Normals)
        {
            var turned = Vector3.TransformNormal(normal, pose);
            _normals.Add(turned.LengthSquared() > 1e-12f ? Vector3.Normalize(turned) : Vector3.UnitY);
        }
        foreach (var own in mesh.Colours)
            _colours.Add(own * colour);
        if (mesh is { Joints: { } meshJoints, Weights: { } meshWeights })
        {
            _joints.AddRange(meshJoints);
            _weights.AddRange(meshWeights);
        }

        var mirrored = pose.GetDeterminant() < 0; // a mirrored copy needs its triangles turned round
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            _indices.Add(first + mesh.Indices[i]);
            _indices.Add(first + mesh.Indices[i + (mirrored ? 2 : 1)]);
            _indices.Add(first + mesh.Indices[i + (mirrored ? 1 : 2)]);
        }
    }

    public MeshData ToMesh() => new(material, [.. _positions], [.. _normals], [.. _colours], [.. _indices])
    {
        Joints = _joints.Count == _positions.Count && _joints.Count > 0 ? [.. _joints] : null,
        Weights = _weights.Count == _positions.Count && _weights.Count > 0 ? [.. _weights] : null,
    };
}
