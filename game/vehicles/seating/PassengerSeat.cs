using Engine.Animation;
using Game.Avatar;
using Game.Content;

namespace Game.Vehicles;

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
    /// <param name="onGround">Hears where he stands and how he is turned; the figure in the car is gone then.</param>
    public void GetOut(Action<Vector3, Quaternion> onGround)
    {
        StopRoutines();
        Run(Steps());
        IEnumerable<Wait> Steps()
        {
            for (var waited = 0f; _car.speed > Standing && waited < Patience; waited += Clock.FrameTime) yield return Wait.Frame;
            var ground = _car.Transform.ToLocal(_car.Doors.OutPosPassenger(out _side));
            foreach (var step in Climb(ground, into: false, () =>
            {
                Object.Destroy();
                onGround(_car.Transform.ToWorld(ground), Rotations.Yaw(_car.Transform.Yaw));
            })) yield return step;
        }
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
        var seat = Math.Min(2, _car.Model.Shape.Seats.Length - 1);
        foreach (var step in SeatClimb.To(seat, _car.Model, Body, _side, ground, _stature).Steps(into)) yield return step;
        done();
    }
}
