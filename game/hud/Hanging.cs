using Engine.UI;

namespace Game.Hud;

/// <summary>
/// Keeps what comes for a while in the upper middle clear of what stands there. It comes where there is room, below
/// whatever hangs there already, glides down when something comes above it, and does not jump back up.
/// </summary>
/// <param name="highest">Where it hangs when all is free, so that it is found in the same place each time.</param>
/// <param name="overPanels">It is also read while a panel is open.</param>
public sealed class Hanging(Widget widget, float highest, bool overPanels = false)
{
    private const float Gap = 10, Speed = 9, CornerMargin = 20;
    private static readonly HudPlace[] Above = [HudPlace.Status, HudPlace.Top, HudPlace.Money, HudPlace.Gains];

    /// <summary>All that hang now, as they came.</summary>
    private static readonly List<Hanging> Shown = [];

    private readonly Widget _widget = widget;
    private readonly List<Rect> _taken = [];
    private float _at;

    /// <summary>False where it can't but lie over a part of the panel in front.</summary>
    public bool HasRoom { get; private set; } = true;

    public static bool AnyReaches(Widget place) => Shown.Exists(one => HudRoom.Reaches(one._widget, place));

    public void Follow()
    {
        Shown.RemoveAll(static one => !HudRoom.IsThere(one._widget));
        if (!HudRoom.IsThere(_widget))
        {
            _at = 0;
            return;
        }
        if (!Shown.Contains(this)) Shown.Add(this);
        _taken.Clear();
        foreach (var earlier in Shown)
        {
            if (earlier == this) break;
            _taken.Add(earlier._widget.OnCanvas);
        }
        if (overPanels && GameWindow.Canvas.TopScreen is { } panel)
        {
            _widget.Shift = BesideTheTitle(panel) - _widget.Bounds.Position;
            return;
        }
        HasRoom = true;
        if (GameHud.Instance is { } hud)
            foreach (var place in Above)
                if (HudRoom.IsThere(hud[place])) _taken.Add(hud[place].OnCanvas);
        var free = highest;
        foreach (var other in _taken)
            if (other.X < _widget.Bounds.Right && other.Right > _widget.Bounds.X) free = MathF.Max(free, other.Bottom + Gap);
        _at = _at == 0 ? free : _at + MathF.Max(0, free - _at) * MathF.Min(1, Speed * Clock.RealFrameTime);
        _widget.Shift = new(0, _at - _widget.Bounds.Y);
    }

    /// <summary>The corner across from a panel's cross, where there is only the darkened street, or the nearest place that is free.</summary>
    private Vector2 BesideTheTitle(Screen panel)
    {
        var canvas = GameWindow.Canvas;
        var corner = new Vector2(canvas.RightToLeft ? canvas.Size.X - _widget.Size.X - CornerMargin : CornerMargin, CornerMargin);
        TakeParts(panel);
        var at = FreeRoom.Nearest(new(corner, _widget.Size), canvas.Inside.Grow(-CornerMargin), _taken);
        var place = new Rect(at, _widget.Size).Grow(-1);
        HasRoom = !_taken.Exists(other => other.Meets(place));
        return at;
    }

    /// <summary>What only holds others is as large as the screen, and a map lies below all else.</summary>
    private void TakeParts(Widget holder)
    {
        foreach (var part in holder)
        {
            if (!part.Visible || part is ZoomView) continue;
            if (part.Size == GameWindow.Canvas.Size) TakeParts(part);
            else _taken.Add(part.OnCanvas);
        }
    }
}
