namespace Game.Progression;

public sealed class BoostersTimers
{
    public CoinBoosterTimer coinBoosterTimeStamp = new();
    public ExpBoosterTimer expBoosterTimeStamp = new();
}

/// <summary>Times are Unix seconds as text; "0" means never.</summary>
public class BoosterTimer
{
    public string timeStamp = "0";
    public string endTimeStamp = "0";
    /// <summary>Seconds from its beginning to its end.</summary>
    public float endTimeSpan;
    /// <summary>What gains are multiplied by.</summary>
    public float currentBoostValue = 1;
}

public sealed class CoinBoosterTimer : BoosterTimer;
public sealed class ExpBoosterTimer : BoosterTimer;
