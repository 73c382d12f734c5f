using Engine.UI;

namespace Game.Shooter;

/// <summary>Stick and buttons for a finger or a free mouse. The trigger also turns the view, so that one thumb aims and shoots. Who lies there needs none of them.</summary>
public sealed class TPSMobileControlesManager : Component
{
    private readonly ScreenControls _panel = [];

    public TPSMobileControlesManager()
    {
        _panel.Add(new LookArea());
        _panel.Add(new Joystick(PlayerActions.Move).At(Anchor.BottomStart, 10, -10));
        _panel.Add(new HoldButton("target", PlayerActions.PaintGun, 124) { TurnsView = true }.At(Anchor.BottomEnd, -40, -120));
        _panel.Add(new HoldButton("jump", PlayerActions.Jump, 84).At(Anchor.BottomEnd, -184, -70));
        _panel.Add(new HoldButton("restart", PlayerActions.Reload, 70).At(Anchor.BottomEnd, -186, -190));
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_panel);
        _panel.ToBack();
    }

    protected override void OnDeactivated() => _panel.Remove();
    protected override void OnFrame() =>
        _panel.Visible = GameWindow.Canvas.TopScreen is null && Get<TPSCharacter>() is not { CurrentState.IsSeenFromAbove: true };
}
