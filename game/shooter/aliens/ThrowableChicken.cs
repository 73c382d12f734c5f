/*
 * Carries a chicken from an alien's hand through a throw to its end. HeldBy takes one from the
 * pool, and Throw or RunAway sends it off; Begin makes each change of _doing, and OnStep moves the
 * chicken accordingly. A flight ends in Explode if it touches the hunter, or else in a short run,
 * and both end in Vanish, which gives the object back to the pool. Since objects are used again,
 * Begin has to reset what the last use left behind.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;

namespace Game.Shooter;

/// <summary>A chicken that never asked for this. It bursts into feathers where it hits the hunter; else it lands, and runs for its life.</summary>
public sealed class ThrowableChicken : Component
{
    private enum Doing { Held, Flying, Running }

    private const float Size = 1.25f, Speed = 12, Gravity = 9.8f, Reach = 0.62f;
    private const float RunSpeed = 4.2f, RunTime = 2, LongestFlight = 4, HeardTo = 30;

    private static readonly Template Body = Build;

    private Animator _animator = null!;
    private Alien? _holder;
    private Doing _doing;
    private Vector3 _velocity;
    private float _time, _roll;

    /// <summary>Still able to hit him.</summary>
    public bool IsActive => _doing == Doing.Flying;

    public static ThrowableChicken HeldBy(Alien alien)
    {
        var chicken = PoolManager.Create<ThrowableChicken>(Body, alien.Transform.Position, alien.Transform.Rotation)!;
        // Set before Begin and StayInHand, since the latter needs the holder's hand to know where
        // to go.
        chicken._holder = alien;
        chicken.Begin(Doing.Held, "Carried");
        chicken.StayInHand();
        return chicken;
    }

    public void Throw(TPSAlienPlayerController target)
    {
        var to = target.Transform.Position + Vector3.UnitY - Transform.Position;
        // The flight lasts as long as the straight way at full speed takes, but at least 0.2
        // seconds, which matters below 2.4 metres and keeps the division below away from zero.
        var time = MathF.Max(0.2f, to.Length() / Speed);
        // Gravity pulls the chicken down by g·t²/2 on the way, so it starts with g·t/2 upwards to
        // make up for it. For a target 12 metres off at the same height, t is 1 and the velocity
        // is 12 ahead and 4.9 up.
        _velocity = to / time + Vector3.UnitY * (Gravity * time / 2);
        Begin(Doing.Flying, "Flap");
        Play(Sounds.Throw);
        Play(Sounds.ChickenPanic.Next());
    }

    public void RunAway()
    {
        var (sin, cos) = MathF.SinCos(Chance.Rules.NextSingle() * MathF.Tau);
        _velocity = new Vector3(cos, 0, sin) * RunSpeed;
        Begin(Doing.Running, "Run");
        Stand();
    }

    public void Vanish() => PoolManager.RemoveFromPool(this);

    protected override void OnCreated()
    {
        _animator = Get<Animator>()!;
        Transform.LocalScale = new(Size);
        Transform.Interpolated = true;
    }

    protected override void OnLateFrame()
    {
        // Follows the hand each frame, since the bone moves with the alien's animation.
        if (_doing == Doing.Held) StayInHand();
    }

    protected override void OnStep()
    {
        _time += Clock.StepTime;
        if (_doing == Doing.Flying) Fly(Clock.StepTime);
        else if (_doing == Doing.Running) Run(Clock.StepTime);
    }

    private static SceneObject Build()
    {
        var thing = new SceneObject("Throwable chicken");
        var body = thing.Add(new Animator(AnimationSet.Of("people/chicken"), CritterMovements.Chicken));
        // The model takes its bones from the animator's palette, so the animator has to be there
        // first.
        thing.Add(new ModelRenderer("people/chicken")).Look.Bones = body.Palette;
        thing.Add(new ThrowableChicken());
        return thing;
    }

    private void Begin(Doing doing, string movement)
    {
        (_doing, _time, _roll) = (doing, 0, 0);
        // Whoever threw it has no more hold on it.
        if (doing != Doing.Held) _holder = null;
        _animator.Play(movement, fade: 0.05f, from: Chance.Looks.NextSingle());
    }

    private void StayInHand()
    {
        if (_holder.Alive() is not { } holder) return;
        Transform.Place(holder.Animator.Bone("grip_r").Translation - Vector3.UnitY * 0.12f, holder.Transform.Rotation);
    }

    private void Fly(float time)
    {
        _velocity.Y -= Gravity * time;
        var way = _velocity * time;
        // Comes before the look for walls, so a hunter who stands right before one is still hit.
        if (TPSAlienPlayerController.Instance is { } hunter && Touches(hunter.Transform.Position))
        {
            Explode(hunter);
            return;
        }
        // Looks a little further than this step goes, so that it stops short of a wall and does
        // not end up inside it.
        var hits = PhysicsWorld.Raycast(Transform.Position, Vector3.Normalize(way), way.Length() + 0.15f, out _, GameLayers.Solid | LayerMask.Of(GameLayers.Prop));
        if (hits || _time > LongestFlight)
        {
            // It runs on in the direction of its flight. When it fell almost straight down there
            // is no direction to normalize, and it takes the X axis.
            _velocity = (_velocity with { Y = 0 }).Length() < 0.1f ? Vector3.UnitX * RunSpeed : Vector3.Normalize(_velocity with { Y = 0 }) * RunSpeed;
            Begin(Doing.Running, "Run");
            Stand();
            return;
        }
        _roll += time * 9;
        Transform.Position += way;
        Transform.Rotation = Rotations.Looking(_velocity) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _roll);
    }

    private bool Touches(Vector3 feet)
    {
        // Treats the hunter as an upright line from 0.2 to 1.6 above his feet, and measures to its
        // nearest point. A chicken 2.0 above his feet is 0.4 from the top of that line, and within
        // the reach of 0.62.
        var nearest = feet with { Y = Math.Clamp(Transform.Position.Y, feet.Y + 0.2f, feet.Y + 1.6f) };
        return Vector3.DistanceSquared(nearest, Transform.Position) < Reach * Reach;
    }

    private void Explode(TPSAlienPlayerController hunter)
    {
        // Push wants the direction towards the blow, which is against the flight; he is then
        // thrown the way the chicken flew.
        hunter.Push(-_velocity);
        hunter.TakeDamage();
        DebrisClouds.Instance?.Burst(ParticleStyles.Feathers, 26, Transform.Position, Vector3.UnitY);
        Mixer.Main.PlayOnceAt(Sounds.ExplosionSmall.Next(), Transform.Position, 0.45f, 1.2f + Chance.Looks.NextSingle() * 0.3f, minDistance: 4, maxDistance: HeardTo);
        Play(Sounds.ChickenPanic.Next());
        // Comes last, because the effects above still need the chicken's position.
        Vanish();
    }

    private void Run(float time)
    {
        Transform.Position += _velocity * time;
        Stand();
        // After 2 seconds, or about 8.4 metres, it is gone with a few feathers.
        if (_time > RunTime)
        {
            DebrisClouds.Instance?.Burst(ParticleStyles.Feathers, 5, Transform.Position + Vector3.UnitY * 0.2f, Vector3.UnitY);
            Vanish();
        }
    }

    private void Stand()
    {
        // Starts 1 metre above and reaches 4 down, so it finds ground from 1 above to 3 below the
        // chicken. If there is none, the height stays as it was.
        if (PhysicsWorld.Raycast(Transform.Position + Vector3.UnitY, -Vector3.UnitY, 4, out var ground, GameLayers.Solid)) Transform.Position = ground.Point;
        Transform.Rotation = Rotations.Looking(_velocity with { Y = 0 });
    }

    private void Play(Clip clip) =>
        Mixer.Main.PlayOnceAt(clip, Transform.Position, 0.7f, 0.7f + Chance.Looks.NextSingle() * 0.3f, minDistance: 3, maxDistance: HeardTo);
}
