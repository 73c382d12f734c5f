using Clipper2Lib;
using Engine.Physics;

namespace Game.World;

/// <summary>Unseen walls where the world ends: along the water and round the map.</summary>
/// <param name="ForPeople">Where the land ends, if cars may go further.</param>
public sealed record Edges(BoxesCollider.Box[] ForAll, BoxesCollider.Box[] ForPeople)
{
    /// <summary>Whatever runs against them meets water or nothing at all, and takes no harm.</summary>
    public const string Tag = "Edge of the world";

    private const float Thickness = 0.6f, Height = 14, Below = 4;

    public static Edges Of(CityPlan plan)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        var land = Outlines.Common(plan.Ground.Land, Outlines.Rectangle(west, north, east, south));
        return plan.Layout.Surf == 0
            ? new(Along(land, plan.Heights), [])
            : new(Along(Outlines.Union(land, Surf(plan)), plan.Heights), Along(land, plan.Heights));
    }

    /// <summary>The water off the beaches, wide enough to slow down a car that comes at full speed.</summary>
    private static PathsD Surf(CityPlan plan)
    {
        var (layout, reach) = (plan.Layout, plan.Layout.Surf);
        var (west, north, east, south) = layout.Bounds;
        var beaches = new List<List<Vector2>> { new() };
        foreach (var point in layout.Coast)
            if (point.Beach > 0)
                beaches[^1].Add(new(point.X, point.Z));
            else if (beaches[^1].Count > 0)
                beaches.Add([]);
        var water = Outlines.Union(beaches.Where(static beach => beach.Count > 1).Select(beach => Outlines.Strip(beach, 2 * reach, closed: false)));
        return Outlines.Common(
            Outlines.Without(water, plan.Ground.Land),
            Outlines.Rectangle(west - reach, north, east, south + reach));
    }

    private static BoxesCollider.Box[] Along(PathsD outline, HeightField heights)
    {
        var boxes = new List<BoxesCollider.Box>();
        foreach (var path in Outlines.Simplify(outline, 0.3))
            for (int i = 0, j = path.Count - 1; i < path.Count; j = i++)
            {
                Vector2 a = new((float)path[j].x, (float)path[j].y), b = new((float)path[i].x, (float)path[i].y);
                Vector2 middle = (a + b) / 2, way = b - a;
                if (way.Length() < 0.01f)
                    continue;
                // Between its ends there may be a mountain.
                var (lowest, highest) = (float.MaxValue, float.MinValue);
                for (var along = 0f; along < way.Length() + HeightField.Cell; along += HeightField.Cell)
                {
                    var at = a + way * MathF.Min(1, along / way.Length());
                    var height = heights.At(at.X, at.Y);
                    (lowest, highest) = (MathF.Min(lowest, height), MathF.Max(highest, height));
                }
                var centre = new Vector3(middle.X, (lowest + highest + Height) / 2 - Below, middle.Y);
                var size = new Vector3(way.Length() + Thickness, highest - lowest + Height, Thickness);
                boxes.Add(new(centre, size, MathF.Atan2(-way.Y, way.X)));
            }
        return [.. boxes];
    }
}
