/*
 * Decides when and where a chest falls from the sky, and stages its fall. Events from missions,
 * the cannon and the paint shop set flags, which IsCalm weighs together with the time since the
 * last chest and the distance to ads. On a calm frame OnFrame calls Drop, which looks for a
 * landing place, begins a cutscene, sends the chest down and slows time. The gift is left to
 * ChestFromHeavenGiftHandler, which Furnish puts on the same object.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Ads;
using Game.Avatar;
using Game.Hud;
using Game.Missions;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Every few minutes of calm play a chest falls from the sky before the hero. It waits for a moment in which nothing
/// else is going on.
/// </summary>
public sealed class ChestFromHeavenSpawner(CityPlan plan) : Component
{
    /// <summary>Seconds in town before the first one, also for who is back from a minigame.</summary>
    private const float SettlesIn = 30;
    private const float AfterCannon = 7, LooksAhead = 0.9f, NearestAhead = 7, FarthestAhead = 26, DropHeight = 30;
    private const float WatchFlight = 0.9f, SlowMotion = 0.3f, SlowFor = 1.6f, SlowFade = 0.5f, LongestFilm = 45;

    /// <summary>What would keep him from it, seen or unseen.</summary>
    private static readonly LayerMask Obstacles = LayerMask.Of(GameLayers.World, GameLayers.Edge);

    /// <summary>Minigames don't put it off: who plays many would never see a chest.</summary>
    private static double _lastSpawnTime;

    /// <summary>
    /// Minus infinity lets the wait after the cannon count as over for a player who has not been in
    /// it.
    /// </summary>
    private double _lastEjectFromCannonTime = double.NegativeInfinity;
    private float _spawnCycleTime, _adsMargin;
    private IMission? _currentMission;
    /// <summary>
    /// _isActive is a switch and not a count: one call to enable undoes all earlier calls to
    /// disable, whoever made them.
    /// </summary>
    private bool _isInCannon, _isInPaintShop, _isActive = true, _isAsked;

    public static ChestFromHeavenSpawner? Instance { get => field.Alive(); private set; }

    public bool CanISpawnChest { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var heaven = new SceneObject("Heaven");
        heaven.Add(new ChestFromHeavenSpawner(plan));
        heaven.Add<ChestFromHeavenGiftHandler>();
    }

    public void EnableChestFromHeaven() => _isActive = true;
    public void DisableChestFromHeaven() => _isActive = false;

    /// <summary>For scripted plays: the next calm moment will do.</summary>
    public void SpawnSoon() => _isAsked = true;

    /// <summary>
    /// The first living spawner keeps the place; a destroyed one reads as null and gives way to the
    /// next.
    /// </summary>
    protected override void OnCreated() => Instance ??= this;

    protected override void OnActivated()
    {
        MissionsSharedEvents.OnMissionStarted += FollowMission;
        MissionsSharedEvents.OnMissionEnded += FollowMissionEnd;
        MissionsSharedEvents.OnRaceMissionStarted += DisableChestFromHeaven;
        MissionsSharedEvents.OnRaceMissionEnded += EnableChestFromHeaven;
        MissionsSharedEvents.OnAlienMissionStarted += DisableChestFromHeaven;
        MissionsSharedEvents.OnAlienMissionEnded += EnableChestFromHeaven;
        RamadanCannon.OnPlayerEnteredRamadanCannon += EnterCannon;
        RamadanCannon.OnPlayerExitedRamadanCannon += LeaveCannon;
        CarPaintShop.OnCarPaintShopEntered += EnterPaintShop;
        CarPaintShop.OnCarPaintShopExit += LeavePaintShop;
    }

    /// <summary>
    /// Gives normal time back if the spawner goes while SlowDown is still under way.
    /// </summary>
    protected override void OnDeactivated() => TimeControl.EndSlow(this);

    protected override void OnFirstFrame()
    {
        _spawnCycleTime = (float)RemoteConfigs.GetNumber(Configs.heaven_cycle, static seconds => seconds > 0);
        _adsMargin = (float)RemoteConfigs.GetNumber(Configs.heaven_margin, static seconds => seconds >= 0);
        // Moves the last drop forward if the next would come in under 30 seconds. With a cycle of
        // 180 at time 1000 and a last drop at 0, it becomes 850, so the chest is due at 1030. The
        // outer Min keeps a cycle shorter than 30 from putting the last drop in the future.
        _lastSpawnTime = Math.Min(Clock.Now, Math.Max(_lastSpawnTime, Clock.Now + SettlesIn - _spawnCycleTime));
    }

    protected override void OnFrame()
    {
        CanISpawnChest = _isActive && IsCalm();
        if (!CanISpawnChest || PlayerController.Instance is not { } hero) return;
        // Set before the drop is tried, so a try without a landing place waits for a whole new
        // cycle. One that was asked for tries again on the next calm frame, since only a
        // successful Drop clears _isAsked.
        _lastSpawnTime = Clock.Now;
        Drop(hero);
    }

    /// <summary>
    /// Being asked skips the cycle and the ads, but not missions, cannon, paint shop or the say of
    /// Moments.
    /// </summary>
    private bool IsCalm() =>
        (_isAsked || Clock.Now > _lastSpawnTime + _spawnCycleTime)
        && _currentMission is null
        && (_isAsked || IsFarFromAds())
        && !_isInCannon && Clock.Now > _lastEjectFromCannonTime + AfterCannon
        && !_isInPaintShop
        && Moments.I is { } moments && moments.MayCome(Moment.Chest);

    /// <summary>Who sees no cards need not keep away from them.</summary>
    private bool IsFarFromAds() => !SaveDataManager.SaveData.showAds ||
        AdsTimerSystem.GetTimeSinceLastAd() >= _adsMargin && AdsTimerSystem.GetTimeUntilNextAd() >= _adsMargin;

    private void Drop(PlayerController hero)
    {
        // The landing comes first, so that no cutscene begins for a chest that has nowhere to
        // fall.
        if (FindLanding(hero) is not { } landing || Cutscene.Begin(this, LongestFilm) is not { } film) return;
        _isAsked = false;
        Events.Design.Game.ChestFromHeavenSpawned();
        var toHero = hero.Transform.Position - landing;
        var chest = new SceneObject("Chest from heaven").At(landing + Vector3.UnitY * DropHeight, Rotations.YawOf(toHero));
        var fall = chest.Add(new ChestFromHeaven_SpawnedChestBehaviour());
        var watcher = new SceneObject("ChestFromHeavenCamera", chest) { Active = false };
        watcher.Add(new VirtualCamera { Priority = 55, FieldOfView = 0.5f });
        watcher.Add(new ChestWatcher(Cameras.View.Position, chest.Transform));
        film.FlyTo(watcher.Get<VirtualCamera>()!, WatchFlight);
        fall.SmackToTarget(landing, film);
        Run(SlowDown());
    }

    private IEnumerable<Wait> SlowDown()
    {
        // Counted in real time, since game time is itself slowed here.
        for (var time = 0f; time < SlowFor + SlowFade; time += Clock.RealFrameTime)
        {
            // Holds 0.3 for 1.6 seconds, then climbs to 1 within half a second; at 1.85 it is
            // 0.65.
            TimeControl.Slow(this, float.Lerp(SlowMotion, 1, Math.Clamp((time - SlowFor) / SlowFade, 0, 1)));
            yield return Wait.Frame;
        }
        TimeControl.EndSlow(this);
    }

    /// <summary>Where no car drives through it, if there is such a place.</summary>
    private Vector3? FindLanding(PlayerController hero) => FindLanding(hero, onRoad: false) ?? FindLanding(hero, onRoad: true);

    /// <summary>Open ground ahead of him that he can see; none under roofs and on the water.</summary>
    private Vector3? FindLanding(PlayerController hero, bool onRoad)
    {
        var car = RaceCarPhysics.PlayerCar;
        var mover = car?.Transform ?? hero.Transform;
        var speed = car is null ? hero.Motor.Velocity.Length() : car.Body.Velocity.Length();
        // Where he will be in 0.9 seconds, within limits: 7 for someone standing, at least 11 in a
        // car, and 26 from a speed of about 29 on.
        var ahead = Math.Clamp(speed * LooksAhead, car is null ? NearestAhead : NearestAhead + 4, FarthestAhead);
        var forward = Vector3.Normalize(mover.Forward with { Y = 0 });
        var eyes = mover.Position + Vector3.UnitY * 1.6f;
        // Turns in radians: straight ahead first, then about 29 and 57 degrees to both sides. The
        // first spot that passes wins.
        foreach (var turn in (ReadOnlySpan<float>)[0, 0.5f, -0.5f, 1, -1])
        {
            var way = Vector3.Transform(forward, Rotations.Yaw(turn)) * ahead;
            var spot = plan.OnGround(mover.Position.X + way.X, mover.Position.Z + way.Z);
            var ground = plan.SurfaceAt(spot.X, spot.Z);
            // The first pass refuses roads and the second accepts nothing else, so together they
            // try each kind of ground once.
            if (ground == GroundKind.Water || (ground is GroundKind.Asphalt or GroundKind.Marking) != onRoad || plan.Plots.IsBuilt(new(spot.X, spot.Z))) continue;
            var sight = spot + Vector3.UnitY - eyes;
            // The ray from above must meet the ground within 0.3 of the planned height, which
            // rules out spots under a roof or a tree. Then there must be room for the chest, and a
            // free view from his eyes to one unit above the spot, ending 0.5 short so that things
            // right at the spot don't count.
            if (PhysicsWorld.Raycast(spot + Vector3.UnitY * 100, -Vector3.UnitY, 130, out var hit, GameLayers.AllButPlayer) && MathF.Abs(hit.Point.Y - spot.Y) < 0.3f && Room.ForThing(hit.Point + Vector3.UnitY, new(1.3f), Quaternion.Identity)
                && !PhysicsWorld.Raycast(eyes, Vector3.Normalize(sight), sight.Length() - 0.5f, out _, Obstacles)) return hit.Point;
        }
        return null;
    }

    private void FollowMission(IMission mission) => _currentMission = mission;
    private void FollowMissionEnd(MissionEndState state, string placementName) => _currentMission = null;
    private void EnterCannon() => _isInCannon = true;
    /// <summary>
    /// Leaving also starts the seven seconds for which IsCalm still holds the chest back.
    /// </summary>
    private void LeaveCannon() => (_isInCannon, _lastEjectFromCannonTime) = (false, Clock.Now);
    private void EnterPaintShop() => _isInPaintShop = true;
    private void LeavePaintShop() => _isInPaintShop = false;
}

/// <summary>Stays where the player looked from, and follows the chest with its eyes.</summary>
sealed class ChestWatcher(Vector3 place, Transform chest) : Component
{
    protected override void OnActivated() => Look();
    /// <summary>
    /// The watcher hangs on the falling chest and would be carried down with it, so its place is
    /// set again after each frame's movement.
    /// </summary>
    protected override void OnLateFrame() => Look();

    private void Look() => Transform.Place(place, Rotations.Looking(chest.Position + Vector3.UnitY * 0.5f - place));
}
