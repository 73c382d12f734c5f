/*
 * Holds the behaviour of a single alien as states that work on their shared Context. Idle lets it
 * fall and look round, then HuntTarget and ThrowChicken take turns for as long as it lives.
 * HuntTarget.Pause links them: Idle and ThrowChicken set it beforehand, and HuntTarget counts it
 * down. None of these states leads to Dead by itself; it is entered from outside, with Thrown set
 * first, and ends in Pop.
 */
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Game.Shooter;

public abstract class AlienStateBase(Alien context)
{
    protected Alien Context { get; } = context;

    /// <summary>Its own feet carry it.</summary>
    public virtual bool Walks => false;
    public virtual void OnUpdate() { }
    public virtual void CheckSwitchState() { }
    public virtual void EnterState() { }
    public virtual void ExitState() { }
}

/// <summary>Falls from the sky, shakes itself, and looks round for the player to play with.</summary>
public sealed class AlienState_Idle(Alien context) : AlienStateBase(context)
{
    private const float Height = 26, FallTime = 0.75f, LooksRound = 0.7f, FirstThrow = 4;

    private Vector3 _ground;
    private float _time;
    private bool _landed;

    /// <summary>
    /// Has to be set before EnterState, which turns it into a negative start time. With 1.6 the
    /// alien hangs in the sky for so long, lands at 2.35 seconds and may hunt after 3.05.
    /// </summary>
    public float Delay { get; set; }

    public override void EnterState()
    {
        (_time, _landed, _ground) = (-Delay, false, Context.Transform.Position);
        // On arrival they are all too curious to throw anything.
        Context.States.HuntTarget.Pause = FirstThrow + Chance.Rules.NextSingle() * FirstThrow;
        // The ground was noted before this lift; read afterwards, it would lie 26 too high.
        Context.Transform.Place(_ground + Vector3.UnitY * Height, Rotations.Yaw(Chance.Rules.NextSingle() * MathF.Tau));
        Context.Animator.Play("Fall", fade: 0);
    }

    public override void OnUpdate()
    {
        // Counts on after the landing too, since CheckSwitchState measures the looking round by
        // it.
        _time += Clock.FrameTime;
        var part = Math.Clamp(_time / FallTime, 0, 1);
        if (_landed) return;
        // The square makes the fall gather speed: halfway through the time it is still at 19.5 of
        // 26, and at the end exactly on the ground.
        Context.Transform.Position = _ground + Vector3.UnitY * (Height * (1 - part * part));
        if (part < 1) return;
        _landed = true;
        Context.Animator.Play("Idle", fade: 0.2f);
        Context.Say(Sounds.AlienChatter.Next());
        DebrisClouds.Instance?.Burst(ParticleStyles.StepDust, 16, _ground, Vector3.UnitY * 0.5f);
    }

    public override void CheckSwitchState()
    {
        if (_time > FallTime + LooksRound && Context.Target is not null) Context.TransitionToState(Context.States.HuntTarget);
    }
}

/// <summary>Runs to somewhere near him, and never straight.</summary>
public sealed class AlienState_HuntTarget(Alien context) : AlienStateBase(context)
{
    private const float RecalculatePathTime = 0.5f, Nearest = 3.5f, Furthest = 7, InSight = 1, Standing = 0.3f;

    private float _recalculatePathTimer;
    private Vector3 _offset;

    /// <summary>Seconds until it may throw again.</summary>
    public float Pause { get; set; }

    public override bool Walks => true;

    /// <summary>
    /// Also called from OnUpdate to choose another place, so it must bear repeating. It leaves
    /// Pause alone, and a new place doesn't put off the next throw.
    /// </summary>
    public override void EnterState()
    {
        // It wants to be seen.
        var direction = (Context.Target?.ViewYaw ?? 0) + (Chance.Rules.NextSingle() * 2 - 1) * InSight;
        // A yaw of zero looks along negative Z. The offset is up to one radian to either side of
        // the player's view and 3.5 to 7 away from him.
        _offset = new Vector3(-MathF.Sin(direction), 0, -MathF.Cos(direction)) * float.Lerp(Nearest, Furthest, Chance.Rules.NextSingle());
        FindWay();
    }

    public override void OnUpdate()
    {
        Pause -= Clock.FrameTime;
        _recalculatePathTimer += Clock.FrameTime;
        // Both ways on end in FindWay, which sets the timer back, so the path is renewed about
        // twice a second.
        if (_recalculatePathTimer < RecalculatePathTime) return;
        // Whoever has come to stand in a lamp post, or in another one, looks for a better place.
        if (Context.AIAgent.Velocity.Length() < Standing && !HasRoom) EnterState();
        else FindWay();
    }

