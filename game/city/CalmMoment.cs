using Game.Avatar;
using Game.Foundation;
using Game.Hud;

namespace Game.City;

/// <summary>Whether the player has a moment for something new: neither chased nor at work, and nothing else on the screen.</summary>
public static class CalmMoment
{
    public static bool IsNow =>
        !(CopSystemStateController.IsInitialized && CopSystemStateController.Instance.CurrentState != CopSystemState.Idle)
        && Cutscene.Current is null && GameWindow.Canvas.TopScreen is null && !GameHud.Hidden.Any && !GameHud.Busy.Any;
}
