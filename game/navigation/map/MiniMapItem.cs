using Engine.UI;

namespace Game.Navigation;

/// <summary>Under which heading the list of places has it.</summary>
public enum MapItemKind { Mission, Shop, GasStation, House, Other }

/// <summary>Shows its object on the minimap and on the full map, as long as the object is active.</summary>
public sealed class MiniMapItem : Component
{
    private static readonly List<MiniMapItem> Shown = [];

    /// <summary>All that are on the map now.</summary>
    public static IReadOnlyList<MiniMapItem> All => Shown;

    public MapItemKind Kind { get; init; }

    /// <summary>A drawing from assets/icons.</summary>
    public string Icon { get; set; } = "pin";

    /// <summary>A disc below the icon, for what must stand out.</summary>
    public Color Colour { get; set; } = Color.Clear;

    /// <summary>How large it is, in the units of the screen.</summary>
    public float Size { get; set; } = 27;

    /// <summary>Higher ones lie in front.</summary>
    public int Order { get; set; }

    /// <summary>Stays at the minimap's rim when it is farther away: for what the player is after.</summary>
    public bool StaysInSight { get; set; }

    /// <summary>What the legend calls its kind; none keeps it out of the legend.</summary>
    public StringLocalized? Title { get; set; }

    /// <summary>Draws it with its middle at a point of the widget that is being painted.</summary>
    public void Paint(Painter painter, Vector2 at, float size, float alpha = 1)
    {
        var white = Color.White.Fade(alpha);
        if (Colour.A > 0)
        {
            Disc(size, Theme.Ink.Fade(alpha));
            Disc(size - 4, Colour.Fade(alpha));
            size *= 0.72f;
        }
        painter.Sprite(painter.Icons.Get(Icon, size, painter.PixelsPerUnit), Around(size), white);

        void Disc(float width, Color colour) => painter.Sprite(painter.Icons.Ring(width, width / 2, painter.PixelsPerUnit), Around(width), colour);
        Rect Around(float width) => new(at - new Vector2(width / 2), new(width));
    }

    protected override void OnActivated() => Shown.Add(this);
    protected override void OnDeactivated() => Shown.Remove(this);
}
