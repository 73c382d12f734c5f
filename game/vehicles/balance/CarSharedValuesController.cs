/*
 * Spreads a car's six numbers over the physics parts they govern, such as gearbox, engine,
 * steering, drift and booster. Each number becomes a fraction, by which CarBalanceGlobalSettings
 * blends its weakest and strongest settings. This happens at creation if OnStartSetupStats is set,
 * and again whenever SetupStats is called.
 */
namespace Game.Vehicles;

/// <summary>Turns a car's six numbers into how it drives.</summary>
public sealed class CarSharedValuesController : Component
{
    /// <summary>
    /// Setting this after creation leaves the car as it was until SetupStats runs.
    /// </summary>
    public required StatsData Stats { get; set; }
    public bool OnStartSetupStats { get; init; } = true;

    public void SetupStats(StatsData stats)
    {
        Stats = stats;
        var car = Get<RaceCarPhysics>()!;
        var balance = CarBalanceGlobalSettings.Instance;
        car.maxspeed = car.BaseMaxSpeed = balance.GetMaxSpeed(Share(stats.MaxSpeed));
        car.Gearbox.gears = balance.GetGears(Share(stats.MaxSpeed));
        car.Gearbox.finalRatio = balance.GetFinalDriveRatio(Share(stats.MaxSpeed));
        car.Engine.maxEngineTorque = balance.GetEngineTorque(Share(stats.Acceleration));
        car.Engine.CreateEngineCurve();
        // Here MaxSpeedSteerAngle is the wide angle for slow driving, 40 degrees by default, and
        // MinSpeedSteerAngle the narrow one for high speed, 14.
        car.Steering.steerAngle = balance.GetMaxSpeedSteerAngle(Share(stats.Handling));
        car.Steering.highspeedsteerAngle = balance.GetMinSpeedSteerAngle(Share(stats.Handling));
        car.Steering.Sensitivity = balance.GetHandlingSensitivity(Share(stats.Handling));
        car.Body.Mass = balance.GetWeight(Share(stats.Weight));
        car.BrakePower = balance.GetBraking(Share(stats.Weight));
        car.Drift.SwayDegrees = balance.GetDriftSwaySensitivity(Share(stats.Drift));
        car.Drift.HelperSensitivity = balance.GetDriftRelativeTorqueSensitivity(Share(stats.Drift));
        car.Drift.TimeMultiplier = balance.GetDriftTimeMultiplier(Share(stats.Drift));
        car.Booster.MaxSpeedIncrease = balance.GetBoostMaxSpeedIncrease(Share(stats.Boost));
        car.Booster.PowerMultiplier = balance.GetBoostPowerMultiplier(Share(stats.Boost));
        car.Booster.BoostTime = balance.GetBoostTime(Share(stats.Boost));

        // The cast keeps the fraction: 3 of 6 gives 0.5, where whole-number division would give 0.
        // The balance getters clamp what falls outside 0 to 1.
        static float Share(int stat) => stat / (float)StatsData.Most;
    }

    protected override void OnCreated()
    {
        if (OnStartSetupStats) SetupStats(Stats);
    }
}
