using Engine.Physics;
using Game.Avatar;

namespace Game.Shooter;

/// <summary>
/// A person with a paint gun, on his own feet: he faces where he looks, and walks in any direction. Keys, fingers or
/// a bot's brain tell him what to do; a game with paint guns adds what may happen to him.
/// </summary>
public abstract class TPSCharacter : OrderableComponent, IMoverController, IPlayerController
{
    private const float SteepestLook = 1.05f;
    /// <summary>A little down, where others stand.</summary>
    private const float EasyLook = -0.09f;
    /// <summary>Metres a second away from a blow.</summary>
    private const float PushSpeed = 7.5f;

    private double _lastJumpTime = double.NegativeInfinity;
    private Vector3? _push;

    public event Action<TPSStateBase?, TPSStateBase>? OnPlayerStateChanged;
    /// <summary>The trigger is pulled, or let go.</summary>
    public event Action<bool>? OnShootAction;
    public event Action? OnPlayerJump;
    /// <summary>His paint has hit an opponent; true when that one is down.</summary>
    public event Action<bool>? OnTargetHit;

    public required CapsuleMover Motor { get; init; }
    public required Transform MeshRoot { get; init; }
    public required Transform CameraFollowPoint { get; init; }
    public PlayerSharedSettings SharedSettings { get; init; } = PlayerSharedSettings.Instance;

    /// <summary>X to his right, Z ahead.</summary>
    public Vector3 MoveInputVector { get; private set; }
    /// <summary>X to his right and Y down, in degrees, until the next frame takes it up.</summary>
    public Vector2 LookInputVector { get; private set; }
    public bool JumpDown { get; set; }
    public bool CanShoot { get; protected set; }

    /// <summary>Where he looks, in radians: round to the left, and up.</summary>
    public float ViewYaw { get; private set; }
    public float ViewPitch { get; private set; }
    public Vector3 ViewDirection => Vector3.Transform(-Vector3.UnitZ, View(ViewYaw, ViewPitch));

    /// <summary>What he would hit; his camera or his brain knows.</summary>
    public Vector3 AimPoint { get; set; }

    public TPSStatesFactory States { get; private set; } = null!;
    public TPSStateBase CurrentState { get; private set; } = null!;
    public TPSStateBase? LastState { get; private set; }
    protected abstract TPSStateBase FirstState { get; }

    public virtual void TransitionToState(TPSStateBase state)
    {
        LastState = CurrentState;
        LastState?.ExitState();
        CurrentState = state;
        state.EnterState();
        OnPlayerStateChanged?.Invoke(LastState, state);
    }

    public float GetJumpCooldown() => (float)(SharedSettings.JumpCooldown - (Clock.Now - _lastJumpTime));
    public bool CanJump() => GetJumpCooldown() <= 0 && Motor.IsOnStableGround && GameModifiers.isAllowedToJump;

    public void Jump()
    {
        if (!CanJump()) return;
        _lastJumpTime = Clock.Now;
        OnPlayerJump?.Invoke();
        TransitionToState(States.Jumping);
    }

    public void PerformMoveVector(Vector3 direction) => MoveInputVector = GameModifiers.playerSpeedModifier <= 0 ? Vector3.Zero : direction;
    public void PerformLookVector(Vector2 pixels) => LookInputVector += pixels * SharedSettings.TPSLookSensitivity;
    public void PerformJump() => JumpDown = true;

    public void SetShootingAction(bool shooting)
    {
        if (CanShoot) OnShootAction?.Invoke(shooting);
    }

    public void ReportHit(bool isDown) => OnTargetHit?.Invoke(isDown);

    /// <summary>Throws him away from where the blow came from.</summary>
    /// <param name="direction">Towards the blow.</param>
    public void Push(Vector3 direction)
    {
        direction.Y = 0;
        _push = direction.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(direction) * -PushSpeed;
    }

    public void SetPose(Vector3 position, float yaw)
    {
        (ViewYaw, ViewPitch) = (yaw, EasyLook);
        Motor.SetPose(position, Rotations.Yaw(yaw));
    }

    public void LookTowards(Vector3 point)
    {
        var way = point - Transform.Position;
        SetPose(Transform.Position, Rotations.YawOf(way));
    }

    public static Quaternion View(float yaw, float pitch) => Rotations.Yaw(yaw) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch);

    public Transform GetMeshRoot() => MeshRoot;
    public Vector2 GetLookInputVector() => LookInputVector;

    public override void OrderedAwake()
    {
        States = new TPSStatesFactory(this);
        Motor.Controller = this;
    }

    public override void OrderedOnEnable() => TransitionToState(FirstState);

    /// <summary>By so many radians to his right, and down.</summary>
    public void Turn(Vector2 by)
    {
        if (!CurrentState.MayLook) return;
        ViewYaw = Rotations.Wrap(ViewYaw - by.X);
        ViewPitch = Math.Clamp(ViewPitch - by.Y, -SteepestLook, SteepestLook);
    }

    public override void OrderedUpdate()
    {
        Turn(new(Rotations.Radians(LookInputVector.X), Rotations.Radians(LookInputVector.Y)));
        LookInputVector = Vector2.Zero;
    }

    void IMoverController.UpdateRotation(ref Quaternion rotation, float time) =>
        rotation = Quaternion.Slerp(rotation, Rotations.Yaw(ViewYaw), Math.Clamp(time * SharedSettings.TPSOrbitSmoothness, 0, 1));

    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time)
    {
        if (_push is { } push)
        {
            (velocity, _push) = (push, null);
            Motor.ForceUnground();
        }
        else CurrentState.UpdateVelocity(ref velocity, time);
    }

    void IMoverController.AfterUpdate(float time) => CurrentState.CheckSwitchState();
}
