namespace Game.City;

/// <summary>Sees fast cars coming, and leaps aside in time.</summary>
public sealed class NPC_Trigger_CarAvoid : Component
{
    /// <summary>25 km/h, in metres a second.</summary>
    private const float Fast = 25 / 3.6f;
    private const float SecondsAhead = 0.65f, ArmsLength = 0.85f;
    private const int StepsBetweenLooks = 4;

    private int _steps = Chance.Rules.Next(StepsBetweenLooks);

    protected override void OnStep()
    {
        if (++_steps % StepsBetweenLooks != 0 || TrafficController.Instance is not { } traffic || Get<NPC_Controller>() is not { } person) return;
        if (person.CurrentState == person.States.Fallen) return;
        foreach (ref readonly var user in traffic.Users.All)
        {
            // Along the ground: what falls from above has no side to leap to.
            var velocity = user.Velocity with { Y = 0 };
            var speed = velocity.Length();
            // Drivers on their lanes are trusted.
            if (speed < Fast || user.Owner is AIVehicle { IsLoose: false }) continue;
            var away = Transform.Position - user.Position;
            if (away.LengthSquared() > 1600) continue;
            var way = velocity / speed;
            var ahead = Vector3.Dot(away, way);
            var right = new Vector3(-way.Z, 0, way.X);
            var aside = Vector3.Dot(away, right);
            if (ahead < 0 || ahead > speed * SecondsAhead + user.Radius || MathF.Abs(aside) > user.Radius + ArmsLength) continue;
            person.States.CarAvoid.AvoidDirection = aside > 0 ? right : -right;
            person.SetState(person.States.CarAvoid);
            return;
        }
    }
}
