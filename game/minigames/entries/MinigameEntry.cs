using Game.City;
using Game.Missions;
using Game.Navigation;
using Game.Services;
using Game.World;

namespace Game.Minigames;

/// <summary>
/// A way from the open city into a minigame. In each part of the map that is open it keeps one entrance, and no more
/// happens here: the minigame is a scene of its own.
/// </summary>
public sealed class MinigameEntry : MissionBase<IMissionState>
{
    private readonly LocationsHolder _spots = new();

    public required SceneRecipe Scene { get; init; }
    public required FeatureElementSO Feature { get; init; }
    public required PlaceKind Places { get => _spots.Places; init => _spots = new Doors { Places = value, Entry = this }; }
    public required StringLocalized Title { get; init; }
    public required string Icon { get; init; }

    /// <summary>What turns over the entrance, and how large.</summary>
    public required string Sign { get; init; }
    public float SignSize { get; init; } = 1;
    public string? SignPaint { get; init; }

    /// <summary>One comes by car, and plays with it.</summary>
    public bool ByCar { get; init; }

    /// <summary>Costs a look at a sponsor's card, and wins gems beside the coins.</summary>
    public bool IsGolden { get; init; }
    /// <summary>What the event log is told on the way in, and on the way out.</summary>
    public required Action Entered { get; init; }
    public required Action Left { get; init; }
    /// <summary>What the story asks for when it leads here, if it does.</summary>
    public EposideType? Goal { get; init; }
    /// <summary>Going there is enough for that; elsewhere he has to play.</summary>
    public bool VisitCounts { get; init; }

    public override void Initialize()
    {
        if (!FeaturesManager.Instance.IsActive(Feature.ID)) return;
        foreach (var area in Enum.GetValues<Area>())
        {
            if (!OpenAreas.IsOpen(area) || !CityScene.Plan.All(Places, area).Any() || _spots.GetReservedOrientationsCount(area) > 0) continue;
            if (_spots.GetSpawnPositionByArea(area) is { } spot) MinigameEntryItem.Build(this, spot, SpawnedItemsHolder);
        }
        MiniGamesQuickAccessManager.Instance?.Add(this);
    }

    /// <summary>Nothing of it runs in the city, so that nothing has to end there.</summary>
    public override bool IsUnderWay => false;

    public void Enter()
    {
        GameStateManager.IsGoldenMission = IsGolden;
        Entered();
        if (VisitCounts && Goal is { } goal) StoryLineManager.Instance?.CompleteEposideHandler(goal);
        MinigameTrip.Enter(this);
    }

    /// <summary>Before the door where there is a building, else in the middle of the yard; golden ones beside the others.</summary>
    private sealed class Doors : LocationsHolder
    {
        private const float Beside = 4.2f, BesideCars = 5.6f, BeforeTheDoor = 2.4f;

        public required MinigameEntry Entry { get; init; }

        protected override Orientation SpotAt(Place place)
        {
            var ahead = PlaceBuildings.Of(place) is { } building ? building.Ahead + BeforeTheDoor : 0;
            var at = place.Position + place.Forward * ahead + place.Right * (!Entry.IsGolden ? 0 : Entry.ByCar ? BesideCars : Beside);
            return new Orientation { Position = CityScene.Plan.OnGround(at.X, at.Z), Rotation = Rotations.Yaw(place.Yaw) };
        }
    }
}
