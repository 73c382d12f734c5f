/*
 * Turns road curves into a graph of junctions and sections, and that graph into directed lanes
 * that cars follow. The constructor of RoadNetwork looks for crossings, merges those that lie
 * close together, cuts the roads into sections there, and then gives each junction its arms,
 * trims, phases and lights. LayLanes must come after that: it reads the arms and trims, lays lanes
 * along the sections and joins them through Next with curved lanes across the junctions. An Index
 * is the object's place in the network's list, so removing or reordering entries would break it.
 */
namespace Game.World;

/// <summary>Where roads meet or end.</summary>
public sealed class Junction(int index, Vector2 middle)
{
    public int Index { get; } = index;
    public Vector2 Middle { get; } = middle;
    public List<Arm> Arms { get; } = [];
    public bool HasLights { get; set; }
    /// <summary>
    /// Holds only once Arrange has filled Arms. A loop that leaves and reaches the same junction
    /// gives it two arms, so that is no dead end.
    /// </summary>
    public bool IsDeadEnd => Arms.Count == 1;
}

/// <summary>A section as seen from a junction. Arms of the same phase have green together.</summary>
public sealed record Arm(Section Section, bool AtStart, Vector2 Outward, float Trim)
{
    /// <summary>
    /// Part of the record's equality and hash code, so it must not change while the arm is a
    /// dictionary key, as it is in LayLanes.
    /// </summary>
    public int Phase { get; set; }
    public Junction Other => AtStart ? Section.End : Section.Start;

    /// <summary>Where a traffic light stands for those who arrive by this arm, and the way they are going.</summary>
    public (Vector2 Position, Vector2 Direction) LightPost
    {
        get
        {
            // The post stands 0.6 m outside the junction's share of the section: with From 100 and
            // Trim 10 at the start, that is 110.6 along the curve.
            var along = AtStart ? Section.From + Trim + 0.6f : Section.To - Trim - 0.6f;
            var kerb = Section.Road.Width / 2 + 0.7f;
            // Those who arrive at the section's start drive against the curve, so the sideways
            // distance changes its sign to keep the post on the same side of the driver.
            return (Section.Curve.Beside(along, AtStart ? -kerb : kerb), -Outward);
        }
    }
}

/// <summary>A piece of road between two junctions.</summary>
public sealed class Section(int index, Road road, Curve curve, float from, float to, Junction start, Junction end)
{
    public int Index { get; } = index;
    public Road Road { get; } = road;
    public Curve Curve { get; } = curve;

    /// <summary>Distances along the road's curve; To is beyond the curve's length where a closed road passes its start.</summary>
    public float From { get; } = from;
    public float To { get; } = to;
    public Junction Start { get; } = start;
    public Junction End { get; } = end;
    public float Length => To - From;

    /// <summary>How much of each end belongs to the junction there.</summary>
    public float StartTrim { get; set; }
    /// <summary>
    /// Set by Arrange for the junction at that end; LayLanes leaves both trims out of the section's
    /// lanes, and lanes across the junction bridge the gap.
    /// </summary>
    public float EndTrim { get; set; }
}

/// <summary>A line that a car follows: along a section, or across a junction from one section to another.</summary>
public sealed class Lane(int index, Vector3[] points, Section section, Junction? across, Arm? entersBy) : Way(points)
{
    public int Index { get; } = index;
    public Section Section { get; } = section;

    /// <summary>The junction that this lane crosses; none for a lane along a section.</summary>
    public Junction? Across { get; } = across;

    /// <summary>The arm whose light and right of way count at the end of a section's lane.</summary>
    public Arm? EntersBy { get; } = entersBy;
    /// <summary>
    /// A lane along a section gets one entry for each way across the junction at its end; a lane
    /// across a junction gets just the lane it leads into.
    /// </summary>
    public List<Lane> Next { get; } = [];
    /// <summary>
    /// Section is the one being entered when the lane crosses a junction, so the limit there is
    /// that road's, but at most 30: 50 becomes 30, while 20 stays 20.
    /// </summary>
    public float SpeedLimitKmh => Across is null ? Section.Road.SpeedLimitKmh : MathF.Min(30, Section.Road.SpeedLimitKmh);
}

