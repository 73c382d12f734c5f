namespace Game.World;

/// <summary>A way along the roads: points on their middle, from near the start to near the destination.</summary>
public sealed record RoadRoute(IReadOnlyList<Vector3> Points, float Length);

/// <summary>Finds the shortest way by road. Answers at once, whatever the game's clock does.</summary>
public sealed class RoadRoutes(RoadNetwork network, Func<Vector2, float> height)
{
    /// <summary>A closed barrier counts as so many metres: it is gone round, and where no other way leads it is still the way.</summary>
    private const float Detour = 100_000;

    private readonly Dictionary<object, OnRoad> _closed = [];

    private readonly record struct OnRoad(Section Section, float Along, float Away);

    /// <summary>Where houses and walls stand, as soon as that is known.</summary>
    public Func<Vector2, bool>? IsBuilt { get; set; }

    /// <summary>Between two areas lie water, rocks or the town wall: what is behind them is not near.</summary>
    public Func<Vector2, Area>? AreaAt { get; set; }

    /// <summary>Ways lead round there until the same barrier opens.</summary>
    public void Close(object barrier, Vector3 position) => _closed[barrier] = Locate(new Vector2(position.X, position.Z), null);
    public void Open(object barrier) => _closed.Remove(barrier);

    /// <summary>The nearest point on any road.</summary>
    public (Vector3 Position, Vector3 Direction, Road Road, float Away) Nearest(Vector3 position, Func<Road, bool>? allowed = null)
    {
        var hit = Locate(new Vector2(position.X, position.Z), allowed);
        var (point, direction) = hit.Section.Curve.At(hit.Along);
        return (new Vector3(point.X, height(point), point.Y), new Vector3(direction.X, 0, direction.Y), hit.Section.Road, hit.Away);
    }

    /// <param name="onFoot">He crosses a square or open country to another road than the nearest, where that is shorter.</param>
    public RoadRoute Find(Vector3 start, Vector3 destination, bool onFoot = false)
    {
        var place = new Vector2(start.X, start.Z);
        var nearest = NearestOnThisSide(place);
        var to = LastOnRoad(new Vector2(destination.X, destination.Z));
        return (onFoot ? RoadsAround(place, nearest) : [nearest]).Select(from => Find(from, to)).MinBy(static way => way.Cost).Route;
    }

    private (RoadRoute Route, float Cost) Find(OnRoad from, OnRoad to)
    {
        // On the way to the road there may be things to walk round.
        const float offRoad = 1.3f;
        var line = new List<Vector2>();
        var straight = from.Section == to.Section ? Cost(from.Section, from.Along, to.Along) : float.MaxValue;
        var (junctions, sections, cost) = straight < Detour ? ([], [], straight) : Search(from, to, straight);
        if (junctions.Count == 0)
        {
            if (from.Section != to.Section)
                return (new RoadRoute([], 0), float.MaxValue);
            Append(line, from.Section, from.Along, to.Along);
        }
        else
        {
            Append(line, from.Section, from.Along, junctions[0] == from.Section.Start ? from.Section.From : from.Section.To);
            for (var i = 0; i < sections.Count; i++)
            {
                var section = sections[i];
                var forward = section.Start == junctions[i] && section.End == junctions[i + 1];
                Append(line, section, forward ? section.From : section.To, forward ? section.To : section.From);
            }
            Append(line, to.Section, junctions[^1] == to.Section.Start ? to.Section.From : to.Section.To, to.Along);
        }
        var points = new Vector3[line.Count];
        for (var i = 0; i < points.Length; i++)
            points[i] = new Vector3(line[i].X, height(line[i]), line[i].Y);
        return (new RoadRoute(points, points.DistanceOfArray()), cost + from.Away * offRoad);
    }

    private bool IsClosed(Section section, float from, float to)
    {
        foreach (var barrier in _closed.Values)
            if (barrier.Section == section && barrier.Along > MathF.Min(from, to) && barrier.Along < MathF.Max(from, to)) return true;
        return false;
    }

    private float Cost(Section section, float from, float to) => MathF.Abs(to - from) + (IsClosed(section, from, to) ? Detour : 0);

    private static void Append(List<Vector2> line, Section section, float from, float to)
    {
        var part = section.Curve.Part(MathF.Min(from, to), MathF.Max(from, to) + 0.01f);
        if (from > to)
            part.Reverse();
        foreach (var point in part)
            if (line.Count == 0 || Vector2.DistanceSquared(line[^1], point) > 1)
                line.Add(point);
    }

    /// <summary>The nearest road that no wall or water between two areas cuts off.</summary>
    private OnRoad NearestOnThisSide(Vector2 place)
    {
        var nearest = Locate(place, null);
        return Around(place).Prepend(nearest).FirstOrDefault(road => IsOnThisSide(road, place), nearest);
    }

