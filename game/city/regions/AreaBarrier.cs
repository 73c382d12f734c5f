/*
 * Builds a barrier across a border and works its booms, its sign and its collider. PutUp makes the
 * object with a solid box and a BorderWall; whether that wall holds decides if the box is solid
 * and helps decide if the sign is shown. A check every fifth of a second looks for cars nearby,
 * and the frames between turn the booms by its last answer. Guards switches the whole object on
 * and off, and with it come and go the sign and the closed route.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.World;

namespace Game.City;

/// <summary>Closes the ring road at a border. Its booms lift for the people of the town, not for the player.</summary>
public sealed class AreaBarrier : Component
{
    /// <summary>As wide as the passage through which one gets from one area to the next.</summary>
    private const float Width = 50, Height = 9, Thickness = 3.4f;
    private const float OpenAngle = 1.3f, RadiansASecond = 1.9f, LiftsWithin = 15, LookEvery = 0.2f;

    private readonly CityPlan _plan;
    private readonly List<(ModelInstance Look, int Arm, Matrix4x4 Hinge)> _booms = [];
    private readonly BorderWall _border;
    private readonly Collider _solid;
    private readonly Label _words = new("", TextStyle.Hud with { Size = 28 });
    private readonly Widget _sign;
    private float _angle, _untilLook;
    private bool _isCarComing;

    private AreaBarrier(CityPlan plan, BorderWall border, Collider solid)
    {
        (_plan, _border, _solid) = (plan, border, solid);
        _sign = new WorldMark(SignPlace) { VisibleTo = 95, FullSizeAt = 22 };
        _sign.Add(new Panel(new BoxStyle(Theme.Ink) { Radius = 22, Outline = Theme.Gold, OutlineWidth = 4 })
        {
            new Row(12) { new Icon("lock", 54), _words },
        }.Padded(new(20, 10)));
        // Going inactive runs OnDeactivated, so losing its guard also takes the sign away and
        // opens the route again.
        Guards.Changed += guarded => Object.Active = guarded;
    }

    /// <summary>The areas that it still keeps closed.</summary>
    public Holds Guards { get; } = new();

    public static AreaBarrier PutUp(CityPlan plan, Place border)
    {
        var line = plan.Layout.Borders.First(line => line.Name == border.Name);
        var thing = new SceneObject($"{border.Name} barrier") { Layer = GameLayers.Edge }.At(border.Position, line.YawAt(new(border.Position.X, border.Position.Z)));
        // The box is 9 high with its centre at 3.5, so it reaches from 1 below the object's origin
        // to 8 above, and leaves no gap where the ground dips a little.
        var solid = thing.Add(new BoxCollider { Size = new(Width, Height, Thickness), Center = new(0, Height / 2 - 1, 0), Surface = Surface.Metal });
        return thing.Add(new AreaBarrier(plan, BorderWall.PutUp(plan, border, line), solid));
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
        // Gives eight places on each side, from 8.3 to 23.35, which stay within half the width of
        // 25; those without room are left empty.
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
        // When a film shows it once more, he may stand in the gate already.
        _solid.Enabled = _border.Holds;
        GameWindow.Canvas.Hud.Add(_sign);
        // The barrier itself is the key under which the route is closed; OnDeactivated has to pass
        // the same one to open it.
        _plan.Routes.Close(this, Transform.Position);
    }

    protected override void OnDeactivated()
    {
        // Only taken off the canvas, since the barrier may become active again; OnDestroyed is
        // what ends the sign.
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
            _solid.Enabled = _border.Holds;
        }
        var wanted = _isCarComing ? OpenAngle : 0;
        if (_angle == wanted) return;
        // True only at the two ends, so the sound plays as a movement starts and not when the
        // booms turn back halfway. It relies on the step below landing exactly on the wanted
        // angle.
        if (_angle is 0 or OpenAngle) Mixer.Main.PlayOnceAt(Sounds.Barrier, Transform.Position);
        var step = RadiansASecond * Clock.FrameTime;
        _angle = MathF.Abs(wanted - _angle) < step ? wanted : _angle + MathF.CopySign(step, wanted - _angle);
        foreach (var (look, arm, hinge) in _booms) look.SetNodePose(arm, Matrix4x4.CreateRotationZ(_angle) * hinge);
    }

    /// <summary>Before whoever wants to pass, on whichever side of the road.</summary>
    private Vector3? SignPlace()
    {
        const float reach = 6.6f, height = 2.3f;
        if (!Object.ActiveInHierarchy || !_border.Holds || GameHud.Hidden.Any || PlayerController.Instance is not { } hero) return null;
        // Follows the player sideways along the barrier: 3 from the middle puts the sign at 3,
        // while 20 puts it at 6.6.
        return Transform.ToWorld(new Vector3(Math.Clamp(Transform.ToLocal(hero.Transform.Position).X, -reach, reach), height, 0));
    }

    private string Words()
    {
        var closed = LevelLockController.Instance?.LockedLevels.Where(area => area.IsLocked && area.ObjectsToToggle.Contains(this));
        var levels = closed?.Select(static area => area.RequiredLevel).ToArray();
        // With locked areas at levels 5 and 8 it names 8. A single area at 0 or below is enough
        // for the coming soon text, and so is finding no locked area.
        return levels is null or [] || levels.Min() <= 0 ? TreasureTexts.ComingSoon.GetText() : string.Format(TreasureTexts.LevelRequired.GetText(), levels.Max());
    }

    private ModelInstance Put(string model, float aside, float turn, float ahead = 0)
    {
        var thing = new SceneObject(model, Object);
        var place = Transform.ToWorld(new Vector3(aside, 0, ahead));
        // Each piece is set on the ground under its own place, not at the barrier's height, so
        // that the row follows a slope.
        thing.Transform.Place(_plan.OnGround(place.X, place.Z), Rotations.Yaw(Transform.Yaw + turn));
        return thing.Add(new ModelRenderer(model)).Look;
    }

    private bool IsCarComing()
    {
        // Whoever got beyond by other ways is let out.
        if (!_border.Holds && PlayerController.Instance is { } hero && IsNear(hero)) return true;
        if (TrafficController.Instance is not { } traffic) return false;
        foreach (var car in traffic.vehicles)
            if (IsNear(car)) return true;
        return false;

        bool IsNear(Component one) => (one.Transform.Position - Transform.Position).LengthSquared() < LiftsWithin * LiftsWithin;
    }
}
