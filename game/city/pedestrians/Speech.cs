using System.Numerics;
using Engine;
using Engine.UI;
using Game.Foundation;

namespace Game.City;

/// <summary>Words over somebody's head.</summary>
public static class Speech
{
    /// <param name="head">Null when he is not to be seen.</param>
    /// <param name="visibleTo">Metres.</param>
    public static WorldMark Show(Func<Vector3?> head, StringLocalized text, float visibleTo = 13)
    {
        var bubble = new WorldMark(() => head() + Vector3.UnitY * 0.45f) { FullSizeAt = 5, SmallestScale = 0.35f, VisibleTo = visibleTo };
        bubble.Add(new SpeechBubble(text, 300));
        GameWindow.Canvas.Hud.Add(bubble);
        bubble.ToBack();
        return bubble;
    }

    /// <summary>The same, gone by itself after so many seconds.</summary>
    public static void Show(Func<Vector3?> head, StringLocalized text, float visibleTo, float seconds)
    {
        var bubble = Show(head, text, visibleTo);
        Tween.Call(seconds, bubble.Destroy).For(bubble);
    }
}
