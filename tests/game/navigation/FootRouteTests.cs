/*
 * Walks a point along the path that NavEntity finds on a small grid, and checks at each step that
 * it stands on open ground.
 */
using Engine.Navigation;
using Game.Navigation;

namespace Tests.Game.Navigation;

public sealed class FootRouteTests
{
    [Fact]
    public void It_leads_round_a_wall_corner_by_corner()
    {
        // A wall along x = 20 with a gap at its southern end.
        var grid = new WalkGrid(0, 0, 1, 40, 40);
        for (var row = 0; row < 40; row++)
            for (var column = 0; column < 40; column++)
                grid[column, row] = (byte)(column == 20 && row < 34 ? 0 : 1);
        var way = new NavEntity(new PathFinder(grid));
        var (at, target) = (new Vector3(5, 0, 5), new Vector3(35, 0, 5));
        way.CalculatePath(at, target);
        var steps = 0;
        // The way through the gap is about 65 m, some 130 steps of half a metre, so 200 allows
        // small detours only.
        for (; Vector3.Distance(at, target) > 1 && steps < 200; steps++)
        {
            var ahead = way.Path[way.Index] - at;
            at += Vector3.Normalize(ahead) * MathF.Min(0.5f, ahead.Length());
            Assert.True(grid.IsOpen(at), $"led into the wall at {at}");
            way.Track(at);
        }
        Assert.True(steps < 200, $"still at {at}");
    }
}
