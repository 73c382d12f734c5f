/*
 * Checks where saved cars stand once FakeCarsHandler.Furnish has placed them, and how a house's
 * garage treats people and cars. Furnish works from what is in Save, so the tests write vehicles,
 * homes and the player's position there before they call it. They then compare the positions in
 * AllFakeCar with the expected spot, with a tolerance of a metre or two, or much less where a car
 * must not move. Where colliders or components need time to act, Frames steps the game before
 * anything is measured.
 */
using Engine.Physics;
using Engine.Rendering;
using Game;
using Game.Avatar;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Progression;

public class ParkingTests : GameTest
{
    /// <summary>
    /// Each row gives whether he is a newcomer, how many metres he stands from his car, and whether
    /// the car stays. Only the second row, an experienced player 100 metres away, gets the car
    /// towed; at 10 metres it counts as being with him.
    /// </summary>
    [Theory]
    [InlineData(true, 100, true)]
    [InlineData(false, 100, false)]
    [InlineData(false, 10, true)]
    public void A_car_left_on_a_road_is_towed_overnight_but_not_that_of_a_newcomer_nor_one_that_he_had_with_him(bool isNewcomer, float away, bool stays)
    {
        var plan = CityPlanTests.Plan;
        var middle = plan.Roads.Curve("market").At(200).Position;
        // The road's curve is flat, so its X and Y are the two ground coordinates, and OnGround
        // turns them into a point in space.
        var road = plan.OnGround(middle.X, middle.Y);
        // The flag is the reverse of the parameter: a newcomer is a player whose FTUEFinished is
        // still false.
        Save.FTUEFinished = !isNewcomer;
        (Save.playerData = new()).SaveOrentation(road + Vector3.UnitX * away, Quaternion.Identity, isInVehicle: false);
        Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(CarsPrefabsContainer.Instance.DefaultCar)).SetPositionRotation(Quaternion.Identity, road, true);
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        Assert.Equal(stays, Vector3.Distance(FakeCarsHandler.Instance.AllFakeCar[0].orignalVehicle.Transform.Position, road) < 2);
    }

    /// <summary>The car in which he stopped comes first in the saved game, and looks for a place near his bed.</summary>
    [Fact]
    public void A_car_parked_at_home_keeps_its_place_and_a_bus_finds_none_there()
    {
        var plan = CityPlanTests.Plan;
        Save.realEstatesContainer.GenerateEntityData("palm-house").Purchase();
        // The list is copied to an array so that the index of a bay can stand for the bay in the
        // checks below.
        var bays = Garage.SpotsAtHome(plan, Cars.Pepper.Shape).Select(static bay => bay.Position).ToArray();
        var driven = Own(Cars.Corniche);
        Own(Cars.Bus);
        // The Pepper is bought last and still has to keep bay 0, because it is saved there with
        // inParking set. The Corniche, as the active car, was left at that same point and has to
        // make do with bay 1.
        var parked = Own(Cars.Pepper);
        parked.SetPositionRotation(Quaternion.Identity, bays[0], true);
        parked.inParking = true;
        (Save.playerData = new() { m_ActiveCar = driven.id }).SaveOrentation(bays[0], Quaternion.Identity, true);

        FakeCarsHandler.Furnish(plan, Scenes.Active);
        Assert.Equal(0, BayOf(Cars.Pepper));
        Assert.Equal(1, BayOf(Cars.Corniche));
        // Here -1 means that the bus stands within a metre of none of the bays.
        Assert.Equal(-1, BayOf(Cars.Bus));
        // Whoever was placed first: his cars are listed as he got them.
        Assert.Equal([Cars.Corniche, Cars.Bus, Cars.Pepper], FakeCarsHandler.Instance.AllFakeCar.Select(static car => car.orignalVehicle.Entity.Design));

        VehicleData Own(CarDesign design)
        {
            var data = Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(design));
            data.Purchase();
            return data;
        }

        // Gives the index of the first bay less than a metre from the car, or -1 from FindIndex if
        // there is none. First throws when no car of that design was placed, so a missing car
        // can't pass for one that merely found no bay.
        int BayOf(CarDesign design) => Array.FindIndex(bays, bay =>
            Vector3.Distance(bay, FakeCarsHandler.Instance.AllFakeCar.First(car => car.orignalVehicle.Entity.Design == design).Transform.Position) < 1);
    }

    /// <summary>He wakes up at home.</summary>
    [Theory, InlineData(10, true), InlineData(100, false)]
    public void A_car_parked_elsewhere_comes_home_with_him_only_if_he_was_beside_it(float away, bool comes)
    {
        var plan = CityPlanTests.Plan;
        Save.realEstatesContainer.GenerateEntityData("palm-house").Purchase();
        var place = plan.Find("first-car")!.Position;
        var car = Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(CarsPrefabsContainer.Instance.DefaultCar));
        // The car is parked properly at a place away from the house, so only the player's distance
        // from it differs between the two rows.
        car.SetPositionRotation(Quaternion.Identity, place, true);
        car.inParking = true;
        (Save.playerData = new() { m_ActiveCar = car.id }).SaveOrentation(place + Vector3.UnitX * away, Quaternion.Identity, isInVehicle: false);
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        var now = FakeCarsHandler.Instance.AllFakeCar[0].Transform.Position;
        // Any bay will do, as long as the car is within a metre of it.
        Assert.Equal(comes, Garage.SpotsAtHome(plan, Cars.Corniche.Shape).Any(bay => Vector3.Distance(bay.Position, now) < 1));
        // The old place is checked as well, so a car that went to some third place fails in both
        // rows.
        Assert.Equal(!comes, Vector3.Distance(place, now) < 1);
    }

    /// <summary>A lamp that he had knocked over, or a wall that he has parked against.</summary>
    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(0.95f, true)]
    public void A_car_waits_beside_what_has_come_back_to_its_place(float lampAside, bool stays)
    {
        var plan = CityPlanTests.Plan;
        var place = plan.Find("first-car")!.Position;
        var data = Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(CarsPrefabsContainer.Instance.DefaultCar));
        data.SetPositionRotation(Quaternion.Identity, place, true);
        data.inParking = true;
        // The lamp is 0.2 metres wide and its middle is lampAside from the car's middle. At 0.4 it
        // fills 0.3 to 0.5 metres, inside the car's body; at 0.95 it begins at 0.85 and only
        // stands beside it. It has to be there before Furnish runs.
        new SceneObject("lamp").At(place + new Vector3(lampAside, 1.5f, 0)).Add(new BoxCollider { Size = new(0.2f, 3, 0.2f) });
        Scenes.Build(() => FakeCarsHandler.Furnish(plan, Scenes.Active));
        Frames(2);
        var moved = Vector3.Distance(FakeCarsHandler.Instance.AllFakeCar[0].Transform.Position, place);
        // A car that stays may shift by 0.1 metres at most. One that has to make room moves at
        // least 1 metre but no more than 6, so that its owner still finds it.
        Assert.InRange(moved, stays ? 0 : 1, stays ? 0.1f : 6);
    }

    [Fact]
    public void However_many_cars_he_has_none_waits_behind_a_closed_border()
    {
        // One car of every design is bought, so that the places near the start are put under the
        // greatest demand.
        foreach (var design in CarsToOwn.CarsPrefabsContainer.AllPhysicsCars) Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(design)).Purchase();
        FakeCarsHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        Frames(2);
        Assert.All(FakeCarsHandler.Instance.AllFakeCar, static car => Assert.Equal(Area.Village, CityPlanTests.Plan.AreaAt(car.Transform.Position.X, car.Transform.Position.Z)));
    }

    /// <summary>
    /// Each row gives whether the house is his, how many metres he stands in front of the yard, and
    /// whether the door opens. 6.5 metres is near enough for the owner but not for a stranger, 12
    /// is too far even for the owner, and at 0 he is inside, where ownership doesn't matter.
    /// </summary>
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
        // The door needs time to notice him and to move out of the way before the line below is
        // tested.
        Frames(90);
        // The line starts 2 metres to the right of the middle and 1 metre up, then runs 8 metres
        // out through the doorway. The hero stands on the middle line, so his own body doesn't
        // block it.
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

        // In the first bay.
        Park(yard.Position - yard.Right * 1.75f + yard.Forward * 1.6f);
        Frames(30);
        // The bay records the id of the real vehicle, not of the fake car that stands in for it.
        Assert.Equal([car.orignalVehicle.Entity.id], house.Data.vehicleInGarage);

        // Six metres out from the yard is the gateway: no bay, but a place where a car is in the
        // way.
        var gate = yard.Position + yard.Forward * 6;
        Park(gate);
        Frames(150);
        Assert.Empty(house.Data.vehicleInGarage);
        // After 150 frames the car is out of the garage's list but hasn't moved yet. It is pushed
        // away only after a wait, which must end within the next 60 frames.
        Assert.True(Vector3.Distance(car.Transform.Position, gate) < 0.1f);
        Frames(60);
        Assert.True(Vector3.Distance(car.Transform.Position, gate) > 3);

        // The fake car is hidden first, the real vehicle is moved, and then the fake is shown
        // again, which brings it to the vehicle's new place. Moving the vehicle alone would leave
        // the visible car where it was.
        void Park(Vector3 place)
        {
            car.HideFake();
            car.orignalVehicle.Transform.Place(place, Rotations.Yaw(yard.Yaw));
            car.ShowFake();
        }
    }
}
