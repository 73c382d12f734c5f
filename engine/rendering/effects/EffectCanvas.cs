using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Draws itself anew for every picture: particles, trails, lines, signs.</summary>
public interface IEffect
{
    void Draw(EffectCanvas canvas);
}

/// <summary>Takes the flat, see-through shapes of all effects and draws them in a few calls.</summary>
/// <remarks>Colours are what the screen shows, with opacity in w. Shapes with the same texture stay in the order given.</remarks>
public sealed unsafe class EffectCanvas
{
    private readonly Dictionary<uint, Batch> _batches = [];
    private readonly ShaderProgram _program = new("effect.vert", "effect.frag");
    private readonly uint _sprites = SpriteSheet.Paint();
    private readonly uint _array, _buffer;
    private uint _texture;
    private Batch _current;

    internal EffectCanvas()
    {
        uint id;
        GL.GenVertexArrays(1, &id);
        _array = id;
        GL.BindVertexArray(id);
        GL.GenBuffers(1, &id);
        _buffer = id;
        GL.BindBuffer(GL.ArrayBuffer, id);
        ReadOnlySpan<(int Count, uint Type, byte Normalized, int Offset)> parts = [(3, GL.Float, 0, 0), (2, GL.Float, 0, 12), (4, GL.UnsignedByte, 1, 20)];
        for (uint i = 0; i < parts.Length; i++)
        {
            GL.EnableVertexAttribArray(i);
            GL.VertexAttribPointer(i, parts[(int)i].Count, parts[(int)i].Type, parts[(int)i].Normalized, sizeof(Vertex), parts[(int)i].Offset);
        }
        GL.BindVertexArray(0);
        _current = _batches[_sprites] = new Batch();
    }

    public CameraView View { get; private set; }

    /// <summary>The light that falls on smoke and dust, as a factor for their colours.</summary>
    public Vector3 Daylight { get; private set; }

    internal void Begin(in CameraView view, Lighting lighting)
    {
        View = view;
        var light = lighting.SunLight * 0.5f + lighting.SkyLight * 0.6f;
        var eye = new Vector3(MathF.Sqrt(light.X), MathF.Sqrt(light.Y), MathF.Sqrt(light.Z));
        // Dust scatters light from all around, so it takes on little of the sun's colour.
        Daylight = Vector3.Min(Vector3.Lerp(eye, new Vector3(eye.Y), 0.7f), Vector3.One);
    }

    /// <summary>What follows is drawn with a texture of the caller's, or with the sprites again.</summary>
    public void UseTexture(uint? texture)
    {
        _texture = texture ?? _sprites;
        if (!_batches.TryGetValue(_texture, out var batch))
            _batches[_texture] = batch = new Batch();
        _current = batch;
    }

    /// <summary>A sprite that faces the camera. Shining ones add light to what is behind.</summary>
    public void Sprite(Sprite sprite, Vector3 centre, float size, Vector4 colour, float turn = 0, float shine = 0)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var (right, up) = (View.Right * (size / 2), View.Up * (size / 2));
        Quad(sprite, centre, right * cos + up * sin, up * cos - right * sin, colour, shine);
    }

    /// <summary>A sprite on a board in space, given by its middle and the ways to its right and upper edge.</summary>
    public void Quad(Sprite sprite, Vector3 centre, Vector3 right, Vector3 up, Vector4 colour, float shine = 0)
    {
        var (low, high) = SpriteSheet.PlaceOf(sprite);
        Quad(centre - right - up, centre + right - up, centre + right + up, centre - right + up, low, high, colour, shine);
    }

    /// <summary>The whole of the current texture on a board in space.</summary>
    public void Board(Vector3 centre, Vector3 right, Vector3 up, Vector4 colour) =>
        Quad(centre - right - up, centre + right - up, centre + right + up, centre - right + up, Vector2.Zero, Vector2.One, colour, 0);

    /// <summary>A piece of a band, from one pair of edge points to the next.</summary>
    public void Band(Vector3 left, Vector3 right, Vector3 nextLeft, Vector3 nextRight, Vector4 colour, Vector4 nextColour, Sprite sprite = Rendering.Sprite.Band)
    {
        var (low, high) = SpriteSheet.PlaceOf(sprite);
        var middle = (low.Y + high.Y) / 2;
        var (a, b) = (new Vertex(left, new Vector2(low.X, middle), Pack(colour, 0)), new Vertex(right, new Vector2(high.X, middle), Pack(colour, 0)));
        var (c, d) = (new Vertex(nextRight, new Vector2(high.X, middle), Pack(nextColour, 0)), new Vertex(nextLeft, new Vector2(low.X, middle), Pack(nextColour, 0)));
        _current.Add(a, b, c, d);
    }

    private void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 low, Vector2 high, Vector4 colour, float shine)
    {
        var packed = Pack(colour, shine);
        _current.Add(new(a, new(low.X, high.Y), packed), new(b, high, packed), new(c, new(high.X, low.Y), packed), new(d, low, packed));
    }

    private static uint Pack(Vector4 colour, float shine)
    {
        static uint Step(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
        return Step(colour.X * colour.W) | Step(colour.Y * colour.W) << 8 | Step(colour.Z * colour.W) << 16 | Step(colour.W * (1 - shine)) << 24;
    }

    internal int Flush()
    {
        GL.Enable(GL.Blend);
        GL.BlendFunc(GL.One, GL.OneMinusSrcAlpha);
        GL.DepthMask(0);
        GL.Disable(GL.CullFaceTest);
        GL.Enable(GL.PolygonOffsetFill);
        GL.PolygonOffset(-1, -2); // marks on the ground win against the ground
        _program.Use();
        GL.BindVertexArray(_array);
        GL.BindBuffer(GL.ArrayBuffer, _buffer);
        var calls = 0;
        foreach (var (texture, batch) in _batches)
        {
            var vertices = CollectionsMarshal.AsSpan(batch.Vertices);
            if (vertices.IsEmpty)
                continue;
            fixed (Vertex* start = vertices)
                GL.BufferData(GL.ArrayBuffer, vertices.Length * sizeof(Vertex), start, GL.StreamDraw);
            _program.Texture("picture", 0, texture);
            GL.DrawArrays(GL.Triangles, 0, vertices.Length);
            batch.Vertices.Clear();
            calls++;
        }
        GL.Disable(GL.PolygonOffsetFill);
        GL.Enable(GL.CullFaceTest);
        GL.DepthMask(1);
        GL.BlendFunc(GL.SrcAlpha, GL.OneMinusSrcAlpha);
        GL.Disable(GL.Blend);
        return calls;
    }

    private sealed class Batch
    {
        public readonly List<Vertex> Vertices = [];

        public void Add(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
        {
            CollectionsMarshal.SetCount(Vertices, Vertices.Count + 6);
            var room = CollectionsMarshal.AsSpan(Vertices)[^6..];
            (room[0], room[1], room[2], room[3], room[4], room[5]) = (a, b, c, a, c, d);
        }
    }

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private readonly record struct Vertex(Vector3 Position, Vector2 TexturePlace, uint Colour);
}
