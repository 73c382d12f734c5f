using Game.Vehicles;
using Game.World;

namespace Game.Testing;

/// <summary>Puts a tester of the game straight behind a wheel.</summary>
public static class TestDrive
{
    private static RaceCarPhysics? _car;

    /// <param name="car">A model, or "own": the first one that the player has.</param>
    /// <param name="place">A named place of the plan, a point, or a road, at whose beginning the car then stands in its lane.</param>
    /// <param name="before">So many metres before it; below 0 in front of it, ready to drive in.</param>
    public static RaceCarPhysics Start(string car, string place, float before = 0)
    {
        var (at, yaw) = Find(place, before);
        var hero = EnterExitPlayer.instance ?? throw new ArgumentException("There is no hero to drive it.");
        _car.Alive()?.Object.Destroy();
        if (car == "own")
        {
            var parked = FakeCarsHandler.Instance.AllFakeCar[0];
            parked.HideFake();
            var own = parked.orignalVehicle;
            own.Car.Body.Place(at, Rotations.Yaw(yaw));
            own.Car.Body.Stop();
            hero.GetIn(own);
            return own.Car;
        }
        var design = DataAssets.OfType<CarDesign>().FirstOrDefault(one => one.Name.Equals(car, StringComparison.OrdinalIgnoreCase))
            ?? throw new ArgumentException($"There is no car '{car}'; there are {string.Join(", ", DataAssets.OfType<CarDesign>().Select(static one => one.Name))}.");
        _car = CarFactory.Build(design, at, yaw);
        hero.GetIn(_car.Get<EnterExitVehicle>()!);
        return _car;
    }

    /// <summary>Lets the driven car fall from a point, rolled to its side or its roof.</summary>
    public static void Drop(Vector3 from, float rollDegrees)
    {
        var car = RaceCarPhysics.PlayerCar ?? throw new ArgumentException("Nobody drives.");
        car.Body.Place(from, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Rotations.Radians(rollDegrees)));
        car.Body.Stop();
        CarCamera.Instance.Snap();
    }

    private static (Vector3, float) Find(string name, float before)
    {
        var plan = CityScene.Plan;
        if ((Cheats.IsPoint(name) ? Cheats.FindPlace(name) : plan.Find(name)) is { } place)
        {
            var spot = place.Position - place.Forward * before;
            return (plan.OnGround(spot.X, spot.Z), place.Yaw + (before < 0 ? MathF.PI : 0));
        }
        if (plan.Roads.Roads.FirstOrDefault(one => one.Road.Name == name).Curve is not { } road) throw new ArgumentException($"The city has no place and no road '{name}': TownSpots.cs and Town.cs name them.");
        var along = before > 0 ? road.Length - before : 5;
        var (start, ahead) = (road.Beside(along, 3), road.At(along).Direction);
        return (plan.OnGround(start.X, start.Y), Rotations.YawOf(ahead));
    }
}
