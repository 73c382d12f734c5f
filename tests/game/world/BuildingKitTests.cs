/*
 * Compares the town's building parts with their catalogue: materials, measures and colliders.
 * Parts reads the catalogue afresh for each test, and two of the tests also load the models to
 * look at their points. The collider tests work from both sides, since a box that is too small
 * lets people walk into a wall and one that is too large stops them in the air.
 */
using System.Text.Json;
using Engine.Platform;
using Engine.Rendering;

namespace Tests.Game.World;

public class BuildingKitTests
{
    private static readonly string[] KnownMaterials =
        ["solid", "paint", "glass", "foliage", "glow_lamp", "glow_sign", "glow_siren_blue", "glow_red", "glow_yellow", "glow_green"];

    /// <summary>
    /// At is the middle of the box and Size its full extent, so the tests halve Size to get from
    /// the middle to a side.
    /// </summary>
    private sealed record Box(float[] At, float[] Size);

    private sealed record Part(string Name, string File, string Category, float[] Min, float[] Max, Box[] Colliders);

    private static Part[] Parts()
    {
        // The document may be disposed on return because Deserialize has by then copied the values
        // into records. The Web defaults match the names whatever their case.
        using var list = JsonDocument.Parse(File.ReadAllText(AssetFolder.PathOf("models/town/catalogue.json")));
        return list.RootElement.GetProperty("parts").Deserialize<Part[]>(new JsonSerializerOptions(JsonSerializerDefaults.Web))!;
    }

    [Fact]
    public void Every_part_of_the_catalogue_has_a_model_that_matches_it()
    {
        foreach (var part in Parts())
        {
            var meshes = ModelFile.Read(AssetFolder.PathOf($"models/{part.File}.glb")).Meshes.SelectMany(m => m.Parts).ToArray();
            Assert.All(meshes, mesh => Assert.Contains(mesh.Material, KnownMaterials));
            var points = meshes.SelectMany(mesh => mesh.Positions).ToArray();
            Assert.Equal(part.Min[1], points.Min(p => p.Y), 0.01f);
            Assert.Equal(part.Max[1], points.Max(p => p.Y), 0.01f);
            Assert.Equal(part.Max[0], points.Max(p => p.X), 0.01f);
        }
    }

    [Fact]
    public void Wall_modules_do_not_reach_into_their_neighbours()
    {
        string[] walls = ["wall", "window", "door", "shop", "garage", "gate"];
        foreach (var part in Parts().Where(p => walls.Contains(p.Category)))
            Assert.True(part.Min[0] >= -1.51f && part.Max[0] <= 1.51f, $"{part.Name} is wider than a module");
    }

    [Fact]
    public void What_stands_before_a_building_is_solid()
    {
        // Points in front of z = -0.35 and between 0.3 and 0.6 high must lie in a collider, with
        // 0.2 to spare on each side. A box at x = 0 with a size of 1 thus covers x up to 0.7,
        // provided the other two axes fit as well. Foliage may be walked through.
        const float wall = 0.35f, step = 0.3f, knee = 0.6f, thickness = 0.2f;
        var soft = from part in Parts()
                   where part.Category == "building"
                   from mesh in ModelFile.Read(AssetFolder.PathOf($"models/{part.File}.glb")).Meshes.SelectMany(mesh => mesh.Parts)
                   where mesh.Material != "foliage"
                   from point in mesh.Positions
                   where point.Z < -wall && point.Y is > step and < knee
                   where !part.Colliders.Any(box => Enumerable.Range(0, 3).All(axis => MathF.Abs(point[axis] - box.At[axis]) < box.Size[axis] / 2 + thickness))
                   group point by part.Name into open
                   select $"{open.Key}: {open.Count()} points, one at {open.First()}";
        Assert.Empty(soft);
    }

    [Fact]
    public void Nobody_bumps_into_air_beside_a_part()
    {
        var tooBig = from part in Parts()
                     from box in part.Colliders
                     from axis in Enumerable.Range(0, 3)
                     let reach = box.Size[axis] / 2
                     where box.At[axis] - reach < part.Min[axis] - 0.35f || box.At[axis] + reach > part.Max[axis] + 0.35f
                     select $"{part.Name} along {"xyz"[axis]}";
        Assert.Empty(tooBig);
    }
}
