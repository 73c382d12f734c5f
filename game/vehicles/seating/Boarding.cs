using Engine.Animation;
using Engine.Audio;
using Game.Avatar;
using Game.Content;

namespace Game.Vehicles;

/// <summary>
/// Brings the hero to a car's door, in, and out again. However it is cut short, he ends either in the seat or
/// on his feet, and listens to the player.
/// </summary>
public sealed class Boarding : Component
{
    private const float LongestWalk = 3;
    /// <summary>The hero doesn't climb into a car that drives off, in kilometres an hour.</summary>
    private const float TooFast = 12;
    /// <summary>Metres that another car pushes his on before he looks for the door anew.</summary>
    private const float Shoved = 0.3f;
    internal const float ClimbTime = 1.1f;
    /// <summary>The movement "leave" lasts so long, and he is so much ahead of it.</summary>
    private const float LeaveTime = 0.95f, HeadStart = 0.12f;
    private const float ClimbFrom = 0.3f, ClimbTo = 0.8f;

    private readonly List<Vector3> _way = [];
    private Routine? _routine;
    private EnterExitVehicle? _vehicle;

    public required EnterExitPlayer Driver { get; init; }

    private PlayerController Hero => Driver.Player;

    public bool IsBusy => _routine is { IsDone: false };

    public void GetIn(EnterExitVehicle vehicle)
    {
        if (IsBusy || Driver.inVehicle is not null) return;
        _vehicle = vehicle;
        Driver.Input.HandsOff.Take(this);
        _routine = Run(In(vehicle));
    }

    /// <summary>He no longer belongs to the car; only his way to the ground is still to be seen.</summary>
    public void GetOut(EnterExitVehicle vehicle)
    {
        _vehicle = vehicle;
        Driver.Input.HandsOff.Take(this);
        _routine = Run(Out(vehicle, vehicle.Doors.OutPosPlayer(out var side), side));
    }

    protected override void OnDeactivated() => End();

    private IEnumerable<Wait> In(EnterExitVehicle vehicle)
    {
        var side = vehicle.Doors.SideTowards(Transform.Position);
        var walking = Hero.States.Walking;
        PlanWay(vehicle, side);
        var planned = vehicle.Transform.Position;
        Hero.TransitionToState(walking);
        for (var time = 0f; time < LongestWalk && (!walking.HasArrived || vehicle.speed > TooFast); time += Clock.FrameTime)
        {
            yield return Wait.Frame;
            if (Hero.CurrentState != walking || !IsThere(vehicle))
            {
                End();
                yield break;
            }
            if (Vector3.Distance(planned, vehicle.Transform.Position) < Shoved) continue;
            planned = vehicle.Transform.Position;
            PlanWay(vehicle, side);
        }
        if (vehicle.speed > TooFast)
        {
            End();
            yield break;
        }
        // Between walls there may be no way round: then he climbs in from where he stands.
        if (!walking.HasArrived) side = vehicle.Doors.GetNearestDoorSide(Transform.Position);

        var (from, turn) = (Transform.Position, Transform.Rotation);
        var progress = 0f;
        Hero.TransitionToState(Hero.States.InCar);
        Hero.States.InCar.Hold(() => Between(from, turn, vehicle, progress), () => from);
        Driver.ShowFrom(vehicle);
        Body?.Play(side == DoorSide.Left ? "Enter Left" : "Enter Right", fade: 0.12f);
        var door = side == DoorSide.Left ? "door_l" : "door_r";
        Mixer.Main.PlayOnceAt(Sounds.CarDoorOpen, vehicle.Transform.Position);
        var closed = false;
        for (var time = 0f; time < ClimbTime; time += Clock.FrameTime)
        {
            progress = ClimbedAfter(time);
            vehicle.Model.OpenDoor(door, DoorAt(time));
            if (!closed && time > 0.95f)
            {
                closed = true;
                Mixer.Main.PlayOnceAt(Sounds.CarDoorClose, vehicle.Transform.Position);
            }
            yield return Wait.Frame;
            if (Hero.CurrentState == Hero.States.InCar && IsThere(vehicle)) continue;
            End();
            yield break;
        }
        vehicle.Model.OpenDoor(door, 0);
        Driver.Input.HandsOff.Release(this);
        if (!Driver.GetIn(vehicle)) End();
    }

