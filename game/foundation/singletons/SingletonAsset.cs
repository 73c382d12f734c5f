namespace Game.Foundation;

/// <summary>Settings of which there is one: the first of its type in the game's content.</summary>
public abstract class SingletonAsset<T> : DataAsset where T : SingletonAsset<T>
{
    private static T? _instance;

    public static T? Instance => _instance ??= DataAssets.First<T>();
}
