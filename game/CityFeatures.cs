using Engine.Animation;
using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Minigames;
using Game.Missions;
using Game.Navigation;
using Game.Progression;
using Game.Racing;
using Game.Saves;
using Game.Shooter;
using Game.TankWars;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Game;

/// <summary>What brings the city to life. A new feature adds its line, wherever it likes: any order works.</summary>
public static class CityFeatures
{
    private static readonly Action<CityPlan, Scene>[] All =
    [
        CityScreens.Furnish,
        CityGuide.Furnish,
        FakeCarsHandler.Furnish,
        PlayerSpawnerTemplate.Furnish,
        SlingshotController.Furnish,
        PlayerControllerSwapper.Furnish,
        RoadToys.Furnish,
        RamadanCannon.Furnish,
        CoinTrail.Furnish,
        RegionManager.Furnish,
        LevelLockController.Furnish,
        HiddenChestsSpawner.Furnish,
        ChestFromHeavenSpawner.Furnish,
        FlagEventHandler.Furnish,
        CarRecovery.Furnish,
        DestructibleCheckController.Furnish,
        TrafficController.Furnish,
        StuckHelp.Furnish,
        Pedestrians.Furnish,
        PoliceForce.Furnish,
        CarTheftHandler.Furnish,
        Surroundings.Furnish,
        GardenGate.Furnish,
        FortTank.Furnish,
        CarStore.Furnish,
        RealEstatePopupHandler.Furnish,
        Speedometer.Furnish,
        ScoringSystemController.Furnish,
        RaceIntroScreen.Furnish,
        CarFacts.Furnish,
        EnergyBar.Furnish,
        EnergyDay.Furnish,
        EnergyMenu.Furnish,
        BoosterBadges.Furnish,
        RewardCorner.Furnish,
        DailyRewardManager.Furnish,
        AchievementWatcher.Furnish,
        StoreOffers.Furnish,
        ClothingShop.Furnish,
        VehicleFuel_UIController.Furnish,
        GasStationController.Furnish,
        CarPaintShop.Furnish,
        CityServices.Furnish,
        CitySounds.Furnish,
        UIMobileControlsManager.Furnish,
        BoxingGymStateChecker.Furnish,
        MinigamePopup.Furnish,
        MiniGamesQuickAccessManager.Furnish,
        EnterExitStateButtonHandler.Furnish,
        KeyHints.Furnish,
        MissionsManager.Furnish,
        ChickenCatchUIHandler.Furnish,
        StoryLineUIManager.Furnish,
        FTUEHandler.Furnish,
        DialogController.Furnish,
    ];

    /// <summary>People, and what is parked or drives about from the first moment.</summary>
    private static readonly string[] SeenAtOnce =
    [
        "people/people", "vehicles/hatchback", "vehicles/taxi", "vehicles/pickup", "vehicles/van", "vehicles/delivery", "vehicles/classic", "vehicles/offroader",
        "vehicles/bus", "vehicles/lorry", "vehicles/sports", "vehicles/supercar", "vehicles/muscle", "goods/cat", "goods/paint_booth", "goods/treasure_chest",
    ];

    /// <summary>Reads large models while the player still sees something else. What is not listed is read when it is needed.</summary>
    public static void ReadAhead() => Background.Run(static () =>
    {
        AnimationSet.Of(SeenAtOnce[0]);
        _ = VehicleCatalogue.All;
        foreach (var model in SeenAtOnce) Models.Get(model);
    });

    /// <summary>Things of the streets that a feature puts up itself, because they break or move.</summary>
    public static bool PutsUp(Part part) => DestructibleCheckController.IsBreakable(part) || Boats.Floats(part) || GardenGate.IsGate(part);

    /// <summary>Where the player will look around first.</summary>
    public static Vector3 ArrivalPlace(CityPlan plan) => RealEstateSpawnPoint.GetNearest(plan)?.Position
        ?? (SaveDataManager.SaveData.playerData is { m_HasPosition: true } left ? left.m_Position : plan.First(PlaceKind.HeroStart).Position);

    /// <summary>Pauses now and then, so that a player who waits sees it go on.</summary>
    /// <returns>How far it is, from 0 to 1.</returns>
    public static IEnumerable<float> Furnish(CityPlan plan, Scene scene)
    {
        // Behind the maker's sign there is time, and it moves.
        var featuresAFrame = SplashScreen.Curtain.Any ? 12 : 20;
        for (var i = 0; i < All.Length; i++)
        {
            All[i](plan, scene);
            if (i % featuresAFrame == 0) yield return (float)i / All.Length;
        }
    }
}
