/*
 * Turns roads, yards and parking places into flat polygons for paint, wear and joints, in ground
 * coordinates where a path's y is the world's z. Shapes that follow a road are given as a distance
 * along its curve and an offset aside from the middle; Solid, Dashes and Bar place them through
 * Curve.Beside, and each ring ends in Close, which settles its winding. Shapes on yards and
 * parking places are rectangles put together through Outlines instead. The public methods share no
 * state: each fills and returns a collection of its own.
 */
using Clipper2Lib;

namespace Game.World;

/// <summary>White paint on the roads: lane lines, edges, crossings and stop lines.</summary>
static class Markings
{
    /// <summary>
    /// Width in metres of a painted line where the caller of Solid names no other, and of all
    /// dashes.
    /// </summary>
    private const float Line = 0.16f;

    public static PathsD On(RoadNetwork network)
    {
        var marks = new PathsD();
        foreach (var section in network.Sections)
        {
            if (section.Road.Kind is RoadKind.Alley or RoadKind.Track)
                continue;
            // Paint keeps 1 m clear of the trimmed ends. On a short section to may fall below
            // from; Solid and Dashes then draw nothing.
            float from = section.From + section.StartTrim + 1, to = section.To - section.EndTrim - 1;
            var lanes = section.Road.LanesEachWay;
            // Half a metre is left over at each kerb: a road 15 m wide with two lanes each way has
            // lanes of 3.5 m.
            var width = (section.Road.Width - 1) / (2 * lanes);
            if (lanes > 1)
            {
                // A double line: two strips 0.16 wide at 0.17 either side of the middle leave 0.18
                // m of asphalt between them.
                Solid(marks, section.Curve, from, to, -0.17f);
                Solid(marks, section.Curve, from, to, 0.17f);
                for (var lane = 1; lane < lanes; lane++)
                {
                    Dashes(marks, section.Curve, from, to, lane * width, 3, 6);
                    Dashes(marks, section.Curve, from, to, -lane * width, 3, 6);
                }
                Solid(marks, section.Curve, from, to, section.Road.Width / 2 - 0.45f);
                Solid(marks, section.Curve, from, to, -section.Road.Width / 2 + 0.45f);
            }
            else
                Dashes(marks, section.Curve, from, to, 0, 2.5f, 4.5f);
        }
        foreach (var junction in network.Junctions)
            if (junction.Arms.Count > 2)
                foreach (var arm in junction.Arms)
                    if (arm.Section.Road.Kind is RoadKind.Street or RoadKind.Avenue || junction.HasLights)
                        Crossing(marks, arm, junction.HasLights);
        return marks;
    }

    /// <summary>Patches where the asphalt was opened and closed again, and manholes.</summary>
    public static PathsD Wear(RoadNetwork network)
    {
        var wear = new PathsD();
        foreach (var section in network.Sections)
        {
            if (section.Road.Kind is RoadKind.Alley or RoadKind.Track)
                continue;
            // Seeded by the section, so its patches come out the same each time. The draws follow
            // one sequence: adding or moving one changes those after it.
            var random = new Random(section.Index);
            var half = section.Road.Width / 2 - 1;
            // Starting 6 m or more before the end leaves room for the longest patch, which stays
            // just under 6 m.
            for (var along = section.From + 4 + random.NextSingle() * 20; along < section.To - 6; along += 9 + random.NextSingle() * 34)
            {
                var aside = (random.NextSingle() * 2 - 1) * half;
                // One in three is a round manhole, the others are patches up to 2.4 m wide.
                if (random.Next(3) == 0)
                    Round(wear, section.Curve.Beside(along, aside), 0.42f);
                else
                    Bar(wear, section.Curve, along, along + 1 + random.NextSingle() * 5, aside, 0.8f + random.NextSingle() * 1.6f);
            }
        }
        return wear;
    }

    /// <summary>Where wheels have polished and darkened the asphalt, lane by lane.</summary>
    public static PathsD Lanes(RoadNetwork network)
    {
        var worn = new PathsD();
        foreach (var section in network.Sections)
        {
            if (section.Road.Kind is RoadKind.Alley or RoadKind.Track)
                continue;
            var lanes = 2 * section.Road.LanesEachWay;
            var width = (section.Road.Width - 1) / lanes;
            // Two tracks per lane, counted from one edge to the other; wheel / 2 is the lane, in
            // whole numbers. On a road 15 m wide with two lanes each way, wheel 0 lies at 3.5 *
            // -1.5 - 0.8 = -6.05 and wheel 1 at -4.45.
            for (var wheel = 0; wheel < 2 * lanes; wheel++)
                Solid(worn, section.Curve, section.From + section.StartTrim, section.To - section.EndTrim,
                    width * (wheel / 2 - lanes / 2 + 0.5f) + (wheel % 2 == 0 ? -0.8f : 0.8f), 0.55f);
        }
        return worn;
    }

