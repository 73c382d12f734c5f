using Engine.Audio;
using Engine.Platform;
using Engine.UI;
using Game.Content;

namespace Game.Hud;

/// <summary>One short message.</summary>
public sealed record SnackBarData(UiText title, UiText description = default, string? icon = null, float time = 3);

/// <summary>Short messages at the top of the screen, one after another: <c>SnackBar.I?.Show(new(ParkingTexts.Parked, icon: "car"));</c></summary>
public sealed class SnackBar : SingletonComponent<SnackBar>
{
    private const float CornerMargin = 20;

    private readonly Toasts _toasts = new();
    private readonly Hanging _place;
    private readonly List<Rect> _taken = [];

    public SnackBar() => _place = new(_toasts, Toasts.Top);

    /// <summary>What is read now; of no size when nothing is.</summary>
    public Widget Message => _toasts;

    protected override bool Persistent => true;

    public void Show(SnackBarData message)
    {
        _toasts.Show(message.title, message.description, message.icon, message.time);
        Mixer.Main.PlayOnce(Sounds.Toast);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameWindow.Canvas.Overlay.Add(_toasts);
        Facts.Tell("toast", () => _toasts.Words);
    }

    protected override void OnFrame()
    {
        // Nobody could read them there, so their time stands still.
        _toasts.Visible = !LoadingScreen.IsInFront && !SplashScreen.IsInFront;
        var panel = GameWindow.Canvas.TopScreen;
        // Behind a panel the time of what is announced may stand still.
        _toasts.Waits = panel is null && HudRoom.IsAnnouncing;
        if (panel is null) _place.Follow();
        else _toasts.Shift = BesideTheTitle(panel);
    }

    /// <summary>The corner across from a panel's cross, where there is only the darkened street, or the nearest place that is free.</summary>
    private Vector2 BesideTheTitle(Screen panel)
    {
        var canvas = GameWindow.Canvas;
        var corner = new Vector2(canvas.RightToLeft ? canvas.Size.X - _toasts.Size.X - CornerMargin : CornerMargin, CornerMargin);
        _taken.Clear();
        TakeParts(panel);
        return FreeRoom.Nearest(new(corner, _toasts.Size), canvas.Inside.Grow(-CornerMargin), _taken) - _toasts.Bounds.Position;
    }

    /// <summary>What only holds others is as large as the screen, and a map lies below all else.</summary>
    private void TakeParts(Widget holder)
    {
        foreach (var part in holder)
        {
            if (!part.Visible || part is ZoomView) continue;
            if (part.Size == GameWindow.Canvas.Size) TakeParts(part);
            else _taken.Add(part.OnCanvas);
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _toasts.Destroy();
    }
}
