using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Vehicles;

namespace Game.Testing;

/// <summary>
/// All that a feature takes from the player while it lasts, and owes him afterwards: his hands, his car, the display, the
/// picture, the time. Whoever walks about with nothing under way has all of it.
/// </summary>
public static class InTheWay
{
    /// <summary>What is taken, and who has it; none when nothing is.</summary>
    public static string? Find() => All().ToArray() is { Length: > 0 } taken ? string.Join("; ", taken) : null;

    private static IEnumerable<string> All()
    {
        foreach (var (what, holds) in Held())
            if (holds is { Any: true }) yield return $"{what} held by {holds}";
        foreach (var widget in GameWindow.Canvas.Overlay.Children.Concat(GameWindow.Canvas.Hud.Children))
            if (widget is Cover or SeasideBackdrop && widget is { Visible: true, Alpha: > 0 }) yield return $"picture covered by {widget.Name}";
        if (Cameras.OnAir?.Object is { } camera && camera != HisCamera) yield return $"picture taken by {camera.Name}";
    }

    private static SceneObject? HisCamera => RaceCarPhysics.PlayerCar is null ? Hero?.Camera?.Object : CarCamera.Instance.Object;
    private static PlayerSpawnerTemplate? Hero => PlayerSpawnerTemplate.IsInitialized ? PlayerSpawnerTemplate.Instance : null;

    /// <summary>None where there are no cars to get into: who asked for it there would make another one.</summary>
    private static EnterExitStateButtonHandler? CarButton => Hero is null ? null : EnterExitStateButtonHandler.I;

    private static (string What, Holds? By)[] Held() =>
    [
        ("time", TimeControl.Pause), ("display", GameHud.Hidden), ("offers", GameHud.Busy), ("pause key", PausePanelHandler.KeyIsTaken),
        RaceCarPhysics.PlayerCar is { } car ? ("car", car.Held) : ("hands", Hero?.Input?.HandsOff), ("jumping", GameModifiers.JumpForbidden),
        ("getting in", CarButton?.EnteringForbidden), ("getting out", CarButton?.LeavingForbidden),
        ("leaving a job", CarButton?.GivesUpJob), ("jobs", MissionsManager.IsInitialized ? MissionsManager.Instance.Hidden : null),
        ("picture", LoadingScreen.Reasons), ("picture", SplashScreen.Curtain),
    ];
}
