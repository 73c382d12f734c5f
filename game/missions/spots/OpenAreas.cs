using Game.Content;
using Game.Foundation;
using Game.World;

namespace Game.Missions;

/// <summary>Which parts of the map the player's level has opened.</summary>
public static class OpenAreas
{
    public static bool IsOpen(Area area) => area switch
    {
        Area.Desert => IsReached(Features.DesertLevel.GetAreaUnlockLevel("Area - D")),
        Area.Industrial => IsReached(Features.IndustrialLevel.GetAreaUnlockLevel("Area - C")),
        _ => true,
    };

    /// <summary>Level 0 means that there is no such part yet.</summary>
    private static bool IsReached(int level) => level > 0 && SaveDataManager.SaveData.playerXP.level >= level;
}
