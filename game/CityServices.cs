using Game.Ads;
using Game.Content;
using Game.Diary;
using Game.Navigation;
using Game.Progression;
using Game.Services;
using Game.World;

namespace Game;

/// <summary>The services that live with the city: cards, news, and the diary of what the player does.</summary>
public static class CityServices
{
    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Sponsors").Add<AdsTimerSystem>();
        var news = new SceneObject("News");
        news.Add<FeaturePopUpPanelHandler>();
        news.Add<UpdateNoticeController>();
        new SceneObject("Messages").Add<AppServicesCloudMessaging>();
        CountDeeds();
        var diary = new SceneObject("Diary");
        diary.Add<PlaytimeSegmentationController>();
        diary.Add<GameDimensionInGameHandler>();
        diary.Add<AnalyticsCharacterTimer>();
        diary.Add<AnalyticsAreaTimer>();
        diary.Add<AnalyticsMissionsTimer>();
    }

    /// <summary>What the player does counts for his goals and feats in any scene.</summary>
    public static void CountDeeds()
    {
        var deeds = new SceneObject("Deeds");
        deeds.Add<AnalyticsGameTimerManager>();
        deeds.Add<AnalyticsCarTimer>();
        deeds.Add<GameplayAchievementManager>();
        if (AchievementsManager.IsAvailable) deeds.Add<StatisticsManager>();
        deeds.Add<FunnelSequencer>();
        deeds.Add(new StoryLineManager(StoryLines.Tutorial));
        deeds.Add<StoryDeeds>();
    }
}
