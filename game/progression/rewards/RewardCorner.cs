using Engine.Input;
using Engine.UI;
using Engine;
using Game.Content;
using Game.Foundation;
using Game.Hud;
using Game.World;

namespace Game.Progression;

/// <summary>The buttons beside the street that lead to the calendar of gifts, the season's ladder and the feats, with a mark when something waits there.</summary>
public sealed class RewardCorner : Component
{
    private readonly Entry _gifts = new("gift", PlayerActions.Gifts, DailyRewardPanel.OpenPanel, Theme.Danger);
    private readonly Entry _season = new("crown", PlayerActions.Season, OrvelPassPanel.OpenPanel, Theme.Xp);
    private readonly Entry _feats = new("trophy", PlayerActions.Feats, AchievementsPanel.OpenPanel, Theme.Gold);

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Reward corner").Add<RewardCorner>();

    protected override void OnActivated()
    {
        DailyRewardManager.OnDailyRewardReady += MarkGifts;
        AchievementsManager.OnClaimableChanged += MarkFeats;
        OrvelPassManager.OnAvailableRewardsChanged += MarkSeason;
        OrvelPassManager.OnOrvelPassLevelUp += TellOfStep;
    }

    protected override void OnDeactivated() => OrvelPassManager.OnOrvelPassLevelUp -= TellOfStep;

    protected override void OnFirstFrame()
    {
        if (GameHud.Instance?[HudPlace.Side] is not { } side) return;
        if (DailyRewardManager.IsAvailable) side.Add(_gifts);
        if (AchievementsManager.IsAvailable) side.Add(_feats);
        if (!OrvelPassManager.IsAvailable) return;
        side.Add(_season);
        OrvelPassManager.Instance.Announce();
    }

    protected override void OnFrame()
    {
        if (GameWindow.Canvas.TopScreen is not null || GameHud.Hidden.Any || GameHud.Busy.Any) return;
        _gifts.Listen();
        _feats.Listen();
        _season.Listen();
        if (!PlayerActions.Store.Pressed) return;
        PlayerActions.Store.Use();
        StorePanel.OpenPanel();
    }

    protected override void OnDestroyed()
    {
        _gifts.Destroy();
        _feats.Destroy();
        _season.Destroy();
    }

    private void MarkGifts(bool ready) => _gifts.Mark(ready ? "!" : "");
    private void MarkFeats(int claimable) => _feats.Mark(claimable > 0 ? $"{claimable}" : "");

    private void MarkSeason(int available) => _season.Mark(available > 0 ? $"{available}" : "");
    private static void TellOfStep(int level) => SnackBar.I?.Show(new(SeasonTexts.StepUp, SeasonTexts.Step.With(level, OrvelPassManager.Instance.Levels.Count), "crown"));

    private sealed class Entry : Widget
    {
        private readonly InputAction _key;
        private readonly IconButton _button;
        private readonly Badge _badge = new("") { Visible = false };

        public Entry(string icon, InputAction key, Action open, Color colour)
        {
            _key = key;
            _button = new IconButton(icon, open) { Colour = colour, ReachedByKeys = false };
            _button.Add(_badge);
            Add(new Row(6) { new KeyHint(key, 30), _button });
        }

        public void Listen()
        {
            if (Parent is null || !_key.Pressed) return;
            _key.Use();
            _button.Click();
        }

        public void Mark(string text)
        {
            _badge.Text = text;
            _badge.Visible = _button.Beckons = text.Length > 0;
        }

        /// <summary>Who has the key under his finger needs the button only when something waits.</summary>
        protected override void OnFrame(float seconds)
        {
            var isNeeded = _badge.Visible || GameWindow.Input.WantsScreenControls;
            if (Children[0].Visible != isNeeded) Children[0].Visible = isNeeded;
        }
    }
}
