/*
 * Fills four stands with spectators and drives their noise and movement from one number,
 * _excitement, which runs from 0 to 1. OnCreated seats the people and sets up the confetti. After
 * that, punches that land on the opponent raise the number through Swell, the end of the match
 * sets it to 1 through Cheer, and OnFrame lets it sink again while turning it into crowd volume
 * and jumping.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;

namespace Game.Boxing;

/// <summary>The people on the stands, who follow the fight with voice, hands and feet, and their confetti for a winner.</summary>
public sealed class CrowdController : Component
{
    private const float Calm = 0.4f, Excited = 1, StepHeight = 0.42f, StepDepth = 0.9f, Room = 1.15f, JumpHeight = 0.16f;
    private const int Steps = 3, OnEachStep = 7;

    // The rows near the lamps get more of their light.
    private static readonly Vector3 FrontRow = new(1.9f, 1.7f, 1.5f);

    private readonly List<Animator> _crowd = [];
    /// <summary>
    /// Runs parallel to _crowd: entry i is the step on which spectator i stands, so both lists must
    /// grow together.
    /// </summary>
    private readonly List<int> _steps = [];
    private readonly List<ParticleEmitter> _confetti = [];
    private readonly SoundSource _noise = new() { Clip = Sounds.Crowd, Loop = true, SpatialBlend = 0, Volume = Calm };
    private readonly SoundSource _music = new() { Clip = Sounds.Boxing, Loop = true, SpatialBlend = 0, Volume = 0.4f, Group = SoundsManager.Music };
    private float _excitement;

    protected override void OnCreated()
    {
        // Counts empty places too, so the gaps, the sideways shifts and the choice of townsfolk
        // all vary from stand to stand.
        var who = 0;
        for (var side = 0; side < 4; side++)
            for (var step = 0; step < Steps; step++)
                for (var i = 0; i < OnEachStep; i++, who++)
                {
                    // Some places stay empty, and people don't stand in line.
                    if ((who * 7 + side) % 9 == 0) continue;
                    // Centres the row, shifts the middle step by half a unit and adds up to 0.24
                    // of disorder. For who 8 (side 0, step 1, i 1) that is -2.3 + 0.5 - 0.25 + 0.2
                    // = -1.85.
                    var aside = (i - (OnEachStep - 1) / 2f) * Room + step % 2 * 0.5f - 0.25f + who * 5 % 7 * 0.04f;
                    var yaw = side * MathF.PI / 2;
                    var place = Vector3.Transform(new(aside, StepHeight * (step + 1), BoxingGym.StandDistance + StepDepth * (step + 0.5f)), Rotations.Yaw(yaw));
                    var spectator = new SceneObject("Spectator", Object).At(Transform.Position + place, yaw);
                    _steps.Add(step);
                    _crowd.Add(Person.Stand(spectator, People.Townspeople[who % People.Townspeople.Length], Movements.Townsfolk));
                    spectator.Get<ModelRenderer>()!.Look.Tint = FrontRow * (1 - step * 0.12f);
                }
        for (var i = 0; i < 4; i++)
        {
            // The added eighth of a turn puts the emitters on the diagonals, about 3.25 from the
            // middle along both axes.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            _confetti.Add(new SceneObject("Confetti", Object).At(Transform.Position + new Vector3(sin * 4.6f, BoxingGym.RingFloor + 0.4f, cos * 4.6f)).Add(new ParticleEmitter(ParticleStyles.Confetti)));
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
        _noise.FadeOut(1);
        _music.FadeOut(1);
    }

    protected override void OnFrame()
    {
        // Full excitement is gone after two seconds. The jumping, which needs more than 0.3, ends
        // after 1.4.
        _excitement = MathF.Max(0, _excitement - Clock.FrameTime * 0.5f);
        _noise.Volume += (float.Lerp(Calm, Excited, _excitement) - _noise.Volume) * MathF.Min(1, Clock.FrameTime * 2);
        // Who is carried away jumps.
        for (var i = 0; i < _crowd.Count; i++)
        {
            // Two in three jump, each with his own phase and one of four speeds, so that the
            // stands don't bounce as one. The absolute sine keeps feet from sinking below the
            // step.
            var jump = _excitement > 0.3f && i % 3 != 0 ? MathF.Abs(MathF.Sin(Clock.Phase * (5 + i % 4 * 0.4f) + i)) * JumpHeight * _excitement : 0;
            var spectator = _crowd[i].Transform;
            // Must give the same height as in OnCreated, or everyone would shift on the first
            // frame.
            var floor = StepHeight * (1 + _steps[i]);
            spectator.LocalPosition = spectator.LocalPosition with { Y = floor + jump };
        }
    }

    /// <summary>They are for the player.</summary>
    private void Swell(FightingCharacter attacker, FightingCharacter hit, AttackType kind)
    {
        if (hit == BoxingMinigameManager.Instance?.Player) return;
        if (kind != AttackType.Jab)
        {
            Mixer.Main.PlayOnce(Sounds.CrowdOoh, 0.5f);
            // Four draws that may hit the same person twice, alternating between the two gestures.
            for (var i = 0; i < 4; i++) _crowd.GetRandomItem().Parameters.Trigger(i % 2 == 0 ? "Wave" : "Point");
        }
        _excitement = MathF.Min(1, _excitement + 0.4f);
    }

    private void Cheer(FightingCharacter winner, bool playerWon)
    {
        Mixer.Main.PlayOnce(playerWon ? Sounds.CrowdCheer : Sounds.CrowdBoo, 0.8f);
        _excitement = 1;
        foreach (var spectator in _crowd) After(Chance.Looks.NextSingle() * 1.5f, () => spectator.Parameters.Trigger(playerWon ? "Wave" : "Shrug"));
        if (!playerWon) return;
        // Each emitter fires four times, roughly at 0.4, 1.5, 2.6 and 3.7 seconds, each up to 0.4
        // later by chance.
        foreach (var cannon in _confetti)
            for (var burst = 0; burst < 4; burst++) After(0.4f + burst * 1.1f + Chance.Looks.NextSingle() * 0.4f, () => cannon.Emit(45));
    }
}
