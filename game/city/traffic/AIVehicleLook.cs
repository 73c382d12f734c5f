/*
 * Turns the state of a traffic car and its driver into model poses, lamp glow and sound, without
 * steering the car itself. Creation prepares the engine loop and the wheel nodes, which the late
 * frame then relies on. Each late frame measures the distance to the camera, skips or silences
 * what is too far off, and lets the driver honk when blocked or hit. Deactivation stops the loop
 * and hides the driver, so the component can be activated again.
 */
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>What one sees and hears of a car in the traffic: turning wheels, lamps, its engine and horn, a driver at the wheel.</summary>
public sealed class AIVehicleLook : Component
{
    private const float WheelsSeen = 34, DriverSeen = 40, Earshot = 32;
    /// <summary>Only those beside him hear a driver who waits. In a jam there are many.</summary>
    private const float ImpatienceHeardTo = 10;

    private readonly Townsperson _who = Townsperson.All[Chance.Looks.Next(Townsperson.All.Length)];
    /// <summary>No two cars sound quite the same.</summary>
    private readonly float _hornPitch = 0.92f + 0.16f * Chance.Looks.NextSingle();
    private CarLoop _engine = null!;
    /// <summary>
    /// Last frame's answer of IsHit, so that one hit brings one protest and not one per frame.
    /// </summary>
    private bool _wasHit;
    private SceneObject? _driver;
    private int[] _wheels = [];
    /// <summary>
    /// _nextHorn is a reading of the driver's blocked time, not of a clock; 0 means that none is
    /// chosen yet.
    /// </summary>
    private float _blinked, _nextHorn, _shown;

    public required AIVehicle Vehicle { get; init; }

    public Townsperson Who => _who;

    /// <summary>Somebody has done him wrong, and the whole street may hear it.</summary>
    public void Honk() => Honk(0.8f, 6, 50);

    protected override void OnCreated()
    {
        _engine = new CarLoop(Vehicle.Kind.Design.Engine.Low, Earshot);
        // Must keep the order of Vehicle.Wheels, since both are read with the same index.
        _wheels = [.. CarFactory.WheelOrder.Select(Vehicle.Look.Model.File.FindNode)];
    }

    protected override void OnLateFrame()
    {
        var away = Vector3.Distance(Transform.DrawnPosition, Cameras.View.Position);
        if (away < WheelsSeen && Vehicle.IsSolid)
            for (var i = 0; i < _wheels.Length; i++) Vehicle.Look.SetNodePose(_wheels[i], Vehicle.Wheels[i].PoseInBody);
        // Far down a road it comes out of the haze.
        _shown = MathF.Min(1, _shown + Clock.FrameTime);
        // Only beyond 150 does the one-second fade show; a car that appears nearer is opaque at
        // once.
        Vehicle.Look.Opacity = away > 150 ? _shown : 1;
        ShowLamps();
        SeatDriver(away < DriverSeen);
        // At speed 10 and acceleration 1 this gives 0.55 + 0.35 + 0.08 = 0.98. Braking does not
        // lower it.
        var pitch = 0.55f + Vehicle.Velocity.Length() * 0.035f + MathF.Max(0, Vehicle.Driver.Acceleration) * 0.08f;
        _engine.Set(away < Earshot ? 0.28f : 0, Transform.DrawnPosition, pitch);
        Complain();
    }

    protected override void OnDeactivated()
    {
        _engine.Stop();
        SeatDriver(false);
        _shown = 0;
    }

    private void ShowLamps()
    {
        var (driver, look) = (Vehicle.Driver, Vehicle.Look);
        look.SetGlow("head", 0.6f);
        // Speed is negative while he backs up, so the lamp is lit then too.
        look.SetGlow("brake", Vehicle.IsLoose || driver.Acceleration < -0.6f || driver.Speed < 0.2f ? 1 : 0.15f);
        _blinked += Clock.FrameTime;
        CarLights.Blink(look, Vehicle.IsHit() ? IndicatorsOn.All : driver.NextTurn switch { > 0.4f => IndicatorsOn.Left, < -0.4f => IndicatorsOn.Right, _ => IndicatorsOn.Off }, _blinked);
    }

    private void SeatDriver(bool isSeen)
    {
        // Built when first seen near enough, and afterwards only switched on and off.
        if (_driver is null)
        {
            if (!isSeen) return;
            var shape = Vehicle.Shape;
            _driver = Scenes.Build(() =>
            {
                var person = new SceneObject("Driver", Object);
                person.Transform.LocalPosition = shape.Seats[0];
                person.Transform.LocalScale = new(Person.SeatedScale(shape.Roof.Y - shape.Seats[0].Y));
                person.Add(new ModelRenderer(Person.Dressed(shape.Kind == VehicleKind.Taxi ? People.TaxiDriver : _who.Wears))).Look.Bones = SharedMovements.Of("Drive").Bones;
                return person;
            });
        }
        if (_driver.Active != isSeen) _driver.Active = isSeen;
    }

    /// <summary>A driver who is kept from driving on says so now and then.</summary>
    private void Complain()
    {
        if (Vehicle.IsHit() && !_wasHit) After(0.7f, Protest);
        _wasHit = Vehicle.IsHit();
        var blocked = Vehicle.Driver.m_ForwardBlockedTime;
        if (blocked <= 0)
        {
            _nextHorn = 0;
            return;
        }
        // With patience of 4 and then 3 seconds he honks at about 4 and 7 seconds blocked; once
        // free, he starts afresh.
        if (_nextHorn == 0) _nextHorn = Patience();
        if (blocked < _nextHorn) return;
        _nextHorn = blocked + Patience();
        Honk(1, 0, ImpatienceHeardTo);

        static float Patience() => 1.5f + 7.5f * Chance.Looks.NextSingle();
    }

    private void Honk(float volume, float from, float to) =>
        Mixer.Main.PlayOnceAt(Vehicle.Kind.Design.Horn.Next(), Transform.DrawnPosition, volume, _hornPitch, minDistance: from, maxDistance: to);

    private void Protest()
    {
        Honk();
        Mixer.Main.PlayOnceAt(_who.Voice.Angry.Next(), Transform.DrawnPosition, group: SoundsManager.Voice, minDistance: 3, maxDistance: 30);
    }
}
