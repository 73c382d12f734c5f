using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Foundation;
using Game.Missions;

namespace Game.Boxing;

/// <summary>What is around the ring: a crowd that follows the fight with its voice and its hands, and confetti for a winner.</summary>
public sealed class BoxingGym : Component
{
    private const float RingFloor = 0.95f, Calm = 0.4f, Excited = 1;
    private const int People = 30;

    private readonly List<Animator> _crowd = [];
    private readonly List<ParticleEmitter> _confetti = [];
    private readonly SoundSource _noise = new() { Clip = Sounds.Crowd, Loop = true, SpatialBlend = 0, Volume = Calm };
    private readonly SoundSource _music = new() { Clip = Sounds.Boxing, Loop = true, SpatialBlend = 0, Volume = 0.4f };
    private float _excitement;

    public static void Furnish(Vector3 ground)
    {
        new SceneObject("Reward").Add(new MissionCompleteUI());
        new SceneObject("Gym").At(ground).Add(new BoxingGym());
        var match = new SceneObject("Boxing match");
        match.Add<BoxingHud>();
        match.Add(new BoxingMinigameManager { Ring = ground + Vector3.UnitY * RingFloor });
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < People; i++)
        {
            var angle = i * MathF.Tau / People;
            var (sin, cos) = MathF.SinCos(angle);
            var spectator = new SceneObject("Spectator", Object).At(Transform.Position + new Vector3(sin, 0, cos) * (6.4f + i % 3 * 0.95f), angle);
            _crowd.Add(Person.Embody(spectator, Content.People.Townspeople[i % Content.People.Townspeople.Length], Movements.Townsfolk));
        }
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            _confetti.Add(new SceneObject("Confetti", Object).At(Transform.Position + new Vector3(sin * 4.6f, RingFloor + 0.4f, cos * 4.6f)).Add(new ParticleEmitter(ParticleStyles.Confetti)));
        }
        _noise.Play();
        _music.Play();
    }

    protected override void OnActivated()
    {
        FightingCharacter.OnCharacterHit += Swell;
        BoxingMinigameManager.OnMatchFinish += Cheer;
    }

    protected override void OnDeactivated()
    {
        FightingCharacter.OnCharacterHit -= Swell;
        BoxingMinigameManager.OnMatchFinish -= Cheer;
        _noise.Stop();
        _music.Stop();
    }

    protected override void OnFrame()
    {
        _excitement = MathF.Max(0, _excitement - Clock.FrameTime * 0.5f);
        _noise.Volume += (float.Lerp(Calm, Excited, _excitement) - _noise.Volume) * MathF.Min(1, Clock.FrameTime * 2);
    }

    /// <summary>They are for the player.</summary>
    private void Swell(FightingCharacter attacker, FightingCharacter hit, AttackType kind)
    {
        if (hit == BoxingMinigameManager.Instance?.Player) return;
        if (kind != AttackType.Jab)
        {
            SoundsManager.Instance.Play2DSound(Sounds.CrowdOoh, 0.5f);
            for (var i = 0; i < 4; i++) _crowd.GetRandomItem().Parameters.Trigger(i % 2 == 0 ? "Wave" : "Point");
        }
        _excitement = MathF.Min(1, _excitement + 0.4f);
    }

    private void Cheer(FightingCharacter winner, bool playerWon)
    {
        SoundsManager.Instance.Play2DSound(playerWon ? Sounds.CrowdCheer : Sounds.CrowdBoo, 0.8f);
        _excitement = 1;
        foreach (var spectator in _crowd) After(Random.Shared.NextSingle() * 1.5f, () => spectator.Parameters.Trigger(playerWon ? "Wave" : "Shrug"));
        if (!playerWon) return;
        foreach (var cannon in _confetti)
            for (var burst = 0; burst < 4; burst++) After(0.4f + burst * 1.1f + Random.Shared.NextSingle() * 0.4f, () => cannon.Emit(45));
    }
}
