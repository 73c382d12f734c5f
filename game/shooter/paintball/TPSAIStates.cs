/*
 * Holds the four behaviours of a bot as small objects that only give orders to their TPSBotBrain.
 * The brain chooses the state, calls EnterState once on a change and UpdateBehavior in each frame
 * after that choice. Path, enemy and trigger live in the brain, so a state that needs them
 * different from the last one must set them on entering.
 */
namespace Game.Shooter;

/// <summary>What a bot does at the moment.</summary>
public abstract class TPSAIStateBase(TPSBotBrain brain)
{
    protected TPSBotBrain Brain { get; } = brain;

    public virtual void EnterState() { }
    public abstract void UpdateBehavior();
}

/// <summary>Walks from one place to another and keeps its eyes open.</summary>
public sealed class TPSAIStatePatroling(TPSBotBrain brain) : TPSAIStateBase(brain)
{
    public override void EnterState()
    {
        // The other three states hold the trigger down, so it must be let go here.
        Brain.Shoot(false);
        Brain.Wander();
    }

    public override void UpdateBehavior()
    {
        if (Brain.HasArrived) Brain.Wander();
        Brain.Walk();
        Brain.LookAhead();
    }
}

public sealed class TPSAIStateChasing(TPSBotBrain brain) : TPSAIStateBase(brain)
{
    private const float LooksAgain = 0.5f;

    private float _sincePath;

    public override void EnterState()
    {
        Brain.Shoot(true);
        // The object is used again for later chases. A full timer makes the first update look for
        // a path at once, and not half a second later.
        _sincePath = LooksAgain;
    }

    public override void UpdateBehavior()
    {
        _sincePath += Clock.FrameTime;
        if (_sincePath > LooksAgain && Brain.EnemyTarget is { } enemy)
        {
            _sincePath = 0;
            Brain.GoTo(enemy.Transform.Position);
        }
        Brain.Walk();
        Brain.LookAtEnemy();
    }
}

/// <summary>Stands its ground: the paint flies too slowly to hit somebody who steps to and fro.</summary>
public sealed class TPSAIStateLockedOnTarget(TPSBotBrain brain) : TPSAIStateBase(brain)
{
    public override void EnterState() => Brain.Shoot(true);

    public override void UpdateBehavior()
    {
        // Gives no heed to corners left from a chase; the next state that walks makes a new path
        // on entering or in its first update.
        Brain.Move(Vector3.Zero);
        Brain.LookAtEnemy();
    }
}

/// <summary>Runs, and shoots over its shoulder.</summary>
public sealed class TPSAIStateEscaping(TPSBotBrain brain) : TPSAIStateBase(brain)
{
    public override void EnterState()
    {
        Brain.Shoot(true);
        Brain.Wander();
    }

    public override void UpdateBehavior()
    {
        // Also tries again in the next frame if no way was found, since an empty path counts as
        // arrived.
        if (Brain.HasArrived) Brain.Wander();
        Brain.Walk();
        Brain.LookAtEnemy();
    }
}

/// <summary>
/// Keeps one object of each state for a brain. TransitionToState compares references, so a new
/// object each time would enter the state anew in every frame.
/// </summary>
public sealed class TPSAIStatesFactory(TPSBotBrain brain)
{
    public TPSAIStateBase PatrolingState => field ??= new TPSAIStatePatroling(brain);
    public TPSAIStateBase ChasingState => field ??= new TPSAIStateChasing(brain);
    public TPSAIStateBase LockedOnTargetState => field ??= new TPSAIStateLockedOnTarget(brain);
    public TPSAIStateBase EscapingState => field ??= new TPSAIStateEscaping(brain);
}
