using Engine.UI;
using Game.Content;
using Game.World;

namespace Game.City;

/// <summary>Which parts of the map the player may enter, and jobs may use.</summary>
public static class OpenAreas
{
    public static bool IsOpen(Area area) => area == Area.Village || LockOf(area) is { IsLocked: false };
    public static bool IsOpen(Vector3 place) => IsOpen(CityScene.Plan.AreaAt(place.X, place.Z));

    /// <summary>Open, or opened by some level.</summary>
    public static bool MayOpen(Area area) => LockOf(area) is not { IsLocked: true, RequiredLevel: <= 0 };

    /// <summary>What keeps him out of there, in words; none where he may go.</summary>
    public static UiText? Barred(Area area) => LockOf(area) is not { IsLocked: true } closed ? default(UiText?)
        : closed.RequiredLevel > 0 ? TreasureTexts.LevelRequired.With(closed.RequiredLevel) : TreasureTexts.ComingSoon;

    public static UiText? Barred(Vector3 place) => Barred(CityScene.Plan.AreaAt(place.X, place.Z));

    private static LockedLevel? LockOf(Area area) => area switch
    {
        Area.Desert => LevelLockController.Instance?.LockedLevels[0],
        Area.Industrial => LevelLockController.Instance?.LockedLevels[1],
        _ => null,
    };
}
