using Engine.Navigation;
using Engine.Rendering;
using Game.Avatar;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>Dots on the ground before a player on foot: round corners and through alleys, where the way of the cars is no help.</summary>
public sealed class FootRoute : Component, IEffect
{
    /// <summary>
    /// A target nearer than this is walked to directly, unless that way is so long that there must be water between.
    /// Else it goes along the road, so many metres at a time. Where both lead opposite ways he isn't sent to and fro.
    /// </summary>
    private const float Direct = 90, LongWay = 300, Piece = 45;
    private const float LookEvery = 0.6f, Reach = 26, DotsEvery = 1.8f, Glide = 1.2f, BeginsAt = 1.4f, LooksAhead = 9;
    private static readonly Vector4 Tone = new(Colours.Srgb("ui_xp"), 1);
    private static readonly Vector3 AboveGround = new(0, 0.04f, 0);

    private NavEntity? _way;
    private Vector3 _from;
    /// <summary>The last that was too long: it takes a moment to look for, and he is still near its beginning.</summary>
    private (Vector3 From, Vector3 To) _longWay;
    private bool _isDirect;
    private float _untilLook;

    public required MiniMapRoute Route { get; init; }

    /// <summary>Where the way leads in a few steps; none for drivers, and without a target.</summary>
    public Vector3? Onwards
    {
        get
        {
            if (_way is null) return null;
            var (at, left) = (_from, LooksAhead);
            for (var i = _way.Index; i < _way.Path.Count; i++)
            {
                var length = Vector3.Distance(at, _way.Path[i]);
                if (length > left) return Vector3.Lerp(at, _way.Path[i], left / length);
                (at, left) = (_way.Path[i], left - length);
            }
            return at;
        }
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    protected override void OnFrame()
    {
        if (!Route.IsShowing || Crowd.Current is not { } crowd || PlayerController.Instance is not { } hero || EnterExitPlayer.instance?.inVehicle is not null)
        {
            (_way, _isDirect, _untilLook) = (null, false, 0);
            return;
        }
        _from = hero.Transform.DrawnPosition;
        _way?.Track(_from);
        if ((_untilLook -= Clock.FrameTime) > 0) return;
        _untilLook = LookEvery;
        Look(_way ??= new NavEntity(crowd.Paths));
    }

    private void Look(NavEntity way)
    {
        var target = Route.Positions[^1];
        var isLong = _longWay.To == target && Vector3.Distance(_from, _longWay.From) < Piece;
        _isDirect = !isLong && Vector3.Distance(_from, target) < (_isDirect ? Direct + Piece : Direct);
        if (_isDirect)
        {
            way.CalculatePath(_from, target);
            if (PathFinder.LengthOf(way.Path) < LongWay) return;
            _longWay = (_from, target);
        }
        way.CalculatePath(_from, AlongRoad(target));
    }

    private Vector3 AlongRoad(Vector3 target)
    {
        var (at, left) = (Route.Here, Piece);
        foreach (var point in Route.Ahead)
        {
            if ((left -= Vector3.Distance(at, point)) < 0) return point;
            at = point;
        }
        return target;
    }

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (_way is null) return;
        var (from, metres) = (_from, 0f);
        var next = BeginsAt + (float)(Clock.Now * Glide % DotsEvery);
        for (var i = _way.Index; i < _way.Path.Count && metres < Reach; i++)
        {
            var to = _way.Path[i];
            var length = Vector3.Distance(from, to);
            for (; next < metres + length && next < Reach; next += DotsEvery) Dot(canvas, Vector3.Lerp(from, to, (next - metres) / length), next);
            (from, metres) = (to, metres + length);
        }
    }

    private static void Dot(EffectCanvas canvas, Vector3 at, float metres)
    {
        at = at with { Y = CityScene.Plan.HeightAt(at.X, at.Z) } + AboveGround;
        var opacity = Math.Clamp((metres - BeginsAt) / DotsEvery, 0, 1) * Math.Clamp((Reach - metres) / 10, 0, 1);
        canvas.Quad(Sprite.Dot, at, Vector3.UnitX * 0.24f, Vector3.UnitZ * 0.24f, new(1, 1, 1, opacity));
        canvas.Quad(Sprite.Dot, at + AboveGround * 0.2f, Vector3.UnitX * 0.17f, Vector3.UnitZ * 0.17f, Tone with { W = opacity });
    }
}
