/*
 * Checks path finding and crowd movement on small maps drawn as text. Map turns the letters into a
 * WalkGrid and wraps it in a PathFinder; Find fills a list of corners, and a Crowd steers its
 * agents over the same kind of grid. Rows run along Z and columns along X, one metre a cell, so a
 * cell's middle lies at a half. Crowds move only in Step, which the tests call 60 times for each
 * second.
 */
using Engine.Navigation;

namespace Tests.Engine.Navigation;

public class NavigationTests
{
    /// <summary>One square metre a letter: '#' closed, '.' good, '~' avoided.</summary>
    private static PathFinder Map(params string[] rows)
    {
        var grid = new WalkGrid(0, 0, 1, rows[0].Length, rows.Length);
        // The first string is the row at Z 0 to 1. Rows must be equally long, as the width is
        // taken from the first.
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < rows[row].Length; column++)
                grid[column, row] = rows[row][column] switch { '#' => 0, '~' => 5, _ => 1 };
        return new PathFinder(grid);
    }

    [Fact]
    public void A_way_goes_round_walls_and_is_pulled_tight()
    {
        var paths = Map(
            "..........",
            "..........",
            ".########.",
            "..........",
            "..........");
        var way = new List<Vector3>();
        Assert.True(paths.Find(new(5, 0, 0.5f), new(5, 0, 4.5f), way));
        Assert.Equal(4, way.Count); // the two ends, and the two corners of the wall's end
        // No leg may cross a closed cell; a null cost would mean that the straight line is
        // blocked.
        for (var i = 1; i < way.Count; i++)
            Assert.NotNull(paths.Grid.StraightCost(way[i - 1], way[i]));
        // Touching the wall's corners would give about 4.3 + 1 + 4.3 = 9.5 m; the upper bound
        // leaves room for keeping to the middle of cells.
        Assert.InRange(PathFinder.LengthOf(way), 9, 13);
    }

    [Fact]
    public void A_way_avoids_bad_ground_where_a_short_detour_does()
    {
        var paths = Map(
            "...........",
            "...........",
            ".~~~~~~~~~.",
            ".~~~~~~~~~.",
            ".~~~~~~~~~.",
            ".~~~~~~~~~.",
            ".~~~~~~~~~.");
        var way = new List<Vector3>();
        // Straight across are nine cells at cost 5, about 46 in all. Up to the open rows, across
        // and down again is about 16 at cost 1, so the way must reach Z below 2.
        Assert.True(paths.Find(new(0.5f, 0, 4.5f), new(10.5f, 0, 4.5f), way));
        Assert.Contains(way, corner => corner.Z < 2);
    }

    [Fact]
    public void Where_no_way_leads_it_goes_as_near_as_it_can()
    {
        var paths = Map(
            "....#....",
            "....#....",
            "....#....");
        var way = new List<Vector3>();
        // False says the goal was not reached, yet the way is filled. It ends in the last open
        // column before the wall, X 3 to 4.
        Assert.False(paths.Find(new(0.5f, 0, 1.5f), new(7.5f, 0, 1.5f), way));
        Assert.InRange(way[^1].X, 3, 4);
    }

    [Fact]
    public void Agents_pass_each_other_and_arrive()
    {
        var crowd = new Crowd(Map([.. Enumerable.Repeat(new string('.', 24), 9)]));
        var left = crowd.Add(new Agent());
        var right = crowd.Add(new Agent());
        left.Warp(new(2, 0, 4.5f));
        right.Warp(new(22, 0, 4.5f));
        // Both walk the same line towards each other, so they meet head-on unless one gives way.
        left.Destination = new(22, 0, 4.5f);
        right.Destination = new(2, 0, 4.5f);
        var nearest = float.MaxValue;
        // 25 seconds for 20 m, which leaves time for stepping aside.
        for (var step = 0; step < 60 * 25; step++)
        {
            crowd.Step(1 / 60f);
            nearest = MathF.Min(nearest, Vector3.Distance(left.Position, right.Position));
        }
        Assert.True(left.HasArrived && right.HasArrived);
        Assert.InRange(left.Position.X, 21, 23);
        Assert.InRange(right.Position.X, 1, 3);
        Assert.True(nearest > 0.6f, $"they came as near as {nearest:0.00} m");
    }

    [Fact]
    public void Agents_do_not_leave_the_open_ground()
    {
        var crowd = new Crowd(Map(
            "####################",
            "#..................#",
            "####################"));
        // The order is reversed at the goal: the first agent starts hindmost at X 1.5 and wants
        // the farthest place, 18.5. They have to squeeze past each other in a lane one metre wide,
        // which presses them against the walls.
        var agents = Enumerable.Range(0, 6).Select(i =>
        {
            var agent = crowd.Add(new Agent());
            agent.Warp(new(1.5f + i * 0.5f, 0, 1.5f));
            agent.Destination = new Vector3(18.5f - i * 0.7f, 0, 1.5f);
            return agent;
        }).ToList();
        for (var step = 0; step < 60 * 20; step++)
        {
            crowd.Step(1 / 60f);
            Assert.All(agents, agent => Assert.True(crowd.Paths.Grid.IsOpen(agent.Position)));
        }
    }
}
