using Engine.UI;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>Who or what waits at the roadside to be taken somewhere, and how that gets into the car and out again.</summary>
public abstract class DeliveryItem : MissionItem
{
    private const float EarshotOnFoot = 3.5f, BetweenRefusals = 12;

    private SceneObject? _hologram;
    private double _nextRefusal;

    public DeliveryMissionBase Mission { get; set; } = null!;
    /// <summary>The customer himself, or who hands the goods over.</summary>
    public required Townsperson Who { get; init; }
    /// <summary>Where it waits.</summary>
    public required Orientation PickUpOrientation { get; init; }
    /// <summary>Where it is taken.</summary>
    public Orientation? DropOffOrientation { get; set; }
    public override JobKind Kind => JobKind.Delivery;
    public override bool IsInUse => Mission.PickedUpItem == this;
    public override bool IsFor(EposideType goal) => Mission is not IGoldenMission && Mission.ServesGoal(goal);

    /// <summary>Seconds for which a car that stops for it is held at most.</summary>
    public abstract float LongestStop { get; }

    /// <summary>He, as long as he stands in the street.</summary>
    protected NPC_Controller? Person { get; set; }
    protected NPC_Behavior_Customer Waiting { get; private set; } = null!;
    /// <summary>Metres from the kerb to where he stands.</summary>
    protected virtual float StandsBack => 0;

    /// <summary>Brings it into the car. A component that stops this by ending the job hears no more of it.</summary>
    public abstract void StartPickup(EnterExitVehicle car, Action done);
    public abstract void StartDropOff(EnterExitVehicle car, Vector3 place, Action done);

    /// <summary>The job is over. What is left in the car gets out.</summary>
    public virtual void Leave(MissionEndState state)
    {
        if (Person is not null) Pedestrians.LetGo(Person);
    }

    /// <summary>It is on its way, and no longer offers itself.</summary>
    public void TakeAlong()
    {
        // What is hidden from now on stays in the street.
        Transform.SetParent(null);
        Get<CarZone>()!.Enabled = false;
        _hologram?.Destroy();
        _hologram = null;
        Get<MiniMapItem>()!.Enabled = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hologram = RoadMark.Build(Object, Mission.Icon, Mission.Colour, radius: 1.1f);
        if (Mission is IGoldenMission) GoldenShine.Behind(_hologram);
        Object.Add(new MiniMapItem { Icon = Mission.Icon, Colour = Theme.Colour(Mission.Colour), Title = Mission.Title });
        Object.Add(new CarZone { Entered = Catch });
        Person = Pedestrians.Bring(Who, Room.StandingNear(Transform.Position - Transform.Forward * StandsBack), Transform.Rotation);
        Person.Transform.SetParent(Transform);
        Person.SetBehavior(Waiting = new NPC_Behavior_Customer { Home = Person.Transform.Position, Facing = Transform.Forward });
    }

    protected override void OnFrame()
    {
        if (_hologram is not null && EnterExitPlayer.instance is { inVehicle: null } walker &&
            Vector3.DistanceSquared(walker.Transform.Position, Transform.Position) < EarshotOnFoot * EarshotOnFoot) Refuse(JobTexts.WithoutCar);
    }

    private void Catch(EnterExitVehicle car)
    {
        if (!IsRunning) return;
        if (car.Doors.noMissions && !Mission.TakesAnyCar) Refuse(JobTexts.WithoutSeat);
        else Mission.Reached(this, car);
    }

    private void Refuse(StringLocalized words)
    {
        if (Clock.Now < _nextRefusal || Person is not { IsReady: true } person) return;
        _nextRefusal = Clock.Now + BetweenRefusals;
        person.Say(words, Who.Voice.Question);
    }
}
