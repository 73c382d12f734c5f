namespace Game.Services;

/// <summary>An address that opens something in the game. What reacts to it listens here.</summary>
public sealed class DeepLinkURL : DataAsset
{
    public event Action? OnDeepLinkClicked;

    /// <summary>Domain, "/" and path.</summary>
    public required string dynamicLinkURL { get; init; }

    public void CheckDeepLink(string url)
    {
        if (url == dynamicLinkURL) OnDeepLinkChecked();
    }

    /// <summary>As if the game had been opened by it.</summary>
    public void OnDeepLinkChecked() => OnDeepLinkClicked?.Invoke();
}