/// <summary>All roads with their junctions and lanes. Cars keep to the right.</summary>
public sealed class RoadNetwork
{
    /// <summary>
    /// Used for two measures: straight distance when crossings are merged into one junction, and
    /// distance along the road when an open end looks for a stop nearby.
    /// </summary>
    private const float JunctionReach = 15;

    public IReadOnlyList<(Road Road, Curve Curve)> Roads { get; }
    public List<Junction> Junctions { get; } = [];
    public List<Section> Sections { get; } = [];
    public List<Lane> Lanes { get; } = [];

    public RoadNetwork(IReadOnlyList<(Road Road, Curve Curve)> roads)
    {
        Roads = roads;
        var stops = new List<(float Along, Junction Junction)>[roads.Count];
        for (var i = 0; i < stops.Length; i++)
            stops[i] = [];
        foreach (var (a, alongA, b, alongB, point) in Crossings(roads))
        {
            // A crossing within reach joins the first such junction, whose middle stays where its
            // first crossing was. This also absorbs a crossing reported twice by neighbouring
            // pieces of a curve.
            var junction = Junctions.Find(j => Vector2.Distance(j.Middle, point) < JunctionReach);
            if (junction is null)
                Junctions.Add(junction = new Junction(Junctions.Count, point));
            AddStop(stops[a], alongA, junction);
            AddStop(stops[b], alongB, junction);
        }
        for (var i = 0; i < roads.Count; i++)
            Divide(roads[i].Road, roads[i].Curve, stops[i]);
        // Arrange searches all sections for those that touch its junction, so every road must be
        // divided first.
        foreach (var junction in Junctions)
            Arrange(junction);
    }

    public Curve Curve(string road)
    {
        foreach (var (candidate, curve) in Roads)
            if (candidate.Name == road)
                return curve;
        throw new KeyNotFoundException($"The plan has no road named '{road}'.");
    }

    /// <summary>Builds the curves, letting loose ends join the roads drawn before them.</summary>
    public static List<(Road Road, Curve Curve)> Trace(IEnumerable<Road> roads)
    {
        const float reach = 16;
        var traced = new List<(Road Road, Curve Curve)>();
        foreach (var road in roads)
        {
            // The ends may be moved below; the copy keeps the road's own points as they were.
            var points = (Vector2[])road.Points.Clone();
            if (!road.Closed)
                foreach (var end in (int[])[0, points.Length - 1])
                {
                    // With no curve in reach, FirstOrDefault gives an empty tuple whose Curve is
                    // null, and the end stays where it is.
                    var joined = traced.Select(other => (other.Curve, Hit: other.Curve.Nearest(points[end])))
                        .Where(other => other.Hit.Away < reach).OrderBy(other => other.Hit.Away).FirstOrDefault();
                    if (joined.Curve is not null)
                        points[end] = joined.Curve.At(joined.Hit.Along).Position;
                }
            // World is spelled out because the method Curve of this class hides the type's name in
            // an expression.
            traced.Add((road, World.Curve.Through(points, road.Closed)));
        }
        return traced;
    }

    private static void AddStop(List<(float Along, Junction Junction)> stops, float along, Junction junction)
    {
        // The first distance counts. A second stop at the same junction would cut off a section
        // that merely runs from the junction back to itself.
        if (!stops.Exists(stop => stop.Junction == junction))
            stops.Add((along, junction));
    }

