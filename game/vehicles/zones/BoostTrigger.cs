using Engine.Physics;

namespace Game.Vehicles;

/// <summary>Gives cars that drive over it a push.</summary>
public sealed class BoostTrigger : Component, ITriggerListener
{
    public void OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Object.GetInParents<RaceCarPhysics>() is { Booster: { useNitro: true } booster }) booster.StartBoost();
    }
}
