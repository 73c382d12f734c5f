/*
 * Lists the feats in a pausing screen, each with a bar, its rewards and either a button or a word
 * on its state. OpenPanel builds a new panel on each opening, so the order and the look of the
 * rows are settled then and don't follow later changes. A row hands its feat to Take, by submit or
 * by its button; Take claims it, closes this panel for good and passes OpenPanel on to the reward
 * screen, so a reopened list is sorted afresh. The bars run by themselves, from zero to the feat's
 * progress.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Progression;

/// <summary>The list of feats: how far each is, and what it pays. What can be taken stands first.</summary>
public sealed class AchievementsPanel : Screen
{
    private const float ListHeight = 500, BarTime = 1;

    private readonly List<FeatRow> _rows = [];

    private AchievementsPanel()
    {
        (Name, PausesGame) = ("feats", true);
        var rows = new Column(10) { Across = Across.Stretch };
        // Ranks are 0 for claimable, 1 for unfinished and 2 for claimed. OrderBy is stable, so
        // feats of one rank keep their order from All.
        foreach (var feat in AchievementsManager.All.OrderBy(static feat => AchievementsManager.IsClaimable(feat) ? 0 : AchievementsManager.IsClaimed(feat) ? 2 : 1))
        {
            var row = new FeatRow(feat, Take);
            _rows.Add(row);
            rows.Add(row);
        }
        Add(new Frame(RewardTexts.Feats, Back, "trophy") { new ScrollView { rows.Filling(height: false) }.Sized(height: ListHeight) }.Sized(930).At(Anchor.Centre));
        OnBack = () => CloseForGood();
    }

    public static void OpenPanel()
    {
        if (GameWindow.Canvas.TopScreen is AchievementsPanel || !AchievementsManager.IsAvailable) return;
        var panel = new AchievementsPanel();
        panel.FirstFocus = panel.Find<FeatRow>();
        GameWindow.Canvas.Open(panel);
    }

    /// <summary>To see how it looks when all is done.</summary>
    public static void OpenFinished()
    {
        // Does nothing new if the panel is on top already. If the feature is off, the cast below
        // gives null and nothing is forced.
        OpenPanel();
        (GameWindow.Canvas.TopScreen as AchievementsPanel)?.FinishEverything();
    }

    /// <summary>Every bar shows full, and no feat changes.</summary>
    public void FinishEverything()
    {
        foreach (var row in _rows) row.ForceDone();
    }

    private void Take(Achievement feat)
    {
        // Rows submit whatever feat they hold, so unfinished and claimed ones are turned away
        // here.
        if (AchievementsManager.IsClaimable(feat)) ShorterBooster.AskWhichOf(feat.Rewards, rewards =>
        {
            // The copy carries only the rewards he chose, and Claim pays from that copy. It also
            // notes the feat's id, so a reward left out here can't be claimed later.
            AchievementsManager.Claim(feat with { Rewards = rewards });
            CloseForGood(() => RewardPanel.Show(feat.Title, rewards, OpenPanel));
        });
    }

    private sealed class FeatRow : Panel, IFocusable
    {
        private static readonly BoxStyle Waiting = BoxStyle.Card with { Face = Theme.Gold.Mix(Theme.Paper, 0.55f), Outline = Theme.Ink };

        private readonly Achievement _feat;
        private readonly Action<Achievement> _take;
        private readonly ProgressBar _bar = new ProgressBar(0, Theme.Accent).Sized(float.NaN, 26);
        /// <summary>
        /// Seconds the bar has run, from 0 to BarTime; at BarTime OnFrame leaves the bar alone.
        /// </summary>
        private float _time;

        public FeatRow(Achievement feat, Action<Achievement> take) : base(AchievementsManager.IsClaimable(feat) ? Waiting : BoxStyle.Card)
        {
            (_feat, _take) = (feat, take);
            Padding = new(18, 8, 18, 13);
            var isClaimed = AchievementsManager.IsClaimed(feat);
            var gifts = new Row(14) { Gather = 0.5f };
            foreach (var reward in feat.Rewards)
                gifts.Add(new Column(-4) { new Icon(reward.Icon, 42), new Label(reward.Short, TextStyle.Small with { Size = 17, Weight = 700 }) { Align = TextAlign.Centre } });
            Add(new Row(16)
            {
                new Icon(feat.Icon, 62) { Alpha = isClaimed ? 0.5f : 1 },
                new Column(2) { Across = Across.Stretch }.With(
                    new Label(feat.Title, TextStyle.Heading with { Size = 23 }), new Label(feat.Description, TextStyle.Small with { Size = 17 }), _bar).Growing(),
                gifts.Sized(180), State(feat, isClaimed, take),
            }.Filling(height: false));
            // Gives the bar its text and an empty start before the first frame; needs _feat to be
            // set.
            Count(0);
        }

        public void OnSubmit() => _take(_feat);

        protected override void OnFrame(float seconds)
        {
            if (_time >= BarTime) return;
            _time = MathF.Min(BarTime, _time + seconds);
            // With progress 30 of a goal of 40, half a second in shows 15 / 40 and a bar at 0.375.
            Count(_time / BarTime);
        }

        public void ForceDone()
        {
            // Ends the run first, or the next frame would put the real progress back over the full
            // bar.
            _time = BarTime;
            Show(_feat.Goal);
        }

        /// <summary>
        /// Keys skip the button because the row itself takes the focus and its submit calls the
        /// same action.
        /// </summary>
        private static Widget State(Achievement feat, bool isClaimed, Action<Achievement> take) => feat.IsComplete && !isClaimed
            ? new Button(RewardTexts.Take, () => take(feat)) { Beckons = true, ReachedByKeys = false }.Sized(130, 60)
            : new Label(isClaimed ? RewardTexts.Taken : RewardTexts.NotYet, TextStyle.Small with { Weight = 700 }) { Align = TextAlign.Centre }.Sized(130);

        private void Count(float part) => Show(_feat.Progress * part);

        private void Show(float reached)
        {
            _bar.Value = reached / _feat.Goal;
            // The cast cuts fractions off, so 9.9 of 10 reads 9 and the goal isn't shown before it
            // is reached.
            _bar.Text = $"{Shown((int)reached)} / {Shown((int)_feat.Goal)}";
        }

        private string Shown(int value) => _feat.IsTime ? Countdown.Write(value) : $"{value:N0}";
    }
}
