using System.Numerics;
using Engine;
using Game.Foundation;

namespace Game.Avatar;

/// <summary>Sits in a car, which then moves him. The hand-over puts him in and takes him out.</summary>
public sealed class PlayerState_InCar(PlayerController ctx) : PlayerStateBase(ctx)
{
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
}

public sealed class PlayerState_EnterTank(PlayerController ctx) : TimedPlayerState(ctx)
{
    protected override float Duration => S.JumpDuration;
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
    protected override PlayerStateBase GetNextState() => MoveOrIdle();
}

/// <summary>Eats something that he had better left alone; then the screen goes white.</summary>
public sealed class PlayerState_EatPizza(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float EatingTime = 2;

    private float _stateTimer;
    private bool _stateEnded;

    public static event Action? OnEatPizzaStart;
    public static event Action? OnEatPizzaEnd;

    public override void EnterState()
    {
        (_stateTimer, _stateEnded) = (0, false);
        OnEatPizzaStart?.Invoke();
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
        // Whoever took the hero out of this meanwhile has cancelled what was to come.
        if (_ctx.CurrentState != this) return;
        _ctx.TransitionToState(_ctx.States.Idle);
        OnEatPizzaEnd?.Invoke();
    }
}
