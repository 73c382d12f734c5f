using System.Collections.Concurrent;
using System.Numerics;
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

    public static MeshData Simplify(MeshData mesh, float cellSize)
    {
        var bench = Idle.TryTake(out var idle) ? idle : new Workbench();
        var coarse = Simplify(mesh, cellSize, bench);
        if (Idle.Count < MostIdle) Idle.Add(bench);
        return coarse;
    }

    private static MeshData Simplify(MeshData mesh, float cellSize, Workbench bench)
    {
        bench.Clear();
        var (cells, corners, cellOf) = (bench.Cells, bench.Corners, bench.CellOf);
        CollectionsMarshal.SetCount(cellOf, mesh.Positions.Length);
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var at = mesh.Positions[i] / cellSize;
            var key = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
            if (!cells.TryGetValue(key, out var cell))
            {
                cells[key] = cell = corners.Count;
                corners.Add(new Corner(mesh.Positions[i]));
            }
            cellOf[i] = cell;
            CollectionsMarshal.AsSpan(corners)[cell].AddPoint(mesh.Positions[i]);
        }

        var found = CollectionsMarshal.AsSpan(corners);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            var normal = Vector3.Cross(mesh.Positions[b] - mesh.Positions[a], mesh.Positions[c] - mesh.Positions[a]);
            found[cellOf[a]].AddFace(normal, mesh.Positions[a]);
            found[cellOf[b]].AddFace(normal, mesh.Positions[b]);
            found[cellOf[c]].AddFace(normal, mesh.Positions[c]);
        }
        foreach (ref readonly var corner in found)
            bench.Places.Add(corner.Meet(cellSize));
        return Rebuild(mesh, bench);
    }

    private static MeshData Rebuild(MeshData mesh, Workbench bench)
    {
        var (cellOf, places, vertices, source, indices) = (bench.CellOf, bench.Places, bench.Vertices, bench.Source, bench.Indices);
        int Keep(int vertex)
        {
            var key = (cellOf[vertex], LookOf(mesh.Normals[vertex], mesh.Colours[vertex]));
            if (!vertices.TryGetValue(key, out var kept))
            {
                vertices[key] = kept = source.Count;
                source.Add(vertex);
            }
            return kept;
        }
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            if (cellOf[a] != cellOf[b] && cellOf[b] != cellOf[c] && cellOf[c] != cellOf[a])
            {
                indices.Add(Keep(a));
                indices.Add(Keep(b));
                indices.Add(Keep(c));
            }
        }
        return new MeshData(mesh.Material,
            Taken(source, vertex => places[cellOf[vertex]]), Taken(source, vertex => mesh.Normals[vertex]),
            Taken(source, vertex => mesh.Colours[vertex]), [.. indices])
        {
            Joints = mesh.Joints is { } joints ? Taken(source, vertex => joints[vertex]) : null,
            Weights = mesh.Weights is { } weights ? Taken(source, vertex => weights[vertex]) : null,
        };
    }

    private static T[] Taken<T>(List<int> source, Func<int, T> from)
    {
        var taken = new T[source.Count];
        for (var i = 0; i < taken.Length; i++)
            taken[i] = from(source[i]);
        return taken;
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
            Source.Clear();
            Indices.Clear();
        }
    }

    /// <summary>Vertices that face or look much alike share a number.</summary>
    private static int LookOf(Vector3 normal, Vector4 colour)
    {
        static int Step(float value, float steps) => (int)MathF.Round(value * steps) & 15;
        return Step(normal.X, 2) | Step(normal.Y, 2) << 4 | Step(normal.Z, 2) << 8
            | Step(MathF.Sqrt(colour.X), 6) << 12 | Step(MathF.Sqrt(colour.Y), 6) << 16 | Step(MathF.Sqrt(colour.Z), 6) << 20;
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
