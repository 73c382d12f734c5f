/*
 * Checks that the car which a level brings is owned, stands in the world once and is no longer for
 * sale, whether or not the dealer's is in sight. The test swaps the static table of rewarded cars,
 * sets up features, store and gifts, and then raises the level. Dispose puts the table and the
 * remote configs back for the tests that follow.
 */
using Engine.Rendering;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Foundation;

public sealed class LevelRewardTests : GameTest
{
    /// <summary>
    /// Read before the test body replaces the table, so Dispose has the usual one to return.
    /// </summary>
    private readonly Dictionary<int, EntityId> _usual = Features.RewardedCars.RewardedCarsWithRequiredLevels;

    public override void Dispose()
    {
        Features.RewardedCars.RewardedCarsWithRequiredLevels = _usual;
        RemoteConfigs.Reset();
        base.Dispose();
    }

    /// <summary>At the dealer's, where the car that a level brings stands for sale; or far from it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_level_brings_its_car_exactly_once(bool inSight)
    {
        var plan = CityPlanTests.Plan;
        Features.RewardedCars.RewardedCarsWithRequiredLevels = new() { [3] = "minnow" };
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        var camera = new SceneObject("camera").Add(new VirtualCamera());
        // From 2 above the show spot the store puts the car out for sale, from 2000 it doesn't.
        camera.Transform.Position = plan.First(PlaceKind.ShowSpot).Position + Vector3.UnitY * (inSight ? 2 : 2000);
        Frames(2);
        new SceneObject("store").Add(new CarStore(plan));
        new SceneObject("gifts").Add(new LevelingRewardedCarsManager(plan));
        Frames(4);
        Assert.Equal(inSight, Scenes.FindAll<CarForSale>().Any(car => car.Design == Cars.Minnow));
        var owned = new List<int>();
        EconomySystem.OnPurchaseCarUpdateStatistcs += owned.Add;
        // One gain raises one level at most, so he has to begin right below level 3.
        Save.playerXP.level = 2;
        ExpManager.AddXP(1000);
        Frames(240);
        Assert.True(Save.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(Cars.Minnow))!.isPurchased);
        Assert.Single(FakeCarsHandler.Instance.AllFakeCar, car => car.orignalVehicle.Entity.Design == Cars.Minnow);
        Assert.DoesNotContain(Scenes.FindAll<CarForSale>(), static car => car.Design == Cars.Minnow);
        // A single entry shows that the purchase was announced once.
        Assert.Equal([2], owned);
    }
}
