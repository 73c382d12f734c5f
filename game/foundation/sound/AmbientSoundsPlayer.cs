using Engine.Audio;
using Engine.Platform;
using Engine.Rendering;
using Game.World;

namespace Game.Foundation;

/// <summary>Lets one hear where one is: the beds of town, sea, harbour and desert run into each other on the way.</summary>
public sealed class AmbientSoundsPlayer : Component
{
    private const float SecondsBetweenLooks = 0.3f, GlideSpeed = 0.7f;
    private const float NearRing = 18, FarRing = 70;
    private const int Directions = 8;
    private const float Around = 25;

    private readonly float[] _wanted = new float[4], _shares = new float[4];
    private readonly List<(AmbientSound Sound, SoundSource Source)> _beds = [];
    private readonly List<AmbientSound> _calls = [];
    private readonly Dictionary<AmbientSound, double> _next = [];
    private double _nextLook;
    private float _openness = 1;

    /// <summary>The beds rest while anyone holds this, such as a car radio.</summary>
    public static Holds Quiet { get; } = new();

    public required CityPlan Plan { get; init; }
    public required AmbientSounds Ambience { get; init; }

    /// <summary>How much of each place is heard here, 0 to 1.</summary>
    public float ShareOf(SoundPlace place) => _shares[(int)place];

    protected override void OnCreated()
    {
        Facts.Tell("surroundings", () => string.Join(' ', Enum.GetValues<SoundPlace>().Select(place => $"{place} {ShareOf(place):0.0}")));
        foreach (var sound in Ambience.Sounds)
        {
            if (!sound.IsContinuous)
            {
                _calls.Add(sound);
                _next[sound] = Clock.Now + sound.Pause.min;
                continue;
            }
            foreach (var clip in sound.Clips) _beds.Add((sound, new SoundSource { Clip = clip, Loop = true, Volume = 0 }));
        }
    }

    protected override void OnDeactivated()
    {
        foreach (var (_, source) in _beds) source.FadeOut(1);
    }

    protected override void OnFrame()
    {
        if (Clock.Now >= _nextLook)
        {
            _nextLook = Clock.Now + SecondsBetweenLooks;
            LookAround(Cameras.View.Position);
        }
        for (var i = 0; i < _shares.Length; i++)
            _shares[i] += Math.Clamp(_wanted[i] - _shares[i], -GlideSpeed * Clock.FrameTime, GlideSpeed * Clock.FrameTime);
        _openness = Math.Clamp(_openness + (Quiet.Any ? -GlideSpeed : GlideSpeed) * Clock.RealFrameTime, 0, 1);
        foreach (var (sound, source) in _beds) Hear(source, sound.Volume * ShareOf(sound.Place) * _openness);
        foreach (var call in _calls)
        {
            if (Clock.Now < _next[call]) continue;
            _next[call] = Clock.Now + call.Pause.Random;
            if (Chance.Looks.NextSingle() < ShareOf(call.Place)) Play(call);
        }
    }

    /// <summary>What the player can't hear is stopped: the beds are long, and each takes some megabytes while it plays.</summary>
    private static void Hear(SoundSource bed, float volume)
    {
        bed.Volume = volume;
        if (volume > 0 == bed.IsPlaying) return;
        if (volume > 0) bed.Play();
        else bed.Stop();
    }

    private static void Play(AmbientSound call)
    {
        var (sin, cos) = MathF.SinCos(Chance.Looks.NextSingle() * MathF.Tau);
        var place = Cameras.View.Position + new Vector3(sin * Around, 4, cos * Around);
        Mixer.Main.PlayOnceAt(call.Clips[Chance.Looks.Next(call.Clips.Count)], place, call.Volume, minDistance: Around, maxDistance: Around * 3);
    }

    /// <summary>Asks the plan what lies in every direction, near and a little farther off.</summary>
    private void LookAround(Vector3 ear)
    {
        Array.Clear(_wanted);
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            Hear(ear.X + sin * NearRing, ear.Z + cos * NearRing);
            Hear(ear.X + sin * FarRing, ear.Z + cos * FarRing);
        }
        // A little water is heard far, and a whole sea is no louder than half of one.
        ref var sea = ref _wanted[(int)SoundPlace.Sea];
        sea = MathF.Min(1, sea * 2.5f);
        for (var i = 0; i < _wanted.Length; i++)
            if (i != (int)SoundPlace.Sea) _wanted[i] *= 1 - sea * 0.4f;
    }

    private void Hear(float x, float z)
    {
        var place = Plan.SurfaceAt(x, z) == GroundKind.Water ? SoundPlace.Sea : Plan.AreaAt(x, z) switch
        {
            Area.Desert => SoundPlace.Desert,
            Area.Industrial => SoundPlace.Harbour,
            _ => SoundPlace.Town,
        };
        _wanted[(int)place] += 1f / (2 * Directions);
    }
}
