/*
 * Decides where a computer-driven tank goes, as a state machine over an AITankMovement. The hunt
 * is the hub: its own CheckSwitchState picks among fetching a crate, fleeing and backing off, and
 * the other states return to it through the base version once IsOver turns true. Both versions
 * look at IsStuck first. The factory keeps one instance per state and tank, so fields outlive a
 * visit, and EnterState has to renew what must start fresh.
 */
namespace Game.TankWars;

/// <summary>One thing that a rival can be about to do.</summary>
public abstract class TankMovementStateBase(AITankMovement ctx)
{
    /// <summary>
    /// Set by the base EnterState. An override that leaves out the base call would measure Elapsed
    /// from an earlier visit, and the time limits would end the state too soon.
    /// </summary>
    private double _entered;

    protected AITankMovement Ctx { get; } = ctx;
    protected float Elapsed => (float)(Clock.Now - _entered);
    protected static float Luck => Chance.Rules.NextSingle();

    public virtual void EnterState() => _entered = Clock.Now;
    public virtual void ExitState() { }
    public abstract void Drive();

    /// <summary>All end in the hunt, sooner or later.</summary>
    public virtual void CheckSwitchState()
    {
        if (Ctx.IsStuck) Ctx.TransitionToState(Ctx.States.GetUnstuck);
        else if (IsOver) Ctx.TransitionToState(Ctx.States.HuntTarget);
    }

    protected virtual bool IsOver => false;
}

/// <summary>Comes close enough to shoot, then keeps moving round its enemy, with a stop now and then to aim.</summary>
public sealed class TankMovementState_HuntTarget(AITankMovement ctx) : TankMovementStateBase(ctx)
{
    private Vector3 _flank;
    private double _until;
    private bool _stands;

    public override void Drive()
    {
        if (Ctx.Target is not { } target)
        {
            Ctx.FullStop();
            return;
        }
        // With KeepsAway at 18 it closes in beyond 24.3 metres; the slack keeps a tank that
        // circles at 18 from falling back into the chase.
        if (Ctx.DistanceToTarget > Ctx.Crewman.Crew.KeepsAway * 1.35f || !Ctx.Sees(target))
        {
            // Expires the current choice, so that a new one is made as soon as the enemy is near
            // and in sight again.
            _until = 0;
            Ctx.DriveTo(target.Transform.Position);
            return;
        }
        if (Clock.Now > _until) Choose(target);
        if (_stands) Ctx.FullStop();
        else Ctx.DriveTo(_flank);
    }

    public override void CheckSwitchState()
    {
        var (me, crew) = (Ctx.Crewman, Ctx.Crewman.Crew);
        // The first match wins, so repairs come before flight. Escape clears HitsTaken on entry,
        // so a weak tank flees again only once that count has risen. The last case needs 4 seconds
        // of hunting and a crate within 45 metres times greed: at 0.5, 22.5 metres.
        if (Ctx.IsStuck) Ctx.TransitionToState(Ctx.States.GetUnstuck);
        else if (me.Share < crew.GivesUpAt && Ctx.Boosters.FindNearest(Transform.Position, heals: true) is not null) Ctx.TransitionToState(Ctx.States.GetHealthBooster);
        else if (Ctx.HitsTaken > 0 && me.Share < crew.GivesUpAt) Ctx.TransitionToState(Ctx.States.Escape);
        else if (Ctx.DistanceToTarget < MathF.Min(7, crew.KeepsAway * 0.6f)) Ctx.TransitionToState(Ctx.States.MakeDistanceOffTarget);
        else if (!me.IsBoosted && Elapsed > 4 && Ctx.Boosters.FindNearest(Transform.Position, heals: false) is { } power
            && Vector3.Distance(power.Transform.Position, Transform.Position) < 45 * crew.GreedForPower) Ctx.TransitionToState(Ctx.States.GetDamageBooster);
    }

    private Transform Transform => Ctx.Transform;

