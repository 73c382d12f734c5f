using Engine.Navigation;

namespace Game.World;

/// <summary>Where people can walk in a city, and where they like to.</summary>
public static class WalkSurface
{
    private const float Cell = 1, Shoulder = 0.35f, SteepestNormal = 0.65f;
    /// <summary>Metres above the ground: what is lower is stepped on, what hangs higher is walked under.</summary>
    private const float Step = 0.45f, Headroom = 1.8f;
    /// <summary>The height of the ground where one gets wet to the knees.</summary>
    private const float Wading = -0.3f;
    /// <summary>Pots and benches can be climbed, by somebody who finds no way round.</summary>
    private const byte Good = 1, Fair = 2, Road = 4, Climb = 40;

    public static WalkGrid Of(CityPlan plan, IEnumerable<Solid> solids)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        var grid = new WalkGrid(west, north, Cell, (int)((east - west) / Cell), (int)((south - north) / Cell)) { Height = plan.HeightAt };
        Parallel.For(0, grid.Rows, row =>
        {
            for (var column = 0; column < grid.Columns; column++) grid[column, row] = CostAt(plan, west + (column + 0.5f) * Cell, north + (row + 0.5f) * Cell);
        });
        foreach (var solid in solids) Close(grid, solid);
        grid.CloseUnreachable(plan.First(PlaceKind.HeroStart).Position);
        return grid;
    }

    /// <summary>Thin walls take more squares than stand in them, so that no way slips through between two.</summary>
    public static void Close(WalkGrid grid, in Solid solid)
    {
        var around = MathF.Max(Shoulder, Cell * 0.51f - MathF.Min(solid.Box.Size.X, solid.Box.Size.Z) / 2);
        foreach (var (column, row) in solid.Squares(grid, around, Step, Headroom)) grid[column, row] = GameLayers.HoldsAll(solid.Layer) ? (byte)0 : Climb;
    }

    private static byte CostAt(CityPlan plan, float x, float z)
    {
        const float shoulder = 0.6f;
        var ground = plan.SurfaceAt(x, z);
        if (ground == GroundKind.Water || plan.Heights.At(x, z) < Wading || plan.Heights.Normal(x, z).Y < SteepestNormal) return 0;
        for (var side = 0; side < 4; side++)
            if (plan.SurfaceAt(x + (side % 2 == 0 ? -shoulder : shoulder), z + (side < 2 ? -shoulder : shoulder)) == GroundKind.Water) return 0;
        return ground switch
        {
            GroundKind.Asphalt => Road,
            GroundKind.Pavement or GroundKind.Paving or GroundKind.Kerb => Good,
            _ => Fair,
        };
    }
}
