using Engine.Input;
using Engine.UI;
using Game.Avatar;
using Game.Hud;
using Game.World;

namespace Game.Vehicles;

/// <summary>
/// The one button between the hero and his cars. It hangs over the car within reach, stays in the corner while
/// he drives, and stands for the key; a component that must keep him in or out takes a hold.
/// </summary>
public sealed class EnterExitStateButtonHandler : SingletonComponent<EnterExitStateButtonHandler>
{
    private const float StandingKmh = 0.5f;
    private const float Dimmed = 0.4f;
    /// <summary>Seconds for which a press waits for the car that he runs to.</summary>
    private const float Patience = 1;

    private readonly IconButton _button = new("enter_car") { Name = "enter-exit", Colour = Theme.Gold, ReachedByKeys = false };
    private readonly Icon _worldIcon = new("enter_car", 62);
    private readonly KeyHint _worldKey = new(PlayerActions.Interact, 48), _key = new(PlayerActions.Interact, 34);
    private readonly Badge _cancelMission = new("×") { Visible = false };
    private readonly Widget _corner;
    private RaceCarPhysics? _braked;
    private bool _isTakenOut;
    private double _wishedAt = double.NegativeInfinity;

    public EnterExitStateButtonHandler()
    {
        _button.Clicked = BtnInteract;
        _button.Add(_cancelMission);
        var badge = new Row(8) { _worldIcon, _worldKey };
        Mark = HudRoom.OverReachable(MarkedPlace, visibleTo: 12, fullSizeAt: 7);
        Mark.Add(badge);
        _corner = new Row(6) { _key, _button.Sized(84, 89) }.At(Anchor.BottomEnd, -300, -26).NeverMirrored();
    }

    /// <summary>Hangs over the car within reach.</summary>
    public Widget Mark { get; }

    /// <summary>The player can't get in while this is held.</summary>
    public Holds EnteringForbidden { get; } = new();
    /// <summary>The player can't get out while this is held: in a paint shop, in a first delivery.</summary>
    public Holds LeavingForbidden { get; } = new();
    /// <summary>While held, the hero's car brakes, and he is put out once it stands.</summary>
    public Holds TooTiredToDrive { get; } = new();
    /// <summary>Held by a job or race that ends when the player gets out: the button shows a cross.</summary>
    public Holds GivesUpJob { get; } = new();

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Enter and exit button").Add(new EnterExitStateButtonHandler());

    public void BtnInteract()
    {
        if (CanPress) EnterExitManager.Instance.Interact();
    }

    /// <summary>Without energy the hero can't drive.</summary>
    public void SetEnergyState(float energy)
    {
        EnteringForbidden.Set(this, energy <= 0);
        TooTiredToDrive.Set(this, energy <= 0);
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(Mark);
        GameWindow.Canvas.Hud.Add(_corner);
    }

    protected override void OnDeactivated()
    {
        LetDrive();
        Mark.Remove();
        _corner.Remove();
    }

    protected override void OnFrame()
    {
        if (EnterExitPlayer.instance is not { } player)
        {
            _corner.Visible = false;
            return;
        }
        var vehicle = player.inVehicle;
        _corner.Visible = !GameHud.Hidden.Any && (vehicle is not null || MayEnter(player));
        _button.Drawing = vehicle is null ? "enter_car" : "leave_car";
        _button.Interactable = CanPress;
        _cancelMission.Visible = GivesUpJob.Any;
        _corner.Alpha = CanPress ? 1 : Dimmed;
        if (vehicle is not null && TooTiredToDrive.Any && Cutscene.Current is null) TakeOut(player, vehicle);
        else LetDrive();
        PlaceCorner();
    }

    /// <summary>Last of all: the same key may have meant a person, a door or the end of a film.</summary>
    protected override void OnLateFrame()
    {
        if (EnterExitPlayer.instance is not { } player) return;
        var isOnFoot = player.inVehicle is null;
        if ((!isOnFoot || player.Input.CanControl && !EnteringForbidden.Any) && PlayerActions.Interact.Take()) _wishedAt = Clock.Now;
        // A driver means now: a crash a moment later shall not put him on the road.
        if (Clock.Now - _wishedAt > (isOnFoot ? Patience : 0) || !CanPress || !player.IsReadyToInteract) return;
        _wishedAt = double.NegativeInfinity;
        EnterExitManager.Instance.Interact();
    }

    private void PlaceCorner()
    {
        // Beside the pedals and buttons for fingers, where there are any.
        _worldKey.Visible = _key.Visible = GameWindow.Input.LastDevice != Device.Touch;
        var offset = GameWindow.Input.WantsScreenControls ? new Vector2(-300, -26) : new Vector2(-28, -22);
        if (offset == _corner.Offset) return;
        _corner.Offset = offset;
        _corner.Relayout();
    }

    private bool CanPress => EnterExitPlayer.instance is { } player && (player.inVehicle is { } vehicle
        ? !LeavingForbidden.Any && vehicle.MayBeLeft
        : MayEnter(player));

    private bool MayEnter(EnterExitPlayer player) =>
        !EnteringForbidden.Any && player.Input.CanControl && player.targetVehicle is { Entity.MayBeDriven: true } vehicle &&
        vehicle.Get<HealthControllerBase>() is not { CurrentHealthState: HealthState.Dead };

    private static Vector3? MarkedPlace() =>
        !GameHud.Hidden.Any && I is { } handler && EnterExitPlayer.instance is { inVehicle: null } player && handler.MayEnter(player) && player.targetVehicle is { } vehicle
            ? vehicle.Transform.Position + Vector3.UnitY * (vehicle.Model.Shape.Size.Y + 0.35f)
            : null;

    private void TakeOut(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        _braked = vehicle.Car;
        _braked.move = false;
        if (_isTakenOut || vehicle.speed > StandingKmh) return;
        _isTakenOut = true;
        FadeManager.I?.FadeInAndOut(() =>
        {
            _isTakenOut = false;
            if (TooTiredToDrive.Any) player.ForceGetOut();
        });
    }

    /// <summary>He has recovered in time, or is out.</summary>
    private void LetDrive()
    {
        if (_braked.Alive() is { } car) car.move = true;
        _braked = null;
    }
}
