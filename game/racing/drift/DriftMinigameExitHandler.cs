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
