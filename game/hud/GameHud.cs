using Engine.UI;
using Game.Menus;
using Game.Minigames;
using Game.Saves;
using Game.Vehicles;

namespace Game.Hud;

/// <summary>The corners and edges of the screen that features fill while the player plays.</summary>
public enum HudPlace
{
    /// <summary>The upper corner at the beginning of the line: a round map.</summary>
    Minimap,
    /// <summary>Bars beside the map: level, energy.</summary>
    Status,
    /// <summary>What the player is to do now, below the map.</summary>
    Task,
    /// <summary>What is for sale where the hero stands. Meanwhile his tasks make room.</summary>
    Offer,
    /// <summary>The middle of the upper edge: police stars, race places, countdowns.</summary>
    Top,
    /// <summary>Below that, one thing at a time: what he has done, earned or reached. It also shows in films.</summary>
    Announced,
    /// <summary>The upper corner at the end of the line: counters of money, the pause.</summary>
    Money,
    /// <summary>Below the counters: what counts double now.</summary>
    Gains,
    /// <summary>Buttons down the other side: shop, phone, map.</summary>
    Side,
    /// <summary>Above the lower edge: what a key would do here.</summary>
    Prompt,
    /// <summary>The lower corner at the end of the line: speed, fuel, radio.</summary>
    Vehicle,
    /// <summary>The lower corner at the beginning of the line: the car radio.</summary>
    Radio,
    /// <summary>A neighbour speaks up from the same corner.</summary>
    Remark,
}

/// <summary>
/// What is on the screen while playing. Features put their widgets into a place, and take nothing else away:
/// <code>GameHud.Instance?[HudPlace.Vehicle].Add(speedometer);</code>
/// </summary>
public sealed class GameHud : Component
{
    private const float FadeTime = 0.2f, Fade = 5;
    private const float CruisingKmh = 12, FastKmh = 30, SideScale = 0.82f, RoomForFingers = 62;
    private const float BeforeDials = 80, WideCard = 260, AboveDials = 200;
    private const float AboveThumbs = 276, SmallestOffer = 0.6f, RoomForGoals = 170;

    /// <summary>The middle between the level and the counters of money, which are the wider ones.</summary>
    private const float Middle = -20;
    private const float HighestNews = 76;

    private readonly Widget _root = new Widget { Name = "game hud" }.Filling();
    private readonly Dictionary<HudPlace, Widget> _places = [];
    private Hanging _announced = null!;
    private Tween? _fade;

    public static GameHud? Instance { get => field.Alive(); private set; }

    /// <summary>Nothing of it shows while anyone holds this: cut scenes, photos, the start panel.</summary>
    public static Holds Hidden { get; } = new();

    /// <summary>The player sees the town and what stands over it: neither a panel nor a film.</summary>
    public static bool IsInFront => GameWindow.Canvas.TopScreen is null && !Hidden.Any;

    /// <summary>A job is on: buttons for free play would only distract.</summary>
    public static Holds Busy { get; } = new();

    /// <summary>Neither a film nor a job is on: he can be offered something.</summary>
    public static bool IsFreeForOffers => !Hidden.Any && !Busy.Any;

    /// <summary>He stands before something that a key would begin, open or buy.</summary>
    public static bool IsAsking => Instance is { } hud && (hud[HudPlace.Prompt].Size.Y > 1 || hud[HudPlace.Offer].Children.Count > 0);

    /// <summary>How much who drives fast is spared what can wait: 1 when only road, map and dials are left to him.</summary>
    public static float Haste { get; private set; }

    /// <summary>How wide a strip the dials of a car leave free for the driver's buttons, which need more room for fingers.</summary>
    public static float RoomForCornerButtons => GameWindow.Input.WantsScreenControls ? 400 : 130;

    /// <summary>Opens the store, where there is one.</summary>
    public Action? Shop { get; init; }

    public CurrencyCounter Coins { get; private set; } = null!;
    public CurrencyCounter Gems { get; private set; } = null!;

    public LevelBar Level { get; } = new();

