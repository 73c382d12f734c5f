using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>
/// Triangles as graphics memory takes them: 20 bytes a vertex, 28 when skinned. They lie outside the collector's reach,
/// because whole blocks of houses come and go while the player drives. May be filled on any thread.
/// </summary>
public sealed unsafe class PackedMesh : IDisposable
{
    /// <summary>Frames and sills stand out as far as this, and belong to the wall.</summary>
    private const float Relief = 0.3f;

    private readonly int _vertices, _influences, _indices;
    private void* _memory;
    private int _filledVertices, _filledIndices, _standingIndices;

    /// <summary>An empty mesh with room for so much.</summary>
    public PackedMesh(int vertices, int indices, bool skinned = false)
    {
        (_vertices, _influences, _indices) = (vertices, skinned ? vertices : 0, indices);
        _memory = NativeMemory.Alloc((nuint)(_vertices * sizeof(PackedVertex) + _influences * sizeof(PackedInfluence) + _indices * sizeof(int)));
    }

    public PackedMesh(MeshData mesh) : this(mesh.Positions.Length, mesh.Indices.Length, mesh is { Joints: not null, Weights: not null })
    {
        Add(mesh, Matrix4x4.Identity, Vector3.One);
    }

    ~PackedMesh() => NativeMemory.Free(_memory);

    public bool IsSkinned => _influences > 0;
    public int TriangleCount => _indices / 3;
    public Span<PackedVertex> Vertices => new(Memory, _vertices);
    public Span<PackedInfluence> Influences => new((PackedVertex*)Memory + _vertices, _influences);
    /// <summary>The last indices: triangles that stand out from walls and may give way before the camera.</summary>
    public Span<int> StandingOut => Indices[(_indices - _standingIndices)..];
    public Span<int> Indices => new((PackedInfluence*)((PackedVertex*)Memory + _vertices) + _influences, _indices);

    private void* Memory
    {
        get
        {
            ObjectDisposedException.ThrowIf(_memory == null, this);
            return _memory;
        }
    }

    /// <summary>Fills the next part with a mesh at a pose; its colours are multiplied by the tint.</summary>
    /// <param name="onWall">The mesh hangs on a wall at its z = 0, and what stands out from there may give way before the camera.</param>
    public void Add(MeshData mesh, in Matrix4x4 pose, Vector3 tint, bool onWall = false)
    {
        var indices = Indices;
        var mirrored = pose.GetDeterminant() < 0;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            var standsOut = onWall && MathF.Min(mesh.Positions[a].Z, MathF.Min(mesh.Positions[b].Z, mesh.Positions[c].Z)) < -Relief;
            var at = standsOut ? _indices - (_standingIndices += 3) : _filledIndices;
            if (!standsOut) _filledIndices += 3;
            indices[at] = _filledVertices + a;
            // A mirrored copy needs its triangles turned round.
            (indices[at + 1], indices[at + 2]) = mirrored ? (_filledVertices + c, _filledVertices + b) : (_filledVertices + b, _filledVertices + c);
        }
        var vertices = Vertices[_filledVertices..];
        var colour = new Vector4(tint, 1);
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var standsOut = onWall ? (-mesh.Positions[i].Z - Relief) / Relief : 0;
            vertices[i] = PackedVertex.Of(Vector3.Transform(mesh.Positions[i], pose), Turned(mesh.Normals[i], pose), mesh.Colours[i] * colour, standsOut);
        }
        if (IsSkinned && mesh is { Joints: { } joints, Weights: { } weights })
            for (var i = 0; i < joints.Length; i++)
                Influences[_filledVertices + i] = PackedInfluence.Of(joints[i], weights[i]);
        _filledVertices += mesh.Positions.Length;
    }

    private static Vector3 Turned(Vector3 normal, in Matrix4x4 pose)
    {
        var turned = Vector3.TransformNormal(normal, pose);
        var length = turned.Length();
        return length > 1e-6f ? turned / length : Vector3.UnitY;
    }

    public Bounds Bounds()
    {
        if (_vertices == 0) return default;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in Vertices)
            (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        return new Bounds(low, high);
    }

    public Bounds BoundsOfStandingOut()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var vertices = Vertices;
        foreach (var index in StandingOut)
            (low, high) = (Vector3.Min(low, vertices[index].Position), Vector3.Max(high, vertices[index].Position));
        return new Bounds(low, high);
    }

    public void Dispose()
    {
        NativeMemory.Free(_memory);
        _memory = null;
        GC.SuppressFinalize(this);
    }
}

[StructLayout(LayoutKind.Sequential, Pack = 1)]
public readonly record struct PackedVertex(
    Vector3 Position, sbyte NormalX, sbyte NormalY, sbyte NormalZ, sbyte StandsOut, byte Red, byte Green, byte Blue, byte Alpha)
{
    internal static PackedVertex Of(Vector3 position, Vector3 normal, Vector4 colour, float standsOut)
    {
        var n = normal * 127;
        var c = Vector4.Clamp(colour, Vector4.Zero, Vector4.One);
        // The square root gives dark colours the steps that the eye asks for.
        return new PackedVertex(position, (sbyte)MathF.Round(n.X), (sbyte)MathF.Round(n.Y), (sbyte)MathF.Round(n.Z), (sbyte)(Math.Clamp(standsOut, 0, 1) * 127),
            Step(MathF.Sqrt(c.X)), Step(MathF.Sqrt(c.Y)), Step(MathF.Sqrt(c.Z)), Step(c.W));
    }

    internal static byte Step(float value) => (byte)MathF.Round(value * 255);
}

[StructLayout(LayoutKind.Sequential, Pack = 1)]
public readonly record struct PackedInfluence(Joints4 Joints, byte A, byte B, byte C, byte D)
{
    internal static PackedInfluence Of(Joints4 joints, Vector4 weights)
    {
        var w = weights / Math.Max(weights.X + weights.Y + weights.Z + weights.W, 1e-6f);
        var (b, c, d) = (PackedVertex.Step(w.Y), PackedVertex.Step(w.Z), PackedVertex.Step(w.W));
        // The first weight takes the rounding, so that the sum is whole and nothing shrinks.
        return new PackedInfluence(joints, (byte)Math.Max(0, 255 - b - c - d), b, c, d);
    }
}
