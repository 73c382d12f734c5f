/*
 * Invites a driver to a street race and shows the cars that he would race against. Once Build has
 * made a start, setting Barred either clears its kerb or has ParkRivals draw three rivals, and
 * Park puts their cars beside the road as soon as the first frame has come. OnFrame decides
 * whether a card is up, by way of Show and Hide, and either the key or the card's button leads to
 * StartRace, which gives the mission its race and switches its state. The starts share the static
 * _inviting, so IsInviting can answer for whichever of them has its invitation up.
 */
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.Navigation;
using Game.TankWars;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>What a rival comes in.</summary>
public sealed record RivalCar(CarDesign Design, string Paint);

/// <summary>The start of one course: three rivals' cars wait there, and a player who stops in a car is invited.</summary>
public sealed class RaceMissionItem : MissionItem
{
    private const float Reach = 11, StandingKmh = 5, ShownWithin = 160, BesideRadio = 60;

    private static RaceMissionItem? _inviting;

    private readonly List<SceneObject> fakeCars = [];
    private MiniMapItem _onMap = null!;
    private readonly Refusal _refusal = new();
    private StreetCard? _card;
    private bool _forDriver;
    /// <summary>Before that nobody knows where there is room.</summary>
    private bool _isFurnished;

    /// <summary>A driver stands at some start and is asked whether he races.</summary>
    public static bool IsInviting => _inviting.Alive() is not null;

    public required RaceMission Mission { get; init; }
    public required Way Course { get; init; }
    public required Place Place { get; init; }
    public override JobKind Kind => JobKind.Race;
    public override bool IsOffered => Barred is null && base.IsOffered;
    public override bool IsFor(EposideType goal) => goal == EposideType.RaceWon;

    /// <summary>What keeps everybody from racing here, if anything does: the course may lead through a part of the map that is still closed.</summary>
    public UiText? Barred
    {
        get;
        set
        {
            field = value;
            // OnCreated sets _onMap, so Barred can be assigned only after that has run.
            _onMap.Enabled = value is null;
            // Null may be assigned repeatedly: while cars stand here, the rivals on show stay as
            // they are. Only an empty kerb leads to a new draw.
            if (value is not null) ClearKerb();
            else if (fakeCars.Count == 0) ParkRivals();
        }
    }

    /// <summary>Who races here next.</summary>
    public RivalCar[] Rivals { get; private set; } = [];
    public RaceRecords Records => field ??= new(Place.Name);
    public RaceBoard Board { get; private set; } = null!;

    public static RaceMissionItem Build(RaceMission mission, Place place, Way course, SceneObject holder)
    {
        var start = new SceneObject(place.Name, holder).At(place.Position, place.Yaw);
        // The properties are filled in before Add, because OnCreated reads Course and Place.
        return start.Add(new RaceMissionItem { Mission = mission, Place = place, Course = course });
    }

    public void StartRace(RaceCarPhysics player)
    {
        if (Mission.Race is not null) return;
        Hide();
        // Race is set before the state changes, because entering _RaceStartups raises the start
        // events and their listeners should find a race under way. From here on the test above
        // also turns away a second start.
        Mission.Race = RaceManager.LineUp(this, player);
        Mission.StateMachine.SetState(Mission.Factory._RaceStartups);
    }

    /// <summary>The cars on show make room for the real ones.</summary>
    public void ClearKerb()
    {
        // Only the parked cars go; Rivals still names who was drawn, until ParkRivals draws again.
        foreach (var car in fakeCars) car.Destroy();
        fakeCars.Clear();
    }

    /// <summary>Others come for the next race.</summary>
    public void ParkRivals()
    {
        ClearKerb();
        Rivals = Races.DrawRivals(3);
        // Before the first frame this only draws; OnFirstFrame then parks whoever was drawn last.
        if (_isFurnished) Park();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _onMap = Object.Add(MapPlaces.SignOf(PlaceKind.RaceStart));
        var (at, yaw) = RaceBoard.PlaceFor(Course, CityScene.Plan);
        var board = new SceneObject("Times", Object).At(at, yaw);
        board.Transform.LocalScale = new(RaceBoard.Size);
        Board = board.Add(new RaceBoard { Records = Records, Title = RaceTexts.NameOf(Place.Name) });
    }

    protected override void OnFirstFrame()
    {
        _isFurnished = true;
        Park();
    }

