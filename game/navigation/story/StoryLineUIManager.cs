using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Progression;
using Game.World;

namespace Game.Navigation;

/// <summary>The goals of the chapter at the edge of the screen, and its reward when all are done.</summary>
public sealed class StoryLineUIManager : Component
{
    private const float BuildDelay = 2, FarewellTime = 3.4f, RowDelay = 0.5f, LooksEvery = 1, ButtonHeight = 48;
    private static readonly TextStyle Small = TextStyle.Button with { Size = 20 };
    private static readonly BoxStyle Plate = new(Theme.Ink.Fade(0.5f)) { Radius = 20, OutlineWidth = 0 };

    private readonly List<StoryLineUIEposide> _rows = [];
    private readonly Column _list = new(4) { Across = Across.Start };
    private readonly Row _offer = new(8) { Visible = false };
    private readonly Button _claim;
    private readonly Row _double;
    private readonly IconButton _fold;
    private readonly Panel _panel;
    private Tween? _fade;
    private Routine? _building;
    private bool _isAtWork, _isFoldedForJob;

    public StoryLineUIManager()
    {
        _claim = new Button("", () => Claim(doubled: false), "coin") { Height = ButtonHeight, TextStyle = Small, Beckons = true, Padding = new(14, 2, 16, 9), ReachedByKeys = false, Name = "collect" };
        _double = new Row(8).With(
            new KeyHint(PlayerActions.ClaimDouble, 36),
            new Button(StoryTexts.Double, () => Claim(doubled: true), "ad", Theme.Accent) { Height = ButtonHeight, TextStyle = Small, Padding = new(14, 2, 16, 9), ReachedByKeys = false });
        _offer.With(new KeyHint(PlayerActions.Claim, 36), _claim, _double);
        _fold = new IconButton("arrow_up", ToggleStoryline) { Colour = Theme.Ink, ReachedByKeys = false, Padding = new(7, 7, 7, 12) }.Sized(32, 37);
        _panel = new Panel(Plate)
        {
            new Column(6) { Across = Across.Start }.With(
                new Row(10) { new Icon("list", 24), new Label(StoryTexts.Title, TextStyle.Hud with { Size = 19 }), _fold },
                _list, _offer),
        };
        _panel.Padding = new(14, 8, 16, 10);
        (_panel.Visible, _panel.Alpha) = (false, 0);
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Goals").Add<StoryLineUIManager>();

    /// <summary>Only the heading shows.</summary>
    public bool isCollapsed { get; private set; }

    private static StoryLineChapter? Chapter => StoryLineManager.Instance?.GetCurrentChapter();

    public void ToggleStoryline()
    {
        if (isCollapsed) OpenStoryLine();
        else CollapseStoryLine();
    }

    public void OpenStoryLine()
    {
        if (!isCollapsed) return;
        isCollapsed = false;
        _fold.Drawing = "arrow_up";
        _list.FadeIn(0.3f);
        OfferReward();
    }

    public void CollapseStoryLine()
    {
        isCollapsed = true;
        _fold.Drawing = "arrow_down";
        _list.Visible = false;
        HideOffer();
    }

    protected override void OnCreated() => GameHud.Instance?[HudPlace.Task].Add(_panel);

    protected override void OnFirstFrame()
    {
        PausePanelHandler.Instance?.Menu.Add("list", new(() => (isCollapsed ? StoryTexts.Unfold : StoryTexts.Fold).GetText()), Theme.Ink, ToggleStoryline, () => _panel.Visible);
        Rebuild();
        Run(KeepUp());
    }

    protected override void OnDestroyed() => _panel.Destroy();

    protected override void OnActivated()
    {
        StoryLineManager.OnChange += Refresh;
        StoryLineManager.OnChapterComplete += OfferReward;
        StoryLineManager.OnChapterRewardClaimed += Rebuild;
        BoostersHandler.OnStart += _ => ShowPay();
        BoostersHandler.OnExpired += _ => ShowPay();
        MiniMapNavArrow.onNavigationArrowEnabled += ShowNext;
        MiniMapNavArrow.onNavigationArrowDisabled += ShowNext;
        MissionsSharedEvents.OnMissionStarted += MakeRoom;
        MissionsSharedEvents.OnMissionEnded += ComeBack;
    }

    protected override void OnFrame()
    {
        FoldForDriver();
        // Only a free pointer or a finger can press it; to other players it looks like a key.
        _fold.Visible = !GameWindow.Input.MouseCaptured;
        // While a job leads him, his goals wait out of sight.
        if (GameHud.Hidden.Any || _isAtWork || !_panel.Visible) return;
        if (_offer.Visible)
        {
            if (_double.Visible && PlayerActions.ClaimDouble.Take()) Claim(doubled: true);
            else if (PlayerActions.Claim.Take()) _claim.Click();
        }
        else
        {
            // Who asks where to go wants to see his goals again.
            if (isCollapsed && PlayerActions.Claim.Pressed) OpenStoryLine();
            if (_list.Visible && _rows.Find(static row => row.IsNext) is { } next && PlayerActions.Claim.Take()) next.Click();
        }
    }

    /// <summary>Who drives fast reads one line at most: the first goal that is still open.</summary>
    private void FoldForDriver()
    {
        var open = _rows.FindIndex(static row => !row.IsCompleted);
        for (var i = 0; i < _rows.Count; i++)
        {
            var shown = GameHud.Haste < 1 || i == Math.Max(0, open);
            if (_rows[i].Visible != shown) _rows[i].Visible = shown;
        }
    }

    /// <summary>Who has a job reads the card of that job, and nothing beside it.</summary>
    private void MakeRoom(IMission mission)
    {
        _isAtWork = true;
        Show(false, 0.3f);
        if (isCollapsed) return;
        _isFoldedForJob = true;
        CollapseStoryLine();
    }

    /// <summary>First comes the pay, and what the customer says to it.</summary>
    private void ComeBack(MissionEndState state, string placementName)
    {
        _isAtWork = false;
        After(FarewellTime, Unfold);
    }

    private void Unfold()
    {
        if (_isAtWork) return;
        if (Chapter is { eposides.Count: > 0 }) Show(true, 0.3f);
        if (_isFoldedForJob) OpenStoryLine();
        _isFoldedForJob = false;
    }

    private void Show(bool wanted, float seconds)
    {
        // One that still fades in would bring back what is to go.
        _fade?.Kill();
        _fade = wanted ? _panel.FadeIn(seconds) : _panel.FadeOut(seconds);
    }

    private static void Claim(bool doubled) => StoryLineManager.Instance?.ClaimRewardsHandler(doubled);

    private void Rebuild()
    {
        HideOffer();
        _building?.Stop();
        _building = Run(Build());
    }

    /// <summary>The last chapter's ticks stay a moment before the new goals come in, one after another.</summary>
    private IEnumerable<Wait> Build()
    {
        yield return Wait.Seconds(BuildDelay);
        if (Chapter is not { eposides: { Count: > 0 } goals })
        {
            Show(false, 0.5f);
            // He has done the last ones just now.
            if (_rows.Count > 0) SnackBar.I?.Show(new(StoryTexts.AllDone, StoryTexts.TownIsYours, "trophy", 6));
            yield break;
        }
        _list.Clear();
        _rows.Clear();
        foreach (var goal in goals)
        {
            var row = new StoryLineUIEposide(goal);
            _rows.Add(row);
            _list.Add(row);
        }
        // New goals of a player who has begun a job meanwhile are there when he has done it.
        if (!_isAtWork)
        {
            Show(true, 0.5f);
            OpenStoryLine();
        }
        foreach (var row in _rows)
        {
            row.FadeTo(1, 0.6f);
            yield return Wait.Seconds(RowDelay);
        }
        // The lesson shows the way by itself.
        if (!FTUEHandler.IsTeaching) ShowNext();
        OfferReward();
    }

    private void Refresh(EposideType kind, int position)
    {
        OpenStoryLine();
        if (position < _rows.Count && Chapter is { } chapter && position < chapter.eposides.Count) _rows[position].Fill(chapter.eposides[position]);
        ShowNext();
    }

    /// <summary>What goals are about comes and goes: a part of the map opens, a chase hides all jobs.</summary>
    private IEnumerable<Wait> KeepUp()
    {
        while (true)
        {
            yield return Wait.Seconds(LooksEvery);
            if (_panel.Visible && !FTUEHandler.IsTeaching) ShowNext();
        }
    }

    /// <summary>In the lesson he needs the key only when he has lost the arrow.</summary>
    private void ShowNext()
    {
        var isLed = FTUEHandler.IsTeaching && MiniMapNavArrow.Instance is { isActive: true };
        var next = isLed ? null : _rows.Find(static row => row.HasPlace);
        foreach (var row in _rows) row.IsNext = row == next;
    }

    private void OfferReward()
    {
        if (isCollapsed || Chapter is not { isCompleted: true, isRewardClaimed: false }) return;
        ShowPay();
        _double.Visible = AdsManager.CanShowRewarded();
        _offer.FadeIn(0.6f);
    }

    /// <summary>A booster may begin or end while it waits.</summary>
    private void ShowPay() => _claim.Text = StoryTexts.Claim.With(EconomySystem.Boosted(Chapter?.coinReward ?? 0));

    private void HideOffer() => _offer.Visible = false;
}
