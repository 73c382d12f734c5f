using Engine.Physics;
using Game.Navigation;
using Game.Saves;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>A place at the roadside that notices when the player's car comes slowly enough to be meant. Once each visit.</summary>
public sealed class CarZone : Component
{
    private const float Height = 4;
    /// <summary>So long it takes to notice who was here first.</summary>
    private const int StepsToLookRound = 3;
    /// <summary>Metres before his goal from which he slows down for that alone.</summary>
    private const float Braking = 30, StopsKmh = 4;

    private TypeSpecificConditionalTriggerHandler _cars = null!;
    private bool _PlayerEnteredConditionalTrigger;
    private RaceCarPhysics? _driven;
    private int _steps;

    public required Action<EnterExitVehicle> Entered { get; init; }
    /// <summary>Metres from here to each side.</summary>
    public float Reach { get; init; } = 6.5f;
    /// <summary>Kilometres an hour.</summary>
    public float MaxCarSpeed { get; init; } = 22;

    protected override void OnCreated() => _cars = Object.Add(new TypeSpecificConditionalTriggerHandler
    {
        type = typeof(RaceCarPhysics), scriptHolder = ScriptHolder.parent, SpawnIn = true, AutoSpawn = true,
        triggerPrefab = zone =>
        {
            zone.Layer = GameLayers.Zone;
            zone.Add(new BoxCollider { IsTrigger = true, Size = new(2 * Reach, Height, 2 * Reach), Center = new(0, Height / 2 - 1, 0) });
            return zone.Add<DefaultTriggerController>();
        },
    });

    /// <summary>A newcomer has this one thing to do, and does not know that he would have to drive round and come again.</summary>
    private static bool MayMeanOtherThings => SaveDataManager.SaveData.FTUEFinished;

    /// <summary>A car that stood here already did not come for this.</summary>
    protected override void OnActivated() => (_PlayerEnteredConditionalTrigger, _steps) = (MayMeanOtherThings, 0);

    protected override void OnStep()
    {
        if (++_steps <= StepsToLookRound) return;
        var car = RaceCarPhysics.PlayerCar;
        // Who gets into a car that is parked here may have bought it just now, or want to go home.
        if (car != _driven) (_driven, _PlayerEnteredConditionalTrigger) = (car, MayMeanOtherThings);
        if (car is null || !IsInside(car))
        {
            _PlayerEnteredConditionalTrigger = false;
            return;
        }
        var ledOn = WayToGoal();
        if (ledOn < Braking) _PlayerEnteredConditionalTrigger = true;
        // Who is on his way elsewhere would have to stop for this.
        if (_PlayerEnteredConditionalTrigger || car.externalController || car.speed > (ledOn is null ? MaxCarSpeed : StopsKmh) || IsBehindWall(car)) return;
        _PlayerEnteredConditionalTrigger = true;
        if (car.Get<EnterExitVehicle>() is { } vehicle) Entered(vehicle);
    }

    private bool IsInside(RaceCarPhysics car)
    {
        foreach (var collider in _cars.colliders)
            if (collider.Rigidbody == car.Body) return true;
        return false;
    }

    /// <summary>Metres from here to where he is led; none if nobody leads him, or if it is here.</summary>
    private float? WayToGoal() =>
        MiniMapNavArrow.Instance?.Aim is { } goal && Vector3.Distance(goal, Transform.Position) is var way && way > Reach ? way : null;

    private bool IsBehindWall(RaceCarPhysics car) =>
        PhysicsWorld.Blocked(car.Transform.Position + Vector3.UnitY * 1.2f, Transform.Position + Vector3.UnitY * 1.2f, GameLayers.Solid);
}
