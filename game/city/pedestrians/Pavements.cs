/*
 * Builds the net of walks that strollers follow. GraphOf lays points along both sides of each road
 * section, keeps every walkable side as two opposite walks tied by Back, and joins the end of one
 * walk to the start of another with a short curve from Corner. Curves are pavements too: a walk's
 * Next holds curves, or its own Back at a dead end, and a curve's Next holds one walk. The
 * returned list has only the walks; curves are reached through Next.
 */
using Game.World;

namespace Game.City;

/// <summary>A walk along one side of a street, or round the corner to the next.</summary>
public sealed class Pavement(Vector3[] points) : Way(points)
{
    public List<Pavement> Next { get; } = [];

    /// <summary>The same walk the other way.</summary>
    public Pavement? Back { get; private set; }

    /// <summary>Every pavement of the city on which two people can pass each other, joined up round the corners.</summary>
    public static List<Pavement> GraphOf(CityPlan plan)
    {
        const float step = 3, cornerReach = 16;
        var walks = new List<Pavement>();
        foreach (var section in plan.Roads.Sections)
        {
            float from = section.From + section.StartTrim, to = section.To - section.EndTrim;
            if (section.Road.PavementWidth < 3 || to - from < 10) continue;
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                var aside = side * section.Road.WalkAside;
                // Rounding up keeps the points less than a step apart with both ends included: 10
                // metres give 4 pieces of 2.5 and 5 points.
                var count = (int)((to - from) / step) + 1;
                var points = new Vector3[count + 1];
                for (var i = 0; i <= count; i++)
                {
                    var at = section.Curve.Beside(from + (to - from) * i / count, aside);
                    points[i] = plan.OnGround(at.X, at.Y);
                }
                // One blocked point drops this side of the section in both directions; it is not
                // cut into shorter walks.
                if (!Array.TrueForAll(points, point => IsWalkable(plan, point))) continue;
                walks.Add(new Pavement(points));
                walks.Add(new Pavement([.. points.Reverse()]));
                (walks[^1].Back, walks[^2].Back) = (walks[^2], walks[^1]);
            }
        }
        var corners = new Dictionary<(Pavement From, Pavement To), Pavement>();
        foreach (var walk in walks)
        {
            foreach (var other in walks)
                if (other != walk.Back && Vector3.Distance(walk.Points[^1], other.Points[0]) is > 0.5f and < cornerReach && Corner(plan, walk, other) is { } corner)
                {
                    walk.Next.Add(corner);
                    corner.Next.Add(other);
                    corners[(walk, other)] = corner;
                }
            if (walk.Next.Count == 0) walk.Next.Add(walk.Back!);
        }
        // The way back round a corner leads from to.Back to from.Back. Back stays null if that
        // curve was refused.
        foreach (var ((from, to), corner) in corners) corner.Back = corners.GetValueOrDefault((to.Back!, from.Back!));
        return walks;
    }

    private static Pavement? Corner(CityPlan plan, Pavement from, Pavement to)
    {
        const int pieces = 6;
        Vector3 a = from.Points[^1], b = to.Points[0], wayA = from.At(from.Length).Direction, wayB = to.At(0).Direction;
        // Both walks go on to where they would meet; nearly parallel ones meet in the middle.
        var cross = wayA.X * wayB.Z - wayA.Z * wayB.X;
        var meeting = (a + b) / 2;
        if (MathF.Abs(cross) > 0.2f)
        {
            // How far beyond a the two lines cross. With a (0, 0) going along X and b (4, 3) going
            // along Z, cross is 1, along is 4 and they meet at (4, 0). A negative value lies
            // behind the walker.
            var along = ((b.X - a.X) * wayB.Z - (b.Z - a.Z) * wayB.X) / cross;
            if (along is < 0 or > 16) return null;
            meeting = a + wayA * along;
        }
        var points = new Vector3[pieces + 1];
        for (var i = 0; i <= pieces; i++)
        {
            var t = (float)i / pieces;
            var point = Vector3.Lerp(Vector3.Lerp(a, meeting, t), Vector3.Lerp(meeting, b, t), t);
            points[i] = plan.OnGround(point.X, point.Z);
            if (!IsWalkable(plan, points[i])) return null;
        }
        return new Pavement(points);
    }

    /// <summary>The mouth of an alley may be crossed, a street may not.</summary>
    private static bool IsWalkable(CityPlan plan, Vector3 point) =>
        plan.SurfaceAt(point.X, point.Z) is not (GroundKind.Asphalt or GroundKind.Marking or GroundKind.Water) && !plan.Plots.IsBuilt(new(point.X, point.Z));
}
