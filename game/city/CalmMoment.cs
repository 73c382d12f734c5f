using Game.Avatar;
using Game.Hud;
using Game.Menus;

namespace Game.City;

/// <summary>Whether the player has a moment for something new: neither chased nor at work, and nothing else on the screen.</summary>
public static class CalmMoment
{
    public static bool IsNow =>
        IsAtLeisure && Cutscene.Current is null && GameWindow.Canvas.IsClear && !GameHud.Hidden.Any && !PausePanelHandler.IsArriving;

    /// <summary>Neither chased nor at work.</summary>
    public static bool IsAtLeisure =>
        !(CopSystemStateController.IsInitialized && CopSystemStateController.Instance.CurrentState != CopSystemState.Idle) && !GameHud.Busy.Any;
}
