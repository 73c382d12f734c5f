using System.Numerics;

namespace Engine.Rendering;

/// <summary>Puts many meshes of one material into one, each in its place: the way to build streets and houses.</summary>
public sealed class MeshJoiner(string material)
{
    private readonly List<Vector3> positions = [], normals = [];
    private readonly List<Vector4> colours = [], weights = [];
    private readonly List<Joints4> joints = [];
    private readonly List<int> indices = [];

    public int VertexCount => positions.Count;

    /// <summary>Adds a mesh at a pose; its colours are multiplied by the tint, given in linear light.</summary>
    public void Add(MeshData mesh, in Matrix4x4 pose, Vector4? tint = null)
    {
        var first = positions.Count;
        var colour = tint ?? Vector4.One;
        foreach (var position in mesh.Positions)
            positions.Add(Vector3.Transform(position, pose));
        foreach (var normal in mesh.Normals)
        {
            var turned = Vector3.TransformNormal(normal, pose);
            normals.Add(turned.LengthSquared() > 1e-12f ? Vector3.Normalize(turned) : Vector3.UnitY);
        }
        foreach (var own in mesh.Colours)
            colours.Add(own * colour);
        if (mesh is { Joints: { } meshJoints, Weights: { } meshWeights })
        {
            joints.AddRange(meshJoints);
            weights.AddRange(meshWeights);
        }

        var mirrored = pose.GetDeterminant() < 0; // a mirrored copy needs its triangles turned round
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            indices.Add(first + mesh.Indices[i]);
            indices.Add(first + mesh.Indices[i + (mirrored ? 2 : 1)]);
            indices.Add(first + mesh.Indices[i + (mirrored ? 1 : 2)]);
        }
    }

    public MeshData ToMesh() => new(material, [.. positions], [.. normals], [.. colours], [.. indices])
    {
        Joints = joints.Count == positions.Count && joints.Count > 0 ? [.. joints] : null,
        Weights = weights.Count == positions.Count && weights.Count > 0 ? [.. weights] : null,
    };
}
