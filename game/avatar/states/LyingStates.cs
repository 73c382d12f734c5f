/*
 * Puts the hero on the ground and brings him back to his feet. Falling flat, being knocked out and
 * tumbling all lead to GettingUp, which goes on to Moving or Idle by the input at that moment.
 * Tumbling alone gives the body to a limp figure: motor and capsule are off meanwhile, the hero's
 * transform follows the figure each frame, and leaving the state puts both back together.
 */
using Engine.Animation;

namespace Game.Avatar;

/// <summary>Knocked flat for two seconds, to where there is room to lie: before a wall he falls along it.</summary>
public sealed class PlayerState_Fallflat(PlayerController ctx) : TimedPlayerState(ctx)
{
    private const float Length = 1.9f, TurnSharpness = 14;

    /// <summary>
    /// Degrees from straight ahead. MaxBy keeps the first of equals, so with the same room
    /// everywhere he falls forward, and smaller turns win over larger ones.
    /// </summary>
    private static readonly float[] Sides = [0, 50, -50, 90, -90, 130, -130, 180];

    private Vector3 _way;

    protected override float Duration => 2;

    public override void EnterState()
    {
        base.EnterState();
        // Chosen once on entry, so he does not swing about while he falls.
        _way = Sides.Select(degrees => Vector3.Transform(_ctx.Transform.Forward, Rotations.Yaw(Rotations.Radians(degrees))))
            .MaxBy(way => ClearView.Room(_ctx.Transform.Position + Vector3.UnitY * 0.5f, way, Length));
    }

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime) => rotation = Towards(rotation, _way, deltaTime * TurnSharpness);
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = new Vector3(0, -10, 0);
    protected override PlayerStateBase GetNextState() => _ctx.States.GettingUp;
}

public sealed class PlayerState_GettingUp(PlayerController ctx) : TimedPlayerState(ctx)
{
    public static Signal OnFinishedGettingUp { get; set; } = new();

    protected override float Duration => S.GettingUpDuration;
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
    /// <summary>
    /// Fires on every way out, also when another state cuts the getting up short.
    /// </summary>
    public override void ExitState() => OnFinishedGettingUp.Invoke();
    protected override PlayerStateBase GetNextState() => MoveOrIdle();
}

public sealed class PlayerState_KnockedOut(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float StateTime = 2;

    /// <summary>Goes on counting in the next visit when one is cut short.</summary>
    private float _stateTimer;

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;

    public override void CheckSwitchState()
    {
        _stateTimer += Clock.StepTime;
        if (_stateTimer < StateTime) return;
        // EnterState does not reset the time, so it must happen here; otherwise the next visit
        // would end at its first step.
        _stateTimer = 0;
        _ctx.TransitionToState(_ctx.States.GettingUp);
    }
}

/// <summary>Thrown down like a rag. He gets up where he comes to rest.</summary>
public sealed class PlayerState_Tumbling(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float LongestFall = 6;

    private LimpFigure? _figure;
    private double _startTime;

    /// <summary>
    /// Read once on entry, so it has to be set before the transition.
    /// </summary>
    public Vector3 Push { get; set; }
    public bool LiesOnBack { get; private set; }

    public override void EnterState()
    {
        _startTime = Clock.Now;
        // Without an animated body motor and capsule stay on, and CheckSwitchState ends the state.
        if (_ctx.Object.GetInChildren<Animator>() is not { } body) return;
        _figure = body.Get<LimpFigure>() ?? body.Object.Add(new LimpFigure { LimbLayer = GameLayers.Ragdoll });
        _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = false;
        _figure.Fall(Push);
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;

    /// <summary>The camera, and everyone who looks for him, goes along.</summary>
    public override void Follow()
    {
        if (_figure.Alive() is not { IsLimp: true } figure) return;
        _ctx.Transform.Position = figure.Ragdoll.Middle - Vector3.UnitY * 0.1f;
        // A figure that never settles, as on a moving thing, is given up on after LongestFall.
        if (figure.IsAtRest || Clock.Now - _startTime > LongestFall) _ctx.TransitionToState(_ctx.States.GettingUp);
    }

    public override void CheckSwitchState()
    {
        // A hero without a body to let go limp just gets up.
        if (_figure.Alive() is not { IsLimp: true }) _ctx.TransitionToState(_ctx.States.GettingUp);
    }

    public override void ExitState()
    {
        if (_figure.Alive() is not { IsLimp: true } figure) return;
        LiesOnBack = figure.LiesOnBack;
        figure.GetUp(0.5f);
        // Taken before the hero is moved, since the body hangs below him and would be carried
        // along.
        var (place, yaw) = (figure.Transform.Position, figure.Transform.Yaw);
        _ctx.Motor.Enabled = _ctx.Motor.Capsule.Enabled = true;
        _ctx.Motor.SetPose(place, Rotations.Yaw(yaw));
        // The hero now stands where the body lay. Keeping the old offset would count it twice: a
        // body 0.4 away from him would end up 0.4 beyond its resting place.
        figure.Transform.LocalPosition = Vector3.Zero;
        figure.Transform.LocalRotation = Quaternion.Identity;
    }
}
