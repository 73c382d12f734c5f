using Engine.Animation;
using Engine.Navigation;
using Engine.Physics;
using Game.Avatar;
using Game.Content;
using Game.Navigation;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

public enum CopVehicleState { Disabled = 0, InChase = 1, Driverless = 2, WaitingForCharacter = 3 }

/// <summary>
/// A police car on the hunt. It stays on his tail, pushes him, and tries to box him in; when he runs, the officer
/// gets out and runs too.
/// </summary>
public sealed class CopEntityVehicle : Component, IContactListener
{
    private const int Coins = 100, Experience = 15, Crime = 40;
    private const float SecondsBetweenPushes = 1.5f, HardHit = 5, DazedFor = 1.1f;
    /// <summary>Metres a second below which the hero is as good as standing.</summary>
    private const float Slow = 4;
    /// <summary>Metres a second at which even those come who have lost their zeal.</summary>
    private const float Unhurried = 8;

    /// <summary>Where the first, second, third... car goes when he stands: before his nose, behind him, to his doors.</summary>
    private static readonly Vector3[] Box = [new(0, 0, -6.2f), new(0, 0, 6.2f), new(-3.6f, 0, 0), new(3.6f, 0, 0), new(-3.6f, 0, -7), new(3.6f, 0, 7), new(3.6f, 0, -7), new(-3.6f, 0, 7)];

    private PursuitDriver _driver = null!;
    private Animator _atWheel = null!;
    private Routine? _climb;
    private double _lastCollision = double.NegativeInfinity, _dazedUntil;
    private float _movementSpeed, _gotOutAt;
    private bool _stopsForRunner;

    /// <summary>Within so many metres of a hero on foot the officer gets out.</summary>
    public float m_FootChaseDistance { get; init; } = 10;
    /// <summary>Nearer than this the car only pushes him now and then.</summary>
    public float stopMovementDistance { get; init; } = 9;
    public float speedModifierOnPlayerHit { get; init; } = 0.85f;
    /// <summary>How much more than its share a police car is thrown by a crash with the hero's.</summary>
    public float collisionVelocityModifier { get; init; } = 0.3f;

    public required RaceCarPhysics Car { get; init; }
    public required PathFinder Paths { get; init; }
    public required DestructableVehicleHealthController Health { get; init; }
    public required VehicleDestruction Destruction { get; init; }

    public CopVehicleState CurrentState { get; private set; }
    /// <summary>The officer, once he had to get out.</summary>
    public CopEntityCharacter? Character { get => field.Alive(); private set; }
    /// <summary>Stands somewhere from where it will never get to him.</summary>
    public bool IsLost => CurrentState == CopVehicleState.InChase && _driver.StuckFor > 8;

    public static CopEntityVehicle Build(PathFinder paths, SceneObject parent)
    {
        var car = CarFactory.Build(Cars.Patrol, Vector3.Zero, use: CarUse.Police);
        return Scenes.Build(() =>
        {
            var thing = car.Object;
            thing.Add(new CopVehicleDamagerController { CollisionDamage = true });
            thing.Add(new Siren());
            thing.Add(new MiniMapItem { Icon = "police_car", Order = 5, Kind = MapItemKind.Other, StaysInSight = true });
            thing.Add(new CopVehicleDamageBlinking { Look = car.Get<CarModel>()!.Look });
            var crash = thing.Add(new HighSpeedCollisionDetection { Car = car, speedLimit = 50, HardestGraze = 3 });
            var cop = thing.Add(new CopEntityVehicle
            {
                Car = car, Paths = paths, Health = thing.Get<DestructableVehicleHealthController>()!, Destruction = thing.Add(new VehicleDestruction()),
            });
            cop.SeatOfficer();
            crash.OnHighSpeedCollision += cop.Daze;
            thing.Transform.SetParent(parent.Transform);
            thing.Active = false;
            return cop;
        });
    }

    public void SetState(CopVehicleState state)
    {
        if (state == CurrentState) return;
        (CurrentState, _stopsForRunner) = (state, false);
        switch (state)
        {
            case CopVehicleState.Disabled:
                _driver.Stop();
                SitDown();
                Character?.SetState(CopCharacterState.Disabled);
                break;
            case CopVehicleState.InChase:
                _driver.Forget();
                break;
            case CopVehicleState.Driverless:
                _driver.Stop();
                _gotOutAt = DistanceTo(Transform.Position);
                Character ??= CopEntityCharacter.Build(this);
                Character.SetState(CopCharacterState.Running);
                break;
            case CopVehicleState.WaitingForCharacter:
                _driver.Stop();
                Character?.SetState(CopCharacterState.ReturningToVehicle);
                break;
        }
    }

    /// <summary>As it came out of the garage.</summary>
    public void ResetSelf()
    {
        SetState(CopVehicleState.Disabled);
        Health.ResetHealth();
    }

