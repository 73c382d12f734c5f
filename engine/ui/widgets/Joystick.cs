/*
 * Turns a finger's drag into a direction of at most length 1. A press may move the centre under
 * the finger and then runs the drag code; each drag limits the offset, keeps it for the knob and
 * passes it to Tell, which stores it, writes it to the input stick if there is one, and raises
 * Moved. Release and cancel share one path that reports zero. OnFrame only eases what is painted.
 */
using Engine.Input;

namespace Engine.UI;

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
        // Set before OnDragged measures from it: the first offset is then zero, so landing alone
        // steers nowhere. With a fixed centre, a touch beside it steers at once.
        if (FollowsFinger) _centre = ToLocal(press.Position);
        Held?.Invoke(true);
        OnDragged(press);
    }

    public void OnDragged(Press press)
    {
        var offset = ToLocal(press.Position) - _centre;
        if (Axes == StickAxes.Across) offset.Y = 0;
        if (Axes == StickAxes.Up) offset.X = 0;
        // Runs after the unused axis is zeroed, so a locked stick is limited by its own axis
        // alone. With Radius 74, an offset of (0, -148) is halved to (0, -74) and told as (0, 1).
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
        if (_stick is not null) _stick.ScreenValue = direction;
        Moved?.Invoke(direction);
    }

    protected override void OnFrame(float seconds)
    {
        // Capped at 1, so a frame of 0.05 seconds or longer lands on the goal instead of shooting
        // past it.
        var pull = MathF.Min(1, seconds * 20);
        _strength += ((_held ? 1 : AlphaAtRest) - _strength) * pull;
        if (_held) return;
        _centre += (Size / 2 - _centre) * pull;
        _knob -= _knob * pull;
    }

    protected override void Arrange(Rect content)
    {
        base.Arrange(content);
        // A layout during a hold leaves the centre alone, or the direction would jump under a
        // still finger.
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

public enum StickAxes { Both, Across, Up }
