/*
 * Builds boxes and level grids as mesh data and keeps nothing between calls. Box and Plane collect
 * positions, normals and indices, then hand them to Coloured, which gives all vertices one colour
 * and copies the lists into arrays. Triangles run counter-clockwise when seen from the side their
 * normals point to.
 */
namespace Engine.Rendering;

/// <summary>Simple meshes for stages, stand-ins and effects. Colours are linear light.</summary>
public static class Shapes
{
    public static MeshData Box(Vector3 size, Vector4 colour, string material = "solid")
    {
        // Four corners for each of six faces: a shared corner could hold only one normal.
        var positions = new List<Vector3>(24);
        var normals = new List<Vector3>(24);
        var indices = new List<int>(36);
        foreach (var normal in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ })
        {
            // Shifting the components gives an axis square to the normal; side x up equals the
            // normal, so negative faces turn outwards too.
            var side = new Vector3(normal.Y, normal.Z, normal.X);
            var up = Vector3.Cross(normal, side);
            // Must run before the corners are added, while Count is still the face's first corner:
            // the second face gets 4, 5, 6, 4, 6, 7.
            indices.AddRange(new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => positions.Count + corner));
            foreach (var (s, u) in new[] { (-1, -1), (1, -1), (1, 1), (-1, 1) })
            {
                positions.Add((normal + side * s + up * u) * 0.5f * size);
                normals.Add(normal);
            }
        }
        return Coloured(material, positions, normals, indices, colour);
    }

    /// <summary>A level grid around the origin. Small cells let fog and light change across it.</summary>
    public static MeshData Plane(float width, float depth, float cell, Vector4 colour, string material = "ground")
    {
        // Rounded up, so cells shrink to fit: width 10 with cells of 4 gives 3 columns of 3.33.
        var (columns, rows) = ((int)MathF.Ceiling(width / cell), (int)MathF.Ceiling(depth / cell));
        var positions = new List<Vector3>();
        var indices = new List<int>();
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                positions.Add(new Vector3((column / (float)columns - 0.5f) * width, 0, (row / (float)rows - 0.5f) * depth));
                if (row == rows || column == columns)
                    continue;
                var corner = row * (columns + 1) + column;
                indices.AddRange([corner, corner + columns + 1, corner + 1, corner + 1, corner + columns + 1, corner + columns + 2]);
            }
        return Coloured(material, positions, [.. positions.Select(_ => Vector3.UnitY)], indices, colour);
    }

    private static MeshData Coloured(string material, List<Vector3> positions, List<Vector3> normals, List<int> indices, Vector4 colour)
    {
        var colours = new VertexColour[positions.Count];
        Array.Fill(colours, colour);
        return new MeshData(material, [.. positions], [.. normals], colours, [.. indices]);
    }
}
