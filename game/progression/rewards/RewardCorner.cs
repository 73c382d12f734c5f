/*
 * Puts up to three buttons, for gifts, feats and the season, into the side of the HUD and into the
 * pause menu, and keeps their badges current. The managers' signals are joined in OnActivated,
 * available entries are placed in OnFirstFrame, and OnFrame reads their keys. A signal that counts
 * what waits only changes the badge of its Entry, which decides in each frame whether it is in
 * sight. A climbed season step is told through Moments instead.
 */
using Engine.Input;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.World;

namespace Game.Progression;

/// <summary>The buttons beside the street that lead to the calendar of gifts, the season's ladder and the feats, with a mark when something waits there.</summary>
public sealed class RewardCorner : Component
{
    private readonly Entry _gifts = new("gift", PlayerActions.Gifts, DailyRewardPanel.OpenPanel, Theme.Danger);
    private readonly Entry _season = new("crown", PlayerActions.Season, OrvelPassPanel.OpenPanel, Theme.Xp) { Beckons = static () => !OrvelPassManager.Player.WeekIsActive };
    private readonly Entry _feats = new("trophy", PlayerActions.Feats, AchievementsPanel.OpenPanel, Theme.Gold);

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Reward corner").Add<RewardCorner>();

    protected override void OnActivated()
    {
        DailyRewardManager.OnDailyRewardReady += MarkGifts;
        AchievementsManager.OnClaimableChanged += MarkFeats;
        OrvelPassManager.OnAvailableRewardsChanged += MarkSeason;
        OrvelPassManager.OnOrvelPassLevelUp += TellOfStep;
    }

    protected override void OnFirstFrame()
    {
        // Without a HUD nothing is placed, and the pause menu gets no lines from here either.
        if (GameHud.Instance?[HudPlace.Side] is not { } side) return;
        if (DailyRewardManager.IsAvailable) Put(_gifts, RewardTexts.Calendar);
        if (AchievementsManager.IsAvailable) Put(_feats, RewardTexts.Feats);
        if (OrvelPassManager.IsAvailable) Put(_season, SeasonTexts.Title);
        if (GameStore.IsAvailable) PausePanelHandler.Instance?.Menu.Add("shop", StoreTexts.Store, Theme.Primary, StorePanel.OpenPanel);
        // MarkSeason has listened since OnActivated, so sending the count again fills the season
        // badge now, without waiting for the next change.
        if (OrvelPassManager.IsAvailable) OrvelPassManager.Instance.Announce();

        void Put(Entry entry, StringLocalized title)
        {
            side.Add(entry);
            PausePanelHandler.Instance?.Menu.Add(entry.Icon, title, entry.Colour, entry.Open);
        }
    }

    protected override void OnFrame()
    {
        // While the HUD is not free for offers no key is taken here, the store's included.
        if (!GameHud.IsFreeForOffers) return;
        _gifts.Listen();
        _feats.Listen();
        _season.Listen();
        if (PlayerActions.Store.Take()) StorePanel.OpenPanel();
    }

    protected override void OnDestroyed()
    {
        // An entry hangs under the HUD or, where its feature is off, under nothing, so this
        // component ends all three itself.
        _gifts.Destroy();
        _feats.Destroy();
        _season.Destroy();
    }

    private void MarkGifts(bool ready) => _gifts.Mark(ready ? "!" : "");
    private void MarkFeats(int claimable) => _feats.Mark(claimable > 0 ? $"{claimable}" : "");

    private void MarkSeason(int available) => _season.Mark(available > 0 ? $"{available}" : "");
    private void TellOfStep(int level)
    {
        // On the ladder itself he sees it.
        if (GameWindow.Canvas.TopScreen is null) Moments.I?.Add(Moment.Feat, this, Tell(level));
    }

    /// <summary>
    /// As an iterator it runs nothing until its first step is asked for: the message appears when
    /// the moment is played, not when it is queued. The wait then lasts as long as the message.
    /// </summary>
    private static IEnumerable<Wait> Tell(int step)
    {
        var message = new SnackBarData(SeasonTexts.StepUp, SeasonTexts.Step.With(step, OrvelPassManager.Instance.Levels.Count), "crown");
        SnackBar.I?.Show(message);
        yield return Wait.Seconds(message.time);
    }

    private sealed class Entry : Widget
    {
        private readonly InputAction _key;
        private readonly IconButton _button;
        private readonly Badge _badge = new("") { Visible = false };

        public Entry(string icon, InputAction key, Action open, Color colour)
        {
            (_key, Icon, Open) = (key, icon, open);
            _button = new IconButton(icon, open) { Colour = colour, ReachedByKeys = false };
            _button.Add(_badge);
            Add(new Row(6) { new KeyHint(key, 30) { Otherwise = PlayerActions.Pause }, _button });
        }

        public string Icon { get; }
        public Action Open { get; }
        public Color Colour => _button.Colour;

        /// <summary>A first step waits there that no mark would tell of.</summary>
        public Func<bool>? Beckons { get; init; }

        public void Listen()
        {
            // An entry that was never placed has no parent. That is asked first, so its key is not
            // taken in vain.
            if (Parent is not null && _key.Take()) _button.Click();
        }

        public void Mark(string text)
        {
            _badge.Text = text;
            // One test drives both: "3" shows the badge and makes the button beckon, an empty text
            // ends both.
            _badge.Visible = _button.Beckons = text.Length > 0;
        }

        /// <summary>Who has the key under his finger needs the button only when something waits.</summary>
        protected override void OnFrame(float seconds)
        {
            var isNeeded = _badge.Visible || Beckons?.Invoke() == true || GameWindow.Input.WantsScreenControls;
            // The first child is the row with key hint and button. Only the row is hidden, not the
            // entry itself.
            if (Children[0].Visible != isNeeded) Children[0].Visible = isNeeded;
        }
    }
}
