/*
 * Keeps a value from 0 to 1 and draws it as a filled bar with a knob as wide as the slider is
 * high. Pointer and keys both end in Move, which limits the value, ticks and tells Changed.
 * Mirrored layouts flip the input and the drawing, never the stored value.
 */
namespace Engine.UI;

/// <summary>A value between 0 and 1, dragged by its knob or moved by keys.</summary>
public sealed class Slider : Widget, IPressable, IFocusable
{
    private const float KeyStep = 0.05f;

    private static readonly BoxStyle Knob = BoxStyle.Button(Theme.Primary) with { Radius = 99, Drop = 5 };

    private float _value;
    private int _lastTick;

    public Slider(float value = 0.5f, Action<float>? changed = null)
    {
        (_value, Changed) = (Math.Clamp(value, 0, 1), changed);
        BlocksInput = true;
        (Width, Height) = (300, 48);
    }

    public Action<float>? Changed { get; set; }
    public Color Colour { get; set; } = Theme.Accent;

    public float Value
    {
        get => _value;
        // Sets the value silently: no tick and no Changed, unlike a move by the player.
        set => _value = Math.Clamp(value, 0, 1);
    }

    bool IPressable.YieldsToScrolling => false;

    public void OnPressed(Press press) => Follow(press);
    public void OnDragged(Press press) => Follow(press);
    public void OnReleased(Press press, bool inside) { }
    public void OnSubmit() { }

    public bool OnAdjust(int direction)
    {
        Move(_value + (Mirrored ? -direction : direction) * KeyStep);
        return true;
    }

    private void Follow(Press press)
    {
        // The knob's middle travels from half a knob inside one end to half a knob inside the
        // other. At 300 by 48, x = 24 gives 0, 150 gives 0.5 and 276 gives 1.
        var part = (ToLocal(press.Position).X - Size.Y / 2) / (Size.X - Size.Y);
        Move(Mirrored ? 1 - part : part);
    }

    private void Move(float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == _value) return;
        _value = value;
        var tick = (int)(value * 10);
        // Sounds only on entering another tenth: 0.38 to 0.41 ticks, 0.41 to 0.45 does not.
        if (tick != _lastTick) Sound(UiSound.Tick);
        _lastTick = tick;
        Changed?.Invoke(value);
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        var knob = Size.Y;
        var at = (Mirrored ? 1 - _value : _value) * (Size.X - knob);
        // The fill ends under the knob's middle, so at value 0 it still covers 24 of 300.
        ProgressBar.PaintBar(painter, new(0, Size.Y * 0.24f, Size.X, Size.Y * 0.52f), (_value * (Size.X - knob) + knob / 2) / Size.X, Colour, Mirrored);
        painter.Boxes.Draw(painter, new(at, -2, knob, knob + 5), Knob, Color.White);
    }
}
