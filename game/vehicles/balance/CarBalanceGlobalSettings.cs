namespace Game.Vehicles;

/// <summary>What the numbers of a car mean: the weakest car, the strongest one, and every car in between.</summary>
public sealed class CarBalanceGlobalSettings : SingletonAsset<CarBalanceGlobalSettings>
{
    public required CarBalanceGlobalData MinSettings { get; init; }
    public required CarBalanceGlobalData MaxSettings { get; init; }

    public float GetMaxSpeed(float fraction) => Between(fraction, static data => data.MaxSpeed);
    public float GetFinalDriveRatio(float fraction) => Between(fraction, static data => data.FinalDriveRatio);
    public float GetEngineTorque(float fraction) => Between(fraction, static data => data.EngineTorque);
    public float GetWeight(float fraction) => Between(fraction, static data => data.Weight);
    public float GetBraking(float fraction) => Between(fraction, static data => data.Braking);
    public float GetMinSpeedSteerAngle(float fraction) => Between(fraction, static data => data.MinSpeedSteerAngle);
    public float GetMaxSpeedSteerAngle(float fraction) => Between(fraction, static data => data.MaxSpeedSteerAngle);
    public float GetHandlingSensitivity(float fraction) => Between(fraction, static data => data.HandlingSensitivity);
    public float GetDriftRelativeTorqueSensitivity(float fraction) => Between(fraction, static data => data.DriftRelativeTorqueSensitivity);
    public float GetDriftSwaySensitivity(float fraction) => Between(fraction, static data => data.DriftSwaySensitivity);
    public float GetDriftTimeMultiplier(float fraction) => Between(fraction, static data => data.DriftTimeMultiplier);
    public float GetBoostMaxSpeedIncrease(float fraction) => Between(fraction, static data => data.BoostMaxSpeedIncrease);
    public float GetBoostPowerMultiplier(float fraction) => Between(fraction, static data => data.BoostPowerMultiplier);
    public float GetBoostTime(float fraction) => Between(fraction, static data => data.BoostTime);

    public Gear[] GetGears(float fraction)
    {
        var t = Math.Clamp(fraction, 0, 1);
        return [.. MinSettings.gears.Zip(MaxSettings.gears, (min, max) => new Gear(
            float.Lerp(min.maxRatio, max.maxRatio, t), (int)float.Lerp(min.maxSpeed, max.maxSpeed, t),
            (int)float.Lerp(min.targetSpeedForNextGear, max.targetSpeedForNextGear, t)))];
    }

    private float Between(float fraction, Func<CarBalanceGlobalData, float> value) =>
        float.Lerp(value(MinSettings), value(MaxSettings), Math.Clamp(fraction, 0, 1));
}

/// <summary>One end of the scale.</summary>
public sealed record CarBalanceGlobalData
{
    public Gear[] gears { get; init; } = [];
    public float FinalDriveRatio { get; init; } = 8;
    /// <summary>Newton metres at the engine.</summary>
    public float EngineTorque { get; init; } = 1500;
    /// <summary>Kilometres an hour.</summary>
    public float MaxSpeed { get; init; } = 100;
    public float Weight { get; init; } = 4500;
    /// <summary>Metres a second squared; it goes by the weight.</summary>
    public float Braking { get; init; } = 13;
    /// <summary>How far the wheels turn in a car park, in degrees.</summary>
    public float MaxSpeedSteerAngle { get; init; } = 40;
    /// <summary>How far they turn at least, however fast the car is.</summary>
    public float MinSpeedSteerAngle { get; init; } = 14;
    /// <summary>How eagerly the car turns in, and how firmly it is kept from turning further.</summary>
    public float HandlingSensitivity { get; init; } = 14;
    /// <summary>How firmly a slide is held at the angle that the driver asks for.</summary>
    public float DriftRelativeTorqueSensitivity { get; init; } = 10;
    /// <summary>How far the tail swings out, in degrees.</summary>
    public float DriftSwaySensitivity { get; init; } = 10;
    /// <summary>How long a slide lasts after the handbrake is let go, in seconds.</summary>
    public float DriftTimeMultiplier { get; init; } = 1;
    public float BoostMaxSpeedIncrease { get; init; } = 10;
    public float BoostPowerMultiplier { get; init; } = 1.2f;
    public float BoostTime { get; init; } = 2;
}
