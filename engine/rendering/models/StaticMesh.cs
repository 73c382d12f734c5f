using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Triangles that stay where they are. Coarser twins for far views are made in the background.</summary>
public sealed class StaticMesh
{
    /// <summary>Sizes below which detail is lost in each twin, and the distance from which it is used.</summary>
    private static readonly (float Detail, float From)[] Twins = [(0.24f, 55), (0.7f, 160)];

    private readonly Task<MeshData[]> _data;
    private readonly GpuMesh?[] _meshes = new GpuMesh?[Twins.Length + 1];
    private readonly MeshData _full;

    public StaticMesh(MeshData data)
    {
        _full = data;
        Bounds = Bounds.Around(data.Positions);
        Material = Material.Named(data.Material);
        // The sea and open ground are few large triangles, and any change of theirs would show.
        var coarsens = Material.Surface is not (Surface.Water or Surface.Ground) && data.TriangleCount > 300;
        _data = coarsens ? Task.Run(() => Twins.Select(twin => MeshSimplifier.Simplify(data, twin.Detail)).ToArray()) : Task.FromResult<MeshData[]>([]);
    }

    public bool Visible { get; set; } = true;
    public bool CastsShadow { get; init; } = true;
    /// <summary>Distances between which it is seen.</summary>
    public float VisibleFrom { get; init; }
    public float VisibleTo { get; init; } = float.PositiveInfinity;

    public Bounds Bounds { get; }
    internal Material Material { get; }

    /// <summary>The mesh with as much detail as can be seen at a distance.</summary>
    internal GpuMesh MeshAt(float distance)
    {
        var level = 0;
        if (_data.IsCompletedSuccessfully)
            while (level < _data.Result.Length && distance > Twins[level].From)
                level++;
        return _meshes[level] ??= new GpuMesh(level == 0 ? _full : _data.Result[level - 1]);
    }

    internal void Release()
    {
        foreach (var mesh in _meshes)
            mesh?.Dispose();
        Array.Clear(_meshes);
    }
}
