using System.Numerics;
using Engine;
using Engine.Audio;
using Game.Content;
using Game.Foundation;

namespace Game.Vehicles;

/// <summary>Everything a running car sounds like: the engine by its revolutions, the road, the wind, the horn.</summary>
public sealed class CarSounds : Component
{
    /// <summary>Nobody hears an engine further away.</summary>
    private const float Earshot = 90;
    private const float IdleRpm = 900;

    /// <summary>
    /// The physics live near the limiter, and rattle at it when wheels spin. The ear hears calmer revolutions that
    /// follow a little later, and pass through all the recordings.
    /// </summary>
    private const float HeardShare = 0.65f, EarFollowsIn = 0.15f;

    /// <summary>Hertz above which an engine is muffled while it only rolls along, and under full load.</summary>
    private const float Coasting = 1600, Pulling = 9000;

    private readonly CarLoop _wind = new(Sounds.Wind), _asphalt = new(Sounds.RollAsphalt), _sand = new(Sounds.RollSand);
    private readonly CarLoop _boost = new(Sounds.Boost), _brakes = new(Sounds.Brakes);
    private CarLoop _reverse = null!;
    private LayeredLoop _engine = null!;
    private bool _hums, _ran, _boosted, _rolled;
    private float _heardRpm, _heardLoad;

    public required RaceCarPhysics Car { get; init; }
    public required CarDesign Design { get; init; }

    protected override void OnCreated()
    {
        foreach (var clip in (ReadOnlySpan<Clip>)[Sounds.Wind, Sounds.RollAsphalt, Sounds.RollSand, Sounds.Brakes, Sounds.EngineStart, Sounds.TyreSqueal, Sounds.SkidSand,
            Design.Engine.Idle, Design.Engine.Low, Design.Engine.Mid, Design.Engine.High]) clip.Prepare();
        _reverse = new CarLoop(Design.IsHeavy ? Sounds.ReverseBeep : Sounds.Reverse);
        _engine = Design.Engine.NewLoop(Mixer.Main);
        foreach (var source in _engine.Sources) (source.MinDistance, source.MaxDistance, source.Group) = (6, Earshot, SoundsManager.Car);
        Car.Gearbox.Shifting += PlayShift;
    }

    protected override void OnFrame()
    {
        var position = Transform.DrawnPosition;
        var isNear = (position - Mixer.Main.Listener.Position).LengthSquared() < Earshot * Earshot;
        var runs = Car.Engine.engineRunning;
        if (runs && !_ran && Car.canControl) Mixer.Main.PlayOnceAt(Sounds.EngineStart, position);
        _ran = runs;
        Hum(isNear && runs);
        if (_hums) HearEngine(position);
        if (Car.canControl) HearRoad();
        else Silence();
        if (Car.canControl && PlayerActions.Horn.Pressed) Honk();
    }

    public void Honk() => Mixer.Main.PlayOnceAt(Design.Horn, Transform.DrawnPosition, minDistance: 8, maxDistance: 80);

    protected override void OnDeactivated()
    {
        Hum(false);
        Silence();
        _ran = false;
    }

    protected override void OnDestroyed() => Car.Gearbox.Shifting -= PlayShift;

    private void Hum(bool on)
    {
        if (_hums == on) return;
        _hums = on;
        (_heardRpm, _heardLoad) = (IdleRpm, 0);
        if (on) _engine.Play();
        else _engine.Stop();
    }

    private void HearEngine(Vector3 position)
    {
        var follows = 1 - MathF.Exp(-Clock.FrameTime / EarFollowsIn);
        _heardRpm += (IdleRpm + MathF.Max(Car.engineRPM - IdleRpm, 0) * HeardShare - _heardRpm) * follows;
        _heardLoad += (MathF.Abs(Car.throttleInput) - _heardLoad) * follows;
        foreach (var source in _engine.Sources) source.LowPass = float.Lerp(Coasting, Pulling, _heardLoad);
        _engine.Set(_heardRpm, 0.18f + 0.12f * _heardLoad + 0.14f * _heardRpm / 7000, position);
    }

    /// <summary>What only the driver notices.</summary>
    private void HearRoad()
    {
        var position = Transform.DrawnPosition;
        var fast = Math.Clamp(Car.speed / 180, 0, 1);
        var onSand = Car.Wheels[2].IsGrounded && GroundFeel.IsLoose(Car.Wheels[2].Ground);
        var rolls = Car.IsAirborne ? 0 : Math.Clamp(Car.speed / 90, 0, 1) * 0.5f;
        _wind.Set(fast * fast * 0.45f, position, 0.85f + fast * 0.4f);
        _asphalt.Set(onSand ? 0 : rolls, position, 0.8f + fast * 0.6f);
        _sand.Set(onSand ? rolls : 0, position, 0.8f + fast * 0.5f);
        // A gear sings higher the faster it turns; a beeper never does.
        var back = Car.direction == -1 ? MathF.Abs(Car.Along) : 0;
        if (Design.IsHeavy) _reverse.Set(Car.direction == -1 ? 0.5f : 0, position);
        else _reverse.Set(Math.Clamp(back / 6, 0, 1) * 0.5f, position, 0.6f + back * 0.1f);
        _brakes.Set(Car.Along > 6 && Car.brakeInput > 0.5f ? 0.25f : 0, position);
        _boost.Set(Car.Booster.IsBoosting ? 0.7f : 0, position);
        if (Car.Booster.IsBoosting != _boosted) Mixer.Main.PlayOnceAt(_boosted ? Sounds.BlowOff.Next() : Sounds.BoostStart, position);
        _boosted = Car.Booster.IsBoosting;
        if (Design.IsHeavy && _rolled && Car.speed < 1) Mixer.Main.PlayOnceAt(Sounds.AirBrake, position);
        _rolled = Car.speed > (_rolled ? 1 : 15);
    }

    private void Silence()
    {
        foreach (var loop in (ReadOnlySpan<CarLoop>)[_wind, _asphalt, _sand, _boost, _reverse, _brakes]) loop.Stop();
    }

    private void PlayShift()
    {
        if (Car.canControl) Mixer.Main.PlayOnceAt(Sounds.Gear.Next(), Transform.Position, volume: 0.5f);
    }
}
