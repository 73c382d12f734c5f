using Engine.Platform;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.Navigation;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>One driver in the race. The player's name is empty.</summary>
public sealed record InRaceCarsData(StringLocalized playerName, RaceCarPathController raceCarPath, RaceCar? Rival)
{
    public bool IsPlayer => Rival is null;
}

/// <summary>
/// Runs one race: lines the field up on free streets, counts down, ranks the cars by how far they have come, and ends
/// when the player is through, or out of his car.
/// </summary>
public sealed class RaceManager : Component
{
    private const float IntroTime = 3, SlotGap = 7, FirstSlot = 6;
    /// <summary>Metres beside the course at which the player is warned, and at which he is put back.</summary>
    private const float StrayDistance = 20, LostDistance = 25;
    /// <summary>Metres beside the road that the posts of the finish take up.</summary>
    private const float BesideFinish = 4;
    /// <summary>Metres above the road from which he falls back on the course.</summary>
    private const float FallsFrom = 5;
    /// <summary>The cars are off at "1"; whoever waits for "GO!" is pushed along with the others for so many seconds.</summary>
    private const float PushTime = 2, PushThrottle = 0.8f;
    /// <summary>How long those who are beaten have to come in before the streets are cleared.</summary>
    private const float RollOutTime = 9, FadeTime = 0.8f;
    /// <summary>Metres that the three would like to be ahead of the player: one leads, one stays in sight, one is there to be passed.</summary>
    private static readonly float[] Leads = [RaceTension.FirstLead, 10, -10];

    private readonly List<SceneObject> _built = [];
    private VirtualCamera _introCamera = null!;
    private MiniMapRoute _route = null!;
    /// <summary>With the road behind the finish.</summary>
    private Way _course = null!;
    private bool _isOver, _isTimed;

    /// <summary>The race that is on, or over a moment ago.</summary>
    public static RaceManager? Instance { get => field.Alive(); private set; }

    public required RaceMissionItem Start { get; init; }
    public required RaceCarPhysics Player { get; init; }

    /// <summary>In the order of their places.</summary>
    public List<InRaceCarsData> data { get; } = [];
    public float Time { get; private set; }
    public bool IsRacing { get; private set; }
    /// <summary>He has never been faster here.</summary>
    public bool IsRecord { get; private set; }
    public InRaceCarsData Hero { get; private set; } = null!;
    /// <summary>He is about to be put back.</summary>
    public bool IsAstray => Hero.raceCarPath.distance > StrayDistance;
    public int Place => data.IndexOf(Hero) + 1;

    /// <summary>The player has accepted; the field stands.</summary>
    public static Signal<RaceManager> raceStart { get; set; } = new();
    /// <summary>Go.</summary>
    public static Signal raceStarted { get; set; } = new();
    public static Signal raceFinish { get; set; } = new();
    /// <summary>3, 2, 1, 0 for "GO!", and -1 when the time begins to run.</summary>
    public static Signal<int> OnCountdown { get; set; } = new();
    /// <summary>The place in which the player came in; 0 when he gave up.</summary>
    public static Signal<int> OnEndRace { get; set; } = new();

    public static RaceManager LineUp(RaceMissionItem start, RaceCarPhysics player)
    {
        Instance?.Clear();
        return Instance = new SceneObject("Race").Add(new RaceManager { Start = start, Player = player });
    }

    /// <summary>Clears the streets again, whatever ended the race.</summary>
    public void Stop()
    {
        if (_isOver) return;
        (_isOver, IsRacing) = (true, false);
        EnterExitPlayer.OnPlayerExitedFromAVehicle -= GiveUp;
        EnterExitStateButtonHandler.I?.LeavingForbidden.Release(this);
        EnterExitStateButtonHandler.I?.GivesUpJob.Release(this);
        EndIntro();
        raceFinish.Invoke();
        TrafficController.Instance?.OnTurnOnTraffic();
        ShowOtherStarts(true);
        if (Player.Alive() is { } player)
        {
            player.Held.Release(this);
            player.LeastThrottle = 0;
            if (player.Get<VehicleFuelController>() is { } tank) tank.useFuel = true;
        }
        if (Hero.raceCarPath.Alive() is { } path) path.Object.Destroy(path);
        foreach (var one in data) one.Rival?.GetOutOfTheWay();
        After(RollOutTime - FadeTime, () => data.ForEach(static one => one.Rival.Alive()?.FadeAway(FadeTime)));
        After(RollOutTime, Clear);
    }

