using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Hud;
using Game.Vehicles;

namespace Game.City;

/// <summary>A person's words, over his head. In the player's car they hang below it, as the road ahead is above.</summary>
public static class Speech
{
    /// <summary>Seconds; whatever is said to the player can also be read from his car.</summary>
    public const float ShortestLine = 2.4f;
    public const float HeardFrom = 22;
    /// <summary>Metres to the last who still hears a voice, if not the words.</summary>
    public const float Carries = 40;

    private const float AboveHead = 0.45f, BelowHead = -0.2f;

    /// <param name="head">Null when he is not to be seen.</param>
    /// <param name="visibleTo">Metres.</param>
    public static WorldMark Show(Func<Vector3?> head, StringLocalized text, float visibleTo = 13, bool inCar = false)
    {
        var bubble = new WorldMark(() => (IsFlownPast || HudRoom.Crossed.Any ? null : head()) + Vector3.UnitY * (inCar ? BelowHead : AboveHead))
        {
            FullSizeAt = 5, SmallestScale = 0.35f, VisibleTo = visibleTo, Readable = BetweenPanels, CoveredBy = Taken, Pivot = new(0.5f, inCar ? 0 : 1),
        };
        bubble.Add(new SpeechBubble(text, 300, hangsBelow: inCar));
        GameWindow.Canvas.Hud.Add(bubble);
        return bubble;
    }

    /// <summary>A camera on its way somewhere would have the words right before its lens.</summary>
    private static bool IsFlownPast => Cutscene.Current is not null || Cameras.OnAir is CameraTransitioner;

    /// <summary>The display, and the key over a car that he could take.</summary>
    private static IEnumerable<Widget> Taken() =>
        EnterExitStateButtonHandler.I?.Mark is { } key && HudRoom.IsThere(key) ? HudRoom.Taken.Append(key) : HudRoom.Taken;

    private static Rect BetweenPanels()
    {
        const float aside = 230, above = 122, below = 20;
        var size = GameWindow.Canvas.Size;
        return new(aside, above, size.X - aside * 2, size.Y - above - below);
    }

    /// <summary>He says it aloud, and it can be read as long as it takes.</summary>
    public static void Say(this NPC_Controller person, StringLocalized text, Takes voice)
    {
        var length = person.Say(voice);
        Show(() => person.IsRunning ? person.Head : null, text, HeardFrom, MathF.Max(ShortestLine, length));
    }

    /// <summary>The same, gone by itself after so many seconds.</summary>
    public static void Show(Func<Vector3?> head, StringLocalized text, float visibleTo, float seconds, bool inCar = false)
    {
        var bubble = Show(head, text, visibleTo, inCar);
        Tween.Call(seconds, bubble.Destroy).For(bubble);
    }
}
