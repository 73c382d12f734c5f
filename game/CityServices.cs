using Game.Ads;
using Game.Diary;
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
        var diary = new SceneObject("Diary");
        diary.Add<AnalyticsGameTimerManager>();
        diary.Add<PlaytimeSegmentationController>();
        diary.Add<GameDimensionInGameHandler>();
        diary.Add<FunnelSequencer>();
        diary.Add<AnalyticsCharacterTimer>();
        diary.Add<AnalyticsCarTimer>();
        diary.Add<AnalyticsAreaTimer>();
        diary.Add<AnalyticsMissionsTimer>();
    }
}
