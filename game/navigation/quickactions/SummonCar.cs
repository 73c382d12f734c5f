using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>Brings one of the player's cars to his side.</summary>
public static class SummonCar
{
    private const float Kerb = 1;

    /// <summary>Cars come only to who stands on a road; others are told so.</summary>
    public static bool AttempToSpawnFakeCarNearby(FakeCarDataHandler vehicle)
    {
        if (PlayerController.Instance is not { } hero) return false;
        var (_, _, road, away) = CityScene.Plan.Routes.Nearest(hero.Transform.Position);
        if (away > road.Width / 2 + Kerb) return Refuse(QuickActionTexts.StandOnRoad, QuickActionTexts.StandOnRoadWhy);
        var entity = vehicle.orignalVehicle.Entity;
        if (!FakeCarsHandler.Instance.PlaceBeside(hero.Transform, entity.id.value)) return Refuse(QuickActionTexts.StandOnRoad, QuickActionTexts.NoRoom);
        Events.Design.Cars.CarSpawn(entity.vehicleName);
        return true;
    }

    private static bool Refuse(StringLocalized title, StringLocalized why)
    {
        SnackBar.I?.Show(new(title, why, "car_key", 4));
        return false;
    }
}
