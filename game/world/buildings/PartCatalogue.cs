/*
 * Reads the list of parts once and loads their models only when asked. Read builds the catalogue
 * from JSON, Find looks parts up by name, and Meshes turns a model file into one mesh a material
 * and keeps it by file name, so parts that share a file share the meshes.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Engine.Platform;
using Engine.Rendering;

namespace Game.World;

/// <summary>A model of the kit of parts, and what the rules need to know of it.</summary>
public sealed record Part(string Name, string File, string Category, string Style, string Region, string Floor, Vector3 Min, Vector3 Max, int Triangles, (Vector3 Middle, Vector3 Size)[] Colliders);

/// <summary>The kit of parts that houses and streets are put together from.</summary>
public sealed class PartCatalogue
{
    private readonly ConcurrentDictionary<string, MeshData[]> _meshes = [];
    private readonly Dictionary<string, Part> _byName = [];

    public IReadOnlyList<Part> Parts { get; }

    private PartCatalogue(List<Part> parts)
    {
        Parts = parts;
        // If a name comes twice, Find gives the later part, while Parts keeps both.
        foreach (var part in parts)
            _byName[part.Name] = part;
    }

    /// <summary>
    /// The name must match exactly, capitals included; an unknown one gives null, which callers use
    /// to fall back on another part.
    /// </summary>
    public Part? Find(string name) => _byName.GetValueOrDefault(name);

    public static PartCatalogue Read()
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(AssetFolder.PathOf("models/town/catalogue.json")));
        var parts = new List<Part>();
        // Min, max and triangles must be there, or reading stops with an exception. Missing texts
        // become empty and missing colliders an empty array.
        foreach (var entry in document.RootElement.GetProperty("parts").EnumerateArray())
            parts.Add(new Part(Text(entry, "name"), Text(entry, "file"), Text(entry, "category"), Text(entry, "style"), Text(entry, "region"), Text(entry, "floor"),
                Point(entry.GetProperty("min")), Point(entry.GetProperty("max")), entry.GetProperty("triangles").GetInt32(),
                entry.TryGetProperty("colliders", out var boxes)
                    ? [.. boxes.EnumerateArray().Select(box => (Point(box.GetProperty("at")), Point(box.GetProperty("size"))))]
                    : []));
        return new PartCatalogue(parts);

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
        static Vector3 Point(JsonElement value) => new(value[0].GetSingle(), value[1].GetSingle(), value[2].GetSingle());
    }

    /// <summary>The part's triangles in its own space, one mesh a material.</summary>
    public MeshData[] Meshes(Part part) => _meshes.GetOrAdd(part.File, static file =>
    {
        // Threads that ask for the same file at once may each read it, but only one result is kept
        // and handed to all.
        var model = ModelFile.Read(AssetFolder.PathOf($"models/{file}.glb"));
        var joined = new Dictionary<string, MeshJoiner>();
        var poses = new Matrix4x4[model.Nodes.Length];
        for (var i = 0; i < poses.Length; i++)
        {
            var node = model.Nodes[i];
            // Needs each parent to come before its children, because the parent's finished pose is
            // read here.
            poses[i] = node.Parent < 0 ? node.Local : node.Local * poses[node.Parent];
            if (node.Mesh < 0)
                continue;
            foreach (var mesh in model.Meshes[node.Mesh].Parts)
            {
                if (!joined.TryGetValue(mesh.Material, out var joiner))
                    joined[mesh.Material] = joiner = new MeshJoiner(mesh.Material);
                // The pose of the node goes into the mesh, so callers need only the pose of the
                // part.
                joiner.Add(mesh, poses[i]);
            }
        }
        return [.. joined.Values.Select(joiner => joiner.ToMesh())];
    });
}
