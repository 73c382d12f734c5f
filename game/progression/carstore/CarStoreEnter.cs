using Engine.Physics;

namespace Game.Progression;

/// <summary>The doorstep of the car dealer: tells who listens that the hero came in.</summary>
public sealed class CarStoreEnter : Component, ITriggerListener
{
    public static Signal OnPlayerEnterTheStore { get; set; } = new();

    public LayerMask playerLayer { get; init; } = LayerMask.Of(GameLayers.Player);

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (playerLayer.Has(other.Object.Layer)) OnPlayerEnterTheStore.Invoke();
    }
}
