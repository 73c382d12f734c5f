/*
 * Turns what the hero's body and state report into sounds, dust and planted feet. Two streams of
 * events lead here: the animator's named events reach Hear by way of TakeOver, and state changes
 * reach HearNewState. The subscriptions in OrderedAwake must exist before PlayerSkinController's
 * OrderedAwake loads the first skin, so this part has to come earlier in the
 * BehaviourExecutionManager's list; otherwise the first body stays silent. The per-frame update
 * only blends the feet's hold on the ground.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.Avatar;

/// <summary>Sound and dust where the feet touch the ground, by what the ground is made of; and feet that stand on it.</summary>
public sealed class FootSteps : OrderableComponent
{
    /// <summary>The air around the hero when he is shot out of a cannon.</summary>
    private readonly SoundSource _flight = new() { Clip = Sounds.Flying, Loop = true, Volume = 0.7f, Group = SoundsManager.Machines };
    private Animator? _body;
    private ParticleEmitter _dust = null!;

    public required PlayerController Player { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }

    public override void OrderedAwake()
    {
        _dust = new SceneObject("Step dust", Object).Add(new ParticleEmitter(ParticleStyles.StepDust));
        PlayerSkin.OnSkinChanged += TakeOver;
        Player.OnPlayerStateChanged += HearNewState;
    }

    public override void OrderedOnDestroy()
    {
        PlayerSkin.OnSkinChanged -= TakeOver;
        Player.OnPlayerStateChanged -= HearNewState;
        _flight.Stop();
    }

    public override void OrderedUpdate()
    {
        if (_body?.Feet is not { } feet) return;
        var wanted = Player.Motor is { IsRunning: true, IsOnStableGround: true } ? 1 : 0;
        // Closes a share of the gap per frame: at 60 frames a second a sixth of it. Min keeps a
        // frame longer than 0.1 s from overshooting the target.
        feet.Weight += (wanted - feet.Weight) * MathF.Min(1, Clock.FrameTime * 10);
    }

    private void TakeOver(Animator body)
    {
        _body = body;
        body.Happened += Hear;
        if (body.Feet is not null) body.Feet.Ground = HeightBelow;
    }

    private void Hear(string what)
    {
        switch (what)
        {
            // A step event in the air matches no case and makes no sound.
            case "step_left" or "step_right" when Player.Motor.IsOnStableGround: Step(); break;
            case "land": Land(); break;
            case "thud": Play(Sounds.Land.Next(), 0.8f); break;
        }
    }

    private void HearNewState(PlayerStateBase? from, PlayerStateBase to)
    {
        var states = Player.States;
        if (to == states.Eject) _flight.Play();
        else if (from == states.Eject) _flight.Stop();
        if (to == states.Jump) Play(Sounds.Jump, 0.6f);
        else if (to == states.Leap) Play(Sounds.Roll, 0.8f);
        else if (to == states.Fallflat || to == states.KnockedOut) Play(Sounds.Fall.Next(), 0.7f);
        else if (to == states.Tumbling)
        {
            Play(Sounds.Fall.Next(), 0.9f);
            Mixer.Main.PlayOnce(Sounds.HeroHurt.Next(), 0.8f, group: SoundsManager.Voice);
        }
        if (to != states.Dash) return;
        Play(Sounds.Dash, 0.7f);
        Puff(8);
    }

    private void Step()
    {
        if (!FindGround(Transform.Position, out var ground)) return;
        // Drives the volume: 1 m/s or less gives 0.25, 5 m/s gives 0.45, 7 m/s and more 0.55.
        var speed = Player.Motor.Velocity.Length();
        var takes = ground.Surface.Name switch
        {
            "sand" or "dirt" or "grass" => Sounds.StepSand,
            "wood" => Sounds.StepWood,
            "asphalt" => Sounds.StepAsphalt,
            _ => Sounds.StepStone,
        };
        // A run is heard further than a stroll.
        Play(takes.Next(), Math.Clamp(0.2f + speed * 0.05f, 0.25f, 0.55f));
        // Compares the chosen set, not the name, so sand, dirt and grass alike raise dust.
        if (takes == Sounds.StepSand && speed > 2 && !Player.InsideSlowWalkZone) Puff(3);
    }

    private void Land()
    {
        Play(Sounds.Land.Next(), 0.7f);
        Puff(9);
    }

    private void Play(Clip clip, float volume) =>
        Mixer.Main.PlayOnceAt(clip, Transform.Position, volume, 0.88f + Chance.Looks.NextSingle() * 0.24f);

    private void Puff(int grains)
    {
        const float surf = -0.05f;
        if (Transform.Position.Y > surf) _dust.Emit(grains, Transform.DrawnPosition + Vector3.UnitY * 0.06f, Vector3.Zero);
    }

    /// <summary>
    /// Looks from the hero's own height, so a foot lifted in its stride still finds the ground
    /// below it; on a miss it gets his own height.
    /// </summary>
    private float HeightBelow(Vector3 foot) =>
        FindGround(foot with { Y = Transform.Position.Y }, out var ground) ? ground.Point.Y : Transform.Position.Y;

    /// <summary>
    /// Starts half a metre up and reaches 1 m down: at height 2 it finds ground between 2.5 and
    /// 1.5.
    /// </summary>
    private static bool FindGround(Vector3 foot, out Hit ground) =>
        PhysicsWorld.Raycast(foot + Vector3.UnitY * 0.5f, -Vector3.UnitY, 1, out ground, GameLayers.AllButPlayer);
}