    /// <summary>The joints between the slabs of a concrete yard.</summary>
    public static PathsD Joints(Patch yard)
    {
        const float slab = 6, joint = 0.14f;
        // The corners of the bounding box, taken per axis. The outline needs at least one point,
        // since Aggregate throws on an empty one.
        var (low, high) = (yard.Outline.Aggregate(Vector2.Min), yard.Outline.Aggregate(Vector2.Max));
        var lines = new PathsD();
        // Joints lie on a grid fixed to the world, not to the yard, so neighbouring yards line up.
        // From low.X = 10 the first is at 12.5, the next at 18.5.
        for (var x = MathF.Ceiling(low.X / slab) * slab + 0.5f; x < high.X; x += slab)
            lines.AddRange(Outlines.Rectangle(x, low.Y, x + joint, high.Y));
        for (var z = MathF.Ceiling(low.Y / slab) * slab + 0.5f; z < high.Y; z += slab)
            lines.AddRange(Outlines.Rectangle(low.X, z, high.X, z + joint));
        return Outlines.Common(lines, Outlines.Of(yard.Outline));
    }

    /// <summary>Slabs that were poured in another year than their neighbours: every so many of them.</summary>
    public static PathsD Slabs(Patch yard, int oneIn, int year)
    {
        const float slab = 6;
        var (low, high) = (yard.Outline.Aggregate(Vector2.Min), yard.Outline.Aggregate(Vector2.Max));
        var slabs = new PathsD();
        // Starts from the slab that contains the low corner, so slabs cut by the yard's edge are
        // considered too.
        for (var column = (int)MathF.Floor(low.X / slab); column * slab < high.X; column++)
            for (var row = (int)MathF.Floor(low.Y / slab); row * slab < high.Y; row++)
                if ((uint)HashCode(column, row, year) % oneIn == 0)
                    slabs.AddRange(Outlines.Rectangle(column * slab + 0.64f, row * slab + 0.64f, (column + 1) * slab + 0.5f, (row + 1) * slab + 0.5f));
        return Outlines.Common(slabs, Outlines.Of(yard.Outline));

        static int HashCode(int column, int row, int year)
        {
            var mixed = (column * 73856093) ^ (row * 19349663) ^ (year * 83492791);
            return mixed ^ (mixed >> 13) ^ (mixed >> 7);
        }
    }