    private void Divide(Road road, Curve curve, List<(float Along, Junction Junction)> stops)
    {
        if (!road.Closed)
        {
            // An end gets its own junction unless a stop lies within reach along the road. With a
            // crossing at 10 m there is none at 0, and the sections begin at 10.
            foreach (var along in (float[])[0, curve.Length])
                if (!stops.Exists(stop => MathF.Abs(stop.Along - along) < JunctionReach))
                {
                    var end = new Junction(Junctions.Count, curve.At(along).Position);
                    Junctions.Add(end);
                    stops.Add((along, end));
                }
        }
        // Crossings arrive in the order they were found and ends come last, but sections need
        // neighbouring stops.
        stops.Sort((a, b) => a.Along.CompareTo(b.Along));
        for (var i = 1; i < stops.Count; i++)
            Add(stops[i - 1].Along, stops[i].Along, stops[i - 1].Junction, stops[i].Junction);
        // Closes the ring: stops at 40 and 250 on a curve of 300 m give sections 40–250 and
        // 250–340. A single stop gives one section that starts and ends at the same junction.
        if (road.Closed && stops.Count > 0)
            Add(stops[^1].Along, stops[0].Along + curve.Length, stops[^1].Junction, stops[0].Junction);

        void Add(float from, float to, Junction start, Junction end) =>
            Sections.Add(new Section(Sections.Count, road, curve, from, to, start, end));
    }

    private void Arrange(Junction junction)
    {
        var meeting = new List<(Section Section, bool AtStart, Vector2 Outward)>();
        foreach (var section in Sections)
        {
            // Both ends are tested on their own, so a loop yields two arms. The direction is taken
            // 8 m into the section and turned to point away from the junction.
            if (section.Start == junction)
                meeting.Add((section, true, section.Curve.At(section.From + 8).Direction));
            if (section.End == junction)
                meeting.Add((section, false, -section.Curve.At(section.To - 8).Direction));
        }
        foreach (var (section, atStart, outward) in meeting)
        {
            // The junction ends where the other roads' kerbs are out of the way.
            var trim = meeting.Count == 1 ? 4f : 0;
            foreach (var other in meeting)
            {
                // Cosine and sine of the angle between the arms. For a right angle and another
                // road 8 m wide, the trim is 4 / 1 + 3.5 = 7.5 m; sharper angles need more. Nearly
                // parallel arms, within about 21 degrees, are left out, as their small sine would
                // make the trim enormous.
                var cos = Vector2.Dot(outward, other.Outward);
                var sin = MathF.Sqrt(MathF.Max(0.0001f, 1 - cos * cos));
                if (other.Section != section && MathF.Abs(cos) < 0.93f)
                    trim = MathF.Max(trim, (other.Section.Road.Width / 2 + MathF.Max(0, cos) * section.Road.Width / 2) / sin + 3.5f);
            }
            // At most 45% of the length goes to either end, so at least a tenth of the section is
            // left between the trims for its lanes.
            trim = Math.Clamp(trim, 2, MathF.Min(24, section.Length * 0.45f));
            if (atStart)
                section.StartTrim = trim;
            else
                section.EndTrim = trim;
            // Arms roughly in line with the first one, either way, get phase 0 and the others 1:
            // at a plain crossing, opposite arms share their green.
            var first = meeting[0].Outward;
            junction.Arms.Add(new Arm(section, atStart, outward, trim) { Phase = MathF.Abs(Vector2.Dot(outward, first)) > 0.7f ? 0 : 1 });
        }
        junction.HasLights = junction.Arms.Count >= 3
            && junction.Arms.Exists(arm => arm.Section.Road.Kind == RoadKind.Avenue)
            && junction.Arms.TrueForAll(arm => arm.Section.Road.Kind is RoadKind.Ring or RoadKind.Avenue or RoadKind.Street);
    }

