namespace Game.Missions;

public enum MissionEndState { Success = 0, Fail = 1, Dispose = 2 }

/// <summary>A job in the open city. Each visit has its own, and they end with it.</summary>
public interface IMission
{
    /// <summary>Whether it is initialised when the city starts.</summary>
    bool InitializeOnStart();
    /// <summary>Whether the player is at it now.</summary>
    bool IsUnderWay { get; }
    /// <summary>Before anything else, once all jobs are there: begins to listen.</summary>
    void Setup();
    /// <summary>Begins to offer itself. Comes again when a part of the map opens: a job that is under way then goes on.</summary>
    void Initialize();
    void Update();
    /// <param name="placementName">What ended it, in a few words.</param>
    void End(MissionEndState state, string placementName);
    /// <summary>Told false while all that jobs have placed in the world is hidden: nothing new may begin then.</summary>
    void DeSpawn(bool value);
    /// <summary>The visit is over.</summary>
    void ClearListeners();
}

/// <summary>A job that began with a sponsor's card, so that none follows at its end.</summary>
public interface IGoldenMission : IMission;
