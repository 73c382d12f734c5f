using Game.Foundation;
using Game.Vehicles;

namespace Game.Content;

public static class CarBalance
{
    /// <summary>All stats 0 is a tired delivery three-wheeler's cousin, all stats 6 the car on the poster.</summary>
    public static CarBalanceGlobalSettings CarBalanceGlobalSettings { get; } = new()
    {
        MinSettings = new()
        {
            gears = [new(6.75f, 34, 30), new(4.05f, 56, 50), new(2.8f, 80, 72), new(2.1f, 106, 95), new(1.7f, 130, 130)],
            FinalDriveRatio = 4, EngineTorque = 130, MaxSpeed = 115, Weight = 950,
            MaxSpeedSteerAngle = 32, MinSpeedSteerAngle = 3.5f, HandlingSensitivity = 3,
            DriftSwaySensitivity = 22, DriftRelativeTorqueSensitivity = 3, DriftTimeMultiplier = 0.6f,
            BoostMaxSpeedIncrease = 20, BoostPowerMultiplier = 1.4f, BoostTime = 1.5f,
        },
        MaxSettings = new()
        {
            gears = [new(4.05f, 56, 50), new(2.4f, 94, 85), new(1.65f, 136, 122), new(1.25f, 180, 162), new(1, 230, 230)],
            FinalDriveRatio = 4, EngineTorque = 380, MaxSpeed = 205, Weight = 2300,
            MaxSpeedSteerAngle = 40, MinSpeedSteerAngle = 6.5f, HandlingSensitivity = 9,
            DriftSwaySensitivity = 40, DriftRelativeTorqueSensitivity = 10, DriftTimeMultiplier = 3,
            BoostMaxSpeedIncrease = 50, BoostPowerMultiplier = 2, BoostTime = 3,
        },
    };
}
