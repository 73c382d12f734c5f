using Game.World;

namespace Game.City;

/// <summary>
/// What drivers do for a car in a hurry that minds no rules, the player's before all: none pulls out in front
/// of it, and a driver who has it at the bumper gets a move on.
/// </summary>
public sealed class Courtesy
{
    private const float Hasty = 6, Foresight = 4, WidthOfCar = 3, Doubt = 0.06f;

    private readonly List<(Vector3 Position, Vector3 Velocity)> _hasty = [];

    public void Forget() => _hasty.Clear();

    public void Notice(Vector3 position, Vector3 velocity)
    {
        if (velocity.LengthSquared() > Hasty * Hasty) _hasty.Add((position, velocity));
    }

    /// <summary>Whether a driver will soon be on this way across a junction, or where it ends.</summary>
    public bool MustWait(Lane crossing, Lane exit, Vector3 place, Vector3 forward)
    {
        foreach (var (position, velocity) in _hasty)
        {
            // To those who come from behind a stop is worse.
            if (Vector3.Dot(place - position, forward) > 0 && Vector3.Dot(velocity, forward) > velocity.Length() * 0.8f) continue;
            foreach (var point in crossing.Points)
                if (WillBeAt(point, position, velocity)) return true;
            for (var along = 0f; along < MathF.Min(16, exit.Length); along += 4)
                if (WillBeAt(exit.At(along).Position, position, velocity)) return true;
        }
        return false;
    }

    /// <summary>Whether people would be startled by a car that stood here suddenly.</summary>
    public bool IsComing(Vector3 point)
    {
        foreach (var (position, velocity) in _hasty)
        {
            var away = point - position;
            if (away.Length() < velocity.Length() * (Foresight + 1) && Vector3.Dot(away, velocity) > 0) return true;
        }
        return false;
    }

    public bool IsPushed(Vector3 place, Vector3 forward, float speed)
    {
        foreach (var (position, velocity) in _hasty)
        {
            var away = place - position;
            var behind = Vector3.Dot(away, forward);
            if (behind is > 3 and < 50 && (away - forward * behind).Length() < WidthOfCar && Vector3.Dot(velocity, forward) > speed - 1) return true;
        }
        return false;
    }

    private static bool WillBeAt(Vector3 point, Vector3 position, Vector3 velocity)
    {
        var away = point - position;
        var seconds = Vector3.Dot(away, velocity) / velocity.LengthSquared();
        if (seconds is < 0 or > Foresight) return false;
        var reach = WidthOfCar + seconds * velocity.Length() * Doubt;
        return (away - velocity * seconds).LengthSquared() < reach * reach;
    }
}
