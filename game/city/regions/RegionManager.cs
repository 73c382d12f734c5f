/*
 * Keeps the name of the area the hero is in, fed from two sides: border lines signal a crossing at
 * once, and OnFrame compares his position with the plan twice a second. Both end in RegionChanged,
 * which turns away closed areas, then records the name and tells the listeners. RegionEntry reads
 * Current in turn, to ignore a line that leads where he already is.
 */
using Engine.Platform;
using Game.Avatar;
using Game.Saves;
using Game.World;

namespace Game.City;

/// <summary>Knows in which part of the map the player is.</summary>
public sealed class RegionManager : SingletonComponent<RegionManager>
{
    private const float SecondsBetweenLooks = 0.5f;
    /// <summary>A driver who crosses a border meets its line first; others fly over it, or wake up beyond.</summary>
    private const int LooksUntilBelieved = 4;

    private double _nextLook;
    private int _looksElsewhere;

    public static Signal<string> OnSetRegion { get; set; } = new();
    public static Signal OnEnterDesert { get; set; } = new();
    public static Signal OnEnterIndustrial { get; set; } = new();

    public string? currentPlayerRegion { get; private set; }

    /// <summary>None outside the city.</summary>
    public static string? Current { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Region").Add<RegionManager>();
        Facts.Tell("area", () => PlayerController.Instance?.Transform.Position is { } hero ? plan.AreaAt(hero.X, hero.Z).ToString() : null);
        foreach (var border in plan.All(PlaceKind.AreaBorder)) RegionEntry.PutUp(plan, border);
    }

    public void RegionChanged(string regionName)
    {
        // A closed area counts as visited when it is open.
        if (Enum.TryParse<Area>(regionName, out var area) && OpenAreas.Barred(area) is not null) return;
        // Set before the signals, so that a listener who reads Current finds the new area.
        currentPlayerRegion = Current = regionName;
        if (regionName == nameof(Area.Desert)) OnEnterDesert.Invoke();
        else if (regionName == nameof(Area.Industrial)) OnEnterIndustrial.Invoke();
        SaveDataManager.SaveData.currentRegionName = regionName;
        OnSetRegion.Invoke(regionName);
    }

    protected override void OnActivated() => RegionEntry.OnRegionChange += RegionChanged;
    protected override void OnFrame()
    {
        if (Clock.Now < _nextLook || PlayerController.Instance is not { } hero) return;
        _nextLook = Clock.Now + SecondsBetweenLooks;
        var region = CityScene.Plan.AreaAt(hero.Transform.Position.X, hero.Transform.Position.Z).ToString();
        // The first look is believed at once. Later, four in a row must disagree, which takes 1.5
        // to 2 seconds from the crossing. In a closed area the count stays at four or more, so
        // each further look asks again and he is counted in soon after it opens.
        if (region == currentPlayerRegion) _looksElsewhere = 0;
        else if (currentPlayerRegion is null || ++_looksElsewhere >= LooksUntilBelieved) RegionChanged(region);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Being static, it would outlive the city and make the next visit's first border line seem
        // already crossed.
        Current = null;
    }
}
