using Engine.Navigation;

namespace Game.World;

/// <summary>Where a car fits through, for drivers who do not keep to the lanes. They still prefer the middle of a road.</summary>
public static class DriveSurface
{
    private const float Cell = 2, SteepestNormal = 0.85f, HalfWidth = 1.5f;
    private const byte Road = 1, Edge = 2, Track = 3, Elsewhere = 5;

    public static WalkGrid Of(CityPlan plan)
    {
        var parts = PartCatalogue.Read();
        var (west, north, east, south) = plan.Layout.Bounds;
        var grid = new WalkGrid(west, north, Cell, (int)((east - west) / Cell), (int)((south - north) / Cell)) { Height = plan.HeightAt };
        Parallel.For(0, grid.Rows, row =>
        {
            for (var column = 0; column < grid.Columns; column++) grid[column, row] = CostAt(plan, west + (column + 0.5f) * Cell, north + (row + 0.5f) * Cell);
        });
        foreach (var prop in Furniture.Of(plan, parts, fronts: []))
            if (parts.Find(prop.Part) is { Category: "rock" } rock) Close(grid, rock, prop);
        return grid;
    }

    /// <summary>Rocks lie where the ground alone would let a car through.</summary>
    private static void Close(WalkGrid grid, Part rock, Prop prop)
    {
        foreach (var (middle, size) in rock.Colliders)
        {
            var at = Vector3.Transform(middle, prop.Pose);
            var reach = MathF.Max(size.X, size.Z) / 2 * prop.Scale + HalfWidth;
            var (firstColumn, firstRow) = grid.CellOf(at - new Vector3(reach));
            var (lastColumn, lastRow) = grid.CellOf(at + new Vector3(reach));
            for (var row = Math.Max(0, firstRow); row <= lastRow && row < grid.Rows; row++)
                for (var column = Math.Max(0, firstColumn); column <= lastColumn && column < grid.Columns; column++)
                    if (Vector3.Distance(grid.MiddleOf(column, row) with { Y = 0 }, at with { Y = 0 }) < reach) grid[column, row] = 0;
        }
    }

    private static byte CostAt(CityPlan plan, float x, float z)
    {
        var cost = OnGround(plan.SurfaceAt(x, z));
        if (cost == 0 || plan.Heights.At(x, z) < 0.3f || plan.Heights.Normal(x, z).Y < SteepestNormal) return 0;
        for (var side = 0; side < 8; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.PI / 4);
            var near = new Vector2(x + cos * HalfWidth, z + sin * HalfWidth);
            if (plan.Plots.IsBuilt(near)) return 0;
            var beside = OnGround(plan.SurfaceAt(near.X, near.Y));
            if (beside == 0) return 0;
            if (cost == Road && beside > Road) cost = Edge;
        }
        return cost;
    }

    private static byte OnGround(GroundKind ground) => ground switch
    {
        GroundKind.Water => 0,
        GroundKind.Asphalt or GroundKind.Marking => Road,
        GroundKind.Cobbles or GroundKind.Dirt or GroundKind.Gravel or GroundKind.Sand or GroundKind.Salt => Track,
        _ => Elsewhere,
    };
}
