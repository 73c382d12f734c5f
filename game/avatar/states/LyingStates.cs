using System.Numerics;
using Engine;

namespace Game.Avatar;

/// <summary>Knocked flat for two seconds.</summary>
public sealed class PlayerState_Fallflat(PlayerController ctx) : TimedPlayerState(ctx)
{
    protected override float Duration => 2;
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = new Vector3(0, -10, 0);
    protected override PlayerStateBase GetNextState() => _ctx.States.GettingUp;
}

public sealed class PlayerState_GettingUp(PlayerController ctx) : TimedPlayerState(ctx)
{
    public static event Action? OnFinishedGettingUp;

    protected override float Duration => S.GettingUpDuration;
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
    public override void ExitState() => OnFinishedGettingUp?.Invoke();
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
        _stateTimer = 0;
        _ctx.TransitionToState(_ctx.States.GettingUp);
    }
}
