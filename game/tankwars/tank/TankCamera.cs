using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Vehicles;

namespace Game.TankWars;

public enum TankCameraMode { Default, One, Two, Three }

/// <summary>
/// The gunner's view from behind his turret. The mouse turns it, and the gun follows to whatever it looks at. A player who
/// only drives gets it back behind the hull.
/// </summary>
public sealed class TankCamera : Component
{
    private const float TurnsAcrossScreen = 2.6f, FurthestAim = 240;
    /// <summary>So many metres beside a vehicle count as aiming at it.</summary>
    private const float NearMiss = 1;
    private const float IdleSeconds = 3, PivotHeight = 2.6f, Boosted = 0.82f;

    private static readonly (float Distance, float Height, float PitchDegrees)[] Presets = [(8.4f, 1.2f, 7), (10.5f, 1.7f, 8), (13.5f, 2.6f, 10), (17, 4, 30)];

    private readonly ClearView _clear = new() { Near = 5, Rise = 1.5f };
    private VirtualCamera _camera = null!;
    private float _yaw, _pitch, _idle, _distance, _kick;

    public required TankHeadController Head { get; init; }
    public TankCameraMode Mode { get; private set; }

    private TankModel Model => Head.Model;
    private RaceCarPhysics Car => Head.Model.Car;

    public void ChangeCamera() => Mode = (TankCameraMode)(((int)Mode + 1) % Presets.Length);

    /// <summary>Behind the hull at once.</summary>
    public void Snap() => (_yaw, _pitch, _idle, _distance) = (Model.Transform.Yaw, 0, IdleSeconds, Presets[(int)Mode].Distance);

    protected override void OnCreated() => _camera = Object.Add(new VirtualCamera { Priority = 10, BlendTime = 0.7f, FieldOfView = 1.02f });

    protected override void OnActivated()
    {
        Snap();
        Follow();
        TankProjectileShooter.OnTankProjectileFired += Kick;
    }

    protected override void OnDeactivated()
    {
        if (!Head.IsDestroyed) Head.AimPoint = null;
    }

    protected override void OnLateFrame()
    {
        if (GameWindow.Canvas.TopScreen is null) Turn(Clock.FrameTime);
        Follow();
        Head.AimPoint = FindAim();
    }

    private void Turn(float time)
    {
        var look = PlayerActions.LookAround(time);
        _idle = look.LengthSquared() > 1e-7f || PlayerActions.TankGun.Held ? 0 : _idle + time;
        _yaw = Rotations.Wrap(_yaw - look.X * TurnsAcrossScreen);
        _pitch = Math.Clamp(_pitch + look.Y * TurnsAcrossScreen * 0.6f, -0.38f, 0.5f);
        if (_idle < IdleSeconds || Car.speed < 6) return;
        var back = 1 - MathF.Exp(-1.8f * time);
        _yaw = Rotations.Wrap(_yaw + Rotations.Wrap(Model.Transform.Yaw - _yaw) * back);
        _pitch -= _pitch * back;
    }

    private void Follow()
    {
        var (wanted, height, degrees) = Presets[(int)Mode];
        // More power is felt: the fight comes nearer.
        var crewman = Head.Get<TankCrewman>();
        if (crewman is { IsBoosted: true }) wanted *= Boosted;
        _distance += (wanted - _distance) * (1 - MathF.Exp(-6 * Clock.FrameTime));
        _kick *= MathF.Exp(-9 * Clock.FrameTime);
        var tilt = Rotations.Radians(degrees) + _pitch;
        var view = Rotations.Yaw(_yaw) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -tilt);
        var pivot = Model.Transform.DrawnPosition + Vector3.UnitY * (PivotHeight + height);
        var way = Vector3.Transform(Vector3.UnitZ, view);
        var distance = _distance + _kick;
        // All that stands in an arena gives way before his tank, so that its back may be to a wall.
        Transform.Place(crewman is null ? _clear.Eye(pivot, way * distance, Clock.FrameTime, Car.Body) : pivot + way * distance, view);
        // Its hull, not the air above it: low walls give way, too.
        _camera.Subject = Model.Transform.DrawnPosition + Vector3.UnitY;
        _camera.FieldOfView = 1.02f + 0.1f * Math.Clamp(Car.speed / 60, 0, 1);
    }

    /// <summary>What is in the middle of the picture, beyond the tank itself.</summary>
    private Vector3 FindAim()
    {
        var ahead = Transform.Forward;
        var from = Transform.Position + ahead * (_distance + 3);
        var aim = LineOfFire.Raycast(from, ahead, FurthestAim, out var hit, new Looking(GameLayers.AllButPlayer, Ignore: Car.Body)) ? hit.Point : from + ahead * FurthestAim;
        if (!LineOfFire.SphereCast(from, NearMiss, ahead, Vector3.Distance(from, aim), out var vehicle, new Looking(LayerMask.Of(GameLayers.Vehicle), Ignore: Car.Body))) return aim;
        var velocity = vehicle.Object.GetInParents<AIVehicle>()?.Velocity ?? vehicle.Rigidbody?.Velocity ?? default;
        if (velocity.LengthSquared() < 1) return aim;
        // A gunner aims before what drives by.
        var middle = vehicle.Object.Transform.Position + Vector3.UnitY;
        return middle + velocity * (Vector3.Distance(Model.Muzzle, middle) / Head.Design.ShellSpeed);
    }

    private void Kick(TankProjectileShooter gun)
    {
        if (gun != Head.Gun) return;
        _kick = 0.7f;
        Cameras.Shake(0.14f, 0.35f);
    }
}
