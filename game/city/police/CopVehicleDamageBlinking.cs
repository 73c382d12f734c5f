/*
 * Makes a model flash red for a while after its health has dropped. The health event only sets the
 * time left; OnFrame counts it down and tints the model.
 */
using Engine.Rendering;
using Game.Vehicles;

namespace Game.City;

/// <summary>Lets one see that a blow told.</summary>
public sealed class CopVehicleDamageBlinking : Component
{
    private HealthControllerBase? _health;
    private float _left;

    /// <summary>On a white car one doesn't see white.</summary>
    private static readonly Vector3 Hurt = new(1, 0.2f, 0.15f);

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
        // No frame will follow to end a running flash, so the tint is put back here.
        if (_health is not null) _health.OnHealthChanged -= Blink;
        (_left, Look.Tint) = (0, Vector3.One);
    }

    protected override void OnFrame()
    {
        if (_left <= 0) return;
        _left -= Clock.FrameTime;
        // A triangle wave from 1 down to 0 and up again. At a speed of 5 one round takes 2 / 5 =
        // 0.4 seconds.
        var wave = MathF.Abs((float)(Clock.Now * blinkSpeed % 2) - 1);
        Look.Tint = _left > 0 ? Vector3.Lerp(Vector3.One, Hurt, wave) : Vector3.One;
    }

    private void Blink(float old, float now)
    {
        // Healing and the blow that brings health to zero start nothing. A new blow during a flash
        // starts the full time afresh.
        if (now < old && now > 0) _left = blinkDuration;
    }
}
