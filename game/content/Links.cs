using Game.Services;

namespace Game.Content;

public static class Links
{
    /// <summary>Opens what there is to do now.</summary>
    public static DeepLinkURL News { get; } = new() { dynamicLinkURL = $"{DeepLinks.LinkDomian}/news" };
}
