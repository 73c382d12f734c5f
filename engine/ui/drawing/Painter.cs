using Raylib_cs;

namespace Engine.UI;

/// <summary>
/// Puts painted pictures on the screen. Works in the units of the widget that is drawn; the transform leads to pixels.
/// Clipping cuts the shapes themselves, so scrolling lists cost no extra draw calls.
/// </summary>
public sealed class Painter : IDisposable
{
    private const int PremultipliedAlpha = 5;

    private readonly record struct Vertex(Vector2 At, Vector2 Uv);

    private readonly Atlas _atlas;
    private readonly Vertex[] _polygon = new Vertex[24];
    private readonly Vertex[] _clipped = new Vertex[24];
    private uint _whiteTexture;
    private uint _boundTexture;
    private bool _drawing;

    public Painter()
    {
        _atlas = new(Flush);
        Boxes = new(_atlas);
        Icons = new(_atlas);
        Texts = new(_atlas);
    }

    public BoxPainter Boxes { get; }
    public IconPainter Icons { get; }
    public TextPainter Texts { get; }

    /// <summary>A drawing of its own, kept by its key and painted again when it has been wiped.</summary>
    public Sprite Paint(object key, int width, int height, Action<SkiaSharp.SKCanvas> paint) => _atlas.Get(key, width, height, paint);

    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;
    public float Alpha { get; set; } = 1;

    /// <summary>Nothing is drawn outside of this rectangle, in pixels.</summary>
    public Rect Clip { get; set; }

    /// <summary>Clips to a rectangle of the current widget as well, and answers what to set back afterwards.</summary>
    public Rect ClipTo(Rect rect)
    {
        var before = Clip;
        var (a, b) = (Vector2.Transform(rect.Position, Transform), Vector2.Transform(new(rect.Right, rect.Bottom), Transform));
        Clip = before.Intersect(new(Vector2.Min(a, b), Vector2.Abs(b - a)));
        return before;
    }

    /// <summary>Pixels of one unit at rest. Pictures are painted at this size and only stretched while something moves.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    public void Begin(int width, int height, float pixelsPerUnit)
    {
        PixelsPerUnit = pixelsPerUnit;
        Transform = Matrix3x2.CreateScale(pixelsPerUnit);
        Alpha = 1;
        Clip = new(0, 0, width, height);

        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, width, height, 0, -1, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode((BlendMode)PremultipliedAlpha);
        if (_whiteTexture == 0) _whiteTexture = Rlgl.GetTextureIdDefault();
        _drawing = true;
    }

    public void End()
    {
        Flush();
        _drawing = false;
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PopMatrix();
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.PopMatrix();
    }

    /// <summary>A painted picture with its top left at a point, in its own size. Snaps to whole pixels when at rest.</summary>
    public void Sprite(Sprite sprite, Vector2 at, Color tint)
    {
        var size = new Vector2(sprite.Width, sprite.Height) / PixelsPerUnit;
        Quad(sprite.Texture, sprite.Uv, new(Snap(at), size), tint);
    }

    /// <summary>The nearest whole pixel, unless something moves: there it would tremble.</summary>
    public Vector2 Snap(Vector2 at)
    {
        if (!AtRest) return at;
        var pixel = Vector2.Transform(at, Transform);
        return at + (new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - pixel) / PixelsPerUnit;
    }

    public void Sprite(Sprite sprite, Rect rect, Color tint) => Quad(sprite.Texture, sprite.Uv, rect, tint);

    /// <summary>Only the border of a picture, for one with an empty middle: clear pixels cost as much as others.</summary>
    /// <param name="border">Its width as a part of the whole.</param>
    public void Frame(Sprite sprite, Rect rect, float border, Color tint)
    {
        var inside = 1 - 2 * border;
        Part(0, 0, 1, border);
        Part(0, 1 - border, 1, border);
        Part(0, border, border, inside);
        Part(1 - border, border, border, inside);

        void Part(float x, float y, float width, float height)
        {
            var (corner, size, uv) = (new Vector2(x, y), new Vector2(width, height), sprite.Uv);
            Quad(sprite.Texture, new(uv.Position + corner * uv.Size, size * uv.Size), new(rect.Position + corner * rect.Size, size * rect.Size), tint);
        }
    }

    /// <summary>A filled disc.</summary>
    public void Dot(Vector2 middle, float size, Color colour) => Sprite(Icons.Ring(size, size / 2, PixelsPerUnit), new Rect(middle - new Vector2(size / 2), new(size)), colour);

    public void Fill(Rect rect, Color colour) => Quad(_whiteTexture, new(0, 0, 1, 1), rect, colour);

    public void Quad(uint texture, Rect uv, Rect rect, Color tint)
    {
        _polygon[0] = new(rect.Position, uv.Position);
        _polygon[1] = new(new(rect.X, rect.Bottom), new(uv.X, uv.Bottom));
        _polygon[2] = new(new(rect.Right, rect.Bottom), new(uv.Right, uv.Bottom));
        _polygon[3] = new(new(rect.Right, rect.Y), new(uv.Right, uv.Y));
        Emit(texture, 4, tint);
    }

