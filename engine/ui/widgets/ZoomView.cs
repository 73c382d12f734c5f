namespace Engine.UI;

/// <summary>
/// A large picture to wander over, such as a map: dragged, and zoomed by wheel or two fingers. What is added lies on the
/// picture and grows with it; marks stand on a point of it and keep their size.
/// </summary>
public sealed class ZoomView : Widget, IScroller
{
    private const float TapLength = 8, WheelFactor = 1.18f, Glide = 12;

    private static readonly BoxStyle Border = new(Color.Clear) { Radius = 8, OutlineWidth = 4 };

    private readonly Widget _content;
    private readonly Widget _marks = new Widget().Filling();
    private readonly Dictionary<int, Vector2> _fingers = [];
    private float _zoom = 1, _targetZoom = 1;
    private Vector2 _centre, _targetCentre;
    private bool _tap;

    public ZoomView(float width, float height)
    {
        BlocksInput = true;
        Mirrors = false;
        _content = new Widget { Pivot = default }.Sized(width, height);
        base.Add(_content);
        base.Add(_marks);
        _centre = _targetCentre = new Vector2(width, height) / 2;
    }

    public float MostZoom { get; init; } = 4;

    /// <summary>Off for a picture that covers the whole screen.</summary>
    public bool Framed { get; init; } = true;

    /// <summary>How far the picture's edge may come in, so that nothing stays hidden below what stands over the view.</summary>
    public Vector2 Margin { get; init; }

    /// <summary>The place of the picture in the middle of the view.</summary>
    public Vector2 Centre => _centre;

    /// <summary>1 shows the picture in its own size; it never gets smaller than the view.</summary>
    public float Zoom => _zoom;

    /// <summary>The player pointed at this place of the picture.</summary>
    public event Action<Vector2>? Tapped;

    public override bool ShowsOnlyInside => true;
    bool IPressable.YieldsToScrolling => false;
    bool IPressable.TakesManyPointers => true;
    bool IScroller.Follows(Vector2 drag) => true;

    public override void Add(Widget child) => _content.Add(child);

    public Mark AddMark(Widget mark, Vector2 at)
    {
        var standing = new Mark(this) { mark.At(Anchor.Centre) };
        standing.Point = at;
        _marks.Add(standing);
        return standing;
    }

    public void LookAt(Vector2 point, float? zoom = null, bool atOnce = false)
    {
        _targetZoom = LimitZoom(zoom ?? _targetZoom);
        _targetCentre = LimitCentre(point, _targetZoom);
        if (atOnce) (_zoom, _centre) = (_targetZoom, _targetCentre);
    }

    /// <summary>From its own units to a point of the picture.</summary>
    public Vector2 ToPicture(Vector2 local) => _centre + (local - Size / 2) / _zoom;

    public Vector2 FromPicture(Vector2 point) => Size / 2 + (point - _centre) * _zoom;

    public void OnPressed(Press press)
    {
        _fingers[press.Pointer] = ToLocal(press.Position);
        _tap = _fingers.Count == 1 && press.Position == press.Start;
        Stop();
    }

    public void OnDragged(Press press)
    {
        if (Vector2.Distance(press.Position, press.Start) > TapLength) _tap = false;
        var before = _fingers[press.Pointer];
        var now = _fingers[press.Pointer] = ToLocal(press.Position);
        if (_fingers.Count == 1)
        {
            LookAt(_centre - (now - before) / _zoom, atOnce: true);
            return;
        }
        foreach (var (id, other) in _fingers)
        {
            if (id == press.Pointer) continue;
            var factor = Vector2.Distance(now, other) / MathF.Max(1, Vector2.Distance(before, other));
            ZoomAround(other, _zoom * factor);
            (_zoom, _centre) = (_targetZoom, _targetCentre);
            return;
        }
    }

    public void OnReleased(Press press, bool inside)
    {
        _fingers.Remove(press.Pointer);
        if (_tap && inside) Tapped?.Invoke(ToPicture(ToLocal(press.Position)));
        _tap = false;
    }

    public void OnCancelled()
    {
        _fingers.Clear();
        _tap = false;
    }

    public void Stop() => (_targetZoom, _targetCentre) = (_zoom, _centre);

    public void Wheel(float steps, Vector2 at) => ZoomAround(ToLocal(at), _targetZoom * MathF.Pow(WheelFactor, steps));

    /// <summary>The place under the pointer stays there.</summary>
    private void ZoomAround(Vector2 local, float zoom)
    {
        zoom = LimitZoom(zoom);
        var under = ToPicture(local);
        LookAt(under - (local - Size / 2) / zoom, zoom);
    }

    private float LimitZoom(float zoom)
    {
        var least = MathF.Max(Size.X / _content.Width, Size.Y / _content.Height);
        return Math.Clamp(zoom, least, MathF.Max(least, MostZoom));
    }

    private Vector2 LimitCentre(Vector2 centre, float zoom)
    {
        var half = Vector2.Max(Vector2.Zero, Size / 2 - Margin) / zoom;
        return Vector2.Clamp(centre, half, Vector2.Max(half, new Vector2(_content.Width, _content.Height) - half));
    }

    protected override void Arrange(Rect content)
    {
        base.Arrange(content);
        LookAt(_targetCentre, _targetZoom, atOnce: true);
    }

    protected override void OnFrame(float seconds)
    {
        var pull = MathF.Min(1, seconds * Glide);
        _zoom += (_targetZoom - _zoom) * pull;
        _centre += (_targetCentre - _centre) * pull;
    }

    protected override void BeforeDraw()
    {
        _content.Scale = _zoom;
        _content.Shift = FromPicture(default);
    }

    protected override void PaintChildren(Painter painter)
    {
        var outside = painter.ClipTo(Inside);
        base.PaintChildren(painter);
        painter.Clip = outside;
    }

    protected override void PaintOver(Painter painter)
    {
        if (Framed) painter.Boxes.Draw(painter, Inside.Grow(3), Border, Color.White);
    }

    /// <summary>Holds something over a point of the picture.</summary>
    public sealed class Mark : Widget
    {
        private readonly ZoomView _view;

        internal Mark(ZoomView view) => _view = view;

        public Vector2 Point { get; set; }

        protected override void OnFrame(float seconds) => Shift = _view.FromPicture(Point) - Size / 2;
        protected override void BeforeDraw() => Shift = _view.FromPicture(Point) - Size / 2;
    }
}
