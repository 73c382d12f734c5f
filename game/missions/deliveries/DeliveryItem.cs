namespace Game.Missions;

/// <summary>Who or what waits at the roadside to be taken somewhere.</summary>
public abstract class DeliveryItem : MissionItem
{
    public override JobKind Kind => JobKind.Delivery;
}
