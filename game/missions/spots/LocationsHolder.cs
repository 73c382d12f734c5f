using Game.City;
using Game.Vehicles;
using Game.World;

namespace Game.Missions;

/// <summary>
/// The spots of one kind, by the part of the map in which they lie. A job that asks gets a free one and has it to itself.
/// Each job needs a holder of its own.
/// </summary>
public class LocationsHolder : DataAsset
{
    private List<Orientation>[]? _areas;

    /// <summary>The places of the city plan that it hands out, unless lists are given.</summary>
    public PlaceKind Places { get; init; }

    public List<Orientation> VillageAreaOrientations { get => Of(Area.Village); init => Given(Area.Village, value); }
    public List<Orientation> DesertAreaOrientations { get => Of(Area.Desert); init => Given(Area.Desert, value); }
    public List<Orientation> IndustrialAreaOrientations { get => Of(Area.Industrial); init => Given(Area.Industrial, value); }

    /// <summary>None when all are taken, which is logged, or when there are none.</summary>
    /// <param name="suits">Others are taken only when none of these is free.</param>
    /// <param name="allowed">Others are not taken at all; it may be worth while to ask again later.</param>
    public Orientation? GetSpawnPositionByArea(Area area, Func<Orientation, bool>? suits = null, Func<Orientation, bool>? allowed = null) =>
        Choose(allowed is null ? Of(area) : Of(area).FindAll(spot => !spot.IsReserved && allowed(spot)), suits);

    /// <summary>Anywhere in the parts of the map that are open.</summary>
    public Orientation? GetSpawnPosition(Func<Orientation, bool>? suits = null) =>
        Choose([.. Enum.GetValues<Area>().Where(OpenAreas.IsOpen).SelectMany(Of)], suits);

    public int GetReservedOrientationsCount(Area area) => Of(area).Count(static spot => spot.IsReserved);

    public void SetAllOrientationsAvailable()
    {
        foreach (var area in Enum.GetValues<Area>())
            foreach (var spot in Of(area)) spot.IsReserved = false;
    }

    /// <summary>Jobs that need more than a pose make a richer spot.</summary>
    protected virtual Orientation SpotAt(Place place) => new() { Position = place.Position, Rotation = Rotations.Yaw(place.Yaw) };

    private Orientation? Choose(List<Orientation> spots, Func<Orientation, bool>? suits)
    {
        var best = suits is null ? [] : spots.FindAll(spot => !spot.IsReserved && suits(spot));
        return GetAvailableOrientation(best.Count > 0 ? best : spots);
    }

    private Orientation? GetAvailableOrientation(List<Orientation> spots)
    {
        var free = spots.FindAll(static spot => !spot.IsReserved);
        if (free.Count == 0)
        {
            if (spots.Count > 0) Log.Error($"All {spots.Count} spots for {Places} are taken. There are more things to place than places.");
            return null;
        }
        // His car may stand where somebody else would.
        var roomy = free.FindAll(static spot => Room.ForPerson(spot.Position));
        var chosen = (roomy.Count > 0 ? roomy : free).GetRandomItem();
        chosen.IsReserved = true;
        return chosen;
    }

    private List<Orientation> Of(Area area) =>
        (_areas ??= [.. Enum.GetValues<Area>().Select(area => CityScene.Plan.All(Places, area).Select(SpotAt).ToList())])[(int)area];

    private void Given(Area area, List<Orientation> spots) => (_areas ??= [[], [], []])[(int)area] = spots;
}
