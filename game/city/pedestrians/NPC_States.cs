using Engine.Physics;

namespace Game.City;

public abstract class NPC_StateBase(NPC_Controller context)
{
    protected NPC_Controller Context { get; } = context;

    public virtual void EnterState() { }
    public virtual void UpdateState(float deltaTime) { }
    public virtual void ExitState() { }
}

/// <summary>Stands, talks, and does what else his behaviour wants.</summary>
public sealed class NPC_State_Idle(NPC_Controller context) : NPC_StateBase(context)
{
    public override void EnterState() => Context.Wanted = default;
}

/// <summary>Goes where his behaviour sends him.</summary>
public sealed class NPC_State_Walking(NPC_Controller context) : NPC_StateBase(context)
{
    public override void ExitState() => Context.Wanted = default;
}

/// <summary>Leaps out of the way of a car.</summary>
public sealed class NPC_State_CarAvoid(NPC_Controller context) : NPC_StateBase(context)
{
    private const float Duration = 0.4f, Dash = 20, Hop = 5;

    private double m_ExitStateTime;

    public Vector3 AvoidDirection { get; set; } = context.Transform.Forward;

    public override void EnterState()
    {
        m_ExitStateTime = Clock.Now + Duration;
        Context.Face(AvoidDirection, seconds: 0.1f);
        Context.Animator.Parameters.Trigger("Leap");
        Shouts.AfterCar(Context);
    }

    public override void UpdateState(float deltaTime)
    {
        var left = (float)(m_ExitStateTime - Clock.Now) / Duration;
        Context.Wanted = AvoidDirection * (Dash * MathF.Max(0, left)) + Vector3.UnitY * (Hop * (2 * left - 1));
        if (left < 0) Context.SetState(Context.States.Idle);
    }

    public override void ExitState() => Context.Wanted = default;
}

/// <summary>Was hit all the same: lies there, and gets up when he has stopped rolling.</summary>
public sealed class NPC_State_Fallen(NPC_Controller context) : NPC_StateBase(context)
{
    private const float ShortestRest = 1.5f;

    private double _fell;

    private Vector3 _push;

    /// <summary>The car, or the tank, that did it.</summary>
    public Rigidbody? Culprit { get; private set; }

    /// <summary>Throws him down, wherever he was about to go.</summary>
    public void Knock(Vector3 push, Rigidbody? culprit)
    {
        (_push, Culprit) = (push, culprit);
        Context.SetState(this);
    }

    public override void EnterState()
    {
        _fell = Clock.Now;
        Context.Limp.Fall(_push);
        Context.Say(Context.Voice.Scared);
    }

    public override void UpdateState(float deltaTime)
    {
        if (Clock.Now < _fell + ShortestRest || !Context.Limp.IsAtRest) return;
        var state = Context.Limp.LiesOnBack ? "Get Up Back" : "Get Up";
        Context.Limp.GetUp();
        Context.Animator.Play(state);
        Context.Face(Context.Transform.Forward);
        Context.Say(Context.Voice.Angry);
        Context.SetState(Context.States.Idle);
    }
}

/// <summary>Makes each state of one pedestrian when it is first needed.</summary>
public sealed class NPC_StatesFactory(NPC_Controller m_Context)
{
    private NPC_State_CarAvoid? m_CarAvoid;
    private NPC_State_Walking? m_Walking;
    private NPC_State_Idle? m_Idle;
    private NPC_State_Fallen? _fallen;

    public NPC_State_Idle Idle => m_Idle ??= new(m_Context);
    public NPC_State_Walking Walking => m_Walking ??= new(m_Context);
    public NPC_State_CarAvoid CarAvoid => m_CarAvoid ??= new(m_Context);
    public NPC_State_Fallen Fallen => _fallen ??= new(m_Context);
}