    /// <summary>From there it is not far to the place, and no house or wall stands in between.</summary>
    private OnRoad LastOnRoad(Vector2 place)
    {
        const float farthest = 60;
        var nearest = NearestOnThisSide(place);
        return Around(place).TakeWhile(static road => road.Away < farthest).Prepend(nearest).FirstOrDefault(road => IsOpen(road, place), nearest);
    }

    private IEnumerable<OnRoad> RoadsAround(Vector2 place, OnRoad nearest)
    {
        const float farther = 60;
        return Around(place).TakeWhile(road => road.Away < nearest.Away + farther).Prepend(nearest)
            .DistinctBy(static road => road.Section).Where(road => road == nearest || IsOpen(road, place));
    }

    /// <summary>Places on all roads, the nearest first.</summary>
    private IOrderedEnumerable<OnRoad> Around(Vector2 place)
    {
        const float step = 5;
        return (from section in network.Sections
                from count in Enumerable.Range(0, (int)((section.To - section.From) / step) + 1)
                let along = section.From + count * step
                select new OnRoad(section, along, Vector2.Distance(section.Curve.At(along).Position, place))).OrderBy(static road => road.Away);
    }

    private bool IsOpen(OnRoad road, Vector2 place)
    {
        // Whoever is so near may stand in a doorway.
        const float there = 2;
        var at = road.Section.Curve.At(road.Along).Position;
        for (var away = there; away < road.Away; away += 0.5f)
            if (IsBuilt?.Invoke(Vector2.Lerp(place, at, away / road.Away)) == true) return false;
        return IsOnThisSide(road, place);
    }

    private bool IsOnThisSide(OnRoad road, Vector2 place) => AreaAt is null || AreaAt(road.Section.Curve.At(road.Along).Position) == AreaAt(place);

    private OnRoad Locate(Vector2 point, Func<Road, bool>? allowed)
    {
        var best = new OnRoad(network.Sections[0], network.Sections[0].From, float.MaxValue);
        foreach (var (road, curve) in network.Roads)
        {
            if (allowed?.Invoke(road) == false)
                continue;
            var (along, away) = curve.Nearest(point);
            if (away >= best.Away)
                continue;
            foreach (var section in network.Sections)
            {
                if (section.Curve != curve)
                    continue;
                var at = along < section.From - 0.01f ? along + curve.Length : along;
                if (at <= section.To + 0.01f && at >= section.From - 0.01f)
                {
                    best = new OnRoad(section, at, away);
                    break;
                }
            }
        }
        return best;
    }

    /// <param name="best">A longer way is not worth it: then there is none.</param>
    private (List<Junction> Junctions, List<Section> Sections, float Cost) Search(OnRoad from, OnRoad to, float best)
    {
        var cost = new Dictionary<Junction, float>();
        var cameBy = new Dictionary<Junction, (Junction From, Section By)>();
        var open = new PriorityQueue<Junction, float>();
        var goal = to.Section.Curve.At(to.Along).Position;
        Offer(from.Section.Start, Cost(from.Section, from.Section.From, from.Along), null, null);
        Offer(from.Section.End, Cost(from.Section, from.Along, from.Section.To), null, null);
        Junction? last = null;
        while (open.TryDequeue(out var junction, out var promise) && promise < best)
        {
            if (junction == to.Section.Start || junction == to.Section.End)
            {
                var (fromStart, fromEnd) = (Cost(to.Section, to.Section.From, to.Along), Cost(to.Section, to.Along, to.Section.To));
                var rest = junction == to.Section.Start ? fromStart : fromEnd;
                if (junction == to.Section.Start && junction == to.Section.End)
                    rest = MathF.Min(rest, fromEnd);
                if (cost[junction] + rest < best)
                    (best, last) = (cost[junction] + rest, junction);
            }
            foreach (var arm in junction.Arms)
                Offer(arm.Other, cost[junction] + Cost(arm.Section, arm.Section.From, arm.Section.To), junction, arm.Section);
        }
        var junctions = new List<Junction>();
        var sections = new List<Section>();
        for (var at = last; at is not null;)
        {
            junctions.Add(at);
            if (!cameBy.TryGetValue(at, out var step))
                break;
            sections.Add(step.By);
            at = step.From;
        }
        junctions.Reverse();
        sections.Reverse();
        return (junctions, sections, best);

        void Offer(Junction junction, float total, Junction? previous, Section? by)
        {
            if (cost.TryGetValue(junction, out var known) && known <= total)
                return;
            cost[junction] = total;
            if (previous is not null)
                cameBy[junction] = (previous, by!);
            else
                cameBy.Remove(junction);
            open.Enqueue(junction, total + Vector2.Distance(junction.Middle, goal));
        }
    }
}
