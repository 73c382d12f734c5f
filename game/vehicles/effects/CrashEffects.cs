/*
 * Answers the car's physics contacts with noise, particles and a shaken camera. A new contact is a
 * splash if it touches the edge of the world, else a bang, once it has passed the filters for the
 * sea bed, people, soft touches and quick repeats. A lasting contact throws a few sparks and sets
 * _scraping, which OnStep lets fall and turns into the loop's volume and pitch. Emitters are made
 * when first needed and then kept.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.World;

namespace Game.Vehicles;

/// <summary>Bangs, sparks and a shaken picture when the car runs into something, and a scrape when it slides along.</summary>
public sealed class CrashEffects : Component, IContactListener
{
    private const float QuietSeconds = 0.12f;

    private readonly CarLoop _scrape = new(Sounds.Scrape, 50);
    private ParticleEmitter? _sparks, _bits, _drops;
    /// <summary>
    /// Minus infinity makes the time since the last splash endless, so a car that has not splashed
    /// yet isn't taken to be in the sea.
    /// </summary>
    private double _lastBang, _lastSplash = double.NegativeInfinity;
    private float _scraping;

    public required RaceCarPhysics Car { get; init; }

    public void OnContactEnter(in Contact contact)
    {
        if (contact.Other.Object.Tag == Edges.Tag)
        {
            Splash(contact);
            return;
        }
        // Into the sea it dives: the ground below the waves is soft.
        if (contact.Normal.Y > 0.5f && Clock.Now - _lastSplash < 1.5) return;
        // People have bones of their own to break, and the ground is for the wheels.
        if (contact.Other.Object.Tag == "Character" || contact.ImpactSpeed < 1.2f || Clock.Now - _lastBang < QuietSeconds) return;
        _lastBang = Clock.Now;
        Car.TellCollision(contact);
        // An impact of 7 gives 0.5: the medium crash at volume 0.725, with 36 sparks and 13 bits.
        // Above 14 it gets no stronger.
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
        // Without its part along the normal, the velocity is pure sliding. Below 3, whose square
        // is 9, it makes no scrape; at 10 it makes one of half strength.
        var along = contact.RelativeVelocity - contact.Normal * Vector3.Dot(contact.RelativeVelocity, contact.Normal);
        if (contact.Other.Object.Tag is "Character" or Edges.Tag || contact.Impulse <= 0 || along.LengthSquared() < 9) return;
        _scraping = MathF.Min(1, along.Length() / 20);
        if (Clock.Now - _lastBang > 0.05) Throw(ref _sparks, ParticleStyles.Sparks, contact.Point, 2);
    }

    protected override void OnStep()
    {
        // It loses 5 a second, so a full scrape is gone 0.2 seconds after the last contact that
        // fed it.
        _scraping = MathF.Max(0, _scraping - Clock.StepTime * 5);
        _scrape.Set(_scraping * 0.6f, Transform.Position, 0.85f + _scraping * 0.3f);
    }

    protected override void OnDeactivated() => _scrape.Stop();

    /// <summary>The player doesn't see the wall that keeps him out of the sea: it is the water that stops him.</summary>
    private void Splash(in Contact contact)
    {
        const float surf = 2, slow = 2.5f;
        if (contact.ImpactSpeed < slow || contact.Point.Y > surf || Clock.Now - _lastSplash < 1) return;
        _lastSplash = Clock.Now;
        var surface = contact.Point with { Y = 0.1f };
        Mixer.Main.PlayOnceAt(Sounds.Splash.Next(), surface, minDistance: 8, maxDistance: 80);
        _drops ??= new SceneObject("splash", Object).Add(new ParticleEmitter(ParticleStyles.Splash));
        // An impact of 10 gives 80 drops; the count ends at 120.
        _drops.Emit(30 + (int)MathF.Min(90, contact.ImpactSpeed * 5), surface, Car.Body.Velocity * 0.3f);
    }

    private void Throw(ref ParticleEmitter? emitter, ParticleStyle style, Vector3 from, int count)
    {
        // The style matters only when the field is still empty, so each field must keep to one
        // style.
        emitter ??= new SceneObject("crash", Object).Add(new ParticleEmitter(style));
        emitter.FloorHeight = Transform.Position.Y;
        emitter.Emit(count, from, Car.Body.Velocity);
    }
}
