/*
 * Shows the daily gifts as a calendar and hands over those that are due. Opening it first brings
 * the days up to date in DailyRewardManager, then Fill builds a tile for each day and the button
 * below them. Collect closes the calendar and starts a chain: HandOver looks for the next due day,
 * Give claims it, Present shows it and, once that is done, calls HandOver for the day after. When
 * no due day is left, the calendar opens again.
 */
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Services;

namespace Game.Progression;

/// <summary>The calendar of gifts. What is ready is handed over one after another, a sponsor's card between two.</summary>
public sealed class DailyRewardPanel : Screen
{
    private const string Placement = "Collect Daily Reward";
    private const int DaysAWeek = 7;
    private const float BetweenGifts = 0.5f;

    private readonly Grid _days = new(DaysAWeek, gap: 9);
    private readonly Row _below = new(20);

    private DailyRewardPanel()
    {
        (Name, PausesGame) = ("calendar", true);
        Add(new Frame(RewardTexts.Calendar, Back, "calendar") { _days, _below }.Sized(900).At(Anchor.Centre));
        OnBack = () => CloseForGood();
        // Must come before Fill, so that a day which falls due now is shown as ready at once. It
        // also raises OnDailyRewardReady, but the handler is added only below, so Fill runs once
        // here.
        DailyRewardManager.CheckForReward();
        Fill();
        // The next gift may fall due while he looks at it.
        DailyRewardManager.OnDailyRewardReady += _ => Fill();
    }

    public static void OpenPanel()
    {
        // Checked before the panel is made, since its constructor already counts the day and
        // changes the saved data.
        if (GameWindow.Canvas.TopScreen is DailyRewardPanel || !DailyRewardManager.IsAvailable) return;
        var panel = new DailyRewardPanel();
        GameWindow.Canvas.Open(panel);
        Events.Design.Rewards.PanelOpened();
    }

    private void Fill()
    {
        _days.Clear();
        _below.Clear();
        var (ready, waits) = (false, false);
        for (var day = 0; day < DailyRewardManager.Rewards.Count; day++)
        {
            _days.Add(new DayTile(day));
            ready |= DailyRewardManager.IsDue(day);
            waits |= DailyRewardManager.Waits(day);
        }
        var collect = new Button(RewardTexts.Collect, Collect, icon: "gift") { Beckons = ready, Interactable = ready };
        var news = new Column(2) { Across = Across.Start }.With(WhenNext(ready || waits));
        if (waits) news.Add(new Label(RewardTexts.DoubleHoursWait, TextStyle.Small));
        _below.With(news.Growing(), collect.Sized(260));
        // With nothing to collect, the next press closes it.
        FirstFocus = ready ? collect : Find<IconButton>();
        Host?.Focus(FirstFocus);
    }

    /// <summary>
    /// UntilNext is null once the last day has come. The text then stays empty while a gift is
    /// still ready or waiting, as not all is given yet. The countdown asks anew at each call, and
    /// gets 0 if the last day comes in the meantime.
    /// </summary>
    private static Widget WhenNext(bool oneWaits) => DailyRewardManager.UntilNext is null
        ? new Label(oneWaits ? "" : RewardTexts.AllGiven)
        : new Row(10) { new Icon("clock", 40), new Label(RewardTexts.NextGift), new Countdown(static () => DailyRewardManager.UntilNext?.TotalSeconds ?? 0, TextStyle.Heading) };

    private void Collect() => CloseForGood(static () => HandOver(from: 0, isFirst: true));

    /// <param name="from">Earlier days are done with, or their gifts wait for another time.</param>
    private static void HandOver(int from, bool isFirst)
    {
        // With days 2 and 4 due, a search from 0 stops at 2, and the next one, from 3, stops at 4.
        // IsDue is asked afresh, so a booster that must now wait for the one just given is passed
        // over.
        var gifts = DailyRewardManager.Rewards;
        while (from < gifts.Count && !DailyRewardManager.IsDue(from)) from++;
        if (from == gifts.Count) OpenPanel();
        else Give(from, isFirst);
    }

    private static void Give(int day, bool isFirst)
    {
        // Claimed and saved before anything is shown, so the gift is his even if the game closes
        // during the card or the reward panel.
        DailyRewardManager.ClaimDailyReward(day);
        Events.Design.DailyRewardsSystem.ClaimedDay($"{day + 1}");
        if (isFirst) Present(day);
        else AdsManager.ShowInterstitial(_ => Present(day), Placement);
    }

    private static void Present(int day) => RewardPanel.Show(RewardTexts.Day.With(day + 1), [DailyRewardManager.Rewards[day]],
        () => Tween.Call(BetweenGifts, () => HandOver(day + 1, isFirst: false)).InRealTime());

    /// <summary>One day: what it brings, and whether it has come.</summary>
    private sealed class DayTile : Widget
    {
        private static readonly BoxStyle
            Locked = BoxStyle.Card with { Face = Theme.Paper.Mix(Theme.Colour("plaster_shade"), 0.35f), Outline = Theme.Ink.Fade(0.5f) },
            Ready = BoxStyle.Card with { Face = Theme.Gold, Edge = Theme.Gold.Darker(0.25f), OutlineWidth = 4 },
            Waiting = BoxStyle.Card with { Face = Theme.Gold.Mix(Theme.Paper, 0.65f) },
            Collected = BoxStyle.Card with { Face = Theme.Accent.Mix(Theme.Paper, 0.55f), Edge = Theme.Accent };

        private readonly BoxStyle _style;

        public DayTile(int day)
        {
            var (state, reward) = (DailyRewardManager.StateOf(day), DailyRewardManager.Rewards[day]);
            var waits = DailyRewardManager.Waits(day);
            // The waiting case is tested first, because such a day is in the ready state too and
            // would otherwise be painted as Ready.
            _style = state switch { _ when waits => Waiting, DailyRewardState.ready => Ready, DailyRewardState.Collected => Collected, _ => Locked };
            Padding = new(6, 4, 6, 10);
            var picture = new Icon(reward.Icon, 50) { Alpha = state == DailyRewardState.Collected ? 0.45f : 1 };
            Add(new Column(0)
            {
                new Label(RewardTexts.Day.With(day + 1), TextStyle.Small with { Size = 15, Weight = 700 }) { Align = TextAlign.Centre },
                picture, new Label(reward.Short, TextStyle.Small with { Size = 17, Weight = 700 }) { Align = TextAlign.Centre },
            }.Filling(height: false));
            if (waits) Add(new Icon("clock", 32).At(Anchor.End, 2, -4));
            if (state != DailyRewardState.Collected) return;
            var check = new Icon("check", 44) { Scale = 0 }.At(Anchor.Centre);
            check.ScaleTo(1, 0.8f).With(Eases.OutBounce);
            Add(check);
        }

        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, _style, Color.White);
    }
}
