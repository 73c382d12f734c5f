namespace Game.Foundation;

public abstract class SingletonComponentBase : Component
{
    /// <summary>From now on no manager is made any more, however late it is asked for.</summary>
    public static bool Quitting { get; set; }

    static SingletonComponentBase() => App.Quitting += () => Quitting = true;
}

/// <summary>A manager of which the newest copy counts. None is made any more once its scene goes or the game ends.</summary>
public abstract class SingletonComponent<T> : SingletonComponentBase where T : SingletonComponent<T>, new()
{
    private static T? _instance;

    /// <summary>Short for <see cref="Instance"/>.</summary>
    public static T? I => Instance;

    public static T? Instance
    {
        get
        {
            if (Quitting) return null;
            if (_instance.Alive() is { } here) return here;
            return Scenes.Active.IsUnloading ? null : new SceneObject($"({nameof(SingletonComponent<T>)}){typeof(T).Name}").Add(new T());
        }
    }

    /// <summary>Whether the manager outlives its scene.</summary>
    protected virtual bool Persistent => false;

    protected override void OnCreated()
    {
        if (_instance == this) return;
        if (_instance.Alive() is not null)
            Log.Error("Instance Already Exists! you have two singletons of the same type! please make sure only one " +
                      $"singleton exists of the same type.  {GetType().Name}");
        if (Persistent) Object.SurviveSceneLoads();
        _instance = (T)this;
    }

    protected override void OnDestroyed()
    {
        // An older copy that goes late must not take the newer one's place away.
        if (_instance == this) _instance = null;
    }
}
