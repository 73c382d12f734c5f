using System.Numerics;
using Engine;
using Engine.UI;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>Who or what waits at the roadside to be taken somewhere, and how that gets into the car and out again.</summary>
public abstract class DeliveryItem : MissionItem
{
    private SceneObject? _hologram;

    /// <summary>A slow car of the player's has come.</summary>
    public static event Action<DeliveryItem>? OnDeliveryItemPickUpTriggerEntered;

    public DeliveryMissionBase Mission { get; set; } = null!;
    /// <summary>Where it waits.</summary>
    public required Orientation PickUpOrientation { get; init; }
    /// <summary>Where it is taken.</summary>
    public Orientation? DropOffOrientation { get; set; }
    public override JobKind Kind => JobKind.Delivery;

    /// <summary>Seconds for which a car that stops for it is held at most.</summary>
    public abstract float LongestStop { get; }

    /// <summary>Brings it into the car. Whoever stops this by ending the job hears no more of it.</summary>
    public abstract void StartPickup(EnterExitVehicle car, Action done);
    public abstract void StartDropOff(EnterExitVehicle car, Vector3 place, Action done);

    /// <summary>The job is over. What is left in the car gets out.</summary>
    public virtual void Leave(MissionEndState state) { }

    /// <summary>It is on its way, and no longer offers itself.</summary>
    public void TakeAlong()
    {
        // What is hidden from now on stays in the street.
        Transform.SetParent(null);
        Get<CarZone>()!.Enabled = false;
        _hologram?.Destroy();
        Get<MiniMapItem>()!.Enabled = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hologram = RoadMark.Build(Object, Mission.Icon, Mission.Colour, radius: 1.1f);
        if (Mission is IGoldenMission) GoldenShine.Behind(_hologram);
        Object.Add(new MiniMapItem { Icon = Mission.Icon, Colour = Theme.Colour(Mission.Colour), Title = Mission.Title });
        Object.Add(new CarZone { Entered = Catch });
    }

    private void Catch(EnterExitVehicle car)
    {
        if (!IsRunning || car.Doors.noMissions) return;
        OnDeliveryItemPickUpTriggerEntered?.Invoke(this);
        Mission.Reached(this, car);
    }
}
