using Engine.Navigation;

namespace Game.World;

/// <summary>Where a car fits through, for drivers who do not keep to the lanes. They still prefer the middle of a road.</summary>
public static class DriveSurface
{
    private const float Cell = 2, SteepestNormal = 0.85f, HalfWidth = 1.5f, Step = 0.4f, Headroom = 2.5f;
    /// <summary>Beside a palm one may just get through.</summary>
    private const byte Road = 1, Edge = 2, Track = 3, Elsewhere = 5, Narrow = 20;

    /// <param name="solids">Without those that fall when a car comes.</param>
    public static WalkGrid Of(CityPlan plan, IEnumerable<Solid> solids)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        var grid = new WalkGrid(west, north, Cell, (int)((east - west) / Cell), (int)((south - north) / Cell)) { Height = plan.HeightAt };
        Parallel.For(0, grid.Rows, row =>
        {
            for (var column = 0; column < grid.Columns; column++) grid[column, row] = CostAt(plan, west + (column + 0.5f) * Cell, north + (row + 0.5f) * Cell);
        });
        foreach (var solid in solids)
            if (solid.Layer != GameLayers.Furniture)
                foreach (var (column, row) in solid.Squares(grid, HalfWidth, Step, Headroom)) grid[column, row] = GameLayers.HoldsAll(solid.Layer) ? (byte)0 : Narrow;
        // Who gets out there could not get past his car and up.
        foreach (var foot in plan.Stairways.SelectMany(static stairway => stairway.Feet))
            foreach (var (column, row) in new Solid(new(foot, Vector3.One), GameLayers.Edge).Squares(grid, HalfWidth, Step, Headroom)) grid[column, row] = 0;
        grid.CloseUnreachable(plan.First(PlaceKind.HeroStart).Position);
        return grid;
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