    /// <summary>Lays the lanes onto the ground; done once the ground's shape is known.</summary>
    public void LayLanes(Func<Vector2, float> height)
    {
        // Lanes by arm, from the innermost to the outermost, so that a place in these lists is
        // also the lane's number. Calling LayLanes again would add a second set to Lanes.
        var arriving = new Dictionary<Arm, List<Lane>>();
        var leaving = new Dictionary<Arm, List<Lane>>();
        foreach (var junction in Junctions)
            foreach (var arm in junction.Arms)
                (arriving[arm], leaving[arm]) = ([], []);
        foreach (var section in Sections)
        {
            // Arrange made an arm for both ends of every section, so both are found; AtStart tells
            // them apart on a loop.
            var startArm = section.Start.Arms.Find(arm => arm.Section == section && arm.AtStart)!;
            var endArm = section.End.Arms.Find(arm => arm.Section == section && !arm.AtStart)!;
            var middle = section.Curve.Part(section.From + section.StartTrim, section.To - section.EndTrim);
            var lanes = section.Road.LanesEachWay;
            // Half a metre stays free at each edge. A road 15 m wide with two lanes each way has
            // lanes of 3.5 m, with their middles 1.75 and 5.25 m from the road's middle.
            var width = (section.Road.Width - 1) / (2 * lanes);
            for (var lane = 0; lane < lanes; lane++)
            {
                var onward = Aside(middle, (lane + 0.5f) * width);
                var back = Aside(middle, -(lane + 0.5f) * width);
                // The points still run along the curve; reversed, they run the way the cars go,
                // which puts this lane on their right too.
                back.Reverse();
                arriving[endArm].Add(AddLane(onward, section, null, endArm));
                leaving[startArm].Add(Lanes[^1]);
                arriving[startArm].Add(AddLane(back, section, null, startArm));
                leaving[endArm].Add(Lanes[^1]);
            }
        }
        // Needs a second pass, since a turn ends at the first point of a lane that may belong to
        // any section at the junction.
        foreach (var junction in Junctions)
            foreach (var from in junction.Arms)
                for (var i = 0; i < arriving[from].Count; i++)
                    foreach (var to in WaysOn(junction, from, i))
                    {
                        var start = arriving[from][i];
                        // Right turns end in the outer lane, all others in the lane they came from.
                        var end = leaving[to][RightwardsOf(from, to) > 0.5f ? ^1 : Math.Min(i, leaving[to].Count - 1)];
                        var turn = AddLane(Turn(start.Points, end.Points), to.Section, junction, null);
                        start.Next.Add(turn);
                        turn.Next.Add(end);
                    }

        Lane AddLane(List<Vector2> line, Section section, Junction? across, Arm? entersBy)
        {
            var points = new Vector3[line.Count];
            for (var i = 0; i < points.Length; i++)
                points[i] = new Vector3(line[i].X, height(line[i]), line[i].Y);
            Lanes.Add(new Lane(Lanes.Count, points, section, across, entersBy));
            return Lanes[^1];
        }
    }

    /// <summary>Where two lanes arrive, one turns left from the inner and right from the outer, so that no driver cuts across.</summary>
    private static List<Arm> WaysOn(Junction junction, Arm from, int lane)
    {
        // The only way on is back along the same arm. RightwardsOf gives 0 for it, so the turn
        // ends in the lane of the same number.
        if (junction.IsDeadEnd)
            return junction.Arms;
        var others = junction.Arms.FindAll(arm => arm != from);
        var lanes = from.Section.Road.LanesEachWay;
        // Lane 0, the innermost, takes left and straight on; higher lanes take straight on and
        // right. Where nothing fits, as for lane 0 when the only way is right, all other arms are
        // allowed, so the lane still leads on.
        var fitting = others.FindAll(arm => lanes == 1 || (lane == 0 ? RightwardsOf(from, arm) < 0.5f : RightwardsOf(from, arm) > -0.5f));
        return fitting.Count > 0 ? fitting : others;
    }

    /// <summary>1 for a sharp right turn, 0 for straight on, -1 for a sharp left.</summary>
    private static float RightwardsOf(Arm from, Arm to) => Vector2.Dot(World.Curve.RightOf(-from.Outward), to.Outward);

    private static List<Vector2> Aside(List<Vector2> line, float by)
    {
        var moved = new List<Vector2>(line.Count);
        for (var i = 0; i < line.Count; i++)
        {
            // Taken from the point before to the point after, and one-sided at the ends. The line
            // needs two points or more, or the direction has no length to normalize.
            var direction = Vector2.Normalize(line[Math.Min(i + 1, line.Count - 1)] - line[Math.Max(i - 1, 0)]);
            moved.Add(line[i] + World.Curve.RightOf(direction) * by);
        }
        return moved;
    }

