using Engine.Animation;
using Game.Avatar;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Where a passenger stands who has got out, how he is turned, and his way around the car to where he wants to go.</summary>
public readonly record struct Arrival(Vector3 Ground, Quaternion Facing, List<Vector3> Way);

/// <summary>A passenger whom the driver takes along: he climbs in, rides along, and climbs out. His figure belongs to the car.</summary>
public sealed class PassengerSeat : Component
{
    /// <summary>Kilometres an hour, and seconds.</summary>
    private const float Standing = 1, Patience = 1.5f;

    private EnterExitVehicle _car = null!;
    private DoorSide _side;
    private Vector3 _stature = Vector3.One;

    private Animator Body => field ??= Get<Animator>()!;
    public Vector3 Head => Transform.DrawnPosition + Vector3.UnitY * (0.85f * Transform.LocalScale.Y);

    public Vector3 DriversHead => _car.SeatPose().Position + Vector3.UnitY * 0.85f;

    /// <summary>To the nearest door that leads to his seat.</summary>
    public static DoorSide FindWayTo(EnterExitVehicle car, Vector3 from, List<Vector3> way)
    {
        var seat = car.Model.Shape.PassengersSeat;
        var side = car.Doors.SideTowards(from, seat);
        car.Doors.FindWay(from, side, way, seat);
        return side;
    }

    /// <param name="comer">He stands beside that door now; his figure in the car takes his place.</param>
    public static PassengerSeat Board(EnterExitVehicle car, DoorSide side, Transform comer, Outfit outfit, Action seated)
    {
        var rider = Scenes.Build(() =>
        {
            var thing = new SceneObject("Passenger", car.Object);
            thing.Transform.Place(comer.Position, comer.Rotation);
            Person.Stand(thing, outfit, Movements.Townsfolk);
            return thing.Add(new PassengerSeat { _car = car, _side = side, _stature = outfit.Stature });
        });
        car.passenger = rider.Object;
        rider.Run(rider.Climb(rider.Transform.LocalPosition, into: true, () =>
        {
            rider.Body.Play("Passenger", fade: 0.3f);
            seated();
        }));
        return rider;
    }

    /// <summary>Neither at full speed nor in the sea.</summary>
    public bool CanGetOut => Object.ActiveInHierarchy && _car.speed < EnterExitSettings.instance.enterExitSpeedLimit && _car.Car.isGrounded;

    /// <summary>Once the car stands; one that rolls on and on is left all the same.</summary>
    /// <param name="goal">He takes the door nearest to where he wants to go.</param>
    /// <param name="onGround">The figure in the car is gone then.</param>
    public void GetOut(Vector3 goal, Action<Arrival> onGround)
    {
        StopRoutines();
        Run(Steps());
        IEnumerable<Wait> Steps()
        {
            for (var waited = 0f; _car.speed > Standing && waited < Patience; waited += Clock.FrameTime) yield return Wait.Frame;
            var ground = _car.Transform.ToLocal(_car.Doors.OutPosPassenger(goal, out _side));
            foreach (var step in Climb(ground, into: false, () =>
            {
                Object.Destroy();
                onGround(new(_car.Transform.ToWorld(ground), Rotations.Yaw(_car.Transform.Yaw), _car.Doors.FindWayOn(_side, Seat, goal)));
            })) yield return step;
        }
    }

    public void Talk(float seconds) => Get<FaceLife>()!.Talking = seconds;

    protected override void OnDestroyed()
    {
        if (_car.passenger == Object) _car.passenger = null;
        _car.Model.OpenDoor(_car.Model.Shape.DoorTo(Seat, _side), 0);
    }

    private int Seat => _car.Model.Shape.PassengersSeat;

    private IEnumerable<Wait> Climb(Vector3 ground, bool into, Action done)
    {
        foreach (var step in SeatClimb.To(Seat, _car.Model, Body, _side, ground, _stature).Steps(into)) yield return step;
        done();
    }
}
