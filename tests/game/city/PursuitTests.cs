/*
 * Sends a police car through the built town from one road to another and checks that it arrives,
 * keeps up a least average speed and never stands still for long. The constructor puts up the
 * town, On turns a road and a distance along it into a starting pose or a goal, and a
 * PursuitDriver then steers the car one step at a time, with one frame of the world run after each
 * step. The path finder is built at first use and shared by the cases.
 */
using Engine.Navigation;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.City;

/// <summary>In the finished city: a police driver gets everywhere, at a pace that makes one look in the mirror.</summary>
public sealed class PursuitTests : GameTest
{
    private static readonly Lazy<PathFinder> Paths = new(static () => new PathFinder(CityPlanTests.Drives()));

    public PursuitTests() => CityPlanTests.BuildTown();

    [Theory]
    [InlineData("market", 300, "market", 200, 18)]
    [InlineData("ring", 60, "market", 400, 45)]
    [InlineData("market", 60, "north", 500, 45)]
    [InlineData("arch", 300, "ring", 1400, 45)]
    [InlineData("quay", 100, "depot", 300, 40)]
    public void It_drives_from_anywhere_to_anywhere(string fromRoad, float from, string toRoad, float to, float leastKmh)
    {
        var (start, goal) = (On(fromRoad, from), On(toRoad, to));
        var car = CarFactory.Build(Cars.Patrol, start.Point, start.Yaw, use: CarUse.Police);
        car.SetExternalControl(true);
        car.SetEngine(true);
        var driver = new PursuitDriver(car, Paths.Value);
        var (driven, longestStop, stop, seconds) = (0f, 0f, 0f, 0f);
        var trace = new List<string>();
        for (; seconds < 120 && Vector3.Distance(car.Transform.Position, goal.Point) > 12; seconds += Clock.StepTime)
        {
            driver.DriveTo(goal.Point, 40, Clock.StepTime);
            Frames(1);
            driven += MathF.Abs(car.Along) * Clock.StepTime;
            // The first three seconds are left out, as the car starts from rest. A single frame at
            // 1 m/s or more sets the count back to zero, so only unbroken standing adds up.
            stop = seconds > 3 && MathF.Abs(car.Along) < 1 ? stop + Clock.StepTime : 0;
            longestStop = MathF.Max(longestStop, stop);
            if ((int)(seconds * 60) % 60 == 0) trace.Add($"{seconds:0} s {car.Transform.Position:0} {car.Along * 3.6f:0} km/h");
        }
        var told = $"{driven / seconds * 3.6f:0} km/h over {driven:0} m, longest stop {longestStop:0.0} s\n{string.Join("\n", trace)}";
        Assert.True(Vector3.Distance(car.Transform.Position, goal.Point) <= 12, $"never arrived: {told}");
        // The pace counts metres driven, not metres gained towards the goal, so a detour does no
        // harm: 300 m in 30 s are 36 km/h.
        Assert.True(driven / seconds * 3.6f > leastKmh && longestStop < 2.5f, told);
    }

    private static (Vector3 Point, float Yaw) On(string road, float along)
    {
        var curve = CityPlanTests.Plan.Roads.Curve(road);
        var (at, way) = (curve.Beside(along, 1.7f), curve.At(along).Direction);
        return (CityPlanTests.Plan.OnGround(at.X, at.Y), Rotations.YawOf(way));
    }
}
