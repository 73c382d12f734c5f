/*
 * Draws the season ladder from OrvelPassManager, which holds all the rules and the progress; what
 * is kept here is only for display. Refresh throws away the steps, the prize and the buttons and
 * builds them anew, and it runs after each change. The ladder is drawn up to ShownLevel, which
 * lags behind the real level by LevelsToShow; Reveal closes that gap one step at a time. Taking a
 * gift closes this panel, shows a RewardPanel and then opens a fresh one.
 */
using Engine.Audio;
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.Progression;

/// <summary>The ladder of the week: what ticket holders get above, what every player gets below, and the steps between.</summary>
public sealed class OrvelPassPanel : Screen
{
    /// <summary>
    /// A step is 138 + 8 + 40 + 8 + 138 = 332 high. Its number lies between 146 and 186, so the
    /// line, 18 high, is put at 138 + 8 + 11 = 157 to run through the middle.
    /// </summary>
    private const float StepWidth = 124, GiftHeight = 138, LabelWidth = 132, NumberHeight = 40, Gap = 8, LineHeight = 18;
    private const float FirstReveal = 0.5f, NextReveal = 1;
    /// <summary>
    /// The name given to tiles whose gift should be taken next; ShowNext and FindNext search by it.
    /// </summary>
    private const string Waiting = "waiting";

    private readonly ScrollView _strip = new(horizontal: true);
    private readonly Row _steps = new(10);
    private readonly Widget _prize = new();
    private readonly ProgressBar _line = new() { Height = LineHeight };
    private readonly Label _timeLeft = new("", TextStyle.Body);
    /// <summary>
    /// No real count is -1, so the first frame of a running week writes the text.
    /// </summary>
    private int _minutesLeft = -1;
    /// <summary>
    /// Whether the last Refresh already drew the week as over.
    /// </summary>
    private bool _wasOver;
    private readonly Row _actions = new(18) { Gather = 0.5f };
    private readonly Label _level = new("", TextStyle.Heading);

    private OrvelPassPanel()
    {
        (Name, PausesGame) = ("season", true);
        var player = SaveDataManager.SaveData.playerXP;
        // One great deed may bring more than the level needs; the next one takes him on.
        var gained = Math.Min(player.CurrentLevelXp, player.XpCapCurrentLevel);
        var experience = new ProgressBar(player.Percentage, Theme.Xp, "xp") { Text = $"{gained:N0} / {player.XpCapCurrentLevel:N0}" };
        // The line of steps runs behind their numbers.
        _strip.Add(new Widget { _line.Filling(height: false).At(Anchor.TopStart, 0, GiftHeight + Gap + (NumberHeight - LineHeight) / 2), _steps });
        Add(new Frame(SeasonTexts.Title, Back, "crown")
        {
            new Row(16) { _level, new Widget { experience.Filling(height: false) }.Padded(new(20, 0, 0, 0)).Growing(), new Icon("clock", 36), _timeLeft },
            new Row(12)
            {
                new Column(8)
                {
                    // The empty widget is as high as a step's number, which keeps the two labels
                    // level with the two rows of gifts.
                    Side("crown", SeasonTexts.TicketHolders), new Widget().Sized(LabelWidth, 40), Side("person", SeasonTexts.Everybody),
                }.Sized(LabelWidth),
                _strip.Sized(height: 2 * GiftHeight + 78).Growing(),
                // What the week is worth climbing for is always in sight.
                _prize.Sized(StepWidth, 2 * GiftHeight + 78),
            },
            _actions,
        }.Sized(1100).At(Anchor.Centre));
        OnBack = () => CloseForGood();
        BoostersHandler.OnExpired += _ => Refresh();
        // Must come before the tween, since Reveal looks its step up among those built here.
        Refresh();
        Tween.Call(FirstReveal, Reveal).InRealTime().For(this);
    }

    private static OrvelPassManager Pass => OrvelPassManager.Instance;
    private static OrvelPassPlayer Player => OrvelPassManager.Player;

    /// <summary>As far as he has seen himself climb.</summary>
    private static int ShownLevel => Player.CurrentLevel - Pass.LevelsToShow;

