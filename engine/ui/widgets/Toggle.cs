/*
 * Keeps the logical state in On and a separate drawn position in _shown, from 0 to 1. A click
 * flips On at once and reports it, while OnFrame lets _shown glide after it and Paint uses it for
 * both colour and knob. Setting On from code glides too, but does not call Changed.
 */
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
        // At 60 frames a second each frame covers 0.3 of what is left: 0, 0.3, 0.51. The limit of
        // 1 keeps a long frame from overshooting, and the last 0.001 snaps to the target.
        _shown = MathF.Abs(_shown - target) < 0.001f ? target : _shown + (target - _shown) * MathF.Min(1, seconds * 18);
    }

    protected override void Paint(Painter painter)
    {
        // Off and on lie on each other, so that the colour glides without painting anything anew.
        painter.Boxes.Draw(painter, Inside, Track with { Face = Theme.Ink.Mix(Theme.Paper, 0.55f) }, Color.White);
        painter.Boxes.Draw(painter, Inside, Track with { Face = Theme.Accent }, Color.White.Fade(_shown));
        var side = Mirrored ? 1 - _shown : _shown;
        // At 92 by 50 the knob travels 42 units, from the left edge to the right, or the other way
        // when mirrored.
        painter.Boxes.Draw(painter, new(side * (Size.X - Size.Y), -2, Size.Y, Size.Y + 4), Knob, Color.White);
    }
}
