/*
 * Shows a crewman's boost on his tank through one heat value between 0 and 1. OnFrame raises or
 * lowers it, then derives barrel heat and tint from it, while the flames follow the boost itself.
 */
using Engine.Rendering;
using Game.Content;

namespace Game.TankWars;

/// <summary>All can see which tank has taken more power: flames beat from its turret, and its steel glows.</summary>
public sealed class TankBoostLook : Component
{
    private const float BarrelHeat = 3;
    private static readonly Vector3 Glow = new(1.7f, 1.15f, 0.6f);

    private readonly ParticleEmitter[] _flames = new ParticleEmitter[2];
    private float _heat;

    public required TankCrewman Crewman { get; init; }

    private TankModel Model => Crewman.Head.Model;

    protected override void OnCreated()
    {
        for (var i = 0; i < _flames.Length; i++) _flames[i] = new SceneObject("Flames", Object).Add(new ParticleEmitter(ParticleStyles.Fire));
    }

    protected override void OnFrame()
    {
        var isHot = Crewman is { IsBoosted: true, IsAlive: true };
        // Clamping makes the heat exactly 0, and that last frame still resets tint and barrel, so
        // resting tanks can be skipped from then on.
        if (_heat == 0 && !isHot) return;
        // Heats up in a third of a second and cools in two thirds.
        _heat = Math.Clamp(_heat + Clock.FrameTime * (isHot ? 3 : -1.5f), 0, 1);
        Model.PowerHeat = BarrelHeat * _heat;
        // The beat swings the glow between half and all of the current heat.
        Model.Look.Tint = Vector3.Lerp(Vector3.One, Glow, _heat * (0.75f + 0.25f * MathF.Sin((float)(Clock.Now % 100) * 7)));
        for (var i = 0; i < _flames.Length; i++)
        {
            var (position, rotation) = Model.HatchPose;
            // The offset is turned with the hatch, so the flames stay in place on it as it
            // rotates.
            _flames[i].Transform.Position = position + Vector3.Transform(new Vector3(i == 0 ? -0.55f : 1.2f, -0.2f, 0.75f), rotation);
            if (isHot && !_flames[i].IsPlaying) _flames[i].Play();
            else if (!isHot) _flames[i].Stop();
        }
    }
}