    public static void OpenPanel()
    {
        if (!OrvelPassManager.IsAvailable || GameWindow.Canvas.TopScreen is OrvelPassPanel) return;
        var panel = new OrvelPassPanel();
        // The constructor has already run Refresh, so the tiles to search are there.
        panel.FirstFocus = panel.FindNext();
        GameWindow.Canvas.Open(panel);
        Tween.Call(0.3f, panel.ShowNext).InRealTime().For(panel);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        // No time is left to count while no season runs; StartWeek sets the date from which it is
        // counted.
        if (OrvelPassManager.TimeLeft is not { } left)
        {
            _timeLeft.Text = SeasonTexts.EndsInAWeek;
            return;
        }
        if (left <= TimeSpan.Zero)
        {
            _timeLeft.Text = SeasonTexts.WeekIsOver;
            // Refresh sets _wasOver, so the end of the week rebuilds the panel once and not in
            // each frame.
            if (!_wasOver) Refresh();
            return;
        }
        if ((int)left.TotalMinutes == _minutesLeft) return;
        _minutesLeft = (int)left.TotalMinutes;
        _timeLeft.Text = SeasonTexts.EndsIn.With(left.Days, left.Hours, left.Minutes);
    }

    private static Column Side(string icon, UiText text) => new Column(2) { Across = Across.Centre, Gather = 0.5f }
        .With(new Icon(icon, 54), new Label(text, TextStyle.Body with { Size = 18, Weight = 700 }) { Align = TextAlign.Centre }).Sized(LabelWidth, GiftHeight);

    /// <summary>The first gift that waits to be taken, else where he is on the ladder.</summary>
    private void ShowNext()
    {
        // Only the strip is searched: the last level stands in _prize, beside the strip, and needs
        // no scrolling.
        if (_steps.Find<GiftTile>(Waiting) is { } gift) _strip.BringToStart(gift);
        else if (Player.CurrentLevel >= 3) _strip.BringToStart(_steps.Children[Math.Min(Player.CurrentLevel - 2, _steps.Children.Count - 1)]);
    }

    /// <summary>Steps climbed while he played open before his eyes, one after another.</summary>
    private void Reveal()
    {
        // Ends the chain. It also makes the call harmless after a sponsor's card that was not
        // watched to its end, when no step was gained.
        if (Pass.LevelsToShow <= 0) return;
        // Lowering this raises ShownLevel by one: at level 5 with 2 to show, 3 becomes 4.
        Pass.LevelsToShow--;
        Refresh();
        Mixer.Main.PlayOnce(Sounds.Achievement, 0.6f);
        // Looked up after Refresh, which has replaced the old widgets. Of 10 levels the strip
        // holds 9, so level 4 is child 3 and level 10 is the prize.
        var step = ShownLevel <= _steps.Children.Count ? _steps.Children[ShownLevel - 1] : _prize;
        step.Punch();
        Tween.Call(NextReveal, Reveal).InRealTime().For(this);
    }

    private void Refresh()
    {
        _level.Text = SeasonTexts.Step.With(ShownLevel, Pass.Levels.Count);
        // Ends the line in the middle of the shown step. With 11 levels the strip holds 10, and at
        // step 3 the value is 2.5 / 10 = 0.25.
        _line.Value = (ShownLevel - 0.5f) / Math.Max(1, Pass.Levels.Count - 1);
        _steps.Clear();
        _prize.Clear();
        foreach (var level in Pass.Levels) (level == Pass.Levels[^1] ? _prize : _steps).Add(Step(level));
        _actions.Clear();
        _wasOver = OrvelPassManager.IsWeekOver;
        if (_wasOver) _actions.Add(new Label(SeasonTexts.TakeWhatIsYours));
        else OfferMore();
        // The widget that had the focus may just have been cleared away.
        Host?.Focus(FindNext());
    }

    private void OfferMore()
    {
        // One way onward at a time: first the start of the week, then sponsors' cards while
        // today's last, then gems. The ticket is offered beside it until it is used.
        if (!Player.WeekIsActive) _actions.Add(new Button(SeasonTexts.Start, () => Do(Pass.StartWeek), "play") { Beckons = true }.Sized(320));
        else if (!Pass.IsComplete && OrvelPassManager.IsAdAvailable) _actions.Add(new Button(SeasonTexts.NextStep, WatchForStep, "ad").Sized(320));
        else if (!Pass.IsComplete) _actions.Add(new Button(SeasonTexts.NextStepFor.With(OrvelPassManager.LevelPriceInGems), BuyStep, "gem", Theme.Gem).Sized(360));
        if (!Player.VipUnlocked) _actions.Add(new Button(SeasonTexts.UseTicket.With(EconomySystem.OrvelPassVipTickets), UseTicket, "crown", Theme.Xp).Sized(380));
    }

    /// <summary>A gift that waits to be taken, else the way to the next.</summary>
    private Widget? FindNext() => _steps.Find<GiftTile>(Waiting) ?? _prize.Find<GiftTile>(Waiting) ?? (Widget?)_actions.Find<Button>();

    private void Do(Action change)
    {
        change();
        Refresh();
    }

    private void WatchForStep()
    {
        if (AdsManager.CanShowRewarded()) Pass.PurchaseLevelWithAd(Reveal);
        else SnackBar.I?.Show(new(AdTexts.NoSponsor, icon: "ad"));
    }