    public void OnContactEnter(in Contact contact)
    {
        if (!contact.Other.Object.HasTagInParents("ActiveCar")) return;
        _lastCollision = Clock.Now;
        Car.Body.AddForceAt(contact.RelativeVelocity * (Car.Body.Mass * collisionVelocityModifier), contact.Point, ForceMode.Impulse);
        Car.Body.Velocity *= speedModifierOnPlayerHit;
        if (contact.ImpactSpeed > HardHit) Daze();
    }

    /// <summary>The officer at the wheel climbs out to this place, or in from there.</summary>
    public void Climb(Vector3 place, DoorSide side, bool into, Action done)
    {
        _climb?.Stop();
        if (into) _atWheel.Transform.Rotation = Character!.Transform.Rotation;
        _atWheel.Object.Active = true;
        _climb = Run(Steps());
        IEnumerable<Wait> Steps()
        {
            var (seat, seated) = Seat;
            var climb = new SeatClimb(Model, _atWheel, side, Transform.ToLocal(place), seat, People.Officer.Stature, seated);
            foreach (var step in climb.Steps(into, pace: 1.4f)) yield return step;
            SitDown();
            done();
        }
    }

    private CarModel Model => field ??= Get<CarModel>()!;

    private (Vector3 Place, Vector3 Size) Seat => (Model.Shape.Seats[0], new(Person.SeatedScale(Model.Shape.Roof.Y - Model.Shape.Seats[0].Y)));

    private void SeatOfficer()
    {
        _atWheel = Person.Embody(new SceneObject("Officer at the wheel", Object), People.Officer, Movements.Townsfolk);
        SitDown();
    }

    /// <summary>However his climbing ended.</summary>
    private void SitDown()
    {
        _climb?.Stop();
        (_atWheel.Transform.LocalPosition, _atWheel.Transform.LocalScale) = Seat;
        _atWheel.Transform.LocalRotation = Quaternion.Identity;
        _atWheel.Speed = 1;
        _atWheel.Play("In Car", fade: 0);
        Model.OpenDoor("door_l", 0);
        Model.OpenDoor("door_r", 0);
    }

    /// <summary>For scripted plays: what it does, how far from him, how fast.</summary>
    public override string ToString() => string.Create(System.Globalization.CultureInfo.InvariantCulture,
        $"{CurrentState}{(Character is { CurrentState: not CopCharacterState.Disabled } officer ? $" ({officer.CurrentState})" : "")} {DistanceTo(Transform.Position):0} m {Car.Along * 3.6f:0} km/h");

    protected override void OnCreated() => _driver = new PursuitDriver(Car, Paths);

    protected override void OnActivated()
    {
        Health.OnHealthStateChanged += Explode;
        CopSystemSharedEvents.OnPlayerArrested += Disable;
        Car.SetExternalControl(true);
        Car.SetEngine(true);
        _dazedUntil = 0;
        MatchSpeed();
    }

    protected override void OnDeactivated()
    {
        Health.OnHealthStateChanged -= Explode;
        SitDown();
        // An officer who is still out there has no car to come back to.
        Character?.SetState(CopCharacterState.Disabled);
        CurrentState = CopVehicleState.Disabled;
    }

    protected override void OnDestroyed() => Character?.Object.Destroy();

    protected override void OnFrame() => _atWheel.Object.Active = Character is not { Object.Active: true };

    protected override void OnStep()
    {
        if (CurrentState == CopVehicleState.Disabled)
        {
            _driver.Stop();
            return;
        }
        Decide();
        if (CurrentState != CopVehicleState.InChase) _driver.Stop();
        else if (Clock.Now < _dazedUntil) (Car.throttleInput, Car.brakeInput, Car.handbrakeInput) = (0, 0.3f, 0);
        else if (RaceCarPhysics.PlayerCar is { } hero) FollowCar(hero);
        else if (PlayerController.Instance is { } runner) FollowRunner(runner);
    }

    private void Decide()
    {
        var isOut = Character is { CurrentState: not CopCharacterState.Disabled };
        if (CopSystemStateController.Instance.CurrentChaseType == CopSystemChaseType.vehicle)
        {
            _stopsForRunner = false;
            SetState(isOut ? CopVehicleState.WaitingForCharacter : CopVehicleState.InChase);
            return;
        }
        var away = DistanceTo(isOut ? Character!.Transform.Position : Transform.Position);
        // Where no car gets through he goes on foot, however far it is.
        var isAtEnd = CurrentState == CopVehicleState.InChase && _driver.StuckFor > 1.5f && away < 50;
        _stopsForRunner |= away <= m_FootChaseDistance || isAtEnd;
        if (_stopsForRunner && CurrentState != CopVehicleState.Driverless && MathF.Abs(Car.Along) < 2) SetState(CopVehicleState.Driverless);
        // His way may lead round first, as to the gate of the fort.
        else if (isOut && MathF.Min(away, DistanceTo(Transform.Position)) > 1.5f * MathF.Max(m_FootChaseDistance, _gotOutAt)) SetState(CopVehicleState.WaitingForCharacter);
    }

