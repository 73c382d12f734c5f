using Engine.UI;
using Game.Hud;
using Game.Progression;
using Game.TankWars;
using Game.Vehicles;
using Game.World;

namespace Game.Avatar;

/// <summary>Stick, pedals and buttons on the screen, for a finger or a free mouse: one set on foot, another behind the wheel.</summary>
public sealed class UIMobileControlsManager : Component
{
    private const float MostTrembling = 5;

    private readonly ScreenControls _panel = [];
    private readonly Widget _onFoot = new Widget().Filling();
    private readonly Widget _driving = new Widget { Visible = false }.Filling();
    private readonly Widget _forCars = new Widget { PassesInput = false }.Filling();
    private readonly Widget _moves = new Widget { PassesInput = false }.Filling();
    private readonly HoldButton _slingshot = new("slingshot", PlayerActions.Slingshot, 76) { TurnsView = true };
    private readonly HoldButton _dash = new("dash", PlayerActions.Dash, 88);
    private readonly HoldButton _yes = new("check", PlayerActions.Interact, 84) { Colour = Theme.Gold };

    private float _pull;

    public UIMobileControlsManager()
    {
        _panel.Add(new LookArea());
        _onFoot.PassesInput = _driving.PassesInput = false;
        _onFoot.Add(new Joystick(PlayerActions.Move).At(Anchor.BottomStart, 10, -10));
        _moves.Add(new HoldButton("jump", PlayerActions.Jump, 112).At(Anchor.BottomEnd, -40, -40));
        _moves.Add(_slingshot.At(Anchor.BottomEnd, -60, -176));
        _moves.Add(_dash.At(Anchor.BottomEnd, -170, -34));
        _moves.Add(_yes.At(Anchor.BottomEnd, -300, -26));
        _onFoot.Add(_moves);

        var wheel = new Joystick { Axes = StickAxes.Across };
        wheel.Moved += static direction =>
        {
            PlayerActions.Steering.Negative.ScreenValue = MathF.Max(0, -direction.X);
            PlayerActions.Steering.Positive.ScreenValue = MathF.Max(0, direction.X);
        };
        _driving.Add(wheel.At(Anchor.BottomStart, 10, -10));
        _driving.Add(new HoldButton("gas_pedal", PlayerActions.Throttle, 124).At(Anchor.BottomEnd, -34, -34));
        _driving.Add(new HoldButton("brake", PlayerActions.Brake, 100).At(Anchor.BottomEnd, -176, -30));
        _forCars.Add(new HoldButton("handbrake", PlayerActions.Handbrake, 76).At(Anchor.BottomEnd, -176, -150));
        _forCars.Add(new HoldButton("nitro", PlayerActions.Boost, 76).At(Anchor.BottomEnd, -60, -176));
        _driving.Add(_forCars);
        _panel.Add(_onFoot);
        _panel.Add(_driving);
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("On-screen controls").Add(new UIMobileControlsManager());

    /// <summary>For scenes and stories that have controls of their own.</summary>
    public Holds Hidden { get; } = new();

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_panel);
        // Everything else on the screen is pressed first.
        _panel.ToBack();
    }

    protected override void OnDeactivated() => _panel.Remove();

    protected override void OnFrame()
    {
        _panel.Visible = !Hidden.Any && GameHud.IsInFront;
        var drives = RaceCarPhysics.PlayerCar is not null;
        // Tanks have neither handbrake nor nitro, but a gun in their place.
        _forCars.Visible = RaceCarPhysics.PlayerCar?.Get<TankDrive>() is null;
        (_onFoot.Visible, _driving.Visible) = (!drives && PlayerController.Instance is not null, drives);
        if (PlayerController.Instance is not { } hero) return;
        // The hero can't jump inside a cannon, though its barrel can be aimed with the stick.
        _moves.Visible = hero.CurrentState != hero.States.InCar;
        _slingshot.Visible = !EnergyMenu.IsNeeded;
        // Cars and houses for sale, and his wardrobe, name a key.
        _yes.Visible = GameHud.Instance?[HudPlace.Offer].Find<KeyHint>() is not null;
        ShowPull(hero.SlingshotCurrentPower);
        _dash.Ready = 1 - Math.Clamp(hero.GetDashCooldown() / hero.SharedSettings.DashCooldown, 0, 1);
    }

    /// <summary>The button trembles with what he draws, and jumps when he lets go.</summary>
    private void ShowPull(float power)
    {
        if (power == 0 && _pull > 0) _slingshot.Punch(0.3f);
        _pull = power;
        _slingshot.Tremble(MostTrembling * power);
    }
}
