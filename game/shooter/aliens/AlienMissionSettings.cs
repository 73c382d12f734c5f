using Game.Missions;
using Game.World;

namespace Game.Shooter;

/// <summary>What a hunt pays, and how many invitations to one there are at a time.</summary>
public sealed class AlienMissionSettings : MissionSettings
{
    /// <summary>In each open part of the map.</summary>
    public int ConcurrentMissionsCount { get; init; } = 1;
    /// <summary>Seconds after which a giver stands there again.</summary>
    public float ComesBackAfter { get; init; } = 60;
    public int VillageAliens { get; init; } = 7;
    public int IndustrialAliens { get; init; } = 9;
    public int DesertAliens { get; init; } = 11;

    public int AliensIn(Area area) => area switch
    {
        Area.Desert => DesertAliens,
        Area.Industrial => IndustrialAliens,
        _ => VillageAliens,
    };
}

/// <summary>Where pizza is offered, and where the aliens land after it.</summary>
public sealed class AlienMissionOrientation : Orientation
{
    public List<Vector3> AlienSpawnPositions { get; init; } = [];
}

public sealed class AlienMissionLocationHolder : LocationsHolder
{
    private const float Apart = 3.2f;

    public required AlienMissionSettings Settings { get; init; }

    /// <summary>They land all over the nearest open ground, like seeds in a sunflower.</summary>
    protected override Orientation SpotAt(Place place)
    {
        var ground = CityScene.Plan.All(PlaceKind.AlienGround, place.Area).MinBy(ground => Vector3.DistanceSquared(ground.Position, place.Position));
        var middle = ground?.Position ?? place.Position + place.Forward * 10;
        var points = Enumerable.Range(0, Settings.AliensIn(place.Area)).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var away = Apart * MathF.Sqrt(i + 0.5f);
            return CityScene.Plan.OnGround(middle.X + cos * away, middle.Z + sin * away);
        });
        return new AlienMissionOrientation { Position = place.Position, Rotation = Rotations.Yaw(place.Yaw), AlienSpawnPositions = [.. points] };
    }
}
