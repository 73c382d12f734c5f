namespace Engine.UI;

/// <summary>
/// A window on content that is larger: dragged, flung, wheeled, or following the focus. Views may lie in each other;
/// a drag goes to the nearest one that moves its way.
/// </summary>
public sealed class ScrollView : Widget, IScroller
{
    private const float Friction = 4, SpringBack = 14, WheelStep = 90;
    /// <summary>How soon it forgets how fast the finger was.</summary>
    private const float Grip = 30;

    private float _offset, _speed, _target = float.NaN;
    private float _dragged;
    private float _length;
    private bool _held;
    private float _barShown;

    public ScrollView(bool horizontal = false)
    {
        Horizontal = horizontal;
        BlocksInput = true;
        // Room for the bar.
        Padding = horizontal ? new(0, 0, 0, 16) : new(0, 0, 16, 0);
    }

    public bool Horizontal { get; }
    public bool CanScroll => Furthest > 0.5f;

    /// <summary>What keys or gamepad reached in it last.</summary>
    internal Widget? LastFocus { get; set; }

    /// <summary>How far it is scrolled: 0 at the start, 1 at the end.</summary>
    public float Position
    {
        get => Furthest <= 0 ? 0 : _offset / Furthest;
        set
        {
            _offset = Math.Clamp(value, 0, 1) * Furthest;
            Relayout();
        }
    }

    private float Window => Horizontal ? Size.X : Size.Y;
    private float Furthest => MathF.Max(0, _length - Window);
    public override bool ShowsOnlyInside => true;
    bool IPressable.YieldsToScrolling => false;

    protected override Vector2 MeasureContent(Vector2 room) => base.MeasureContent(Endless(room));

    protected override void Arrange(Rect content)
    {
        var room = Endless(content.Size);
        _length = 0;
        foreach (var child in this)
        {
            if (!child.Visible) continue;
            var size = child.Measure(room);
            var length = Horizontal ? size.X + Padding.Across : size.Y + Padding.Down;
            _length = MathF.Max(_length, length);
            size = Horizontal ? new(size.X, content.Height) : new(content.Width, size.Y);
            var at = content.Position;
            if (Horizontal && Mirrored) at.X = content.Right - size.X;
            child.Place(new(at, size), Mirrored);
        }
        if (!_held) _offset = Math.Clamp(_offset, 0, Furthest);
        MoveContent();
    }

    private Vector2 Endless(Vector2 room) => Horizontal ? room with { X = float.PositiveInfinity } : room with { Y = float.PositiveInfinity };

    private void MoveContent()
    {
        var shift = Horizontal ? new Vector2(Mirrored ? _offset : -_offset, 0) : new Vector2(0, -_offset);
        foreach (var child in this) child.Shift = shift;
    }

    public void Stop() => (_speed, _target) = (0, float.NaN);

    public void OnPressed(Press press)
    {
        _held = true;
        Stop();
    }

    public void OnDragged(Press press)
    {
        var moved = Horizontal ? Mirrored ? press.Moved.X : -press.Moved.X : -press.Moved.Y;
        // Beyond the ends it follows half-heartedly.
        if (_offset < 0 || _offset > Furthest) moved *= 0.4f;
        _offset += moved;
        _dragged += moved;
        MoveContent();
    }

    public void OnReleased(Press press, bool inside) => _held = false;
    public void OnCancelled() => _held = false;

    bool IScroller.Follows(Vector2 drag) => Horizontal == MathF.Abs(drag.X) >= MathF.Abs(drag.Y);

    public void Wheel(float steps, Vector2 at)
    {
        _target = Math.Clamp((float.IsNaN(_target) ? _offset : _target) - steps * WheelStep, 0, Furthest);
        _speed = 0;
    }

    /// <summary>It glides somewhere, or is held.</summary>
    public bool IsMoving => _held || !float.IsNaN(_target);

    /// <summary>Scrolls until a widget inside stands where reading begins.</summary>
    public void BringToStart(Widget inside)
    {
        var at = ToLocal(inside.ToCanvas(default));
        var away = !Horizontal ? at.Y : Mirrored ? Window - at.X - inside.Size.X : at.X;
        _target = Math.Clamp(_offset + away, 0, Furthest);
        _speed = 0;
    }

    /// <summary>Scrolls until a widget inside can be seen whole.</summary>
    public void Reveal(Widget inside)
    {
        var at = ToLocal(inside.ToCanvas(default));
        var (low, length) = Horizontal ? (at.X, inside.Size.X) : (at.Y, inside.Size.Y);
        const float Air = 24;
        var move = low < Air ? low - Air : MathF.Max(0, low + length + Air - Window);
        if (Horizontal && Mirrored) move = -move;
        if (move != 0) _target = Math.Clamp(_offset + move, 0, Furthest);
    }

    public bool Holds(Widget? widget)
    {
        while (widget is not null && widget != this) widget = widget.Parent;
        return widget is not null;
    }

    /// <summary>Whether the middle of a widget inside is in sight.</summary>
    public bool Shows(Widget inside) => Inside.Contains(ToLocal(inside.CentreOnCanvas));

    protected override void OnFrame(float seconds)
    {
        var before = _offset;
        // Let go, it glides on as fast as the finger was, which may also have come to rest.
        if (_held && seconds > 0) _speed += (_dragged / seconds - _speed) * Share(Grip);
        _dragged = 0;
        if (!float.IsNaN(_target))
        {
            _offset += (_target - _offset) * Share(SpringBack);
            if (MathF.Abs(_target - _offset) < 0.5f) _target = float.NaN;
        }
        else if (!_held)
        {
            _offset += _speed / Friction * Share(Friction);
            _speed -= _speed * Share(Friction);
            if (MathF.Abs(_speed) < 4) _speed = 0;
            var inside = Math.Clamp(_offset, 0, Furthest);
            if (inside != _offset)
            {
                _speed = 0;
                _offset = MathF.Abs(inside - _offset) < 0.5f ? inside : _offset + (inside - _offset) * Share(SpringBack);
            }
        }
        _barShown = _offset != before || _held ? 1.6f : MathF.Max(0.8f, _barShown - seconds);
        if (_offset != before) MoveContent();

        // The same way in the same time, whatever the rate of frames.
        float Share(float sharpness) => 1 - MathF.Exp(-sharpness * seconds);
    }

    protected override void PaintChildren(Painter painter)
    {
        // Sideways there is room for outlines, and for buttons that swell.
        const float Air = 8;
        var outside = painter.ClipTo(Horizontal ? new(0, -Air, Size.X, Size.Y + 2 * Air) : new(-Air, 0, Size.X + 2 * Air, Size.Y));
        if (painter.Clip is { Width: > 0, Height: > 0 }) base.PaintChildren(painter);
        painter.Clip = outside;
    }

    protected override void PaintOver(Painter painter)
    {
        if (!CanScroll) return;
        const float Thickness = 8;
        var length = MathF.Max(36, Window * Window / _length);
        var at = Math.Clamp(_offset / Furthest, 0, 1) * (Window - length);
        var bar = Horizontal
            ? new Rect(Mirrored ? Size.X - at - length : at, Size.Y - Thickness, length, Thickness)
            : new Rect(Mirrored ? 0 : Size.X - Thickness, at, Thickness, length);
        painter.Boxes.Draw(painter, bar, new(Theme.Ink) { Radius = 4, OutlineWidth = 0 }, Color.White.Fade(0.5f * MathF.Min(1, _barShown)));
    }
}