    private static List<Vector2> Turn(Vector3[] from, Vector3[] to)
    {
        Vector2 a = Flat(from[^1]), d = Flat(to[0]);
        // A cubic Bézier curve from the end of one lane to the start of the next. Its inner
        // control points continue the first lane's last piece and the second lane's first piece,
        // so the car enters and leaves without a kink.
        var reach = Vector2.Distance(a, d) * 0.4f;
        var b = a + Vector2.Normalize(a - Flat(from[^2])) * reach;
        var c = d - Vector2.Normalize(Flat(to[1]) - d) * reach;
        // For ends 20 m apart, reach is 8 and there are 6 steps, hence 7 points; short turns still
        // get 3 steps.
        var steps = Math.Max(3, (int)(reach / 1.2f));
        var line = new List<Vector2>(steps + 1);
        for (var i = 0; i <= steps; i++)
        {
            float t = (float)i / steps, s = 1 - t;
            line.Add(s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d);
        }
        return line;
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    private static List<(int A, float AlongA, int B, float AlongB, Vector2 Point)> Crossings(IReadOnlyList<(Road Road, Curve Curve)> roads)
    {
        // Pieces are filed in squares by their middles. The middles of two crossing pieces are at
        // most half their summed lengths apart, so looking in neighbouring squares suffices for
        // pieces up to 12 m.
        const float bucket = 12;
        var buckets = new Dictionary<(int, int), List<(int Road, int Point)>>();
        var found = new List<(int, float, int, float, Vector2)>();
        for (var road = 0; road < roads.Count; road++)
        {
            var curve = roads[road].Curve;
            for (var i = 1; i < curve.Points.Length; i++)
            {
                var middle = (curve.Points[i - 1] + curve.Points[i]) / 2 / bucket;
                for (var x = -1; x <= 1; x++)
                    for (var y = -1; y <= 1; y++)
                        if (buckets.TryGetValue(((int)MathF.Floor(middle.X) + x, (int)MathF.Floor(middle.Y) + y), out var near))
                            foreach (var (other, point) in near)
                                if (other != road && Cross(roads[other].Curve, point, curve, i) is var (s, t))
                                {
                                    var along = roads[other].Curve.DistanceOf(point - 1) + s;
                                    found.Add((other, along, road, curve.DistanceOf(i - 1) + t, roads[other].Curve.At(along).Position));
                                }
                // Floor, not a cast, keeps squares on both sides of zero apart: -0.4 belongs to
                // -1, not 0. Filing comes after the search, so a pair of roads is met once, with
                // the earlier road as A.
                var key = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Y));
                if (!buckets.TryGetValue(key, out var list))
                    buckets[key] = list = [];
                list.Add((road, i));
            }
        }
        return found;
    }

    /// <summary>Where two pieces cross, in metres along each; an end that just touches counts.</summary>
    private static (float, float)? Cross(Curve a, int i, Curve b, int j)
    {
        // A share of each piece's length, not metres. On a piece of 5 m, t = 1.2 passes and is
        // clamped to its end at 5 m, while 1.3 is no crossing.
        const float slack = 0.25f;
        Vector2 p = a.Points[i - 1], r = a.Points[i] - p, q = b.Points[j - 1], s = b.Points[j] - q;
        var cross = r.X * s.Y - r.Y * s.X;
        // Parallel or nearly parallel pieces have no single crossing point, and the divisions
        // below would blow up.
        if (MathF.Abs(cross) < 1e-4f)
            return null;
        var t = ((q.X - p.X) * s.Y - (q.Y - p.Y) * s.X) / cross;
        var u = ((q.X - p.X) * r.Y - (q.Y - p.Y) * r.X) / cross;
        if (t < -slack || t > 1 + slack || u < -slack || u > 1 + slack)
            return null;
        return (Math.Clamp(t, 0, 1) * r.Length(), Math.Clamp(u, 0, 1) * s.Length());
    }
}