    protected override void OnCreated()
    {
        TrafficController.Instance?.OnStopTraffic();
        Start.ClearKerb();
        ClearCourse();
        _course = RunOut.Extend(Start.Course, CityScene.Plan.Roads);
        ShowOtherStarts(false);
        var difficulty = Start.Mission.Difficulty.For(Player.Get<CarSharedValuesController>()!.Stats);
        var names = RaceNames.Draw(Start.Rivals.Length);
        for (var i = 0; i < Start.Rivals.Length; i++) data.Add(AddRival(i, names[i], difficulty));
        Hero = new(RaceTexts.Player, Enter(Player, Start.Rivals.Length), null);
        data.Add(Hero);
        Player.Held.Take(this);
        // Whoever hits a key to get on with it shall not give up.
        EnterExitStateButtonHandler.I?.LeavingForbidden.Take(this);
        if (Player.Get<VehicleFuelController>() is { } tank) tank.useFuel = false;
        CarCamera.Instance.Snap();
        EnterExitPlayer.OnPlayerExitedFromAVehicle += GiveUp;
        AddRoute();
        FlyBy();
        Facts.Tell("racePlace", () => IsRacing ? Place : null);
        Facts.Tell("raceProgress", () => IsRacing ? MathF.Round(Hero.raceCarPath.precent, 2) : null);
        Cheats.Scenes["last-bend"] = () => Hero.raceCarPath.PutBack(Start.Course.Length - 70);
        raceStart.Invoke(this);
        Run(CountDown());
    }

    protected override void OnFrame()
    {
        if (!IsRacing) return;
        if (_isTimed) Time += Clock.FrameTime;
        // Who is level keeps his place, and so does who is through.
        for (var i = 1; i < data.Count; i++)
            for (var at = i; at > 0 && data[at].raceCarPath.Along > data[at - 1].raceCarPath.Along; at--) (data[at], data[at - 1]) = (data[at - 1], data[at]);
        var path = Hero.raceCarPath;
        if (path.HasFinished) Finish();
        else if (path.distance > LostDistance)
        {
            path.PutBack(path.Along, FallsFrom);
            CarCamera.Instance.Snap();
            Blink();
        }
    }

    protected override void OnDestroyed()
    {
        if (!Scene.IsUnloading) Clear();
    }

    private void Finish()
    {
        var place = Place;
        IsRecord = Start.Records.Add(Time);
        Start.Board.WriteAnew();
        OnEndRace.Invoke(place);
        Start.Mission.End(place == 1 ? MissionEndState.Success : MissionEndState.Fail, "Race Mission Ended");
    }

    private void GiveUp(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (vehicle.Car != Player) return;
        OnEndRace.Invoke(0);
        Start.Mission.End(MissionEndState.Fail, "Race Mission Ended");
    }

    private IEnumerable<Wait> CountDown()
    {
        GameHud.Hidden.Take(this);
        yield return Wait.Seconds(IntroTime);
        EndIntro();
        for (var left = 3; left >= 0; left--)
        {
            if (_isOver) yield break;
            OnCountdown.Invoke(left);
            if (left == 1) Release();
            yield return Wait.Seconds(1);
        }
        if (_isOver) yield break;
        _isTimed = true;
        OnCountdown.Invoke(-1);
    }

    /// <summary>Also when the player gets out in the middle of it.</summary>
    private void EndIntro()
    {
        GameHud.Hidden.Release(this);
        _introCamera.Object.Active = false;
    }

    private void Release()
    {
        IsRacing = true;
        ReleaseRivals();
        PushOff();
        raceStarted.Invoke();
        Player.Held.Release(this);
        EnterExitStateButtonHandler.I?.LeavingForbidden.Release(this);
        EnterExitStateButtonHandler.I?.GivesUpJob.Take(this);
    }

    private void PushOff()
    {
        // He may have stopped at the line with his foot on the brake until the car was in reverse.
        Player.Gearbox.GearShiftTo(0);
        Player.LeastThrottle = PushThrottle;
        After(PushTime, () => Player.LeastThrottle = 0);
    }

    private void ReleaseRivals()
    {
        Object.Add(new GroundRoute { Route = _route });
        var tension = Object.Add(new RaceTension { Player = Hero.raceCarPath, Par = Races.ParOf(Start.Place.Name), Handicap = Start.Mission.Handicap });
        var field = data.ConvertAll(static one => one.raceCarPath);
        var leads = (float[])Leads.Clone();
        Chance.Rules.Shuffle(leads);
        foreach (var (one, lead) in data.Where(static one => one.Rival is not null).Zip(leads))
            (one.Rival!.Field, one.Rival.Tension, one.Rival.Lead, one.Rival.IsReleased) = (field, tension, lead, true);
    }

