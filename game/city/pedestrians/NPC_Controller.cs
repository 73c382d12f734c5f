/*
 * Moves one pedestrian and passes on what happens to him. In each step his behaviour speaks first,
 * through Wanted, Face and SetState; then his current state has its turn and may overrule Wanted;
 * only then is the body moved and turned. Near the camera the capsule motor carries him and asks
 * UpdateVelocity for his speed, further off his position is shifted directly. Touching cars bypass
 * the behaviour: they throw him into the Fallen state, or into CarAvoid when he is wedged in.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Raised when the old state has been left and the new one entered, so CurrentState is already
/// newState.
/// </summary>
public delegate void NPCStateChangeEvent(NPC_Controller sender, NPC_StateBase? oldState, NPC_StateBase? newState);

/// <summary>A person in the streets. His behaviour decides what he does, his state what is happening to him.</summary>
public sealed class NPC_Controller : Component, IMoverController, IContactListener
{
    /// <summary>Further from the player people only look as if they had weight.</summary>
    private const float SolidWithin = 38;
    /// <summary>
    /// Metres a second, about 11 km/h; both the push and the car itself must reach it.
    /// </summary>
    private const float KnockingSpeed = 3;

    public static Signal<NPC_Controller> OnNPCSpawned { get; set; } = new();
    public static Signal<NPC_Controller> OnNPCDestroyed { get; set; } = new();
    public static event NPCStateChangeEvent? OnNPCStateChanged;

    /// <summary>
    /// Level and of length 1. Turn brings the body round to it step by step, so the two differ for
    /// a while.
    /// </summary>
    private Vector3 _facing;
    private float _turnRate = 6;
    private float _speed;
    private LimpFigure? _limp;
    private FaceLife _face = null!;

    public NPC_Behavior_Base? Behavior { get; private set; }
    public CapsuleMover Motor { get; private set; } = null!;
    public required Animator Animator { get; init; }
    public required Voice Voice { get; init; }
    public NPC_StatesFactory States => field ??= new NPC_StatesFactory(this);
    public NPC_StateBase? CurrentState { get; private set; }

    /// <summary>Metres a second in which he means to move.</summary>
    public Vector3 Wanted { get; set; }

    /// <summary>On his feet, and free to do something else.</summary>
    public bool IsReady => CurrentState != States.Fallen && CurrentState != States.CarAvoid
        && Animator.State() is "Idle" or "Look Around" or "Talk" or "Move";
    public Vector3 Head => Transform.DrawnPosition + Vector3.UnitY * (1.62f * Transform.LocalScale.Y);
    /// <summary>
    /// Made at the first fall. Code that only asks whether he is limp reads _limp instead, so that
    /// asking makes no figure.
    /// </summary>
    internal LimpFigure Limp => _limp ??= Object.Add(new LimpFigure { LimbLayer = GameLayers.Ragdoll });

    public static SceneObject Build(Townsperson who)
    {
        var thing = new SceneObject("Pedestrian") { Tag = "Character", Layer = GameLayers.Character };
        var body = Person.Stand(thing, who.Wears, Movements.Townsfolk);
        thing.Add(new NPC_Controller { Animator = body, Voice = who.Voice });
        thing.Add(new NPC_Trigger_CarAvoid());
        return thing;
    }

    public void SetBehavior(NPC_Behavior_Base newBehavior)
    {
        // The old behaviour ends before the new one begins, and Controller is set before
        // ActivateBehavior so that it can be used there.
        Behavior?.DeactivateBehavior();
        Behavior = newBehavior;
        newBehavior.Controller = this;
        newBehavior.ActivateBehavior();
    }

    public void SetState(NPC_StateBase? newState)
    {
        // Leaving comes before entering, because Walking, CarAvoid and others may clear Wanted or
        // set it anew. Setting the state he is already in leaves and enters it again: a second car
        // restarts the 0.4 seconds of a leap.
        var fromState = CurrentState;
        CurrentState = newState;
        fromState?.ExitState();
        newState?.EnterState();
        Behavior?.OnStateChanged(fromState, newState);
        OnNPCStateChanged?.Invoke(this, fromState, newState);
    }

    public void Face(Vector3 direction, float seconds = 0.5f)
    {
        // Under a centimetre there is no direction to normalize, so he keeps the old one. The rate
        // is 3 / seconds, which leaves about a twentieth of the turn after that time: 0.5 seconds
        // give a rate of 6.
        if (direction with { Y = 0 } is var level && level.LengthSquared() < 1e-4f) return;
        (_facing, _turnRate) = (Vector3.Normalize(level), 3 / seconds);
    }

    /// <summary>His voice, and a mouth that moves with it. Answers how long it lasts.</summary>
    public float Say(Takes mood)
    {
        var clip = mood.Next();
        _face.Talking = clip.Length;
        Mixer.Main.PlayOnceAt(clip, Head, group: SoundsManager.Voice, minDistance: 2, maxDistance: Speech.Carries);
        return clip.Length;
    }

    protected override void OnCreated()
    {
        _face = Get<FaceLife>()!;
        Motor = Object.Add(new CapsuleMover { Radius = 0.28f, Height = 1.75f, Controller = this });
        OnNPCSpawned.Invoke(this);
    }

    protected override void OnActivated()
    {
        // Starts from how he stands now, with no wish or speed left from an earlier activation.
        _facing = Transform.Forward;
        (Wanted, _speed) = (default, 0);
        SetState(States.Idle);
        // A random starting point keeps people who appear together from moving in unison.
        Animator.Play("Idle", fade: 0, from: Chance.Looks.NextSingle());
        Behavior?.OnControllerEnabled();
    }

    protected override void OnDeactivated()
    {
        // OnStep stops early while he is limp, so he must not be switched off in that condition.
        if (_limp is { IsLimp: true }) _limp.GetUp(0);
        Behavior?.OnControllerDisabled();
    }

    protected override void OnStep()
    {
        Behavior?.OnFixedUpdate();
        CurrentState?.UpdateState(Clock.StepTime);
        // The limp figure has the body now. Behaviour and state still had their turn above, since
        // it is Fallen.UpdateState that gets him up again.
        if (_limp is { IsLimp: true }) return;
        var isNear = Vector3.DistanceSquared(Transform.Position, Cameras.View.Position) < SolidWithin * SolidWithin;
        // Far away he walks through what stands in his way, and may be in the middle of it now.
        if (isNear && !Motor.Enabled && !Room.ForPerson(Transform.Position, Get<Rigidbody>())) Transform.Position = Room.StandingNear(Transform.Position);
        Motor.Enabled = isNear;
        // Without the motor nobody applies Wanted, so it is done here: 1.5 m/s over a step of 0.02
        // seconds makes 3 cm.
        if (!Motor.Enabled && Wanted != default && Pedestrians.Instance is { } all) Transform.Position = all.OnGround(Transform.Position + Wanted * Clock.StepTime);
        // The motor's real velocity shows when something holds him up, so his legs don't stride on
        // the spot.
        var way = Motor.Enabled ? Motor.Velocity : Wanted;
        // A fifth of the difference each step: from 0 towards 1.5 it goes 0.3, 0.54, 0.73.
        _speed = float.Lerp(_speed, (way with { Y = 0 }).Length(), 0.2f);
        // A leap starts at 20 m/s, which would otherwise count as running.
        Animator.Parameters["Speed"] = CurrentState == States.CarAvoid ? 0 : _speed;
        Turn();
    }

    protected override void OnDestroyed()
    {
        OnNPCDestroyed.Invoke(this);
        Behavior?.DeactivateBehavior();
    }

    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time)
    {
        // Level speed comes from Wanted alone, without inertia. Gravity adds up only in the air,
        // and not while he wishes upwards, as in the first half of a leap.
        var falls = Motor.IsOnAnyGround || Wanted.Y > 0 ? 0 : velocity.Y - 9.81f * time;
        if (Wanted.Y > 0) Motor.ForceUnground();
        velocity = Wanted + Vector3.UnitY * falls;
    }

    void IContactListener.OnContactEnter(in Contact contact) => FallBefore(contact, contact.ImpactSpeed);

    /// <summary>A car that was slow when it touched him may drive on, and would push him along on his feet, or against a wall.</summary>
    void IContactListener.OnContactStay(in Contact contact)
    {
        // Only the part of the car's velocity that goes into him counts, so a car that slides
        // along him doesn't throw him. If this knocks him down, IsReady is false below and he
        // doesn't slip out as well.
        FallBefore(contact, Vector3.Dot(contact.Other.Rigidbody?.Velocity ?? default, contact.Normal));
        if (contact.Other.Object.Layer == GameLayers.Vehicle && IsReady && IsPinned(contact.Normal)) SlipOut(contact.Normal, contact.Other.Transform.Position);
    }

    private void FallBefore(in Contact contact, float push)
    {
        // Who lies already is not knocked again, or every further contact would start his rest
        // anew.
        if (contact.Other.Object.Layer != GameLayers.Vehicle || contact.Other.Rigidbody is not { } car || CurrentState == States.Fallen) return;
        // The car's own speed is asked too, so nobody falls by running into a parked one.
        if (push < KnockingSpeed || car.Velocity.Length() < KnockingSpeed) return;
        // At 10 m/s he flies off with 8 along the car's way and 2.5 upwards.
        States.Fallen.Knock(car.Velocity * 0.8f + Vector3.UnitY * 2.5f, car);
    }

    /// <summary>He can't step back from what pushes him.</summary>
    private bool IsPinned(Vector3 push)
    {
        const float air = 0.1f;
        var middle = Transform.Position + Vector3.UnitY * 0.7f;
        // Looks 0.38 m from his middle along the push, just past his own capsule, which is why his
        // own body is ignored. A second car behind him pins him as a wall does.
        return PhysicsWorld.Blocked(middle, middle + (push with { Y = 0 }) * (Motor.Radius + air), new Looking(GameLayers.Standing | LayerMask.Of(GameLayers.Vehicle), Ignore: Get<Rigidbody>()));
    }

    /// <summary>Along the car, to its nearer end unless a wall is there.</summary>
    private void SlipOut(Vector3 push, Vector3 car)
    {
        const float way = 1.5f;
        var aside = Vector3.Normalize(Rotations.RightOf(push with { Y = 0 }));
        // Turned so that it leads away from the car's centre.
        if (Vector3.Dot(Transform.Position - car, aside) < 0) aside = -aside;
        var chest = Transform.Position + Vector3.UnitY;
        // Set before SetState, because entering CarAvoid already faces this direction.
        States.CarAvoid.AvoidDirection = PhysicsWorld.Blocked(chest, chest + aside * way, GameLayers.Solid) ? -aside : aside;
        SetState(States.CarAvoid);
    }

    private void Turn()
    {
        var turn = Rotations.Wrap(Rotations.YawOf(_facing) - Transform.Yaw);
        if (MathF.Abs(turn) < 0.01f) return;
        // Takes a share of what is left, at most all of it, so he never swings past: rate 6 and a
        // step of 0.02 seconds give 12 percent.
        Transform.Rotation = Rotations.Yaw(Transform.Yaw + turn * MathF.Min(1, _turnRate * Clock.StepTime));
    }
}