    private void FollowCar(RaceCarPhysics hero)
    {
        _driver.Quarry = hero.Object;
        var (position, velocity) = (hero.Transform.Position, hero.Body.Velocity);
        var speed = velocity.Length();
        var away = Vector3.Distance(position, Transform.Position);
        var place = Box[Math.Max(0, CopSystemEntitySpawner.Instance?.spawnedVehicles.IndexOf(Object) ?? 0) % Box.Length];
        if (speed < Slow && away < 25)
        {
            var spot = hero.Transform.ToWorld(place);
            if (!Paths.Grid.IsOpen(spot)) spot = position;
            var left = Vector3.Distance(spot, Transform.Position);
            if (left < 2 || away < 5.2f) _driver.Stop();
            else _driver.DriveTo(spot, MathF.Max(3, left), Clock.StepTime);
            return;
        }
        // To where he will be; every other car tries to get in front of him.
        var goal = position + velocity * Math.Clamp(away / 35, 0.15f, 1.2f);
        if (place.Z <= 0 && place.X != 0 && away < 30) goal += hero.Transform.Forward * 9 + hero.Transform.Right * MathF.Sign(place.X) * 1.5f;
        if (!Paths.Grid.IsOpen(goal)) goal = position;
        // Not past him, when he stands on his brakes.
        var zeal = CopSystemStateController.Instance.Zeal;
        var fastest = MathF.Min(_movementSpeed, MathF.Max(Unhurried, speed * float.Lerp(0.8f, 1, zeal)) + Closing(away - stopMovementDistance) * zeal);
        if (away < stopMovementDistance) fastest = MathF.Min(fastest, Clock.Now > _lastCollision + SecondsBetweenPushes ? speed + 5 : speed - 3);
        _driver.DriveTo(goal, MathF.Max(3, fastest), Clock.StepTime);
    }

    /// <summary>The police run over no people.</summary>
    private void FollowRunner(PlayerController runner)
    {
        _driver.Quarry = null;
        var away = Vector3.Distance(runner.Transform.Position, Transform.Position);
        if (_stopsForRunner) _driver.Stop();
        else _driver.DriveTo(runner.Transform.Position, MathF.Min(_movementSpeed, runner.Motor.Velocity.Length() + Closing(away - m_FootChaseDistance)), Clock.StepTime);
    }

    /// <summary>How much faster than somebody one may be so many metres before him, and still not run into him.</summary>
    private static float Closing(float distance) => MathF.Sqrt(12 + 10 * MathF.Max(0, distance));

    private static float DistanceTo(Vector3 from) => PlayerController.Instance is { } hero ? Vector3.Distance(hero.Transform.Position, from) : 0;

    /// <summary>A chase is a match of drivers, not of engines: the police car does what the hero's could do, nearly.</summary>
    private void MatchSpeed()
    {
        var stats = CopSystemController.Instance.activeCar?.Object.Get<CarSharedValuesController>()?.Stats ?? Cars.Patrol.Stats;
        var own = Get<CarSharedValuesController>()!;
        own.SetupStats(Cars.Patrol.Stats with { MaxSpeed = stats.MaxSpeed, Acceleration = Math.Max(3, stats.Acceleration) });
        Car.maxspeed = Car.BaseMaxSpeed *= (float)RemoteConfigs.GetNumber(Configs.copcar_speed, static share => share is > 0.1 and < 3);
        _movementSpeed = Car.maxspeed / 3.6f;
    }

    private void Daze() => _dazedUntil = Clock.Now + DazedFor;

    /// <summary>They have got him. Who stands about stays until the lights go out.</summary>
    private void Disable()
    {
        CurrentState = CopVehicleState.Disabled;
        Character?.StandBy();
    }

    private void Explode(HealthState old, HealthState now)
    {
        if (now != HealthState.Dead || !Object.Active) return;
        CoinDropPool.Pour(Transform.Position + Vector3.UnitY, 10, Coins);
        ExpManager.AddXP(Experience);
        CopSystemSharedEvents.RaiseOnCopVehicleDestroyed(Object);
        CopSystemController.Instance.AddCriminalScore(Crime);
        Destruction.DestructVehicle(null);
        // Not from within the crash that it is in.
        Tween.Call(0, () => GeneralObjectsPool.Instance?.ReturnObject(Object, PooledObjectType.copCar, ResetSelf)).For(this);
    }
}
