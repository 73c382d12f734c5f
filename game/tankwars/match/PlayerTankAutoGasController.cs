using Engine.UI;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>
/// Keeps the tank going for those who play with their thumbs: they have enough to do with steering, aiming and firing.
/// Where nothing moves any more it backs off and turns away.
/// </summary>
public sealed class PlayerTankAutoGasController : Component
{
    /// <summary>Metres a second and seconds of pushing after which it is held by something, and seconds of backing off.</summary>
    private const float Held = 0.6f, Patience = 1.1f, BackingOff = 1.5f;

    private readonly ScreenControls _panel = [];
    private readonly Button _toggle;
    private bool _isOn;
    private float _held, _backsOff;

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
        if (_isOn) Drive();
    }

    private void Drive()
    {
        if (_backsOff > 0)
        {
            if ((_backsOff -= Clock.FrameTime) <= 0) BackOff(false);
            return;
        }
        // A player who brakes means it, and one who has a key for the pedal uses that.
        var goes = GameWindow.Input.WantsScreenControls && PlayerActions.Brake.Value < 0.1f;
        PlayerActions.Throttle.ScreenValue = goes ? 1 : 0;
        _held = goes && RaceCarPhysics.PlayerCar is { canControl: true } tank && MathF.Abs(tank.Along) < Held ? _held + Clock.FrameTime : 0;
        if (_held > Patience) BackOff(true);
    }

    private void BackOff(bool on)
    {
        (_backsOff, _held) = (on ? BackingOff : 0, 0);
        PlayerActions.Brake.ScreenValue = on ? 1 : 0;
        if (on) PlayerActions.Throttle.ScreenValue = 0;
        // A thumb on the stick says where to.
        if (!on || MathF.Abs(PlayerActions.Steering.Value) < 0.1f) PlayerActions.Steering.Positive.ScreenValue = on ? 1 : 0;
    }

    private void Begin() => Set(true);
    private void End(bool playerWon) => Set(false);

    private void Set(bool on)
    {
        if (_backsOff > 0) BackOff(false);
        if (_isOn && !on) PlayerActions.Throttle.ScreenValue = 0;
        _isOn = on;
        _toggle.Text = on ? TankTexts.AutoDrive : TankTexts.Manual;
        _toggle.Colour = on ? Theme.Accent : Theme.Quiet;
    }
}
