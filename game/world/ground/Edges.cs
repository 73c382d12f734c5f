using Engine.Physics;

namespace Game.World;

/// <summary>Unseen walls where the world ends: along the water and round the map.</summary>
public static class Edges
{
    /// <summary>Whatever runs against them meets water or nothing at all, and takes no harm.</summary>
    public const string Tag = "Edge of the world";

    private const float Thickness = 0.6f, Height = 14, Below = 4;

    public static BoxesCollider.Box[] Of(CityPlan plan)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        var reachable = Outlines.Common(plan.Ground.Land, Outlines.Rectangle(west, north, east, south));
        var boxes = new List<BoxesCollider.Box>();
        foreach (var path in Outlines.Simplify(reachable, 0.3))
            for (int i = 0, j = path.Count - 1; i < path.Count; j = i++)
            {
                Vector2 a = new((float)path[j].x, (float)path[j].y), b = new((float)path[i].x, (float)path[i].y);
                Vector2 middle = (a + b) / 2, way = b - a;
                if (way.Length() < 0.01f)
                    continue;
                var ground = MathF.Min(plan.Heights.At(a.X, a.Y), plan.Heights.At(b.X, b.Y));
                boxes.Add(new(new Vector3(middle.X, ground + Height / 2 - Below, middle.Y), new Vector3(way.Length() + Thickness, Height + MathF.Abs(plan.Heights.At(a.X, a.Y) - plan.Heights.At(b.X, b.Y)) * 2, Thickness),
                    MathF.Atan2(-way.Y, way.X)));
            }
        return [.. boxes];
    }
}
