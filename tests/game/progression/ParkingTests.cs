using System.Numerics;
using Engine;
using Engine.Rendering;
using Game.Foundation;
using Game.Progression;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Progression;

public class ParkingTests : GameTest
{
    [Fact]
    public void A_car_in_the_yard_is_at_home_and_one_in_the_gate_is_pushed_away()
    {
        var plan = CityPlanTests.Plan;
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        var yard = plan.Find("palm-house-garage")!;
        new SceneObject("camera").At(yard.Position + Vector3.UnitY * 3).Add(new VirtualCamera());
        var house = new SceneObject("house").Add(new RealEstateEntity { id = "palm-house", isOwned = true });
        VehicleParkingHandler.Build(house, yard, plan);
        var car = FakeCarsHandler.Instance.AllFakeCar[0];

        car.Transform.Place(yard.Position, Rotations.Yaw(yard.Yaw));
        Frames(30);
        Assert.Equal([car.orignalVehicle.Entity.id], house.Data.vehicleInGarage);

        var gate = yard.Position + yard.Forward * 6;
        car.Transform.Place(gate, Rotations.Yaw(yard.Yaw));
        Frames(60 * 4);
        Assert.Empty(house.Data.vehicleInGarage);
        Assert.True(Vector3.Distance(car.Transform.Position, gate) < 0.1f);
        Frames(60 * 2);
        Assert.True(Vector3.Distance(car.Transform.Position, gate) > 3);
    }
}
