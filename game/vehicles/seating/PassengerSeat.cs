using Engine.Animation;
using Game.Avatar;
using Game.Content;

namespace Game.Vehicles;

/// <summary>A passenger whom the driver takes along: he climbs in, rides along, and climbs out. His figure belongs to the car.</summary>
public sealed class PassengerSeat : Component
{
    private EnterExitVehicle _car = null!;
    private DoorSide _side;
    private Vector3 _stature = Vector3.One;

    private Animator Body => field ??= Get<Animator>()!;
    public Vector3 Head => Transform.DrawnPosition + Vector3.UnitY * (0.85f * Transform.LocalScale.Y);

    public Vector3 DriversHead => _car.SeatPose().Position + Vector3.UnitY * 0.85f;

    /// <summary>He stands beside that door now.</summary>
    public static PassengerSeat Board(EnterExitVehicle car, DoorSide side, Vector3 from, Outfit outfit, Action seated)
    {
        var rider = Scenes.Build(() =>
        {
            var thing = new SceneObject("Passenger", car.Object);
            Person.Stand(thing, outfit, Movements.Townsfolk);
            return thing.Add(new PassengerSeat { _car = car, _side = side, _stature = outfit.Stature });
        });
        car.passenger = rider.Object;
        rider.Run(rider.Climb(car.Transform.ToLocal(from), into: true, () =>
        {
            rider.Body.Play("Passenger", fade: 0.3f);
            seated();
        }));
        return rider;
    }

    /// <summary>Neither at full speed nor in the sea.</summary>
    public bool CanGetOut => Object.ActiveInHierarchy && _car.speed < EnterExitSettings.instance.enterExitSpeedLimit && _car.Car.isGrounded;

    /// <param name="onGround">Hears where he stands; the figure in the car is gone then.</param>
    public void GetOut(Action<Vector3> onGround)
    {
        var place = _car.Doors.OutPosPassenger(out _side);
        StopRoutines();
        Run(Climb(_car.Transform.ToLocal(place), into: false, () =>
        {
            Object.Destroy();
            onGround(place);
        }));
    }

    public void Talk(float seconds) => Get<FaceLife>()!.Talking = seconds;

    protected override void OnDestroyed()
    {
        if (_car.passenger == Object) _car.passenger = null;
        _car.Model.OpenDoor(Door, 0);
    }

    private string Door => _side == DoorSide.Left ? "door_l" : "door_r";

    private IEnumerable<Wait> Climb(Vector3 ground, bool into, Action done)
    {
        var shape = _car.Model.Shape;
        var seat = shape.PlaceOn(Math.Min(2, shape.Seats.Length - 1));
        var seated = Vector3.Min(_stature, Vector3.One) * Person.SeatedScale(shape.Roof.Y - seat.Y);
        foreach (var step in new SeatClimb(_car.Model, Body, _side, ground, seat, _stature, seated).Steps(into)) yield return step;
        done();
    }
}
