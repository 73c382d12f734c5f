namespace Engine.UI;

/// <summary>
/// Movements of widgets, in real time, as sentences: <c>badge.FadeIn(0.2f).Then(() =&gt; badge.Punch());</c>
/// They end with their widget, and a fade also with the widget's next one.
/// </summary>
public static class Moves
{
    public static Tween FadeTo(this Widget widget, float alpha, float seconds)
    {
        widget.Fade?.Kill();
        return widget.Fade = Tween.To(widget.Alpha, alpha, seconds, value => widget.Alpha = value).InRealTime().For(widget);
    }

    public static Tween FadeIn(this Widget widget, float seconds = 0.2f)
    {
        if (!widget.Visible) widget.Alpha = 0;
        widget.Visible = true;
        return widget.FadeTo(1, seconds);
    }

    /// <summary>Fades and then hides, so that it neither costs nor catches anything.</summary>
    public static Tween FadeOut(this Widget widget, float seconds = 0.2f) =>
        widget.FadeTo(0, seconds).Then(() => widget.Visible = false);

    public static Tween ScaleTo(this Widget widget, float scale, float seconds)
    {
        var from = widget.Scale;
        return Tween.To(from, scale, seconds, value => widget.Scale = value).With(Eases.OutBack).InRealTime().For(widget);
    }

    /// <summary>For one frame, as something under tension. Without strength it rests.</summary>
    /// <param name="strength">How far it gets from its place.</param>
    public static void Tremble(this Widget widget, float strength)
    {
        var time = Clock.Phase;
        widget.Shift = new Vector2(MathF.Sin(time * 71), MathF.Cos(time * 59)) * strength;
    }

    public static Tween Punch(this Widget widget, float strength = 0.2f, float seconds = 0.35f) =>
        Tween.Punch(strength, seconds, value => widget.Scale = 1 + value).InRealTime().For(widget);
}
