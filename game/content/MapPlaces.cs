using Game.Navigation;
using Game.Services;
using Game.World;

namespace Game.Content;

/// <summary>A kind of place that both maps show.</summary>
/// <param name="Feature">Shown from the day on which it can be played.</param>
public sealed record MapPlace(PlaceKind Kind, string Icon, StringLocalized Title, MapItemKind Is, FeatureElementSO? Feature = null)
{
    /// <summary>Shown only while this is switched on from outside.</summary>
    public Configs? Switch { get; init; }

    public bool IsOpen => Feature is null or { useFeaturePanel: true, active: true } && (Switch is not { } key || RemoteConfigs.GetSwitch(key));
}

public static class MapPlaces
{
    public static readonly StringLocalized HouseForSale = new("House for sale", "بيت للبيع"), OwnHouse = new("Your home", "بيتك");

    public static readonly MapPlace[] All =
    [
        new(PlaceKind.GasStation, "fuel", new("Petrol station", "محطة وقود"), MapItemKind.GasStation) { Switch = Configs.fuel_enabled },
        new(PlaceKind.Dealership, "car", new("Car dealership", "معرض السيارات"), MapItemKind.Shop),
        new(PlaceKind.PaintShop, "spray", new("Paint shop", "ورشة الطلاء"), MapItemKind.Shop),
        new(PlaceKind.ClothesShop, "shirt", new("Clothes shop", "محل الملابس"), MapItemKind.Shop),
        new(PlaceKind.House, "house", HouseForSale, MapItemKind.House),
        new(PlaceKind.PoliceStation, "shield", new("Police station", "مركز الشرطة"), MapItemKind.Other),
        new(PlaceKind.BoxingEntrance, "boxing", new("Boxing gym", "نادي الملاكمة"), MapItemKind.Mission, Features.BoxingMinigame),
        new(PlaceKind.TankWarsEntrance, "tank", new("Tank arena", "ساحة الدبابات"), MapItemKind.Mission, Features.TankWarsMission),
        new(PlaceKind.DriftEntrance, "drift", new("Drift circuit", "حلبة الانجراف"), MapItemKind.Mission, Features.DriftMission),
        new(PlaceKind.PaintballEntrance, "paintball", new("Paintball yard", "ساحة كرات الطلاء"), MapItemKind.Mission, Features.TPSMinigame),
        new(PlaceKind.RaceStart, "race_flag", new("Street race", "سباق شوارع"), MapItemKind.Mission, Features.RacingMission),
    ];
}
