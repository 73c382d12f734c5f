using Engine.Rendering;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>Where the turret, the barrel and the hatch of a tank are, and how they look while they are knocked about.</summary>
public sealed class TankModel : Component
{
    /// <summary>Of the commander's hips from the turret's ring, when he looks out of his hatch.</summary>
    private static readonly Vector3 Hatch = new(-0.32f, 0.52f, 0.27f);

    /// <summary>Metres from one link of a track to the next, and the pictures in which it gets there.</summary>
    private const float Link = 0.283f;
    private const int LinkPictures = 3;

    private readonly List<(int Node, Matrix4x4 Home, int Side)> _rollers = [];
    private readonly int[,] _tracks = new int[2, LinkPictures];
    private readonly float[] _rolled = new float[2];
    private int _body, _turret, _barrel;

    public required RaceCarPhysics Car { get; init; }
    public required VehicleShape Shape { get; init; }
    public required ModelInstance Look { get; init; }

    /// <summary>Radians, to the left of straight ahead.</summary>
    public float TurretYaw { get; set; }
    /// <summary>Radians, up from level.</summary>
    public float BarrelPitch { get; set; }

    /// <summary>Metres that the barrel has slid back, and by which the whole turret rocks.</summary>
    public float BarrelKick { get; set; }
    public Vector3 TurretKick { get; set; }
    /// <summary>Of the barrel after a shot, and for as long as it has more power: at 1 it glows, at 3 it blinds.</summary>
    public float ShotHeat { get; set; }
    public float PowerHeat { get; set; }
    /// <summary>False when it has been blown off.</summary>
    public bool HasTurret { get; set; } = true;
    /// <summary>Squeezes the hull, on its tracks.</summary>
    public Vector3 Squash { get; set; } = Vector3.One;

    public Vector3 Muzzle => Transform.ToWorld(Vector3.Transform(Shape.Muzzle - Shape.Barrel, BarrelPose(0)));
    public Vector3 BarrelDirection => Transform.DirectionToWorld(Vector3.TransformNormal(-Vector3.UnitZ, BarrelPose(0)));
    /// <summary>Metres from the middle of the turret to the muzzle.</summary>
    public float BarrelReach => Shape.Turret.Z - Shape.Muzzle.Z;
    public Vector3 TurretCentre => Transform.ToWorld(Shape.Barrel with { Z = Shape.Turret.Z });

    /// <summary>Where the commander in the hatch is, as drawn in this frame.</summary>
    public (Vector3 Position, Quaternion Rotation) HatchPose =>
        (Vector3.Transform(Vector3.Transform(Hatch, TurretPose()), Transform.DrawnMatrix), Transform.DrawnRotation * Rotations.Yaw(TurretYaw));

    protected override void OnCreated()
    {
        var file = Look.Model.File;
        (_body, _turret, _barrel) = (file.FindNode("body"), file.FindNode("turret"), file.FindNode("barrel"));
        for (var side = 0; side < 2; side++)
            for (var i = 0; i < LinkPictures; i++) _tracks[side, i] = file.FindNode($"track_{"lr"[side]}{(i == 0 ? "" : $"_{i}")}");
        for (var i = 1; i <= 3; i++)
            for (var side = 0; side < 2; side++)
                if (file.FindNode($"roller_{i}{"lr"[side]}") is >= 0 and var node) _rollers.Add((node, Look.Model.RestPose(node), side));
    }

    protected override void OnLateFrame()
    {
        RunTracks();
        Look.SetNodePose(_body, Matrix4x4.CreateScale(Squash));
        Look.SetNodePose(_turret, HasTurret ? TurretPose() : default);
        Look.SetNodePose(_barrel, HasTurret ? BarrelPose(BarrelKick) : default);
        Look.Heat = (_barrel, MathF.Max(ShotHeat, PowerHeat));
    }

    /// <summary>A link looks like the next: so it is enough to show its way from one place to the other, again and again.</summary>
    private void RunTracks()
    {
        for (var side = 0; side < 2; side++)
        {
            _rolled[side] += Car.Wheels[side].Spin * Clock.FrameTime;
            var links = _rolled[side] * Shape.WheelRadius / Link;
            var shown = (int)((links - MathF.Floor(links)) * LinkPictures);
            for (var i = 0; i < LinkPictures; i++) Look.SetNodePose(_tracks[side, i], i == shown ? Matrix4x4.Identity : default);
        }
        foreach (var (node, home, side) in _rollers) Look.SetNodePose(node, Matrix4x4.CreateRotationX(-_rolled[side]) * home);
    }

    private Matrix4x4 TurretPose() =>
        Matrix4x4.CreateRotationY(TurretYaw) * Matrix4x4.CreateTranslation(Shape.Turret + TurretKick) * Matrix4x4.CreateScale(Squash);

    private Matrix4x4 BarrelPose(float kick) =>
        Matrix4x4.CreateTranslation(0, 0, kick) * Matrix4x4.CreateRotationX(BarrelPitch) * Matrix4x4.CreateTranslation(Shape.Barrel - Shape.Turret) * TurretPose();
}
