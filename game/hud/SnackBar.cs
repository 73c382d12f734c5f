using Engine.Platform;
using Engine.UI;
using Game.Menus;

namespace Game.Hud;

/// <summary>One short message.</summary>
public sealed record SnackBarData(UiText title, UiText description = default, string? icon = null, float time = 3);

/// <summary>Short messages at the top of the screen, one after another: <c>SnackBar.I?.Show(new(ParkingTexts.Parked, icon: "car"));</c></summary>
public sealed class SnackBar : SingletonComponent<SnackBar>
{
    private readonly Toasts _toasts = new();
    private readonly Hanging _place;

    public SnackBar() => _place = new(_toasts, Toasts.Top, overPanels: true);

    /// <summary>What is read now; of no size when nothing is.</summary>
    public Widget Message => _toasts;

    protected override bool Persistent => true;

    public void Show(SnackBarData message) => _toasts.Show(message.title, message.description, message.icon, message.time);

    protected override void OnCreated()
    {
        base.OnCreated();
        GameWindow.Canvas.Overlay.Add(_toasts);
        Facts.Tell("toast", () => _toasts.Words);
    }

    protected override void OnFrame()
    {
        // Nobody could read them there, so their time stands still. Whoever rests reads a long one afterwards.
        _toasts.Visible = !HudRoom.Crossed.Any && !LoadingScreen.IsInFront && !SplashScreen.IsInFront && (_place.HasRoom || GameWindow.Canvas.TopScreen is not PauseMenu);
        // Behind a panel the time of what is announced may stand still.
        _toasts.Waits = GameWindow.Canvas.TopScreen is null && HudRoom.IsAnnouncing;
        _place.Follow();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _toasts.Destroy();
    }
}
