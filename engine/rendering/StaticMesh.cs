using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Triangles that stay where they are, seen between two distances: give a coarse twin the range beyond.</summary>
public sealed class StaticMesh(MeshData data)
{
    private MeshData? _data = data;
    private GpuMesh? _mesh;

    public bool Visible { get; set; } = true;
    public bool CastsShadow { get; init; } = true;
    public float VisibleFrom { get; init; }
    public float VisibleTo { get; init; } = float.PositiveInfinity;

    public Bounds Bounds { get; } = Bounds.Around(data.Positions);
    internal Material Material { get; } = Material.Named(data.Material);

    internal GpuMesh Mesh
    {
        get
        {
            if (_mesh is null)
            {
                _mesh = new GpuMesh(_data!);
                _data = null; // the city is large: one copy of it is enough
            }
            return _mesh;
        }
    }

    internal void Release()
    {
        _mesh?.Dispose();
        _mesh = null;
    }
}