    protected override void OnFrame()
    {
        var isNear = Vector3.DistanceSquared(Cameras.View.Position, Transform.Position) < ShownWithin * ShownWithin;
        // While a card is up the checks go on even if the camera is far away, as otherwise nothing
        // here would take the card down.
        if (!isNear && _card is null) return;
        var driver = EnterExitPlayer.instance;
        var car = driver?.inVehicle?.Car;
        var reach = car is not null && WasLedHere ? MiniMapNavArrow.Leaves : Reach;
        var isHere = driver is not null && Vector3.Distance(driver.Transform.Position, Transform.Position) <= reach;
        var mayRace = Barred is null && car is not null && car.Get<TankCollisionControl>() is null;
        // Lasts stands first, so it is asked on each frame that gets this far, with null when the
        // player isn't here. On foot there is no car, and a comparison with null is false, so a
        // walker passes the speed test and gets a card as well.
        if (_refusal.Lasts(isHere ? this : null, asks: mayRace) || !isHere || car?.speed > StandingKmh || Mission.Race is not null || !GameHud.IsFreeForOffers)
        {
            Hide();
            return;
        }
        // Getting into or out of a car changes mayRace, and the card is then built anew with the
        // other words. mayRace also implies that there is a car, which the next line relies on.
        if (_card is null || mayRace != _forDriver) Show(mayRace);
        if (mayRace && PlayerActions.StartRace.Take()) StartRace(car!);
    }

    protected override void OnDeactivated() => Hide();

    /// <summary>Whoever brakes only when he is told that he has arrived stands some way behind the line.</summary>
    private bool WasLedHere => MiniMapNavArrow.Instance?.Reached is { } place && Vector3.Distance(place, Transform.Position) < Reach;

    private UiText Invitation => Records.Last is { Length: > 1 } last ? RaceTexts.LastTime.With(last) : RaceTexts.Invitation;

    private void Show(bool mayRace)
    {
        // Hide also clears _inviting, so it has to come before this start claims it.
        Hide();
        _forDriver = mayRace;
        if (mayRace) _inviting = this;
        var words = new Column(2) { Across = Across.Start }.With(
            new Label(RaceTexts.NameOf(Place.Name), TextStyle.Heading with { Size = 26 }),
            new Label(Barred ?? (mayRace ? Invitation : RaceTexts.ComeWithCar), TextStyle.Body with { Size = 20 }) { Wraps = true }.Sized(230, float.NaN));
        var row = new Row(16) { new Icon("race_flag", 54), words };
        // Without a suitable car, or at a barred start, the card has words only. The button looks
        // up the player's car when it is pressed, not when the card is built.
        if (mayRace)
            row.Add(new Row(8)
            {
                new KeyHint(PlayerActions.StartRace),
                new Button(OfferTexts.Start, () => { if (RaceCarPhysics.PlayerCar is { } car) StartRace(car); }) { ReachedByKeys = false, Beckons = true },
            });
        _card = new StreetCard(row, _refusal);
        GameHud.Instance?[HudPlace.Prompt].Add(_card);
        (_card.Scale, _card.Shift) = (0.8f, new(mayRace ? BesideRadio : 0, 0));
        _card.ScaleTo(1, 0.25f);
    }

    private void Hide()
    {
        _card?.Destroy();
        _card = null;
        // Another start may be the one that invites by now; its claim is left alone.
        if (_inviting == this) _inviting = null;
    }

    /// <summary>At the kerb beside the line, between the lamps and whoever has parked there.</summary>
    private void Park()
    {
        const float first = 9, last = 60, step = 1, carLength = 7;
        // The rivals share this one position, so each is tried only beyond the car before. If the
        // first fits at 9 m, the second is tried from 16 m and the third from 23 m. Where there is
        // no room the search moves on by 1 m, and a rival for whom none is found before 60 m gets
        // no car on show.
        var along = first;
        foreach (var rival in Rivals)
            for (; along < last; along += step)
            {
                var (place, way) = Course.At(along);
                // From the middle of the road to 1.5 m past its edge: on a road 10 m wide that is
                // 6.5 m to the right.
                place += Rotations.RightOf(way) * (CityScene.Plan.Routes.Nearest(place).Road.Width / 2 + 1.5f);
                var shape = rival.Design.Shape;
                var (position, rotation) = shape.OnWheels(place, Rotations.YawOf(way), CityScene.Plan);
                if (!Room.ForCar(shape, position, rotation)) continue;
                fakeCars.Add(PutOut(rival, position, rotation));
                along += carLength;
                break;
            }
    }

    private SceneObject PutOut(RivalCar rival, Vector3 position, Quaternion rotation)
    {
        var (design, shape) = (rival.Design, rival.Design.Shape);
        var car = new SceneObject($"{design.Name} at the start", Object) { Layer = GameLayers.Vehicle };
        car.Transform.Place(position, rotation);
        car.Add(new BoxCollider { Center = shape.Middle, Size = shape.BodyMax - shape.BodyMin, Surface = Surface.Metal });
        shape.ShowOn(car).Paint = Colours.Linear(rival.Paint);
        return car;
    }
}
