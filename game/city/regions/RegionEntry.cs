using Engine.Physics;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>The line that one crosses on the way into a part of the map.</summary>
public sealed class RegionEntry : Component, ITriggerListener
{
    private const float Width = 34, Height = 14, Depth = 2, BehindBorder = 5;

    public required string regionName { get; init; }
    public LayerMask allowedLayers { get; init; } = LayerMask.Of(GameLayers.Player);
    public IReadOnlyList<string> allowedTags { get; init; } = ["Player", "ActiveCar"];

    public static Signal<RegionEntry> OnGlobalRegionEntry { get; set; } = new();
    /// <summary>Carries the region's name.</summary>
    public static Signal<string> OnRegionChange { get; set; } = new();

    /// <summary>One on either side of a border, each leading away from it.</summary>
    public static void PutUp(CityPlan plan, Place border)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var beyond = border.Position + border.Forward * (side * BehindBorder * 5);
            var line = new SceneObject($"{border.Name} line") { Layer = GameLayers.Zone }.At(border.Position + border.Forward * (side * BehindBorder), border.Yaw);
            line.Add(new BoxCollider { Size = new(Width, Height, Depth), Center = new(0, Height / 2 - 2, 0), IsTrigger = true });
            line.Add(new RegionEntry { regionName = plan.AreaAt(beyond.X, beyond.Z).ToString() });
        }
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        // A player who crosses a border meets both its lines, the first of which leads where he already is.
        if (regionName == RegionManager.Current || !IsAccepted(other)) return;
        OnGlobalRegionEntry.Invoke(this);
        Events.Design.Areas.AreaEntered(regionName);
        OnRegionChange.Invoke(regionName);
        Events.Design.Game.firstDesertEntered(regionName);
    }

    private bool IsAccepted(Collider other)
    {
        var thing = other.Rigidbody?.Object ?? other.Object;
        return allowedLayers.Has(thing.Layer) || allowedTags.Contains(thing.Tag) || thing.Parent is { } parent && allowedTags.Contains(parent.Tag)
            || thing == RaceCarPhysics.PlayerCar?.Object;
    }
}
