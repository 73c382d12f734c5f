using Engine.Physics;

namespace Game.Avatar;

/// <summary>Goes wherever a car, or what else he sits in, takes him, deaf to his own legs.</summary>
public sealed class PlayerState_InCar(PlayerController ctx) : PlayerStateBase(ctx)
{
    private Func<(Vector3 Position, Quaternion Rotation)>? _place;
    private Func<Vector3>? _wayOut;

    /// <param name="place">Where he sits, or climbs, in each frame.</param>
    /// <param name="wayOut">Where he stands when this ends, whatever ended it.</param>
    public void Hold(Func<(Vector3 Position, Quaternion Rotation)> place, Func<Vector3> wayOut) => (_place, _wayOut) = (place, wayOut);

    public override void EnterState() => _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = false;

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;

    public override void Follow()
    {
        if (_place?.Invoke() is var (position, rotation)) _ctx.Transform.Place(position, rotation);
    }

    public override void ExitState()
    {
        _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = true;
        _ctx.Motor.SetPose(_wayOut?.Invoke() ?? _ctx.Transform.Position, Rotations.Yaw(_ctx.Transform.Yaw));
        (_place, _wayOut) = (null, null);
    }
}

/// <summary>
/// Walks a given way by himself, past a car that would be in it. What keeps him from it for long, he squeezes
/// past; only walls hold him.
/// </summary>
public sealed class PlayerState_Walking(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float Speed = 4.5f, Near = 0.15f;
    /// <summary>Below this speed something is in his way.</summary>
    private const float Held = 1.5f, Patience = 0.3f;

    private readonly Queue<Vector3> _way = [];
    private Rigidbody? _car;
    private Vector3 _before;
    private float _held;

    public bool HasArrived => _way.Count == 0;

    public void Start(IEnumerable<Vector3> way, Rigidbody? passesThrough = null)
    {
        _way.Clear();
        foreach (var point in way) _way.Enqueue(point);
        _car = passesThrough;
    }

    public bool PassesThrough(Collider collider) =>
        (_car is not null && collider.Rigidbody == _car) || (_held > Patience && !GameLayers.HoldsAll(collider.Object.Layer));

    public override void EnterState() => (_held, _before) = (0, _ctx.Transform.Position);

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime)
    {
        if (_way.TryPeek(out var next)) rotation = Towards(rotation, To(next), deltaTime * 12);
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        while (_way.TryPeek(out var reached) && To(reached).Length() < Near) _way.Dequeue();
        var here = _ctx.Transform.Position;
        // Once he squeezes, he does so to the end.
        if (_held <= Patience) _held = Vector3.Distance(here, _before) < Held * deltaTime ? _held + deltaTime : 0;
        _before = here;
        var wanted = Vector3.Zero;
        if (_way.TryPeek(out var next))
        {
            var way = To(next);
            wanted = Vector3.Normalize(way) * MathF.Min(Speed, way.Length() / deltaTime);
        }
        velocity = Vector3.Lerp(velocity with { Y = 0 }, wanted, 0.25f) with { Y = velocity.Y };
        if (!_ctx.Motor.IsOnStableGround) ApplyGravity(ref velocity, deltaTime);
    }

    private Vector3 To(Vector3 point) => (point - _ctx.Transform.Position) with { Y = 0 };
}

/// <summary>Leaps up onto a tank and into its hatch.</summary>
public sealed class PlayerState_EnterTank(PlayerController ctx) : TimedPlayerState(ctx)
{
    private const float Height = 1.1f, ShortestLeap = 0.55f;

    private Func<Vector3>? _hatch;
    private Action? _arrived;
    private Vector3 _from;

    protected override float Duration => MathF.Max(S.JumpDuration, ShortestLeap);

    /// <param name="hatch">Where he lands, wherever the tank goes meanwhile.</param>
    /// <param name="arrived">Called when he is there, to take him in.</param>
    public void LeapTo(Func<Vector3> hatch, Action arrived) => (_hatch, _arrived, _from) = (hatch, arrived, _ctx.Transform.Position);

    public override void EnterState()
    {
        base.EnterState();
        _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = false;
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;

    public override void Follow()
    {
        var share = Math.Clamp(Progress, 0, 1);
        if (_hatch?.Invoke() is { } hatch)
        {
            var way = Vector3.Lerp(_from, hatch, share) + Vector3.UnitY * (Height * 4 * share * (1 - share));
            _ctx.Transform.Place(way, Towards(_ctx.Transform.Rotation, (hatch - _from) with { Y = 0 }, Clock.FrameTime * 12));
        }
        if (share < 1) return;
        var arrived = _arrived;
        (_hatch, _arrived) = (null, null);
        arrived?.Invoke();
        if (_ctx.CurrentState == this) _ctx.TransitionToState(GetNextState());
    }

    public override void ExitState()
    {
        (_hatch, _arrived) = (null, null);
        _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = true;
        _ctx.Motor.SetPose(_ctx.Transform.Position, Rotations.Yaw(_ctx.Transform.Yaw));
    }

    protected override PlayerStateBase GetNextState() => MoveOrIdle();
}

/// <summary>Eats something that he had better left alone; then all goes dark.</summary>
public sealed class PlayerState_EatPizza(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float EatingTime = 2;

    private float _stateTimer;
    private bool _stateEnded;

    public static Signal OnEatPizzaStart { get; set; } = new();
    public static Signal OnEatPizzaEnd { get; set; } = new();

    public override void EnterState()
    {
        (_stateTimer, _stateEnded) = (0, false);
        OnEatPizzaStart.Invoke();
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;

    public override void CheckSwitchState()
    {
        _stateTimer += Clock.StepTime;
        if (_stateEnded || _stateTimer < EatingTime) return;
        _stateEnded = true;
        FadeManager.I?.QuickFlash(WakeUp, null, 2, 3, Eases.OutBounce);
    }

    private void WakeUp()
    {
        // A component that took the hero out of this meanwhile has cancelled what was to come.
        if (_ctx.CurrentState != this) return;
        _ctx.TransitionToState(_ctx.States.Idle);
        OnEatPizzaEnd.Invoke();
    }
}
