/*
 * Describes how places in the town appear on the maps. MapPlaces.All holds one entry for each kind
 * listed, SignOf finds the entry of a kind, and MapPlace.Sign turns it into an item for the map.
 */
using Game.Navigation;
using Game.Services;
using Game.World;

namespace Game.Content;

/// <summary>A kind of place that both maps show.</summary>
public sealed record MapPlace(PlaceKind Kind, string Icon, StringLocalized Title, MapItemKind Is)
{
    /// <summary>Shown only while this is switched on from outside.</summary>
    public Configs? Switch { get; init; }

    /// <summary>What a job has put there brings its own sign, and takes it away when it goes.</summary>
    public bool IsAlwaysThere => Is != MapItemKind.Mission && (Switch is not { } key || RemoteConfigs.GetSwitch(key));

    /// <summary>
    /// Makes a new item on each call, so a caller who changes its own leaves the table untouched.
    /// </summary>
    public MiniMapItem Sign() => new() { Icon = Icon, Title = Title, Kind = Is };
}

public static class MapPlaces
{
    /// <summary>
    /// Must stand above All, whose entry for houses reads HouseForSale while it is being
    /// initialized.
    /// </summary>
    public static readonly StringLocalized HouseForSale = new("House for sale", "بيت للبيع"), OwnHouse = new("Your home", "بيتك");

    /// <summary>
    /// A search by kind stops at the first match, so a second entry of the same kind would go
    /// unnoticed.
    /// </summary>
    public static readonly MapPlace[] All =
    [
        new(PlaceKind.GasStation, "fuel", new("Petrol station", "محطة وقود"), MapItemKind.GasStation) { Switch = Configs.fuel_enabled },
        new(PlaceKind.Dealership, "car", new("Car dealership", "معرض السيارات"), MapItemKind.Shop),
        new(PlaceKind.PaintShop, "spray", new("Paint shop", "ورشة الطلاء"), MapItemKind.Shop),
        new(PlaceKind.ClothesShop, "shirt", new("Clothes shop", "محل الملابس"), MapItemKind.Shop),
        new(PlaceKind.House, "house", HouseForSale, MapItemKind.House),
        new(PlaceKind.PoliceStation, "shield", new("Police station", "مركز الشرطة"), MapItemKind.Other),
        new(PlaceKind.BoxingEntrance, "boxing", new("Boxing gym", "نادي الملاكمة"), MapItemKind.Mission),
        new(PlaceKind.TankWarsEntrance, "tank", new("Tank arena", "ساحة الدبابات"), MapItemKind.Mission),
        new(PlaceKind.DriftEntrance, "drift", new("Drift circuit", "حلبة الانجراف"), MapItemKind.Mission),
        new(PlaceKind.PaintballEntrance, "paintball", new("Paintball yard", "ساحة كرات الطلاء"), MapItemKind.Mission),
        new(PlaceKind.RaceStart, "race_flag", new("Street race", "سباق شوارع"), MapItemKind.Mission),
    ];

    /// <summary>
    /// Doesn't look at IsAlwaysThere: a mission's place or one switched off gets its sign too. A
    /// kind that isn't in All throws.
    /// </summary>
    public static MiniMapItem SignOf(PlaceKind kind) => Array.Find(All, place => place.Kind == kind)?.Sign()
        ?? throw new ArgumentOutOfRangeException(nameof(kind), $"Write down how the map shows a place of the kind {kind}, or nobody finds it.");
}
