namespace Game.Vehicles;

/// <summary>Extra thrust: from the tank while the player holds the button, or for some seconds from a strip on the road.</summary>
public sealed class Booster
{
    private float _unused = 10;
    private float _left;

    public bool useNitro { get; set; } = true;
    /// <summary>0 to 100.</summary>
    public float nitrous { get; set; } = 100;
    public float NitroConsumption { get; set; } = 25;
    /// <summary>Kilometres an hour on top.</summary>
    public float MaxSpeedIncrease { get; set; } = 30;
    public float PowerMultiplier { get; set; } = 1.5f;
    public float BoostTime { get; set; } = 2;

    public bool IsBoosting { get; private set; }
    /// <summary>Metres a second squared.</summary>
    public float Thrust => IsBoosting ? (PowerMultiplier - 1) * 10 : 0;

    /// <summary>One burst that takes nothing from the tank.</summary>
    public void StartBoost() => _left = BoostTime;

    public void ForceStopBoost() => (_left, IsBoosting) = (0, false);

    public void Step(float button, float throttle, float time)
    {
        _left = MathF.Max(0, _left - time);
        // An emptied tank rests a little before it gives again.
        var fromTank = useNitro && button >= 0.8f && throttle >= 0.5f && nitrous > (IsBoosting ? 0 : 5);
        IsBoosting = fromTank || _left > 0;
        if (fromTank)
        {
            nitrous = MathF.Max(0, nitrous - NitroConsumption * time);
            _unused = 0;
            return;
        }
        _unused += time;
        if (_unused > 3) nitrous = MathF.Min(100, nitrous + NitroConsumption / 1.5f * time);
    }
}
