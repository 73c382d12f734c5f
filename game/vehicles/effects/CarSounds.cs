/*
 * Turns the car's physics into sound each frame, in two layers. The engine is heard from a running
 * car within Earshot of the listener; road, wind, brakes and boost need canControl and are
 * silenced without it. Loops are given a volume anew each frame. Single sounds come from comparing
 * this frame with flags kept from the last one, so a flag must be renewed only after it was used.
 */
using Engine.Audio;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Everything a running car sounds like: the engine, the road, the wind, the horn.</summary>
public sealed class CarSounds : Component
{
    /// <summary>The player hears no engine further away.</summary>
    private const float Earshot = 90;

    private readonly CarLoop _wind = new(Sounds.Wind), _asphalt = new(Sounds.RollAsphalt), _sand = new(Sounds.RollSand);
    private readonly CarLoop _boost = new(Sounds.Boost), _brakes = new(Sounds.Brakes);
    /// <summary>
    /// These two depend on Design and Car, which are not yet set when field initialisers run.
    /// </summary>
    private CarLoop _reverse = null!;
    private EngineNoise _engine = null!;
    private bool _ran, _boosted, _rolled;

    public required RaceCarPhysics Car { get; init; }
    public required CarDesign Design { get; init; }

    protected override void OnCreated()
    {
        foreach (var clip in (ReadOnlySpan<Clip>)[Sounds.Wind, Sounds.RollAsphalt, Sounds.RollSand, Sounds.Brakes, Sounds.EngineStart, Sounds.TyreSqueal, Sounds.SkidSand]) clip.Prepare();
        _reverse = new CarLoop(Design.IsHeavy ? Sounds.ReverseBeep : Sounds.Reverse);
        _engine = new EngineNoise(Car, Design, Earshot);
        Car.Gearbox.Shifting += PlayShift;
    }

    protected override void OnFrame()
    {
        var position = Transform.DrawnPosition;
        var isNear = (position - Mixer.Main.Listener.Position).LengthSquared() < Earshot * Earshot;
        var runs = Car.Engine.engineRunning;
        // _ran is kept up without control too, so taking over a car whose engine already runs
        // plays no start.
        if (runs && !_ran && Car.canControl) Mixer.Main.PlayOnceAt(Sounds.EngineStart, position);
        _ran = runs;
        if (isNear && runs) _engine.Hear(position);
        else _engine.Stop();
        if (Car.canControl) HearRoad();
        else Silence();
        if (Car.canControl && PlayerActions.Horn.Pressed) Honk();
    }

    public void Honk() => Mixer.Main.PlayOnceAt(Design.Horn.All[0], Transform.DrawnPosition, minDistance: 8, maxDistance: 80);

    protected override void OnDeactivated()
    {
        _engine.Stop();
        Silence();
        // A car that comes back with its engine running is heard to start again.
        _ran = false;
    }

    protected override void OnDestroyed() => Car.Gearbox.Shifting -= PlayShift;

    /// <summary>What only the driver notices. Short sounds have no place, or he would leave them behind.</summary>
    private void HearRoad()
    {
        var position = Transform.DrawnPosition;
        var fast = Math.Clamp(Car.speed / 180, 0, 1);
        // Wheel 2, a rear one, speaks for the whole car.
        var onSand = Car.Wheels[2].IsGrounded && GroundFeel.IsLoose(Car.Wheels[2].Ground);
        var rolls = Car.IsAirborne ? 0 : Math.Clamp(Car.speed / 90, 0, 1) * 0.5f;
        _wind.Set(fast * fast * 0.45f, position, 0.85f + fast * 0.4f);
        // One of the two gets 0 and dies down while the other swells, which blends them where the
        // ground changes.
        _asphalt.Set(onSand ? 0 : rolls, position, 0.8f + fast * 0.6f);
        _sand.Set(onSand ? rolls : 0, position, 0.8f + fast * 0.5f);
        // A gear sings higher the faster it turns; a beeper never does.
        var back = Car.direction == -1 ? MathF.Abs(Car.Along) : 0;
        // Going back at 3, a gear has volume 0.25 and pitch 0.9.
        if (Design.IsHeavy) _reverse.Set(Car.direction == -1 ? 0.5f : 0, position);
        else _reverse.Set(Math.Clamp(back / 6, 0, 1) * 0.5f, position, 0.6f + back * 0.1f);
        _brakes.Set(Car.Along > 6 && Car.brakeInput > 0.5f ? 0.25f : 0, position);
        _boost.Set(Car.Booster.IsBoosting ? 0.55f : 0, position);
        // _boosted still tells of the last frame: true here means that the boost has just ended.
        if (Car.Booster.IsBoosting != _boosted) Mixer.Main.PlayOnce(_boosted ? Sounds.BlowOff.Next() : Sounds.BoostStart, 0.6f);
        _boosted = Car.Booster.IsBoosting;
        // Rolling begins above 15 and lasts down to 1, so a heavy car that only creeps at 5 from a
        // standstill stops without a hiss.
        if (Design.IsHeavy && _rolled && Car.speed < 1) Mixer.Main.PlayOnce(Sounds.AirBrake);
        _rolled = Car.speed > (_rolled ? 1 : 15);
    }

    private void Silence()
    {
        foreach (var loop in (ReadOnlySpan<CarLoop>)[_wind, _asphalt, _sand, _boost, _reverse, _brakes]) loop.Stop();
    }

    private void PlayShift()
    {
        if (Car.canControl) Mixer.Main.PlayOnce(Sounds.Gear.Next(), 0.5f);
    }
}
