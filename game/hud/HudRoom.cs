using Engine.UI;

namespace Game.Hud;

/// <summary>
/// Who gives way to whom on the display. What the player handles or looks for keeps its place at the edges. What is
/// announced hangs in the upper middle, below whatever stands there already, and one thing at a time; it waits while a
/// panel or a ribbon lies over the whole picture. Short messages come after it, and below it. A neighbour's remark waits
/// until nothing else asks. The goals fade where any of these reaches them. What people in the street say goes wherever
/// there is room.
/// </summary>
public static class HudRoom
{
    private const float FadeTime = 0.3f, Smallest = 0.5f;
    private static readonly HudPlace[] Places = Enum.GetValues<HudPlace>();

    /// <summary>All that people's words keep clear of.</summary>
    public static IEnumerable<Widget> Taken
    {
        get
        {
            if (GameHud.Instance is { } hud)
                foreach (var place in Places)
                    if (IsThere(hud[place])) yield return hud[place];
            if (SnackBar.I?.Message is { } message && IsThere(message)) yield return message;
        }
    }

    /// <summary>Something goes right across the screen while anyone holds this. Whatever else there is to read comes afterwards.</summary>
    public static Holds Crossed { get; } = new();

    /// <summary>Short messages wait for it, also while it waits itself.</summary>
    public static bool IsAnnouncing => GameHud.Instance?[HudPlace.Announced] is { VisibleInTree: true, Size.Y: > 1 };

    /// <summary>For whoever goes on to a result, the next match or the way home: what the last one brought is told first.</summary>
    public static Wait Told => Wait.Until(static () => !IsAnnouncing);

    /// <summary>What is announced waits: behind a panel that darkens the street it would stand in the way of that panel's words.</summary>
    public static bool AnnouncesLater => Crossed.Any || GameWindow.Canvas.TopScreen is { Dim: > 0 };

    /// <summary>Something that comes for a while lies over this place, which is to make room for it.</summary>
    public static bool IsVisited(Widget place) => Hanging.AnyReaches(place) || Reaches(GameHud.Instance?[HudPlace.Remark], place);

    public static bool Reaches(Widget? guest, Widget place) => guest is not null && IsThere(guest) && guest.OnCanvas.Meets(place.OnCanvas);

    /// <summary>The button or key for something within reach hangs over it, but never behind what stands on the display.</summary>
    public static WorldMark OverReachable(Func<Vector3?> place, float visibleTo, float fullSizeAt) => new(place)
    {
        VisibleTo = visibleTo, FullSizeAt = fullSizeAt, Readable = static () => GameWindow.Canvas.Inside, GivesWay = false, CoveredBy = static () => Taken,
    };

    public static bool IsThere(Widget widget) => widget is { Alpha: > 0, Scale: > 0, VisibleInTree: true } && widget.Size is { X: > 1, Y: > 1 };

    /// <summary>Tells of something in the upper middle for so many seconds. It has gone when the next may come.</summary>
    public static IEnumerable<Wait> Announce(Widget what, float seconds)
    {
        if (what.Parent is null) GameHud.Instance?[HudPlace.Announced].Add(what);
        (what.Scale, what.Alpha) = (Smallest, 0);
        what.FadeIn(FadeTime / 2);
        what.ScaleTo(1, FadeTime);
        for (var time = 0f; time < seconds; time += AnnouncesLater ? 0 : Clock.FrameTime) yield return Wait.Frame;
        what.FadeOut(FadeTime);
        yield return Wait.RealSeconds(FadeTime);
    }
}
