using Engine.Physics;
using Game.Foundation;
using Game.World;

namespace Tests.Game.World;

/// <summary>In the finished city: the map by which people find their ways knows what they would bump into, and what they can walk under.</summary>
public sealed class WalkSurfaceTests : GameTest
{
    [Fact]
    public void Who_keeps_to_the_map_meets_no_wall_and_gets_into_an_open_shop()
    {
        const float belly = 1, radius = 0.28f;
        const int everyMetres = 4;
        CityPlanTests.BuildTown();
        var grid = CityPlanTests.Walks();
        var shop = CityPlanTests.Plan.Find("clothes-shop")!;
        for (var inside = -2; inside < 3; inside++) Assert.True(grid.IsOpen(shop.Position + shop.Forward * (4 - inside)), $"{inside} m inside the clothes shop");
        var found = new List<Collider>();
        var walls = from column in Enumerable.Range(0, grid.Columns / everyMetres)
                    from row in Enumerable.Range(0, grid.Rows / everyMetres)
                    let at = grid.MiddleOf(column * everyMetres, row * everyMetres)
                    where grid.IsOpen(at) && PhysicsWorld.OverlapSphere(at + Vector3.UnitY * belly, radius, found, GameLayers.Solid) > 0
                    select $"({at.X:0}, {at.Z:0})";
        Assert.Empty(walls);
    }
}
