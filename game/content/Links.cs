using Game.Services;

namespace Game.Content;

public static class Links
{
    /// <summary>Where players meet and talk, as https://... As long as it's empty, the start panel has no button for it.</summary>
    public const string Community = "";

    /// <summary>Opens what there is to do now.</summary>
    public static DeepLinkURL News { get; } = new() { dynamicLinkURL = $"{DeepLinks.LinkDomian}/news" };
}
