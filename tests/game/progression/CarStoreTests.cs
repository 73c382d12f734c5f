/*
 * Tests the sale of cars, from the place on show to the saved game. Start furnishes the city with
 * parked cars, puts a camera in the dealer's yard and adds the store; OnShow and Parked then tell
 * whether a design is for sale or belongs to the player. A restart is played by saving, resetting
 * the GameLoop and calling Start again, so that what is found afterwards comes from the save. The
 * other tests compare prices set from outside with the sale, and the market's lists with the
 * places in the city plan.
 */
using Engine.Rendering;
using Engine.Storage;
using Game.Content;
using Game.Foundation;
using Game.Navigation;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Progression;

public class CarStoreTests : GameTest
{
    private static CityPlan Plan => CityPlanTests.Plan;

    /// <summary>The city as far as it is about cars, seen from the dealer's yard.</summary>
    private static void Start()
    {
        FakeCarsHandler.Furnish(Plan, Scenes.Active);
        var camera = new SceneObject("camera").Add(new VirtualCamera());
        camera.Transform.Position = Plan.First(PlaceKind.ShowSpot).Position + Vector3.UnitY * 2;
        Frames(2);
        new SceneObject("store").Add(new CarStore(Plan));
        Frames(4);
    }

    private static CarForSale? OnShow(CarDesign design) => Scenes.FindAll<CarForSale>().FirstOrDefault(car => car.Design == design);

    /// <summary>
    /// Returns null while the car is not owned. SingleOrDefault throws if the car is parked twice,
    /// so a duplicate fails the test as well.
    /// </summary>
    private static FakeCarDataHandler? Parked(CarDesign design) =>
        FakeCarsHandler.Instance.AllFakeCar.SingleOrDefault(car => car.orignalVehicle.Entity.id == CarsPrefabsContainer.IdOf(design));

    private static IEnumerable<ModelRenderer> Signs() => Scenes.FindAll<ModelRenderer>().Where(static thing => thing.Object.Name == "Sale sign");

    [Fact]
    public void A_bought_car_stands_where_it_was_sold_now_and_after_a_restart()
    {
        // The 500 on top must be what is left, which proves that exactly the price was taken.
        Save.Coins = Cars.Porter.PriceCoins + 500;
        Start();
        // The place has to be noted before the purchase, because afterwards the car is no longer
        // on show.
        var place = OnShow(Cars.Porter)!.Transform.Position;
        Assert.Contains(Signs(), static sign => sign.Transform.Parent?.Object.Get<CarForSale>()?.Design == Cars.Porter);
        Assert.True(EconomySystem.PurchaseVehicleWithCoins(OnShow(Cars.Porter)!.Entity));
        Frames(20);
        Assert.Equal(500u, Save.Coins);
        // The first round looks at the city right after the purchase, the second after a restart.
        // Both rounds end with a restart that must bring back the new colour.
        for (var start = 0; start < 2; start++)
        {
            Assert.Null(OnShow(Cars.Porter));
            Assert.True(Vector3.Distance(Parked(Cars.Porter)!.Transform.Position, place) < 0.1f);
            // The parked car and the registry must share one entity; with two, changes made to one
            // would be missed by the other.
            Assert.Same(Parked(Cars.Porter)!.orignalVehicle.Entity, EntitySingleton.Get(CarsPrefabsContainer.IdOf(Cars.Porter)));
            Save.vehicleDataContainer.SetVehicleColor(CarsPrefabsContainer.IdOf(Cars.Porter), 3);
            // Saving has to come before the reset, since the colour is to be read back from the
            // save.
            SaveDataManager.Instance.Save();
            GameLoop.Reset();
            Start();
            Assert.Equal(Colours.Linear(Cars.Porter.Colours[3]), Parked(Cars.Porter)!.Look.Paint);
        }
        Assert.NotNull(OnShow(Cars.Falcon));
    }

    [Fact]
    public void A_price_from_outside_holds_for_the_sale_and_for_what_is_said_about_it()
    {
        // The file must be there before RemoteConfigs.Initialize is called, so that the doubled
        // prices take effect.
        File.WriteAllText(Path.Combine(Preferences.Folder, "remote-values.json"), """{"cars_price_coefficient": 2}""");
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        var car = new SceneObject("car").Add(new VehicleEntity { id = "car", PriceCoins = Cars.Minnow.PriceCoins });
        // One coin short of the doubled price. The entity carries the plain price, so a sale that
        // ignored the coefficient would go through here.
        Save.Coins = 2 * Cars.Minnow.PriceCoins - 1;
        Assert.False(EconomySystem.PurchaseVehicleWithCoins(car));
        Assert.False(Tips.All.OfType<Dialog_EnterDealership>().Single().IsOutdated);
        Save.Coins++;
        // The tip must turn at the same coin as the sale. It is asked before the purchase, which
        // empties the purse.
        Assert.True(Tips.All.OfType<Dialog_EnterDealership>().Single().IsOutdated);
        Assert.True(EconomySystem.PurchaseVehicleWithCoins(car));
        Assert.Equal(0u, Save.Coins);
    }

    [Fact]
    public void Whatever_is_sold_is_known_to_saved_games_and_sold_in_one_place()
    {
        var market = CarMarket.Instance;
        var sold = market.Dealer.Concat(market.Streets).Concat(market.Hidden).ToList();
        Assert.Equal(sold.Count, sold.Distinct().Count());
        // The id made from a design must lead back to the very same design, or a saved car would
        // return as another one.
        Assert.All(sold, static design => Assert.Same(design, CarsPrefabsContainer.Instance.GetVehicle(CarsPrefabsContainer.IdOf(design))));
        Assert.DoesNotContain(CarsPrefabsContainer.Instance.DefaultCar, sold);
        Assert.All(sold, static design => Assert.True(design.PriceCoins > 0));
        // A car without a place for it would never be sold, and a place without a car stands empty.
        Assert.Equal(
            (Plan.All(PlaceKind.ShowSpot).Count(), Plan.All(PlaceKind.SaleSpot).Count(), Plan.All(PlaceKind.HiddenCar).Count()),
            (market.Dealer.Count, market.Streets.Count, market.Hidden.Count));
    }
}
