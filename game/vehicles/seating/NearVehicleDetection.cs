using Engine.Physics;
using Game.Avatar;

namespace Game.Vehicles;

/// <summary>
/// Finds the car that the hero could get into: of those within reach the nearest, and his own before others.
/// It looks anew each time, so that no car can be left over that drove off, was hidden or was towed away.
/// </summary>
public sealed class NearVehicleDetection : SingletonComponent<NearVehicleDetection>
{
    private const float Reach = 3.2f;
    private const float LookEvery = 0.1f;

    /// <summary>The people of the town drive through barriers that are closed to him.</summary>
    private static readonly LayerMask Borders = LayerMask.Of(GameLayers.Edge);
    private static readonly List<Collider> Found = [];

    private EnterExitVehicle? _vehicle;
    private IStandIn? _standIn;
    private float _untilLook;

    public EnterExitPlayer? enterExitPlayer { get; init; }

    /// <summary>Carries the car that is within reach now, or none.</summary>
    public static Signal<EnterExitVehicle?> OnVehicleChangedGlobal { get; set; } = new();
    public static Signal<EnterExitVehicle?> OnResetFlagsGlobal { get; set; } = new();

    public EnterExitVehicle? enterExitVehicle
    {
        get => _vehicle.Alive();
        private set
        {
            if (_vehicle == value) return;
            if (_vehicle is { } before) enterExitPlayer?.VehicleOutOfRange(before);
            _vehicle = value;
            if (value is not null) enterExitPlayer?.VehicleInRage(value);
            OnVehicleChangedGlobal.Invoke(value);
        }
    }

    /// <summary>What stands in the place of a car until the player gets in.</summary>
    public IStandIn? StandInFor(EnterExitVehicle vehicle) => vehicle == enterExitVehicle ? _standIn : null;

    /// <summary>Forgets the car within reach; if it still is, it is found again.</summary>
    public void ResetFlags()
    {
        enterExitVehicle = null;
        OnResetFlagsGlobal.Invoke(null);
    }

    protected override void OnActivated() => EnterExitPlayer.OnPlayerExitedFromAVehicle += Reset;

    protected override void OnDeactivated() => enterExitVehicle = null;

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook > 0) return;
        _untilLook = LookEvery;
        enterExitVehicle = enterExitPlayer is { inVehicle: null } player && IsOnFoot(player.Player) ? FindNearest() : null;
    }

    private void Reset(EnterExitPlayer player, EnterExitVehicle vehicle) => ResetFlags();

    private static bool IsOnFoot(PlayerController hero) => hero.IsAtEase || hero.CurrentState == hero.States.Dash;

    private EnterExitVehicle? FindNearest()
    {
        var middle = Transform.Position + Vector3.UnitY;
        PhysicsWorld.OverlapSphere(middle, Reach, Found, LayerMask.Of(GameLayers.Vehicle));
        (EnterExitVehicle? best, _standIn) = (null, null);
        var bestDistance = float.MaxValue;
        foreach (var collider in Found)
        {
            var standIn = collider.Object.GetInParents<IStandIn>();
            var vehicle = standIn?.orignalVehicle ?? collider.Object.GetInParents<EnterExitVehicle>();
            if (vehicle is null || vehicle.driver is not null || PhysicsWorld.Blocked(middle, collider.Transform.Position + Vector3.UnitY, Borders)) continue;
            var distance = Vector3.Distance(middle, collider.ClosestPoint(middle)) + (vehicle.Entity.MayBeDriven ? 0 : Reach);
            // The player should not take a stranger's car by mistake.
            if (vehicle.Entity.CanDriveWithoutPurchase) distance += 1;
            // The one he already has wins a draw.
            if (vehicle == _vehicle) distance -= 0.3f;
            if (distance < bestDistance) (best, bestDistance, _standIn) = (vehicle, distance, standIn);
        }
        return best;
    }
}
