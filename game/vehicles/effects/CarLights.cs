using Engine;
using Engine.Rendering;

namespace Game.Vehicles;

public enum IndicatorsOn { Off, Right, Left, All }

/// <summary>Lamps by what the car does: braking, reversing, standing with its engine off.</summary>
public sealed class CarLights : Component
{
    private float _blinked;

    public required RaceCarPhysics Car { get; init; }
    public required ModelInstance Look { get; init; }

    public bool HeadLightsOn { get; set; } = true;
    public IndicatorsOn indicatorsOn { get; private set; }

    /// <summary>Asked for what it already shows, it switches off.</summary>
    public void SetIndicators(IndicatorsOn wanted) => (indicatorsOn, _blinked) = (indicatorsOn == wanted ? IndicatorsOn.Off : wanted, 0);

    protected override void OnFrame()
    {
        if (Car.canControl && PlayerActions.HeadLights.Pressed) HeadLightsOn = !HeadLightsOn;
        var runs = Car.Engine.engineRunning;
        var brakes = runs && (Car.brakeInput > 0.1f || (Car.handbrakeInput > 0.5f && Car.canControl));
        Look.SetGlow("head", runs && HeadLightsOn ? 0.9f : 0);
        Look.SetGlow("brake", brakes);
        Look.SetGlow("reverse", runs && Car.direction == -1);
        _blinked += Clock.FrameTime;
        Look.SetGlow("indicator", indicatorsOn != IndicatorsOn.Off && _blinked % 0.8f < 0.4f);
    }
}
