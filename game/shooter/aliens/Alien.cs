/*
 * A paintball enemy, made from the template Body through PoolManager. Land fetches one and Setup
 * resets what an earlier life has left. From then on the objects in States steer it: OnFrame
 * updates the current state, OnLateFrame lets it switch, and OnStep moves the body while that
 * state walks. TakeDamage pushes and stains it, and at no health Die leads to the Dead state.
 * Clear takes it out of the world, and OnDeactivated ends the state and leaves the crowd.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.Progression;

namespace Game.Shooter;

/// <summary>Small, green and full of joy. It runs after the hunter and throws chickens at him, until enough paint makes it pop.</summary>
public sealed class Alien : Component, IPaintTarget
{
    private const float Size = 1.3f, Radius = 0.36f, Height = 1.5f;
    private const float HitTime = 0.12f, HitPush = 4.5f;
    private const float HeardTo = 35;

    /// <summary>
    /// Every part but the body names its parent second, and that parent stands earlier in the list.
    /// </summary>
    private static readonly RagdollPart[] Limbs =
    [
        new("body", null, "chest", 0.13f, 0.3f), new("chest", "body", "head", 0.12f, 0.2f, 0.4f), new("head", "chest", null, 0.24f, 0.2f, 0.7f, 0.8f, Length: 0.3f),
        new("arm_l", "chest", "forearm_l", 0.04f, 0.04f, 1.5f, 0.9f), new("forearm_l", "arm_l", "grip_l", 0.04f, 0.03f, 1.5f, 0.9f),
        new("arm_r", "chest", "forearm_r", 0.04f, 0.04f, 1.5f, 0.9f), new("forearm_r", "arm_r", "grip_r", 0.04f, 0.03f, 1.5f, 0.9f),
        new("leg_l", "body", "foot_l", 0.05f, 0.08f, 1.2f), new("leg_r", "body", "foot_r", 0.05f, 0.08f, 1.2f),
    ];

    private static readonly Template Body = Build;
    private static readonly Vector3 Red = new(5, 0.3f, 0.8f);
    private static readonly ContactShadow.Spot[] Contact = [new(Vector3.Zero, new(0.5f, 0.46f), 0.62f)];

    private ModelInstance _look = null!;
    private CapsuleCollider _collider = null!;
    private MiniMapItem _sign = null!;
    private ThrowableChicken? _activeThrowableChicken;
    /// <summary>
    /// _push is a speed along the ground that fades in OnStep. _stained is the model's tint, where
    /// one in all three means unpainted.
    /// </summary>
    private Vector3 _push, _stained;
    private float _hit;

    public static Signal<Alien> OnAlienDefeated { get; set; } = new();

    public event Action? OnDamageTaken;

    public float speed { get; init; } = 3.5f;
    public float attackRange { get; init; } = 8;
    public float health { get; init; } = 100;

    public float Health { get; private set; }
    public bool IsDead => CurrentState == States.Dead;
    public Agent AIAgent { get; } = new() { Speed = 3.5f, Acceleration = 14, Radius = Radius };
    public Animator Animator { get; private set; } = null!;
    public LimpFigure Limp { get; private set; } = null!;
    /// <summary>
    /// Made on first use, as an initialiser can't pass this. Each alien has its own states, which
    /// carry its data, such as Idle.Delay and Dead.Thrown. IsDead and OnClipEvent compare with
    /// them, so the factory must give the same object each time.
    /// </summary>
    public AlienStatesFactory States => field ??= new(this);
    public AlienStateBase? CurrentState { get; private set; }
    public TPSAlienPlayerController? Target => TPSAlienPlayerController.Instance;

    /// <summary>
    /// Without a target the distance is infinite, so no test for being within range succeeds.
    /// </summary>
    public float DistanceToTarget => Target is { } target ? Vector3.Distance(target.Transform.Position, Transform.Position) : float.PositiveInfinity;

    /// <summary>Drops one out of the sky.</summary>
    /// <param name="delay">Seconds until it comes.</param>
    public static Alien Land(Vector3 position, float delay)
    {
        var alien = PoolManager.Create<Alien>(Body, position, Quaternion.Identity)!;
        alien.Setup(position, delay);
        return alien;
    }

    /// <summary>Takes it out of the world, alive or not.</summary>
    public void Clear()
    {
        _activeThrowableChicken?.Vanish();
        // A reference left here would reach the next life, where CreateThrowableChicken would take
        // it for a chicken in hand and make none.
        _activeThrowableChicken = null;
        PoolManager.RemoveFromPool(this);
    }

    public void TransitionToState(AlienStateBase state)
    {
        // The old state leaves while it is still the current one, and the new one is current
        // before it enters, so a switch from within EnterState would exit the right state.
        CurrentState?.ExitState();
        CurrentState = state;
        state.EnterState();
    }

    public void TakeDamage(in PaintHit hit)
    {
        // Die enters the Dead state, so later paint is turned away here and a defeat is signalled
        // once.
        if (IsDead) return;
        Health -= hit.Damage;
        // The tiny step backwards matters only for a shot straight down or up: its level part is
        // zero, which can't be normalised, and the alien is then pushed back at the full 4.5.
        _push = Vector3.Normalize(hit.Direction with { Y = 0 } + Transform.Forward * -1e-4f) * HitPush;
        // Each hit takes the tint 30 % of the way to the paint's colour; after two, 49 % of the
        // first tint is left.
        _stained = Vector3.Lerp(_stained, Colours.Linear(hit.Colour) * 2.2f, 0.3f);
        _hit = HitTime;
        hit.Shooter.ReportHit(isDown: Health <= 0);
        if (Health <= 0)
        {
            Die(hit.Direction);
            return;
        }
        Say(Sounds.AlienHurt, 0.5f);
        OnDamageTaken?.Invoke();
    }

    public void CreateThrowableChicken() => _activeThrowableChicken ??= ThrowableChicken.HeldBy(this);

    public void ThrowChicken()
    {
        // Without a target the chicken stays in hand for a later throw.
        if (_activeThrowableChicken is not { } chicken || Target is not { } target) return;
        _activeThrowableChicken = null;
        chicken.Throw(target);
        Say(Sounds.AlienLaugh, 0.6f);
    }

    /// <summary>
    /// The random factor lies between 0.92 and 1.12, so that repeated cries differ.
    /// </summary>
    public void Say(Clip clip, float volume = 0.8f) =>
        Mixer.Main.PlayOnceAt(clip, Transform.Position + Vector3.UnitY, volume, 0.92f + Chance.Looks.NextSingle() * 0.2f, minDistance: 3, maxDistance: HeardTo);

    public void Face(Vector3 direction, float share)
    {
        // A direction with a level part shorter than 0.01 gives no heading, and the alien keeps
        // the one it has.
        if (direction with { Y = 0 } is var level && level.LengthSquared() < 1e-4f) return;
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Rotations.Looking(level), Math.Clamp(share, 0, 1));
    }

    /// <summary>What is left of it.</summary>
    internal void Pop()
    {
        // Read first, while the ragdoll still lies as it fell; GetUp below ends that.
        var middle = Limp.Ragdoll.Middle + Vector3.UnitY * 0.3f;
        _look.Visible = false;
        Limp.GetUp(0);
        DebrisClouds.Instance?.Burst(ParticleStyles.PaintSplashes["alien"], 60, middle, Vector3.UnitY * 2);
        // The stain needs solid ground within 3 units below; higher up there is none.
        if (PhysicsWorld.Raycast(middle, -Vector3.UnitY, 3, out var ground, GameLayers.Solid)) PaintStains.Instance.Add(ground.Point, ground.Normal, "alien", 1.5f);
        Mixer.Main.PlayOnceAt(Sounds.PaintSplat.Next(), middle, 1, 0.6f, minDistance: 5, maxDistance: HeardTo);
        CoinDropPool.Pour(middle, 4, AlienHunt.CoinsEach);
    }

    protected override void OnCreated()
    {
        Transform.LocalScale = new(Size);
        Transform.Interpolated = true;
        Animator = Get<Animator>()!;
        _look = Get<ModelRenderer>()!.Look;
        _collider = Get<CapsuleCollider>()!;
        _sign = Get<MiniMapItem>()!;
        Limp = Get<LimpFigure>()!;
        Animator.Happened += OnClipEvent;
    }

    protected override void OnDeactivated()
    {
        CurrentState?.ExitState();
        CurrentState = null;
        // Setup adds the agent again for the next life. Without the removal a cleared alien would
        // stay in the crowd.
        Crowd.Current?.Remove(AIAgent);
    }

    protected override void OnFrame()
    {
        _hit -= Clock.FrameTime;
        var isStruck = _hit > 0 && !IsDead;
        _look.Tint = isStruck ? Red : _stained;
        // It stands as if struck by lightning.
        Animator.Speed = isStruck ? 0 : 1;
        // His steps are as long as he is large.
        Animator.Parameters["Speed"] = AIAgent.Velocity.Length() / Size;
        CurrentState?.OnUpdate();
    }

    /// <summary>
    /// Comes after OnFrame, so a state isn't changed here in the middle of its own update.
    /// </summary>
    protected override void OnLateFrame() => CurrentState?.CheckSwitchState();

    protected override void OnStep()
    {
        if (CurrentState is not { Walks: true }) return;
        // Fades by the time passed, whatever the step's length. A push of 4.5 falls under 0.4
        // after about 0.27 seconds and carries the alien not quite half a unit.
        _push *= MathF.Exp(-9 * Clock.StepTime);
        if (_push.Length() > 0.4f)
        {
            var pushed = Transform.Position + _push * Clock.StepTime;
            // A push into closed ground is dropped for this step; without a grid nothing holds it
            // back.
            if (Crowd.Current?.Paths.Grid is not { } ground || ground.IsOpen(pushed)) Transform.Position = pushed;
            // The agent must come along, or the alien would jump back to the agent's old place
            // once the push is over.
            AIAgent.Warp(Transform.Position);
            return;
        }
        Transform.Position = AIAgent.Position;
        // Below a speed of about 0.55 it keeps its heading, so that small corrections don't make
        // it twitch.
        if (AIAgent.Velocity.LengthSquared() > 0.3f) Face(AIAgent.Velocity, Clock.StepTime * 9);
    }

    private static SceneObject Build()
    {
        var thing = new SceneObject("Alien") { Layer = GameLayers.Character };
        var body = thing.Add(new Animator(AnimationSet.Of("people/alien"), CritterMovements.Alien));
        // The model takes its bones from the animator's palette, so the animator has to be made
        // first.
        thing.Add(new ModelRenderer("people/alien")).Look.Bones = body.Palette;
        // The transform is scaled by 1.3, so the measures are divided by it: a height of 1.5
        // becomes about 1.15 here. The centre at half of that puts the capsule's foot on the
        // ground.
        thing.Add(new CapsuleCollider { Radius = Radius / Size, Height = Height / Size, Center = new(0, Height / Size / 2, 0), Surface = Surface.Flesh });
        thing.Add(new Rigidbody { IsKinematic = true, Mass = 40 });
        thing.Add(new LimpFigure { Mass = 20, LimbLayer = GameLayers.Ragdoll, Parts = Limbs });
        thing.Add(new MiniMapItem { Icon = "alien", Colour = Engine.UI.Theme.Accent, StaysInSight = true });
        var alien = thing.Add(new Alien());
        // Asked anew for its place, the shadow gets none once Pop has hidden the model.
        thing.Add(new ContactShadow { Spots = Contact, Place = () => alien._look.Visible ? alien.Transform.DrawnPosition : null });
        return thing;
    }

    private void Setup(Vector3 position, float delay)
    {
        (Health, _stained, _push, _hit) = (health, Vector3.One, default, 0);
        // Undoes what Die and Pop have switched off.
        _look.Visible = _collider.Enabled = _sign.Enabled = true;
        AIAgent.Speed = speed;
        Crowd.Current?.Add(AIAgent);
        AIAgent.Warp(position);
        Transform.LocalScale = new(Size);
        // Set before the transition, so that Idle finds it on entering.
        States.Idle.Delay = delay;
        TransitionToState(States.Idle);
        CreateThrowableChicken();
    }

    private void Die(Vector3 direction)
    {
        // Off at once, so that the body no longer stops paint and leaves the map while it still
        // lies there.
        _collider.Enabled = _sign.Enabled = false;
        _activeThrowableChicken?.RunAway();
        _activeThrowableChicken = null;
        Say(Sounds.AlienHurt);
        States.Dead.Thrown = direction;
        TransitionToState(States.Dead);
        // Raised last, so that listeners find IsDead true and the hand empty.
        OnAlienDefeated.Invoke(this);
    }

    private void OnClipEvent(string name)
    {
        // The clip's event may still arrive when the state has changed, for instance after a
        // deadly hit; then nothing is thrown.
        if (name == "throw" && CurrentState == States.ThrowChicken) ThrowChicken();
    }
}
