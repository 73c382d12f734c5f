namespace Game.Saves;

public enum TimerElementType { Player = 0, Car = 1, Mission = 2, Global = 3, Area = 4 }

/// <summary>Time that the player spent with one thing, over all sessions.</summary>
public sealed class AnalyticsTimerData
{
    public string ID = "";
    public float Timer;
    public TimerElementType timerType;
}