    /// <summary>A row of bays painted on a yard, open at one end: where containers, lorries or cars belong.</summary>
    public static PathsD Bays(Bays bays)
    {
        const float line = 0.16f;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bays.HeadingDegrees));
        // Heading 0 looks north, towards smaller z, with east on the right; heading 90 looks east
        // with south on the right.
        Vector2 ahead = new(sin, -cos), right = new(cos, sin), start = new(bays.X, bays.Z);
        var lines = new PathsD();
        // Runs to Count inclusive, as a row of bays needs one line more than it has bays.
        for (var i = 0; i <= bays.Count; i++)
            lines.AddRange(Outlines.Of(Outlines.Turned(start + right * (i * bays.Width) + ahead * (bays.Depth / 2), ahead, line, bays.Depth)));
        // Closes the row at its start. The extra line width covers the outer halves of the end
        // lines: five bays of 3 m take 15.16 m.
        lines.AddRange(Outlines.Of(Outlines.Turned(start + right * (bays.Count * bays.Width / 2), ahead, bays.Count * bays.Width + line, line)));
        return Outlines.Union(lines);
    }

    /// <summary>Room for one car between two lines, and before it a P for who comes from the road.</summary>
    public static PathsD Bay(Place place)
    {
        Vector2 middle = new(place.Position.X, place.Position.Z), ahead = new(place.Forward.X, place.Forward.Z), right = new(place.Right.X, place.Right.Z);
        // The last two bars of the union are the stem and the filled bowl of the P, and the bar
        // taken away afterwards hollows the bowl. The stem is to the right and the bowl nearer the
        // middle, so the letter reads properly for someone facing against the place's forward
        // direction.
        return Outlines.Without(
            Outlines.Union(Bar(-1.6f, 0, 0.12f, 5.6f), Bar(1.6f, 0, 0.12f, 5.6f), Bar(0.26f, 2.6f, 0.14f, 0.9f), Bar(-0.02f, 2.4f, 0.6f, 0.5f)),
            Bar(-0.02f, 2.4f, 0.36f, 0.24f));

        PathsD Bar(float aside, float forward, float width, float length) =>
            Outlines.Of(Outlines.Turned(middle + right * aside + ahead * forward, ahead, width, length));
    }

    public static PathsD Ruts((Road Road, Curve Curve) track)
    {
        var ruts = new PathsD();
        // Two pairs of ruts, 1.6 m between the wheels of each. A track of 100 m is cut at 40 and
        // 80; a last piece under 4 m is dropped by Solid.
        foreach (var aside in (float[])[-2.9f, -1.3f, 1.3f, 2.9f])
            for (var along = 0f; along < track.Curve.Length - 1; along += 40)
                Solid(ruts, track.Curve, along, MathF.Min(along + 40, track.Curve.Length), aside, 0.42f);
        return ruts;
    }

    private static void Round(PathsD marks, Vector2 middle, float radius)
    {
        var ring = new PathD();
        for (var i = 0; i < 10; i++)
            Add(ring, middle + radius * new Vector2(MathF.Cos(i * MathF.Tau / 10), MathF.Sin(i * MathF.Tau / 10)));
        Close(marks, ring);
    }

    private static void Crossing(PathsD marks, Arm arm, bool stopLine)
    {
        var section = arm.Section;
        if (section.Road.Kind is RoadKind.Alley or RoadKind.Track || section.Length < 45)
            return;
        // sign points away from the junction along the curve: forwards from the section's start,
        // backwards from its end.
        float edge = section.Road.Width / 2 - 0.7f, sign = arm.AtStart ? 1 : -1;
        // The stripes begin 2.6 m inside the trimmed end and run 2.4 m outwards, stopping 0.2 m
        // short of it.
        var at = (arm.AtStart ? section.From : section.To) + sign * (arm.Trim - 2.6f);
        for (var aside = -edge + 0.25f; aside < edge; aside += 1.05f)
            Bar(marks, section.Curve, at, at + sign * 2.4f, aside, 0.5f);
        if (stopLine)
        {
            // Cars arrive on the right of their direction, which runs towards the junction.
            var ahead = at + sign * 3.1f;
            // Covers one half of the road, 0.7 m beyond the stripes. At a section's end sign is
            // -1, which puts the line on the positive side.
            Bar(marks, section.Curve, ahead, ahead + sign * 0.4f, -sign * edge / 2, edge - 0.3f);
        }
    }

    private static void Dashes(PathsD marks, Curve curve, float from, float to, float aside, float length, float gap)
    {
        // A dash that would reach the end is left out whole: 20 m with dashes of 2.5 and gaps of
        // 4.5 get three, at 0, 7 and 14.
        for (var at = from; at + length < to; at += length + gap)
            Bar(marks, curve, at, at + length, aside, Line);
    }

    private static void Solid(PathsD marks, Curve curve, float from, float to, float aside, float width = Line)
    {
        if (to - from < 4)
            return;
        // Pieces shorter than 4 m let the band follow bends: 10 m gives 3 steps and a ring of 8
        // points, out along one side and back along the other.
        var steps = (int)((to - from) / 4) + 1;
        var band = new PathD(2 * steps + 2);
        for (var i = 0; i <= steps; i++)
            Add(band, curve.Beside(from + (to - from) * i / steps, aside - width / 2));
        for (var i = steps; i >= 0; i--)
            Add(band, curve.Beside(from + (to - from) * i / steps, aside + width / 2));
        Close(marks, band);
    }

    /// <summary>
    /// Has points at its two ends alone, so it cuts straight across a bend; meant for short marks.
    /// from may exceed to, as in Crossing, because Close puts the winding right.
    /// </summary>
    private static void Bar(PathsD marks, Curve curve, float from, float to, float aside, float width)
    {
        var bar = new PathD(4);
        Add(bar, curve.Beside(from, aside - width / 2));
        Add(bar, curve.Beside(to, aside - width / 2));
        Add(bar, curve.Beside(to, aside + width / 2));
        Add(bar, curve.Beside(from, aside + width / 2));
        Close(marks, bar);
    }

    private static void Add(PathD path, Vector2 point) => path.Add(new PointD(point.X, point.Y));

    private static void Close(PathsD marks, PathD path)
    {
        // Gives all rings the same winding; under a fill rule that counts windings, opposite ones
        // could cancel out where marks overlap.
        if (!Clipper.IsPositive(path))
            path.Reverse();
        marks.Add(path);
    }
}
