using Engine.UI;
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>What there is to look forward to.</summary>
public static class LevelPromise
{
    /// <summary>The next level above this one that opens a part of the map or brings a car; none where nothing is promised any more, and none in minigames.</summary>
    public static UiText? After(int level)
    {
        if (LevelLockController.Instance is not { } town) return null;
        var area = town.LockedLevels.Where(area => area.IsLocked && area.RequiredLevel > level).MinBy(static area => area.RequiredLevel);
        var car = ReawrdedCarsHolderSO.Instance.RewardedCarsWithRequiredLevels
            .Where(car => Features.LevelingCarsRewards.active && car.Key > level).OrderBy(static car => car.Key).FirstOrDefault();
        if (area is not null && (car is not { Key: > 0 } first || area.RequiredLevel <= first.Key))
            return HudTexts.Promise.With(area.RequiredLevel, area is IndustrialLockedLevel ? MapTexts.Harbour : MapTexts.Desert);
        return car is { Key: > 0 } next && CarsPrefabsContainer.Instance.GetVehicle(next.Value) is { } design ? HudTexts.Promise.With(next.Key, design.Title) : default(UiText?);
    }
}
