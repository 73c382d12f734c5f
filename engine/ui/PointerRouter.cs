using Engine.Input;

namespace Engine.UI;

/// <summary>A press by mouse or finger, in canvas units.</summary>
public readonly record struct Press(int Pointer, Vector2 Position, Vector2 Start, Vector2 Moved);

/// <summary>A widget that answers to presses.</summary>
public interface IPressable
{
    /// <summary>Whether a scroll view around it may take over when the pointer moves.</summary>
    bool YieldsToScrolling => true;

    /// <summary>Whether further fingers count as well, as for zooming; else a second one changes nothing.</summary>
    bool TakesManyPointers => false;

    void OnPressed(Press press);
    void OnDragged(Press press) { }
    void OnReleased(Press press, bool inside);

    /// <summary>The press ended without being meant: the view scrolled, or the widget vanished.</summary>
    void OnCancelled() { }
    void OnHovered(bool hovered) { }
}

/// <summary>A view that moves its content when it is dragged, even by a button on it, or when the wheel turns.</summary>
public interface IScroller : IPressable
{
    bool CanScroll => true;
    bool Follows(Vector2 drag);
    void Wheel(float steps, Vector2 at);
    void Stop();
}

/// <summary>Gives each pointer to the widget under it, and keeps it there until it lets go.</summary>
internal sealed class PointerRouter(Canvas canvas)
{
    private const float DragStartsAfter = 10;

    private sealed class Track
    {
        public Vector2 Start, Last;
        public bool Down;
        public Widget? Under;
        public IPressable? Holder;
        public bool Scrolling;
    }

    private readonly Dictionary<int, Track> _tracks = [];
    private readonly List<int> _gone = [];
    private Widget? _hovered;

    public void Update()
    {
        var input = canvas.Input;
        for (var i = 0; i < input.Pointers.Count; i++) Follow(input.Pointers[i]);

        _gone.Clear();
        foreach (var id in _tracks.Keys)
        {
            if (!Contains(input.Pointers, id)) _gone.Add(id);
        }
        foreach (var id in _gone)
        {
            var track = _tracks[id];
            if (track.Down) LetGo(id, track, track.Last);
            if (id == Pointer.Mouse) Hover(null);
            _tracks.Remove(id);
        }
    }

    private static bool Contains(IReadOnlyList<Pointer> pointers, int id)
    {
        for (var i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].Id == id) return true;
        }
        return false;
    }

    private void Follow(Pointer pointer)
    {
        if (!_tracks.TryGetValue(pointer.Id, out var track)) _tracks[pointer.Id] = track = new();
        var at = pointer.Position / canvas.PixelsPerUnit;

        if (track.Holder is Widget { VisibleInTree: false } or Widget { InteractableInTree: false })
        {
            track.Holder.OnCancelled();
            track.Holder = null;
        }
        if (pointer.Down && !track.Down) PressDown(pointer.Id, track, at);
        else if (pointer.Down) Drag(pointer.Id, track, at);
        else if (track.Down) LetGo(pointer.Id, track, at);
        track.Down = pointer.Down;
        track.Last = at;

        if (pointer.Id != Pointer.Mouse) return;
        if (!pointer.Down) Hover(canvas.Hit(at));
        if (canvas.Input.Wheel != 0 && Scroller(canvas.Hit(at), null) is { } view)
        {
            view.Wheel(canvas.Input.Wheel, at);
            canvas.Input.UseWheel();
        }
    }

    private void PressDown(int id, Track track, Vector2 at)
    {
        track.Start = at;
        track.Scrolling = false;
        track.Under = canvas.Hit(at);
        track.Holder = null;
        if (track.Under is null) return;

        // The click belongs to the screen: the hero does not shoot as well.
        if (id == Pointer.Mouse) canvas.Input.Use(Control.MouseLeft);
        Scroller(track.Under, null)?.Stop();
        var pressable = track.Under;
        while (pressable is not null and not IPressable) pressable = pressable.Parent;
        if (pressable is not { InteractableInTree: true } || IsHeld(pressable)) return;
        track.Holder = (IPressable)pressable;
        track.Holder.OnPressed(new(id, at, at, default));
    }

    private bool IsHeld(Widget widget)
    {
        foreach (var track in _tracks.Values)
        {
            if (track.Holder == widget) return !track.Holder.TakesManyPointers;
        }
        return false;
    }

    private void Drag(int id, Track track, Vector2 at)
    {
        var press = new Press(id, at, track.Start, at - track.Last);
        if (!track.Scrolling && track.Holder?.YieldsToScrolling != false && Vector2.Distance(at, track.Start) > DragStartsAfter)
        {
            track.Scrolling = true;
            if (Scroller(track.Under, at - track.Start) is { } view)
            {
                track.Holder?.OnCancelled();
                track.Holder = view;
                view.OnPressed(press);
            }
        }
        if (press.Moved != default) track.Holder?.OnDragged(press);
    }

    private void LetGo(int id, Track track, Vector2 at)
    {
        var holder = track.Holder;
        track.Holder = null;
        track.Under = null;
        track.Down = false;
        if (holder is not Widget widget) return;
        // Its first press may tell that he plays by pointer now: what makes room for his buttons then slides away under it.
        var stays = Vector2.Distance(at, track.Start) <= DragStartsAfter;
        holder.OnReleased(new(id, at, track.Start, at - track.Last), stays || widget.Inside.Contains(widget.ToLocal(at)));
    }

    private void Hover(Widget? widget)
    {
        while (widget is not null and not IPressable) widget = widget.Parent;
        if (widget == _hovered) return;
        (_hovered as IPressable)?.OnHovered(false);
        _hovered = widget;
        if (widget is { InteractableInTree: true }) ((IPressable)widget).OnHovered(true);
    }

    /// <summary>The nearest view that moves the way of the drag; without a drag, just the nearest one.</summary>
    private static IScroller? Scroller(Widget? widget, Vector2? drag)
    {
        for (; widget is not null; widget = widget.Parent)
        {
            if (widget is IScroller { CanScroll: true } view && (drag is null || view.Follows(drag.Value))) return view;
        }
        return null;
    }
}
