using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>A part of a static mesh, with coarser twins for far views.</summary>
internal sealed class StaticSection
{
    /// <summary>Sizes below which detail is lost in each twin, and the distance from which it is used.</summary>
    private static readonly (float Detail, float From)[] Twins = [(0.11f, 26), (0.26f, 60), (0.7f, 160)];

    /// <summary>So near to the line of sight things give way: the same as in the shader.</summary>
    private const float GivesWay = 2.6f;

    private const int FewTriangles = 300;

    /// <summary>What has not been drawn yet. The city is large: one copy of it is enough.</summary>
    private readonly PackedMesh?[] _waiting;
    private readonly GpuMesh?[] _meshes;
    private readonly Bounds _standing;

    public StaticSection(PackedMesh mesh, bool coarsens)
    {
        (Bounds, StandingOut) = (mesh.Bounds(), mesh.StandingOut.Length);
        if (StandingOut > 0) _standing = mesh.BoundsOfStandingOut().Grown(GivesWay);
        _waiting = new PackedMesh?[coarsens && mesh.TriangleCount >= FewTriangles ? Twins.Length + 1 : 1];
        _meshes = new GpuMesh?[_waiting.Length];
        _waiting[0] = mesh;
        for (var i = 1; i < _waiting.Length; i++)
            _waiting[i] = mesh = MeshSimplifier.Simplify(mesh, Twins[i - 1].Detail);
    }

    public Bounds Bounds { get; }
    /// <summary>How many indices at the end of its finest mesh belong to awnings and signs.</summary>
    public int StandingOut { get; }

    public bool StandsBetween(Vector3 eye, Vector3 subject) => StandingOut > 0 && _standing.Meets(eye, subject);

    /// <summary>The mesh with as much detail as can be seen at a distance.</summary>
    public GpuMesh MeshAt(float distance)
    {
        var level = 0;
        while (level < _meshes.Length - 1 && distance > Twins[level].From)
            level++;
        if (_meshes[level] is { } ready)
            return ready;
        var mesh = _meshes[level] = new GpuMesh(_waiting[level]!, still: true);
        _waiting[level] = null;
        return mesh;
    }

    public void Release()
    {
        foreach (var mesh in _waiting)
            mesh?.Dispose();
        foreach (var mesh in _meshes)
            mesh?.Dispose();
        Array.Clear(_waiting);
        Array.Clear(_meshes);
    }
}
