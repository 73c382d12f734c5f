using System.Numerics;

namespace Engine.Navigation;

/// <summary>Somebody who finds his own way. It moves only itself: whoever owns it reads Position and Velocity.</summary>
public sealed class Agent
{
    const float PathAge = 0.5f;

    readonly List<Vector3> corners = [];
    int next;
    float sincePath;
    Vector3? destination;
    Vector3 plannedFor;

    public Vector3 Position { get; private set; }
    public Vector3 Velocity { get; private set; }
    public float Speed { get; set; } = 1.5f;
    public float Acceleration { get; set; } = 8;
    public float Radius { get; set; } = 0.35f;
    public float StoppingDistance { get; set; } = 0.2f;

    /// <summary>A stopped agent stands still but keeps its way.</summary>
    public bool IsStopped { get; set; }
    public bool Avoids { get; set; } = true;

    /// <summary>Whether the last way found leads all the way to the destination.</summary>
    public bool CanReach { get; private set; }
    public bool HasArrived => destination is null || next >= corners.Count;
    public IReadOnlyList<Vector3> Corners => corners;
    internal Crowd Crowd { get; set; } = null!;

    /// <summary>Where to go. A moving destination may be set anew every frame.</summary>
    public Vector3? Destination
    {
        get => destination;
        set
        {
            var hadArrived = HasArrived;
            destination = value;
            if (value is { } goal && (hadArrived ? Vector3.DistanceSquared(goal, Position) > StoppingDistance * StoppingDistance : Vector3.DistanceSquared(goal, plannedFor) > 100))
                Plan(goal);
        }
    }

    public float RemainingDistance
    {
        get
        {
            if (HasArrived)
                return 0;
            var rest = Vector3.Distance(Position, corners[next]);
            for (var i = next + 1; i < corners.Count; i++)
                rest += Vector3.Distance(corners[i - 1], corners[i]);
            return rest;
        }
    }

    /// <summary>Puts the agent somewhere else; it forgets its way.</summary>
    public void Warp(Vector3 position)
    {
        (Position, Velocity, destination, next) = (position, Vector3.Zero, null, 0);
        corners.Clear();
    }

    void Plan(Vector3 goal)
    {
        CanReach = Crowd.Paths.Find(Position, goal, corners);
        (plannedFor, next, sincePath) = (goal, 1, 0);
    }

    internal Vector3 Follow(float seconds)
    {
        sincePath += seconds;
        if (destination is not { } goal || IsStopped)
            return Vector3.Zero;
        if (sincePath > PathAge && Vector3.DistanceSquared(goal, plannedFor) > 0.25f)
            Plan(goal);
        while (next < corners.Count)
        {
            var way = (corners[next] - Position) with { Y = 0 };
            var distance = way.Length();
            var isLast = next == corners.Count - 1;
            if (distance <= (isLast ? StoppingDistance : MathF.Max(0.3f, Radius)))
            {
                next++;
                continue;
            }
            // Slows down in time to stand where it wanted to.
            var speed = isLast ? MathF.Min(Speed, MathF.Sqrt(2 * Acceleration * distance)) : Speed;
            return way / distance * speed;
        }
        return Vector3.Zero;
    }

    internal void Move(Vector3 wanted, float seconds)
    {
        var change = wanted - Velocity;
        var most = Acceleration * seconds;
        Velocity = change.LengthSquared() > most * most ? Velocity + Vector3.Normalize(change) * most : wanted;
        if (Velocity.LengthSquared() < 1e-6f)
            return;
        var grid = Crowd.Paths.Grid;
        var step = Velocity * seconds;
        // Pushed against a wall, it slides along it. One that was put off the ground may walk back.
        if (grid.IsOpen(Position) && !grid.IsOpen(Position + step))
        {
            if (grid.IsOpen(Position + step with { Z = 0 }))
                step.Z = 0;
            else if (grid.IsOpen(Position + step with { X = 0 }))
                step.X = 0;
            else
                step = Vector3.Zero;
            Velocity = step / seconds;
        }
        var to = Position + step;
        Position = to with { Y = grid.Height(to.X, to.Z) };
    }
}
