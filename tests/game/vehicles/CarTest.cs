/*
 * Gives the car and tank tests a large flat plain, blocks to put on it and cars that are ready to
 * drive. Driven builds a car, lets it settle and brings it up to speed; Seconds then advances the
 * game step by step, with a callback for inputs or checks.
 */
using Engine.Physics;
using Game.Foundation;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

/// <summary>A plain of asphalt with cars on it.</summary>
public abstract class CarTest : GameTest
{
    public static TheoryData<string> AllCars => [.. DataAssets.OfType<CarDesign>().Select(static design => design.Name)];

    /// <summary>
    /// The top of the box lies at height 0, and it reaches 3000 in each direction.
    /// </summary>
    protected CarTest() => Block("plain", new(0, -0.5f, 0), new(6000, 1, 6000));

    protected static SceneObject Block(string name, Vector3 middle, Vector3 size, Surface? surface = null)
    {
        var block = new SceneObject(name).At(middle);
        block.Add(new BoxCollider { Size = size, Surface = surface ?? Surface.Asphalt });
        return block;
    }

    /// <summary>Running, and driven by the test.</summary>
    protected static RaceCarPhysics Driven(string name, float kmh = 0, Vector3 at = default)
    {
        var car = CarFactory.Build(DataAssets.Find<CarDesign>(name)!, at);
        car.SetExternalControl(true);
        car.SetEngine(true);
        // The car comes to rest on its wheels before it is given any speed.
        Frames(30);
        if (kmh == 0) return car;
        car.Body.Velocity = car.Transform.Forward * (kmh / 3.6f);
        // The wheels have to turn as fast as the ground passes, or the car would start with
        // skidding tyres. 90 km/h is 25 m/s, and that divided by the radius is the spin.
        foreach (var wheel in car.Wheels) wheel.Spin = kmh / 3.6f / wheel.Radius;
        return car;
    }

    protected static RaceCarPhysics Driven(CarDesign design, float kmh = 0) => Driven(design.Name, kmh);

    protected static void Seconds(float seconds, Action? each = null)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            // Runs before each step, so an input set here counts for that same step.
            each?.Invoke();
            GameLoop.Advance(Clock.StepTime);
        }
    }
}
