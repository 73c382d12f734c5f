namespace Game.Services;

/// <summary>
/// Takes addresses with which the game was opened, such as sunwashed://open?/news, to those who wait for them. The path
/// stands behind "?/".
/// </summary>
public static class DeepLinks
{
    public const string LinkDomian = "sunwashed://open";
    private const string Separator = "?/";

    private static readonly Queue<string> Received = [];

    /// <summary>Writes an address that opens the game into the log, for whoever wants to put it on a page.</summary>
    public static void GeneratDeepLink()
    {
        foreach (var link in DataAssets.OfType<DeepLinkURL>()) Log.Info($"Generated short link {link.dynamicLinkURL.Replace($"{LinkDomian}/", LinkDomian + Separator)}");
    }

    /// <summary>Keeps the link until the player has arrived.</summary>
    public static void Receive(string url) => Received.Enqueue(url);

    /// <summary>The player is there: tells those who listen.</summary>
    public static void Deliver()
    {
        while (Received.TryDequeue(out var url))
        {
            if (url.Split(Separator) is not [_, var path, ..])
            {
                Log.Info("A link without a path was left alone.");
                continue;
            }
            foreach (var link in DataAssets.OfType<DeepLinkURL>()) link.CheckDeepLink($"{LinkDomian}/{path}");
        }
    }
}
