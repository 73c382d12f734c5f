/*
 * Compares the vehicle models on disk with the catalogue that describes them. Names feeds each
 * catalogue entry to the theories, which load the near model and, in one test, the far one.
 * Positions in a model are stored relative to parent nodes, so PlaceOf and Extent go through
 * PoseOf to get them in the space of the whole car.
 */
using System.Text.Json;
using Engine.Platform;
using Engine.Rendering;

namespace Tests.Game.Vehicles;

/// <summary>The catalogue and the models are made by a script; a car that disagrees with its entry drives on air.</summary>
public class VehicleModelsTests
{
    public static TheoryData<string> Names => [.. Entries().Select(entry => entry.GetProperty("name").GetString()!)];

    /// <summary>
    /// The elements read from their JsonDocument, so it must not be disposed here while callers
    /// still use them.
    /// </summary>
    private static IEnumerable<JsonElement> Entries() =>
        JsonDocument.Parse(File.ReadAllBytes(AssetFolder.PathOf("models/vehicles/catalogue.json"))).RootElement.GetProperty("vehicles").EnumerateArray();

    [Theory, MemberData(nameof(Names))]
    public void The_model_is_where_the_catalogue_says(string name)
    {
        var entry = Entries().Single(one => one.GetProperty("name").GetString() == name);
        var model = ModelFile.Read(AssetFolder.PathOf($"models/vehicles/{name}.glb"));
        var radius = entry.GetProperty("wheelRadius").GetSingle();

        Assert.Equal(4, entry.GetProperty("wheels").EnumerateObject().Count());
        foreach (var place in entry.GetProperty("wheels").EnumerateObject().Concat(entry.GetProperty("doors").EnumerateObject()))
            Assert.True(Vector3.Distance(PlaceOf(model, place.Name), Vector(place.Value)) < 0.002f, place.Name);
        foreach (var wheel in entry.GetProperty("wheels").EnumerateObject())
        {
            var positions = model.Meshes[model.Nodes[model.FindNode(wheel.Name)].Mesh].Parts.SelectMany(part => part.Positions).ToArray();
            // The hub must be as high as the radius, to a millimetre, so that the wheel touches
            // the ground at height 0.
            Assert.InRange(wheel.Value[1].GetSingle() - radius, -0.001f, 0.001f);
            // The farthest point from the axle, which runs along X, gives the modelled radius. For
            // a radius of 0.35 it has to lie between 0.28 and 0.36.
            Assert.InRange(positions.Max(p => new Vector2(p.Y, p.Z).Length()), radius * 0.8f, radius + 0.01f);
        }
        // The driver sits inside, left of the middle or on it, and the wheels steer ahead of him: forward is -Z.
        var driver = PlaceOf(model, "seat_driver");
        Assert.True(driver.X <= 0 && driver.Z > PlaceOf(model, "wheel_fl").Z && PlaceOf(model, "exit_l").X < -1);
        // Forward is -Z, so a brake lamp at the rear has a positive Z.
        Assert.All(entry.GetProperty("lights").GetProperty("brake").EnumerateArray(), lamp => Assert.True(lamp[2].GetSingle() > 0));
    }

    [Theory, MemberData(nameof(Names))]
    public void The_far_model_is_as_large_as_the_near_one_and_much_lighter(string name)
    {
        var near = ModelFile.Read(AssetFolder.PathOf($"models/vehicles/{name}.glb"));
        var far = ModelFile.Read(AssetFolder.PathOf($"models/vehicles/{name}_far.glb"));

        Assert.InRange(Triangles(far), 300, 800);
        Assert.True(Triangles(near) > 5 * Triangles(far));
        Assert.True(Vector3.Distance(Extent(near), Extent(far)) < 0.7f, $"{Extent(near)} but {Extent(far)}");
    }

    private static int Triangles(ModelFile model) => model.Meshes.Sum(mesh => mesh.Parts.Sum(part => part.Indices.Length / 3));

    /// <summary>
    /// Nodes without a mesh have a negative index and add nothing. The result is a size and not a
    /// place, so a shifted far model would have the same extent.
    /// </summary>
    private static Vector3 Extent(ModelFile model)
    {
        var all = model.Nodes.SelectMany((node, index) => node.Mesh < 0 ? [] : model.Meshes[node.Mesh].Parts
            .SelectMany(part => part.Positions).Select(p => Vector3.Transform(p, PoseOf(model, index)))).ToArray();
        return (all.Aggregate(Vector3.Max) - all.Aggregate(Vector3.Min)) with { Y = 0 }; // aerials are left out far away
    }

    private static Vector3 PlaceOf(ModelFile model, string node)
    {
        var index = model.FindNode(node);
        Assert.True(index >= 0, node + " is missing");
        return PoseOf(model, index).Translation;
    }

    /// <summary>
    /// Climbs from the node to its root, whose parent is negative. System.Numerics transforms row
    /// vectors, so the child's matrix must stand left of its parent's: a wheel 1 along X under a
    /// body 2 along X ends at 3, and a turned body turns the wheel's offset as well.
    /// </summary>
    private static Matrix4x4 PoseOf(ModelFile model, int index)
    {
        var pose = Matrix4x4.Identity;
        for (; index >= 0; index = model.Nodes[index].Parent) pose *= model.Nodes[index].Local;
        return pose;
    }

    private static Vector3 Vector(JsonElement numbers) => new(numbers[0].GetSingle(), numbers[1].GetSingle(), numbers[2].GetSingle());
}
