using Engine.Input;

namespace Engine.UI;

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

    /// <summary>Below 1 a dark pie covers what is still to wait.</summary>
    public float Ready { get; set; } = 1;

    protected override float Bounce => _scale;
    bool IPressable.YieldsToScrolling => false;

    /// <summary>A finger that holds it and slides on turns the view: one thumb aims and shoots.</summary>
    public bool TurnsView { get; init; }

    public void OnPressed(Press press) => Hold(true);

    public void OnDragged(Press press)
    {
        if (TurnsView) Host?.Input.AddLook(press.Moved * Host.PixelsPerUnit);
    }

    public void OnReleased(Press press, bool inside) => Hold(false);
    public void OnCancelled() => Hold(false);

    private void Hold(bool held)
    {
        if (held == IsHeld) return;
        IsHeld = held;
        if (_action is not null) _action.ScreenValue = held ? 1 : 0;
    }

    protected override void OnFrame(float seconds) =>
        _scale += ((IsHeld ? 0.88f : 1) - _scale) * MathF.Min(1, seconds * 25);

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) =>
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(Colour) with { Radius = 999, Drop = Drop }, Color.White.Fade(IsHeld ? 1 : 0.85f));

    protected override void PaintOver(Painter painter)
    {
        if (Ready >= 1) return;
        var disc = painter.Icons.Ring(Size.X - 8, (Size.X - 8) / 2, painter.PixelsPerUnit);
        painter.Pie(disc.Texture, disc.Uv, new(4, 4, Size.X - 8, Size.X - 8), 1 - Math.Clamp(Ready, 0, 1), Theme.Ink.Fade(0.6f), clockwise: false);
    }
}
