/*
 * Sizes a rounded box to its wrapped text and paints it with a tail at the middle of its lower
 * edge, or of its upper edge when it hangs below. The padding reserves a strip for the tail, and
 * Box cuts the same strip off the widget, so text and box stay in step.
 */
namespace Engine.UI;

/// <summary>What somebody says, with a tail that points at him.</summary>
public sealed class SpeechBubble : Widget
{
    private const float Tail = 58, TailsRoom = Tail * 0.42f;

    private static readonly BoxStyle Style = new(Color.White) { Radius = 24, OutlineWidth = 3.5f };

    private readonly bool _hangsBelow;

    public SpeechBubble(UiText text, float widest = 320, bool hangsBelow = false)
    {
        PassesInput = true;
        _hangsBelow = hangsBelow;
        Padding = new(22, 12 + (hangsBelow ? TailsRoom : 0), 22, 12 + (hangsBelow ? 0 : TailsRoom));
        Text = new Label(text, TextStyle.Body) { Wraps = true, Align = TextAlign.Centre };
        Widest = widest;
        Add(Text.Filling());
    }

    public Label Text { get; }
    public float Widest { get; set; }

    protected override Vector2 MeasureContent(Vector2 room) =>
        base.MeasureContent(room with { X = MathF.Min(room.X, Widest - Padding.Across) });

    public override Rect? Covers => Box;

    private Rect Box => new(0, _hangsBelow ? TailsRoom : 0, Size.X, Size.Y - TailsRoom);

    protected override void Paint(Painter painter)
    {
        var box = Box;
        var left = Size.X / 2 - Tail / 2;
        // Starts 26.1 units inside the box so that no gap shows. The negative height makes the
        // upper tail run upwards from there.
        var tail = _hangsBelow ? new Rect(left, box.Y + Tail * 0.45f, Tail, -Tail) : new(left, box.Bottom - Tail * 0.45f, Tail, Tail);
        var scale = painter.PixelsPerUnit;
        // The tail's outline lies under the box, its face over the box's border: so the two become one shape.
        painter.Sprite(painter.Icons.Get("bubble_tail", Tail, scale), tail, Color.White);
        painter.Boxes.Draw(painter, box, Style, Color.White);
        painter.Sprite(painter.Icons.Get("bubble_tail", Tail, scale, plain: true), tail, Color.White);
    }
}
