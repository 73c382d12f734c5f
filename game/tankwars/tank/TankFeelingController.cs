/*
 * Turns the state of car and gun into movement, smoke and sound. OnFrame advances _phase while
 * somebody is in control, lets Streak and Puff emit in time with it, and joins pulse and _squeeze
 * into Model.Squash. EnterEffect, which TankWarsIntro also calls, only drives _squeeze through a
 * tween, so that OnFrame remains the one place here that writes the hull's shape. Rock answers the
 * shot event and animates heat, barrel and turret on the model directly.
 */
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>Makes so much steel feel alive: the hull breathes with its engine, bounces when the hero climbs in, and rocks with each shot.</summary>
public sealed class TankFeelingController : Component
{
    private const int StreaksAtOnce = 3;
    private const float SecondsBetweenPuffs = 0.12f;
    /// <summary>Where in a pulse the hull is smallest.</summary>
    private const float Lowest = 0.75f;
    /// <summary>Kilometres an hour from which the air is seen to rush by; the slower rivals earlier.</summary>
    private const float Fast = 25, FastForRivals = 10;
    private const float Glow = 3, FlashSeconds = 0.25f, CoolingSeconds = 1.5f;

    private readonly ParticleEmitter[] _exhaust = new ParticleEmitter[2], _streaks = new ParticleEmitter[2];
    private readonly CarLoop _tracks = new(Sounds.TankTracks, 60);
    private Tween? _bounce, _glow;
    private float _phase, _squeeze, _untilPuff;

    public required RaceCarPhysics Car { get; init; }
    public required TankModel Model { get; init; }

    private bool IsCrewed => Car.canControl || Car.externalController;

    /// <summary>Down on its tracks and up again, as when a man jumps on.</summary>
    public void EnterEffect()
    {
        // Both halves of the bounce are kept in _bounce, one after the other, so this stops
        // whichever is running. Otherwise two tweens would write _squeeze at once. The elastic
        // half swings past 0, which stretches the hull for a moment.
        _bounce?.Kill();
        _bounce = Tween.To(0, 1, 0.2f, at => _squeeze = at).With(Eases.OutQuad).For(this).Then(() =>
            _bounce = Tween.To(1, 0, 0.7f, at => _squeeze = at).With(Eases.OutElastic).For(this));
        foreach (var pipe in _exhaust) pipe.Emit(6);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < 2; i++)
        {
            var pipe = new SceneObject("Exhaust", Object);
            // The factor is 1 for the first pipe and -1 for the second, which mirrors it to the
            // other side.
            pipe.Transform.LocalPosition = Model.Shape.Exhaust with { X = Model.Shape.Exhaust.X * (1 - 2 * i) };
            _exhaust[i] = pipe.Add(new ParticleEmitter(ParticleStyles.TankExhaust));
            var side = new SceneObject("Streaks", Object);
            side.Transform.LocalPosition = new Vector3((i * 2 - 1) * 2.4f, 1.7f, -3);
            // Particles fly up from their emitter: here up is backwards.
            side.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
            _streaks[i] = side.Add(new ParticleEmitter(ParticleStyles.SpeedStreaks));
        }
    }

    protected override void OnActivated() => TankProjectileShooter.OnTankProjectileFired += Rock;
    protected override void OnDeactivated() => _tracks.Stop();

    protected override void OnFrame()
    {
        var pulse = 0f;
        if (IsCrewed)
        {
            // Once a second at rest, five times at full speed.
            var before = _phase;
            // Whole pulses are dropped and the rest is kept, so _phase stays from 0 up to 1. At a
            // speed of 25 it gains 3 a second.
            _phase = (_phase + Clock.FrameTime * (1 + 4 * Math.Clamp(Car.speed / 50, 0, 1))) % 1;
            // Fires on the frame that crosses Lowest, not on each one beyond it, so at most once
            // in a pulse.
            if (before < Lowest && _phase >= Lowest) Streak();
            // The sine is brought to 0 to 1 and is 0 at Lowest. The hull so grows by at most 1
            // percent at rest and 2 percent from a speed of 20.
            pulse = (MathF.Sin(_phase * MathF.Tau) + 1) / 2 * (0.01f + 0.01f * Math.Clamp(Car.speed / 20, 0, 1));
            Puff();
        }
        _tracks.Set(0.6f * Math.Clamp(Car.speed / 20, 0, 1), Transform.DrawnPosition, 0.6f + 0.6f * Math.Clamp(Car.speed / 50, 0, 1));
        var flat = _squeeze * 0.4f;
        // What the hull loses in height it partly gains in width and length: fully squeezed and
        // without a pulse it is 0.6 high and 1.2 wide and long.
        Model.Squash = new Vector3(1 + pulse + flat * 0.5f, 1 + pulse - flat, 1 + pulse + flat * 0.5f);
    }

    private void Puff()
    {
        _untilPuff -= Clock.FrameTime;
        // With the throttle open it puffs whenever the wait is over. When idling it does so only
        // in the first tenth of a pulse; at rest that is 0.1 s, shorter than the wait, so there is
        // one puff a pulse.
        if (_untilPuff > 0 || Car.throttleInput < 0.1f && _phase > 0.1f) return;
        _untilPuff = SecondsBetweenPuffs;
        foreach (var pipe in _exhaust) pipe.Emit(1, pipe.Transform.DrawnPosition, Car.Body.Velocity * 0.5f);
    }

    private void Streak()
    {
        if (Car.Along <= 0 || Car.throttleInput <= 0 || Car.speed < (Car.externalController ? FastForRivals : Fast)) return;
        foreach (var side in _streaks) side.Emit(StreaksAtOnce);
    }

    private void Rock(TankProjectileShooter gun)
    {
        // The event is static and tells of every tank's shots; only those of this model count.
        if (gun.Model != Model) return;
        // Glowing and cooling take 1.75 s, longer than the 1.4 s in which a gun reloads by
        // default, so the last glow may still be running.
        _glow?.Kill();
        _glow = Tween.To(0, Glow, FlashSeconds, heat => Model.ShotHeat = heat).With(Eases.OutCubic).For(this).Then(() =>
            _glow = Tween.To(Glow, 0, CoolingSeconds, heat => Model.ShotHeat = heat).For(this));
        Tween.To(0.62f, 0, 0.75f, back => Model.BarrelKick = back).With(Eases.OutCubic).For(this);
        var back = Vector3.Transform(Vector3.UnitZ, Rotations.Yaw(Model.TurretYaw));
        // A punch swings both ways; without the sign the turret is only ever pushed back, away
        // from where it aims.
        Tween.Punch(0.16f, 0.45f, push => Model.TurretKick = back * MathF.Abs(push)).For(this);
    }
}
