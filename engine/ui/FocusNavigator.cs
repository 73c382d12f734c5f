using Engine.Input;

namespace Engine.UI;

/// <summary>A widget that keys and gamepad can reach.</summary>
public interface IFocusable
{
    void OnSubmit();

    /// <summary>Off where another widget leads the keys to it.</summary>
    bool ReachedByKeys => true;

    /// <summary>Left (-1) or right (1) while focused; true when it changed something, else the focus moves on.</summary>
    bool OnAdjust(int direction) => false;
}

/// <summary>Moves through the buttons of the front panel with keys or gamepad, towards what lies nearest in that direction.</summary>
internal sealed class FocusNavigator
{
    private const float RepeatAfter = 0.4f, RepeatEvery = 0.11f;
    /// <summary>Seconds for which keys of the game don't answer: a panel that comes up while he plays must neither be answered by his next jump nor closed by his next dash.</summary>
    private const float StillPlaying = 0.4f;

    private readonly Canvas _canvas;
    private readonly (InputAction Action, Vector2 Way)[] _ways;
    private readonly InputAction _submit, _submitInPlay, _cancel, _cancelInPlay;
    private readonly List<Widget> _candidates = [];
    private Screen? _screen;
    private InputAction? _moving;
    private float _untilRepeat;
    private double _time, _interrupted = double.NegativeInfinity;
    private Vector2 _place;

    public FocusNavigator(Canvas canvas)
    {
        _canvas = canvas;
        var input = canvas.Input;
        _ways =
        [
            (input.Action("menu up", Control.Up, Control.W, Control.PadUp, Control.PadLeftStickUp), new(0, -1)),
            (input.Action("menu down", Control.Down, Control.S, Control.PadDown, Control.PadLeftStickDown), new(0, 1)),
            (input.Action("menu left", Control.Left, Control.A, Control.PadLeft, Control.PadLeftStickLeft), new(-1, 0)),
            (input.Action("menu right", Control.Right, Control.D, Control.PadRight, Control.PadLeftStickRight), new(1, 0)),
        ];
        _submit = input.Action("menu submit", Control.Enter);
        _submitInPlay = input.Action("menu submit in play", Control.Space, Control.PadSouth);
        _cancel = input.Action("menu back", Control.Escape);
        _cancelInPlay = input.Action("menu back in play", Control.PadEast);
    }

    public Widget? Current { get; private set; }

    /// <summary>A panel behind another keeps it until it is in front again. What stands in no panel never has it.</summary>
    public void Focus(Widget? widget)
    {
        var screen = widget;
        while (screen is not null and not Screen) screen = screen.Parent;
        if (screen is Screen behind && behind != _screen) behind.LastFocus = widget;
        else if (screen is not null || widget is null) Set(widget);
    }

    private void Set(Widget? widget)
    {
        if (Current == widget) return;
        Current = widget;
        for (var view = widget?.Parent; view is not null; view = view.Parent)
        {
            if (view is not ScrollView list) continue;
            list.Reveal(widget!);
            list.LastFocus = widget;
        }
    }

    public void Update(float seconds)
    {
        _time += seconds;
        var screen = _canvas.TopScreen;
        if (screen != _screen)
        {
            if (_screen is null) _interrupted = _canvas.Input.WasPressed ? double.NegativeInfinity : _time;
            else (_screen.LastFocus, _screen.LastFocusPlace) = (Current, _place);
            _screen = screen;
            _place = screen?.LastFocusPlace ?? default;
            _moving = null;
            Set(screen?.LastFocus ?? screen?.FirstFocus);
        }
        if (screen is null) return;
        // What he pressed may be gone by that; he goes on where it was.
        if (Current is { VisibleInTree: false } or { InteractableInTree: false }) Set(FindNearest(screen, _place));
        if (Current is not null) _place = Current.CentreOnCanvas;

        if (_time - _interrupted < StillPlaying && (_cancelInPlay.Take() || _submitInPlay.Take())) return;
        if (_cancel.Take() || _cancelInPlay.Take())
        {
            screen.Back();
            return;
        }
        if (Current is not null && (_submit.Take() || _submitInPlay.Take()))
        {
            (Current as IFocusable)?.OnSubmit();
            return;
        }
        if (_canvas.TabLeft.Pressed || _canvas.TabRight.Pressed)
        {
            if (Find<Tabs>(screen) is { } tabs) tabs.Step(_canvas.TabRight.Pressed == _canvas.RightToLeft ? -1 : 1);
            return;
        }
        foreach (var (action, way) in _ways)
        {
            // Only what was pressed here counts: the hero may still be running when a panel opens.
            if (!action.Held || (!action.Pressed && action != _moving)) continue;
            if (action.Pressed) (_moving, _untilRepeat) = (action, RepeatAfter);
            else if ((_untilRepeat -= seconds) > 0) return;
            else _untilRepeat = RepeatEvery;
            Move(screen, way);
            return;
        }
    }

