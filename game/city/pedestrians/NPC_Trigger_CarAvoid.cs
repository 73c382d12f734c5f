using Game.Avatar;

namespace Game.City;

/// <summary>Sees fast cars coming, and leaps aside in time.</summary>
public sealed class NPC_Trigger_CarAvoid : Component
{
    /// <summary>25 km/h, in metres a second.</summary>
    private const float Fast = 25 / 3.6f;
    private const float SecondsAhead = 0.65f, ArmsLength = 0.85f;
    private const int StepsBetweenLooks = 4;

    private int _steps = Chance.Rules.Next(StepsBetweenLooks);

    /// <summary>To which side a person has to leap, if a car is about to run him over.</summary>
    public static Vector3? WayOut(Vector3 feet)
    {
        if (TrafficController.Instance is not { } traffic) return null;
        foreach (ref readonly var user in traffic.Users.All)
        {
            if (!IsDangerous(user)) continue;
            // Along the ground: what falls from above has no side to leap to.
            var velocity = user.Velocity with { Y = 0 };
            var speed = velocity.Length();
            var away = feet - user.Position;
            if (away.LengthSquared() > 1600) continue;
            var way = velocity / speed;
            var ahead = Vector3.Dot(away, way);
            var right = Rotations.RightOf(way);
            var aside = Vector3.Dot(away, right);
            if (ahead >= 0 && ahead <= speed * SecondsAhead + user.Radius && MathF.Abs(aside) <= user.Radius + ArmsLength) return aside > 0 ? right : -right;
        }
        return null;
    }

    /// <summary>Whether people have to look out at all.</summary>
    public static bool IsAnyDanger()
    {
        if (TrafficController.Instance is not { } traffic) return false;
        foreach (ref readonly var user in traffic.Users.All)
            if (IsDangerous(user)) return true;
        return false;
    }

    /// <summary>Drivers on their lanes are trusted, and people fear no runner.</summary>
    private static bool IsDangerous(in RoadUser user) =>
        user.Velocity.X * user.Velocity.X + user.Velocity.Z * user.Velocity.Z >= Fast * Fast && user.Owner is not (AIVehicle { IsLoose: false } or PlayerController);

    protected override void OnStep()
    {
        if (++_steps % StepsBetweenLooks != 0 || Get<NPC_Controller>() is not { } person || person.CurrentState == person.States.Fallen) return;
        if (WayOut(Transform.Position) is not { } way) return;
        person.States.CarAvoid.AvoidDirection = way;
        person.SetState(person.States.CarAvoid);
    }
}
