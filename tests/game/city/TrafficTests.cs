using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.City;

public class TrafficTests : GameTest
{
    private static readonly CityPlan Plan = new(Town.Layout);

    private static TrafficController Busy(Vector3 viewer)
    {
        new SceneObject("eye").At(viewer).Add(new VirtualCamera());
        TrafficController.Furnish(Plan, Scenes.Active);
        Frames(3);
        return TrafficController.Instance!;
    }

    [Fact]
    public void Cars_flow_for_minutes_without_touching_and_without_a_jam()
    {
        var traffic = Busy(new(-100, 30, 190));
        Assert.InRange(traffic.vehicles.Count, 25, 40);
        var (touching, samples, speed) = (new List<string>(), 0, 0f);
        for (var second = 0; second < 240; second++)
        {
            Frames(60);
            foreach (var car in traffic.vehicles)
            {
                (samples, speed) = (samples + 1, speed + car.Driver.Speed);
                foreach (var other in traffic.vehicles)
                    if (car.GetHashCode() < other.GetHashCode() && Overlap(car, other))
                        touching.Add($"{second} s: {car.Shape.Name} ({car.Driver.Speed:0.0}, {Where(car)}) and {other.Shape.Name} ({other.Driver.Speed:0.0}, {Where(other)}) at {car.Transform.Position:0}");
            }
        }
        Assert.True(touching.Count == 0, string.Join("\n", touching.Take(40)) + $"\n{touching.Count}; mean speed {speed / samples:0.0}");
        Assert.True(speed / samples > 4, $"they crawl at {speed / samples:0.0} m/s");
        Assert.DoesNotContain(traffic.vehicles, static car => car.Driver.StandingFor > 60);

        static string Where(AIVehicle car) => $"{car.Driver.targetWaypoint.Lane.Section.Road.Name} {(car.Driver.targetWaypoint.Lane.Across is null ? "lane" : "crossing")}";
    }

    private static bool Overlap(AIVehicle a, AIVehicle b)
    {
        if (Vector3.Distance(a.Transform.Position, b.Transform.Position) > 9) return false;
        foreach (var axis in (ReadOnlySpan<Vector3>)[a.Transform.Right, a.Transform.Forward, b.Transform.Right, b.Transform.Forward])
        {
            var apart = MathF.Abs(Vector3.Dot(b.Transform.Position - a.Transform.Position, axis));
            if (apart > Reach(a, axis) + Reach(b, axis)) return false;
        }
        return true;

        static float Reach(AIVehicle car, Vector3 axis) =>
            MathF.Abs(Vector3.Dot(car.Transform.Right, axis)) * car.Shape.BodyMax.X + MathF.Abs(Vector3.Dot(car.Transform.Forward, axis)) * (car.Shape.BodyMax.Z - car.Shape.BodyMin.Z) / 2;
    }
}
