/*
 * Gathers the minigame entries that are on offer in the city and shows them as cards, from which
 * one can be entered without going to its ring. Entries report themselves through Add when they
 * are initialised. The button in the display, the key and the line in the pause menu all lead to
 * Open; a chosen card closes the screen and then goes through Start, for golden ones by way of an
 * ad, to the entry's own Enter.
 */
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Services;
using Game.World;

namespace Game.Minigames;

/// <summary>A menu of all minigames that the city has to offer, for those who don't want to walk there.</summary>
public sealed class MiniGamesQuickAccessManager : Component
{
    private readonly List<MinigameEntry> _entries = [];
    private readonly Row _openPanelButton;
    /// <summary>
    /// Set by Enter and not taken back, so that Start ignores further choices once a trip has
    /// begun.
    /// </summary>
    private bool _isLoadingMinigame;

    private MiniGamesQuickAccessManager() =>
        _openPanelButton = new Row(6) { new KeyHint(PlayerActions.Minigames, 30) { Otherwise = PlayerActions.Pause }, new IconButton("gamepad", Open) { Colour = Theme.Xp, ReachedByKeys = false }.Sized(66, 71) };

    public static MiniGamesQuickAccessManager? Instance { get => field.Alive(); private set; }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        // With the feature off there is no Instance, and entries that report themselves pass over
        // it.
        if (FeaturesManager.Instance.IsActive(Features.MiniGamesQuickAccess.ID)) new SceneObject("Minigames menu").Add(new MiniGamesQuickAccessManager());
    }

    public void Add(MinigameEntry entry)
    {
        // Entries are initialised again when a part of the map opens; without this check each
        // would get a second card.
        if (!_entries.Contains(entry)) _entries.Add(entry);
    }

    protected override void OnCreated() => Instance = this;
    protected override void OnFirstFrame()
    {
        GameHud.Instance?[HudPlace.Side].Add(_openPanelButton);
        PausePanelHandler.Instance?.Menu.Add("gamepad", MinigameTexts.All, Theme.Xp, Open, () => _openPanelButton is { Visible: true, Parent.Visible: true });
    }

    protected override void OnDestroyed() => _openPanelButton.Destroy();

    protected override void OnFrame()
    {
        // What closes the gates in the street closes this way in, too: a chase, tiredness, the first lesson.
        _openPanelButton.Visible = _entries.Count > 0 && !MissionsManager.Instance.Hidden.Any;
        // Take comes last, so the key isn't asked while the menu may not open.
        if (_openPanelButton.Visible && GameHud.IsFreeForOffers && PlayerActions.Minigames.Take()) Open();
    }

    private void Open()
    {
        var screen = new Screen { Name = "minigames", PausesGame = true };
        screen.OnBack = () => screen.CloseForGood();
        var cards = new Grid(4);
        // False sorts before true, so golden ones come last; within both groups the order of
        // reporting stays.
        foreach (var entry in _entries.OrderBy(static entry => entry.IsGolden)) cards.Add(Card(entry, () => screen.CloseForGood(() => Start(entry))));
        screen.Add(new Frame(MinigameTexts.All, close: screen.Back, icon: "gamepad") { cards }.Sized(960).At(Anchor.Centre));
        screen.FirstFocus = screen.Find<Button>();
        GameWindow.Canvas.Open(screen);
    }

    private static Widget Card(MinigameEntry entry, Action chosen)
    {
        var colour = entry.IsGolden ? Theme.Gold : Theme.Colour(entry.SignPaint ?? "ui_accent");
        // A feature without pictures shows the sign from over its entrance instead.
        StageProp[] things = entry.Feature.featureImage.Length > 0 ? entry.Feature.featureImage : [new(entry.Sign, Paint: "ui_gold")];
        // Kept by scene name, so entries that share a scene show the same sum; 0 means nothing won
        // yet and gives the star.
        var best = BestPay.In(entry.Scene.Name);
        return new Panel(BoxStyle.Card with { Face = colour.Mix(Theme.Paper, 0.45f), OutlineWidth = 4 })
        {
            new Column(9) { Across = Across.Stretch }.With(
                new ModelStage(things).Sized(height: 132),
                new Row(6) { Gather = 0.5f }.With(
                    new Icon(best > 0 ? "trophy" : "star", 24), new Label(best > 0 ? $"{best:N0}" : MinigameTexts.NoPrizeYet, TextStyle.Small with { Size = 17, Weight = 700, Colour = Theme.Ink })),
                new Button(entry.Title, chosen, colour: entry.IsGolden ? Theme.Gold : Theme.Primary).Sized(height: 60)).Filling(height: false),
        }.Padded(new(12, 8, 12, 14)).Sized(212);
    }

    private void Start(MinigameEntry entry)
    {
        if (_isLoadingMinigame) return;
        if (!entry.IsGolden)
        {
            Enter(entry);
            return;
        }
        RewardedAdsSystem.Instance.ShowRewardedAd($"{entry.Title[0]} in Minigames Quick Access Menu", watched =>
        {
            // The answer comes later, when this menu may already be gone with the city; an ad not
            // watched to its end leads nowhere.
            if (watched && !IsDestroyed) Enter(entry);
        });
    }

    private void Enter(MinigameEntry entry)
    {
        _isLoadingMinigame = true;
        entry.Enter();
    }
}
