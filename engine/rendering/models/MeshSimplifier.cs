using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>
/// Makes the coarse twin of a mesh that is seen from afar: all points within a cell of a grid become one, set where the
/// faces that met there would still meet, so that corners stay corners. Cells lie alike for all meshes, so neighbours fit.
/// </summary>
public static class MeshSimplifier
{
    private const int MostIdle = 3;

    /// <summary>
    /// Working memory, kept for the next mesh: whole blocks of houses pass through while the player drives. A few are
    /// enough; one for each thread that ever worked here would be a hundred megabytes.
    /// </summary>
    private static readonly ConcurrentBag<Workbench> Idle = [];

    public static PackedMesh Simplify(PackedMesh mesh, float cellSize)
    {
        var bench = Idle.TryTake(out var idle) ? idle : new Workbench();
        var coarse = Simplify(mesh, cellSize, bench);
        if (Idle.Count < MostIdle) Idle.Add(bench);
        return coarse;
    }

    private static PackedMesh Simplify(PackedMesh mesh, float cellSize, Workbench bench)
    {
        bench.Clear();
        var (cells, corners, cellOf) = (bench.Cells, bench.Corners, bench.CellOf);
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        foreach (ref readonly var vertex in vertices)
        {
            var at = vertex.Position / cellSize;
            var key = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
            if (!cells.TryGetValue(key, out var cell))
            {
                cells[key] = cell = corners.Count;
                corners.Add(new Corner(vertex.Position));
            }
            cellOf.Add(cell);
            CollectionsMarshal.AsSpan(corners)[cell].AddPoint(vertex.Position);
        }

        var found = CollectionsMarshal.AsSpan(corners);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            var (first, second, third) = (vertices[a].Position, vertices[b].Position, vertices[c].Position);
            var normal = Vector3.Cross(second - first, third - first);
            found[cellOf[a]].AddFace(normal, first);
            found[cellOf[b]].AddFace(normal, second);
            found[cellOf[c]].AddFace(normal, third);
        }
        foreach (ref readonly var corner in found)
            bench.Places.Add(corner.Meet(cellSize));
        return Rebuild(mesh, bench);
    }

    private static PackedMesh Rebuild(PackedMesh mesh, Workbench bench)
    {
        var (cellOf, places, source, indices) = (bench.CellOf, bench.Places, bench.Source, bench.Indices);
        var vertices = mesh.Vertices;
        var influences = mesh.Influences;
        var corners = mesh.Indices;
        for (var i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            if (cellOf[a] == cellOf[b] || cellOf[b] == cellOf[c] || cellOf[c] == cellOf[a]) continue;
            indices.Add(bench.Keep(a, vertices[a]));
            indices.Add(bench.Keep(b, vertices[b]));
            indices.Add(bench.Keep(c, vertices[c]));
        }

        var coarse = new PackedMesh(source.Count, indices.Count, mesh.IsSkinned);
        CollectionsMarshal.AsSpan(indices).CopyTo(coarse.Indices);
        for (var i = 0; i < source.Count; i++)
        {
            coarse.Vertices[i] = vertices[source[i]] with { Position = places[cellOf[source[i]]] };
            if (mesh.IsSkinned) coarse.Influences[i] = influences[source[i]];
        }
        return coarse;
    }

    private sealed class Workbench
    {
        public readonly Dictionary<(int, int, int), int> Cells = [];
        public readonly Dictionary<(int Cell, int Look), int> Vertices = [];
        public readonly List<Corner> Corners = [];
        public readonly List<Vector3> Places = [];
        public readonly List<int> CellOf = [], Source = [], Indices = [];

        public void Clear()
        {
            Cells.Clear();
            Vertices.Clear();
            Corners.Clear();
            Places.Clear();
            CellOf.Clear();
            Source.Clear();
            Indices.Clear();
        }

        /// <summary>The new number of a vertex; those of one cell that look alike become one.</summary>
        public int Keep(int number, in PackedVertex vertex)
        {
            var key = (CellOf[number], LookOf(vertex));
            if (!Vertices.TryGetValue(key, out var kept))
            {
                Vertices[key] = kept = Source.Count;
                Source.Add(number);
            }
            return kept;
        }
    }

    /// <summary>Vertices that face or look much alike share a number.</summary>
    private static int LookOf(in PackedVertex vertex)
    {
        static int Step(int value, float most, float steps) => (int)MathF.Round(value * steps / most) & 15;
        return Step(vertex.NormalX, 127, 2) | Step(vertex.NormalY, 127, 2) << 4 | Step(vertex.NormalZ, 127, 2) << 8
            | Step(vertex.Red, 255, 6) << 12 | Step(vertex.Green, 255, 6) << 16 | Step(vertex.Blue, 255, 6) << 20;
    }

    /// <summary>The faces around one cell, and the point nearest to all of them (least squares, measured from the first point).</summary>
    private struct Corner(Vector3 origin)
    {
        private Vector3 _sum, _right;
        private int _count;
        private float _xx, _xy, _xz, _yy, _yz, _zz;

        public void AddPoint(Vector3 point)
        {
            _sum += point - origin;
            _count++;
        }

        public void AddFace(Vector3 normal, Vector3 point)
        {
            _xx += normal.X * normal.X;
            _xy += normal.X * normal.Y;
            _xz += normal.X * normal.Z;
            _yy += normal.Y * normal.Y;
            _yz += normal.Y * normal.Z;
            _zz += normal.Z * normal.Z;
            _right += normal * Vector3.Dot(normal, point - origin);
        }

        public readonly Vector3 Meet(float cellSize)
        {
            var middle = _sum / _count;
            // A light pull to the middle settles flat places, where the faces leave the point free to slide.
            var pull = (_xx + _yy + _zz) * 0.01f + 1e-9f;
            var (x, y, z) = (new Vector3(_xx + pull, _xy, _xz), new Vector3(_xy, _yy + pull, _yz), new Vector3(_xz, _yz, _zz + pull));
            var right = _right + middle * pull;
            var volume = Vector3.Dot(x, Vector3.Cross(y, z));
            if (MathF.Abs(volume) < 1e-30f)
                return origin + middle;
            var place = (Vector3.Cross(y, z) * right.X + Vector3.Cross(z, x) * right.Y + Vector3.Cross(x, y) * right.Z) / volume;
            return origin + (Vector3.DistanceSquared(place, middle) < cellSize * cellSize ? place : middle);
        }
    }
}
