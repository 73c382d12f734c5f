using Engine.UI;

namespace Game.TankWars;

/// <summary>A thin ring over what the gun aims at that closes while the gun is being loaded. It hides nothing worth shooting at.</summary>
public sealed class GunSight : Widget
{
    private const float RingWidth = 4, DotSize = 7;

    public GunSight()
    {
        Width = Height = 44;
        PassesInput = true;
    }

    public float Loaded { get; set; } = 1;

    protected override void Paint(Painter painter)
    {
        var shade = painter.Icons.Ring(Size.X, RingWidth + 3, painter.PixelsPerUnit);
        painter.Pie(shade.Texture, shade.Uv, Inside, 1, Theme.Ink.Fade(0.35f));
        var ring = painter.Icons.Ring(Size.X - 3, RingWidth, painter.PixelsPerUnit);
        painter.Pie(ring.Texture, ring.Uv, Inside.Grow(-1.5f), Loaded, Loaded < 1 ? Theme.Gold : Color.White);
        var dot = painter.Icons.Ring(DotSize, DotSize / 2, painter.PixelsPerUnit);
        painter.Pie(dot.Texture, dot.Uv, Inside.Grow((DotSize - Size.X) / 2), 1, Color.White);
    }
}
