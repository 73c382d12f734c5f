using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Bangs, sparks and a shaken picture when the car runs into something, and a scrape when it slides along.</summary>
public sealed class CrashEffects : Component, IContactListener
{
    private const float QuietSeconds = 0.12f;

    private readonly CarLoop _scrape = new(Sounds.Scrape, 50);
    private ParticleEmitter? _sparks, _bits;
    private double _lastBang;
    private float _scraping;

    public required RaceCarPhysics Car { get; init; }

    public void OnContactEnter(in Contact contact)
    {
        // People have bones of their own to break, and the ground is for the wheels.
        if (contact.Other.Object.Tag == "Character" || contact.ImpactSpeed < 1.2f || Clock.Now - _lastBang < QuietSeconds) return;
        _lastBang = Clock.Now;
        Car.TellCollision(contact);
        var hard = Math.Clamp(contact.ImpactSpeed / 14, 0, 1);
        var bang = hard > 0.65f ? Sounds.CrashHeavy : hard > 0.3f ? Sounds.CrashMedium : Sounds.CrashLight;
        Mixer.Main.PlayOnceAt(bang.Next(), contact.Point, volume: 0.45f + 0.55f * hard, minDistance: 6, maxDistance: 70);
        Throw(ref _sparks, ParticleStyles.Sparks, contact.Point, 6 + (int)(hard * 60));
        if (hard > 0.25f) Throw(ref _bits, ParticleStyles.CrashBits, contact.Point + Vector3.UnitY * 0.3f, (int)(hard * 26));
        if (!Car.canControl) return;
        Cameras.Shake(0.06f + 0.3f * hard, 0.25f + 0.3f * hard);
        if (hard > 0.65f) OverlayFlashScreen.Instance.FadeInAndOut(0.35f * hard, 0.03f, 0.3f);
    }

    public void OnContactStay(in Contact contact)
    {
        var along = contact.RelativeVelocity - contact.Normal * Vector3.Dot(contact.RelativeVelocity, contact.Normal);
        if (contact.Other.Object.Tag == "Character" || contact.Impulse <= 0 || along.LengthSquared() < 9) return;
        _scraping = MathF.Min(1, along.Length() / 20);
        if (Clock.Now - _lastBang > 0.05) Throw(ref _sparks, ParticleStyles.Sparks, contact.Point, 2);
    }

    protected override void OnStep()
    {
        if (_scraping <= 0) return;
        _scraping = MathF.Max(0, _scraping - Clock.StepTime * 5);
        _scrape.Set(_scraping * 0.6f, Transform.Position, 0.85f + _scraping * 0.3f);
    }

    protected override void OnDeactivated() => _scrape.Stop();

    private void Throw(ref ParticleEmitter? emitter, ParticleStyle style, Vector3 from, int count)
    {
        emitter ??= new SceneObject("crash", Object).Add(new ParticleEmitter(style));
        emitter.FloorHeight = Transform.Position.Y;
        emitter.Emit(count, from, Car.Body.Velocity);
    }
}
