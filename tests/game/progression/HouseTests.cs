/*
 * Tests what owning a house changes: room for cars, where the player begins and where his car
 * stands. Houses are bought through EconomySystem or, where money does not matter, straight in the
 * saved container. Where it is needed, Start furnishes the plan with houses, and GameLoop.Reset
 * followed by Start plays a restart. The last two tests check the market's list against the city
 * plan and the short price texts.
 */
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Saves;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Progression;

public class HouseTests : GameTest
{
    private static CityPlan Plan => CityPlanTests.Plan;

    private static void Start()
    {
        RealEstatePopupHandler.Furnish(Plan, Scenes.Active);
        Frames(2);
    }

    [Fact]
    public void A_house_brings_room_for_cars_and_keeps_it()
    {
        Start();
        var before = Garage.FreePlaces;
        var house = EntitySingleton.Get<RealEstateEntity>("garden-house")!;
        // Exactly the price, so that nothing may be left.
        Save.Coins = house.PriceCoins;
        Assert.True(EconomySystem.PurchaseRealEstateWithCoins(house));
        // Checks the four new places right after the purchase and again after a restart. The loop
        // ends with one more restart, so the lines below it work on a city rebuilt from what was
        // kept.
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal((0u, before + 4), (Save.Coins, Garage.FreePlaces));
            GameLoop.Reset();
            Start();
        }
        (Save.playerData ??= new PlayerData()).SaveOrentation(Plan.Find("garden-house")!.Position, Quaternion.Identity, false);
        // The player is saved at the house, so his car must be put at that house's garage.
        var car = VehiclesInGameHandler.SetPos(CarsPrefabsContainer.IdOf(Cars.Porter), Plan)!;
        Assert.True(Vector3.Distance(car.Transform.Position, Plan.Find("garden-house-garage")!.Position) < 5);
    }

    [Fact]
    public void House_owners_begin_at_home_with_their_car()
    {
        Assert.Null(RealEstateSpawnPoint.GetNearest(Plan));
        // Two houses are owned, so the nearest has to be chosen and not simply the first.
        foreach (var house in (string[])["palm-house", "beach-villa"]) Save.realEstatesContainer.GenerateEntityData(house).Purchase();
        var villa = Plan.Find("beach-villa")!.Position;
        (Save.playerData = new PlayerData()).SaveOrentation(villa + new Vector3(30, 0, 0), Quaternion.Identity, true);
        Save.lastEnteredCarIDTest = CarsPrefabsContainer.IdOf(CarsPrefabsContainer.Instance.DefaultCar).value;
        Assert.True(Vector3.Distance(RealEstateSpawnPoint.GetNearest(Plan)!.Value.Position, villa) < 15);
        FakeCarsHandler.Furnish(Plan, Scenes.Active);
        Assert.True(Vector3.Distance(FakeCarsHandler.Instance.AllFakeCar[0].Transform.Position, Plan.Find("beach-villa-garage")!.Position) < 3);

        // Back from a minigame he does not begin at home, though he owns houses.
        Save.SessionLastMinigame.wasInsideMinigame = true;
        Assert.Null(RealEstateSpawnPoint.GetNearest(Plan));
    }

    [Fact]
    public void Every_house_for_sale_stands_in_the_city_and_they_hold_all_cars()
    {
        var houses = HouseMarket.Instance.Houses;
        Assert.All(houses, static house => Assert.Equal(PlaceKind.House, Plan.Find(house.Place)!.Kind));
        // Garages and street places together must hold every car, or a player could own one with
        // nowhere to put it.
        Assert.True(houses.Sum(static house => house.GarageCapacity) + Garage.StreetPlaces >= CarsPrefabsContainer.Instance.AllPhysicsCars.Count);
    }

    /// <summary>
    /// Prices are cut, not rounded: 2,750,000 gives 2M and 999,999 stays 999K. Below 1000 the
    /// number stands as it is, and the largest uint, 4,294,967,295, gives 4B.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999")]
    [InlineData(1500, "1K", "1 ألف")]
    [InlineData(999_999, "999K", "999 ألف")]
    [InlineData(2_750_000, "2M", "2 مليون")]
    [InlineData(uint.MaxValue, "4B", "4 مليار")]
    public void Signs_tell_the_price_in_few_words(uint price, string english, string arabic)
    {
        Assert.Equal(english, RealEstateInfoFormater.formatPrice(price).Now);
        LocalizationResource.SetLanguage(1);
        Assert.Equal(arabic, RealEstateInfoFormater.formatPrice(price).Now);
    }
}
