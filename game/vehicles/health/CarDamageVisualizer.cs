using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Smoke from the bonnet: a little of it when the car has suffered, a lot when it is nearly done for.</summary>
public sealed class CarDamageVisualizer : Component
{
    private ParticleEmitter? _smoke;
    private HealthControllerBase? _health;

    /// <summary>Where the engine is.</summary>
    public required Vector3 Bonnet { get; init; }

    /// <summary>0 none, 1 light, 2 heavy.</summary>
    public int Smoke { get; private set; }

    protected override void OnActivated()
    {
        _health = Get<HealthControllerBase>();
        if (_health is null) return;
        _health.OnHealthChanged += Show;
        Show(_health.Health, _health.Health);
    }

    protected override void OnDeactivated()
    {
        if (_health is not null) _health.OnHealthChanged -= Show;
    }

    private void Show(float old, float now)
    {
        var share = now / MathF.Max(_health!.InitialHealth, 1);
        Smoke = share >= 0.6f ? 0 : share > 0.3f ? 1 : 2;
        if (Smoke == 0)
        {
            _smoke?.Stop();
            return;
        }
        if (_smoke is null)
        {
            var place = new SceneObject("damage smoke", Object);
            place.Transform.LocalPosition = Bonnet;
            _smoke = place.Add(new ParticleEmitter(ParticleStyles.EngineSmoke));
        }
        _smoke.Strength = Smoke == 1 ? 0.35f : 1.4f;
        _smoke.Play();
    }
}
