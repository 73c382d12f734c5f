using Game.Foundation;
using Game.Progression;

namespace Tests.Game.Foundation;

public class EntityTests : GameTest
{
    private static RealEstateEntity House(string id, float x, int capacity)
    {
        var house = new SceneObject(id).At(new Vector3(x, 0, 0));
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
