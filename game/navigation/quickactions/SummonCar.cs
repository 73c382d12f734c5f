using Engine.Physics;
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
    private const float Kerb = 1, Away = 2, LooksFor = 100, EyeHeight = 1;
    private const float Across = MathF.PI / 2;

    private static readonly (Vector3 Way, float Turn)[] Sides =
        [(-Vector3.UnitZ, Across), (Vector3.UnitX, 0), (Vector3.UnitZ, Across), (-Vector3.UnitX, 0)];

    /// <summary>Cars come only to who stands on a road; others are told so.</summary>
    public static bool AttempToSpawnFakeCarNearby(FakeCarDataHandler vehicle)
    {
        if (PlayerController.Instance is not { } hero) return false;
        var (_, _, road, away) = CityScene.Plan.Routes.Nearest(hero.Transform.Position);
        if (away > road.Width / 2 + Kerb) return Refuse(QuickActionTexts.StandOnRoad, QuickActionTexts.StandOnRoadWhy);
        var entity = vehicle.orignalVehicle.Entity;
        if (!FakeCarsHandler.Instance.PlaceBeside(hero.Transform, entity.id.value, SidesByRoom(hero.Transform))) return Refuse(QuickActionTexts.StandOnRoad, QuickActionTexts.NoRoom);
        Events.Design.Cars.CarSpawn(entity.vehicleName);
        return true;
    }

    /// <summary>
    /// The side first where what stands in the way is farthest, and last those where nothing does: there may be no ground,
    /// as beyond a quay. Wherever the car comes, it shows him a door.
    /// </summary>
    private static IEnumerable<(Vector3 Place, float Turn)> SidesByRoom(Transform hero)
    {
        return Sides.OrderByDescending(side => RoomTowards(hero.DirectionToWorld(side.Way))).Select(static side => (side.Way * Away, side.Turn));

        float RoomTowards(Vector3 way) =>
            PhysicsWorld.Raycast(hero.Position + Vector3.UnitY * EyeHeight, way, LooksFor, out var hit, GameLayers.AllButPlayer) ? hit.Distance : 0;
    }

    private static bool Refuse(StringLocalized title, StringLocalized why)
    {
        SnackBar.I?.Show(new(title, why, "car_key", 4));
        return false;
    }
}
