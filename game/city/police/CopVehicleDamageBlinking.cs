using Engine.Rendering;
using Game.Vehicles;

namespace Game.City;

/// <summary>Lets one see that a blow told.</summary>
public sealed class CopVehicleDamageBlinking : Component
{
    private HealthControllerBase? _health;
    private float _left;

    /// <summary>More, and a white car would be a ghost.</summary>
    private const float Strongest = 0.05f;

    public required ModelInstance Look { get; init; }
    /// <summary>Flashes in two seconds.</summary>
    public float blinkSpeed { get; init; } = 5;
    public float blinkDuration { get; init; } = 1;

    protected override void OnActivated()
    {
        _health = Get<HealthControllerBase>();
        if (_health is not null) _health.OnHealthChanged += Blink;
    }

    protected override void OnDeactivated()
    {
        if (_health is not null) _health.OnHealthChanged -= Blink;
        (_left, Look.Flash) = (0, 0);
    }

    protected override void OnFrame()
    {
        if (_left <= 0) return;
        _left -= Clock.FrameTime;
        var wave = MathF.Abs((float)(Clock.Now * blinkSpeed % 2) - 1);
        Look.Flash = _left > 0 ? wave * Strongest : 0;
    }

    private void Blink(float old, float now)
    {
        if (now < old && now > 0) _left = blinkDuration;
    }
}
