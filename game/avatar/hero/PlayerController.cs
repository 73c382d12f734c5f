using Engine.Physics;

namespace Game.Avatar;

/// <summary>
/// The hero on foot. The motor asks him in each step where he wants to go; he leaves the answer to his
/// current state. Everyone who does something to him switches that state.
/// </summary>
public sealed class PlayerController : OrderableComponent, IMoverController, IPlayerController, IContactListener
{
    /// <summary>Metres a second from which a car throws him down.</summary>
    private const float KnockingSpeed = 4;

    private double _lastDashTime = double.NegativeInfinity;
    private double _lastJumpTime = double.NegativeInfinity;

    public static PlayerController? Instance { get => field.Alive(); private set; }

    public static Signal<PlayerController> OnPlayerSpawned { get; set; } = new();
    public static Signal<PlayerController> OnPlayerDespawned { get; set; } = new();
    public static Signal OnPlayerJump { get; set; } = new();

    public event Action<Vector3>? OnMoveDirection;
    public event Action<Vector3>? OnLookDirection;
    public event Action? OnPlayerMovementHit;
    /// <summary>The state before and the state now.</summary>
    public event Action<PlayerStateBase?, PlayerStateBase>? OnPlayerStateChanged;
    public event Action<bool>? OnPlayerWalkZoneChanged;

    public required CapsuleMover Motor { get; init; }
    public required Transform MeshRoot { get; init; }
    public required Transform CameraFollowPoint { get; init; }
    public PlayerSharedSettings SharedSettings { get; init; } = PlayerSharedSettings.Instance;

    /// <summary>X to the right, Z ahead, as the player sees it; never longer than 1.</summary>
    public Vector3 MoveInputVector { get; set; }
    public Vector3 LookInputVector { get; set; }
    public Vector3 DashVector { get; set; }
    public Vector3 JumpVector { get; set; }
    public Vector3 SlingshotTargetDirection { get; set; }
    public Vector3 LeapTargetPosition { get; set; }
    public Vector3 EjectDirection { get; set; }
    /// <summary>Added to the velocity once.</summary>
    public Vector3 InternalVelocityAdd { get; set; }

    // Wishes of the player, kept until a state takes them up.
    public bool DashDown { get; set; }
    public bool JumpDown { get; set; }
    public bool LeapDown { get; set; }
    public bool FallflatDown { get; set; }

    public float SlingshotCurrentPower { get; set; }
    public bool InsideSlowWalkZone { get; private set; }

    public PlayerStatesFactory States { get; private set; } = null!;
    public PlayerStateBase CurrentState { get; private set; } = null!;
    public PlayerStateBase? LastState { get; private set; }
    /// <summary>He stands or walks, and nothing else happens to him.</summary>
    public bool IsAtEase => CurrentState == States.Idle || CurrentState == States.Moving;

    public void TransitionToState(PlayerStateBase state)
    {
        LastState = CurrentState;
        LastState?.ExitState();
        CurrentState = state;
        state.EnterState();
        OnPlayerStateChanged?.Invoke(LastState, CurrentState);
    }

    public float GetDashCooldown() => (float)(SharedSettings.DashCooldown - (Clock.Now - _lastDashTime));
    public float GetJumpCooldown() => (float)(SharedSettings.JumpCooldown - (Clock.Now - _lastJumpTime));
    public bool CanDash() => GetDashCooldown() <= 0;
    public bool CanJump() => GetJumpCooldown() <= 0 && Motor.IsOnStableGround && GameModifiers.isAllowedToJump;

    public void Dash(Vector3 direction)
    {
        if (!CanDash()) return;
        _lastDashTime = Clock.Now;
        DashVector = direction;
        TransitionToState(States.Dash);
    }

    public void Jump(Vector3 direction)
    {
        if (!CanJump()) return;
        _lastJumpTime = Clock.Now;
        JumpVector = direction;
        OnPlayerJump.Invoke();
        TransitionToState(States.Jump);
    }

    public void SlingshotShoot(Vector3 targetPosition)
    {
        if (!CanJump()) return;
        var way = targetPosition - Transform.Position;
        SlingshotTargetDirection = way.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(way);
        TransitionToState(States.PullingSlingshot);
    }

    public void EnterTank() => TransitionToState(States.EnterTank);
    public void Fallflat() => TransitionToState(States.Fallflat);
    public void Leap() => TransitionToState(States.Leap);

    /// <summary>Throws him through the air like a rag.</summary>
    public void Tumble(Vector3 push)
    {
        States.Tumbling.Push = push;
        TransitionToState(States.Tumbling);
    }

    public void PerformMoveVector(Vector3 direction)
    {
        MoveInputVector = GameModifiers.playerSpeedModifier <= 0 ? Vector3.Zero : direction;
        OnMoveDirection?.Invoke(direction);
    }

    public void PerformLookVector(Vector3 direction)
    {
        LookInputVector = direction;
        OnLookDirection?.Invoke(direction);
    }

    public void AddVelocity(Vector3 velocity) => InternalVelocityAdd += velocity;

    public void SetSlowWalkZone(bool state)
    {
        InsideSlowWalkZone = state;
        OnPlayerWalkZoneChanged?.Invoke(state);
    }

    public Transform GetMeshRoot() => MeshRoot;
    public Vector2 GetLookInputVector() => new(LookInputVector.X, LookInputVector.Y);

    public override void OrderedAwake()
    {
        Instance = this;
        States = new PlayerStatesFactory(this);
        TransitionToState(States.InActive);
        Motor.Controller = this;
        OnPlayerSpawned.Invoke(this);
    }

    public override void OrderedOnEnable() => SetSlowWalkZone(false);
    public override void OrderedOnDestroy() => OnPlayerDespawned.Invoke(this);

    public override void OrderedUpdate() => CurrentState.Follow();

    void IContactListener.OnContactEnter(in Contact contact)
    {
        // Only a car that drives knocks him down, not one that he runs into.
        if (contact.Other.Object.Layer != GameLayers.Vehicle || contact.Other.Rigidbody is not { } car) return;
        if (contact.ImpactSpeed < KnockingSpeed || car.Velocity.Length() < KnockingSpeed || CurrentState == States.Tumbling) return;
        // On his way to a car he minds the others.
        if (CurrentState == States.Walking) return;
        Tumble(car.Velocity * 0.9f + Vector3.UnitY * MathF.Min(5, 1.5f + contact.ImpactSpeed * 0.2f));
    }

    bool IMoverController.AcceptsCollider(Collider collider) => CurrentState == States.Eject
        // He may well fly out over the sea.
        ? collider.Object.Layer is not (GameLayers.Edge or GameLayers.Shore)
        : CurrentState != States.Walking || !States.Walking.PassesThrough(collider);
    void IMoverController.UpdateRotation(ref Quaternion rotation, float time) => CurrentState.UpdateRotation(ref rotation, time);
    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time) => CurrentState.UpdateVelocity(ref velocity, time);
    void IMoverController.OnMovementHit(in Hit hit) => OnPlayerMovementHit?.Invoke();
    void IMoverController.AfterUpdate(float time) => CurrentState.CheckSwitchState();
}
