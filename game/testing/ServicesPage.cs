/*
 * Shows a developer the state of the services and lets him set them off by hand. Write builds the
 * page from start-up history, features, sponsor timer, network and event log, reading them anew at
 * each call. Buttons calls into the same services; two of its actions need more than one call and
 * live in Tell and SwitchBanner, the latter with the only state kept here.
 */
using System.Text;
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Progression;
using Game.Services;

namespace Game.Testing;

/// <summary>What the services did: for the developer who wonders why something is not there.</summary>
public static class ServicesPage
{
    private const int EventsShown = 5;

    /// <summary>What they write goes to the game's log.</summary>
    public static (string Name, Action Press)[] Buttons { get; } =
    [
        ("areas as JSON", static () =>
        {
            Features.DesertLevel.GenereatDataJson();
            Features.IndustrialLevel.GenereatDataJson();
        }),
        ("cars as JSON", static () => Features.LevelingCarsRewards.GenereatDataJson()),
        ("season as JSON", OrvelPassDataAppServices.PrintDataJson),
        ("write a link", DeepLinks.GeneratDeepLink),
        ("come by a link", static () => Links.News.OnDeepLinkChecked()),
        ("ask for segments", static () => DataCordaManager.Instance.AskForTheLog()),
        ("next price list", InGameChangeStore.ChangeItem),
        ("when cards come", static () => AdsManager.RegisterOnInitialized(Tell)),
        ("banner on, off", SwitchBanner),
    ];

    /// <summary>
    /// Holds what SwitchBanner did last, not what AdsManager reports. It starts false, so the first
    /// press shows the banner.
    /// </summary>
    private static bool _hasBanner;

    public static string Write()
    {
        var page = new StringBuilder();
        page.AppendLine("- Start-up -").AppendJoin(", ", SDKsInitializer.Instance.History).AppendLine();
        page.AppendLine("- Features that are on -").AppendJoin(", ", Names(active: true)).AppendLine();
        page.AppendLine("- Features that are off -").AppendJoin(", ", Names(active: false)).AppendLine();
        page.AppendLine($"- Next sponsor in {AdsTimerSystem.GetTimeUntilNextAd():0} s of free play; asked for {AdsManager.adsPlayed} cards -");
        page.AppendLine($"- {(NetworkManager.IsInternetConnected ? "Connected" : "Offline")}, ping {NetworkManager.Ping} ms -");
        // Takes the newest five from the end of the log, or fewer if it holds fewer, one to a
        // line.
        page.AppendLine("- Last events -").AppendJoin('\n', EventLog.Recent.TakeLast(EventsShown));
        return page.ToString();
    }

    private static void Tell(AdUnitsHolder units)
    {
        // Takes itself off the list as soon as it is called, so that a later notice does not log
        // the same line again for one press.
        AdsManager.UnregisterOnInitialized(Tell);
        Log.Info($"Cards can come, {units.AD_FREQUENCY_SECONDS} s apart.");
    }

    private static void SwitchBanner()
    {
        // Comes before both branches and at each press, so that the banner has been set up by the
        // time it is shown.
        AdsManager.InitializeBannerAds();
        _hasBanner = !_hasBanner;
        if (_hasBanner) AdsManager.ShowBanner(Anchor.Bottom);
        else AdsManager.HideBanner();
    }

    /// <summary>
    /// Compares each feature's flag with the wanted one, so that the two calls in Write split the
    /// features between them. The prefix is cut by length without being checked: an ID shorter than
    /// it throws, and not here but while AppendJoin runs through the lazy query.
    /// </summary>
    private static IEnumerable<string> Names(bool active) =>
        FeaturesManager.Instance.Elements.Select(static element => element.feature).Where(feature => feature.active == active)
            .Select(static feature => feature.ID["io.korvane.".Length..]);
}
