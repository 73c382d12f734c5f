using Engine.Audio;
using Game.Content;

namespace Game.TankWars;

/// <summary>Turns the turret and lifts the barrel so that a shell comes down where the gunner aims.</summary>
public sealed class TankHeadController : Component
{
    private const float RestsAfter = 3;

    private readonly SoundSource _motor = new()
    {
        Clip = Sounds.Turret, Loop = true, SpatialBlend = 1, MinDistance = 5, MaxDistance = 35, Volume = 0.35f, Group = SoundsManager.Machines,
    };

    private float _idle = RestsAfter;

    public required TankModel Model { get; init; }
    public required TankProjectileShooter Gun { get; init; }
    public required TankDesign Design { get; init; }

    /// <summary>What to hit. Without it, the turret comes to rest looking ahead.</summary>
    public Vector3? AimPoint { get; set; }

    /// <summary>Radians between where the barrel points and where it should.</summary>
    public float Error { get; private set; }

    protected override void OnStep()
    {
        var (yaw, pitch) = (0f, 0f);
        if (AimPoint is { } target)
        {
            _idle = 0;
            (yaw, pitch) = AnglesTo(target);
        }
        else
        {
            _idle += Clock.StepTime;
            if (_idle < RestsAfter) return;
        }
        var most = Rotations.Radians(Design.TurretDegreesASecond) * Clock.StepTime * (AimPoint is null ? 0.3f : 1);
        var turn = Rotations.Wrap(yaw - Model.TurretYaw);
        var lift = pitch - Model.BarrelPitch;
        Error = MathF.Abs(turn) + MathF.Abs(lift);
        // Slows down before it arrives, as heavy things do.
        Model.TurretYaw = Rotations.Wrap(Model.TurretYaw + Math.Clamp(turn * 0.25f, -most, most));
        Model.BarrelPitch += Math.Clamp(lift * 0.25f, -most * 0.6f, most * 0.6f);
        Hum(MathF.Abs(turn) > 0.04f);
    }

    protected override void OnDeactivated() => Hum(false);

    private (float Yaw, float Pitch) AnglesTo(Vector3 target)
    {
        var way = target - Model.TurretCentre;
        var level = new Vector2(way.X, way.Z).Length();
        // The shell is free only when it leaves the barrel, which has carried it some of the way up.
        var barrel = Model.BarrelReach;
        var lift = 0f;
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(lift);
            lift = Ballistics.Elevation(MathF.Max(0, level - barrel * cos), way.Y - barrel * sin, Design.ShellSpeed);
        }
        var direction = Transform.DirectionToLocal(new Vector3(way.X, MathF.Tan(lift) * level, way.Z));
        var yaw = Rotations.YawOf(direction);
        var pitch = MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length());
        return (yaw, Math.Clamp(pitch, Rotations.Radians(Design.LowestBarrelDegrees), Rotations.Radians(Design.HighestBarrelDegrees)));
    }

    private void Hum(bool on)
    {
        _motor.Position = Transform.Position;
        if (on == _motor.IsPlaying) return;
        if (on) _motor.Play();
        else _motor.Stop();
    }
}
