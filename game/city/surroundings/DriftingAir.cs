using Engine.Rendering;
using Game.Content;
using Game.World;

namespace Game.City;

/// <summary>What the wind carries past the player: leaves and petals in the village, dust in the desert.</summary>
public sealed class DriftingAir(CityPlan plan) : Component
{
    private readonly Dictionary<Area, ParticleEmitter> _emitters = [];

    protected override void OnCreated()
    {
        Add(Area.Village, ParticleStyles.DriftingLeaves);
        Add(Area.Desert, ParticleStyles.DesertDust);
        Add(Area.Industrial, ParticleStyles.DesertDust);

        void Add(Area area, ParticleStyle style)
        {
            // Particles start along the emitter's up: that is where the wind blows.
            var emitter = new SceneObject("Air", Object).Add(new ParticleEmitter(style));
            emitter.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2);
            _emitters[area] = emitter.Play();
        }
    }

    protected override void OnFrame()
    {
        var view = Cameras.View;
        var here = plan.AreaAt(view.Position.X, view.Position.Z);
        foreach (var (area, emitter) in _emitters)
        {
            emitter.Transform.Position = view.Position + view.Forward with { Y = 0 } * 14;
            emitter.Strength = area == here ? area == Area.Industrial ? 0.4f : 1 : 0;
        }
    }
}
