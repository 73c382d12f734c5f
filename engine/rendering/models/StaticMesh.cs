namespace Engine.Rendering;

/// <summary>Triangles that stay where they are. Make large ones on a thread of their own: only <see cref="RenderWorld.Add(StaticMesh)"/> belongs to the game's.</summary>
public sealed class StaticMesh
{
    private const float SectionSize = 40;
    private const int LargestWhole = 4000;

    public StaticMesh(MeshData data) : this(data.Material, Fits(data) ? [new PackedMesh(data)] : [.. Split(data).Select(static part => new PackedMesh(part))]) { }

    /// <summary>Takes parts of one material that are left out or simplified one by one.</summary>
    public StaticMesh(string material, PackedMesh[] parts)
    {
        Material = Material.Named(material);
        // The sea and open ground are few large triangles, and any change of theirs would show. Unlit are letters.
        var coarsens = Material.Surface is not (Surface.Water or Surface.Ground or Surface.Unlit);
        Sections = Array.ConvertAll(parts, part => new StaticSection(part, coarsens));
        Bounds = Sections.Select(static section => section.Bounds).Aggregate(static (a, b) => a.And(b));
    }

    public bool Visible { get; set; } = true;
    public bool CastsShadow { get; set; } = true;
    /// <summary>Distances between which it is seen.</summary>
    public float VisibleFrom { get; set; }
    public float VisibleTo { get; init; } = float.PositiveInfinity;

    /// <summary>
    /// Which share of its pixels is drawn, from one end to the other of a fixed pattern. Two meshes with shares that meet
    /// dissolve into each other: (0, t) and (t, 1).
    /// </summary>
    public (float From, float To) Share { get; set; } = (0, 1);

    public Bounds Bounds { get; }
    internal Material Material { get; }
    internal StaticSection[] Sections { get; }

    internal void Release()
    {
        foreach (var section in Sections)
            section.Release();
    }

    private static bool Fits(MeshData data) => data.TriangleCount <= LargestWhole || Material.Named(data.Material).Surface == Surface.Water;

    /// <summary>Parts small enough that what lies behind the camera, or far off, can be left out or simplified.</summary>
    private static IEnumerable<MeshData> Split(MeshData mesh)
    {
        var cells = new Dictionary<(int, int), List<int>>();
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var middle = (mesh.Positions[mesh.Indices[i]] + mesh.Positions[mesh.Indices[i + 1]] + mesh.Positions[mesh.Indices[i + 2]]) / (3 * SectionSize);
            var key = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Z));
            if (!cells.TryGetValue(key, out var indices))
                cells[key] = indices = [];
            indices.Add(mesh.Indices[i]);
            indices.Add(mesh.Indices[i + 1]);
            indices.Add(mesh.Indices[i + 2]);
        }
        var places = new int[mesh.Positions.Length];
        foreach (var indices in cells.Values)
            yield return Extract(mesh, indices, places);
    }

    /// <summary>The triangles with these corners. The places, one for each vertex of the mesh, are 0 before and after.</summary>
    private static MeshData Extract(MeshData mesh, List<int> indices, int[] places)
    {
        var count = 0;
        var numbers = new int[indices.Count];
        for (var i = 0; i < numbers.Length; i++)
        {
            ref var place = ref places[indices[i]];
            if (place == 0)
                place = ++count;
            numbers[i] = place - 1;
        }

        var (positions, normals, colours) = (new Vector3[count], new Vector3[count], new VertexColour[count]);
        foreach (var vertex in indices)
        {
            if (places[vertex] == 0)
                continue;
            var place = places[vertex] - 1;
            (positions[place], normals[place], colours[place]) = (mesh.Positions[vertex], mesh.Normals[vertex], mesh.Colours[vertex]);
            places[vertex] = 0;
        }
        return new MeshData(mesh.Material, positions, normals, colours, numbers);
    }
}
