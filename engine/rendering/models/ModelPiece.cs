using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Triangles of one material that move together: with a node of the model, or (-1) with the whole.</summary>
internal sealed class ModelPiece(int node, MeshData data)
{
    private GpuMesh? _mesh, _coarse;

    public int Node => node;
    public MeshData Data => data;
    public Material Material { get; } = Material.Named(data.Material);
    public GpuMesh Mesh => _mesh ??= new GpuMesh(new PackedMesh(data));

    /// <summary>The same with details below the given size left out. The size is set by the first call.</summary>
    public GpuMesh CoarseMesh(float detail) => _coarse ??= data.TriangleCount < 60 ? Mesh : Simplified(detail);

    private GpuMesh Simplified(float detail)
    {
        using var whole = new PackedMesh(data);
        return new GpuMesh(MeshSimplifier.Simplify(whole, detail));
    }
}
