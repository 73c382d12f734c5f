namespace Game.Foundation;

/// <summary>Settings of which there is one, in the game's content.</summary>
public abstract class SingletonAsset<T> : DataAsset where T : SingletonAsset<T>
{
    public static T Instance => field ??= DataAssets.First<T>() ?? throw new InvalidOperationException($"The content has no {typeof(T).Name}.");
}
