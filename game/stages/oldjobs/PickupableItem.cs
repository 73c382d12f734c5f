/*
 * Plays how a passenger or a box gets into a car and out again. The base class puts up the mark
 * and the car zone, hands a fitting car to the mission, and runs GetIn or GetOut when the mission
 * asks for it. Both are iterators that go on over many frames and report back through done, on
 * which the mission's next step depends. GetOut builds on what GetIn left behind, such as the seat
 * or the box on the roof.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Missions;
using Game.Vehicles;

namespace Game.Stages.OldJobs;

/// <summary>Waits at the roadside until the player's car stops for it, rides along, and is set down.</summary>
public abstract class PickupableItem : Component
{
    private const float StaysFor = 6;

    private SceneObject _mark = null!;

    public required PickupDeliveryMission Mission { get; init; }

    public void Pickup(EnterExitVehicle car, Action done)
    {
        _mark.Destroy();
        // With the zone off, a car cannot catch the same item again while it is getting in.
        Get<CarZone>()!.Enabled = false;
        Run(GetIn(car, done));
    }

    /// <summary>Gone some seconds later: it has been taken care of.</summary>
    public void Dropoff(EnterExitVehicle car, Vector3 place, Action done) => Run(GetOut(car, place, () =>
    {
        After(StaysFor, Object.Destroy);
        done();
    }));

    /// <summary>
    /// Has to lead to a call of done: that is what makes the mission depart, and until then its
    /// isEntering turns away further pickups.
    /// </summary>
    protected abstract IEnumerable<Wait> GetIn(EnterExitVehicle car, Action done);
    /// <summary>
    /// Has to call done at its end, as the removal of the item and the payment of a delivered job
    /// both wait for it.
    /// </summary>
    protected abstract IEnumerable<Wait> GetOut(EnterExitVehicle car, Vector3 place, Action done);

    protected override void OnCreated()
    {
        _mark = RoadMark.Build(Object, Mission.Icon, Mission.Colour, radius: 1.1f);
        Object.Add(new CarZone { Entered = Catch });
    }

    protected virtual bool FitsInto(EnterExitVehicle car) => true;

    private void Catch(EnterExitVehicle car)
    {
        if (FitsInto(car)) Mission.PickupTriggerEntered(car, this);
    }
}

/// <summary>A passenger: he walks to the door and climbs in, and from the door on to his goal.</summary>
public sealed class PickupableTaxiCustomer(Townsperson who) : PickupableItem
{
    private const float Pace = 2.4f;

    private SceneObject _figure = null!;
    private PassengerSeat? _seat;

    protected override bool FitsInto(EnterExitVehicle car) => !car.Doors.noMissions;

    protected override void OnCreated()
    {
        base.OnCreated();
        _figure = new SceneObject("Customer", Object);
        Person.Stand(_figure, who.Wears, Movements.Townsfolk);
    }

    protected override IEnumerable<Wait> GetIn(EnterExitVehicle car, Action done)
    {
        // The way to the door is worked out only once the car has almost stopped, since the
        // corners do not move along with it.
        yield return Wait.Until(() => car.speed < 1);
        var way = new List<Vector3>();
        var side = PassengerSeat.FindWayTo(car, Transform.Position, way);
        foreach (var step in Walk(way)) yield return step;
        // The figure stays hidden for the ride; GetOut puts it on the ground and shows it again.
        _figure.Active = false;
        _seat = PassengerSeat.Board(car, side, _figure.Transform, who.Wears, done);
    }

    protected override IEnumerable<Wait> GetOut(EnterExitVehicle car, Vector3 place, Action done)
    {
        // _seat is set by GetIn, and the mission asks for a drop-off only after boarding has
        // reported done.
        yield return Wait.Until(() => _seat!.CanGetOut);
        // Turns a callback into a wait: arrival stays null until GetOut of the seat reports where
        // he stands and which way is left to walk.
        var arrival = default(Arrival?);
        _seat!.GetOut(place, there => arrival = there);
        yield return Wait.Until(() => arrival is not null);
        var (ground, facing, way) = arrival!.Value;
        _figure.Transform.Place(ground, facing);
        _figure.Active = true;
        Mixer.Main.PlayOnceAt(who.Voice.Thanks.Next(), ground, group: SoundsManager.Voice);
        foreach (var step in Walk(way)) yield return step;
        _figure.Get<Animator>()!.Parameters.Trigger("Wave");
        done();
    }

    private IEnumerable<Wait> Walk(List<Vector3> way)
    {
        var body = _figure.Get<Animator>()!;
        body.Parameters["Speed"] = Pace;
        foreach (var corner in way)
        {
            // Height is left out, so a corner above or below him still counts as reached within
            // 0.1. The figure keeps its own height, as the step has none.
            while ((corner - _figure.Transform.Position) with { Y = 0 } is var left && left.Length() > 0.1f)
            {
                // The step is cut to what is left, so he does not overshoot and turn back: with a
                // frame of 0.05 s he could go 0.12, but with 0.11 left he goes 0.11.
                var step = Vector3.Normalize(left) * MathF.Min(Pace * Clock.FrameTime, left.Length());
                _figure.Transform.Place(_figure.Transform.Position + step, Rotations.Looking(left));
                yield return Wait.Frame;
            }
        }
        body.Parameters["Speed"] = 0;
    }
}

/// <summary>A box that hops onto the roof, and off again.</summary>
public sealed class PickupableFoodPackage(string model) : PickupableItem
{
    private const float pickupAnimationDuration = 0.6f, HopHeight = 1.6f;

    private SceneObject _box = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _box = new SceneObject(model, Object);
        _box.Add(new ModelRenderer($"goods/{model}"));
    }

    /// <summary>
    /// The goal is a function, asked again in each frame, so the box still lands on the roof if the
    /// car moves meanwhile.
    /// </summary>
    protected override IEnumerable<Wait> GetIn(EnterExitVehicle car, Action done) => Hop(() => car.Transform.ToWorld(car.Model.Shape.Roof), car.Transform, done);
    protected override IEnumerable<Wait> GetOut(EnterExitVehicle car, Vector3 place, Action done) => Hop(() => place, Transform, done);
    /// <summary>
    /// After GetIn the box hangs on the car and not on this object, so it would not go along when
    /// the item is destroyed.
    /// </summary>
    protected override void OnDestroyed() => _box.Destroy();

    private IEnumerable<Wait> Hop(Func<Vector3> goal, Transform holder, Action done)
    {
        var from = _box.Transform.Position;
        _box.Transform.SetParent(null);
        for (var share = 0f; share < 1; share += Clock.FrameTime / pickupAnimationDuration)
        {
            // 4 * share * (1 - share) is 0 at both ends and 1 in the middle, so the box rises 1.6
            // above the straight line at half the way and 1.2 at a quarter.
            _box.Transform.Position = Vector3.Lerp(from, goal(), share) + Vector3.UnitY * (HopHeight * 4 * share * (1 - share));
            yield return Wait.Frame;
        }
        // The loop ends without drawing share 1, so the last bit of the way is set here.
        _box.Transform.Position = goal();
        _box.Transform.SetParent(holder);
        Mixer.Main.PlayOnceAt(Sounds.HitWood.Next(), goal(), volume: 0.5f);
        done();
    }
}
