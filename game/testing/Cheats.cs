using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.Progression;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Testing;

/// <summary>Short cuts for developers and testers of the game; players never reach them.</summary>
public static class Cheats
{
    private static readonly Random Pick = new(7);

    /// <summary>Puts the hero, or the car that he drives, at a place. The scene that owns him listens.</summary>
    public static Signal<Vector3, float> Moved { get; set; } = new();

    /// <summary>Scenes and stages by their names; who has one adds it.</summary>
    public static CallsByName<Action> Scenes { get; } = new();

    /// <summary>The saved game of a player who is past the first steps, and goes on at once as after a minigame.</summary>
    public static SaveData PlayedBefore() => new()
    {
        finishedAutoGraphics = true, qualityLevel = 0, FTUEFinished = true, IsFirstStart = false, firstStartPressed = true, firstDefaultCarEntered = true,
        SessionLastMinigame = new MiniGamesData { wasInsideMinigame = true },
        // Neither cards nor news nor gifts come between a script and what it wants to see.
        showAds = false, popUpNationalDayShown = true, hasShownInThisVerison = true, currentShownVerison = BuildDataAsset.Instance.GameVersion,
        UpdateNoticeDisplayedVersions = [BuildDataAsset.Instance.GameVersion],
        DialogsDataContainer = new() { DialogSaveDatas = [.. Tips.All.Select(static tip => new DialogSaveData { key = tip.GetSaveKey, savedState = (int)IDialog.State.Completed })] },
    };

    /// <summary>Places that are not always the same, by name: the nearest customer, say.</summary>
    public static CallsByName<Func<Place?>> Places { get; } = new() { ["anywhere"] = Anywhere };

    public static void GoToScene(string name)
    {
        if (!Scenes.TryGet(name, out var go))
            throw new ArgumentException($"There is no scene '{name}'; there are {string.Join(", ", Scenes.Names)}.");
        go();
    }

    public static void GoToPlace(string name)
    {
        var place = FindPlace(name);
        Moved.Invoke(IsPoint(name) ? place.Position : InFrontOf(place), place.Yaw);
    }

    /// <summary>Buildings stand on their places: as far forward as there is room for a person.</summary>
    private static Vector3 InFrontOf(Place place)
    {
        const float Farthest = 30;
        var inTheWay = new List<Collider>();
        for (var ahead = PlaceBuildings.Of(place) is null ? 0 : PlotSizes.Of(place.Kind).Depth / 2; ahead < Farthest; ahead++)
        {
            var position = CityScene.Plan.OnGround(place.Position.X + place.Forward.X * ahead, place.Position.Z + place.Forward.Z * ahead);
            if (PhysicsWorld.OverlapCapsule(position + Vector3.UnitY * 1.3f, 0.35f, 1.6f, inTheWay, GameLayers.Solid) == 0) return position;
        }
        return place.Position;
    }

    public static void Give(string what, int amount)
    {
        if (amount < 0 && what is "coins" or "gems") throw new ArgumentException($"{what} can't be taken away.");
        switch (what)
        {
            case "coins": EconomySystem.AddCoinsNoModifiers((uint)amount); break;
            case "gems": EconomySystem.AddGems((uint)amount); break;
            case "xp": ExpManager.AddXP(amount); break;
            case "hours": WallClock.Ahead += TimeSpan.FromHours(amount); break;
            case "booster": BoostersHandler.Instance.AddBooster(amount > 1 ? BoosterKind.Experience : BoosterKind.Coins, 2); break;
            case "energy": EnergyBarSystem.Change(amount); break;
            case "fuel": VehicleFuelController.Driven?.Burn(-amount); break;
            case "cards": SaveDataManager.SaveData.showAds = amount > 0; break;
            case "language": LocalizationResource.SetLanguage(amount); break;
            case "stars": CopSystemController.Instance.AddCriminalScore(amount * CopSystemSharedSettings.Instance.requiredCriminalScoreForStar); break;
            default: throw new ArgumentException($"'{what}' can't be given; coins, gems, xp, hours, booster, energy, fuel, stars, cards and language can.");
        }
    }

    /// <param name="name">A place of the plan, one of <see cref="Places"/>, or a point: @X,Z,DEGREES,HEIGHT, of which the last two may be left out.</param>
    public static Place FindPlace(string name) =>
        (IsPoint(name) ? Point(name) : Places.TryGet(name, out var find) ? find() : CityScene.Plan.Find(name)) ??
        throw new ArgumentException($"The city has no place '{name}': TownSpots.cs names them.");

    public static bool IsPoint(string name) => name.StartsWith('@');

    private static Place Point(string name)
    {
        var numbers = name[1..].Split(',').Select(float.Parse).ToArray();
        if (numbers.Length < 2) throw new ArgumentException($"'{name}' is no point: @X,Z,DEGREES,HEIGHT.");
        var position = CityScene.Plan.OnGround(numbers[0], numbers[1]);
        if (numbers.Length > 3) position.Y = numbers[3];
        return new Place(PlaceKind.ViewPoint, name, default, position, Rotations.Radians(numbers.ElementAtOrDefault(2)), 0);
    }

    private static Place Anywhere()
    {
        var kinds = (PlaceKind[])[PlaceKind.TaxiCustomer, PlaceKind.TaxiDestination, PlaceKind.BarrelDropOff, PlaceKind.RaceStart, PlaceKind.CoinLine, PlaceKind.SlowZone];
        var places = CityScene.Plan.All(kinds[Pick.Next(kinds.Length)]);
        return places[Pick.Next(places.Count)];
    }
}
