using System.Numerics;
using Engine.Input;

namespace Engine.UI;

/// <summary>Holds sticks and buttons that are there only for a finger or a free mouse, and fade for everybody else.</summary>
public sealed class ScreenControls : Widget
{
    public ScreenControls()
    {
        Mirrors = false;
        this.Filling();
    }

    protected override void OnFrame(float seconds)
    {
        var wanted = Host?.Input.WantsScreenControls == true;
        PassesInput = !wanted;
        Alpha = Math.Clamp(Alpha + (wanted ? seconds : -seconds) * 6, 0, 1);
    }
}

public enum StickAxes { Both, Across, Up }

/// <summary>An on-screen stick. It comes to where the finger lands, anywhere on its area, and goes home when let go.</summary>
public sealed class Joystick : Widget, IPressable
{
    private static readonly BoxStyle Base = new(Theme.Ink.Fade(0.35f)) { Radius = 999, Outline = Color.White.Fade(0.75f), OutlineWidth = 5 };
    private static readonly BoxStyle Knob = BoxStyle.Button(Theme.Paper) with { Radius = 999, Drop = 7, Edge = Theme.Paper.Darker(0.25f) };

    private readonly InputStick? _stick;
    private Vector2 _centre, _knob;
    private bool _held;
    private float _strength;

    public Joystick(InputStick? stick = null)
    {
        _stick = stick;
        BlocksInput = true;
        (Width, Height) = (320, 320);
    }

    public float Radius { get; init; } = 74;
    public StickAxes Axes { get; init; }
    public bool FollowsFinger { get; init; } = true;
    public float AlphaAtRest { get; init; } = 0.55f;

    /// <summary>At most length 1; up is positive.</summary>
    public Vector2 Direction { get; private set; }
    public event Action<Vector2>? Moved;
    public event Action<bool>? Held;

    bool IPressable.YieldsToScrolling => false;

    public void OnPressed(Press press)
    {
        _held = true;
        if (FollowsFinger) _centre = ToLocal(press.Position);
        Held?.Invoke(true);
        OnDragged(press);
    }

    public void OnDragged(Press press)
    {
        var offset = ToLocal(press.Position) - _centre;
        if (Axes == StickAxes.Across) offset.Y = 0;
        if (Axes == StickAxes.Up) offset.X = 0;
        if (offset.Length() > Radius) offset *= Radius / offset.Length();
        _knob = offset;
        Tell(new Vector2(offset.X, -offset.Y) / Radius);
    }

    public void OnReleased(Press press, bool inside) => OnCancelled();

    public void OnCancelled()
    {
        _held = false;
        Held?.Invoke(false);
        Tell(default);
    }

    private void Tell(Vector2 direction)
    {
        Direction = direction;
        if (_stick != null) _stick.ScreenValue = direction;
        Moved?.Invoke(direction);
    }

    protected override void OnFrame(float seconds)
    {
        var pull = MathF.Min(1, seconds * 20);
        _strength += ((_held ? 1 : AlphaAtRest) - _strength) * pull;
        if (_held) return;
        _centre += (Size / 2 - _centre) * pull;
        _knob -= _knob * pull;
    }

    protected override void Arrange(Rect content)
    {
        base.Arrange(content);
        if (!_held) _centre = Size / 2;
    }

    protected override void Paint(Painter painter)
    {
        var tint = Color.White.Fade(_strength);
        var reach = new Vector2(Radius + 30);
        painter.Boxes.Draw(painter, new(_centre - reach, reach * 2), Base, tint);
        var head = new Vector2(Radius * 0.58f);
        painter.Boxes.Draw(painter, new(_centre + _knob - head, head * 2 + new Vector2(0, 7)), Knob, tint);
    }
}

/// <summary>A round on-screen button that stands for an action, for as long as it is held.</summary>
public sealed class HoldButton : Widget, IPressable
{
    private const float Drop = 7;

    private readonly InputAction? _action;
    private float _scale = 1;

    public HoldButton(string icon, InputAction? action = null, float size = 96)
    {
        _action = action;
        BlocksInput = true;
        (Width, Height) = (size, size + Drop);
        Add(new Icon(icon, size * 0.62f).At(Anchor.Centre, 0, -Drop / 2));
    }

    public Color Colour { get; set; } = Theme.Ink.Mix(Theme.Paper, 0.3f);
    public bool IsHeld { get; private set; }
    public event Action<bool>? HeldChanged;

    /// <summary>Below 1 a dark pie covers what is still to wait.</summary>
    public float Ready { get; set; } = 1;

    protected override float Bounce => _scale;
    bool IPressable.YieldsToScrolling => false;

    public void OnPressed(Press press) => Hold(true);
    public void OnReleased(Press press, bool inside) => Hold(false);
    public void OnCancelled() => Hold(false);

    private void Hold(bool held)
    {
        if (held == IsHeld) return;
        IsHeld = held;
        if (_action != null) _action.ScreenValue = held ? 1 : 0;
        HeldChanged?.Invoke(held);
    }

    protected override void OnFrame(float seconds) =>
        _scale += ((IsHeld ? 0.88f : 1) - _scale) * MathF.Min(1, seconds * 25);

    protected override void Paint(Painter painter) =>
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(Colour) with { Radius = 999, Drop = Drop }, Color.White.Fade(IsHeld ? 1 : 0.85f));

    protected override void PaintOver(Painter painter)
    {
        if (Ready >= 1) return;
        var disc = painter.Icons.Ring(Size.X - 8, (Size.X - 8) / 2, painter.PixelsPerUnit);
        painter.Pie(disc.Texture, disc.Uv, new(4, 4, Size.X - 8, Size.X - 8), 1 - Math.Clamp(Ready, 0, 1), Theme.Ink.Fade(0.6f), clockwise: false);
    }
}

/// <summary>Dragging here turns the view, as moving a captured mouse does.</summary>
public sealed class LookArea : Widget, IPressable
{
    public LookArea()
    {
        BlocksInput = true;
        this.Filling();
    }

    bool IPressable.YieldsToScrolling => false;
    public void OnPressed(Press press) { }
    public void OnDragged(Press press) => Host?.Input.AddLook(press.Moved * Host.PixelsPerUnit);
    public void OnReleased(Press press, bool inside) { }
}