    private IEnumerable<Wait> Out(EnterExitVehicle vehicle, Vector3 place, DoorSide side)
    {
        var progress = 1f;
        var turn = Rotations.Yaw(vehicle.Transform.Yaw);
        Hero.States.InCar.Hold(() => Between(place, turn, vehicle, progress), () => place);
        Body?.Play(side == DoorSide.Left ? "Leave Left" : "Leave Right", fade: 0.12f);
        var door = side == DoorSide.Left ? "door_l" : "door_r";
        Mixer.Main.PlayOnceAt(Sounds.CarDoorOpen, vehicle.Transform.Position);
        for (var time = 0f; time < ClimbTime; time += Clock.FrameTime)
        {
            progress = ClimbedAfter(BeforeSeated(time));
            vehicle.Model.OpenDoor(door, DoorAt(time));
            yield return Wait.Frame;
            // A scene may have put him into another car meanwhile.
            if (Driver.inVehicle is not null)
            {
                Body?.Play("In Car");
                End();
                yield break;
            }
            if (Hero.CurrentState != Hero.States.InCar || !IsThere(vehicle)) break;
            // A player in a hurry need not see the end of it.
            if (progress <= 0 && PlayerActions.Move.Value != Vector2.Zero) break;
        }
        Mixer.Main.PlayOnceAt(Sounds.CarDoorClose, place);
        End();
    }

    /// <summary>Leaves nothing half done.</summary>
    private void End()
    {
        _routine?.Stop();
        Driver.Input.HandsOff.Release(this);
        if (_vehicle.Alive() is { } vehicle)
        {
            vehicle.Model.OpenDoor("door_l", 0);
            vehicle.Model.OpenDoor("door_r", 0);
        }
        if (Driver.inVehicle is not null) return;
        Driver.ShowFrom(null);
        if (Hero.CurrentState == Hero.States.Walking || Hero.CurrentState == Hero.States.InCar) Hero.TransitionToState(Hero.States.Idle);
    }

    private Animator? Body => Hero.Object.GetInChildren<Animator>();

    private static bool IsThere(EnterExitVehicle vehicle) =>
        vehicle is { IsDestroyed: false, Object.ActiveInHierarchy: true, driver: null };

    /// <summary>How far the driver has come from the ground to the seat.</summary>
    internal static float ClimbedAfter(float time) => Math.Clamp((time - ClimbFrom) / (ClimbTo - ClimbFrom), 0, 1);

    /// <summary>
    /// The way out is the way in, backwards and a little faster: when he passed this point on his way in. He is under
    /// the open sky before he stands up.
    /// </summary>
    internal static float BeforeSeated(float time) => ClimbTime * (1 - (time + HeadStart) / LeaveTime);

    /// <summary>How far his door stands open.</summary>
    internal static float DoorAt(float time) => time < 0.25f ? time / 0.25f : time < 0.85f ? 1 : MathF.Max(0, 1 - (time - 0.85f) / 0.2f);

    private void PlanWay(EnterExitVehicle vehicle, DoorSide side)
    {
        _way.Clear();
        vehicle.Doors.FindWay(Transform.Position, side, _way);
        Hero.States.Walking.Start(_way, vehicle.Car.Body);
    }

    /// <summary>Part of the way from a place on the ground to the seat, in an arc over the sill.</summary>
    private static (Vector3, Quaternion) Between(Vector3 ground, Quaternion turn, EnterExitVehicle vehicle, float progress)
    {
        var (seat, sitting) = vehicle.SeatPose();
        var share = progress * progress * (3 - 2 * progress);
        return (Vector3.Lerp(ground, seat, share), Quaternion.Slerp(turn, sitting, MathF.Min(1, share * 1.5f)));
    }
}
