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
        // The log is shared by everything, so the listener is taken off before the checks.
        Log.Written -= Hear;

        // The second request gets the very same object, so the failure is remembered and not
        // logged again.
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
            // Must come before the corners are added, since it counts from the present number of
            // positions: the second square gets 4, 5, 6, 4, 6, 7.
            indices.AddRange(new[] { 0, 1, 2, 0, 2, 3 }.Select(at => positions.Count + at));
            positions.AddRange([corner, corner + new Vector3(0.1f, 0, 0), corner + new Vector3(0.1f, 0.1f, 0), corner + new Vector3(0, 0.1f, 0)]);
        }
        var wall = new MeshData("solid", [.. positions], [.. positions.Select(_ => Vector3.UnitZ)], [.. positions.Select(_ => Vector4.One)], [.. indices]);

        using var packed = new PackedMesh(wall);
        using var simple = MeshSimplifier.Simplify(packed, 0.5f);

        // The wall starts with 3200 triangles, so at least seven of eight must go.
        Assert.InRange(simple.TriangleCount, 50, 400);
        var (before, after) = (packed.Bounds(), simple.Bounds());
        Assert.True((before.Size - after.Size).Length() < 0.5f, $"{after}");
        // Counts triangles whose edges turn anticlockwise seen from +Z; a flipped one would make
        // the count fall short.
        var facing = Enumerable.Range(0, simple.TriangleCount).Count(i => Vector3.Cross(
            simple.Vertices[simple.Indices[i * 3 + 1]].Position - simple.Vertices[simple.Indices[i * 3]].Position,
            simple.Vertices[simple.Indices[i * 3 + 2]].Position - simple.Vertices[simple.Indices[i * 3]].Position).Z > 0);
        Assert.Equal(simple.TriangleCount, facing);
    }

    [Fact]
    public void Packed_meshes_keep_their_shapes_and_colours()
    {
        var triangle = new MeshData("solid", [Vector3.Zero, Vector3.UnitX, Vector3.UnitY], [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], [Vector4.One, Vector4.One, Vector4.One], [0, 1, 2]);
        using var packed = new PackedMesh(vertices: 6, indices: 6);

        packed.Add(triangle, Matrix4x4.Identity, Vector3.UnitX);
        packed.Add(triangle, Matrix4x4.CreateTranslation(0, 0, 5), Vector3.UnitY);

        // The second triangle's indices are moved up by the three vertices already there.
        Assert.Equal([0, 1, 2, 3, 4, 5], packed.Indices.ToArray());
        Assert.Equal(new Bounds(Vector3.Zero, new Vector3(1, 1, 5)), packed.Bounds());
        // White vertices take on the colour given to Add, red for the first triangle and green for
        // the second.
        Assert.Equal((255, 0), (packed.Vertices[0].Red, packed.Vertices[0].Green));
        Assert.Equal((0, 255), (packed.Vertices[3].Red, packed.Vertices[3].Green));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void What_stands_out_from_a_wall_comes_last_whole_and_facing_as_before(float mirrored)
    {
        // An awning that begins at the wall, then a sill; both on two houses.
        var part = new MeshData("solid",
            [new(0, 2, 0), new(1, 2, 0), new(0, 2, -1), new(0, 1, 0), new(1, 1, 0), new(0, 1, -0.1f)],
            [.. Enumerable.Repeat(Vector3.UnitY, 6)], [.. Enumerable.Repeat(Vector4.One, 6)], [0, 1, 2, 3, 4, 5]);
        using var packed = new PackedMesh(vertices: 12, indices: 12);

        // A scale of -1 along X turns the winding round, so the corners must be reordered for the
        // triangles to go on facing up.
        packed.Add(part, Matrix4x4.CreateScale(mirrored, 1, 1), Vector3.One, onWall: true);
        packed.Add(part, Matrix4x4.CreateScale(mirrored, 1, 1) * Matrix4x4.CreateTranslation(5, 0, 0), Vector3.One, onWall: true);

        // Triangles may change places, but each vertex is still used exactly once.
        Assert.Equal(Enumerable.Range(0, 12), packed.Indices.ToArray().Order());
        // Only the awnings count, reaching 1 out from the wall where the sills reach 0.1.
        Assert.Equal([0, 1, 2, 6, 7, 8], packed.StandingOut.ToArray().Order());
        for (var i = 0; i < 12; i += 3)
        {
            var (a, b, c) = (packed.Vertices[packed.Indices[i]].Position, packed.Vertices[packed.Indices[i + 1]].Position, packed.Vertices[packed.Indices[i + 2]].Position);
            Assert.True(Vector3.Cross(b - a, c - a).Y > 0);
        }
    }
}
