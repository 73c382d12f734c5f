/*
 * Runs the life of a job: Intialize offers it, StartMission begins it, EndMission settles it and
 * offers it again. The steps are told through static signals shared by all jobs; by these
 * MissionHandler stops the others when one starts and offers them anew when it ends. Subclasses
 * supply Reward and Exp and decide when the job starts and ends.
 */
using Game.Missions;
using Game.Navigation;
using Game.Progression;
using Game.Saves;
using Game.Services;

namespace Game.Stages.OldJobs;

/// <summary>A job as it was before the city had its own: a thing of the scene that offers itself, is done, and offers itself again.</summary>
public abstract class MissionBase : Component
{
    private const int FewestPieces = 4, MostPieces = 6;

    public static Signal<MissionBase> OnIntializeMission { get; set; } = new();
    public static Signal<MissionBase> OnStartMission { get; set; } = new();
    /// <summary>Before anything is paid.</summary>
    public static Signal<MissionBase> OnEndMission { get; set; } = new();
    public static Signal<MissionBase> OnDisposeMission { get; set; } = new();
    public static Signal<MissionBase> OnSuccessMission { get; set; } = new();

    public required EposideType eposideType { get; init; }

    /// <summary>It may be begun.</summary>
    public bool isOn { get; protected set; }
    public bool isMissionInProgress { get; private set; }

    protected virtual uint Fee => 0;
    protected virtual uint Penalty => 0;
    protected static int Level => SaveDataManager.SaveData.playerXP.level;
    protected static float TimeUsed => GratificationController.Instance?.TimeUsed ?? float.NaN;

    public virtual void Intialize()
    {
        (isOn, isMissionInProgress) = (true, false);
        OnIntializeMission.Invoke(this);
    }

    /// <summary>Another one has begun.</summary>
    public virtual void StopMission() => isOn = false;

    /// <summary>It is not offered any more, and hears of nothing.</summary>
    public void Dispose()
    {
        OnDisposeMission.Invoke(this);
        FailMission();
        // A running job that fails goes through Intialize, which sets isOn again, so StopMission
        // must come after FailMission.
        StopMission();
        Enabled = false;
    }

    /// <summary>False, and nothing happens, while it runs or when he cannot pay for it.</summary>
    public bool StartMission()
    {
        // && binds before ||, so a fee of 0 leaves the coins alone, and a job that already runs is
        // refused before a fee is taken.
        if (isMissionInProgress || Fee > 0 && !(EconomySystem.CanPurchaseWithCoins(Fee) && EconomySystem.SubtractCoins(Fee))) return false;
        isMissionInProgress = true;
        OnStartMission.Invoke(this);
        return true;
    }

    public void FailMission()
    {
        if (isMissionInProgress) EndMission(isSuccessful: false);
    }

    protected void EndMission(bool isSuccessful)
    {
        // The flag falls before the signal, so a listener that calls FailMission cannot end the
        // job a second time.
        isMissionInProgress = false;
        OnEndMission.Invoke(this);
        if (isSuccessful) OnSuccess();
        else EconomySystem.SubtractAllYouCanCoins(Penalty);
        Intialize();
    }

    protected abstract uint Reward();
    protected abstract int Exp();

    protected virtual void OnSuccess()
    {
        // The upper bound of Next is exclusive, hence the + 1: 4, 5 or 6 pieces.
        Pay(Chance.Rules.Next(FewestPieces, MostPieces + 1));
        ExpManager.AddXP(Exp());
        Events.Design.Game.MissionCompleted($"{eposideType}");
        var story = StoryLineManager.Instance;
        if (eposideType == EposideType.Taxi) story?.CompleteEposideHandler(EposideType.FirstTaxiDelivery);
        if (eposideType == EposideType.Pizza)
        {
            story?.CompleteEposideHandler(EposideType.FirstPizzaDelivery);
            // Read after OnEndMission, when the route manager has already called End on the
            // controller. NaN is not below 1, so without a controller the episode stays open.
            if (TimeUsed < 1) story?.CompleteEposideHandler(EposideType.FirstDeliverWithSatisfaction);
        }
        RaiseOnSuccess();
    }

    protected void RaiseOnSuccess() => OnSuccessMission.Invoke(this);

    protected void Pay(int pieces) => CoinDropPool.Pour(pieces, Reward());

    /// <summary>
    /// Halfway between 150 and 740, at 0.5, lies 445.
    /// </summary>
    protected static float Draw(float least, float most) => float.Lerp(least, most, Chance.Rules.NextSingle());
}
