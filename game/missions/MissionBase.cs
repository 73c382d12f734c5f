using Engine.Audio;
using Game.Content;
using Game.Progression;

namespace Game.Missions;

/// <summary>
/// What all jobs share: they are described in the content, move from state to state, and pay when they succeed. Derive
/// from <see cref="MissionBase{TState}"/>.
/// </summary>
public abstract class MissionBase : DataAsset, IMission, IDestroyable
{
    /// <summary>A customer who waited so much of the time that the ride should take pays less.</summary>
    private const float Patience = 0.5f, LargestReduction = 0.8f;

    public bool _InitializeOnStart { get; init; } = true;
    public Clip? _MissionCompleteSound { get; init; } = Sounds.Achievement;
    public required MissionSettings MissionSettings { get; init; }

    /// <summary>The step in which it is; none before it was initialised.</summary>
    public abstract IMissionState? State { get; }

    /// <summary>What it has placed in the city hangs below this.</summary>
    internal SceneObject SpawnedItemsHolder
    {
        get
        {
            if (field is null) MissionsManager.Instance.AddParentToMissionSpawned(field = new SceneObject($"{Name} offers"));
            return field;
        }
    }

    /// <summary>Which share of its time this run has used up, 0 to 1; not a number where time isn't counted.</summary>
    protected virtual float TimeUsed => float.NaN;

    public bool InitializeOnStart() => _InitializeOnStart;
    public abstract bool IsUnderWay { get; }
    /// <summary>All is done that was asked for; its end and the pay are a moment away.</summary>
    public virtual bool IsDone => false;
    /// <summary>The visit is over, and it is told nothing any more.</summary>
    public bool IsDestroyed { get; private set; }

    public virtual void Setup() { }
    public virtual void ClearListeners() => IsDestroyed = true;
    public virtual void Initialize() { }
    public virtual void Update() => State?.OnProcessState();
    public virtual void DeSpawn(bool value) { }
    /// <summary>Ends what is done, and pays.</summary>
    public virtual void Finish() { }

    public virtual void End(MissionEndState state, string placementName)
    {
        if (state == MissionEndState.Success)
        {
            GiveRewards();
            if (_MissionCompleteSound is { } sound) Mixer.Main.PlayOnce(sound, 0.5f);
        }
        MissionsSharedEvents.RaiseOnMissionEnded(state, placementName);
    }

    /// <summary>What is left of the pay after so much of the time.</summary>
    public static int Reduced(int coins, float timeUsed) =>
        timeUsed > Patience ? (int)MathF.Ceiling((1 - MathF.Min(timeUsed, LargestReduction)) * coins) : coins;

    /// <summary>Tells the screens what was paid.</summary>
    protected virtual void AnnounceReward(int coins, int experience, int gems) => MissionsSharedEvents.RaiseOnMissionReward(coins, experience, gems);

    private void GiveRewards()
    {
        var pay = MissionSettings;
        var coins = Reduced(ResourcesContainerAsset.Instance.AtLevel(Draw(pay.CoinsMin, pay.CoinsMax)), TimeUsed);
        var experience = (int)MathF.Ceiling(Draw(pay.ExperienceMin, pay.ExperienceMax));
        var gems = (int)MathF.Ceiling(Draw(pay.GemsMin, pay.GemsMax));

        CoinDropPool.Pour(Pieces(), coins);
        ExpManager.AddXP(experience);
        if (gems >= 1) GemDropPool.Pour(Pieces(), gems);
        Log.Info($"{Name} pays {coins} coins, {experience} experience, {gems} gems.");
        AnnounceReward(coins, experience, gems);
    }

    private static float Draw(int least, int most) => float.Lerp(least, most, Chance.Rules.NextSingle());
    private static int Pieces() => Chance.Rules.Next(4, 7);
}

/// <summary>A job with its own kind of states.</summary>
public abstract class MissionBase<TState> : MissionBase where TState : class, IMissionState
{
    public MissionStateMachine<TState> StateMachine => field ??= new(this);
    public override IMissionState? State => StateMachine.CurrentState;

    public override void ClearListeners()
    {
        // States listen, too.
        StateMachine.SetState(null);
        base.ClearListeners();
    }
}
