using System.Text;
using Game.Ads;
using Game.Services;

namespace Game.Testing;

/// <summary>What the services did: for the developer who wonders why something is not there.</summary>
public static class ServicesPage
{
    private const int EventsShown = 18;

    public static string Write()
    {
        var page = new StringBuilder();
        page.AppendLine("- Start-up -").AppendJoin(", ", SDKsInitializer.Instance.History).AppendLine();
        page.AppendLine("- Features that are on -").AppendJoin(", ", Names(active: true)).AppendLine();
        page.AppendLine("- Features that are off -").AppendJoin(", ", Names(active: false)).AppendLine();
        page.AppendLine($"- Next sponsor in {AdsTimerSystem.GetTimeUntilNextAd():0} s of free play; asked for {AdsManager.adsPlayed} cards -");
        page.AppendLine($"- {(NetworkManager.IsInternetConnected ? "Connected" : "Offline")}, ping {NetworkManager.Ping} ms -");
        page.AppendLine("- Last events -").AppendJoin('\n', EventLog.Recent.TakeLast(EventsShown));
        return page.ToString();
    }

    private static IEnumerable<string> Names(bool active) =>
        FeaturesManager.Instance.Elements.Select(static element => element.feature).Where(feature => feature.active == active)
            .Select(static feature => feature.ID["io.korvane.".Length..]);
}
