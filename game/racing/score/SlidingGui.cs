using Engine.UI;

namespace Game.Racing;

/// <summary>Slides a widget in from one side and out to another.</summary>
/// <param name="enters">From where, in units of the screen, and <paramref name="leaves"/> to where.</param>
public sealed class SlidingGui(Widget widget, Vector2 enters, Vector2 leaves, float seconds = 0.3f)
{
    private Tween? _slide;

    public bool IsVisible { get; private set; }

    public void SetVisible(bool on, bool isAnimated = true)
    {
        if (IsVisible == on) return;
        IsVisible = on;
        _slide?.Kill();
        if (on) widget.Visible = true;
        var (from, to) = on ? (enters, Vector2.Zero) : (widget.Shift, leaves);
        _slide = Tween.Progress(isAnimated ? seconds : 0, share => (widget.Shift, widget.Alpha) = (Vector2.Lerp(from, to, share), on ? share : 1 - share))
            .With(on ? Eases.OutCubic : Eases.InCubic).InRealTime().For(widget).Then(() => widget.Visible = on);
    }
}
