using Engine.Navigation;
using Engine.Physics;

namespace Game.TankWars;

/// <summary>
/// Drives a rival: after the nearest enemy, round him, away from him, to whatever lies about. What it does is a state;
/// here are the eyes and the pedals that all states share.
/// </summary>
public sealed class AITankMovement : Component
{
    private const float PlansEvery = 0.35f, LooksEvery = 0.6f;
    /// <summary>Metres a second below which a tank that wants to move is held by something.</summary>
    private const float Held = 0.6f;

    /// <summary>Metres by which others are preferred to the player: he is to be one of four, not the prey of three.</summary>
    private const float Reluctance = 8;

    private readonly List<Vector3> _corners = [];
    private TankMovementStateBase? _state;
    private float _untilPlan, _untilLook, _held;

    public required TankCrewman Crewman { get; init; }
    public required PathFinder Paths { get; init; }
    public required IReadOnlyList<TankCrewman> Everybody { get; init; }
    public required TankBoostersController Boosters { get; init; }

    public TankCrewman? Target { get; private set; }
    public int HitsTaken { get; set; }
    /// <summary>It pushes, and nothing moves.</summary>
    public bool IsStuck => _held > 1.1f;
    public TankMovementFactory States => field ??= new TankMovementFactory(this);

    public float DistanceToTarget => Target is { } target ? Vector3.Distance(target.Transform.Position, Transform.Position) : float.MaxValue;

    public void TransitionToState(TankMovementStateBase state)
    {
        _state?.ExitState();
        _state = state;
        _held = 0;
        Log.Info($"AI Tank State: {state.GetType().Name}");
        state.EnterState();
    }

    public bool Sees(TankCrewman other) => !PhysicsWorld.Blocked(Crewman.Middle + Vector3.UnitY * 0.6f, other.Middle, GameLayers.Solid);

    /// <summary>Along a way that a tank fits through.</summary>
    public void DriveTo(Vector3 place)
    {
        _untilPlan -= Clock.StepTime;
        if (_untilPlan <= 0 || _corners.Count < 2)
        {
            _untilPlan = PlansEvery;
            Paths.Find(Transform.Position, place, _corners);
        }
        var next = _corners.Count > 1 ? _corners[1] : place;
        // The first corner may lie under its own tracks.
        if (_corners.Count > 2 && Flat(next - Transform.Position) < 2.5f) next = _corners[2];
        Steer(next - Transform.Position);
    }

    public void Steer(Vector3 way)
    {
        var local = Transform.DirectionToLocal(way);
        var angle = MathF.Atan2(local.X, -local.Z);
        Shift(0);
        Crewman.Car.steerInput = Math.Clamp(angle * 1.7f, -1, 1);
        // It turns on the spot first when the way leads backwards.
        Crewman.Car.throttleInput = MathF.Abs(angle) < 0.7f ? 1 : MathF.Abs(angle) < 1.3f ? 0.35f : 0;
        Crewman.Car.brakeInput = 0;
        _held = Crewman.Car.throttleInput > 0.3f && MathF.Abs(Crewman.Car.Along) < Held ? _held + Clock.StepTime : 0;
    }

    public void FullStop()
    {
        (Crewman.Car.throttleInput, Crewman.Car.brakeInput, Crewman.Car.steerInput, _held) = (0, 1, 0, 0);
        Shift(0);
    }

    public void MoveBackward(float steer)
    {
        Shift(-1);
        (Crewman.Car.throttleInput, Crewman.Car.brakeInput, Crewman.Car.steerInput) = (1, 0, steer);
    }

    protected override void OnActivated() => TankCrewman.OnDamageTaken += RegisterHits;

    protected override void OnDeactivated() => FullStop();

    protected override void OnFirstFrame() => TransitionToState(States.HuntTarget);

    protected override void OnStep()
    {
        _untilLook -= Clock.StepTime;
        if (_untilLook <= 0 || Target is { IsAlive: false })
        {
            _untilLook = LooksEvery;
            FindTarget();
        }
        _state?.Drive();
        _state?.CheckSwitchState();
    }

    /// <summary>The nearest; one whom it sees before one behind a wall, and the one whom it is after before others.</summary>
    private void FindTarget()
    {
        TankCrewman? best = null;
        var nearest = float.MaxValue;
        foreach (var other in Everybody)
        {
            if (!other.IsAlive || other.Team == Crewman.Team) continue;
            var distance = Vector3.Distance(other.Transform.Position, Transform.Position) + (Sees(other) ? 0 : 25) - (other == Target ? 8 : 0)
                + (other.Crew == Content.TankCrews.Player ? Reluctance : 0);
            if (distance < nearest) (best, nearest) = (other, distance);
        }
        Target = best;
    }

    private void RegisterHits(TankCrewman attacker, TankCrewman victim, float damage)
    {
        if (victim == Crewman) HitsTaken++;
    }

    private void Shift(int gear)
    {
        var box = Crewman.Car.Gearbox;
        if (gear == -1 != (box.direction == -1)) box.GearShiftTo(gear);
    }

    private static float Flat(Vector3 way) => new Vector2(way.X, way.Z).Length();
}
