using Engine;
using Engine.UI;
using Game.Content;
using Game.Foundation;

namespace Game.Progression;

/// <summary>The ladder of the week: what ticket holders get above, what everybody gets below, and the steps between.</summary>
public sealed class OrvelPassPanel : Screen
{
    private const float StepWidth = 124, GiftHeight = 138, LabelWidth = 132;

    private readonly ScrollView _strip = new(horizontal: true);
    private readonly Row _actions = new(18) { Gather = 0.5f };
    private readonly Label _level = new("", TextStyle.Heading);

    private OrvelPassPanel()
    {
        Name = "season";
        var player = SaveDataManager.SaveData.playerXP;
        var experience = new ProgressBar(player.Percentage, Theme.Xp, "xp") { Text = $"{player.CurrentLevelXp} / {player.XpCapCurrentLevel}" };
        var left = OrvelPassManager.TimeLeft;
        Add(new Frame(SeasonTexts.Title, Back, "crown")
        {
            new Row(16) { _level, new Widget { experience.Filling(height: false) }.Padded(new(20, 0, 0, 0)).Growing(), new Icon("clock", 36), new Label(SeasonTexts.EndsIn.With(left.Days, left.Hours)) },
            new Row(12)
            {
                new Column(8)
                {
                    Side("crown", SeasonTexts.TicketHolders), new Widget().Sized(LabelWidth, 40), Side("person", SeasonTexts.Everybody),
                }.Sized(LabelWidth),
                _strip.Sized(height: 2 * GiftHeight + 78).Growing(),
            },
            _actions,
        }.Sized(1100).At(Anchor.Centre));
        OnBack = () => Close(Destroy);
        Opened += () => TimeControl.Pause.Take(this);
        Closed += () => TimeControl.Pause.Release(this);
        Refresh();
    }

    private static OrvelPassManager Pass => OrvelPassManager.Instance;
    private static OrvelPassPlayer Player => OrvelPassManager.Player;

    public static void OpenPanel()
    {
        if (!OrvelPassManager.IsAvailable || GameWindow.Canvas.TopScreen is OrvelPassPanel) return;
        var panel = new OrvelPassPanel();
        GameWindow.Canvas.Screens.Add(panel);
        panel.FirstFocus = panel._actions.Find<Button>();
        panel.Open();
        // Where the player is on the ladder.
        Tween.Call(0.3f, panel.ShowCurrentStep).InRealTime().For(panel);
    }

    protected override void OnDestroyed() => TimeControl.Pause.Release(this);

    private static Column Side(string icon, UiText text) => new Column(2) { Across = Across.Centre, Gather = 0.5f }
        .With(new Icon(icon, 54), new Label(text, TextStyle.Body with { Size = 18, Weight = 700 }) { Align = TextAlign.Centre }).Sized(LabelWidth, GiftHeight);

    private void ShowCurrentStep()
    {
        if (_strip.Children is [Row steps] && Player.CurrentLevel >= 3) _strip.BringToStart(steps.Children[Math.Min(Player.CurrentLevel - 2, steps.Children.Count - 1)]);
    }

    private void Refresh()
    {
        _level.Text = SeasonTexts.Step.With(Player.CurrentLevel, Pass.Levels.Count);
        _strip.Clear();
        var steps = new Row(10);
        foreach (var level in Pass.Levels) steps.Add(Step(level));
        _strip.Add(steps);
        _actions.Clear();
        if (!Player.WeekIsActive) _actions.Add(new Button(SeasonTexts.Start, () => Do(Pass.StartWeek), "play") { Beckons = true }.Sized(320));
        else if (!Pass.IsComplete && OrvelPassManager.IsAdAvailable) _actions.Add(new Button(SeasonTexts.NextStep, () => Pass.PurchaseLevelWithAd(Refresh), "ad").Sized(320));
        else if (!Pass.IsComplete) _actions.Add(new Button(SeasonTexts.NextStepFor.With(OrvelPassManager.LevelPriceInGems), BuyStep, "gem", Theme.Gem).Sized(360));
        if (!Player.VipUnlocked) _actions.Add(new Button(SeasonTexts.UseTicket.With(EconomySystem.OrvelPassVipTickets), UseTicket, "crown", Theme.Xp).Sized(380));
        Host?.Focus(_actions.Find<Button>());
    }

    private void Do(Action change)
    {
        change();
        Refresh();
    }

    private void BuyStep()
    {
        if (Pass.TryPurchaseLevel()) Refresh();
        else GoToStore(RewardTexts.NotEnoughGems, "gem");
    }

    private void UseTicket()
    {
        if (Pass.TryPurchaseUnlockVip()) Refresh();
        else GoToStore(SeasonTexts.NoTicket, "crown");
    }

    private void GoToStore(UiText why, string icon)
    {
        SnackBar.I?.Show(new(why, icon: icon));
        Close(() =>
        {
            Destroy();
            StorePanel.OpenPanel();
        });
    }

    private Column Step(PassLevel level)
    {
        var isReached = Player.CurrentLevel >= level.Number;
        var number = new Panel(BoxStyle.Button(isReached ? Theme.Primary : Theme.Quiet) with { Radius = 99, Drop = 4 })
        {
            new Label($"{level.Number}", TextStyle.Button with { Size = 20 }) { Align = TextAlign.Centre }.Filling(),
        }.Padded(new(4, 0, 4, 4)).Sized(54, 40);
        return new Column(8) { Across = Across.Centre }.With(
            new GiftTile(this, level.Number, level.Vip, isVip: true), number, new GiftTile(this, level.Number, level.Common, isVip: false));
    }

    private void Take(int level, PassReward reward, bool isVip)
    {
        if (!Pass.Claim(level, reward, isVip)) return;
        Close(() =>
        {
            Destroy();
            RewardPanel.Show(SeasonTexts.Title, [reward.Gift], OpenPanel);
        });
    }

    private sealed class GiftTile : PressableWidget
    {
        private readonly BoxStyle _style;

        public GiftTile(OrvelPassPanel panel, int level, PassReward reward, bool isVip)
        {
            var state = Pass.StateOf(level, reward, isVip);
            var colour = isVip ? Theme.Xp : Theme.Accent;
            _style = BoxStyle.Card with
            {
                Face = state switch
                {
                    PassRewardState.Claimable => Theme.Gold,
                    PassRewardState.Claimed => colour.Mix(Theme.Paper, 0.45f),
                    _ => colour.Mix(Theme.Paper, 0.8f),
                },
                OutlineWidth = state == PassRewardState.Claimable ? 4 : 3,
            };
            (Width, Height) = (StepWidth, GiftHeight);
            Padding = new(6, 8, 6, 12);
            Beckons = state == PassRewardState.Claimable;
            Clicked = () => panel.Take(level, reward, isVip);
            Add(new Column(2)
            {
                new Icon(reward.Gift.Icon, 66) { Alpha = state == PassRewardState.Claimable ? 1 : 0.55f },
                new Label(reward.Gift.Short, TextStyle.Body with { Size = 18, Weight = 700 }) { Align = TextAlign.Centre },
            }.Filling(height: false));
            if (state == PassRewardState.Claimed) Add(new Icon("check", 48).At(Anchor.Centre));
            else if (state != PassRewardState.Claimable) Add(new Icon("lock", 34).At(Anchor.TopEnd, 2, -4));
        }

        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, _style, Color.White);
    }
}
