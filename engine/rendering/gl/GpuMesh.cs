using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine.Rendering.Gl;

/// <summary>How the vertices of a mesh find their place: they are there already, go with an instance, or with its bones.</summary>
internal enum Placement { Still, Posed, Skinned }

/// <summary>Triangles in graphics memory.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly uint _array;
    private readonly uint[] _buffers;
    private readonly (uint Type, int Size) _index;

    public int IndexCount { get; }
    public Placement Placement { get; }

    /// <summary>Instances gathered for the pass being drawn, by surface: whole ones, then those that dissolve.</summary>
    internal readonly DrawBatch?[] Batches = new DrawBatch?[2 * (int)Surface.Count];

    /// <summary>Takes the mesh over: its own memory is free afterwards.</summary>
    public GpuMesh(PackedMesh mesh, bool still = false)
    {
        IndexCount = mesh.Indices.Length;
        var skinned = mesh.IsSkinned;
        Placement = still ? Placement.Still : skinned ? Placement.Skinned : Placement.Posed;

        uint id;
        GL.GenVertexArrays(1, &id);
        _array = id;
        GL.BindVertexArray(_array);
        _buffers = new uint[skinned ? 3 : 2];
        fixed (uint* ids = _buffers)
            GL.GenBuffers(_buffers.Length, ids);

        Fill<PackedVertex>(GL.ArrayBuffer, _buffers[0], mesh.Vertices);
        Attribute(0, 3, GL.Float, false, sizeof(PackedVertex), 0);
        Attribute(1, 4, GL.Byte, true, sizeof(PackedVertex), 12);
        Attribute(2, 4, GL.UnsignedByte, true, sizeof(PackedVertex), 16);
        if (skinned)
        {
            Fill<PackedInfluence>(GL.ArrayBuffer, _buffers[2], mesh.Influences);
            Attribute(3, 4, GL.UnsignedByte, false, sizeof(PackedInfluence), 0);
            Attribute(4, 4, GL.UnsignedByte, true, sizeof(PackedInfluence), 4);
        }
        // Nearly all meshes have so few vertices that two bytes are enough to name one.
        var isSmall = mesh.Vertices.Length <= ushort.MaxValue + 1;
        _index = isSmall ? (GL.UnsignedShort, sizeof(ushort)) : (GL.UnsignedInt, sizeof(int));
        if (isSmall) Fill<ushort>(GL.ElementArrayBuffer, _buffers[1], Shorten(mesh.Indices));
        else Fill<int>(GL.ElementArrayBuffer, _buffers[1], mesh.Indices);
        for (var i = InstanceData.FirstAttribute; i < InstanceData.FirstAttribute + InstanceData.AttributeCount; i++)
        {
            GL.EnableVertexAttribArray(i);
            GL.VertexAttribDivisor(i, 1);
        }
        GL.BindVertexArray(0);
        mesh.Dispose();
    }

    /// <summary>Draws copies whose data starts at an offset of the bound array buffer.</summary>
    /// <param name="part">The indices to draw, of a mesh that stays where it is.</param>
    public void Draw(int instances, nint offset, Range part)
    {
        GL.BindVertexArray(_array);
        if (Placement == Placement.Still)
        {
            var (first, count) = part.GetOffsetAndLength(IndexCount);
            GL.DrawElements(GL.Triangles, count, _index.Type, first * _index.Size);
            return;
        }
        for (uint i = 0; i < InstanceData.AttributeCount; i++)
            GL.VertexAttribPointer(InstanceData.FirstAttribute + i, 4, GL.Float, 0, sizeof(InstanceData), offset + (nint)(i * 16));
        GL.DrawElementsInstanced(GL.Triangles, IndexCount, _index.Type, 0, instances);
    }

    /// <summary>Moves them together in the memory that they are in, which nobody reads afterwards.</summary>
    private static Span<ushort> Shorten(Span<int> indices)
    {
        var shortened = MemoryMarshal.Cast<int, ushort>(indices)[..indices.Length];
        for (var i = 0; i < indices.Length; i++)
            shortened[i] = (ushort)indices[i];
        return shortened;
    }

    private static void Attribute(uint place, int count, uint type, bool normalized, int stride, nint offset)
    {
        GL.EnableVertexAttribArray(place);
        GL.VertexAttribPointer(place, count, type, (byte)(normalized ? 1 : 0), stride, offset);
    }

    private static void Fill<T>(uint target, uint buffer, ReadOnlySpan<T> data) where T : unmanaged
    {
        GL.BindBuffer(target, buffer);
        fixed (T* start = data)
            GL.BufferData(target, data.Length * sizeof(T), start, GL.StaticDraw);
    }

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
}
