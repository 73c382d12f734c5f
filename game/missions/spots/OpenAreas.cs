using Game.City;
using Game.World;

namespace Game.Missions;

/// <summary>Which parts of the map jobs may use: a closed one can neither be reached nor left.</summary>
public static class OpenAreas
{
    public static bool IsOpen(Area area) => area switch
    {
        Area.Desert => IsOpen(0),
        Area.Industrial => IsOpen(1),
        _ => true,
    };

    private static bool IsOpen(int index) => LevelLockController.Instance?.LockedLevels[index].IsLocked == false;
}
