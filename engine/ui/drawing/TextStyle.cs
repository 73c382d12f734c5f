namespace Engine.UI;

public enum TextAlign { Start, Centre, End }

/// <summary>How a text looks. Sizes are in units of the canvas.</summary>
public readonly record struct TextStyle(float Size, Color Colour)
{
    public int Weight { get; init; } = 700;
    public Color Outline { get; init; } = Theme.Ink;
    public float OutlineWidth { get; init; }

    /// <summary>How far a hard shadow in the outline's colour falls.</summary>
    public float Drop { get; init; }

    /// <summary>From one line to the next, in letter sizes; the same whatever the typeface says.</summary>
    public float LineHeight { get; init; } = 1.46f;

    public static readonly TextStyle Body = new(22, Theme.Ink) { Weight = 600 };
    public static readonly TextStyle Small = new(18, Theme.Ink.Mix(Theme.Paper, 0.3f)) { Weight = 700 };
    public static readonly TextStyle Heading = new(28, Theme.Ink) { Weight = 900 };
    public static readonly TextStyle Title = new(42, Color.White) { Weight = 900, OutlineWidth = 4, Drop = 2.6f };
    public static readonly TextStyle Button = new(26, Color.White) { Weight = 900, OutlineWidth = 2.6f, Drop = 1.6f };
    public static readonly TextStyle Hud = new(26, Color.White) { Weight = 900, OutlineWidth = 3, Drop = 1.4f };
    public static readonly TextStyle Huge = new(92, Color.White) { Weight = 900, OutlineWidth = 7, Drop = 6 };
}
