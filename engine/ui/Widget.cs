using System.Collections;

namespace Engine.UI;

/// <summary>
/// A rectangle on the screen with others inside it. A screen is built as one expression:
/// <code>
/// new Panel
/// {
///     new Label("Paint shop", TextStyle.Heading),
///     new Button("Paint", () => shop.Paint()),
/// }.At(Anchor.Centre).Sized(480, 320)
/// </code>
/// Layout gives the size and the place at rest; Shift, Scale, Turn and Alpha move it from there and cost no layout.
/// </summary>
public class Widget : IDestroyable, IEnumerable<Widget>
{
    private readonly List<Widget> _children = [];
    private bool _visible = true;

    public string? Name { get; set; }
    public Widget? Parent { get; private set; }
    public IReadOnlyList<Widget> Children => _children;
    public bool IsDestroyed { get; private set; }

    /// <summary>The canvas it hangs in, if any.</summary>
    public virtual Canvas? Host => Parent?.Host;

    // Placing. Change these through the sentences in Placing, or call Relayout.

    /// <summary>A fixed size; NaN means as large as the content.</summary>
    public float Width { get; set; } = float.NaN;
    public float Height { get; set; } = float.NaN;
    public Anchor Anchor { get; set; }
    public Vector2 Offset { get; set; }
    public bool FillsWidth { get; set; }
    public bool FillsHeight { get; set; }
    public Insets Padding { get; set; }

    /// <summary>Its share of the room left over in a row or column.</summary>
    public float Grow { get; set; }

    /// <summary>Whether right-to-left languages mirror its place and what is inside; null asks the parent.</summary>
    public bool? Mirrors { get; set; }

    /// <summary>Where layout put it, in the parent's units.</summary>
    public Rect Bounds { get; private set; }
    public Vector2 Size => Bounds.Size;
    public Rect Inside => new(Vector2.Zero, Size);
    public bool Mirrored { get; private set; }

    // Looks that cost no layout.

    public float Alpha { get; set; } = 1;
    internal Tween? Fade { get; set; }
    public Vector2 Shift { get; set; }
    public float Scale { get; set; } = 1;
    public float Turn { get; set; }
    public Vector2 Pivot { get; set; } = new(0.5f);

    public bool Visible
    {
        get => _visible;
        set
        {
            if (_visible == value) return;
            _visible = value;
            Relayout();
        }
    }

    // Input.

    /// <summary>Off greys out buttons, for this widget and all inside.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Pointers do not reach what lies behind.</summary>
    public bool BlocksInput { get; set; }

    /// <summary>Pointers go through this widget and all inside, as through a group that is only for show.</summary>
    public bool PassesInput { get; set; }

    /// <summary>What it hides of all that lies behind, in its own units; null for one that only holds others.</summary>
    public virtual Rect? Covers => null;

    /// <summary>What reaches beyond its edges is neither seen nor touched.</summary>
    public virtual bool ShowsOnlyInside => false;

    public bool InteractableInTree => Interactable && (Parent?.InteractableInTree ?? true);
    public bool VisibleInTree => _visible && !IsDestroyed && (Parent?.VisibleInTree ?? Host is not null);

    public virtual void Add(Widget child)
    {
        child.Parent?._children.Remove(child);
        child.Parent = this;
        _children.Add(child);
        // It may have been made in another language.
        if (Host is not null) child.TellLanguageChanged();
        Relayout();
    }

    /// <summary>Takes it out of its parent; it may be added elsewhere.</summary>
    public void Remove()
    {
        if (Parent is null) return;
        Parent._children.Remove(this);
        Parent.Relayout();
        Parent = null;
    }

    /// <summary>Takes it away for good, with all inside; its tweens end.</summary>
    public void Destroy()
    {
        Remove();
        MarkDestroyed();
    }

    public void Clear()
    {
        while (_children.Count > 0) _children[^1].Destroy();
    }

    /// <summary>Draws it after its siblings.</summary>
    public void ToFront()
    {
        if (Parent is not { } parent || parent._children[^1] == this) return;
        parent._children.Remove(this);
        parent._children.Add(this);
        parent.Relayout();
    }

    /// <summary>Draws it before its siblings, which then take the presses.</summary>
    public void ToBack()
    {
        if (Parent is not { } parent || parent._children[0] == this) return;
        parent._children.Remove(this);
        parent._children.Insert(0, this);
        parent.Relayout();
    }

    public T? Find<T>(string? name = null) where T : Widget
    {
        foreach (var child in _children)
        {
            if (child is T match && (name is null || child.Name == name)) return match;
            if (child.Find<T>(name) is { } deeper) return deeper;
        }
        return null;
    }

    public void Relayout() => Host?.LayoutChanged();

    protected void Sound(UiSound sound) => Host?.Play(sound);

    // Layout.

    /// <summary>The size it would like, given so much room.</summary>
    public Vector2 Measure(Vector2 room)
    {
        var inner = new Vector2(float.IsNaN(Width) ? room.X : Width, float.IsNaN(Height) ? room.Y : Height);
        inner = Vector2.Max(Vector2.Zero, inner - new Vector2(Padding.Across, Padding.Down));
        var content = !float.IsNaN(Width) && !float.IsNaN(Height) ? default
            : MeasureContent(inner) + new Vector2(Padding.Across, Padding.Down);
        return new(float.IsNaN(Width) ? content.X : Width, float.IsNaN(Height) ? content.Y : Height);
    }

