using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering.Gl;

/// <summary>How the vertices of a mesh find their place: they are there already, go with an instance, or with its bones.</summary>
internal enum Placement { Still, Posed, Skinned }

/// <summary>Triangles in graphics memory, packed small: 20 bytes a vertex, 28 when skinned.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly uint _array;
    private readonly uint[] _buffers;

    public int IndexCount { get; }
    public Bounds Bounds { get; }
    public Placement Placement { get; }

    /// <summary>Instances gathered for the pass being drawn, by surface.</summary>
    internal readonly DrawBatch?[] Batches = new DrawBatch?[(int)Surface.Count];

    public GpuMesh(MeshData mesh, bool still = false)
    {
        IndexCount = mesh.Indices.Length;
        Bounds = Bounds.Around(mesh.Positions);
        var skinned = mesh is { Joints: not null, Weights: not null };
        Placement = still ? Placement.Still : skinned ? Placement.Skinned : Placement.Posed;

        uint id;
        GL.GenVertexArrays(1, &id);
        _array = id;
        GL.BindVertexArray(_array);
        _buffers = new uint[skinned ? 3 : 2];
        fixed (uint* ids = _buffers)
            GL.GenBuffers(_buffers.Length, ids);

        Fill(GL.ArrayBuffer, _buffers[0], PackVertices(mesh));
        Attribute(0, 3, GL.Float, false, sizeof(PackedVertex), 0);
        Attribute(1, 4, GL.Byte, true, sizeof(PackedVertex), 12);
        Attribute(2, 4, GL.UnsignedByte, true, sizeof(PackedVertex), 16);
        if (skinned)
        {
            Fill(GL.ArrayBuffer, _buffers[2], PackInfluences(mesh));
            Attribute(3, 4, GL.UnsignedByte, false, sizeof(PackedInfluence), 0);
            Attribute(4, 4, GL.UnsignedByte, true, sizeof(PackedInfluence), 4);
        }
        Fill(GL.ElementArrayBuffer, _buffers[1], mesh.Indices);
        for (var i = InstanceData.FirstAttribute; i < InstanceData.FirstAttribute + InstanceData.AttributeCount; i++)
        {
            GL.EnableVertexAttribArray(i);
            GL.VertexAttribDivisor(i, 1);
        }
        GL.BindVertexArray(0);
    }

    /// <summary>Draws copies whose data starts at an offset of the bound array buffer.</summary>
    public void Draw(int instances, nint offset)
    {
        GL.BindVertexArray(_array);
        if (Placement == Placement.Still)
        {
            GL.DrawElements(GL.Triangles, IndexCount, GL.UnsignedInt, 0);
            return;
        }
        for (uint i = 0; i < InstanceData.AttributeCount; i++)
            GL.VertexAttribPointer(InstanceData.FirstAttribute + i, 4, GL.Float, 0, sizeof(InstanceData), offset + (nint)(i * 16));
        GL.DrawElementsInstanced(GL.Triangles, IndexCount, GL.UnsignedInt, 0, instances);
    }

    private static void Attribute(uint place, int count, uint type, bool normalized, int stride, nint offset)
    {
        GL.EnableVertexAttribArray(place);
        GL.VertexAttribPointer(place, count, type, (byte)(normalized ? 1 : 0), stride, offset);
    }

    private static void Fill<T>(uint target, uint buffer, T[] data) where T : unmanaged
    {
        GL.BindBuffer(target, buffer);
        fixed (T* start = data)
            GL.BufferData(target, data.Length * sizeof(T), start, GL.StaticDraw);
    }

    private static PackedVertex[] PackVertices(MeshData mesh)
    {
        var packed = new PackedVertex[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            var n = mesh.Normals[i] * 127;
            var c = Vector4.Clamp(mesh.Colours[i], Vector4.Zero, Vector4.One);
            // The square root gives dark colours the steps that the eye asks for.
            packed[i] = new PackedVertex(mesh.Positions[i], (sbyte)MathF.Round(n.X), (sbyte)MathF.Round(n.Y), (sbyte)MathF.Round(n.Z), 0,
                Step(MathF.Sqrt(c.X)), Step(MathF.Sqrt(c.Y)), Step(MathF.Sqrt(c.Z)), Step(c.W));
        }
        return packed;
    }

    private static PackedInfluence[] PackInfluences(MeshData mesh)
    {
        var packed = new PackedInfluence[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            var w = mesh.Weights![i];
            w /= Math.Max(w.X + w.Y + w.Z + w.W, 1e-6f);
            var (b, c, d) = (Step(w.Y), Step(w.Z), Step(w.W));
            // The strongest weight takes the rounding, so that the sum is whole and nothing shrinks.
            packed[i] = new PackedInfluence(mesh.Joints![i], (byte)Math.Max(0, 255 - b - c - d), b, c, d);
        }
        return packed;
    }

    private static byte Step(float value) => (byte)MathF.Round(value * 255);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Abandoned.Enqueue((_array, _buffers));
    }

    /// <summary>Clothes and props come and go without anybody counting their users: the collector finds what is unused.</summary>
    ~GpuMesh() => Abandoned.Enqueue((_array, _buffers));

    private static readonly ConcurrentQueue<(uint Array, uint[] Buffers)> Abandoned = [];

    /// <summary>Frees the memory of meshes given up since the last call. Only the thread that draws may do it.</summary>
    public static void FreeAbandoned()
    {
        while (Abandoned.TryDequeue(out var mesh))
        {
            GL.DeleteVertexArrays(1, &mesh.Array);
            fixed (uint* ids = mesh.Buffers)
                GL.DeleteBuffers(mesh.Buffers.Length, ids);
        }
    }

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private readonly record struct PackedVertex(
        Vector3 Position, sbyte NormalX, sbyte NormalY, sbyte NormalZ, sbyte Unused, byte Red, byte Green, byte Blue, byte Alpha);

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private readonly record struct PackedInfluence(Joints4 Joints, byte A, byte B, byte C, byte D);
}
