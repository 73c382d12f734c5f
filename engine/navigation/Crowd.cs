/*
 * Step sorts all agents into square buckets by position, then takes them in the order they were
 * added: Agent.Follow gives the velocity that the way asks for, Avoid bends it round neighbours,
 * and Agent.Move applies it. Later agents thus see where earlier ones have already gone in the
 * same step.
 */
namespace Engine.Navigation;

/// <summary>Moves agents along their ways and round each other.</summary>
public sealed class Crowd(PathFinder paths)
{
    private const float Bucket = 4, LookAhead = 1.6f;

    private readonly List<Agent> _agents = [];
    private readonly Dictionary<(int, int), List<Agent>> _near = [];

    /// <summary>The crowd of the scene being played.</summary>
    public static Crowd? Current { get; set; }

    public PathFinder Paths => paths;

    public Agent Add(Agent agent)
    {
        // Planning and moving reach the paths through this, so an agent must be added before it
        // gets a destination.
        agent.Crowd = this;
        _agents.Add(agent);
        return agent;
    }

    public void Remove(Agent agent) => _agents.Remove(agent);

    public void Step(float seconds)
    {
        foreach (var bucket in _near.Values)
            bucket.Clear();
        foreach (var agent in _agents)
        {
            var key = KeyOf(agent.Position);
            if (!_near.TryGetValue(key, out var bucket))
                _near[key] = bucket = [];
            bucket.Add(agent);
        }
        foreach (var agent in _agents)
        {
            var wanted = agent.Follow(seconds);
            agent.Move(agent.Avoids ? Avoid(agent, wanted) : wanted, seconds);
        }
    }

    /// <summary>
    /// Floor keeps the cells equally wide below zero: X = -1 falls into cell -1, where a plain cast
    /// would give 0.
    /// </summary>
    private static (int, int) KeyOf(Vector3 position) => ((int)MathF.Floor(position.X / Bucket), (int)MathF.Floor(position.Z / Bucket));

    private Vector3 Avoid(Agent agent, Vector3 wanted)
    {
        var (column, row) = KeyOf(agent.Position);
        var push = Vector3.Zero;
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++)
                if (_near.TryGetValue((column + x, row + y), out var bucket))
                    foreach (var other in bucket)
                        if (other != agent)
                            push += Sidestep(agent, other, wanted);
        // Even an agent whose Speed is 0 can be pushed aside, at up to 0.5.
        var limit = MathF.Max(agent.Speed, 0.5f);
        var velocity = wanted + push;
        return velocity.LengthSquared() > limit * limit ? Vector3.Normalize(velocity) * limit : velocity;
    }

    private static Vector3 Sidestep(Agent agent, Agent other, Vector3 wanted)
    {
        var away = (agent.Position - other.Position) with { Y = 0 };
        var room = agent.Radius + other.Radius;
        var distance = away.Length();
        // They overlap: with radii of 0.35 and a distance of 0.5, the push is (0.7 - 0.5) * 6 =
        // 1.2.
        if (distance < room)
            return (distance > 0.01f ? away / distance : Vector3.UnitX) * (room - distance) * 6;
        // How near will they pass, if both go on like this?
        var closing = wanted - other.Velocity;
        var speed = closing.LengthSquared();
        if (speed < 0.01f)
            return Vector3.Zero;
        // The moment when they are nearest; at zero or less they are already drawing apart.
        var time = -Vector3.Dot(away, closing) / speed;
        if (time is <= 0 or > LookAhead)
            return Vector3.Zero;
        var passing = away + closing * time;
        var miss = passing.Length();
        if (miss >= room * 1.2f)
            return Vector3.Zero;
        // Heading straight at each other, both step to their right.
        var aside = miss > 0.05f ? passing / miss : Vector3.Normalize(Rotations.RightOf(closing));
        // Fades to nothing at the limits of both miss and time, so the push sets in without a
        // jump. Head-on, 3 apart and closing at 3 with radii of 0.35: time is 1, and the push 0.84
        // * 3 * 0.375 = 0.945.
        return aside * (room * 1.2f - miss) * 3 * (1 - time / LookAhead);
    }
}
