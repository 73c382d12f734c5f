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
    public required Way Course { get; init; }

    /// <summary>Metres from the start, never more than the course is long.</summary>
    public float Along { get; private set; }
    /// <summary>0 to exactly 1.</summary>
    public float precent => Along / Course.Length;
    /// <summary>Metres beside it.</summary>
    public float distance { get; private set; }
    public bool HasFinished => Along >= Course.Length;

    /// <summary>Points the wrong way, and means it.</summary>
    public bool GoesBack => Car.Along > 5 && Vector3.Dot(Car.Transform.Forward, Course.At(Along).Direction) < -0.3f;

    public void Begin(float along) => (Along, distance) = (along, 0);

    /// <summary>Back on the road where it left the course.</summary>
    public void PutBack() => PutBack(Along);

    public void PutBack(float along)
    {
        Along = along;
        var (place, way) = Course.At(Along);
        Car.Body.Place(place + Vector3.UnitY * 0.4f, Rotations.Yaw(MathF.Atan2(-way.X, -way.Z)));
        Car.Body.Stop();
        distance = 0;
    }

    protected override void OnStep()
    {
        if (HasFinished) return;
        var here = Car.Transform.Position with { Y = 0 };
        var (best, at) = (float.PositiveInfinity, Along);
        for (var place = MathF.Max(0, Along - LooksBack); place < Along + LooksAhead; place += Pace)
        {
            var away = Vector3.DistanceSquared(Course.At(MathF.Min(place, Course.Length)).Position with { Y = 0 }, here);
            if (away < best) (best, at) = (away, place);
        }
        (Along, distance) = (MathF.Min(at, Course.Length), MathF.Sqrt(best));
    }
}
