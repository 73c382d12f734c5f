using System.Numerics;
using Engine.Rendering;

namespace Game.World;

/// <summary>Puts many placed parts into few meshes, one a material.</summary>
sealed class PartSoup(PartCatalogue catalogue)
{
    readonly Dictionary<string, Soup> soups = [];

    public void Add(Part part, in Matrix4x4 pose, Vector3? paint = null)
    {
        foreach (var mesh in catalogue.Meshes(part))
            Of(mesh.Material).Add(mesh, pose, mesh.Material == "paint" ? paint ?? Vector3.One : Vector3.One);
    }

    /// <summary>Paint is only a colour once it is on the wall, and lamps that nobody switches are plain things.</summary>
    public Soup Of(string material)
    {
        var name = material is "glass" or "foliage" or "ground" or "water" ? material : "solid";
        if (!soups.TryGetValue(name, out var soup))
            soups[name] = soup = new Soup(name);
        return soup;
    }

    public IEnumerable<MeshData> Meshes() => soups.Values.Select(soup => soup.ToMesh()).OfType<MeshData>();
}
