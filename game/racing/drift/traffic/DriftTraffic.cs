/*
 * Furnishes the circuit with traffic. OnCreated fills the car pool, lays one lane on either side
 * of the road and cuts the lap into eight areas linked in a ring. When the player gets into a car,
 * Reset hands the cars back, stops the spawners and lets the areas marked ActiveOnStart send in
 * theirs. From then on the gates, as triggers, decide which areas spawn.
 */
using Engine.Physics;
using Game.Content;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Lanes, areas and cars of the circuit. Each run begins with the same few on the road.</summary>
public sealed class DriftTraffic : Component
{
    /// <summary>
    /// Five would be too few: three areas ahead would then be two behind, and entering a gate would
    /// start that spawner and at once stop it.
    /// </summary>
    private const int Areas = 8;
    private const float LaneAside = 4.4f, MetresASecond = 11;

    private static readonly (CarDesign Design, string Paint)[] Lost =
        [(Cars.Corniche, "teal"), (Cars.Minnow, "ui_gold"), (Cars.Taxi, "taxi"), (Cars.Sultana, "turquoise"), (Cars.Errand, "terracotta"), (Cars.Camel, "limewash"), (Cars.Minnow, "bougainvillea")];

    private readonly List<TrafficArea> _areas = [];

    public required DriftCircuit Circuit { get; init; }

    protected override void OnCreated()
    {
        var pool = Object.Add(new AICarsPool());
        foreach (var (design, paint) in Lost)
        {
            var car = DriftMinigameAICar.Build(design, paint, Object);
            // Speed is a share of the lap per second: on a lap of 1100 metres, 11 metres a second
            // gives 0.01.
            car.speed = MetresASecond / Circuit.Length;
            pool.Cars.Add(car);
        }
        // Most go his way; those who don't keep to the other side.
        var (with, against) = (Circuit.Lane(LaneAside), Circuit.Lane(-LaneAside));
        for (var i = 0; i < Areas; i++) _areas.Add(Build(i, with, against));
        // A second pass, since neighbours must exist before they can be linked. Adding Areas - 1
        // keeps the index from going negative: area 0 gets 7 as its Last.
        for (var i = 0; i < Areas; i++) (_areas[i].Next, _areas[i].Last) = (_areas[(i + 1) % Areas], _areas[(i + Areas - 1) % Areas]);
    }

    protected override void OnActivated() => DriftMinigameCarEnterExitHandler.OnCarEnter += Reset;
    private void Reset(RaceCarPhysics car)
    {
        // Cars go back first, because SpawnCar needs one from the pool and refuses a place with an
        // active car within 18 metres.
        foreach (var lost in AICarsPool.Instance.Cars) AICarsPool.Instance.ReturnCar(lost);
        foreach (var area in _areas)
        {
            area.DeactivateSpawner();
            if (area.ActiveOnStart) area.SpawnTraffic();
        }
    }

    /// <summary>Its gate lies across the road where it begins; its cars come in half way through.</summary>
    private TrafficArea Build(int number, Spline with, Spline against)
    {
        var length = Circuit.Length / Areas;
        // The player starts between two gates.
        var gate = number * length + DriftCircuit.Start + 12;
        var thing = new SceneObject($"Area {number}", Object) { Layer = GameLayers.Zone }.At(Circuit.Point(gate), Circuit.YawAt(gate));
        thing.Add(new BoxCollider { Size = new(DriftCircuit.WallAside * 2, 6, 5), Center = new(0, 2, 0), IsTrigger = true });
        // Odd areas have a single way in, so a run begins with three cars at most, all going the
        // player's way.
        var area = thing.Add(new TrafficArea { ActiveOnStart = number is 1 or 3 or 5 });
        area.SpawnPoints.Add(Point(with, DriftMinigameTrafficDirection.Clockwize, LaneAside));
        if (number % 2 == 0) area.SpawnPoints.Add(Point(against, DriftMinigameTrafficDirection.CounterClockwise, -LaneAside));
        return area;

        TrafficSpawnPoint Point(Spline lane, DriftMinigameTrafficDirection direction, float aside) =>
            new SceneObject("Way in", Object).At(Circuit.Point(gate + length / 2, aside)).Add(new TrafficSpawnPoint { m_Lane = lane, TrafficDirection = direction });
    }
}