    private void Choose(TankCrewman target)
    {
        // A stop is followed by a move, since _stands must be false to become true; after a move
        // the chance of a stop is 0.4.
        _stands = !_stands && Luck < 0.4f;
        _until = Clock.Now + (_stands ? 0.8f + Luck : 1.8f + Luck * 2);
        var around = (Transform.Position - target.Transform.Position) with { Y = 0 };
        // Swings the line from enemy to tank by 0.5 to 1.2 radians to either side, which gives a
        // point KeepsAway metres from where the enemy is now.
        var turn = Rotations.Yaw((0.5f + Luck * 0.7f) * (Luck < 0.5f ? -1 : 1));
        _flank = target.Transform.Position + Vector3.Transform(Vector3.Normalize(around) * Ctx.Crewman.Crew.KeepsAway, turn);
    }
}

/// <summary>Runs from the tank that hit it to the far side of the arena.</summary>
public sealed class TankMovementState_Escape(AITankMovement ctx) : TankMovementStateBase(ctx)
{
    private const float Longest = 8, Near = 6;

    private Vector3 _place;

    protected override bool IsOver => Elapsed > Longest || Vector3.Distance(Ctx.Transform.Position, _place) < Near;

    public override void EnterState()
    {
        base.EnterState();
        Ctx.HitsTaken = 0;
        var from = Ctx.Target?.Transform.Position ?? Vector3.Zero;
        _place = from;
        // Luck is drawn anew for each spot, so the farthest is likely but not sure to win: one at
        // 30 metres replaces one at 45 if Luck exceeds 0.75.
        foreach (var spot in TankArena.HidingPlaces)
            if (Vector3.Distance(spot, from) + Luck * 20 > Vector3.Distance(_place, from)) _place = spot;
    }

    public override void Drive() => Ctx.DriveTo(_place);
}

/// <summary>Fetches a crate before another tank does.</summary>
public sealed class TankMovementState_GetBooster(AITankMovement ctx, bool heals) : TankMovementStateBase(ctx)
{
    private const float Longest = 14;

    private TankBooster? _booster;

    /// <summary>
    /// A null booster doesn't match the pattern either, so finding no crate on entry ends the state
    /// at the next check.
    /// </summary>
    protected override bool IsOver => Elapsed > Longest || _booster.Alive() is not { IsTaken: false };

    public override void EnterState()
    {
        base.EnterState();
        _booster = Ctx.Boosters.FindNearest(Ctx.Transform.Position, heals);
    }

    public override void Drive()
    {
        if (_booster.Alive() is { } booster) Ctx.DriveTo(booster.Transform.Position);
    }
}

/// <summary>Backs out of where it got caught.</summary>
public sealed class TankMovementState_GetUnstuck(AITankMovement ctx) : TankMovementStateBase(ctx)
{
    private float _steer;

    protected override bool IsOver => Elapsed > 1.3f;

    public override void EnterState()
    {
        base.EnterState();
        _steer = Luck < 0.5f ? -0.7f : 0.7f;
    }

    public override void Drive() => Ctx.MoveBackward(_steer);
}

/// <summary>Too close to aim: backs off, still facing the enemy, or drives on when he is behind.</summary>
public sealed class TankMovementState_MakeDistanceOffTarget(AITankMovement ctx) : TankMovementStateBase(ctx)
{
    /// <summary>
    /// The hunt sends it here below 7 metres at most, and by distance it lets go only beyond 13, so
    /// the two states don't flicker.
    /// </summary>
    protected override bool IsOver => Elapsed > 1.8f || Ctx.DistanceToTarget > 13;

    public override void Drive()
    {
        if (Ctx.Target is not { } target) return;
        var way = target.Transform.Position - Ctx.Transform.Position;
        if (Vector3.Dot(way, Ctx.Transform.Forward) > 0) Ctx.MoveBackward(0);
        else Ctx.Steer(-way);
    }
}

/// <summary>Makes each state of one tank when it is first needed.</summary>
public sealed class TankMovementFactory(AITankMovement ctx)
{
    public TankMovementStateBase HuntTarget => field ??= new TankMovementState_HuntTarget(ctx);
    public TankMovementStateBase Escape => field ??= new TankMovementState_Escape(ctx);
    public TankMovementStateBase GetHealthBooster => field ??= new TankMovementState_GetBooster(ctx, heals: true);
    public TankMovementStateBase GetDamageBooster => field ??= new TankMovementState_GetBooster(ctx, heals: false);
    public TankMovementStateBase GetUnstuck => field ??= new TankMovementState_GetUnstuck(ctx);
    public TankMovementStateBase MakeDistanceOffTarget => field ??= new TankMovementState_MakeDistanceOffTarget(ctx);
}
