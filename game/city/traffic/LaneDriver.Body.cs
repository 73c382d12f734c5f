using Game.World;

namespace Game.City;

/// <summary>Where the car stands when its front wheels follow the lane: its rear is drawn after them, and its springs give.</summary>
public sealed partial class LaneDriver
{
    /// <summary>Long vehicles take bends wide, so that their rear wheels keep to the lane as well.</summary>
    private float SwingAfter(float swing, float distance, Vector3 ahead, Vector3 axis)
    {
        var bend = Vector3.Dot(ahead - axis, RightOf(axis)) / (_wheelbase + 3);
        var wide = bend * _wheelbase * _wheelbase / -2.6f;
        return swing + Math.Clamp(wide - swing, -distance * 0.22f, distance * 0.22f);
    }

    /// <summary>Lanes are made of straight pieces; who drives beside one must not be jerked about at each corner.</summary>
    private Vector3 WayBeside
    {
        get
        {
            const float rounding = 1.2f;
            return Vector3.Normalize(LaneAhead(rounding).Position - LaneAhead(-rounding).Position);
        }
    }

    private (Vector3, Quaternion) Pose(float time)
    {
        var front = _route[0].Lane.At(_along).Position + RightOf(WayBeside) * (_aside + _swing);
        front.Y = Traffic.HeightAt(front);
        _rear.Y = Traffic.HeightAt(_rear);
        var axis = _axis = Vector3.Normalize(front - _rear);
        var moved = front - _front;
        if (moved.LengthSquared() > 1e-6f)
        {
            var turn = Vector3.Dot(Vector3.Normalize(moved), -RightOf(axis));
            Steering = float.Lerp(Steering, MathF.Asin(Math.Clamp(turn, -0.62f, 0.62f)), MathF.Min(1, time * 8));
        }
        _front = front;
        _rear = front - axis * _wheelbase;
        return Stand();
    }

    /// <summary>On its wheels, wherever they are.</summary>
    private (Vector3, Quaternion) Stand()
    {
        var axis = _axis;
        var right = RightOf(axis);
        var middle = _rear + axis * shape.Wheels["wheel_rl"].Z;
        var slope = Traffic.HeightAt(middle + right) - Traffic.HeightAt(middle - right);
        // Dives on the brakes and leans out of bends, as far as soft springs let it.
        var dive = axis + Vector3.UnitY * Math.Clamp(Acceleration * 0.005f, -0.025f, 0.012f);
        var lean = Math.Clamp(Steering * Speed * Speed / _wheelbase * 0.006f, -0.04f, 0.04f);
        var up = Vector3.Normalize(Vector3.Cross(right + Vector3.UnitY * (slope / 2 - lean), axis));
        return (middle, Rotations.Looking(dive, up));
    }

    private Footprint BodyAt(Vector3 front, Vector3 axis)
    {
        var length = shape.BodyMax.Z - shape.BodyMin.Z;
        return Footprint.Of(front + axis * (_nose - length / 2), axis, length / 2, _halfWidth);
    }
}
