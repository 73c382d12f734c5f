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
    /// <summary>Metres to a rival to whom the gun turns by itself, seconds after the player has last turned it, and how quickly.</summary>
    private const float Beside = 4, HandsOff = 0.3f, TurnsToHim = 4;
    private const float IdleSeconds = 3, PivotHeight = 1.1f, BoostZoom = 2.2f, Nearest = -1, Farthest = 5;
    /// <summary>The gun looks less steeply down than the camera: so far below level, as long as its sight stays in the upper half of the picture.</summary>
    private const float GunDegrees = 5, MostAboveMiddle = 14;

    private static readonly (float Distance, float Height, float PitchDegrees)[] Presets = [(7, 3, 14), (8, 4, 10), (10, 5, 10), (12, 12, 45)];

    private static readonly List<Collider> Found = [];

    private readonly ClearView _clear = new() { Near = 5, Rise = 1.5f };
    private VirtualCamera _camera = null!;
    private float _yaw, _pitch, _idle, _handsOff, _distance, _away, _kick;
    private TankCrewman? _beside;

    public required TankHeadController Head { get; init; }
    public TankCameraMode Mode { get; private set; }
    /// <summary>Where in the picture the gun aims: above its middle, as a share of the way to the edge.</summary>
    public float SightAboveMiddle { get; private set; }
    /// <summary>By which the mouse turns it.</summary>
    public static float PixelsARadian => GameWindow.Width / TurnsAcrossScreen;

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
        _handsOff = look.LengthSquared() > 1e-7f ? 0 : _handsOff + time;
        _idle = _handsOff == 0 || PlayerActions.TankGun.Held ? 0 : _idle + time;
        _beside = _handsOff > HandsOff ? RivalBeside() : null;
        _yaw = Rotations.Wrap(_yaw - look.X * TurnsAcrossScreen);
        _pitch = Math.Clamp(_pitch + look.Y * TurnsAcrossScreen * 0.6f, -0.38f, 0.5f);
        _away = Math.Clamp(_away + PlayerActions.StepBack, Nearest, Farthest);
        if (_beside is { } rival) _yaw = Rotations.Wrap(_yaw + Rotations.Wrap(Rotations.YawOf(rival.Transform.Position - Model.Transform.Position) - _yaw) * (1 - MathF.Exp(-TurnsToHim * time)));
        if (_beside is not null || _idle < IdleSeconds || Car.speed < 6) return;
        var back = 1 - MathF.Exp(-1.8f * time);
        _yaw = Rotations.Wrap(_yaw + Rotations.Wrap(Model.Transform.Yaw - _yaw) * back);
        _pitch -= _pitch * back;
    }

    private void Follow()
    {
        var (usual, height, degrees) = Presets[(int)Mode];
        var wanted = usual + _away;
        // More power is felt: the fight comes nearer.
        var crewman = Head.Get<TankCrewman>();
        if (crewman is { IsBoosted: true }) wanted -= BoostZoom;
        _distance += (wanted - _distance) * (1 - MathF.Exp(-6 * Clock.FrameTime));
        // In an arena it looks over the wall behind him, and so from higher up when it is farther away.
        if (crewman is not null) height *= MathF.Max(1, _distance / usual);
        _kick *= MathF.Exp(-9 * Clock.FrameTime);
        var heading = Rotations.Yaw(_yaw);
        var view = heading * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -_pitch - Rotations.Radians(degrees));
        var pivot = Model.Transform.DrawnPosition + Vector3.UnitY * (PivotHeight + height);
        var way = Vector3.Transform(Vector3.UnitZ, heading * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -_pitch));
        var distance = _distance + _kick;
        // All that stands in an arena gives way before his tank, so that its back may be to a wall.
        Transform.Place(crewman is null ? _clear.Eye(pivot, way * distance, Clock.FrameTime, Car.Body) : pivot + way * distance, view);
        // Its hull, not the air above it: low walls give way, too.
        _camera.Subject = Model.Transform.DrawnPosition + Vector3.UnitY;
        _camera.FieldOfView = 1.02f + 0.1f * Math.Clamp(Car.speed / 60, 0, 1);
        SightAboveMiddle = MathF.Tan(Rotations.Radians(MathF.Min(degrees - GunDegrees, MostAboveMiddle))) / MathF.Tan(_camera.FieldOfView / 2);
    }

    /// <summary>Only in a match, where everything happens at once.</summary>
    private TankCrewman? RivalBeside()
    {
        if (Head.Get<TankCrewman>() is null) return null;
        PhysicsWorld.OverlapSphere(Model.Transform.Position, Beside, Found, LayerMask.Of(GameLayers.Vehicle));
        return Found.Select(static part => part.Object.GetInParents<TankCrewman>()).Where(static tank => tank is { IsEnemy: true, IsAlive: true })
            .MinBy(tank => Vector3.DistanceSquared(tank!.Transform.Position, Model.Transform.Position));
    }

    /// <summary>What is behind the sight, beyond the tank itself. It looks over a rival right beside it.</summary>
    private Vector3 FindAim()
    {
        if (_beside is { } rival) return rival.Middle;
        var ahead = _camera.View.ScreenRay(new(1, 1 - SightAboveMiddle), new(2, 2));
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