    /// <summary>A part of a picture, from noon clockwise: 0 shows nothing, 1 all of it.</summary>
    public void Pie(uint texture, Rect uv, Rect rect, float part, Color tint, bool clockwise = true)
    {
        if (part >= 0.9999f)
        {
            Quad(texture, uv, rect, tint);
            return;
        }
        const float Step = MathF.PI / 4;
        var end = part * MathF.Tau;
        for (var from = 0f; from < end; from += Step)
        {
            var to = MathF.Min(from + Step, end);
            _polygon[0] = Corner(new(0.5f));
            _polygon[1] = Corner(OnBorder(from));
            _polygon[2] = Corner(OnBorder(to));
            Emit(texture, 3, tint);
        }

        Vertex Corner(Vector2 t) => new(rect.Position + t * rect.Size, uv.Position + t * uv.Size);

        Vector2 OnBorder(float angle)
        {
            var direction = new Vector2(clockwise ? MathF.Sin(angle) : -MathF.Sin(angle), -MathF.Cos(angle));
            return new Vector2(0.5f) + direction * (0.5f / MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y)));
        }
    }

    /// <summary>A round piece of a picture.</summary>
    /// <param name="toUv">Leads from a place on the widget to one on the picture.</param>
    public void Disc(uint texture, Vector2 centre, float radius, in Matrix3x2 toUv, Color tint)
    {
        const int Corners = 20;
        for (var i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Corners);
            var at = centre + new Vector2(cos, sin) * radius;
            _polygon[i] = new(at, Vector2.Transform(at, toUv));
        }
        Emit(texture, Corners, tint);
    }

    /// <summary>A line with soft sides and round joints.</summary>
    public void Line(List<Vector2> points, float thickness, Color colour, bool closed = false)
    {
        if (points.Count < 2) return;
        var dot = Icons.Ring(thickness, thickness / 2, PixelsPerUnit);
        var half = thickness / 2;
        var middle = dot.Uv.X + dot.Uv.Width / 2;
        for (var i = 0; i < points.Count; i++)
        {
            Quad(dot.Texture, dot.Uv, new(points[i] - new Vector2(half), new(thickness)), colour);
            if (i == points.Count - 1 && !closed) break;
            var (from, to) = (points[i], points[(i + 1) % points.Count]);
            if (from == to) continue;
            var way = Vector2.Normalize(to - from);
            var side = new Vector2(-way.Y, way.X) * half;
            _polygon[0] = new(from + side, new(middle, dot.Uv.Y));
            _polygon[1] = new(from - side, new(middle, dot.Uv.Bottom));
            _polygon[2] = new(to - side, new(middle, dot.Uv.Bottom));
            _polygon[3] = new(to + side, new(middle, dot.Uv.Y));
            Emit(dot.Texture, 4, colour);
        }
    }

    private bool AtRest => Transform.M12 == 0 && Transform.M21 == 0 && MathF.Abs(Transform.M11 - PixelsPerUnit) < 1e-4f;

    private void Emit(uint texture, int count, Color tint)
    {
        var alpha = tint.A / 255f * Alpha;
        if (alpha < 0.002f || !_drawing) return;

        for (var i = 0; i < count; i++) _polygon[i] = _polygon[i] with { At = Vector2.Transform(_polygon[i].At, Transform) };
        var vertices = _polygon;
        if (!Inside(count) && (count = Cut(count, out vertices)) < 3) return;

        if (texture != _boundTexture)
        {
            Rlgl.SetTexture(texture);
            _boundTexture = texture;
        }
        // The textures hold premultiplied colours, so the tint has to be premultiplied as well.
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4ub((byte)(tint.R * alpha), (byte)(tint.G * alpha), (byte)(tint.B * alpha), (byte)(255 * alpha));
        for (var i = 1; i + 1 < count; i += 2)
        {
            Put(vertices[0]);
            Put(vertices[i]);
            Put(vertices[i + 1]);
            Put(vertices[i + 2 < count ? i + 2 : i + 1]);
        }
        Rlgl.End();

        static void Put(in Vertex vertex)
        {
            Rlgl.TexCoord2f(vertex.Uv.X, vertex.Uv.Y);
            Rlgl.Vertex2f(vertex.At.X, vertex.At.Y);
        }
    }

    private bool Inside(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var at = _polygon[i].At;
            if (at.X < Clip.X || at.Y < Clip.Y || at.X > Clip.Right || at.Y > Clip.Bottom) return false;
        }
        return true;
    }

    /// <summary>Cuts the polygon along the four sides of the clip rectangle.</summary>
    private int Cut(int count, out Vertex[] result)
    {
        var (from, to) = (_polygon, _clipped);
        for (var side = 0; side < 4 && count > 0; side++)
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var (a, b) = (from[i], from[(i + 1) % count]);
                var (depthA, depthB) = (Depth(a.At, side), Depth(b.At, side));
                if (depthA >= 0) to[kept++] = a;
                if (depthA >= 0 == depthB >= 0) continue;
                var t = depthA / (depthA - depthB);
                to[kept++] = new(Vector2.Lerp(a.At, b.At, t), Vector2.Lerp(a.Uv, b.Uv, t));
            }
            count = kept;
            (from, to) = (to, from);
        }
        result = from;
        return count;

        float Depth(Vector2 at, int side) => side switch
        {
            0 => at.X - Clip.X,
            1 => Clip.Right - at.X,
            2 => at.Y - Clip.Y,
            _ => Clip.Bottom - at.Y,
        };
    }

    private void Flush()
    {
        if (!_drawing) return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetTexture(0);
        _boundTexture = 0;
    }

    public void Dispose() => _atlas.Dispose();
}
