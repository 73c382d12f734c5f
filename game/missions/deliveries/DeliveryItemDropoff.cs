using Engine.UI;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>Where a delivery is wanted. The ring over it shows how much of the time is left in which it earns the full pay.</summary>
public sealed class DeliveryItemDropoff : Component
{
    /// <summary>Metres behind the mark.</summary>
    private const float Receiving = 1.1f;

    private TimerIconHandler _clock = null!;
    private NPC_Controller? _receiver;

    public required DeliveryMissionBase Mission { get; init; }

    public void Show(GratificationController time) => _clock.Follow(() => time.TimeUsed);

    /// <summary>A townsperson waits there for what is brought.</summary>
    public void Expect(Townsperson who)
    {
        _receiver = Pedestrians.Bring(who, Room.StandingNear(Transform.Position - Transform.Forward * Receiving), Transform.Rotation);
        _receiver.SetBehavior(new NPC_Behavior_Customer { Home = _receiver.Transform.Position, Facing = Transform.Forward });
    }

    public void Close(bool delivered)
    {
        if (_receiver is { } receiver)
        {
            if (delivered) receiver.Say((Mission.IsLate ? Mission.LateThanks : Mission.Thanks).GetRandomItem(), receiver.Voice.Happy);
            Pedestrians.LetGo(receiver);
        }
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        RoadMark.Build(Object, "flag", Mission.Colour, radius: 2.2f, height: 2.6f);
        _clock = Object.Add(new TimerIconHandler { Icon = Mission.Icon, Height = 5 });
        Object.Add(new CarZone { Entered = car => Mission.Arrived(car, Transform.Position) });
        Object.Add(new MiniMapItem { Icon = "flag", Colour = Theme.Colour(Mission.Colour), StaysInSight = true });
    }

    protected override void OnFrame()
    {
        if (Mission.State is MissionState_Delivery_Delivering) MiniMapNavArrow.Instance?.LeadBack(Transform);
    }
}
