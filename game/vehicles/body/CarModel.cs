using Engine.Rendering;

namespace Game.Vehicles;

/// <summary>Moves what moves on a car's model: wheels, steering wheel, doors.</summary>
public sealed class CarModel : Component
{
    private const float SteeringWheelTurns = 6;
    private const float GripRadius = 0.18f;
    /// <summary>The body rolls round a line at this share of its height, and its wheels stay on the ground.</summary>
    private const float RollHeight = 0.3f;
    /// <summary>The body tips so much more than its springs let it, at most so many radians: from behind one sees it brake and turn.</summary>
    private const float Softness = 1, MostSway = 0.075f, SwaySharpness = 14;

    private readonly Dictionary<string, float> _doors = [];
    private int[] _wheels = [];
    private int _steeringWheel;
    private float _turned;
    private Vector2 _sway;

    public required RaceCarPhysics Car { get; init; }
    public required VehicleShape Shape { get; init; }
    public required ModelInstance Look { get; init; }

    /// <summary>Radians by which the body leans to its left, more than its springs let it.</summary>
    public float Lean { get; set; }

    /// <summary>Opens a door (door_l, door_r, behind them door_rl, door_rr) by a share from 0 to 1. Cars without that door don't mind.</summary>
    public void OpenDoor(string door, float share)
    {
        if (!Shape.Doors.ContainsKey(door) || _doors.GetValueOrDefault(door) == share) return;
        _doors[door] = share;
        var angle = Rotations.Radians(65) * share * (door.EndsWith('l') ? -1 : 1);
        Turn(Look.Model.File.FindNode(door), Rotations.Yaw(angle));
    }

    /// <summary>Where a hand holds the steering wheel, as drawn: at a quarter to three, turned with it as far as arms go.</summary>
    public Vector3? GripAt(int side)
    {
        if (_steeringWheel < 0) return null;
        var (sin, cos) = MathF.SinCos(Math.Clamp(_turned, -1, 1));
        var grip = new Vector3(cos, 0, -sin) * (side * GripRadius);
        return Vector3.Transform(Vector3.Transform(grip, Look.Model.RestPose(_steeringWheel)), Transform.DrawnMatrix);
    }

    /// <summary>Makes another model of the same car look like this one: paint, and wheels where the springs hold them.</summary>
    public void CopyTo(ModelInstance other)
    {
        (other.Paint, other.Gloss, other.Mark) = (Look.Paint, Look.Gloss, Look.Mark);
        if (!Car.isGrounded) return;
        for (var i = 0; i < _wheels.Length; i++) other.SetNodePose(_wheels[i], Car.Wheels[i].PoseInBody);
    }

    protected override void OnCreated()
    {
        _wheels = [.. Shape.Wheels.Keys.Select(Look.Model.File.FindNode)];
        _steeringWheel = Look.Model.File.FindNode("steering_wheel");
    }

    protected override void OnLateFrame()
    {
        Tip();
        var upright = Look.CarrierOffset is { } leaning && Matrix4x4.Invert(leaning, out var back) ? back : Matrix4x4.Identity;
        for (var i = 0; i < _wheels.Length; i++) Look.SetNodePose(_wheels[i], Car.Wheels[i].PoseInBody * upright);
        var turned = -Car.Wheels[0].SteerAngle * SteeringWheelTurns;
        if (_steeringWheel < 0 || MathF.Abs(turned - _turned) < 0.01f) return;
        _turned = turned;
        Turn(_steeringWheel, Rotations.Yaw(-turned));
    }

    /// <summary>Dives, squats and leans as the springs do, only more.</summary>
    private void Tip()
    {
        var wanted = Vector2.Zero;
        if (Car.isGrounded)
        {
            var (frontLeft, frontRight, rearLeft, rearRight) = (Car.Wheels[0], Car.Wheels[1], Car.Wheels[2], Car.Wheels[3]);
            var length = rearLeft.Transform.LocalPosition.Z - frontLeft.Transform.LocalPosition.Z;
            var width = frontRight.Transform.LocalPosition.X - frontLeft.Transform.LocalPosition.X;
            var dives = (rearLeft.Lift + rearRight.Lift - frontLeft.Lift - frontRight.Lift) / 2 / length;
            var leans = (frontLeft.Lift + rearLeft.Lift - frontRight.Lift - rearRight.Lift) / 2 / width;
            wanted = Vector2.Clamp(new Vector2(dives, leans) * Softness, new(-MostSway), new(MostSway));
        }
        _sway = Vector2.Lerp(_sway, wanted, 1 - MathF.Exp(-SwaySharpness * Clock.FrameTime));
        var axis = Vector3.UnitY * (Shape.Roof.Y * RollHeight);
        Look.CarrierOffset = Matrix4x4.CreateTranslation(-axis) * Matrix4x4.CreateRotationX(_sway.X) * Matrix4x4.CreateRotationZ(Lean + _sway.Y) * Matrix4x4.CreateTranslation(axis);
    }

    /// <summary>Turns a node within its own rest pose.</summary>
    private void Turn(int node, Quaternion rotation) =>
        Look.SetNodePose(node, Matrix4x4.CreateFromQuaternion(rotation) * Look.Model.RestPose(node));
}
