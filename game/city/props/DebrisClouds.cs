/*
 * Emits particles for broken things at a given point. A kind of debris is split by Of into two
 * styles with their counts, and each goes to the emitter of its style, which is made on first use
 * and kept in _emitters.
 */
using Engine.Rendering;
using Game.Content;

namespace Game.City;

/// <summary>Splinters, leaves and sparks of what breaks. One emitter serves all things of a kind.</summary>
public sealed class DebrisClouds : Component
{
    private readonly Dictionary<ParticleStyle, ParticleEmitter> _emitters = [];

    public static DebrisClouds? Instance { get => field.Alive(); private set; }

    public void Burst(Debris debris, Vector3 at, Vector3 movement)
    {
        // Only this way in halves the movement: a thing flying at 10 sends its splinters off with
        // 5.
        foreach (var (style, count) in Of(debris)) Burst(style, count, at, movement * 0.5f);
    }

    public void Burst(ParticleStyle style, int count, Vector3 at, Vector3 movement)
    {
        if (!_emitters.TryGetValue(style, out var emitter)) _emitters[style] = emitter = new SceneObject("Debris", Object).Add(new ParticleEmitter(style));
        // Set again at each burst, because the shared emitter serves places of different height.
        emitter.FloorHeight = at.Y - 0.9f;
        emitter.Emit(count, at, movement);
    }

    protected override void OnCreated() => Instance = this;

    private static (ParticleStyle, int)[] Of(Debris debris) => debris switch
    {
        Debris.Metal => [(ParticleStyles.Sparks, 22), (ParticleStyles.StepDust, 6)],
        Debris.Stone => [(ParticleStyles.Shards, 18), (ParticleStyles.StepDust, 10)],
        Debris.Plants => [(ParticleStyles.TornLeaves, 20), (ParticleStyles.Shards, 8)],
        Debris.Water => [(ParticleStyles.Splash, 60), (ParticleStyles.Sparks, 8)],
        _ => [(ParticleStyles.Splinters, 24), (ParticleStyles.StepDust, 6)],
    };
}
