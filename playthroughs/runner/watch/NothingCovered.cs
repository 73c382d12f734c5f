using Engine.UI;
using Game;
using Game.Testing;

namespace Playthroughs;

/// <summary>Nothing that is to be read is covered, or cut by the screen's edge, for longer than a moment.</summary>
internal sealed class NothingCovered : IRule
{
    private const float Moment = 1, BetweenLooks = 0.2f;
    private const float HardlySeen = 0.5f;
    /// <summary>Letters touch, and a badge sits on its icon's corner.</summary>
    private const float LettersTouch = 4, TouchedWords = 0.06f, TouchedIcon = 0.5f, Air = 0.18f;

    /// <param name="IsRead">Words, or what is on a button.</param>
    private readonly record struct Seen(Widget Widget, Rect Place, bool IsRead);

    private readonly List<Seen> _seen = [];
    private readonly Dictionary<(Widget Read, Widget Cover), float> _covered = [], _before = [];
    private float _untilLook;

    public string? Look(float seconds)
    {
        if ((_untilLook -= seconds) > 0) return null;
        _untilLook += BetweenLooks;
        var canvas = GameWindow.Canvas;
        canvas.SettleAll();
        _seen.Clear();
        Collect(canvas, 1, canvas.Inside.Grow(float.MaxValue / 4), onButton: false);
        return Compare(canvas);
    }

    /// <summary>All that is painted, from back to front.</summary>
    private void Collect(Widget widget, float alpha, Rect clip, bool onButton)
    {
        alpha *= widget.Alpha;
        if (!widget.Visible || widget.Name == DebugOverlay.Name || alpha < HardlySeen || widget.Scale <= 0) return;
        // A sign over something in the world comes and goes with it, as the thing itself does, and a map he moves himself.
        if (widget is WorldMark { Readable: null } or ZoomView) return;
        onButton |= widget is PressableWidget or HoldButton;
        if (widget.Covers is { } covers && PlaceOf(covers, widget).Intersect(clip) is { Width: > 0, Height: > 0 } place)
        {
            // A panel, or a curtain, hides everything on purpose.
            if (Holds(place, GameWindow.Canvas.Inside)) _seen.Clear();
            else _seen.Add(new(widget, widget is Label ? Letters(place) : place, widget is Label || widget is Icon && onButton));
        }
        if (widget.ShowsOnlyInside) clip = clip.Intersect(widget.OnCanvas);
        foreach (var child in widget) Collect(child, alpha, clip, onButton);
    }

    private string? Compare(Canvas canvas)
    {
        _before.Clear();
        foreach (var (pair, time) in _covered) _before[pair] = time;
        _covered.Clear();
        string? complaint = null;
        for (var i = 0; i < _seen.Count; i++)
        {
            var read = _seen[i];
            if (!read.IsRead) continue;
            if (read.Widget is Label && !Holds(canvas.Inside, read.Place)) Note(read.Widget, canvas);
            for (var j = i + 1; j < _seen.Count; j++)
                if (Hides(_seen[j], read)) Note(read.Widget, _seen[j].Widget);
        }
        return complaint;

        void Note(Widget read, Widget cover)
        {
            var time = _covered[(read, cover)] = _before.GetValueOrDefault((read, cover)) + BetweenLooks;
            if (time > Moment) complaint ??= cover == canvas ? $"the screen's edge cuts {Name(read)}" : $"{Name(cover)} covers {Name(read)}";
        }
    }

    private static bool Hides(Seen cover, Seen read)
    {
        var both = read.Place.Intersect(cover.Place);
        if (both.Width < LettersTouch || both.Height < LettersTouch) return false;
        var share = both.Width * both.Height / (read.Place.Width * read.Place.Height);
        return read.Widget is Label ? share > TouchedWords : share > TouchedIcon && cover.Widget is not (Label or Icon);
    }

    /// <summary>Without the air above and below each line.</summary>
    private static Rect Letters(Rect line) => line with { Y = line.Y + line.Height * Air, Height = line.Height * (1 - 2 * Air) };

    private static bool Holds(Rect outer, Rect inner) =>
        inner.X > outer.X - LettersTouch && inner.Y > outer.Y - LettersTouch && inner.Right < outer.Right + LettersTouch && inner.Bottom < outer.Bottom + LettersTouch;

    private static Rect PlaceOf(Rect covered, Widget widget)
    {
        var corner = widget.ToCanvas(covered.Position);
        return new(corner, widget.ToCanvas(covered.Position + covered.Size) - corner);
    }

    /// <summary>By its words, and by whatever it belongs to.</summary>
    private static string Name(Widget widget)
    {
        var words = (widget as Label ?? widget.Find<Label>())?.Text.Now.ReplaceLineEndings(" ");
        var owner = widget;
        while (owner is { Name: null, Parent: { } parent }) owner = parent;
        return $"{widget.GetType().Name} \"{words ?? (widget as Icon)?.Drawing}\" ({owner.Name})";
    }
}
