namespace Engine.UI;

/// <summary>What somebody says, with a tail that points down at him.</summary>
public sealed class SpeechBubble : Widget
{
    private const float Tail = 58;

    private static readonly BoxStyle Style = new(Color.White) { Radius = 24, OutlineWidth = 3.5f };

    public SpeechBubble(UiText text, float widest = 320)
    {
        PassesInput = true;
        Padding = new(22, 12, 22, 12 + Tail * 0.42f);
        Text = new Label(text, TextStyle.Body) { Wraps = true, Align = TextAlign.Centre };
        Widest = widest;
        Add(Text.Filling());
    }

    public Label Text { get; }
    public float Widest { get; set; }

    protected override Vector2 MeasureContent(Vector2 room) =>
        base.MeasureContent(room with { X = MathF.Min(room.X, Widest - Padding.Across) });

    public override Rect? Covers => Inside.Shrink(new(0, 0, 0, Tail * 0.42f));

    protected override void Paint(Painter painter)
    {
        var box = new Rect(0, 0, Size.X, Size.Y - Tail * 0.42f);
        var tail = new Rect(Size.X / 2 - Tail / 2, box.Bottom - Tail * 0.45f, Tail, Tail);
        var scale = painter.PixelsPerUnit;
        // The tail's outline lies under the box, its face over the box's border: so the two become one shape.
        painter.Sprite(painter.Icons.Get("bubble_tail", Tail, scale), tail, Color.White);
        painter.Boxes.Draw(painter, box, Style, Color.White);
        painter.Sprite(painter.Icons.Get("bubble_tail", Tail, scale, plain: true), tail, Color.White);
    }
}
