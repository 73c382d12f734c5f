namespace Game.Vehicles;

/// <summary>What the player has at hand beside wheel and pedals: lamps, the ignition, and gears for those who like to choose them.</summary>
public sealed class CarSwitches : Component
{
    private const float TurnedIn = 0.6f, StraightAgain = 0.15f;

    private bool _hasTurned;

    public required RaceCarPhysics Car { get; init; }
    public required CarLights Lights { get; init; }

    protected override void OnFrame()
    {
        if (!Car.canControl || Car.externalController) return;
        if (PlayerActions.HeadLights.Pressed) Lights.SwitchHeadLights();
        if (PlayerActions.IndicateLeft.Pressed) Indicate(IndicatorsOn.Left);
        if (PlayerActions.IndicateRight.Pressed) Indicate(IndicatorsOn.Right);
        if (PlayerActions.HazardLights.Pressed) Indicate(IndicatorsOn.All);
        if (PlayerActions.GearUp.Pressed) Car.Gearbox.ShiftByHand(1);
        if (PlayerActions.GearDown.Pressed) Car.Gearbox.ShiftByHand(-1);
        if (PlayerActions.Ignition.Pressed) Car.SetEngine(!Car.Engine.engineRunning);
        // A driver who forgot that he switched it off steps on the gas and drives.
        else if (PlayerActions.Throttle.Pressed) Car.SetEngine(true);
        EndIndicating();
    }

    private void Indicate(IndicatorsOn wanted)
    {
        Lights.SetIndicators(wanted);
        _hasTurned = false;
    }

    /// <summary>After the bend they go out by themselves.</summary>
    private void EndIndicating()
    {
        var way = Lights.indicatorsOn switch { IndicatorsOn.Left => -1, IndicatorsOn.Right => 1, _ => 0 };
        if (way == 0) return;
        _hasTurned |= Car.steerInput * way > TurnedIn;
        if (_hasTurned && Car.steerInput * way < StraightAgain) Indicate(Lights.indicatorsOn);
    }
}
