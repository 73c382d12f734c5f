/*
 * Moves one mark with a car zone to a chosen place and shows it there, so that a job has a goal to
 * drive to. OnCreated builds the mark once, hidden; after that the setters pick a place at random,
 * from the whole list or from the farthest ones, and DisableDropOff hides it until the next
 * choice.
 */
using Game.Missions;
using Game.Vehicles;
using Game.World;

namespace Game.Stages.OldJobs;

/// <summary>Where a job leads: a mark that is put at one of several places when the way there begins.</summary>
public sealed class DestinationController(IReadOnlyList<Place> places) : Component
{
    private const int m_DistancedPoolSize = 10;

    private SceneObject _dropOff = null!;

    public required string Icon { get; init; }
    public required string Colour { get; init; }
    public required Action<EnterExitVehicle> Entered { get; init; }

    public Transform DropOff => _dropOff.Transform;

    /// <summary>
    /// Squared distance sorts just as distance does. Ten places or fewer all stay in the pool, so
    /// of four goals even the nearest can be drawn.
    /// </summary>
    public static IReadOnlyList<Place> Farthest(IEnumerable<Place> places, Vector3 from) =>
        [.. places.OrderByDescending(place => Vector3.DistanceSquared(place.Position, from)).Take(m_DistancedPoolSize)];

    public void SetDestinationRandomDistanced(Vector3 from) => SetDestinationRandomPoint(Farthest(places, from));
    public void SetDestinationRandom() => SetDestinationRandomPoint(places);
    public void DisableDropOff() => _dropOff.Active = false;

    protected override void OnCreated()
    {
        _dropOff = new SceneObject("Drop-off", Object) { Active = false };
        RoadMark.Build(_dropOff, Icon, Colour, radius: 2.2f);
        _dropOff.Add(new CarZone { Entered = Entered });
    }

    private void SetDestinationRandomPoint(IReadOnlyList<Place> spots)
    {
        // An empty list has no place to index, so at least one is needed.
        var place = spots[Chance.Rules.Next(spots.Count)];
        _dropOff.Transform.Place(place.Position, Rotations.Yaw(place.Yaw));
        _dropOff.Active = true;
    }
}
