using System.Runtime.InteropServices;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Draws itself anew for every picture: particles, trails, lines, signs.</summary>
public interface IEffect
{
    /// <summary>Lies on a surface: smoke drifts over it.</summary>
    bool IsMark => false;

    void Draw(EffectCanvas canvas);
}

/// <summary>Takes the flat, see-through shapes of all effects and draws them in one call.</summary>
/// <remarks>Colours are what the screen shows, with opacity in w. Shapes stay in the order given.</remarks>
public sealed unsafe class EffectCanvas
{
    private readonly List<Vertex> _vertices = [];
    private readonly ShaderProgram _program = new("effect.vert", "effect.frag");
    private readonly uint _sprites = SpriteSheet.Paint();
    private readonly uint _array, _buffer;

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
        var packed = Pack(colour, shine);
        Add(new(centre - right - up, new(low.X, high.Y), packed), new(centre + right - up, high, packed),
            new(centre + right + up, new(high.X, low.Y), packed), new(centre - right + up, low, packed));
    }

    /// <summary>A piece of a band, from one pair of edge points to the next.</summary>
    public void Band(Vector3 left, Vector3 right, Vector3 nextLeft, Vector3 nextRight, Vector4 colour, Vector4 nextColour, Sprite sprite = Rendering.Sprite.Band)
    {
        var (low, high) = SpriteSheet.PlaceOf(sprite);
        var middle = (low.Y + high.Y) / 2;
        var (a, b) = (new Vertex(left, new Vector2(low.X, middle), Pack(colour, 0)), new Vertex(right, new Vector2(high.X, middle), Pack(colour, 0)));
        var (c, d) = (new Vertex(nextRight, new Vector2(high.X, middle), Pack(nextColour, 0)), new Vertex(nextLeft, new Vector2(low.X, middle), Pack(nextColour, 0)));
        Add(a, b, c, d);
    }

    private void Add(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        CollectionsMarshal.SetCount(_vertices, _vertices.Count + 6);
        var room = CollectionsMarshal.AsSpan(_vertices)[^6..];
        (room[0], room[1], room[2], room[3], room[4], room[5]) = (a, b, c, a, c, d);
    }

    private static uint Pack(Vector4 colour, float shine)
    {
        static uint Step(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
        return Step(colour.X * colour.W) | Step(colour.Y * colour.W) << 8 | Step(colour.Z * colour.W) << 16 | Step(colour.W * (1 - shine)) << 24;
    }

    /// <summary>Draws everything gathered, leaves blending off, and answers in how many calls.</summary>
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
        var calls = _vertices.Count > 0 ? 1 : 0;
        fixed (Vertex* start = CollectionsMarshal.AsSpan(_vertices))
            GL.BufferData(GL.ArrayBuffer, _vertices.Count * sizeof(Vertex), start, GL.StreamDraw);
        _program.Texture("picture", 0, _sprites);
        GL.DrawArrays(GL.Triangles, 0, _vertices.Count);
        _vertices.Clear();
        GL.Disable(GL.PolygonOffsetFill);
        GL.Enable(GL.CullFaceTest);
        GL.DepthMask(1);
        GL.BlendFunc(GL.SrcAlpha, GL.OneMinusSrcAlpha);
        GL.Disable(GL.Blend);
        return calls;
    }

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private readonly record struct Vertex(Vector3 Position, Vector2 TexturePlace, uint Colour);
}
