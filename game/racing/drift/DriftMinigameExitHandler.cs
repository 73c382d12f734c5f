using Engine;
using Game.Foundation;
using Game.Minigames;
using Events = Game.Services.Events.Design.Missions;

namespace Game.Racing;

/// <summary>Back to the city. Whichever way he leaves, it is written down.</summary>
public sealed class DriftMinigameExitHandler : Component
{
    public void ExitScene() => MinigameTrip.Leave();

    protected override void OnDestroyed()
    {
        if (GameStateManager.IsGoldenMission) Events.ExitGoldenDriftMission();
        else Events.ExitDriftMission();
    }
}

/// <summary>While the game waits for an answer, no engine runs on.</summary>
public sealed class DriftMiniGamePauseScreenManager : Component
{
    private static readonly Engine.Audio.Snapshot Quiet = new("Engines off", (SoundsManager.Instance.GetCarMixerGroup(), Engine.Audio.SoundGroup.Silence)), Everything = new("Everything");

    private bool _isQuiet;

    protected override void OnFrame() => Hush(TimeControl.Pause.Any);
    protected override void OnDeactivated() => Hush(false);

    private void Hush(bool quiet)
    {
        if (_isQuiet == quiet) return;
        _isQuiet = quiet;
        Engine.Audio.Mixer.Main.BlendTo(quiet ? Quiet : Everything, 0.1f);
    }
}