    public Widget this[HudPlace place] => _places[place];

    protected override void OnCreated()
    {
        Instance = this;
        Haste = 0;
        (Coins, Gems) = (CurrencyCounter.OfCoins(Shop), CurrencyCounter.OfGems(Shop));
        _places[HudPlace.Minimap] = new Column(0);
        _places[HudPlace.Status] = new Column(8) { Level };
        _places[HudPlace.Task] = new PushedColumn { Gap = 8, Across = Across.Start };
        _places[HudPlace.Offer] = new Column(8) { Across = Across.Start };
        _places[HudPlace.Top] = new Column(8) { Across = Across.Centre };
        _places[HudPlace.Announced] = new Column(8) { Across = Across.Centre, PassesInput = true };
        _places[HudPlace.Money] = new Row(18)
        {
            Gems.Widget, Coins.Widget,
            new IconButton("pause", Rest) { Colour = Theme.Accent }.Sized(56, 61),
        };
        _places[HudPlace.Gains] = new Row(16);
        _places[HudPlace.Side] = new Column(10) { Across = Across.End };
        _places[HudPlace.Prompt] = new Column(8) { Across = Across.Centre };
        _places[HudPlace.Vehicle] = new Column(8) { Across = Across.End };
        _places[HudPlace.Radio] = new Column(8) { Across = Across.Start };
        _places[HudPlace.Remark] = new Column(8) { Across = Across.Start };

        foreach (var (place, widget) in _places) widget.Name = $"{place}";
        _root.Add(new Column(14) { Across = Across.Start }.With(
            new Row(20) { Across = Across.Start }.With(this[HudPlace.Minimap], this[HudPlace.Status]),
            this[HudPlace.Offer], this[HudPlace.Task]).At(Anchor.TopStart, 24, 20));
        _root.Add(this[HudPlace.Top].At(Anchor.Top, Middle, 18));
        _root.Add(this[HudPlace.Money].At(Anchor.TopEnd, -24, 16));
        // Beside the buttons that may reach up to here.
        _root.Add(this[HudPlace.Gains].At(Anchor.TopEnd, -98, 82));
        _root.Add(this[HudPlace.Side].At(Anchor.End, -24, -20));
        _root.Add(this[HudPlace.Prompt].At(Anchor.Bottom, 0, -36));
        // What a driver handles stays where his hands know it.
        _root.Add(this[HudPlace.Vehicle].At(Anchor.BottomEnd, -24, -24).NeverMirrored());
        _root.Add(this[HudPlace.Radio].At(Anchor.BottomStart, 24, -24).NeverMirrored());
        _root.Add(this[HudPlace.Remark].At(Anchor.BottomStart, 24, -24).NeverMirrored());
        GameWindow.Canvas.Panels.Add(_root);
        GameWindow.Canvas.Panels.Add(this[HudPlace.Announced].At(Anchor.Top, Middle));
        _announced = new(this[HudPlace.Announced], HighestNews);
        Show(!Hidden.Any, atOnce: true);
        Hidden.Changed += Hide;
        Busy.Changed += ClearForJob;
        ClearForJob(Busy.Any);
    }

    /// <summary>Who hides it from the beginning is known only now; the player should not see it fade out.</summary>
    protected override void OnFirstFrame() => Show(!Hidden.Any, atOnce: true);

    protected override void OnFrame()
    {
        _ = Hidden.Any | Busy.Any; // lets go of owners that are gone
        var tasksShow = this[HudPlace.Offer].Children.Count == 0 || !Busy.Any && HasRoomForGoals();
        if (this[HudPlace.Task].Visible != tasksShow) this[HudPlace.Task].Visible = tasksShow;
        ClearForDriver();
        ClearForFingers();
        _announced.Follow();
        GiveWay(this[HudPlace.Announced], HudRoom.AnnouncesLater);
        GiveWay(this[HudPlace.Task], HudRoom.IsVisited(this[HudPlace.Task]));
    }

