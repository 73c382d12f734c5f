using Game.Services;

namespace Game.Content;

public static class Network
{
    /// <summary>No page is asked until one is named here.</summary>
    public static NetworkSettings NetworkSettings { get; } = new();
}
