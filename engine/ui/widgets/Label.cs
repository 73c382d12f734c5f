/*
 * Lays out one text and paints it, keeping two layouts: the natural one at full size, used for
 * measuring, and the one fitted to the place it got, used for painting. MeasureContent and Arrange
 * both go through Natural, which reuses its result while room and reading direction stay the same.
 * A changed string or style drops both and asks for a new layout pass.
 */
namespace Engine.UI;

/// <summary>
/// A text. On one line it shrinks rather than being cut; with <see cref="Wraps"/> it breaks into lines.
/// Colours inside it: "Earn &lt;ui_gold&gt;500&lt;/&gt; coins".
/// </summary>
public sealed class Label(UiText text, TextStyle style) : Widget
{
    private const float SmallestShrink = 0.55f;

    private UiText _text = text;
    private string _shown = text.Now;
    private TextStyle _style = style;
    private TextLayout? _natural;
    private TextLayout? _layout;
    private float _naturalRoom = -1;
    private bool _naturalMirrored;

    public Label(UiText text) : this(text, TextStyle.Body) { }

    public TextAlign Align { get; set; } = TextAlign.Start;
    public bool Wraps { get; init; }

    public UiText Text
    {
        get => _text;
        set
        {
            _text = value;
            var now = value.Now;
            // The new text is kept even when its words are the same now, since it is what a change
            // of language reads again; only the costly layout is spared.
            if (now == _shown) return;
            _shown = now;
            Renew();
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            Renew();
        }
    }

    private void Renew()
    {
        _natural = _layout = null;
        Relayout();
    }

    protected override void OnLanguageChanged()
    {
        _shown = _text.Now;
        _natural = _layout = null;
    }

    protected override Vector2 MeasureContent(Vector2 room) => Natural(room.X).Size;

    protected override void Arrange(Rect content)
    {
        var natural = Natural(content.Width);
        // Half a unit of overhang is let pass, and a place without width keeps the natural size,
        // as there is nothing to shrink to.
        if (natural.Size.X <= content.Width + 0.5f || content.Width <= 0)
        {
            _layout = natural;
            return;
        }
        // A text 200 wide in a place of 150 gets 0.75 * 0.99 = 0.7425, so size 40 becomes 29.7.
        // Below 0.55 it shrinks no further and may stick out.
        var shrink = MathF.Max(SmallestShrink, content.Width / natural.Size.X * 0.99f);
        _layout = TextPainter.Lay(_shown, _style with { Size = MathF.Round(_style.Size * shrink, 1) }, Room(content.Width), Align, Mirrored);
    }

    private TextLayout Natural(float room)
    {
        // Without wrapping the width has no influence, so each room counts as the same endless one
        // and the kept layout still fits.
        if (!Wraps) room = float.PositiveInfinity;
        if (_natural is not null && _naturalRoom == room && _naturalMirrored == Mirrored) return _natural;
        (_naturalRoom, _naturalMirrored) = (room, Mirrored);
        return _natural = TextPainter.Lay(_shown, _style, room, Align, Mirrored);
    }

    private float Room(float width) => Wraps ? width : float.PositiveInfinity;

    /// <summary>Its words, without the room around them.</summary>
    public override Rect? Covers => _layout is null || _shown.Length == 0 ? null : new(PlaceOf(_layout), _layout.Size);

    private Vector2 PlaceOf(TextLayout text)
    {
        var content = Inside.Shrink(Padding);
        var side = Align switch { TextAlign.Centre => 0.5f, TextAlign.End => 1f, _ => 0f };
        // Start and End swap sides when mirrored, while Centre stays at 0.5.
        if (Mirrored) side = 1 - side;
        return content.Position + (content.Size - text.Size) * new Vector2(side, 0.5f);
    }

    protected override void Paint(Painter painter)
    {
        if (_layout is not null) painter.Texts.Draw(painter, _layout, PlaceOf(_layout), Color.White);
    }
}
