using Engine.Navigation;
using Engine.Physics;

namespace Game.World;

/// <summary>A box that one bumps into, and on which layer.</summary>
public readonly record struct Solid(BoxesCollider.Box Box, int Layer)
{
    /// <summary>The squares of a map on whose middle nobody fits who needs so much room around him and above him. What is no higher than a step is in nobody's way.</summary>
    public IEnumerable<(int Column, int Row)> Squares(WalkGrid grid, float around, float step, float headroom)
    {
        var (sin, cos) = MathF.SinCos(Box.Yaw);
        var half = Box.Size / 2;
        var reach = new Vector3(new Vector2(half.X, half.Z).Length() + around);
        var (firstColumn, firstRow) = grid.CellOf(Box.Center - reach);
        var (lastColumn, lastRow) = grid.CellOf(Box.Center + reach);
        for (var row = Math.Max(0, firstRow); row <= lastRow && row < grid.Rows; row++)
            for (var column = Math.Max(0, firstColumn); column <= lastColumn && column < grid.Columns; column++)
            {
                if (grid[column, row] == 0) continue;
                var middle = grid.MiddleOf(column, row);
                var (east, up, south) = (middle.X - Box.Center.X, middle.Y - Box.Center.Y, middle.Z - Box.Center.Z);
                var beside = new Vector2(MathF.Max(MathF.Abs(east * cos - south * sin) - half.X, 0), MathF.Max(MathF.Abs(east * sin + south * cos) - half.Z, 0));
                if (beside.LengthSquared() < around * around && up + step < half.Y && up + headroom > -half.Y) yield return (column, row);
            }
    }
}

/// <summary>What is solid in a city, apart from its ground. Whoever touches it and whoever plans a way round it asks here.</summary>
public static class Solids
{
    public static Solid Of(House house) => new(new(
        new Vector3(house.Middle.X, house.Floor + house.Storeys * House.Storey / 2 - 1, house.Middle.Y),
        new Vector3(house.Width, house.Storeys * House.Storey + 2, house.Length), house.Yaw), GameLayers.World);

    public static IEnumerable<Solid> Of(Part part, Prop prop)
    {
        foreach (var (middle, size) in part.Colliders)
        {
            var box = new BoxesCollider.Box(Vector3.Transform(middle, prop.Pose), new Vector3(size.X * prop.Stretch, size.Y, size.Z) * prop.Scale, prop.Yaw);
            yield return new Solid(box, LayerOf(part, box.Size));
        }
    }

    /// <summary>Cameras keep on this side of a container, or of a cabin in a shop, but let a lamp post pass.</summary>
    public static int LayerOf(Part part, Vector3 size)
    {
        if (IsLight(part, size)) return GameLayers.Furniture;
        var wide = part.Category == "building" ? 1.2f : 2;
        return size.Y > 1.2f && MathF.Max(size.X, size.Z) > wide ? GameLayers.World : GameLayers.Prop;
    }

    /// <summary>A well, a tent or a slide is a thing of the yards too, but nothing that one drives through.</summary>
    private static bool IsLight(Part part, Vector3 size) => part.Category is "pot" or "sign" or "furniture" or "bush" or "hedge" or "grass"
        || part.Category is "prop" or "camp" && size.Y < 0.8f;
}