    private Widget? FindNearest(Screen screen, Vector2 place)
    {
        _candidates.Clear();
        Collect(screen);
        return _candidates.MinBy(widget => Vector2.DistanceSquared(widget.CentreOnCanvas, place));
    }

    private void Move(Screen screen, Vector2 way)
    {
        if (way.X != 0 && Current is IFocusable focusable && focusable.OnAdjust((int)way.X)) return;
        _candidates.Clear();
        Collect(screen);
        if (_candidates.Count == 0) return;
        if (Current is null)
        {
            Set(_candidates.Find(widget => widget == screen.FirstFocus) ?? _candidates[0]);
            return;
        }

        var from = Current.CentreOnCanvas;
        Widget? best = null;
        var bestCost = float.MaxValue;
        foreach (var candidate in _candidates)
        {
            if (candidate == Current) continue;
            // Measured between the near borders, so that a wide button is as close as it looks.
            var gap = Gap(Current, candidate);
            var ahead = Vector2.Dot(candidate.CentreOnCanvas - from, way);
            if (ahead < 4 || Vector2.Dot(gap, way) < 0) continue;
            var aside = MathF.Abs(way.X != 0 ? gap.Y : gap.X);
            // A gap to the side and none ahead: a neighbour in an uneven row is not below, and what stands above an edge is not beside it.
            if (aside > 0 && Vector2.Dot(gap, way) == 0) continue;
            var offCentre = MathF.Abs(way.X != 0 ? candidate.CentreOnCanvas.Y - from.Y : candidate.CentreOnCanvas.X - from.X);
            var cost = MathF.Abs(Vector2.Dot(gap, way)) + aside * 3 + offCentre * 0.1f;
            // Buttons breathe, so half a unit decides nothing: of two that are as near, the first one is meant each time.
            if (cost > bestCost - 0.5f) continue;
            (best, bestCost) = (candidate, cost);
        }
        if (best is null)
        {
            // Where there is nothing more to press there may still be something to read.
            if (way.Y != 0) Find<ScrollView>(screen, static list => list is { Horizontal: false, CanScroll: true })?.Wheel(-way.Y, default);
            return;
        }
        Set(WhereHeLeft(best));
        _canvas.Play(UiSound.Focus);
    }

    /// <summary>Who comes back into a list goes on at what he had there, as long as he sees it.</summary>
    private Widget WhereHeLeft(Widget entered)
    {
        for (var view = entered.Parent; view is not null; view = view.Parent)
        {
            if (view is not ScrollView { LastFocus: { } last } list) continue;
            return !list.Holds(Current) && _candidates.Contains(last) && list.Shows(last) ? last : entered;
        }
        return entered;
    }

    private static T? Find<T>(Widget widget, Func<T, bool>? suits = null) where T : Widget
    {
        if (!widget.Visible) return null;
        if (widget is T found && suits?.Invoke(found) != false) return found;
        foreach (var child in widget)
            if (Find(child, suits) is { } inside) return inside;
        return null;
    }

    private void Collect(Widget widget)
    {
        if (!widget.Visible || !widget.Interactable) return;
        if (widget is IFocusable { ReachedByKeys: true }) _candidates.Add(widget);
        foreach (var child in widget) Collect(child);
    }

    private static Vector2 Gap(Widget from, Widget to)
    {
        var (a, b) = (new Rect(from.ToCanvas(default), from.Size), new Rect(to.ToCanvas(default), to.Size));
        return new(Apart(a.X, a.Right, b.X, b.Right), Apart(a.Y, a.Bottom, b.Y, b.Bottom));

        static float Apart(float low, float high, float otherLow, float otherHigh) =>
            otherLow >= high ? otherLow - high : low >= otherHigh ? otherHigh - low : 0;
    }

    private static readonly BoxStyle Ring = new(Color.Clear) { Outline = Theme.Gold, OutlineWidth = 5, Radius = 28 };
    private static readonly BoxStyle RingBorder = Ring with { Outline = Theme.Ink, OutlineWidth = 9, Radius = 30 };

    /// <summary>A breathing ring, only for players who steer without a pointer.</summary>
    public void Draw(Painter painter)
    {
        if (Current is not { VisibleInTree: true } widget || _canvas.Input.LastDevice is Device.Mouse or Device.Touch) return;
        var breath = 6 + 2 * MathF.Sin((float)(_time % 1000) * 5);
        var rect = new Rect(widget.ToCanvas(default), widget.ToCanvas(widget.Size) - widget.ToCanvas(default)).Grow(breath);
        painter.Boxes.Draw(painter, rect.Grow(2), RingBorder, Color.White);
        painter.Boxes.Draw(painter, rect, Ring, Color.White);
    }
}
