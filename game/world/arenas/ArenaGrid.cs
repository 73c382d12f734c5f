using Engine.Navigation;
using Engine.Physics;

namespace Game.World;

/// <summary>Where a person, or a tank, fits through in an arena.</summary>
public static class ArenaGrid
{
    /// <summary>Half a metre above the ground, whatever lies there is driven over.</summary>
    private const float Clearance = 0.5f;

    /// <param name="half">Half the arena's length and width.</param>
    /// <param name="radius">Of the person or tank that has to fit through.</param>
    /// <param name="roomToSpare">He would rather have so much.</param>
    public static WalkGrid Measure(CityPlan plan, Vector2 half, float cell, float radius, float roomToSpare, LayerMask obstacles)
    {
        var (columns, rows) = ((int)(half.X * 2 / cell), (int)(half.Y * 2 / cell));
        var grid = new WalkGrid(-half.X, -half.Y, cell, columns, rows) { Height = plan.HeightAt };
        var found = new List<Collider>();
        for (var column = 0; column < columns; column++)
            for (var row = 0; row < rows; row++)
            {
                var middle = grid.MiddleOf(column, row) + Vector3.UnitY * (radius + Clearance);
                if (IsBlocked(middle, radius)) continue;
                grid[column, row] = IsBlocked(middle + Vector3.UnitY * (roomToSpare - radius), roomToSpare) ? (byte)3 : (byte)1;
            }
        return grid;

        bool IsBlocked(Vector3 middle, float around) => PhysicsWorld.OverlapSphere(middle, around, found, obstacles) > 0;
    }
}