    private static void GiveWay(Widget place, bool gives) => place.Alpha = Math.Clamp(place.Alpha + (gives ? -Fade : Fade) * Clock.RealFrameTime, 0, 1);

    /// <summary>Whoever wakes up at his own door sees what there is to do, below the card of the house.</summary>
    private bool HasRoomForGoals()
    {
        var offer = this[HudPlace.Offer];
        var lowest = GameWindow.Canvas.Size.Y - (GameWindow.Input.WantsScreenControls ? AboveThumbs : 0);
        return offer.OnCanvas.Y + offer.Size.Y + RoomForGoals < lowest;
    }

    /// <summary>Who drives looks at the road, and has keys for the rest.</summary>
    private void ClearForDriver()
    {
        var side = this[HudPlace.Side];
        var drives = RaceCarPhysics.PlayerCar is { speed: > CruisingKmh };
        Haste = Math.Clamp(Haste + (RaceCarPhysics.PlayerCar is { speed: > FastKmh } ? 2 : -1.5f) * Clock.RealFrameTime, 0, 1);
        Coins.More.Alpha = Gems.More.Alpha = 1 - Haste;
        // The store opens to whoever has learned what money is for.
        Coins.More.Visible = Gems.More.Visible = SaveDataManager.SaveData.FTUEFinished;
        side.Alpha = Math.Clamp(side.Alpha + (drives ? -2 : 4) * Clock.RealFrameTime, 0, 1);
        side.PassesInput = side.Alpha < 0.5f;
        (side.Scale, side.Pivot) = (SideScale, new(GameWindow.Canvas.RightToLeft ? 0 : 1, 0.5f));
    }

    /// <summary>The lower corners belong to the buttons for fingers, where there are any.</summary>
    private void ClearForFingers()
    {
        var canvas = GameWindow.Canvas;
        var forFingers = GameWindow.Input.WantsScreenControls;
        this[HudPlace.Side].Shift = new(0, forFingers ? -RoomForFingers : 0);
        // The dials have moved in: what is small stands beside them, a card above.
        var prompt = this[HudPlace.Prompt];
        var tooWide = forFingers && RaceCarPhysics.PlayerCar is not null ? MathF.Max(0, prompt.Size.X / 2 - BeforeDials) : 0;
        prompt.Shift = prompt.Size.X > WideCard && tooWide > 0 ? new(0, -AboveDials) : new(-tooWide, 0);
        // What tells much of a car would reach down to the stick, or in Arabic to the slingshot.
        var offer = this[HudPlace.Offer];
        offer.Pivot = new(canvas.RightToLeft ? 1 : 0, 0);
        offer.Scale = forFingers ? Math.Clamp((canvas.Size.Y - AboveThumbs - offer.OnCanvas.Y) / offer.Size.Y, SmallestOffer, 1) : 1;
    }

    protected override void OnDestroyed()
    {
        Hidden.Changed -= Hide;
        Busy.Changed -= ClearForJob;
        Coins.Dispose();
        Gems.Dispose();
        _root.Destroy();
        this[HudPlace.Announced].Destroy();
    }

    private static void Rest()
    {
        PausePanelHandler.Instance?.Pause();
        MinigamePause.Instance?.Open();
    }

    private void Hide(bool hidden) => Show(!hidden, atOnce: false);

    private void Show(bool shown, bool atOnce)
    {
        _root.PassesInput = !shown;
        // One that still fades out would hide what has come back.
        _fade?.Kill();
        if (atOnce) (_root.Visible, _root.Alpha) = (shown, shown ? 1 : 0);
        else _fade = shown ? _root.FadeIn(FadeTime) : _root.FadeOut(FadeTime);
    }

    private void ClearForJob(bool busy) => this[HudPlace.Side].Visible = !busy;

    /// <summary>Whatever a card pushes aside fades in at its new place, instead of jumping there.</summary>
    private sealed class PushedColumn() : Stack(vertical: true)
    {
        private float _at;

        protected override void BeforeDraw()
        {
            if (Bounds.Y != _at) (_at, Alpha) = (Bounds.Y, 0);
        }
    }
}
