namespace Game.Foundation;

/// <summary>A manager of which the first copy counts: it is made when first asked for, and later copies remove themselves.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    private static T? _instance;

    public static bool IsInitialized => _instance.Alive() is not null;

    public static T Instance => _instance.Alive() ?? new SceneObject(typeof(T).FullName!).Add(new T());

    protected override void OnCreated()
    {
        if (_instance.Alive() is { } first && first != this)
        {
            Object.Destroy();
            return;
        }
        _instance = (T)this;
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
