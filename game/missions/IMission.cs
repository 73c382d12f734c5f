namespace Game.Missions;

public enum MissionEndState { Success = 0, Fail = 1, Dispose = 2 }

/// <summary>A job in the open city.</summary>
public interface IMission
{
    /// <summary>Whether it is initialised when the city starts.</summary>
    bool InitializeOnStart();
    void Setup();
    void Initialize();
    void Update();
    /// <param name="placementName">What ended it, in a few words.</param>
    void End(MissionEndState state, string placementName);
    /// <summary>Shows or hides what it has placed in the world.</summary>
    void DeSpawn(bool value);
    void ClearListeners();
}

/// <summary>A job that began with a sponsor's card, so that none follows at its end.</summary>
public interface IGoldenMission : IMission;
