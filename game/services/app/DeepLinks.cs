using Engine;
using Game.Foundation;

namespace Game.Services;

/// <summary>
/// Takes addresses with which the game was opened, such as sunwashed://open?/gift, to those who wait for them. The path
/// stands behind "?/".
/// </summary>
public static class DeepLinks
{
    public const string LinkDomian = "sunwashed://open";
    private const string Separator = "?/";

    public static void Receive(string url)
    {
        if (url.Split(Separator) is not [_, var path, ..])
        {
            Log.Info("A link without a path was left alone.");
            return;
        }
        foreach (var link in DataAssets.OfType<DeepLinkURL>()) link.CheckDeepLink($"{LinkDomian}/{path}");
    }
}
