using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Looks after a hero who flies through the air. The sea washes him ashore; from a roof or a walled yard he may
/// jump off by himself, or be helped down.
/// </summary>
public sealed class WayBack : Component
{
    private const float LookEvery = 0.5f, WadingDepth = 0.6f, BeyondTheMap = 3, StepUp = 1, Fence = 0.7f;

    private static readonly LayerMask Standing = LayerMask.Of(GameLayers.World, GameLayers.Prop);

    private readonly List<Vector3> _way = [];
    private ParticleEmitter? _splash;
    private float _untilLook;
    private Vector3 _home;
    private bool _isWatching, _isUp;

    public required PlayerController Hero { get; init; }

    /// <summary>He stands where no way leads on: a key will help him down.</summary>
    public bool IsStranded { get; private set; }
    public bool IsBringingBack { get; private set; }

    public static WayBack Of(PlayerController hero) => hero.Get<WayBack>() ?? hero.Object.Add(new WayBack { Hero = hero });

    /// <param name="home">A place from which the whole town can be reached.</param>
    public void Watch(Vector3 home) => (_home, _isWatching, IsStranded, _untilLook) = (home, true, false, 0);

    public void HelpDown()
    {
        if (IsStranded) BringBack(Hero.States.Idle);
    }

    protected override void OnFrame()
    {
        if (!_isWatching) LookWhereHeComesDown();
        if (!_isWatching || IsBringingBack) return;
        if (Hero.CurrentState == Hero.States.InCar)
        {
            // A player who drives has found a street.
            _isWatching = IsStranded = false;
            return;
        }
        if (IsLost(Hero.Transform.Position))
        {
            Sink();
            return;
        }
        _untilLook -= Clock.FrameTime;
        if (_untilLook > 0) return;
        _untilLook = LookEvery;
        var stands = Hero.Motor.IsOnStableGround && Hero.IsAtEase;
        IsStranded = stands && !LeadsHome(Hero.Transform.Position);
        _isWatching = !stands || IsStranded;
    }

    /// <summary>He climbs about as he likes, but from a roof he may jump into a yard that has no gate.</summary>
    private void LookWhereHeComesDown()
    {
        if (!Hero.Motor.IsOnStableGround) return;
        var wasUp = _isUp;
        _isUp = !IsDown(Hero.Transform.Position);
        if (wasUp && !_isUp) Watch(_home);
    }

    private static bool IsDown(Vector3 feet) => feet.Y - CityScene.Plan.HeightAt(feet.X, feet.Z) < StepUp;

    private static bool IsLost(Vector3 at)
    {
        var (west, north, east, south) = CityScene.Plan.Layout.Bounds;
        return at.Y < -WadingDepth || at.X < west - BeyondTheMap || at.X > east + BeyondTheMap || at.Z < north - BeyondTheMap || at.Z > south + BeyondTheMap;
    }

    /// <summary>Whether a hero who stands there can walk on. All ways on foot are joined.</summary>
    public static bool LeadsHome(Vector3 from) => IsDown(from) && (Crowd.Current is not { Paths.Grid: var grid } || FirstStep(grid, from) is not null);

    /// <summary>Right beside a wall or on the edge of a quay no way is planned, but some steps lead to where there are some: round a corner, not to the nearest.</summary>
    private static Vector3? FirstStep(WalkGrid grid, Vector3 here)
    {
        var (column, row) = grid.CellOf(here);
        return (from x in Enumerable.Range(column - 2, 5)
                from y in Enumerable.Range(row - 2, 5)
                where grid[x, y] > 0
                let step = grid.MiddleOf(x, y)
                orderby Vector3.DistanceSquared(step, here)
                where MathF.Abs(step.Y - here.Y) < StepUp && !PhysicsWorld.Blocked(here + Vector3.UnitY * Fence, step + Vector3.UnitY * Fence, Standing)
                select (Vector3?)step).FirstOrDefault();
    }

    private void Sink()
    {
        var surface = Hero.Transform.Position with { Y = 0.1f };
        _splash ??= new SceneObject("Splash").Add(new ParticleEmitter(ParticleStyles.Splash));
        _splash.Emit(60, surface, Vector3.UnitY * 3);
        Mixer.Main.PlayOnce(Sounds.Splash.Next());
        BringBack(Hero.States.Fallflat);
    }

    private void BringBack(PlayerStateBase then)
    {
        IsBringingBack = true;
        IsStranded = false;
        Hero.TransitionToState(Hero.States.InActive);
        if (then == Hero.States.Fallflat) Hero.MeshRoot.Object.Active = false;
        if (FadeManager.I is { } curtain) curtain.FadeInAndOut(() => PutDown(then));
        else PutDown(then);
    }

    private void PutDown(PlayerStateBase then)
    {
        if (Hero.IsDestroyed) return;
        Hero.Motor.SetPose(Room.StandingNear(NearestWay(Hero.Transform.Position)) + Vector3.UnitY * 0.1f, Rotations.Yaw(Hero.Transform.Yaw));
        Hero.MeshRoot.Object.Active = true;
        Hero.TransitionToState(then);
        Hero.Get<PlayerInputController>()?.PlayerCamera?.SetFollowTransform(Hero.CameraFollowPoint);
        IsBringingBack = false;
        _untilLook = 0;
    }

    /// <summary>The nearest place that can be walked to from home, looked for along the line back to it.</summary>
    private Vector3 NearestWay(Vector3 from)
    {
        if (Crowd.Current is not { Paths: var paths }) return _home;
        for (var share = 0f; share < 1; share += 0.04f)
        {
            var at = Vector3.Lerp(from, _home, share);
            if (paths.Grid.Nearest(at) is null) continue;
            paths.Find(_home, at, _way);
            if (_way is [.., var end]) return end;
        }
        return _home;
    }
}
