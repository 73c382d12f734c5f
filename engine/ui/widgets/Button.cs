namespace Engine.UI;

/// <summary>What all buttons share: they give way under the finger, spring back, and are heard.</summary>
public abstract class PressableWidget : Widget, IPressable, IFocusable
{
    private const float Stiffness = 520, Damping = 19;

    private float _scale = 1, _speed, _time;

    protected PressableWidget() => BlocksInput = true;

    public Action? Clicked { get; set; }

    /// <summary>Off where another widget leads the keys to it.</summary>
    public bool ReachedByKeys { get; init; } = true;
    protected bool Held { get; private set; }
    protected bool Hovered { get; private set; }
    protected virtual UiSound ClickSound => UiSound.Click;

    /// <summary>Wants attention: swells now and then, as a reward that waits.</summary>
    public bool Beckons { get; set; }

    protected override float Bounce => _scale;

    public virtual void OnPressed(Press press) => Held = true;

    public virtual void OnReleased(Press press, bool inside)
    {
        Held = false;
        if (inside) Click();
    }

    public void OnCancelled() => Held = false;
    public void OnHovered(bool hovered) => Hovered = hovered;

    void IFocusable.OnSubmit()
    {
        _scale = 0.92f;
        Click();
    }

    public void Click()
    {
        if (!InteractableInTree)
        {
            Sound(UiSound.Denied);
            return;
        }
        _speed += 2.4f;
        Sound(ClickSound);
        OnClicked();
        Clicked?.Invoke();
    }

    protected virtual void OnClicked() { }

    protected override void OnFrame(float seconds)
    {
        _time += seconds;
        var target = Held ? 0.92f : Hovered && InteractableInTree ? 1.03f : 1f;
        if (Beckons && !Held) target += 0.035f * MathF.Max(0, MathF.Sin(_time * 5));
        if (_scale == target && _speed == 0) return;
        // Small steps keep the spring steady when frames are long.
        for (var left = MathF.Min(seconds, 0.1f); left > 0; left -= 0.008f)
        {
            var step = MathF.Min(left, 0.008f);
            _speed += ((target - _scale) * Stiffness - _speed * Damping) * step;
            _scale += _speed * step;
        }
        if (MathF.Abs(_scale - target) < 0.0005f && MathF.Abs(_speed) < 0.005f) (_scale, _speed) = (target, 0);
    }
}

/// <summary>A coloured button with a text, an icon before it, or both.</summary>
public sealed class Button : PressableWidget
{
    private readonly Label _label;
    private readonly Icon? _icon;

    public Button(UiText text, Action? clicked = null, string? icon = null, Color? colour = null)
    {
        Clicked = clicked;
        Colour = colour ?? Theme.Primary;
        Padding = new(26, 6, 26, 13);
        Height = 68;
        var row = new Row(10) { Gather = 0.5f };
        if (icon != null) row.Add(_icon = new Icon(icon, 40));
        row.Add(_label = new Label(text, TextStyle.Button) { Align = TextAlign.Centre });
        Add(row.Filling());
    }

    public Color Colour { get; set; }
    public UiText Text { get => _label.Text; set => _label.Text = value; }
    public TextStyle TextStyle { get => _label.Style; set => _label.Style = value; }

    protected override void Paint(Painter painter)
    {
        var usable = InteractableInTree;
        _label.Alpha = usable ? 1 : 0.75f;
        if (_icon != null) _icon.Alpha = _label.Alpha;
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(usable ? Colour : Theme.Quiet), Color.White);
    }
}

/// <summary>A round button that only shows an icon.</summary>
public sealed class IconButton : PressableWidget
{
    private const float Drop = 5;

    private readonly Icon _icon;

    public IconButton(string icon, Action? clicked = null)
    {
        Clicked = clicked;
        (Width, Height) = (68, 68 + Drop);
        Add(_icon = new Icon(icon).Filling());
        Padding = new(11, 11, 11, 11 + Drop);
    }

    public Color Colour { get; set; } = Theme.Primary;
    public string Drawing { get => _icon.Drawing; set => _icon.Drawing = value; }

    /// <summary>For arrows: points the other way in right-to-left languages.</summary>
    public bool Directional { get => _icon.Directional; set => _icon.Directional = value; }

    protected override void Paint(Painter painter)
    {
        var usable = InteractableInTree;
        _icon.Alpha = usable ? 1 : 0.6f;
        var colour = usable ? Colour : Theme.Quiet;
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(colour) with { Radius = Size.X / 2, Drop = Drop }, Color.White);
    }
}