    public override void CheckSwitchState()
    {
        // Pause may run below zero while the alien is too far off or cramped; it then throws as
        // soon as both are put right.
        if (Pause <= 0 && Context.DistanceToTarget < Context.attackRange && HasRoom) Context.TransitionToState(Context.States.ThrowChicken);
    }

    private bool HasRoom => Room.ForPerson(Context.Transform.Position, Context.Get<Rigidbody>());

    private void FindWay()
    {
        _recalculatePathTimer = 0;
        // The offset stays while the player moves, so the goal moves along with him. Without a
        // target the old destination remains.
        if (Context.Target is { } target) Context.AIAgent.Destination = Room.StandingNear(target.Transform.Position + _offset);
    }
}

public sealed class AlienState_ThrowChicken(Alien context) : AlienStateBase(context)
{
    private const float StateTime = 2, TurnRate = 5;

    private float _stateTimer;

    public override bool Walks => true;

    public override void EnterState()
    {
        _stateTimer = 0;
        // Drops the way it was following; HuntTarget sets a new one when it is entered again.
        Context.AIAgent.Destination = null;
        Context.Animator.Play("ThrowChicken", fade: 0.1f);
        if (Chance.Looks.Next(3) == 0) Context.Say(Sounds.AlienChatter.Next());
    }

    public override void OnUpdate()
    {
        if (Context.Target is { } target) Context.Face(target.Transform.Position - Context.Transform.Position, Clock.FrameTime * TurnRate);
    }

    public override void CheckSwitchState()
    {
        // Time is counted here and not in OnUpdate, so a second call in the same frame would
        // shorten the throw.
        _stateTimer += Clock.FrameTime;
        if (_stateTimer > StateTime) Context.TransitionToState(Context.States.HuntTarget);
    }

    public override void ExitState()
    {
        // The chicken leaves the hand as the state ends, so an alien killed in mid-throw throws
        // nothing. For that, IsDead must be true before the change to Dead.
        if (Context.IsDead) return;
        Context.States.HuntTarget.Pause = float.Lerp(AlienHunt.ShortestThrowPause, AlienHunt.LongestThrowPause, Chance.Rules.NextSingle());
        Context.CreateThrowableChicken();
    }
}

/// <summary>Flies off its feet, swells, and pops.</summary>
public sealed class AlienState_Dead(Alien context) : AlienStateBase(context)
{
    private const float PopsAfter = 1.5f, SwellTime = 0.3f, Swelling = 0.5f, Speed = 6.5f, Lift = 3.5f, HeadBlow = 30;

    /// <summary>
    /// The size at death. Swelling is worked out from it each time, or it would multiply from frame
    /// to frame.
    /// </summary>
    private Vector3 _scale;
    private float _time;
    private bool _popped;

    public Vector3 Thrown { get; set; }

    public override void EnterState()
    {
        (_time, _popped, _scale) = (0, false, Context.Transform.LocalScale);
        Context.AIAgent.Destination = null;
        // Only the level part of the blow counts here, and the lift is the same for all: a Thrown
        // of (1, 0.4, 0) gives (6.5, 3.5, 0).
        Context.Limp.Fall(Thrown with { Y = 0 } * Speed + Vector3.UnitY * Lift);
        // Its large head goes first.
        Context.Limp.Ragdoll.BodyOf("head")?.AddForce(Thrown * HeadBlow, ForceMode.Impulse);
    }

    public override void OnUpdate()
    {
        if (_popped) return;
        _time += Clock.FrameTime;
        // Zero until 1.2 seconds and one at 1.5. Halfway, at 1.35, the square makes the alien
        // 1.125 times its size, and at the end 1.5 times.
        var swollen = Math.Clamp((_time - PopsAfter + SwellTime) / SwellTime, 0, 1);
        Context.Transform.LocalScale = _scale * (1 + Swelling * swollen * swollen);
        if (_time < PopsAfter) return;
        // Keeps Pop to a single call if updates go on afterwards.
        _popped = true;
        Context.Pop();
    }
}

/// <summary>One object of each state for each alien.</summary>
public sealed class AlienStatesFactory(Alien context)
{
    public AlienState_Idle Idle => field ??= new(context);
    /// <summary>
    /// Has to be the same object each time, because others write Pause into it before it is
    /// entered.
    /// </summary>
    public AlienState_HuntTarget HuntTarget => field ??= new(context);
    public AlienState_ThrowChicken ThrowChicken => field ??= new(context);
    public AlienState_Dead Dead => field ??= new(context);
}
