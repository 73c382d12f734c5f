/*
 * Looks each frame for vehicles closer than maxDistanceBetweenCars and remembers in closeCars
 * those passed fast enough. The award comes only when such a car is no longer beside the player,
 * since until then Touch may still mark it as hit in collideCars.
 */
using Engine.Physics;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Pays for passing other cars by a hand's breadth. Touching one does not count, and neither does parking beside it.</summary>
public sealed class NearMissScoringCounter : CarScoringCounterBase
{
    private const float Reach = 12, SlowestKmh = 45, SlowestPassing = 6;

    private readonly List<Collider> _found = [];
    private readonly List<SceneObject> _beside = [], closeCars = [], collideCars = [];

    /// <summary>Metres between the two.</summary>
    public float maxDistanceBetweenCars { get; init; } = 1.1f;

    public override void SetUpCounter(RaceCarPhysics? car)
    {
        // Lets go of the former car first, so that starting twice with the same one does not leave
        // Touch subscribed twice.
        if (Car is { } before) before.CollisionAction -= Touch;
        if (car is not null) car.CollisionAction += Touch;
        base.SetUpCounter(car);
        closeCars.Clear();
        collideCars.Clear();
    }

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        _beside.Clear();
        PhysicsWorld.OverlapSphere(car.Transform.Position, Reach, _found, new Looking(LayerMask.Of(GameLayers.Vehicle), Ignore: car.Body));
        foreach (var part in _found)
            if (GapTo(part, car) < maxDistanceBetweenCars) _beside.Add(WholeOf(part));
        foreach (var other in _beside)
        {
            var passing = car.Body.Velocity - (other.Get<Rigidbody>()?.Velocity ?? default);
            if (passing.Length() > SlowestPassing && !closeCars.Contains(other)) closeCars.Add(other);
        }
        // Runs backwards because RemoveAt shifts what follows. Remove both asks for and clears the
        // mark of a collision, and stands first so that it is cleared at low speed too.
        for (var i = closeCars.Count - 1; i >= 0; i--)
        {
            if (_beside.Contains(closeCars[i])) continue;
            if (!collideCars.Remove(closeCars[i]) && car.speed > SlowestKmh) Award(ScoreType.NearMiss);
            closeCars.RemoveAt(i);
        }
    }

    private void Touch(Contact contact)
    {
        var other = WholeOf(contact.Other);
        if (!collideCars.Contains(other)) collideCars.Add(other);
    }

    private static SceneObject WholeOf(Collider part) => part.Rigidbody?.Object ?? part.Object;

    /// <summary>From the car's sides to the nearest point of the other one.</summary>
    private static float GapTo(Collider other, RaceCarPhysics car)
    {
        var shape = car.Get<CarModel>()!.Shape;
        var point = car.Transform.ToLocal(other.ClosestPoint(car.Transform.Position + Vector3.UnitY * 0.6f));
        // Clamping gives the nearest point of the body's box: 0.8 metres off its side yields 0.8,
        // and a point inside yields 0.
        return Vector3.Distance(point, Vector3.Clamp(point, shape.BodyMin with { Y = 0 }, shape.BodyMax));
    }
}
