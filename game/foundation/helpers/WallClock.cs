namespace Game.Foundation;

/// <summary>The time on the player's wall, which goes on while the game is closed.</summary>
public static class WallClock
{
    /// <summary>How far developers have turned it forward.</summary>
    public static TimeSpan Ahead { get; set; }

    public static DateTime UtcNow => DateTime.UtcNow + Ahead;
}
