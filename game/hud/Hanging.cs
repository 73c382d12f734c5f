using Engine.UI;

namespace Game.Hud;

/// <summary>
/// Keeps something in the upper middle clear of what stands there. It comes where there is room, glides down when
/// something comes above it, and does not jump back up.
/// </summary>
/// <param name="highest">Where it hangs when all is free, so that it is found in the same place each time.</param>
public sealed class Hanging(Widget widget, float highest)
{
    private const float Gap = 10, Speed = 9;
    private static readonly HudPlace[] Above = [HudPlace.Status, HudPlace.Top, HudPlace.Money, HudPlace.Gains, HudPlace.Announced];

    private float _at;

    public void Follow()
    {
        if (!HudRoom.IsThere(widget))
        {
            _at = 0;
            return;
        }
        var free = Free();
        _at = _at == 0 ? free : _at + MathF.Max(0, free - _at) * MathF.Min(1, Speed * Clock.RealFrameTime);
        widget.Shift = new(0, _at - widget.Bounds.Y);
    }

    private float Free()
    {
        var free = highest;
        if (GameHud.Instance is not { } hud) return free;
        foreach (var place in Above)
        {
            if (hud[place] == widget || !HudRoom.IsThere(hud[place])) continue;
            var other = hud[place].OnCanvas;
            if (other.X < widget.Bounds.Right && other.Right > widget.Bounds.X) free = MathF.Max(free, other.Bottom + Gap);
        }
        return free;
    }
}
