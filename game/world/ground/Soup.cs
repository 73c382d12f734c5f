using System.Numerics;
using Engine.Rendering;

namespace Game.World;

/// <summary>Gathers triangles of one material.</summary>
sealed class Soup(string material)
{
    private readonly List<Vector3> positions = [], normals = [];
    private readonly List<Vector4> colours = [];
    private readonly List<int> indices = [];

    public int Count => indices.Count / 3;

    /// <summary>A convex piece of ground, counter-clockwise as seen from above.</summary>
    public void Fan(ReadOnlySpan<Vector2> corners, Func<Vector2, float> height, Func<Vector2, Vector3> normal, Func<Vector2, Vector4> colour)
    {
        var first = positions.Count;
        foreach (var corner in corners)
        {
            positions.Add(new Vector3(corner.X, height(corner), corner.Y));
            normals.Add(normal(corner));
            colours.Add(colour(corner));
        }
        for (var i = 2; i < corners.Length; i++)
            indices.AddRange([first, first + i - 1, first + i]);
    }

    /// <summary>Four corners, turned round if need be to face along the normal.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Vector4 colour)
    {
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < 0)
            (b, d) = (d, b);
        var first = positions.Count;
        positions.AddRange([a, b, c, d]);
        normals.AddRange([normal, normal, normal, normal]);
        colours.AddRange([colour, colour, colour, colour]);
        indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>The same mesh with equal corners kept once; for smooth surfaces, where most of them are shared.</summary>
    public MeshData? ToSharedMesh()
    {
        if (indices.Count == 0)
            return null;
        var known = new Dictionary<(int, int, int, Vector4), int>();
        var kept = new List<int>();
        var shared = new int[indices.Count];
        for (var i = 0; i < shared.Length; i++)
        {
            var corner = indices[i];
            var at = positions[corner] * 256;
            // Faces of different slopes meet in one corner only if they are lit alike.
            var key = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z), colours[corner] with { W = MathF.Round(normals[corner].Y * 32) + colours[corner].W / 2 });
            if (!known.TryGetValue(key, out shared[i]))
            {
                known[key] = shared[i] = kept.Count;
                kept.Add(corner);
            }
        }
        return new MeshData(material, Pick(positions), Pick(normals), Pick(colours), shared);

        T[] Pick<T>(List<T> all)
        {
            var picked = new T[kept.Count];
            for (var i = 0; i < picked.Length; i++)
                picked[i] = all[kept[i]];
            return picked;
        }
    }

    public MeshData? ToMesh() => indices.Count == 0 ? null : new MeshData(material, [.. positions], [.. normals], [.. colours], [.. indices]);

    /// <summary>Positions and triangles only, with equal corners made one.</summary>
    public (Vector3[] Vertices, int[] Indices) Welded()
    {
        var known = new Dictionary<(int, int, int), int>();
        var vertices = new List<Vector3>();
        var welded = new List<int>(indices.Count);
        Span<int> triangle = stackalloc int[3];
        for (var i = 0; i < indices.Count; i += 3)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                var at = positions[indices[i + corner]];
                var key = ((int)MathF.Round(at.X * 200), (int)MathF.Round(at.Y * 200), (int)MathF.Round(at.Z * 200));
                if (!known.TryGetValue(key, out triangle[corner]))
                {
                    known[key] = triangle[corner] = vertices.Count;
                    vertices.Add(at);
                }
            }
            if (triangle[0] != triangle[1] && triangle[1] != triangle[2] && triangle[0] != triangle[2])
                welded.AddRange(triangle);
        }
        return ([.. vertices], [.. welded]);
    }
}
