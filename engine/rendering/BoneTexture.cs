using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>The bones of all figures seen in a frame, in one buffer that the shaders look them up in.</summary>
internal sealed unsafe class BoneTexture
{
    private readonly uint _buffer;
    private Vector4[] _rows = new Vector4[3 * 70 * 16];
    private int _count, _sent;
    private long _frame;

    public uint Texture { get; }

    public BoneTexture()
    {
        uint id;
        GL.GenBuffers(1, &id);
        _buffer = id;
        GL.GenTextures(1, &id);
        Texture = id;
        PlaceOf(new BonePalette(1));
        Send();
        GL.BindTexture(GL.TextureBuffer, Texture);
        GL.TexBuffer(GL.TextureBuffer, (uint)GL.Rgba32F, _buffer);
    }

    public void Begin()
    {
        _frame++;
        (_count, _sent) = (0, 0);
    }

    /// <summary>The number of the palette's first bone in this frame.</summary>
    public int PlaceOf(BonePalette palette)
    {
        if (palette.DrawnIn == _frame)
            return palette.FirstRow / 3;
        (palette.DrawnIn, palette.FirstRow) = (_frame, _count);
        if (_count + palette.Bones.Length * 3 > _rows.Length)
            Array.Resize(ref _rows, _rows.Length * 2 + palette.Bones.Length * 3);
        foreach (ref readonly var bone in palette.Bones.AsSpan())
        {
            _rows[_count++] = new Vector4(bone.M11, bone.M21, bone.M31, bone.M41);
            _rows[_count++] = new Vector4(bone.M12, bone.M22, bone.M32, bone.M42);
            _rows[_count++] = new Vector4(bone.M13, bone.M23, bone.M33, bone.M43);
        }
        return palette.FirstRow / 3;
    }

    /// <summary>Several times a frame: each pass may show figures that none before it did.</summary>
    public void Send()
    {
        if (_count == _sent)
            return;
        _sent = _count;
        GL.BindBuffer(GL.TextureBuffer, _buffer);
        fixed (Vector4* start = _rows)
            GL.BufferData(GL.TextureBuffer, _count * sizeof(Vector4), start, GL.StreamDraw);
    }
}
