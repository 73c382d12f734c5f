/*
 * Creates each of the hero's states on first read: the property builds the object with the shared
 * PlayerController, keeps it in its backing field, and hands the same object back on later reads.
 * Nothing here clears or replaces a state, so whatever it stores in its own fields is still there
 * on the next visit.
 */
namespace Game.Avatar;

/// <summary>The hero's states: one object of each kind for his whole life, so that they can be compared.</summary>
public sealed class PlayerStatesFactory(PlayerController ctx)
{
    public PlayerStateBase InActive => field ??= new PlayerState_InActive(ctx);
    public PlayerStateBase Idle => field ??= new PlayerState_Idle(ctx);
    public PlayerStateBase Moving => field ??= new PlayerState_Moving(ctx);
    public PlayerStateBase Dash => field ??= new PlayerState_Dash(ctx);
    public PlayerStateBase Jump => field ??= new PlayerState_Jump(ctx);
    public PlayerStateBase Fallflat => field ??= new PlayerState_Fallflat(ctx);
    public PlayerStateBase Leap => field ??= new PlayerState_Leap(ctx);
    public PlayerStateBase GettingUp => field ??= new PlayerState_GettingUp(ctx);
    public PlayerStateBase KnockedOut => field ??= new PlayerState_KnockedOut(ctx);
    /// <summary>
    /// Typed as its own class rather than PlayerStateBase, so that callers reach its particular
    /// members without a cast.
    /// </summary>
    public PlayerState_Tumbling Tumbling => field ??= new PlayerState_Tumbling(ctx);
    public PlayerStateBase Eject => field ??= new PlayerState_Eject(ctx);
    public PlayerStateBase PullingSlingshot => field ??= new PlayerState_PullingSlingshot(ctx);
    public PlayerState_InCar InCar => field ??= new PlayerState_InCar(ctx);
    public PlayerState_Walking Walking => field ??= new PlayerState_Walking(ctx);
    public PlayerState_EnterTank EnterTank => field ??= new PlayerState_EnterTank(ctx);
    public PlayerStateBase EatPizza => field ??= new PlayerState_EatPizza(ctx);
}
