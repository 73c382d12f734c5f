using Engine.Rendering;

namespace Game.World;

/// <summary>
/// Puts many placed parts into few meshes, one for each material and quarter of a block. It only notes down what goes where until
/// the sizes are known: blocks are built while the player drives, and lists that grow would litter the memory. For the
/// same reason one soup serves one block after another.
/// </summary>
sealed class PartSoup(PartCatalogue catalogue)
{
    private readonly record struct Placed(MeshData Mesh, Matrix4x4 Pose, Vector3 Tint, bool OnWall);

    private readonly Dictionary<(string Material, bool East, bool South), List<Placed>> groups = [];

    /// <summary>Where the quarters of the block meet.</summary>
    public Vector2 Middle { get; set; }

    public void Add(Part part, in Matrix4x4 pose, Vector3? paint = null)
    {
        foreach (var mesh in catalogue.Meshes(part))
            Add(mesh, pose, mesh.Material == "paint" ? paint ?? Vector3.One : Vector3.One, isPart: true);
    }

    /// <summary>Takes a mesh at a pose that neither stretches nor mirrors.</summary>
    public void Add(MeshData mesh, in Matrix4x4 pose, Vector3 tint, bool isPart = false)
    {
        // Paint is only a colour once it is on the wall, and lamps that nobody switches are plain things.
        var material = mesh.Material is "glass" or "foliage" or "ground" or "water" ? mesh.Material : "solid";
        var key = (material, pose.M41 > Middle.X, pose.M43 > Middle.Y);
        if (!groups.TryGetValue(key, out var group))
            groups[key] = group = [];
        group.Add(new Placed(mesh, pose, tint, isPart && material == "solid"));
    }

    /// <summary>One mesh for each material, in quarters. The soup is empty afterwards.</summary>
    public List<StaticMesh> TakeMeshes()
    {
        List<StaticMesh> meshes = [.. groups.Where(static group => group.Value.Count > 0).GroupBy(static group => group.Key.Material)
            .Select(quarters => new StaticMesh(quarters.Key, [.. quarters.Select(static group => Join(group.Value))]))];
        foreach (var group in groups.Values) group.Clear();
        return meshes;
    }

    private static PackedMesh Join(List<Placed> group)
    {
        var joined = new PackedMesh(group.Sum(static placed => placed.Mesh.Positions.Length), group.Sum(static placed => placed.Mesh.Indices.Length));
        foreach (var (mesh, pose, tint, onWall) in group)
            joined.Add(mesh, pose, tint, onWall);
        return joined;
    }
}
