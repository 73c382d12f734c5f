using Game.Foundation;
using Game.Progression;
using Game.Vehicles;

namespace Tests.Game.Foundation;

public class EntityTests : GameTest
{
    private static RealEstateEntity House(string id, float x, int capacity, bool hasSpot = true)
    {
        var house = new SceneObject(id).At(new Vector3(x, 0, 0));
        house.Add(new RealEstateCarSpawner { Spots = [new CarParkSpot { Position = new(x, 0, 5), isFilled = !hasSpot }] });
        var entity = house.Add(new RealEstateEntity { id = id, GarageCapacity = capacity });
        entity.Data.Purchase();
        return entity;
    }

    [Fact]
    public void A_namesake_neither_takes_the_place_nor_gives_it_up()
    {
        var first = new SceneObject("first").Add(new SimpleEntity { id = "x" });
        new SceneObject("second").Add(new SimpleEntity { id = "x" }).Object.Destroy();
        Frames(1);
        Assert.Same(first, EntitySingleton.Get("x"));
    }

    [Theory]
    [InlineData(true, 10)]
    [InlineData(false, 30)]
    public void A_new_car_goes_to_the_nearest_owned_garage_with_room(bool nearHasRoom, float expectedX)
    {
        RealEstatesDataContainer.ForgetCached();
        House("far", 30, 2);
        House("near", 10, 2, nearHasRoom);
        var car = new SceneObject("car").Add(new VehicleEntity { id = "car", isOwned = true });
        car.SetPosition();
        Assert.Equal(expectedX, car.Transform.Position.X, 3);
    }

    [Fact]
    public void Garage_room_counts_owned_cars()
    {
        House("a", 0, 14);
        Assert.Equal(14, Save.realEstatesContainer.FreeParkingSpots());
        House("b", 0, 1);
        Save.vehicleDataContainer.GenerateEntityData("car").Purchase();
        Assert.Equal(32, Save.realEstatesContainer.FreeParkingSpots());
    }
}
