namespace Engine.UI;

/// <summary>A bar that fills from the reading side, or from the other one, with an icon at its head and a text on it where wanted.</summary>
public sealed class ProgressBar : Widget
{
    private static readonly BoxStyle Track = new(Theme.Ink.Mix(Theme.Paper, 0.18f)) { Radius = 99, OutlineWidth = 4 };

    private readonly Label _text = new("", TextStyle.Hud with { Size = 20, OutlineWidth = 2.4f }) { Align = TextAlign.Centre };
    private readonly bool _fromEnd;

    public ProgressBar(float value = 0, Color? colour = null, string? icon = null, bool fromEnd = false)
    {
        _fromEnd = fromEnd;
        (Value, Shown, Colour) = (value, value, colour ?? Theme.Accent);
        (Width, Height) = (260, 34);
        Add(_text.Filling());
        if (icon is not null) Add(new Icon(icon, 50).At(fromEnd ? Anchor.End : Anchor.Start, fromEnd ? 18 : -18));
    }

    /// <summary>0 to 1; the bar glides there.</summary>
    public float Value { get; set; }

    /// <summary>What is painted now, on its way to the value.</summary>
    public float Shown { get; private set; }

    public Color Colour { get; set; }
    public UiText Text { get => _text.Text; set => _text.Text = value; }

    /// <summary>Stands there at once, without gliding.</summary>
    public void Jump(float value) => Value = Shown = value;

    protected override void OnFrame(float seconds)
    {
        var way = Value - Shown;
        Shown = MathF.Abs(way) < 0.0005f ? Value : Shown + way * MathF.Min(1, seconds * 9);
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) => PaintBar(painter, Inside, Shown, Colour, Mirrored != _fromEnd);

    internal static void PaintBar(Painter painter, Rect bar, float part, Color colour, bool fromRight)
    {
        painter.Boxes.Draw(painter, bar, Track, Color.White);
        part = Math.Clamp(part, 0, 1);
        if (part <= 0) return;
        const float Border = 4;
        var inside = bar.Grow(-Border);
        var length = MathF.Max(inside.Height, inside.Width * part);
        var fill = inside with { X = fromRight ? inside.Right - length : inside.X, Width = length };
        var style = new BoxStyle(colour) { Radius = 99, OutlineWidth = 0, Gloss = 0.4f, Drop = MathF.Min(4, bar.Height * 0.12f), Edge = colour.Darker(0.22f) };
        // Below one round end there is no room for two, so the last bit fades instead of turning into a sliver.
        painter.Boxes.Draw(painter, fill, style, Color.White.Fade(MathF.Min(1, part * inside.Width / (inside.Height * 0.3f))));
    }
}
