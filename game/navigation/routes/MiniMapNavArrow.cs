using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Hud;
using Game.Missions;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>
/// Leads the player: a route on the maps, and an arrow that floats before his eyes and points along it.
/// Any component may start it towards an object or a place; the last one counts. From there it can lead him on to others.
/// </summary>
public sealed class MiniMapNavArrow : Component
{
    private const float TurningSpeed = 6;
    /// <summary>So close to a bend the arrow begins to look around it.</summary>
    private const float LookAhead = 18;
    /// <summary>So near he has come: a driver sees it from his seat, a walker stands before it.</summary>
    public const float ArrivedByCar = 8, ArrivedOnFoot = 4;
    /// <summary>Whoever goes so far from there has gone elsewhere.</summary>
    public const float Leaves = 25;
    /// <summary>Whoever is so far away again, and was to stop there, has driven past.</summary>
    private const float Missed = ArrivedByCar * 1.5f;
    private const float StopsWithin = 6;
    private const float Size = 0.21f;
    /// <summary>What hangs farther down from the upper edge would hide the arrow, which then floats lower.</summary>
    private const float RoomAbove = 130, High = 0.45f, Low = 0.27f;
    /// <summary>So near that hardly a palm comes in between.</summary>
    private const float BeforeTheEyes = 1.8f;
    private static readonly Quaternion Leaning = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.78f);

    private readonly Queue<Vector3> _waypoints = [];
    private SceneObject? _target;
    private SnackBarData? _hint;
    private bool _leads, _hasCome;
    private SceneObject _visual = null!;
    private double _reachedAt;
    private float _appeared;
    private float _height = High;
    private float _yaw;

    /// <summary>The city's arrow; none in other scenes.</summary>
    public static MiniMapNavArrow? Instance { get => field.Alive(); private set; }

    public static Signal onNavigationArrowEnabled { get; set; } = new();
    public static Signal onNavigationArrowDisabled { get; set; } = new();
    public static Signal onNavigationDestinationReached { get; set; } = new();

    public required MiniMapRoute MinimapRoutes { get; init; }

    /// <summary>Who walks is led round corners that cars know nothing of.</summary>
    public FootRoute? OnFoot { get; init; }

    public bool isActive => MinimapRoutes.IsShowing;

    /// <summary>Where he will be led after his present target, one after another.</summary>
    public IReadOnlyCollection<Vector3> Waypoints => _waypoints;

    /// <summary>Where he was led and has come, as long as he stays there.</summary>
    public Vector3? Reached { get; private set; }

    /// <summary>What he slows down for, if he follows the arrow: his goal, also when he has come there just now.</summary>
    public Vector3? Aim => isActive ? MinimapRoutes.Destination?.Position : Clock.Now < _reachedAt + StopsWithin ? Reached : null;

    /// <summary>What there is to know there, if what he looks for isn't in plain sight.</summary>
    public SnackBarData? Hint { get; private set; }

    public void StartNavigationArrow(Transform target) => StartNavigationArrow(target, hint: null);

    /// <param name="hint">He is told when he is there.</param>
    public void StartNavigationArrow(Transform target, SnackBarData? hint)
    {
        _waypoints.Clear();
        LeadTo(target);
        _hint = hint;
        onNavigationArrowEnabled.Invoke();
    }

    public void StartNavigationArrow(Vector3 position)
    {
        _waypoints.Clear();
        LeadTo(position);
        onNavigationArrowEnabled.Invoke();
    }

    /// <summary>The arrow has gone when he was there. Who has missed it is led there again, unless he switches that off.</summary>
    public void LeadBack(Transform target)
    {
        if (_hasCome && !isActive && MinimapRoutes.StartingPoint is { } mover && Vector3.Distance(mover.Position, target.Position) > Missed) StartNavigationArrow(target);
    }

    /// <summary>Leads him on to there when he has been everywhere else.</summary>
    public void AddWaypoint(Vector3 position) => _waypoints.Enqueue(position);

    public void StopNavigationArrow()
    {
        _leads = _hasCome = false;
        _waypoints.Clear();
        MinimapRoutes.StopAndHide();
        DropTarget();
        onNavigationArrowDisabled.Invoke();
    }

    protected override void OnCreated()
    {
        Instance ??= this;
        _visual = new SceneObject("Arrow", Object) { Active = false };
        var look = _visual.Add(new ModelRenderer("goods/navigation_arrow")).Look;
        look.CastsShadow = false;
        look.Paint = Colours.Linear("ui_xp");
    }

    protected override void OnActivated()
    {
        // The cameras have found their places for this picture only when all else has moved.
        _ = Cameras.View;
        GameLoop.FrameEnds += Float;
        FTUEHandler.OnStartTask += StartNavigationArrow;
        MissionsSharedEvents.OnMissionStarted += LeaveToJob;
    }

    protected override void OnFrame()
    {
        if (PlayerController.Instance is { } hero)
            MinimapRoutes.StartingPoint = EnterExitPlayer.instance?.inVehicle?.Transform ?? hero.Transform;
        if (_leads && !isActive) LeadOn(); // what he was led to is gone
        if (Reached is { } place && MinimapRoutes.StartingPoint is { } mover && Vector3.Distance(mover.Position, place) > Leaves) Reached = null;
        // On a runway he is not to stop.
        if (!isActive || MinimapRoutes.Runway is not null) return;
        var (from, to) = (MinimapRoutes.Positions[0], MinimapRoutes.Destination!.Position);
        // Heights do not count: a pin may lie on a roof.
        if (new Vector2(from.X - to.X, from.Z - to.Z).Length() > (RaceCarPhysics.PlayerCar is null ? ArrivedOnFoot : ArrivedByCar)) return;
        Hint = _hint;
        LeadOn();
        if (!GameHud.Busy.Any) (Reached, _reachedAt) = (to, Clock.Now);
        onNavigationDestinationReached.Invoke();
    }

    /// <summary>Where he was going has to wait: a race has its own course, a customer his own goal.</summary>
    private void LeaveToJob(IMission job) => StopNavigationArrow();

    private void LeadOn()
    {
        if (_waypoints.TryDequeue(out var next)) LeadTo(next);
        else
        {
            StopNavigationArrow();
            _hasCome = true;
        }
    }

    private void LeadTo(Vector3 position)
    {
        var place = new SceneObject("Navigation Target", scene: Scene).At(position);
        LeadTo(place.Transform);
        _target = place;
    }

    private void LeadTo(Transform target)
    {
        DropTarget();
        (Reached, _hint) = (null, null);
        MinimapRoutes.StopAndHide();
        MinimapRoutes.Runway = null;
        MinimapRoutes.Destination = target;
        MinimapRoutes.StartingPoint ??= PlayerController.Instance?.Transform;
        MinimapRoutes.CalculateAndShow();
        _leads = isActive;
    }

    private void DropTarget()
    {
        _target?.Destroy();
        _target = null;
    }

    private void Float()
    {
        _appeared = Math.Clamp(_appeared + (isActive && !GameHud.Hidden.Any ? 4 : -6) * Clock.RealFrameTime, 0, 1);
        if (_visual.Active != _appeared > 0) _visual.Active = _appeared > 0;
        if (_appeared == 0) return;
        var view = Cameras.View;
        // It lies on a board that leans towards the player, so that he sees its face from every camera.
        var isHidden = GameHud.Instance?[HudPlace.Top] is { } above && above.OnCanvas.Bottom > RoomAbove;
        _height = float.Lerp(_height, isHidden ? Low : High, MathF.Min(1, TurningSpeed * Clock.RealFrameTime));
        Transform.Position = view.Position + Vector3.Transform(new(0, _height, -BeforeTheEyes), view.Rotation);
        Transform.Rotation = view.Rotation * Leaning;
        _visual.Transform.LocalScale = new(Eases.OutBack(_appeared) * Size);
        // While it goes away there is nothing left to point at.
        if (!isActive || (OnFoot?.Onwards ?? AimPoint(MinimapRoutes.Positions)) is not { } aim) return;
        var way = aim - MinimapRoutes.Positions[0];
        if (way.X * way.X + way.Z * way.Z < 0.01f) return;
        var ahead = Vector3.Transform(-Vector3.UnitZ, view.Rotation);
        var shown = Vector3.Lerp(Vector3.Normalize(ahead with { Y = 0 }), Vector3.Normalize(way with { Y = 0 }), Composure());
        var goal = Rotations.YawOf(shown) - Rotations.YawOf(ahead);
        _yaw += Rotations.Wrap(goal - _yaw) * MathF.Min(1, TurningSpeed * Clock.FrameTime);
        _visual.Transform.LocalRotation = Rotations.Yaw(_yaw);
    }

    /// <summary>
    /// How much he is shown of a turn: all of it, unless the police are at his bumper. First he gets away, straight on, and then he turns.
    /// </summary>
    private static float Composure()
    {
        const float Pressing = 10;
        return CopSystemStateController.IsChasing
            && RaceCarPhysics.PlayerCar is { } car && CopSystemEntitySpawner.Instance?.GetNearestCopEntityToPlayer() is { } cop
            ? MathF.Min(1, Vector3.Distance(car.Transform.Position, cop.Position) / Pressing) : 1;
    }

    /// <summary>The next bend, and on the way to it more and more the one after.</summary>
    private static Vector3? AimPoint(IReadOnlyList<Vector3> positions)
    {
        if (positions.Count < 2) return null;
        var distance = Vector3.Distance(positions[0], positions[1]);
        return positions.Count == 2 || distance >= LookAhead ? positions[1] : Vector3.Lerp(positions[2], positions[1], distance / LookAhead);
    }
}
