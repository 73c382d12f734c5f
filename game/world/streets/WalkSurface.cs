using Engine.Navigation;

namespace Game.World;

/// <summary>Where people can walk in a city, and where they like to.</summary>
public static class WalkSurface
{
    private const float Cell = 2, SteepestNormal = 0.72f;
    private const byte Good = 1, Fair = 2, Road = 4;

    public static WalkGrid Of(CityPlan plan)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        var grid = new WalkGrid(west, north, Cell, (int)((east - west) / Cell), (int)((south - north) / Cell)) { Height = plan.HeightAt };
        Parallel.For(0, grid.Rows, row =>
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                float x = west + (column + 0.5f) * Cell, z = north + (row + 0.5f) * Cell;
                grid[column, row] = CostAt(plan, x, z);
            }
        });
        return grid;
    }

    private static byte CostAt(CityPlan plan, float x, float z)
    {
        const float shoulder = 0.6f;
        var ground = plan.SurfaceAt(x, z);
        if (ground == GroundKind.Water || plan.Heights.At(x, z) < 0.15f || plan.Heights.Normal(x, z).Y < SteepestNormal)
            return 0;
        for (var side = 0; side < 4; side++)
        {
            var near = new Vector2(x + (side % 2 == 0 ? -shoulder : shoulder), z + (side < 2 ? -shoulder : shoulder));
            if (plan.Plots.IsBuilt(near) || plan.SurfaceAt(near.X, near.Y) == GroundKind.Water)
                return 0;
        }
        return ground switch
        {
            GroundKind.Asphalt => Road,
            GroundKind.Pavement or GroundKind.Paving or GroundKind.Kerb => Good,
            _ => Fair,
        };
    }
}
