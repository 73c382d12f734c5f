using Game.Vehicles;

namespace Game.Stages.OldJobs;

/// <summary>The plainer way to seat a passenger: he glides to his seat, and out again beside the car. Belongs on the car, which takes one at a time.</summary>
public sealed class NPCEnterExitCar : Component
{
    private const float Slow = 5, StepsAside = 1.8f;

    private SceneObject? _rider;
    private float _movingSpeed = 1;

    public static Signal<SceneObject> OnEnterCar { get; set; } = new();
    public static Signal<SceneObject> OnExitCar { get; set; } = new();

    private EnterExitVehicle Car => field ??= Get<EnterExitVehicle>()!;

    /// <summary>False, and nothing happens, while the car drives or has a passenger.</summary>
    /// <param name="seat">Counted from the driver's, which is 0.</param>
    /// <param name="movingSpeed">Seconds that the way takes, also the way out later.</param>
    public bool EnterVehicle(SceneObject npc, int seat, Action afterMove, float movingSpeed)
    {
        if (Car.speed > Slow || _rider is not null) return false;
        (_rider, _movingSpeed) = (npc, movingSpeed);
        npc.Transform.SetParent(Car.Transform);
        var place = Car.Model.Shape.Seats[seat];
        Move(npc.Transform, place with { Y = npc.Transform.LocalPosition.Y }, Quaternion.Identity, afterMove);
        OnEnterCar.Invoke(npc);
        return true;
    }

    /// <summary>False, and nothing happens, while the car drives or has no passenger.</summary>
    public bool ExitVehicle(Action afterMove)
    {
        if (Car.speed > Slow || _rider is not { } npc) return false;
        _rider = null;
        npc.Active = true;
        npc.Transform.SetParent(null);
        Move(npc.Transform, npc.Transform.Position + Car.Transform.Right * StepsAside, npc.Transform.Rotation, afterMove);
        OnExitCar.Invoke(npc);
        return true;
    }

    private void Move(Transform npc, Vector3 to, Quaternion facing, Action then)
    {
        var (from, turned) = (npc.LocalPosition, npc.LocalRotation);
        Tween.Progress(_movingSpeed, share =>
        {
            npc.LocalPosition = Vector3.Lerp(from, to, share);
            npc.LocalRotation = Quaternion.Slerp(turned, facing, share);
        }).With(Eases.OutSine).For(this).Then(then);
    }
}
