using System.Numerics;
using Engine;
using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class ModelsTests : EngineTest
{
    [Fact]
    public void A_missing_model_is_named_in_the_log_once_and_something_stands_in_for_it()
    {
        var lines = new List<string>();
        void Hear(LogLevel level, string text) => lines.Add(text);
        Log.Written += Hear;
        var first = new SceneObject("thing").Add(new ModelRenderer("nowhere/to_be_found"));
        var second = Models.Get("nowhere/to_be_found");
        Log.Written -= Hear;

        Assert.Same(first.Model, second);
        Assert.True(second.Bounds.Size.Y > 0.5f);
        Assert.Contains("to_be_found.glb", Assert.Single(lines));
    }

    [Fact]
    public void A_simpler_mesh_keeps_its_outline_and_faces_the_same_way()
    {
        // A wall of 40 by 40 small squares with a step of 5 cm in every second one, which is to go.
        var positions = new List<Vector3>();
        var indices = new List<int>();
        for (var i = 0; i < 1600; i++)
        {
            var corner = new Vector3(i % 40 * 0.1f, i / 40 * 0.1f, i % 2 * 0.05f);
            indices.AddRange(new[] { 0, 1, 2, 0, 2, 3 }.Select(at => positions.Count + at));
            positions.AddRange([corner, corner + new Vector3(0.1f, 0, 0), corner + new Vector3(0.1f, 0.1f, 0), corner + new Vector3(0, 0.1f, 0)]);
        }
        var wall = new MeshData("solid", [.. positions], [.. positions.Select(_ => Vector3.UnitZ)], [.. positions.Select(_ => Vector4.One)], [.. indices]);

        using var packed = new PackedMesh(wall);
        using var simple = MeshSimplifier.Simplify(packed, 0.5f);

        Assert.InRange(simple.TriangleCount, 50, 400);
        var (before, after) = (packed.Bounds(), simple.Bounds());
        Assert.True((before.Size - after.Size).Length() < 0.5f, $"{after}");
        var facing = Enumerable.Range(0, simple.TriangleCount).Count(i => Vector3.Cross(
            simple.Vertices[simple.Indices[i * 3 + 1]].Position - simple.Vertices[simple.Indices[i * 3]].Position,
            simple.Vertices[simple.Indices[i * 3 + 2]].Position - simple.Vertices[simple.Indices[i * 3]].Position).Z > 0);
        Assert.Equal(simple.TriangleCount, facing);
    }
}
