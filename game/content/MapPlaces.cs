using Game.Foundation;
using Game.Services;
using Game.World;

namespace Game.Content;

/// <summary>A kind of place that both maps show.</summary>
/// <param name="Feature">Shown from the day on which it can be played.</param>
public sealed record MapPlace(PlaceKind Kind, string Icon, StringLocalized Title, FeatureElementSO? Feature = null)
{
    public bool IsOpen => Feature is null or { useFeaturePanel: true, active: true };
}

public static class MapPlaces
{
    public static readonly StringLocalized HouseForSale = new("House for sale", "منزل للبيع"), OwnHouse = new("Your home", "منزلك");

    public static readonly MapPlace[] All =
    [
        new(PlaceKind.GasStation, "fuel", new("Gas station", "محطة وقود")),
        new(PlaceKind.Dealership, "car", new("Car dealership", "معرض السيارات")),
        new(PlaceKind.PaintShop, "spray", new("Paint shop", "ورشة الطلاء")),
        new(PlaceKind.ClothesShop, "shirt", new("Clothes shop", "متجر الملابس")),
        new(PlaceKind.House, "house", HouseForSale),
        new(PlaceKind.PoliceStation, "shield", new("Police station", "مركز الشرطة")),
        new(PlaceKind.BoxingEntrance, "boxing", new("Boxing gym", "نادي الملاكمة"), Features.BoxingMinigame),
        new(PlaceKind.TankWarsEntrance, "tank", new("Tank wars", "حرب الدبابات"), Features.TankWarsMission),
        new(PlaceKind.DriftEntrance, "drift", new("Drift circuit", "حلبة الدرفت"), Features.DriftMission),
        new(PlaceKind.PaintballEntrance, "paintball", new("Paintball yard", "ساحة كرات الطلاء"), Features.TPSMinigame),
        new(PlaceKind.RaceStart, "race_flag", new("Street race", "سباق شوارع"), Features.RacingMission),
    ];
}
