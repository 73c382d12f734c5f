/*
 * Publishes named facts about the player's car for scripted plays. Activation hands Facts one
 * function for each name, so a value is read when somebody asks and not stored here. Only the
 * crashes are counted as they happen, by a handler on the cars' collision signal.
 */
using Engine.Physics;
using Engine.Platform;
using Game.Vehicles;
using Game.World;

namespace Game.Testing;

/// <summary>What scripted plays can ask about the player's car.</summary>
public sealed class CarFacts : Component
{
    /// <summary>Metres a second straight into something; less is a scratch.</summary>
    private const float Crash = 5;

    private int _crashes;

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Car facts").Add(new CarFacts());

    protected override void OnActivated()
    {
        RaceCarPhysics.OnCarPlayerCollision += Count;
        Tell("vehicle", static car => car.Get<VehicleEntity>()?.vehicleName);
        Tell("speedKmh", static car => MathF.Round(car.speed));
        // Gears count from 0 inside, so currentGear 0 is told as "1"; direction -1 is "R" whatever
        // the gear.
        Tell("gear", static car => car.direction == -1 ? "R" : (car.Gearbox.currentGear + 1).ToString());
        Tell("drifting", static car => car.driftingNow);
        Tell("airborne", static car => car.IsAirborne);
        Tell("health", static car => car.Get<HealthControllerBase>() is { } health ? MathF.Round(health.Health) : null);
        Tell("boosting", static car => car.Booster.IsBoosting);
        Tell("carPosition", static car => new[] { MathF.Round(car.Transform.Position.X, 1), MathF.Round(car.Transform.Position.Y, 1), MathF.Round(car.Transform.Position.Z, 1) });
        Tell("nitrous", static car => MathF.Round(car.Booster.nitrous));
        // Goes past the helper below because it needs no car: the count can be read on foot too.
        Facts.Tell("crashes", () => _crashes);
    }

    private void Count(RaceCarPhysics car, Contact contact)
    {
        if (contact.ImpactSpeed > Crash) _crashes++;
    }

    /// <summary>
    /// Looks the car up at each question, so the facts follow the player into another car and are
    /// null while he has none.
    /// </summary>
    private static void Tell(string name, Func<RaceCarPhysics, object?> value) =>
        Facts.Tell(name, () => RaceCarPhysics.PlayerCar is { } car ? value(car) : null);
}
