namespace Game.Saves;

/// <summary>The minigame that the player was in last.</summary>
public sealed class MiniGamesData
{
    public bool wasInsideMinigame;
    public GameState lastMiniGameState;
}
