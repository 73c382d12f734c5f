using Engine.UI;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>
/// Keeps the tank going for those who play with their thumbs: they have enough to do with steering, aiming and firing.
/// It drives to where they aim. Where nothing moves any more it backs off and turns away.
/// </summary>
public sealed class PlayerTankAutoGasController : Component
{
    /// <summary>Metres a second and seconds of pushing after which it is held by something, and seconds of backing off.</summary>
    private const float Held = 0.6f, Patience = 1.1f, BackingOff = 1.5f;
    /// <summary>Radians to the gun from which the hull comes round to it, and at which it has arrived; and how hard it steers.</summary>
    private const float FarAside = 1.21f, Ahead = 0.2f, Turning = 0.9f;

    private readonly ScreenControls _panel = [];
    private readonly Button _toggle;
    private bool _isOn, _comesRound;
    private float _held, _backsOff, _steers;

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
        else Steer(goes ? WayToGun() : 0);
    }

    private float WayToGun()
    {
        var aside = TankWarsGameManager.Instance?.Player.Head.Model.TurretYaw ?? 0;
        _comesRound = MathF.Abs(aside) > (_comesRound ? Ahead : FarAside);
        return _comesRound ? -MathF.Sign(aside) * Turning : 0;
    }

    /// <summary>Only while no thumb is on the stick: that has put its own value there.</summary>
    private void Steer(float way)
    {
        var (left, right) = PlayerActions.Steering;
        if (left.ScreenValue != MathF.Max(0, -_steers) || right.ScreenValue != MathF.Max(0, _steers)) _steers = 0;
        else (left.ScreenValue, right.ScreenValue, _steers) = (MathF.Max(0, -way), MathF.Max(0, way), way);
    }

    private void BackOff(bool on)
    {
        (_backsOff, _held) = (on ? BackingOff : 0, 0);
        PlayerActions.Brake.ScreenValue = on ? 1 : 0;
        if (on) PlayerActions.Throttle.ScreenValue = 0;
        Steer(on ? 1 : 0);
    }

    private void Begin() => Set(true);
    private void End(bool playerWon) => Set(false);

    private void Set(bool on)
    {
        if (_backsOff > 0) BackOff(false);
        if (_isOn && !on) PlayerActions.Throttle.ScreenValue = 0;
        Steer(0);
        _isOn = on;
        _toggle.Text = on ? TankTexts.AutoDrive : TankTexts.Manual;
        _toggle.Colour = on ? Theme.Accent : Theme.Quiet;
    }
}
