using System.Numerics;

namespace Engine.UI;

public enum PictureShape { Box, Disc }
public enum FillKind { None, FromStart, FromBottom, Around }

/// <summary>A texture that something else drew: a render of the world, a map, a portrait.</summary>
public sealed class Picture(Func<uint> texture) : Widget
{
    public Picture(uint texture) : this(() => texture) { }

    /// <summary>The part of the texture that shows, as fractions. Render targets are upside down: <see cref="Flipped"/>.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);
    public bool Flipped { get; init; }
    public PictureShape Shape { get; init; }
    public Color Tint { get; set; } = Color.White;

    public FillKind Fill { get; init; }
    public float Filled { get; set; } = 1;

    protected override void Paint(Painter painter)
    {
        var id = texture();
        if (id == 0) return;
        var uv = Flipped ? new Rect(Part.X, 1 - Part.Y, Part.Width, -Part.Height) : Part;
        var filled = Math.Clamp(Filled, 0, 1);
        if (Shape == PictureShape.Disc) painter.Disc(id, uv, Inside, Tint);
        else if (Fill == FillKind.Around) painter.Pie(id, uv, Inside, filled, Tint);
        else if (Fill == FillKind.FromBottom)
        {
            painter.Quad(id, new(uv.X, uv.Y + uv.Height * (1 - filled), uv.Width, uv.Height * filled),
                new(0, Size.Y * (1 - filled), Size.X, Size.Y * filled), Tint);
        }
        else
        {
            if (Fill == FillKind.None) filled = 1;
            var from = Mirrored ? 1 - filled : 0;
            painter.Quad(id, new(uv.X + uv.Width * from, uv.Y, uv.Width * filled, uv.Height),
                new(Size.X * from, 0, Size.X * filled, Size.Y), Tint);
        }
    }
}
