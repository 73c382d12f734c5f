using Engine.Animation;
using Engine.Audio;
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
        rider.Run(rider.Climb("Enter", car.Transform.ToLocal(from), into: true, () =>
        {
            rider.Body.Play("Passenger", fade: 0.3f);
            seated();
        }));
        return rider;
    }

    /// <summary>Neither at full speed nor in the sea.</summary>
    public bool CanGetOut => Object.ActiveInHierarchy && _car.speed < EnterExitSettings.instance.enterExitSpeedLimit && _car.Car.isGrounded;

    /// <param name="towards">He gets out on the side on which this lies, if there is room.</param>
    /// <param name="onGround">Hears where he stands; the figure in the car is gone then.</param>
    public void GetOut(Vector3 towards, Action<Vector3> onGround)
    {
        var place = _car.Doors.OutPosPassenger(towards, out _side);
        StopRoutines();
        Run(Climb("Leave", _car.Transform.ToLocal(place), into: false, () =>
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

    private IEnumerable<Wait> Climb(string clip, Vector3 ground, bool into, Action done)
    {
        var shape = _car.Model.Shape;
        var seat = shape.PlaceOn(Math.Min(2, shape.Seats.Length - 1));
        var seated = Vector3.Min(_stature, Vector3.One) * Person.SeatedScale(shape.Roof.Y - seat.Y);
        // He comes facing the door, and leaves facing the road.
        var facing = !into ? Quaternion.Identity : Rotations.Yaw(_side == DoorSide.Left ? -MathF.PI / 2 : MathF.PI / 2);
        Body.Play($"{clip} {_side}", fade: into ? 0 : 0.12f);
        Mixer.Main.PlayOnceAt(Sounds.CarDoorOpen, _car.Transform.Position);
        for (var time = 0f; time < Boarding.ClimbTime; time += Clock.FrameTime)
        {
            var inside = Boarding.ClimbedAfter(into ? time : Boarding.BeforeSeated(time));
            Transform.LocalPosition = Vector3.Lerp(ground, seat, inside);
            Transform.LocalRotation = Quaternion.Slerp(facing, Quaternion.Identity, MathF.Min(1, inside * 1.5f));
            Transform.LocalScale = Vector3.Lerp(_stature, seated, inside);
            _car.Model.OpenDoor(Door, Boarding.DoorAt(time));
            yield return Wait.Frame;
        }
        _car.Model.OpenDoor(Door, 0);
        Mixer.Main.PlayOnceAt(Sounds.CarDoorClose, _car.Transform.Position);
        done();
    }
}
