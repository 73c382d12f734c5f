using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Saves;

namespace Game.Services;

/// <summary>Tells the player what there is to do now that was not there before: a page for each feature, unseen ones first.</summary>
public sealed class FeaturePopUpPanelHandler : Component
{
    private const float SecondsToArrive = 4;

    private readonly List<FeatureElementBase> _listFeatureElement = [];
    private Row? _corner;
    private bool _afterFirstUnpause;

    /// <summary>The player has read what there was: the next pop-up may come. Raised once in a player's life.</summary>
    public static Signal OnExitPanel { get; set; } = new();

    private static SaveData Save => SaveDataManager.SaveData;
    private static string Version => BuildDataAsset.Instance.GameVersion;

    /// <summary>Opens by itself once a version, when there is something unseen.</summary>
    public void ForceOpenAfterStart()
    {
        if (Save.hasShownInThisVerison && Save.currentShownVerison == Version) return;
        if (_listFeatureElement.Exists(static element => !InfoOf(element).popUpShown)) OpenPanel();
        else HandOver();
    }

    public void OpenPanel()
    {
        if (GameWindow.Canvas.TopScreen is NewsPanel) return;
        if (_listFeatureElement.Count == 0)
        {
            HandOver();
            return;
        }
        var panel = new NewsPanel(NoticeTexts.WhatsNew, [.. _listFeatureElement.Select(static element => new NewsPage(
            element.feature.featureTitleLocal, element.feature.featureDescriptionLocal,
            () => new ModelStage(element.feature.featureImage).Sized(300, 300)))]);
        panel.PageShown += page => InfoOf(_listFeatureElement[page]).popUpShown = true;
        panel.Closed += HandOver;
        GameWindow.Canvas.Open(panel);
        Save.hasShownInThisVerison = true;
        Save.currentShownVerison = Version;
        RefreshBadge();
    }

    protected override void OnActivated()
    {
        PausePanelHandler.OnFirstUnpause += AfterFirstUnPauseFunc;
        Links.News.OnDeepLinkClicked += OpenPanel;
    }

    protected override void OnDeactivated() => Links.News.OnDeepLinkClicked -= OpenPanel;

    protected override void OnFirstFrame()
    {
        _listFeatureElement.AddRange(FeaturesManager.Instance.activeFeatures.OrderBy(static element => InfoOf(element).popUpShown));
        if (_listFeatureElement.Count == 0 || GameHud.Instance is not { } hud) return;
        var open = new IconButton("info", OpenPanel) { Colour = Theme.Xp, Beckons = true };
        hud[HudPlace.Side].Add(_corner = new Row(6) { new KeyHint(PlayerActions.News, 30) { Otherwise = PlayerActions.Pause }, open });
        RefreshBadge();
        PausePanelHandler.Instance?.Menu.Add("info", NoticeTexts.WhatsNew, Theme.Xp, OpenPanel);
    }

    protected override void OnFrame()
    {
        if (_corner is not null && GameHud.IsFreeForOffers && PlayerActions.News.Take()) OpenPanel();
    }

    protected override void OnDestroyed() => _corner?.Destroy();

    private void AfterFirstUnPauseFunc()
    {
        Run(FollowLinks());
        if (!Save.FTUEFinished)
        {
            // All is new to a newcomer, so nothing of it is news.
            foreach (var element in _listFeatureElement) InfoOf(element).popUpShown = true;
            (Save.hasShownInThisVerison, Save.currentShownVerison) = (true, Version);
            RefreshBadge();
            return;
        }
        _afterFirstUnpause = true;
        // The news of the update come first, and two panels at once are one too many.
        if (!UpdateNoticeController.IsNoticeFirstTime(Version)) Run(OpenWhenArrived());
    }

    private static IEnumerable<Wait> FollowLinks()
    {
        yield return Wait.Until(static () => !PausePanelHandler.IsArriving);
        DeepLinks.Deliver();
    }

    private IEnumerable<Wait> OpenWhenArrived()
    {
        yield return Wait.Seconds(SecondsToArrive);
        Moments.I?.Add(Moment.News, this, Tell());
    }

    private IEnumerable<Wait> Tell()
    {
        ForceOpenAfterStart();
        yield return Wait.Until(static () => GameWindow.Canvas.TopScreen is null);
    }

    private void RefreshBadge()
    {
        // What is known takes no room beside the street; its key goes on working.
        if (_corner is not null) _corner.Visible = !Save.hasShownInThisVerison || Save.currentShownVerison != Version;
    }

    private void HandOver()
    {
        if (!_afterFirstUnpause || Save.storyLineData is not { currentChapter.index: > 0, finishedFirstChapter: false } story) return;
        story.finishedFirstChapter = true;
        _afterFirstUnpause = false;
        OnExitPanel.Invoke();
    }

    private static FeaturesSaveDataInfo InfoOf(FeatureElementBase element)
    {
        var known = Save.featuresSaveDataInfos;
        if (known.Find(info => info.ID == element.feature.ID) is { } found) return found;
        known.Add(new FeaturesSaveDataInfo { ID = element.feature.ID });
        return known[^1];
    }
}
