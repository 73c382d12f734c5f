namespace Engine.UI;

/// <summary>
/// A rounded box in the style of the game: strong outline, a darker edge below the face (it looks pressable) and a
/// light line on top. The outline and the edge lie inside the box's rectangle; a soft shadow reaches beyond it.
/// </summary>
public readonly record struct BoxStyle(Color Face)
{
    public float Radius { get; init; } = 18;
    public Color Outline { get; init; } = Theme.Ink;
    public float OutlineWidth { get; init; } = 4;
    public float Drop { get; init; }
    public Color Edge { get; init; } = Face.Darker(0.32f);
    public float Gloss { get; init; }
    public float Shadow { get; init; }

    private static readonly Color PaperEdge = Theme.Paper.Mix(Theme.Colour("plaster_shade"), 0.6f);

    public static readonly BoxStyle Panel = new(Theme.Paper) { Radius = 30, Drop = 8, Edge = PaperEdge, Shadow = 18, OutlineWidth = 5 };
    public static readonly BoxStyle Card = new(Color.White) { Radius = 20, OutlineWidth = 3, Drop = 5, Edge = PaperEdge };
    public static readonly BoxStyle Well = new(Theme.Paper.Mix(Theme.Colour("plaster_shade"), 0.38f)) { Radius = 18, OutlineWidth = 0 };
    public static readonly BoxStyle Chip = new(Theme.Ink.Fade(0.78f)) { Radius = 99, OutlineWidth = 0 };

    public static BoxStyle Button(Color face) => new(face) { Radius = 22, Drop = 7, Gloss = 0.45f };
}
