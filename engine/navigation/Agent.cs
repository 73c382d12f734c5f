using System.Runtime.InteropServices;

namespace Engine.Navigation;

/// <summary>Somebody who finds his own way. It moves only itself: its owner reads Position and Velocity.</summary>
public sealed class Agent
{
    private const float PathAge = 0.5f;
    /// <summary>Metres that a destination moves before the way there is planned at once.</summary>
    private const float NewGoal = 10;
    /// <summary>Metres from which on a way is looked for less often: it takes longer, and its end matters later.</summary>
    private const float LongWay = 60;

    private readonly List<Vector3> _corners = [];
    private int _next;
    private float _sincePath, _stretch = 1;
    private Vector3? _destination;
    private Vector3 _plannedFor;

    public Vector3 Position { get; private set; }
    public Vector3 Velocity { get; private set; }
    public float Speed { get; set; } = 1.5f;
    public float Acceleration { get; set; } = 8;
    public float Radius { get; set; } = 0.35f;
    public float StoppingDistance { get; set; } = 0.2f;

    /// <summary>A stopped agent stands still but keeps its way.</summary>
    public bool IsStopped { get; set; }
    public bool Avoids { get; set; } = true;
    /// <summary>Only for one who is told by <see cref="Correct"/> how high he stands.</summary>
    public bool Climbs { get; init; }

    /// <summary>Whether the last way found leads all the way to the destination.</summary>
    public bool CanReach { get; private set; }
    /// <summary>Whether it leads up or down stairs.</summary>
    public bool IsOverStairs { get; private set; }
    public bool HasArrived => _destination is null || _next >= _corners.Count;
    /// <summary>The corners that are still before him; to the first he goes straight on.</summary>
    public ReadOnlySpan<Vector3> Ahead => HasArrived ? [] : CollectionsMarshal.AsSpan(_corners)[_next..];
    /// <summary>The last place that he can get to on his way.</summary>
    public Vector3? EndOfWay => HasArrived ? null : _corners[^1];
    internal Crowd Crowd { get; set; } = null!;

    /// <summary>Where to go. A moving destination may be set anew every frame.</summary>
    public Vector3? Destination
    {
        get => _destination;
        set
        {
            var hadArrived = HasArrived;
            _destination = value;
            if (value is not { } goal) return;
            var isNew = hadArrived ? Vector3.Distance(goal, Position) > StoppingDistance : Vector3.Distance(goal, _plannedFor) > NewGoal * _stretch;
            if (isNew) Plan(goal);
        }
    }

    /// <summary>Puts the agent somewhere else; it forgets its way.</summary>
    public void Warp(Vector3 position)
    {
        (Position, Velocity, _destination, _next) = (position, Vector3.Zero, null, 0);
        _corners.Clear();
    }

    /// <summary>Says where it really got to, held up by things that are on no map. It keeps its way.</summary>
    public void Correct(Vector3 position) => Position = position;

    private void Plan(Vector3 goal)
    {
        IsOverStairs = Climbs && Crowd.Paths.LeadsOverStairs(Position, goal);
        CanReach = IsOverStairs ? Crowd.Paths.FindOverStairs(Position, goal, _corners) : Crowd.Paths.Find(Position, goal, _corners);
        (_plannedFor, _next, _sincePath) = (goal, 1, 0);
        _stretch = MathF.Max(1, PathFinder.LengthOf(_corners) / LongWay);
    }

    internal Vector3 Follow(float seconds)
    {
        _sincePath += seconds;
        if (_destination is not { } goal || IsStopped)
            return Vector3.Zero;
        // From stairs and roofs one may fall.
        if (_sincePath > PathAge * _stretch && (IsOverStairs || Vector3.DistanceSquared(goal, _plannedFor) > 0.25f))
            Plan(goal);
        while (_next < _corners.Count)
        {
            var way = (_corners[_next] - Position) with { Y = 0 };
            var distance = way.Length();
            var isLast = _next == _corners.Count - 1;
            if (distance <= (isLast ? StoppingDistance : MathF.Max(0.3f, Radius)))
            {
                _next++;
                continue;
            }
            // Slows down in time to stand where it wanted to, and not to fall off a wall in a bend.
            var speed = isLast || IsOverStairs ? MathF.Min(Speed, MathF.Sqrt(2 * Acceleration * distance)) : Speed;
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
        if (!IsOverStairs && grid.IsOpen(Position) && !grid.IsOpen(Position + step))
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
