using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>
/// Knows how far a car has come along a course. It only looks near the last place, so that a shortcut across a loop
/// counts for nothing.
/// </summary>
public sealed class RaceCarPathController : Component
{
    private const float LooksBack = 25, LooksAhead = 45, Pace = 1.5f;

    public required RaceCarPhysics Car { get; init; }
    /// <summary>May lead on behind the finish.</summary>
    public required Way Course { get; init; }
    /// <summary>Metres from the start to the finish, where that isn't the course's end.</summary>
    public float Finish { get => field > 0 ? field : Course.Length; init; }

    /// <summary>Metres from the start, behind the finish too.</summary>
    public float Driven { get; private set; }
    /// <summary>Metres from the start, never more than to the finish: there no driver is overtaken any more.</summary>
    public float Along => MathF.Min(Driven, Finish);
    /// <summary>0 to exactly 1.</summary>
    public float precent => Along / Finish;
    /// <summary>Metres beside it.</summary>
    public float distance { get; private set; }
    public bool HasFinished => Driven >= Finish;

    /// <summary>Points the wrong way, and means it.</summary>
    public bool GoesBack => Car.Along > 5 && Vector3.Dot(Car.Transform.Forward, Course.At(Along).Direction) < -0.3f;

    public void Begin(float along) => (Driven, distance) = (along, 0);

    /// <summary>Back on the road where it left the course.</summary>
    public void PutBack() => PutBack(Along);

    /// <param name="above">Metres over the road from which it falls.</param>
    public void PutBack(float along, float above = 0.4f)
    {
        const float step = 6;
        // Not onto another who is just there.
        var (place, way) = Course.At(along);
        while (along > step && !Room.ForCar(Car.Get<CarModel>()!.Shape, place, Rotations.Looking(way), Car.Body)) (place, way) = Course.At(along -= step);
        Driven = along;
        Car.Body.Place(place + Vector3.UnitY * above, Rotations.Yaw(Rotations.YawOf(way)));
        Car.Body.Stop();
        distance = 0;
    }

    protected override void OnStep()
    {
        var here = Car.Transform.Position with { Y = 0 };
        var (best, at) = (float.PositiveInfinity, Driven);
        for (var place = MathF.Max(HasFinished ? Finish : 0, Driven - LooksBack); place < Driven + LooksAhead; place += Pace)
        {
            var away = Vector3.DistanceSquared(Course.At(MathF.Min(place, Course.Length)).Position with { Y = 0 }, here);
            if (away < best) (best, at) = (away, place);
        }
        (Driven, distance) = (MathF.Min(at, Course.Length), MathF.Sqrt(best));
    }
}
