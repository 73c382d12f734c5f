using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.World;

namespace Game.City;

/// <summary>
/// Closes the ring road at a border. Its booms lift for the people of the town, not for the player; whoever got beyond
/// by other ways may always come home.
/// </summary>
public sealed class AreaBarrier : Component
{
    /// <summary>As wide as the passage through which one gets from one area to the next, and higher than the slopes beside it.</summary>
    private const float Width = 50, Height = 60, Thickness = 3;
    private const float OpenAngle = 1.3f, RadiansASecond = 1.9f, LiftsWithin = 15, LookEvery = 0.2f;

    private readonly CityPlan _plan;
    private readonly List<(ModelInstance Look, int Arm, Matrix4x4 Hinge)> _booms = [];
    private readonly Collider _wall;
    private readonly Label _words = new("", TextStyle.Hud with { Size = 28 });
    private readonly Widget _sign;
    private float _angle, _untilLook;
    private bool _isCarComing;

    private AreaBarrier(CityPlan plan, Collider wall)
    {
        (_plan, _wall) = (plan, wall);
        _sign = new WorldMark(() => Object.ActiveInHierarchy && !GameHud.Hidden.Any ? Transform.Position + Vector3.UnitY * 2.3f : null) { VisibleTo = 95, FullSizeAt = 22 };
        _sign.Add(new Panel(new BoxStyle(Theme.Ink) { Radius = 22, Outline = Theme.Gold, OutlineWidth = 4 })
        {
            new Row(12) { new Icon("lock", 54), _words },
        }.Padded(new(20, 10)));
        Guards.Changed += guarded => Object.Active = guarded;
    }

    /// <summary>The areas that it still keeps closed.</summary>
    public Holds Guards { get; } = new();

    public static AreaBarrier PutUp(CityPlan plan, Place border)
    {
        var middle = plan.Roads.Curve("ring");
        var at = middle.At(middle.Nearest(new(border.Position.X, border.Position.Z)).Along).Position;
        var thing = new SceneObject($"{border.Name} barrier") { Layer = GameLayers.Edge }.At(plan.OnGround(at.X, at.Y), border.Yaw);
        var wall = thing.Add(new BoxCollider { Size = new(Width, Height, Thickness), Center = new(0, Height / 2 - 1, 0), Surface = Surface.Metal });
        return thing.Add(new AreaBarrier(plan, wall));
    }

    protected override void OnCreated()
    {
        // A boom from either kerb, blocks in the middle and on the pavements.
        foreach (var (side, turn) in ((float, float)[])[(-6.6f, 0), (6.6f, MathF.PI)])
        {
            var look = Put("goods/police_barrier", side, turn);
            var arm = look.Model.File.FindNode("arm");
            _booms.Add((look, arm, look.Model.RestPose(arm)));
        }
        Put("goods/barrier", 0, 0);
        for (var aside = 8.3f; aside < Width / 2; aside += 2.15f)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                if (HasRoomAt(Transform.ToWorld(new Vector3(side * aside, 0, 0)))) Put("goods/barrier", side * aside, 0);
        foreach (var aside in (float[])[-3.4f, 3.4f])
            foreach (var before in (float[])[-5, 5]) Put("goods/traffic_cone", aside, 0, before);
    }

    private bool HasRoomAt(Vector3 place) =>
        _plan.SurfaceAt(place.X, place.Z) != GroundKind.Water && !_plan.Plots.IsBuilt(new(place.X, place.Z))
        && _plan.Heights.Normal(place.X, place.Z).Y > 0.9f;

    /// <summary>Only now it is known whom it guards.</summary>
    protected override void OnFirstFrame() => _words.Text = new UiText(Words);

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_sign);
        _plan.Routes.Close(this, Transform.Position);
    }

    protected override void OnDeactivated()
    {
        _sign.Remove();
        _plan.Routes.Open(this);
    }

    protected override void OnDestroyed() => _sign.Destroy();

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook <= 0)
        {
            _untilLook = LookEvery;
            _isCarComing = IsCarComing();
            _wall.Enabled = !IsHeroBeyond();
        }
        var wanted = _isCarComing ? OpenAngle : 0;
        if (_angle == wanted) return;
        if (_angle is 0 or OpenAngle) Mixer.Main.PlayOnceAt(Sounds.Barrier, Transform.Position);
        var step = RadiansASecond * Clock.FrameTime;
        _angle = MathF.Abs(wanted - _angle) < step ? wanted : _angle + MathF.CopySign(step, wanted - _angle);
        foreach (var (look, arm, hinge) in _booms) look.SetNodePose(arm, Matrix4x4.CreateRotationZ(_angle) * hinge);
    }

    private string Words()
    {
        var closed = LevelLockController.Instance?.LockedLevels.Where(area => area.IsLocked && area.ObjectsToToggle.Contains(this));
        var levels = closed?.Select(static area => area.RequiredLevel).ToArray();
        return levels is null or [] || levels.Min() <= 0 ? TreasureTexts.ComingSoon.GetText() : string.Format(TreasureTexts.LevelRequired.GetText(), levels.Max());
    }

    private ModelInstance Put(string model, float aside, float turn, float ahead = 0)
    {
        var thing = new SceneObject(model, Object);
        var place = Transform.ToWorld(new Vector3(aside, 0, ahead));
        thing.Transform.Place(_plan.OnGround(place.X, place.Z), Rotations.Yaw(Transform.Yaw + turn));
        return thing.Add(new ModelRenderer(model)).Look;
    }

    private bool IsCarComing()
    {
        if (TrafficController.Instance is not { } traffic) return false;
        foreach (var car in traffic.vehicles)
            if ((car.Transform.Position - Transform.Position).LengthSquared() < LiftsWithin * LiftsWithin) return true;
        return false;
    }

    /// <summary>An area's edge on the map may lie some way before its barrier, or behind it: he is beyond who has passed both.</summary>
    private bool IsHeroBeyond()
    {
        const float wellBeyond = 50, passage = 8;
        if (PlayerController.Instance?.Transform.Position is not { } hero) return false;
        var ahead = Vector3.Dot(hero - Transform.Position, Transform.Forward);
        // Who is on his way through is not caught in the wall.
        if (!_wall.Enabled && MathF.Abs(ahead) < passage) return true;
        return IsClosed(hero) && IsClosed(Transform.Position + Transform.Forward * MathF.CopySign(wellBeyond, ahead));

        bool IsClosed(Vector3 place) => OpenAreas.Barred(_plan.AreaAt(place.X, place.Z)) is not null;
    }
}
