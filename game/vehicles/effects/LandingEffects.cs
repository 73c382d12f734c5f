using Engine.Audio;
using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

/// <summary>A thump, dust from under the wheels and a jolt for the driver when a car comes down from a jump.</summary>
public sealed class LandingEffects : Component
{
    /// <summary>Metres a second downwards: what is felt at all, and what could not be harder.</summary>
    private const float Felt = 2.5f, Hardest = 12;

    private ParticleEmitter? _dust;
    private float _fall;

    public required RaceCarPhysics Car { get; init; }

    protected override void OnStep()
    {
        if (Car.IsAirborne)
        {
            _fall = -Car.Body.Velocity.Y;
            return;
        }
        if (_fall > Felt) Land(MathF.Min(1, (_fall - Felt) / (Hardest - Felt)));
        _fall = 0;
    }

    private void Land(float hard)
    {
        Mixer.Main.PlayOnceAt(Sounds.Land.Next(), Transform.Position, 0.5f + 0.5f * hard, 0.6f, minDistance: 6, maxDistance: 50);
        _dust ??= new SceneObject("landing dust", Object).Add(new ParticleEmitter(ParticleStyles.SandDust));
        foreach (var wheel in Car.Wheels)
            if (wheel.IsGrounded) _dust.Emit(2 + (int)(hard * 6), wheel.Ground.Point, Car.Body.Velocity * 0.3f);
        if (Car.canControl) Cameras.Shake(0.04f + 0.2f * hard, 0.2f + 0.15f * hard);
    }
}