    public void Place(Rect bounds, bool mirrored)
    {
        Bounds = bounds;
        Mirrored = Host is { RightToLeft: true } && (Mirrors ?? mirrored);
        Arrange(Inside.Shrink(Mirrored ? Padding.Mirrored : Padding));
    }

    protected virtual Vector2 MeasureContent(Vector2 room)
    {
        var size = Vector2.Zero;
        foreach (var child in _children)
        {
            if (child.Visible) size = Vector2.Max(size, child.Measure(room) + Vector2.Abs(child.Offset));
        }
        return size;
    }

    protected virtual void Arrange(Rect content)
    {
        foreach (var child in _children)
        {
            if (child.Visible) ArrangeFreely(child, content);
        }
    }

    /// <summary>Puts a child by its anchor: the same point of both rectangles meets, moved by the offset.</summary>
    protected void ArrangeFreely(Widget child, Rect content)
    {
        var wish = child.Measure(content.Size);
        var size = new Vector2(child.FillsWidth ? content.Width : wish.X, child.FillsHeight ? content.Height : wish.Y);
        var (anchor, offset) = (child.Anchor, child.Offset);
        if (Mirrored && child.Mirrors != false)
        {
            anchor = anchor.Mirrored;
            offset.X = -offset.X;
        }
        child.Place(new(content.Position + (content.Size - size) * new Vector2(anchor.X, anchor.Y) + offset, size), Mirrored);
    }

    // Drawing.

    /// <summary>What a press adds to the scale, apart from the scale that others set.</summary>
    protected virtual float Bounce => 1;

    /// <summary>From its own units to the parent's.</summary>
    public Matrix3x2 Pose
    {
        get
        {
            var scale = Scale * Bounce;
            if (scale == 1 && Turn == 0) return Matrix3x2.CreateTranslation(Bounds.Position + Shift);
            var pivot = Pivot * Size;
            return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(Turn)
                * Matrix3x2.CreateTranslation(pivot + Bounds.Position + Shift);
        }
    }

    /// <summary>Moves everything to where the next picture will show it.</summary>
    private protected void Settle()
    {
        if (!_visible) return;
        BeforeDraw();
        for (var i = 0; i < _children.Count; i++) _children[i].Settle();
    }

    internal void Draw(Painter painter)
    {
        if (!_visible) return;
        if (Alpha <= 0.002f || Scale == 0) return;
        var (transform, alpha) = (painter.Transform, painter.Alpha);
        painter.Transform = Pose * transform;
        painter.Alpha = alpha * Alpha;
        Paint(painter);
        PaintChildren(painter);
        PaintOver(painter);
        painter.Transform = transform;
        painter.Alpha = alpha;
    }

    /// <summary>The last moment to move it, when the cameras have settled.</summary>
    protected virtual void BeforeDraw() { }
    protected virtual void Paint(Painter painter) { }
    protected virtual void PaintOver(Painter painter) { }

    protected virtual void PaintChildren(Painter painter)
    {
        for (var i = 0; i < _children.Count; i++) _children[i].Draw(painter);
    }

    // Frames and events.

    internal void Advance(float seconds)
    {
        if (!_visible) return;
        OnFrame(seconds);
        for (var i = 0; i < _children.Count; i++) _children[i].Advance(seconds);
    }

    /// <summary>Called in each frame while visible, in real time.</summary>
    protected virtual void OnFrame(float seconds) { }

    internal void TellLanguageChanged()
    {
        OnLanguageChanged();
        for (var i = 0; i < _children.Count; i++) _children[i].TellLanguageChanged();
    }

    protected virtual void OnLanguageChanged() { }

    /// <summary>The front-most widget that stops a pointer at this point, given in the parent's units.</summary>
    internal Widget? Hit(Vector2 point)
    {
        if (!_visible || PassesInput || Alpha <= 0.002f || !Matrix3x2.Invert(Pose, out var inverse)) return null;
        point = Vector2.Transform(point, inverse);
        if (ShowsOnlyInside && !Inside.Contains(point)) return null;
        for (var i = _children.Count - 1; i >= 0; i--)
        {
            if (_children[i].Hit(point) is { } hit) return hit;
        }
        return BlocksInput && Inside.Contains(point) ? this : null;
    }

    /// <summary>From canvas units to its own.</summary>
    public Vector2 ToLocal(Vector2 canvasPoint)
    {
        if (Parent is not null) canvasPoint = Parent.ToLocal(canvasPoint);
        return Matrix3x2.Invert(Pose, out var inverse) ? Vector2.Transform(canvasPoint, inverse) : default;
    }

    /// <summary>From its own units to those of the canvas, as when coins fly to a counter.</summary>
    public Vector2 ToCanvas(Vector2 point)
    {
        point = Vector2.Transform(point, Pose);
        return Parent?.ToCanvas(point) ?? point;
    }

    /// <summary>The same for all of it, unless it is turned.</summary>
    public Rect OnCanvas
    {
        get
        {
            var corner = ToCanvas(default);
            return new(corner, ToCanvas(Size) - corner);
        }
    }

    public Vector2 CentreOnCanvas => ToCanvas(Size / 2);

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        OnDestroyed();
        foreach (var child in _children) child.MarkDestroyed();
    }

    protected virtual void OnDestroyed() { }

    public List<Widget>.Enumerator GetEnumerator() => _children.GetEnumerator();
    IEnumerator<Widget> IEnumerable<Widget>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();
}
