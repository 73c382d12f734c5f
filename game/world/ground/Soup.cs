/*
 * Collects triangles with a normal and colour per corner, then hands them out in one of three
 * forms. Fan and Quad append corners and the indices that join them; ToMesh gives these as they
 * are, ToSharedMesh merges corners that look alike, and Welded merges by position alone and leaves
 * out normals and colours. Handing out changes nothing in the lists, so several forms can be taken
 * from one soup.
 */
using Engine.Rendering;

namespace Game.World;

/// <summary>Gathers triangles of one material.</summary>
sealed class Soup(string material)
{
    /// <summary>
    /// Positions, normals and colours run in step: one index means the same corner in all three.
    /// </summary>
    private readonly List<Vector3> _positions = [], _normals = [];
    private readonly List<Vector4> _colours = [];
    private readonly List<int> _indices = [];

    public int Count => _indices.Count / 3;

    /// <summary>A convex piece of ground, counter-clockwise as seen from above.</summary>
    public void Fan(ReadOnlySpan<Vector2> corners, Func<Vector2, float> height, Func<Vector2, Vector3> normal, Func<Vector2, Vector4> colour)
    {
        var first = _positions.Count;
        foreach (var corner in corners)
        {
            _positions.Add(new Vector3(corner.X, height(corner), corner.Y));
            _normals.Add(normal(corner));
            _colours.Add(colour(corner));
        }
        // Triangles all start from the first corner, which is why the shape must be convex: four
        // corners give 0, 1, 2 and 0, 2, 3. Fewer than three give no triangle.
        for (var i = 2; i < corners.Length; i++)
            _indices.AddRange([first, first + i - 1, first + i]);
    }

    /// <summary>Four corners, turned round if need be to face along the normal.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Vector4 colour)
    {
        // Swapping b and d reverses the ring but keeps the diagonal from a to c. The corners must
        // therefore come in order around the edge, either way round.
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < 0)
            (b, d) = (d, b);
        var first = _positions.Count;
        _positions.AddRange([a, b, c, d]);
        _normals.AddRange([normal, normal, normal, normal]);
        _colours.AddRange([colour, colour, colour, colour]);
        _indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>The same mesh with equal corners kept once; for smooth surfaces, where most of them are shared.</summary>
    public MeshData? ToSharedMesh()
    {
        if (_indices.Count == 0)
            return null;
        var known = new Dictionary<(int, int, int, Vector4), int>();
        var kept = new List<int>();
        var shared = new int[_indices.Count];
        for (var i = 0; i < shared.Length; i++)
        {
            var corner = _indices[i];
            var at = _positions[corner] * 256;
            // Faces of different slopes meet in one corner only if they are lit alike.
            var key = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z), _colours[corner] with { W = MathF.Round(_normals[corner].Y * 32) + _colours[corner].W / 2 });
            // A known corner puts its new index straight into shared; a new one is numbered by its
            // place in kept, the order in which Pick copies. The first corner met supplies the
            // normal and colour for those that follow.
            if (!known.TryGetValue(key, out shared[i]))
            {
                known[key] = shared[i] = kept.Count;
                kept.Add(corner);
            }
        }
        return new MeshData(material, Pick(_positions), Pick(_normals), [.. Pick(_colours)], shared);

        T[] Pick<T>(List<T> all)
        {
            var picked = new T[kept.Count];
            for (var i = 0; i < picked.Length; i++)
                picked[i] = all[kept[i]];
            return picked;
        }
    }

    /// <summary>
    /// Null when there are no triangles, so callers can skip empty pieces.
    /// </summary>
    public MeshData? ToMesh() => _indices.Count == 0 ? null : new MeshData(material, [.. _positions], [.. _normals], [.. _colours], [.. _indices]);

    /// <summary>Positions and triangles only, with equal corners made one.</summary>
    public (Vector3[] Vertices, int[] Indices) Welded()
    {
        var known = new Dictionary<(int, int, int), int>();
        var vertices = new List<Vector3>();
        var welded = new List<int>(_indices.Count);
        // Taken once, outside the loop, since stack memory is not given back until the method
        // returns.
        Span<int> triangle = stackalloc int[3];
        for (var i = 0; i < _indices.Count; i += 3)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                var at = _positions[_indices[i + corner]];
                // Corners that round to the same 5 mm become one, at the position of the first.
                var key = ((int)MathF.Round(at.X * 200), (int)MathF.Round(at.Y * 200), (int)MathF.Round(at.Z * 200));
                if (!known.TryGetValue(key, out triangle[corner]))
                {
                    known[key] = triangle[corner] = vertices.Count;
                    vertices.Add(at);
                }
            }
            // Merging can pull two corners of a thin triangle together; what is left has no area
            // and is dropped.
            if (triangle[0] != triangle[1] && triangle[1] != triangle[2] && triangle[0] != triangle[2])
                welded.AddRange(triangle);
        }
        return ([.. vertices], [.. welded]);
    }
}
