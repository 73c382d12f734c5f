using System.Globalization;
using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Game;
using Game.Avatar;
using Game.Navigation;
using Game.Racing;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Playthroughs;

/// <summary>What a scripted player does at the wheel.</summary>
public sealed partial class Player
{
    /// <summary>Metres.</summary>
    private const float AtGoal = 12;

    private string[]? _carWords;

    /// <summary>The car of the last 'car', where it was then.</summary>
    private void TakeCar()
    {
        if (_carWords is not { } words) throw new ScriptException("nobody drives: use 'car' first");
        LeaveCar();
        TestDrive.Start(words[1], words[2], words.Length > 3 ? Number(words[3]) : 0);
        Frame();
    }

    /// <summary>
    /// Drives to the nearest job of a kind and brings it to its end. Whoever is caught by the police on the way has lost
    /// it; the next time he takes his car again.
    /// </summary>
    private void Job(string kind, float fastestKmh)
    {
        const float LongestWay = 500, Loading = 40;
        if (RaceCarPhysics.PlayerCar is null) TakeCar();
        Do(["navigate", kind]);
        Wait(1);
        Follow(LongestWay, fastestKmh);
        if (!Comes(() => Matches(Facts.Get("missionState"), "MissionState_Delivery_Delivering"), Loading))
        {
            Console.WriteLine($"There was no {kind} to be had.");
            return;
        }
        Follow(LongestWay, fastestKmh);
        if (!Comes(static () => Facts.Get("mission") is null, Loading)) throw new ScriptException($"at its goal the {kind} doesn't end");
        // Caught, he is taken to the station.
        Comes(() => Matches(Facts.Get("police"), "Idle"), Loading);
    }

    private bool Comes(Func<bool> what, float patience)
    {
        for (var left = patience; left > 0 && !what(); left -= Glance) Frame();
        return what();
    }

    private void LeaveCar()
    {
        if (RaceCarPhysics.PlayerCar is not { } car) return;
        // No player rolls over the asphalt only for a change of cars.
        car.Body.Stop();
        Wait(0.1f);
        EnterExitPlayer.ForceGetOutVehicle();
        Wait(1.5f);
    }

    /// <summary>Goes where the arrow leads, and stops there; before a ramp, where its run-up begins.</summary>
    private void Follow(float patience, float fastestKmh)
    {
        if (MiniMapNavArrow.Instance is not { isActive: true } arrow) throw new ScriptException("no arrow leads anywhere: use 'navigate', or begin a job");
        var way = arrow.MinimapRoutes.Ahead.ToArray().Select(static point => new Vector2(point.X, point.Z)).ToArray();
        // So near the goal there is no road left to drive.
        if (way.Length < 3) return;
        var driver = new RoadDriver(Driven, Curve.Through(way[..^1], closed: false), fastestKmh, goal: way[^1]);
        RaceCarPhysics.OnCarPlayerCollision += SayWhat;
        for (var left = patience; !IsStopped() && (arrow.isActive || Driven.speed > 3); left -= FrameTime)
        {
            if (left < 0) throw new ScriptException($"after {patience} s there are still {arrow.MinimapRoutes.Remaining:0} m to go");
            if (GameWindow.Canvas.TopScreen is { Name: "question" })
            {
                // He has come for this one. Whoever offers him another job on the way is refused.
                if (arrow.MinimapRoutes.Remaining < AtGoal) break;
                _input.Tap(Control.Escape);
            }
            if (arrow.MinimapRoutes.Runway is null) driver.Press(_input, Glance);
            else if (Driven.Along > 1) _input.Hold(Control.S, Glance);
            else break;
            Frame();
        }
        RaceCarPhysics.OnCarPlayerCollision -= SayWhat;
    }

    /// <summary>Drives the course of the race that is on, until it is over.</summary>
    private void Race(float fastestKmh)
    {
        const float longest = 240;
        var race = RaceManager.Instance ?? throw new ScriptException("no race is on: say yes at a start");
        Until("racePlace", "!none", 20);
        var driver = new RoadDriver(Driven, Curve.Through([.. race.Start.Course.Points.Select(static point => new Vector2(point.X, point.Z))], closed: false), fastestKmh, racing: true);
        RaceCarPhysics.OnCarPlayerCollision += SayWhat;
        for (var left = longest; race.IsRacing; left -= FrameTime)
        {
            if (left < 0) throw new ScriptException($"after {longest} s the race is still on");
            driver.Press(_input, Glance);
            Frame();
        }
        RaceCarPhysics.OnCarPlayerCollision -= SayWhat;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"raced {race.Start.Course.Length:0} m in {race.Time:0.0} s, came in as number {race.Place}"));
    }

    /// <summary>By a driver who gets in or out: films and cards hold the car too, but it goes on after them.</summary>
    private static bool IsStopped() => Driven.externalController && Cutscene.Current is null && GameWindow.Canvas.TopScreen is null;

    private static RaceCarPhysics Driven => RaceCarPhysics.PlayerCar ?? throw new ScriptException("nobody drives: get into a car, or use 'car' first");

    private void Drive(string road, float seconds, float fastestKmh)
    {
        var driver = new RoadDriver(Driven, CityScene.Plan.Roads.Curve(road), fastestKmh);
        var pauses = new CollectionPauses();
        RaceCarPhysics.OnCarPlayerCollision += SayWhat;
        for (var left = seconds; left > 0; left -= FrameTime)
        {
            driver.Press(_input, Glance);
            Frame();
            pauses.Look();
        }
        RaceCarPhysics.OnCarPlayerCollision -= SayWhat;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"drove {driver.Driven:0} m at {driver.Driven / seconds * 3.6f:0} km/h, longest collection pause {pauses.LongestMilliseconds:0.0} ms"));
    }

    private void Drift(float seconds)
    {
        var driver = new DriftDriver(Driven, DriftMinigameManager.Instance?.Circuit ?? throw new ScriptException("This is not the drift circuit."));
        for (var left = seconds; left > 0 && RaceCarPhysics.PlayerCar is not null; left -= FrameTime)
        {
            driver.Press(_input, Glance);
            Frame();
        }
    }

    private static void SayWhat(RaceCarPhysics car, Contact contact) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"hit {contact.Other.Object} with {contact.ImpactSpeed:0.0} m/s at {contact.Point.X:0} {contact.Point.Z:0}, driving {car.speed:0} km/h"));
}
