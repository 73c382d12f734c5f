/*
 * Shows a value between two arrow buttons and leaves the stepping itself to the two callbacks,
 * since no index or list is kept here. Submitting clicks the right-hand step, adjusting picks an
 * arrow by direction, and every click runs its callback before the label's text is set again.
 */
namespace Engine.UI;

/// <summary>One of several values, changed by an arrow on either side.</summary>
public sealed class Stepper : Widget, IFocusable
{
    private readonly Label _value;
    private readonly IconButton _previous, _next;

    public Stepper(UiText value, Action previous, Action next)
    {
        Height = 60;
        _value = new Label(value, TextStyle.Button with { Size = 24 }) { Align = TextAlign.Centre };
        _previous = Arrow("arrow_left", previous);
        _next = Arrow("arrow_right", next);
        var well = new Panel(BoxStyle.Well with { Face = Theme.Ink.Mix(Theme.Paper, 0.25f), Radius = 28 }) { _value.Filling() };
        Add(well.Padded(new(62, 4)).Filling());
        Add(_previous.At(Anchor.Start));
        Add(_next.At(Anchor.End));
    }

    public UiText Value { get => _value.Text; set => _value.Text = value; }

    public void OnSubmit() => _next.Click();

    /// <summary>
    /// Mirrored swaps the arrows: -1 clicks _previous normally, but _next when mirrored, because
    /// true != true is false.
    /// </summary>
    public bool OnAdjust(int direction)
    {
        (direction < 0 != Mirrored ? _previous : _next).Click();
        return true;
    }

    private IconButton Arrow(string icon, Action step) =>
        new IconButton(icon, () =>
        {
            step();
            _value.Text = _value.Text;
        }) { Directional = true, ReachedByKeys = false }.Sized(56, 61);
}
