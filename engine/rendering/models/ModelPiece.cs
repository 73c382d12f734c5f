using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>
/// Triangles of one material that move together: with a node of the model, or (-1) with the whole. They are put together
/// from the model's file on the way to graphics memory, and not kept anywhere else.
/// </summary>
internal sealed class ModelPiece(int node, List<(MeshData Part, Matrix4x4 Pose)> parts)
{
    private const int FewTriangles = 60;

    private GpuMesh? _mesh, _coarse, _faint;

    public int Node => node;
    public Material Material { get; } = Material.Named(parts[0].Part.Material);
    public GpuMesh Mesh => _mesh ??= new GpuMesh(Pack());

    /// <summary>Without small details.</summary>
    /// <param name="radius">Of the whole figure or thing. The first call counts.</param>
    public GpuMesh CoarseMesh(float radius) => _coarse ??= Simplified(radius / 15);

    /// <summary>No more than its outline and colours: for people at the end of a street, and trees across the bay.</summary>
    /// <param name="radius">As above.</param>
    public GpuMesh FaintMesh(float radius) => _faint ??= Simplified(radius / (IsSkinned ? 12 : 8)); // a leg must not fit into one cell

    private bool IsSkinned => parts[0].Part is { Joints: not null, Weights: not null };

    private GpuMesh Simplified(float detail)
    {
        if (Material.Lettering || parts.Sum(static part => part.Part.TriangleCount) < FewTriangles)
            return Mesh;
        using var whole = Pack();
        return new GpuMesh(MeshSimplifier.Simplify(whole, detail));
    }

    private PackedMesh Pack()
    {
        var mesh = new PackedMesh(parts.Sum(static part => part.Part.Positions.Length), parts.Sum(static part => part.Part.Indices.Length),
            skinned: IsSkinned);
        foreach (var (part, pose) in parts)
            mesh.Add(part, pose, Vector3.One);
        return mesh;
    }
}
