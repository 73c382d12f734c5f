using Engine.Platform;
using Game.Saves;

namespace Game.Progression;

public enum BoosterKind { Coins, Experience }

/// <summary>
/// Doubles what the player earns for some hours, on the wall's clock: they pass in minigames and while the game is
/// closed. A new booster takes the place of what is left of the last one of its kind: <see cref="ShorterBooster"/> asks first.
/// </summary>
public sealed class BoostersHandler : SceneSingleton<BoostersHandler>
{
    private const float Usual = 1;

    public static Signal<BoosterKind> OnStart { get; set; } = new();
    public static Signal<BoosterKind> OnExpired { get; set; } = new();

    private static ResourcesModifer Modifiers => ResourcesModifer.Instance;
    private static BoostersTimers Timers => SaveDataManager.SaveData.boostersTimers;

    public static BoosterTimer TimerOf(BoosterKind kind) => kind == BoosterKind.Coins ? Timers.coinBoosterTimeStamp : Timers.expBoosterTimeStamp;

    public static bool IsOn(BoosterKind kind) => TimerOf(kind).currentBoostValue > Usual;

    /// <summary>What he gets if he earns so much now. Whoever tells him of his pay tells him this.</summary>
    public static (int Coins, int Experience) Apply(int coins, int experience) => ((int)EconomySystem.Boosted((uint)Math.Max(0, coins)), ExpManager.playerXp.Boosted(experience));

    public static float SecondsLeft(BoosterKind kind) =>
        MathF.Max(0, (float)(UnixTime.Parse(TimerOf(kind).endTimeStamp) - (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds));

    public void AddBooster(BoosterKind kind, float hours)
    {
        var (timer, now) = (TimerOf(kind), WallClock.UtcNow);
        timer.timeStamp = now.ToUnixTime();
        timer.endTimeSpan = hours * 3600;
        timer.endTimeStamp = now.AddSeconds(timer.endTimeSpan).ToUnixTime();
        timer.currentBoostValue = kind == BoosterKind.Coins ? Modifiers.doubleCoins : Modifiers.doubleExp;
        OnStart.Invoke(kind);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Facts.Tell("doubledHours", static () => Math.Round(SecondsLeft(BoosterKind.Coins) / 3600));
        EndWhatIsOver();
    }

    protected override void OnFrame() => EndWhatIsOver();

    private static void EndWhatIsOver()
    {
        End(BoosterKind.Coins);
        End(BoosterKind.Experience);
    }

    private static void End(BoosterKind kind)
    {
        if (!IsOn(kind)) return;
        BeginNowIfAhead(TimerOf(kind));
        if (SecondsLeft(kind) > 0) return;
        TimerOf(kind).currentBoostValue = Usual;
        OnExpired.Invoke(kind);
    }

    /// <summary>None has more left than its length, whatever the clock said when it began.</summary>
    private static void BeginNowIfAhead(BoosterTimer timer)
    {
        var noted = timer.timeStamp;
        var begun = UnixTime.Past(ref timer.timeStamp);
        if (timer.timeStamp != noted) timer.endTimeStamp = begun.AddSeconds(timer.endTimeSpan).ToUnixTime();
    }
}
