/*
 * Checks the route on the minimap and the arrow that follows it, using the roads of the city plan.
 * Both components sit on one object: the arrow is given targets, and the route holds the bends
 * from the traveller to the current one. The tests move the traveller by hand and let frames pass,
 * since progress, arrival and new routes are noticed there. The arrow's events are static, so each
 * test that listens also takes its handler off.
 */
using Game.Navigation;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Navigation;

public sealed class RouteTests : GameTest
{
    private readonly Transform _traveller;
    private readonly MiniMapRoute _route;
    private readonly MiniMapNavArrow _arrow;

    public RouteTests()
    {
        _traveller = new SceneObject("traveller").Transform;
        var thing = new SceneObject("arrow");
        _route = thing.Add(new MiniMapRoute { Roads = CityPlanTests.Plan.Routes, StartingPoint = _traveller });
        _arrow = thing.Add(new MiniMapNavArrow { MinimapRoutes = _route });
        _traveller.Position = CityPlanTests.Plan.First(PlaceKind.HeroStart).Position;
    }

    [Fact]
    public void It_answers_at_once_while_paused_and_leads_to_the_target_bend_by_bend()
    {
        // No frame runs between the start and the check, so the route has to be worked out within
        // the call itself.
        TimeControl.Pause.Take(this);
        var target = CityPlanTests.Plan.Find("drift")!.Entrance;
        _arrow.StartNavigationArrow(target);
        Assert.Equal([_traveller.Position, target], [_route.Positions[0], _route.Positions[^1]]);
        TimeControl.Pause.Release(this);

        var redrawn = 0;
        _route.Redrawn += () => redrawn++;
        var arrived = false;
        MiniMapNavArrow.onNavigationDestinationReached += Arrive;
        var (left, steps) = (_route.Remaining, 0);
        // At no more than 2 m a step, the limit of 5000 stops a traveller who never arrives after
        // 10 km.
        for (; _arrow.isActive && steps < 5000; steps++)
        {
            // Two metres towards the next bend: whoever follows it stays on the road and arrives.
            var way = _route.Positions[1] - _traveller.Position;
            way.Y = 0;
            _traveller.Position += Vector3.Normalize(way) * MathF.Min(2, way.Length());
            Frames(1);
            if (!_arrow.isActive) break;
            // The rest of the way may grow by less than 4 m in a step, which leaves room for bends
            // but not for being led back.
            Assert.True(_route.Remaining < left + 4, $"after {steps} steps it is {_route.Remaining} m and was {left} m");
            left = _route.Remaining;
        }
        MiniMapNavArrow.onNavigationDestinationReached -= Arrive;
        Assert.True(arrived, $"{left} m were left");
        Assert.Equal(1, redrawn);

        void Arrive() => arrived = true;
    }

    [Fact]
    public void Who_leaves_the_way_gets_a_new_one()
    {
        _arrow.StartNavigationArrow(CityPlanTests.Plan.Find("police-station")!.Entrance);
        var redrawn = 0;
        _route.Redrawn += () => redrawn++;
        _traveller.Position = CityPlanTests.Plan.Find("drift")!.Entrance;
        Frames(1);
        // The jump costs one new route, which starts within 40 m of him. Standing still for 20
        // more frames must not cost another.
        Assert.Equal(1, redrawn);
        Assert.True(Vector3.Distance(_route.Ahead[0], _traveller.Position) < 40);
        Frames(20);
        Assert.Equal(1, redrawn);
    }

    [Fact]
    public void It_leads_on_from_one_target_to_the_next_until_he_is_led_elsewhere()
    {
        Vector3[] targets = [.. ((string[])["drift", "police-station", "clothes-shop"]).Select(static name => CityPlanTests.Plan.Find(name)!.Entrance)];
        _arrow.StartNavigationArrow(targets[0]);
        _arrow.AddWaypoint(targets[1]);
        _arrow.AddWaypoint(targets[2]);
        foreach (var target in targets)
        {
            Assert.Equal((_traveller.Position, target), (_route.Positions[0], _route.Positions[^1]));
            // A metre beside the target counts as arrival. The next leg then has to start from
            // exactly this position, and after the third target the arrow goes off.
            _traveller.Position = target + Vector3.UnitX;
            Frames(1);
        }
        Assert.False(_arrow.isActive);

        _arrow.StartNavigationArrow(targets[0]);
        _arrow.AddWaypoint(targets[1]);
        // A new start drops the waypoints still waiting, so the second target is forgotten.
        _arrow.StartNavigationArrow(targets[2]);
        Assert.Empty(_arrow.Waypoints);
    }

    [Fact]
    public void It_ends_with_its_target()
    {
        var stopped = 0;
        MiniMapNavArrow.onNavigationArrowDisabled += Stop;
        var customer = new SceneObject("customer");
        customer.Transform.Position = CityPlanTests.Plan.Find("drift")!.Entrance;
        // Given a transform instead of a point, the arrow depends on that object: once it is
        // destroyed, navigation stops and tells so once.
        _arrow.StartNavigationArrow(customer.Transform);
        Frames(2);
        Assert.True(_arrow.isActive);
        customer.Destroy();
        Frames(2);
        MiniMapNavArrow.onNavigationArrowDisabled -= Stop;
        Assert.False(_arrow.isActive);
        Assert.Equal(1, stopped);

        void Stop() => stopped++;
    }
}
