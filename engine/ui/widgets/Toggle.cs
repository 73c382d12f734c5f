using System.Numerics;

namespace Engine.UI;

/// <summary>A switch for on and off.</summary>
public sealed class Toggle : PressableWidget
{
    private static readonly BoxStyle Track = new(Color.White) { Radius = 99, OutlineWidth = 4 };
    private static readonly BoxStyle Knob = BoxStyle.Button(Color.White) with { Radius = 99, Drop = 4, OutlineWidth = 4, Edge = Theme.Paper.Darker(0.2f) };

    private float _shown;

    public Toggle(bool on = false, Action<bool>? changed = null)
    {
        (On, Changed) = (on, changed);
        (Width, Height) = (92, 50);
        _shown = on ? 1 : 0;
    }

    public bool On { get; set; }
    public Action<bool>? Changed { get; set; }
    protected override UiSound ClickSound => UiSound.Toggle;

    protected override void OnClicked()
    {
        On = !On;
        Changed?.Invoke(On);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        var target = On ? 1f : 0f;
        _shown = MathF.Abs(_shown - target) < 0.001f ? target : _shown + (target - _shown) * MathF.Min(1, seconds * 18);
    }

    protected override void Paint(Painter painter)
    {
        // Off and on lie on each other, so that the colour glides without painting anything anew.
        painter.Boxes.Draw(painter, Inside, Track with { Face = Theme.Ink.Mix(Theme.Paper, 0.55f) }, Color.White);
        painter.Boxes.Draw(painter, Inside, Track with { Face = Theme.Accent }, Color.White.Fade(_shown));
        var side = Mirrored ? 1 - _shown : _shown;
        painter.Boxes.Draw(painter, new(side * (Size.X - Size.Y), -2, Size.Y, Size.Y + 4), Knob, Color.White);
    }
}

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
