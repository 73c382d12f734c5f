/*
 * Checks the finished city for gaps in the ground, floating rocks, shop fronts that let one
 * through and borders that let cars out. The constructor has the town built before each test,
 * while the plan and the outlines of the land are static and shared. Each test gathers its
 * failures as text with coordinates and judges the list last, so that one run names several
 * places.
 */
using Clipper2Lib;
using Engine.Physics;
using Game.Content;
using Game.Foundation;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.World;

/// <summary>The finished city with everything that can be touched: nobody falls out of it.</summary>
public class EndOfTheWorldTests : GameTest
{
    private const float Deepest = -3;

    private static readonly CityPlan Plan = CityPlanTests.Plan;
    /// <summary>
    /// Static fields are initialised in the order they are written, so this has to stay below Plan,
    /// which Reach reads.
    /// </summary>
    private static readonly PathsD Reachable = Reach();

    public EndOfTheWorldTests()
    {
        CityPlanTests.BuildTown();
        Frames(2);
    }

    private static PathsD Reach()
    {
        var (west, north, east, south) = Plan.Layout.Bounds;
        // A lake's shore is a path of its own, so land is where an odd number of paths encloses a
        // point: one on the mainland, two in a lake, three on an island in it.
        return Outlines.Common(Plan.Ground.Land, Outlines.Rectangle(west, north, east, south));
    }

    /// <summary>Also on cliffs, under the sea's edge and behind houses, where nobody walks but a car may tumble.</summary>
    [Fact]
    public void There_is_ground_under_every_spot_of_the_map()
    {
        var holes = new List<string>();
        var (west, north, east, south) = Plan.Layout.Bounds;
        // Each ray falls from 120 m to -20 m. Hitting nothing, or only something over 0.4 m below
        // the planned height, makes a hole; a higher hit, such as a roof, passes.
        for (var x = west + 1; x < east; x += 2.3f)
            for (var z = north + 1; z < south; z += 2.3f)
                if (Plan.SurfaceAt(x, z) != GroundKind.Water
                    && (!PhysicsWorld.Raycast(new(x, 120, z), -Vector3.UnitY, 140, out var hit) || hit.Point.Y < Plan.HeightAt(x, z) - 0.4f)
                    && IsLand(x, z))
                    holes.Add($"({x:0.0}, {z:0.0})");
        Assert.True(holes.Count == 0, $"{holes.Count} holes: {string.Join(" ", holes.Take(12))}");
    }

    /// <summary>To the centimetre, where the plan's surfaces know only whole metres.</summary>
    private static bool IsLand(float x, float z) => Reachable.Count(path => Clipper.PointInPolygon(new PointD(x, z), path, 3) == PointInPolygonResult.IsInside) % 2 == 1;

    [Fact]
    public void No_rock_hangs_over_a_slope()
    {
        var hanging = new List<string>();
        foreach (var (part, rock) in Scenes.FindFirst<CityScenery>()!.Things.Where(static thing => thing.Part.Category == "rock"))
            for (var degrees = 0; degrees < 360; degrees += 45)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
                // Eight probes stand round the rock at 0.35 of its full size, 1.4 m from the
                // middle if it is 4 m wide. Its underside may be at most 0.1 m above the ground at
                // each.
                var edge = Vector3.Transform((part.Min + part.Max) / 2 + (part.Max - part.Min) * 0.35f * new Vector3(sin, 0, cos), rock.Pose);
                if (rock.Position.Y + part.Min.Y <= Plan.HeightAt(edge.X, edge.Z) + 0.1f) continue;
                hanging.Add($"{part.Name} ({rock.Position.X:0}, {rock.Position.Z:0})");
                break;
            }
        Assert.True(hanging.Count == 0, $"{hanging.Count}: {string.Join(" ", hanging.Take(12))}");
    }

    [Fact]
    public void One_stops_before_the_goods_of_a_shop_and_a_carved_bay()
    {
        var fronts = Scenes.FindFirst<CityScenery>()!.Things.Where(static thing => thing.Part is { Category: "shop" or "window", Colliders.Length: > 0 }).ToList();
        Assert.True(fronts.Count > 100, $"only {fronts.Count}");
        var open = new List<string>();
        foreach (var (part, front) in fronts)
        {
            var (middle, size) = part.Colliders[0];
            var outwards = Vector3.TransformNormal(-Vector3.UnitZ, front.Pose);
            var goods = Vector3.Transform(middle, front.Pose);
            // The ray starts 0.2 m before the collider's front face and is 0.3 m long, so
            // something solid must be met no deeper than 0.1 m behind that face.
            if (!PhysicsWorld.Raycast(goods + outwards * (size.Z / 2 + 0.2f), -outwards, 0.3f, out _)) open.Add($"{part.Name} ({goods.X:0}, {goods.Z:0})");
        }
        Assert.True(open.Count == 0, $"{open.Count}: {string.Join(" ", open.Take(12))}");
    }

    /// <summary>Fast cars are thrown at the end of the map, all the way round it; every other one flies. Those that plunge into the surf come back.</summary>
    [Fact]
    public void No_car_breaks_out()
    {
        const float metresApart = 12, runUp = 13, speed = 62;
        CarRecovery.Furnish(Plan, new SceneObject("Roads").Scene);
        var cars = new List<(RaceCarPhysics Car, Vector3 From)>();
        foreach (var path in Reachable)
        {
            // Carries the spacing over corners: a 30 m edge gets cars at 0, 12 and 24 m, and the
            // next edge its first at 6 m.
            var next = 0f;
            for (var (i, j) = (0, path.Count - 1); i < path.Count; j = i++)
            {
                Vector2 a = new((float)path[j].x, (float)path[j].y), b = new((float)path[i].x, (float)path[i].y);
                var length = Vector2.Distance(a, b);
                for (; next < length; next += metresApart)
                {
                    // Clipper winds outer paths and holes in opposite directions, so this one
                    // normal points away from the land on both.
                    var outward = Vector2.Normalize(new(b.Y - a.Y, a.X - b.X));
                    var start = Vector2.Lerp(a, b, next / length) - outward * runUp;
                    if (Plan.SurfaceAt(start.X, start.Y) == GroundKind.Water) continue;
                    var position = Plan.OnGround(start.X, start.Y) + Vector3.UnitY * 0.8f;
                    // The sphere's lowest point is 0.3 m above the planned ground, so level ground
                    // doesn't count as an obstacle.
                    if (PhysicsWorld.OverlapSphere(position + Vector3.UnitY * 1.5f, 2, [], GameLayers.Solid) > 0) continue;
                    var car = CarFactory.Build(Cars.Falcon, position, Rotations.YawOf(outward));
                    car.SetExternalControl(true);
                    car.Body.Velocity = new Vector3(outward.X * speed, cars.Count % 2 * 9, outward.Y * speed);
                    cars.Add((car, position));
                }
                next -= length;
            }
        }
        Assert.True(cars.Count > 100, $"only {cars.Count} cars found room");
        Frames(360);
        CarRecovery.NearestRoad = null;
        var (west, north, east, south) = Plan.Layout.Bounds;
        // Only the final place counts, so a car that was brought back in the meantime passes.
        var lost = cars.Where(one => one.Car.Transform.Position is var at
                && (at.Y < Deepest || at.X < west - 4 || at.X > east + 4 || at.Z < north - 4 || at.Z > south + 4))
            .Select(one => $"from ({one.From.X:0}, {one.From.Z:0}) to {one.Car.Transform.Position:0}").ToList();
        Assert.True(lost.Count == 0, $"{lost.Count} of {cars.Count} fell out: {string.Join("; ", lost.Take(10))}");
    }
}
