using Engine.Physics;

namespace Game.Racing;

/// <summary>
/// A part of the circuit. Where the player enters one, cars come in from the areas two ahead and two behind, so that the
/// road is never empty and no car appears before his bonnet.
/// </summary>
public sealed class TrafficArea : Component, ITriggerListener
{
    private Routine? _spawning;

    public TrafficArea Next { get; set; } = null!;
    public TrafficArea Last { get; set; } = null!;
    /// <summary>Seconds.</summary>
    public float SpawnInterval { get; init; } = 6;
    public List<TrafficSpawnPoint> SpawnPoints { get; } = [];
    /// <summary>Has its cars on the road before the race begins.</summary>
    public bool ActiveOnStart { get; init; }
    public bool IsSpawning => _spawning is not null;

    public void SpawnTraffic()
    {
        foreach (var point in SpawnPoints) point.SpawnCar();
    }

    public void ActivateSpawner()
    {
        if (!IsSpawning) _spawning = Run(Spawn());
    }

    public void DeactivateSpawner()
    {
        _spawning?.Stop();
        _spawning = null;
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (!other.Object.HasTagInParents("ActiveCar")) return;
        Next.Next.ActivateSpawner();
        Last.Last.ActivateSpawner();
        foreach (var quiet in (ReadOnlySpan<TrafficArea>)[Next, Last, Last.Last.Last, Next.Next.Next, this]) quiet.DeactivateSpawner();
    }

    private IEnumerable<Wait> Spawn()
    {
        while (true)
        {
            SpawnTraffic();
            yield return Wait.Seconds(SpawnInterval);
        }
    }
}

/// <summary>A place on a lane where a car may come in.</summary>
public sealed class TrafficSpawnPoint : Component
{
    private const float Room = 18;

    public required Spline m_Lane { get; init; }
    public required DriftMinigameTrafficDirection TrafficDirection { get; init; }

    public void SpawnCar()
    {
        var pool = AICarsPool.Instance;
        if (pool.GetCar() is not { } car) return;
        var at = m_Lane.Project(Transform.Position);
        var place = m_Lane.At(at);
        foreach (var other in pool.Cars)
            if (other.Object.Active && (other.Transform.Position - place).Length() < Room) return;
        (car.m_Timer, car.m_Lane, car.m_Direction) = (at, m_Lane, TrafficDirection);
        car.Transform.Place(place, Transform.Rotation);
        car.Object.Active = true;
    }
}
