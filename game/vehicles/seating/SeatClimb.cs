using Engine.Animation;
using Engine.Audio;
using Game.Avatar;
using Game.Content;

namespace Game.Vehicles;

/// <summary>How a figure that belongs to a car gets through its door: from the ground to the seat, or back.</summary>
/// <param name="Ground">Beside the car, in its own space.</param>
/// <param name="Standing">How large he is on his feet.</param>
/// <param name="Seated">How large he is under the roof.</param>
public readonly record struct SeatClimb(CarModel Car, Animator Body, DoorSide Side, Vector3 Ground, Vector3 Seat, Vector3 Standing, Vector3 Seated)
{
    /// <param name="seat">The driver's is 0.</param>
    /// <param name="stature">His own. Low roofs make him smaller.</param>
    public static SeatClimb To(int seat, CarModel car, Animator body, DoorSide side, Vector3 ground, Vector3 stature)
    {
        var place = car.Shape.PlaceOn(seat);
        return new(car, body, side, ground, place, stature, Vector3.Min(stature, Vector3.One) * Person.SeatedScale(car.Shape.Roof.Y - place.Y)) { Door = car.Shape.DoorTo(seat, side) };
    }

    /// <summary>Seconds in which he turns to the door that he has come to.</summary>
    private const float TurnsIn = 0.25f;

    /// <summary>Its node in the car's model.</summary>
    public string Door { get; private init; } = Car.Shape.DoorTo(0, Side);

    /// <param name="pace">People in a hurry take more than 1.</param>
    public IEnumerable<Wait> Steps(bool into, float pace = 1)
    {
        var figure = Body.Transform;
        var coming = figure.LocalRotation;
        // He climbs in facing the door, and leaves facing the road.
        var atDoor = !into ? Quaternion.Identity : Rotations.Yaw(Side == DoorSide.Left ? -MathF.PI / 2 : MathF.PI / 2);
        Body.Speed = pace;
        Body.Play($"{(into ? "Enter" : "Leave")} {Side}", fade: into ? 0 : 0.12f);
        Mixer.Main.PlayOnceAt(Sounds.CarDoorOpen, Car.Transform.Position);
        for (var time = 0f; time < Boarding.ClimbTime; time += Clock.FrameTime * pace)
        {
            var inside = Boarding.ClimbedAfter(into ? time : Boarding.BeforeSeated(time));
            figure.LocalPosition = Vector3.Lerp(Ground, Seat, inside);
            var facing = into ? Quaternion.Slerp(coming, atDoor, MathF.Min(1, time / TurnsIn)) : atDoor;
            figure.LocalRotation = Quaternion.Slerp(facing, Quaternion.Identity, MathF.Min(1, inside * 1.5f));
            figure.LocalScale = Vector3.Lerp(Standing, Seated, inside);
            Car.OpenDoor(Door, Boarding.DoorAt(time));
            yield return Wait.Frame;
        }
        Body.Speed = 1;
        Car.OpenDoor(Door, 0);
        Mixer.Main.PlayOnceAt(Sounds.CarDoorClose, Car.Transform.Position);
    }
}
