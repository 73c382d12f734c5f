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

    private readonly CarLoop _wind = new(Sounds.Wind), _asphalt = new(Sounds.RollAsphalt), _sand = new(Sounds.RollSand);
    private readonly CarLoop _boost = new(Sounds.Boost), _reverse = new(Sounds.Reverse), _brakes = new(Sounds.Brakes);
    private LayeredLoop _engine = null!;
    private bool _hums, _ran, _boosted;

    public required RaceCarPhysics Car { get; init; }
    public required CarDesign Design { get; init; }

    protected override void OnCreated()
    {
        foreach (var clip in (ReadOnlySpan<Clip>)[Sounds.Wind, Sounds.RollAsphalt, Sounds.RollSand, Sounds.Brakes, Sounds.Reverse, Sounds.EngineStart, Sounds.TyreSqueal, Sounds.SkidSand,
            Design.Engine.Idle, Design.Engine.Low, Design.Engine.Mid, Design.Engine.High]) clip.Prepare();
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
        if (_hums) _engine.Set(MathF.Max(Car.engineRPM, 600), 0.4f + 0.35f * MathF.Abs(Car.throttleInput), position);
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
        if (on) _engine.Play();
        else _engine.Stop();
    }

    /// <summary>What only the driver notices.</summary>
    private void HearRoad()
    {
        var position = Transform.DrawnPosition;
        var fast = Math.Clamp(Car.speed / 180, 0, 1);
        var onSand = Car.Wheels[2].IsGrounded && GroundFeel.IsLoose(Car.Wheels[2].Ground);
        var rolls = Car.IsAirborne ? 0 : Math.Clamp(Car.speed / 90, 0, 1) * 0.5f;
        _wind.Set(fast * fast * 0.8f, position, 0.85f + fast * 0.4f);
        _asphalt.Set(onSand ? 0 : rolls, position, 0.8f + fast * 0.6f);
        _sand.Set(onSand ? rolls : 0, position, 0.8f + fast * 0.5f);
        _reverse.Set(Car.direction == -1 ? Math.Clamp(MathF.Abs(Car.Along) / 6, 0, 1) * 0.5f : 0, position, 0.8f + MathF.Abs(Car.Along) * 0.04f);
        _brakes.Set(Car.Along > 6 && Car.brakeInput > 0.5f ? 0.25f : 0, position);
        _boost.Set(Car.Booster.IsBoosting ? 0.7f : 0, position);
        if (Car.Booster.IsBoosting != _boosted) Mixer.Main.PlayOnceAt(_boosted ? Sounds.BlowOff.Next() : Sounds.BoostStart, position);
        _boosted = Car.Booster.IsBoosting;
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
