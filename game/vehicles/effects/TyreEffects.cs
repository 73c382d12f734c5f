/*
 * Rates in each physics step how much every wheel slides, and shows it at the wheel and in two
 * loops for the whole car, which follow the worst wheel. On firm ground the rating from SlidingOf
 * becomes smoke, squeal and marks, on loose ground dust and hiss. A Trace holds the emitters and
 * the mark of one wheel. Once made it is told of every step, zeros included, because that is what
 * stops it.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Smoke, squeal and black marks where tyres slide on asphalt; dust and a hiss where they roll over sand.</summary>
public sealed class TyreEffects : Component
{
    /// <summary>
    /// One slot for each wheel by its index, the front ones first, so a car can have four at most.
    /// </summary>
    private readonly Trace?[] _traces = new Trace?[4];
    private readonly CarLoop _squeal = new(Sounds.TyreSqueal, 70), _skid = new(Sounds.SkidSand, 60);

    public required RaceCarPhysics Car { get; init; }

    protected override void OnStep()
    {
        float slide = 0, loose = 0;
        for (var i = 0; i < Car.Wheels.Length; i++)
        {
            var wheel = Car.Wheels[i];
            var isFront = i < 2;
            var sliding = SlidingOf(wheel, isFront);
            var onLoose = wheel.IsGrounded && GroundFeel.IsLoose(wheel.Ground);
            if (onLoose) loose = MathF.Max(loose, sliding);
            else slide = MathF.Max(slide, sliding);
            // Rear wheels raise dust by rolling alone: none up to a speed of 12, half at 47, full
            // from 82.
            var dust = onLoose && !isFront ? MathF.Max(sliding, Math.Clamp((Car.speed - 12) / 70, 0, 1)) : 0;
            // Most cars never slide: they need none of this.
            if (_traces[i] is null && (sliding > 0.02f || dust > 0)) _traces[i] = new Trace(Object, wheel);
            _traces[i]?.Show(onLoose ? 0 : sliding, dust);
        }
        _squeal.Set(slide * 0.55f, Transform.Position, 0.85f + 0.25f * slide);
        _skid.Set(loose * 0.6f, Transform.Position);
    }

    protected override void OnDeactivated()
    {
        _squeal.Stop();
        _skid.Stop();
    }

    /// <summary>0 rolls, 1 slides for all to see. Steered wheels always slip a little aside, which nobody calls a slide.</summary>
    private float SlidingOf(Wheel wheel, bool isFront)
    {
        if (!wheel.IsGrounded) return 0;
        // Dividing by 3.6 turns km/h into metres a second.
        var aside = isFront ? 0 : MathF.Abs(MathF.Sin(wheel.SidewaysSlip)) * Car.speed / 3.6f;
        // The gap between the speed of the rim and that of the car opens when a wheel spins
        // freely, and also when it locks.
        var spins = MathF.Abs(wheel.Spin * wheel.Radius - Car.Along);
        // 4.7 aside gives 0.5 and a gap of 6 adds 0.35, together 0.85. Both at their fullest make
        // 1.7, so callers must bear more than 1.
        return Math.Clamp((aside - 2.2f) / 5, 0, 1) + Math.Clamp((spins - 3) / 6, 0, 1) * 0.7f;
    }

    private sealed class Trace
    {
        private readonly Wheel _wheel;
        private readonly Transform _touch;
        private readonly ParticleEmitter _smoke, _dust;
        private readonly GroundTrail _mark;

        public Trace(SceneObject car, Wheel wheel)
        {
            var place = new SceneObject("tyre trace", car);
            (_wheel, _touch) = (wheel, place.Transform);
            _smoke = place.Add(new ParticleEmitter(ParticleStyles.TyreSmoke));
            _dust = place.Add(new ParticleEmitter(ParticleStyles.SandDust));
            _mark = place.Add(new GroundTrail { Width = wheel.Radius * 0.6f });
        }

        public void Show(float smoke, float dust)
        {
            _touch.LocalPosition = _wheel.Transform.LocalPosition + new Vector3(0, _wheel.Lift - _wheel.Radius * 0.8f, 0.15f);
            // A fast car spreads its cloud over a long way.
            var spread = 1 + MathF.Abs(_wheel.Spin * _wheel.Radius) / 9;
            // A rim at 18 gives a spread of 3, so smoke of 0.5 blows with 1.5.
            Blow(_smoke, smoke * spread);
            Blow(_dust, dust * spread);
            // The mark is at its strongest from smoke of about 0.67 on; in the air it is lifted.
            if (_wheel.IsGrounded) _mark.Draw(_wheel.Ground.Point, _wheel.Ground.Normal, MathF.Min(1, smoke * 1.5f));
            else _mark.Lift();
        }

        private static void Blow(ParticleEmitter emitter, float strength)
        {
            emitter.Strength = strength;
            if (strength > 0.05f) emitter.Play();
            else emitter.Stop();
        }
    }
}
