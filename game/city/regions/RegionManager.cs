using Engine;
using Game.Avatar;
using Game.Foundation;
using Game.Services;
using Game.World;

namespace Game.City;

/// <summary>Knows in which part of the map the player is.</summary>
public sealed class RegionManager : SingletonComponent<RegionManager>
{
    private const float SecondsBetweenLooks = 0.5f;

    private double _nextLook;

    public static event Action<string>? OnSetRegion;
    public static event Action? OnEnterDesert;
    public static event Action? OnEnterIndustrial;

    public string? currentPlayerRegion { get; private set; }

    /// <summary>None outside the city.</summary>
    public static string? Current { get; private set; }

    public void RegionChanged(string regionName)
    {
        currentPlayerRegion = Current = regionName;
        if (regionName == nameof(Area.Desert)) OnEnterDesert?.Invoke();
        else if (regionName == nameof(Area.Industrial)) OnEnterIndustrial?.Invoke();
        SaveDataManager.SaveData.currentRegionName = regionName;
        OnSetRegion?.Invoke(regionName);
    }

    protected override void OnFrame()
    {
        if (Clock.Now < _nextLook || PlayerController.Instance is not { } hero) return;
        _nextLook = Clock.Now + SecondsBetweenLooks;
        var region = CityScene.Plan.AreaAt(hero.Transform.Position.X, hero.Transform.Position.Z).ToString();
        if (region == currentPlayerRegion) return;
        Events.Design.Areas.AreaEntered(region);
        Events.Design.Game.firstDesertEntered(region);
        RegionChanged(region);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Current = null;
    }
}
