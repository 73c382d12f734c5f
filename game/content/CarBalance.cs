/*
 * Sets the two ends of the scale on which the six stats of a car are read, MinSettings for 0 and
 * MaxSettings for 6. Max means the end of the scale and not the larger number: Braking goes down
 * from 14 to 8 while Weight goes up from 950 to 2300.
 */
using Game.Vehicles;

namespace Game.Content;

/// <summary>
/// Both ends list five gears, in the same order, and the first number of a gear falls from one gear
/// to the next. FinalDriveRatio is 4 at both ends.
/// </summary>
public static class CarBalance
{
    /// <summary>All stats 0 is a tired delivery three-wheeler's cousin, all stats 6 the car on the poster.</summary>
    public static CarBalanceGlobalSettings CarBalanceGlobalSettings { get; } = new()
    {
        MinSettings = new()
        {
            gears = [new(5, 47, 42), new(3.6f, 66, 59), new(2.7f, 88, 79), new(2.1f, 113, 100), new(1.7f, 139, 139)],
            FinalDriveRatio = 4, EngineTorque = 60, MaxSpeed = 115, Weight = 950, Braking = 14,
            MaxSpeedSteerAngle = 32, MinSpeedSteerAngle = 3.5f, HandlingSensitivity = 4,
            DriftSwaySensitivity = 22, DriftRelativeTorqueSensitivity = 3, DriftTimeMultiplier = 0.6f,
            BoostMaxSpeedIncrease = 20, BoostPowerMultiplier = 1.4f, BoostTime = 1.5f,
        },
        MaxSettings = new()
        {
            gears = [new(4.05f, 56, 50), new(2.4f, 94, 85), new(1.65f, 136, 122), new(1.25f, 180, 162), new(1, 230, 230)],
            FinalDriveRatio = 4, EngineTorque = 440, MaxSpeed = 205, Weight = 2300, Braking = 8,
            MaxSpeedSteerAngle = 40, MinSpeedSteerAngle = 6.5f, HandlingSensitivity = 10,
            DriftSwaySensitivity = 40, DriftRelativeTorqueSensitivity = 10, DriftTimeMultiplier = 3,
            BoostMaxSpeedIncrease = 50, BoostPowerMultiplier = 2, BoostTime = 3,
        },
    };
}
