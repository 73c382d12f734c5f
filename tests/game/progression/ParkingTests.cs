using Engine.Physics;
using Engine.Rendering;
using Game;
using Game.Avatar;
using Game.Progression;
using Game.Vehicles;
using Tests.Game.World;

namespace Tests.Game.Progression;

public class ParkingTests : GameTest
{
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_car_left_on_a_road_is_towed_overnight_but_not_that_of_a_newcomer(bool isNewcomer, bool stays)
    {
        var plan = CityPlanTests.Plan;
        var middle = plan.Roads.Curve("market").At(200).Position;
        var road = plan.OnGround(middle.X, middle.Y);
        Save.FTUEFinished = !isNewcomer;
        Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(CarsPrefabsContainer.Instance.DefaultCar)).SetPositionRotation(Quaternion.Identity, road, true);
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        Assert.Equal(stays, Vector3.Distance(FakeCarsHandler.Instance.AllFakeCar[0].orignalVehicle.Transform.Position, road) < 2);
    }

    [Theory]
    [InlineData(true, 6.5f, true)]
    [InlineData(false, 6.5f, false)]
    [InlineData(true, 12, false)]
    [InlineData(false, 0, true)]
    public void A_garage_opens_for_its_owner_at_the_door_and_for_anybody_inside(bool isOwned, float before, bool opens)
    {
        var yard = CityPlanTests.Plan.Find("palm-house-garage")!;
        Scenes.Build(() =>
        {
            var house = new SceneObject("house").Add(new RealEstateEntity { id = "palm-house", isOwned = isOwned });
            return new SceneObject("yard").At(yard.Position, yard.Yaw).Add(new GarageBuilding { House = house });
        });
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(yard.Position + yard.Forward * before + Vector3.UnitY * 0.2f, Quaternion.Identity);
        Frames(90);
        var aside = yard.Position + yard.Right * 2 + Vector3.UnitY;
        Assert.Equal(!opens, PhysicsWorld.Blocked(aside, aside + yard.Forward * 8));
    }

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
        Frames(150);
        Assert.Empty(house.Data.vehicleInGarage);
        Assert.True(Vector3.Distance(car.Transform.Position, gate) < 0.1f);
        Frames(60);
        Assert.True(Vector3.Distance(car.Transform.Position, gate) > 3);
    }
}
