/*
 * Each frame turns the car's engine, brakes and direction, together with the chosen switches, into
 * glow on the named lamps of its model. Head, brake and reverse lamps need a running engine; the
 * indicators blink without it. Blink keeps no time of its own, so its caller must count the
 * seconds.
 */
using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

public enum IndicatorsOn { Off, Right, Left, All }

/// <summary>Lamps by what the car does: braking, reversing, standing with its engine off.</summary>
public sealed class CarLights : Component
{
    private const float LowBeam = 0.6f, HighBeam = 1;

    private readonly CarLoop _ticking = new(Sounds.Indicator, 12);
    private float _blinked;

    public required RaceCarPhysics Car { get; init; }
    public required ModelInstance Look { get; init; }

    public bool lowBeamHeadLightsOn { get; set; } = true;
    public bool highBeamHeadLightsOn { get; set; }
    public IndicatorsOn indicatorsOn { get; private set; }

    /// <summary>Low, high, off, and low again.</summary>
    public void SwitchHeadLights() => (lowBeamHeadLightsOn, highBeamHeadLightsOn) = (!lowBeamHeadLightsOn && !highBeamHeadLightsOn, lowBeamHeadLightsOn);

    /// <summary>Asked for what it already shows, it switches off.</summary>
    public void SetIndicators(IndicatorsOn wanted) => (indicatorsOn, _blinked) = (indicatorsOn == wanted ? IndicatorsOn.Off : wanted, 0);

    /// <param name="time">Seconds since they were switched on.</param>
    public static void Blink(ModelInstance car, IndicatorsOn which, float time)
    {
        // A round takes 0.8 seconds and starts lit: at 1.0 the rest is 0.2, which is lit; at 1.3
        // it is 0.5, which is dark.
        var isLit = time % 0.8f < 0.4f;
        car.SetGlow("indicator_l", isLit && which is (IndicatorsOn.Left or IndicatorsOn.All));
        car.SetGlow("indicator_r", isLit && which is (IndicatorsOn.Right or IndicatorsOn.All));
    }

    protected override void OnFrame()
    {
        var runs = Car.Engine.engineRunning;
        // The handbrake counts only in a car under control, the foot brake in others too.
        var brakes = runs && (Car.brakeInput > 0.1f || (Car.handbrakeInput > 0.5f && Car.canControl));
        // If both beams are set, the high one wins.
        Look.SetGlow("head", !runs ? 0 : highBeamHeadLightsOn ? HighBeam : lowBeamHeadLightsOn ? LowBeam : 0);
        Look.SetGlow("brake", brakes);
        Look.SetGlow("reverse", runs && Car.direction == -1);
        _blinked += Clock.FrameTime;
        Blink(Look, indicatorsOn, _blinked);
        _ticking.Set(indicatorsOn != IndicatorsOn.Off && Car.canControl ? 0.5f : 0, Transform.DrawnPosition);
    }

    /// <summary>
    /// The loop fades only through further calls of Set, so it is cut short here.
    /// </summary>
    protected override void OnDeactivated() => _ticking.Stop();
}
