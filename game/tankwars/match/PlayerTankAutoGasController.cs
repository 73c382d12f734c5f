using Engine.UI;
using Game.Content;

namespace Game.TankWars;

/// <summary>Keeps the tank going for those who play with their thumbs: they have enough to do with steering, aiming and firing.</summary>
public sealed class PlayerTankAutoGasController : Component
{
    private readonly ScreenControls _panel = [];
    private readonly Button _toggle;
    private bool _isOn;

    public PlayerTankAutoGasController()
    {
        _toggle = new Button(TankTexts.AutoDrive, () => Set(!_isOn)) { ReachedByKeys = false };
        _panel.Add(_toggle.Sized(170, 54).At(Anchor.BottomStart, 40, -250));
    }

    protected override void OnActivated()
    {
        TankWarsGameManager.OnGameStart += Begin;
        TankWarsGameManager.OnGameEnd += End;
        GameWindow.Canvas.Hud.Add(_panel);
    }

    protected override void OnDeactivated()
    {
        Set(false);
        _panel.Remove();
    }

    protected override void OnFrame()
    {
        _panel.Visible = TankWarsGameManager.Instance is { GameStarted: true } && GameWindow.Canvas.TopScreen is null;
        // Whoever brakes means it, and whoever has a key for the pedal uses that.
        if (_isOn) PlayerActions.Throttle.ScreenValue = GameWindow.Input.WantsScreenControls && PlayerActions.Brake.Value < 0.1f ? 1 : 0;
    }

    private void Begin() => Set(true);
    private void End(bool playerWon) => Set(false);

    private void Set(bool on)
    {
        if (_isOn && !on) PlayerActions.Throttle.ScreenValue = 0;
        _isOn = on;
        _toggle.Text = on ? TankTexts.AutoDrive : TankTexts.Manual;
        _toggle.Colour = on ? Theme.Accent : Theme.Quiet;
    }
}