    private InRaceCarsData AddRival(int slot, StringLocalized name, DifficultyType difficulty)
    {
        var (design, paint) = Start.Rivals[slot];
        var (place, way) = SlotOf(slot);
        var car = CarFactory.Build(design, place, Rotations.YawOf(way), use: CarUse.Traffic);
        _built.Add(car.Object);
        car.Get<CarModel>()!.Look.Paint = Colours.Linear(paint);
        car.Get<CarSharedValuesController>()!.SetupStats(difficulty.Stats);
        car.SetExternalControl(true);
        car.SetEngine(true);
        car.Object.Add(new MiniMapItem { Icon = "car", Colour = Engine.UI.Theme.Danger });
        var path = Enter(car, slot);
        // No rival drives quite like the next.
        var boldness = difficulty.throttleValue * (0.98f + Chance.Rules.NextSingle() * 0.05f);
        return new(name, path, car.Object.Add(new RaceCar { Car = car, Path = path, throttleValue = boldness }));
    }

    private RaceCarPathController Enter(RaceCarPhysics car, int slot)
    {
        var (place, way) = SlotOf(slot);
        car.Body.Place(place + Vector3.UnitY * 0.1f, Rotations.Yaw(Rotations.YawOf(way)));
        car.Body.Stop();
        var path = car.Object.Add(new RaceCarPathController { Car = car, Course = _course, Finish = Start.Course.Length });
        path.Begin(AlongOf(slot));
        return path;
    }

    /// <summary>The player stands last, as everywhere where one has to earn it.</summary>
    private (Vector3 Place, Vector3 Way) SlotOf(int slot)
    {
        var (place, way) = Start.Course.At(AlongOf(slot));
        return (place + Rotations.RightOf(way) * (slot % 2 == 0 ? 1.9f : -1.9f), way);
    }

    /// <summary>Cars may stand where the player or the police left them: on the grid, in a bend, or where the finish is put up.</summary>
    private void ClearCourse()
    {
        var course = Start.Course;
        foreach (var car in Scene.FindAll<EnterExitVehicle>(includeInactive: true))
        {
            if (car.Car == Player || car.GoHome is null) continue;
            var (place, along) = (car.Transform.Position, course.Nearest(car.Transform.Position));
            var road = CityScene.Plan.Routes.Nearest(place).Road.Width / 2;
            if (Vector3.Distance(course.At(along).Position, place) < road + (along > course.Length - 4 ? BesideFinish : 0)) car.GoHome();
        }
        CopSystemEntitySpawner.Instance?.MakeRoomAt(course.At(0).Position);
    }

    /// <summary>Cars that wait at the kerb for another race would stand in the way of this one.</summary>
    private void ShowOtherStarts(bool on)
    {
        if (Start.IsDestroyed) return;
        foreach (var other in Start.Object.Parent!.Transform.Children.Select(static child => child.Object.Get<RaceMissionItem>()))
        {
            if (other is null || other == Start) continue;
            if (on) other.Hidden.Release(this);
            else other.Hidden.Take(this);
        }
    }

    private float AlongOf(int slot) => FirstSlot + (Start.Rivals.Length - slot) * SlotGap;

    private void AddRoute()
    {
        var finish = new SceneObject("Finish", Object).At(Start.Course.At(Start.Course.Length).Position);
        finish.Add(new MiniMapItem { Icon = "race_flag", Colour = Engine.UI.Theme.Gold, StaysInSight = true });
        _route = Object.Add(new MiniMapRoute { StartingPoint = Player.Transform, Destination = finish.Transform, Course = new RoadRoute(Start.Course.Points, Start.Course.Length) });
        Object.Add(new RaceTrackside { Course = Start.Course });
        _route.CalculateAndShow();
    }

    /// <summary>Along the waiting cars, while engines rev.</summary>
    private void FlyBy()
    {
        var course = Start.Course;
        var (front, way) = course.At(AlongOf(0) + 9);
        var (back, _) = course.At(2);
        var right = Rotations.RightOf(way);
        _introCamera = new SceneObject("Race intro", Object).Add(new VirtualCamera
        {
            Priority = 300, BlendTime = 0, LookAt = data[1].raceCarPath.Car.Transform, LookAtOffset = Vector3.UnitY * 0.6f,
            Dolly = new Spline([front + right * 4.5f + Vector3.UnitY * 1.1f, (front + back) / 2 + right * 5.5f + Vector3.UnitY * 1.6f, back + right * 2 + Vector3.UnitY * 3.4f]),
        });
        Tween.To(0, 2, IntroTime, share => _introCamera.DollyPosition = share).With(Eases.InOutSine).For(_introCamera);
    }

    /// <summary>For a moment after it was put back, so that one sees what happened.</summary>
    private void Blink() => Tween.To(1, 0, 1, share =>
    {
        if (Player.Alive() is { } car) car.Get<CarModel>()!.Look.Flash = share * (0.5f + 0.5f * MathF.Sin(share * 30));
    });

    private void Clear()
    {
        foreach (var car in _built) car.Destroy();
        _built.Clear();
        if (!Start.IsDestroyed) Start.ParkRivals();
        if (!IsDestroyed) Object.Destroy();
    }
}
