using Engine.Physics;
using Game.Vehicles;

namespace Game.City;

/// <summary>Tells the player from all others who walk or drive into a zone.</summary>
public static class Visitors
{
    /// <summary>The hero on foot, or the car that he sits in.</summary>
    public static bool IsPlayer(Collider other) =>
        (other.Rigidbody?.Object ?? other.Object) is var thing && (thing.Layer == GameLayers.Player || thing == RaceCarPhysics.PlayerCar?.Object);
}
