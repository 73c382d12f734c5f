/*
 * Samples the arena cell by cell with spheres against solid colliders and returns a grid for path
 * finding. A cell where the tank's own radius hits something is skipped; the others get 3 where a
 * wider sphere touches something and 1 where it is free.
 */
using System.Numerics;
using Engine.Navigation;
using Engine.Physics;
using Game.Foundation;
using Game.World;

namespace Game.TankWars;

/// <summary>Where a tank fits through in the arena.</summary>
public static class ArenaGrid
{
    private const float Cell = 1.6f, TankRadius = 1.9f, RoomToSpare = 3;

    /// <param name="half">Half the arena's length and width.</param>
    public static WalkGrid Measure(CityPlan plan, Vector2 half)
    {
        // Fractions are cut off: a half width of 45 gives 90 / 1.6 = 56 columns.
        var (columns, rows) = ((int)(half.X * 2 / Cell), (int)(half.Y * 2 / Cell));
        var grid = new WalkGrid(-half.X, -half.Y, Cell, columns, rows) { Height = plan.HeightAt };
        var found = new List<Collider>();
        for (var column = 0; column < columns; column++)
            for (var row = 0; row < rows; row++)
            {
                var middle = grid.MiddleOf(column, row) + Vector3.UnitY * (TankRadius + 0.5f);
                if (IsBlocked(middle, TankRadius)) continue;
                // Raised by 1.1 so that the wider sphere's lowest point also stays 0.5 above the
                // cell's middle.
                grid[column, row] = IsBlocked(middle + Vector3.UnitY * (RoomToSpare - TankRadius), RoomToSpare) ? (byte)3 : (byte)1;
            }
        return grid;

        bool IsBlocked(Vector3 middle, float radius)
        {
            found.Clear();
            return PhysicsWorld.OverlapSphere(middle, radius, found, GameLayers.Solid) > 0;
        }
    }
}
