/*
 * Eases the hands of the driver's figure onto the wheel while he sits in a car, and off it once he
 * is out, by moving one grip value each frame and using it as the weight of both reaches.
 */
using Engine.Animation;

namespace Game.Vehicles;

/// <summary>Lets the driver hold the wheel and lean with it.</summary>
public sealed class DrivingHands : Component
{
    private Animator? _body;
    private LimbReach? _left, _right;
    private float _grip;

    public required EnterExitPlayer Driver { get; init; }

    protected override void OnFrame()
    {
        var vehicle = Driver.inVehicle;
        // Full grip takes a quarter of a second (1 / 4), letting go a sixth (1 / 6).
        _grip = Math.Clamp(_grip + (vehicle is null ? -6 : 4) * Clock.FrameTime, 0, 1);
        if (_grip <= 0)
        {
            LetGo();
            return;
        }
        Take(Object.GetInChildren<Animator>());
        if (_body is null || _left is null || _right is null) return;
        _left.Weight = _right.Weight = _grip;
        // Without a car only the weight still fades; the last positions are left as they were.
        if (vehicle is null) return;
        (_left.Position, _right.Position) = (vehicle.Model.GripAt(-1), vehicle.Model.GripAt(1));
        _body.Parameters["Steer"] = vehicle.Car.steerInput;
    }

    protected override void OnDeactivated() => LetGo();

    /// <summary>New clothes come with new hands.</summary>
    private void Take(Animator? body)
    {
        if (body == _body) return;
        // Must run before the fields change, as it releases the old reaches through the old body.
        LetGo();
        _body = body;
        (_left, _right) = (body?.Reach("hand_l"), body?.Reach("hand_r"));
    }

    private void LetGo()
    {
        if (_body.Alive() is { } body && _left is not null && _right is not null)
        {
            body.Release(_left);
            body.Release(_right);
        }
        (_body, _left, _right) = (null, null, null);
    }
}
