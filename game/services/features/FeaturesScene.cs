/*
 * Builds one root object with a child for each feature, holding the element and the tests that may
 * change it. Features that have an asset but no entry here are then wrapped in UnswitchedFeature,
 * and the manager is added last. A new feature that remote values should control needs its own Add
 * line; otherwise the closing loop picks it up.
 */
using Game.Content;

namespace Game.Services;

/// <summary>Puts every optional part of the game under the manager, each with the tests that decide about it.</summary>
public static class FeaturesScene
{
    public static FeaturesManager Build() => Scenes.Build(static () =>
    {
        var root = new SceneObject("Features");
        Add(new FTUEFeatureElement { feature = Features.FTUE }, new FTUEFeatureBascTestAppServices());
        // An entry without tests has no remote value applied to it on this object. Being listed
        // still counts: the loop at the end finds its feature in the set and does not wrap it as
        // an unswitched one.
        Add(new AchievementFeatureElement { feature = Features.Achievements });
        Add(new DailyRewardsFeatureElement { feature = Features.DailyRewards });
        Add(new HiddenCarsFeatureElement { feature = Features.HiddenCars });
        Add(new StealCarsFeatureElement { feature = Features.StealCars });
        Add(new TankFeatureElement { feature = Features.Tank });
        Add(new EnergySystemFeatureElement { feature = Features.EnergySystem }, new EnergySystemBasicTestAppServices());
        Add(new ScoringSystemFeature { feature = Features.ScoringSystem }, new ScoringSystemDisableAppServices());
        Add(new AudioAdsFeature { feature = Features.AudioAds }, new AudioAdsEnableDisableAppServices());
        Add(new CarsRewardsFeatureElement { feature = Features.CarsRewards }, new CarsRewardsBaicTestAppServices());
        // Both tests report to this one element, whose HandleMe tells them apart by type: one
        // brings the price tier, the other the choice of store.
        Add(new IAPFeatureElement { feature = Features.IAP }, new IAPOffersStore(), new IAPStoreV3Test());

        Add(new RacingMissionFeatureElement { feature = Features.RacingMission }, new RacingMissionBasicTestAppServices());
        Add(new ChemicalDeliveryMissionFeature { feature = Features.ChemicalDelivery }, new ChemicalDeliveryMissionBasicTest());
        Add(new BoxingMinigameFeatureElement { feature = Features.BoxingMinigame }, new BoxingMinigameBasicTestAppServices());
        Add(new TankWarsMissionFeatureElement { feature = Features.TankWarsMission }, new TankWarsMissionBasicTestAppServices());
        Add(new DriftMissionFeatureElement { feature = Features.DriftMission }, new DriftMissionBasicTestAppServices());
        Add(new TPSFeatureElement { feature = Features.TPSMinigame }, new TPSMissionBasicTestAppServices());
        Add(new AlienMissionFeatureElement { feature = Features.AlienMission }, new AlienMissionBasicTestAppServices());
        Add(new MiniGamesQuickAccessFeatureElement { feature = Features.MiniGamesQuickAccess }, new MiniGamesQuickAccessAppServices());

        Add(new GoldenTaxiMissionFeatureElement { feature = Features.GoldenTaxi }, new GoldenTaxiMissionBasicTest());
        Add(new GoldenPizzaMissionFeatureElement { feature = Features.GoldenPizza }, new GoldenPizzaMissionBasicTest());
        Add(new GoldenChickenMissionFeatureElement { feature = Features.GoldenChicken }, new GoldenChickenMissionBasicTest());
        Add(new GoldenBoxingMissionFeatureElement { feature = Features.GoldenBoxing }, new GoldenBoxingMissionBasicTest());
        Add(new GoldenTankWarsMissionFeatureElement { feature = Features.GoldenTankWars }, new GoldenTankWarsMissionBasicTest());
        Add(new GoldenDriftMissionFeatureElement { feature = Features.GoldenDrift }, new GoldenDriftMissionBasicTest());

        // The test casts the feature to GameBalanceFeatureElementSO, so the asset given here must
        // be of that type. The two area tests below likewise need an AreaUnlockFeatureElementSO.
        Add(new GameBalanceFeatureElement { feature = Features.GameBalance }, new CarsPriceFeatureTestAppServices());
        Add(new DesertLevelUnlockFeatureElement { feature = Features.DesertLevel }, new DesertLevelUnlockDesertTestAppServices());
        Add(new IndustrialLevelUnlockFeatureElement { feature = Features.IndustrialLevel }, new IndustrialLevelUnlockTestAppServices());
        // The first test switches the feature, the second replaces its car list. The first reads
        // leveling_cars_rewards, the same key as the CarsRewards test above, so one remote value
        // decides both features.
        Add(new LevelingCarRewardsFeatureElement { feature = Features.LevelingCarsRewards }, new LevelingCarRewardsTestAppServices(), new LevelingCarsListTestAppServices());
        // The data test casts the element itself, not its feature, so it works only beside an
        // OrvelPassFeatureElement.
        Add(new OrvelPassFeatureElement { feature = Features.OrvelPass }, new OrvelPassBasicTestAppServices(), new OrvelPassDataAppServices());

        // Taken once, after the entries above and before the loop adds more. An entry placed below
        // this line would be missing from the set, and its feature would get a second element.
        var switched = root.GetAllInChildren<FeatureElementBase>().Select(static element => element.feature).ToHashSet();
        foreach (var feature in DataAssets.OfType<FeatureElementSO>())
            if (!switched.Contains(feature)) Add(new UnswitchedFeature { feature = feature });
        // The manager gathers the elements under the root in OnCreated, so it has to come after
        // them.
        return root.Add<FeaturesManager>();

        void Add(FeatureElementBase element, params ReadOnlySpan<FeatureAppServicesABTest> tests)
        {
            // Each feature gets an object of its own, which keeps its tests apart from those of
            // other features.
            var host = new SceneObject(element.feature.featureName, root);
            host.Add(element);
            foreach (var test in tests) host.Add(test);
        }
    });
}
