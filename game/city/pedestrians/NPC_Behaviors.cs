using Engine.Physics;
using Game.World;

namespace Game.City;

/// <summary>What a person does with his day, while nothing happens to him.</summary>
public abstract class NPC_Behavior_Base
{
    private bool _returns;

    public NPC_Controller Controller { get; internal set; } = null!;

    public virtual void ActivateBehavior() { }
    public virtual void DeactivateBehavior() { }
    public virtual void OnFixedUpdate() { }
    public virtual void OnControllerEnabled() { }
    public virtual void OnControllerDisabled() { }
    public virtual void OnStateChanged(NPC_StateBase? fromState, NPC_StateBase? toState) { }

    protected void Walk(Vector3 way, float speed)
    {
        if (Controller.CurrentState != Controller.States.Walking) Controller.SetState(Controller.States.Walking);
        // Who is already there has no direction to go in.
        var level = way with { Y = 0 };
        Controller.Wanted = level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) * speed : Vector3.Zero;
        Controller.Face(way, 0.4f);
    }

    /// <summary>Goes back to his place if he had to leave it; true while he is on the way.</summary>
    protected bool ReturnsTo(Vector3 home, float pace)
    {
        const float arrivedWithin = 0.3f, wanderedOff = 0.75f;
        var way = (home - Controller.Transform.Position) with { Y = 0 };
        _returns = way.Length() > (_returns ? arrivedWithin : wanderedOff);
        if (_returns) Walk(way, pace);
        else Stand();
        return _returns;
    }

    protected void Stand()
    {
        if (Controller.CurrentState == Controller.States.Walking) Controller.SetState(Controller.States.Idle);
    }
}

/// <summary>Stands with the others of his group, listens, talks with his hands, and comes back when he had to leap away.</summary>
public sealed class NPC_Behavior_GroupChat : NPC_Behavior_Base
{
    private const float Pace = 1.5f;

    private static readonly string[] Speaking = ["Point", "Shrug"], Listening = ["Laugh", "Shrug"];

    private double m_NextAnimationChangeTime;

    public required NPC_Spawner_Group Group { get; init; }
    public required Vector3 Home { get; init; }

    public override void ActivateBehavior() => PlanGesture();

    public override void OnFixedUpdate()
    {
        if (!Controller.IsReady || ReturnsTo(Home, Pace)) return;
        Controller.Face(Group.Transform.Position - Controller.Transform.Position);
        var speaks = Group.Speaker == Controller;
        Controller.Animator.Parameters.Set("Talking", speaks);
        Controller.Animator.Look.Target = Group.Visitor ?? (speaks ? Group.Listener : Group.Speaker)?.Head;
        if (Clock.Now < m_NextAnimationChangeTime) return;
        PlanGesture();
        var gestures = speaks ? Speaking : Listening;
        if (Group.Speaker is not null) Controller.Animator.Parameters.Trigger(gestures[Chance.Rules.Next(gestures.Length)]);
    }

    private void PlanGesture() => m_NextAnimationChangeTime = Clock.Now + 3 + Chance.Looks.NextSingle() * 8;
}

/// <summary>Strolls along the pavements, round corners as the fancy takes him.</summary>
public sealed class NPC_Behavior_WaypointMover : NPC_Behavior_Base
{
    private const float LookAhead = 1.3f, Patience = 2.5f, BetweenLooks = 0.3f, Elbows = 0.35f;

    private static readonly Vector3 AboveKerb = new(0, 1, 0);
    private static readonly LayerMask Things = GameLayers.Standing | LayerMask.Of(GameLayers.Vehicle);
    private static readonly List<Collider> Found = [];

    private readonly float _pace = 1.25f + Chance.Rules.NextSingle() * 0.5f;
    /// <summary>Metres to the right of the pavement's middle where there is room for him: his own first, then around what stands there.</summary>
    private readonly float[] _sides;
    private Pavement _walk;
    private float _along, _slow, _aside, _nextLook;

    public NPC_Behavior_WaypointMover(Pavement walk, float along)
    {
        (_walk, _along) = (walk, along);
        // All people keep a little to the right.
        _aside = 0.2f + Chance.Rules.NextSingle() * 0.15f;
        _sides = [_aside, -0.2f, 0.85f, -0.85f];
    }

    public override void OnFixedUpdate()
    {
        if (!Controller.IsReady) return;
        var position = Controller.Transform.Position;
        var target = Target();
        for (var steps = 0; steps < 20 && Vector2.DistanceSquared(new(target.X, target.Z), new(position.X, position.Z)) < LookAhead * LookAhead; steps++)
        {
            _along += 0.25f;
            if (_along > _walk.Length) (_walk, _along) = (_walk.Next[Chance.Rules.Next(_walk.Next.Count)], 0);
            target = Target();
        }
        Walk(target - position, _pace);
        // People are nothing to look out for, but he may get caught between them.
        _slow = Controller.Motor.Enabled && Controller.Motor.Velocity.Length() < _pace * 0.3f ? _slow + Clock.StepTime : 0;
        if (_slow > Patience || !FindsRoom()) TurnBack();
    }

    /// <summary>Goes round whatever stands on the pavement, a lamp or a car, if that can be done.</summary>
    private bool FindsRoom()
    {
        if ((_nextLook -= Clock.StepTime) > 0 || !Controller.Motor.Enabled || TrafficController.Instance is not { } traffic) return true;
        _nextLook = BetweenLooks;
        foreach (var side in _sides)
        {
            _aside = side;
            if (IsFree(traffic)) return true;
        }
        _aside = _sides[0];
        return false;
    }

    /// <summary>From where he is to some steps ahead.</summary>
    private bool IsFree(TrafficController traffic)
    {
        var (target, way) = (Target(), _walk.At(_along).Direction);
        if (PhysicsWorld.OverlapBox(target + AboveKerb, new(2 * Elbows, 1.4f, 2 * LookAhead), Rotations.Looking(way), Found, Things) > 0) return false;
        var room = Footprint.Of(target, way, LookAhead, Elbows);
        foreach (var (place, _) in traffic.Users.AllStanding)
            if (room.GapTo(place) < 0) return false;
        return true;
    }

    /// <summary>So he remembers something at home.</summary>
    private void TurnBack()
    {
        _slow = 0;
        if (_walk.Back is not { } back) return;
        // What he looked at lay ahead of him, and so does what he looks at next.
        (_along, _walk, _nextLook) = (MathF.Min(back.Length, back.Length - _along + 2 * LookAhead), back, Patience);
    }

    private Vector3 Target()
    {
        var (point, way) = _walk.At(_along);
        return point + Vector3.Normalize(Rotations.RightOf(way)) * _aside;
    }
}

/// <summary>Shouts after his car, and goes on on foot.</summary>
public sealed class NPC_Behavior_Robbed(NPC_Behavior_Base? then) : NPC_Behavior_Base
{
    private const float Shouts = 5;

    private double _until, _nextShout;

    public override void ActivateBehavior() => (_until, _nextShout) = (Clock.Now + Shouts, Clock.Now + 0.4f);

    public override void OnFixedUpdate()
    {
        if (!Controller.IsReady) return;
        if (Clock.Now > _until && then is not null)
        {
            Controller.SetBehavior(then);
            return;
        }
        if (Clock.Now < _nextShout) return;
        _nextShout = Clock.Now + 2.2f;
        Controller.Say(Controller.Voice.Angry);
        Controller.Animator.Parameters.Trigger(Chance.Rules.Next(2) == 0 ? "Point" : "Shrug");
    }
}