    private void BuyStep()
    {
        // True also when there was nothing to sell, and then Reveal finds no step to show. False
        // means only too few gems.
        if (Pass.TryPurchaseLevel()) Reveal();
        else GoToStore(RewardTexts.NotEnoughGems, "gem", static item => item.Rewards is [GemsReward]);
    }

    private void UseTicket()
    {
        // A ticket climbs no step, it only unlocks the upper row, so a redraw is enough. It also
        // starts the week if that was not done.
        if (Pass.TryPurchaseUnlockVip()) Refresh();
        else GoToStore(SeasonTexts.NoTicket, "crown", static item => item.Rewards is [VipTicketReward]);
    }

    /// <summary>
    /// The wanted patterns match an item with exactly one reward of that kind; a bundle of gems and
    /// coins does not count.
    /// </summary>
    private void GoToStore(UiText why, string icon, Func<StoreItem, bool> wanted)
    {
        SnackBar.I?.Show(new(why, icon: icon));
        CloseForGood(() => StorePanel.OpenAt(wanted));
    }

    private Column Step(PassLevel level)
    {
        // Follows the shown level, so a number lights up only when its step is revealed.
        var isReached = ShownLevel >= level.Number;
        var number = new Panel(BoxStyle.Button(isReached ? Theme.Primary : Theme.Quiet) with { Radius = 99, Drop = 4 })
        {
            new Label($"{level.Number}", TextStyle.Button with { Size = 20 }) { Align = TextAlign.Centre }.Filling(),
        }.Padded(new(4, 0, 4, 4)).Sized(54, NumberHeight);
        return new Column(Gap) { Across = Across.Centre }.With(
            new GiftTile(this, level.Number, level.Vip, isVip: true), number, new GiftTile(this, level.Number, level.Common, isVip: false));
    }

    private void Take(int level, PassReward reward, bool isVip)
    {
        // The state is asked anew at the press, by the real level, since the tile keeps what it
        // saw when it was built. Claim tests it once more after the question about boosters.
        if (Pass.StateOf(level, reward, isVip) == PassRewardState.Claimable) ShorterBooster.AskBefore([reward.Gift], () =>
        {
            // The gift is given and saved before the ceremony, which only shows it.
            Pass.Claim(level, reward, isVip);
            CloseForGood(() => RewardPanel.Show(SeasonTexts.Title, [reward.Gift], OpenPanel));
        });
    }

    private sealed class GiftTile : PressableWidget
    {
        private readonly BoxStyle _style;

        public GiftTile(OrvelPassPanel panel, int level, PassReward reward, bool isVip)
        {
            // Steps not yet revealed look unreached: at level 5 with 2 to show, the tiles of
            // levels 4 and 5 are still locked.
            var state = level > ShownLevel ? PassRewardState.NotReached : Pass.StateOf(level, reward, isVip);
            var colour = isVip ? Theme.Xp : Theme.Accent;
            // Nobody is led to what would cost him a longer booster.
            var waits = state == PassRewardState.Claimable && ShorterBooster.IsShorter(reward.Gift);
            _style = BoxStyle.Card with
            {
                Face = state switch
                {
                    PassRewardState.Claimable => waits ? Theme.Gold.Mix(Theme.Paper, 0.65f) : Theme.Gold,
                    PassRewardState.Claimed => colour.Mix(Theme.Paper, 0.45f),
                    _ => colour.Mix(Theme.Paper, 0.8f),
                },
                OutlineWidth = state == PassRewardState.Claimable ? 4 : 3,
            };
            (Width, Height) = (StepWidth, GiftHeight);
            Padding = new(6, 8, 6, 12);
            // An assignment, not a comparison: only a gift that can be taken without a warning
            // beckons and gets the name that focus and scrolling look for.
            if (Beckons = state == PassRewardState.Claimable && !waits) Name = Waiting;
            Clicked = () => panel.Take(level, reward, isVip);
            Add(new Column(2)
            {
                new Icon(reward.Gift.Icon, 66) { Alpha = state == PassRewardState.Claimable ? 1 : 0.55f },
                new Label(reward.Gift.Short, TextStyle.Body with { Size = 18, Weight = 700 }) { Align = TextAlign.Centre, Wraps = true },
            }.Filling(height: false));
            // Claimed gets a check, a shorter booster a clock, unreached or ticketless a lock; a
            // gift free to take has no mark.
            if (state == PassRewardState.Claimed) Add(new Icon("check", 48).At(Anchor.Centre, 0, -16));
            else if (waits || state != PassRewardState.Claimable) Add(new Icon(waits ? "clock" : "lock", 34).At(Anchor.TopEnd, 2, -4));
        }

        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, _style, Color.White);
    }
}
