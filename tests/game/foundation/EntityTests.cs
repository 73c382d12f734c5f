/*
 * Checks how entities are found by their id, how components are found through the entity they
 * belong to, and how room for cars is given out, in one yard and over the owned houses. The tests
 * build small scenes of their own and then ask the static managers or the save.
 */
using Game.Foundation;
using Game.Progression;

namespace Tests.Game.Foundation;

public class EntityTests : GameTest
{
    /// <summary>
    /// Makes a house that is already owned. The entity has to be added with its id before its Data
    /// can be purchased.
    /// </summary>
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
        // The second holder of the id comes and goes. The frame after it lets the destruction take
        // effect, so a clean-up that went by id alone would show as a lost first.
        new SceneObject("second").Add(new SimpleEntity { id = "x" }).Object.Destroy();
        Frames(1);
        Assert.Same(first, EntitySingleton.Get("x"));
    }

    [Fact]
    public void What_belongs_to_an_entity_is_found_by_its_id_and_after_a_restart_anew()
    {
        // An id that nobody holds is refused with false, not kept for later.
        Assert.False(EntityReferenceManager.AddReferenceToEntity("nobody", new SceneObject("thing").Add(new SimpleEntity())));
        // The second round uses the same ids with new objects, so a reference left over from
        // before the reset would fail Assert.Same.
        for (var start = 0; start < 2; start++)
        {
            var car = new SceneObject("car");
            car.Add(new SimpleEntity { id = "car" });
            var below = new SceneObject("yard", car).Add(new RealEstateCarSpawner());
            Assert.Same(below, EntityReferenceManager.GetReference<RealEstateCarSpawner>("car"));
            Assert.Null(EntityReferenceManager.GetReference<IEnumeratorTools>("car"));
            // One that isn't below it has to be named.
            var elsewhere = new SceneObject("elsewhere").Add(new IEnumeratorTools());
            new SceneObject("names").Add(new EntityReferenceRegister { id = "car", components = [elsewhere] });
            Assert.Same(elsewhere, EntityReferenceManager.GetReference<IEnumeratorTools>("car"));
            GameLoop.Reset();
        }
    }

    [Fact]
    public void A_car_takes_the_first_free_place_at_a_house_and_none_where_all_are_taken()
    {
        var places = new SceneObject("yard").Add(new RealEstateCarSpawner
        {
            Spots = [new CarParkSpot { isFilled = true, Position = new(1, 0, 0) }, new CarParkSpot { Position = new(2, 0, 0) }],
        });
        var (first, second) = (new SceneObject("first"), new SceneObject("second"));
        // The place at x = 1 is taken, so the first car goes to x = 2, raised by 0.5. The second
        // finds nothing free and stays where it was, at zero.
        places.FillSpot(first, liftedBy: 0.5f);
        places.FillSpot(second);
        Assert.False(places.HasParkSpot());
        Assert.Equal((new Vector3(2, 0.5f, 0), Vector3.Zero), (first.Transform.Position, second.Transform.Position));
    }

    [Fact]
    public void Garage_room_counts_owned_cars()
    {
        House("a", 0, 14);
        Assert.Equal(14, Save.realEstatesContainer.FreeParkingSpots());
        House("b", 0, 1);
        // Only the record is bought and no car stands in the scene, so the count has to come from
        // the saved data.
        Save.vehicleDataContainer.GenerateEntityData("car").Purchase();
        Assert.Equal(32, Save.realEstatesContainer.FreeParkingSpots());
    }
}
