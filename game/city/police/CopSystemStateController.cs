/*
 * Holds the state of the chase, the stars and the evasion score, and decides when a chase begins
 * and ends. A new criminal score comes in through CountStars, which sets the stars and starts or
 * calls off the chase. Meanwhile CopSystemArrestHandler pushes the evasion score up or down, and
 * OnFrame turns 1 into an escape and -1 into an arrest. An escape resets everything at once; after
 * an arrest the state stays Arrested until OnPlayerRespawned calls ResetState.
 */
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>Whether the police are after the player, how badly they want him, and how near he is to being caught or free.</summary>
public sealed class CopSystemStateController : SceneSingleton<CopSystemStateController>
{
    public const int MostStars = 5;

    /// <summary>
    /// With 3 stars Zeal stays at 1 for 14 + 3 * 10 = 44 seconds after the last crime, is 0.5 at 49
    /// and 0 from 54 on.
    /// </summary>
    private const float KeenSeconds = 14, KeenSecondsPerStar = 10, TiringSeconds = 10;

    /// <summary>
    /// Renewed by CountStars at each announced score, whether or not the stars change.
    /// </summary>
    private double _lastCrimeAt;

    /// <summary>He shook them off by driving or running.</summary>
    public static Signal OnEscape { get; set; } = new();

    public static bool IsChasing => IsInitialized && Instance.CurrentState == CopSystemState.InChase;

    public CopSystemState CurrentState { get; private set; }
    public CopSystemChaseType CurrentChaseType { get; private set; }
    /// <summary>What began the last chase.</summary>
    public CopSystemStart copSystemStart { get; set; }
    /// <summary>0 to 5.</summary>
    public int CurrentStars { get; private set; }
    /// <summary>How keen they are, 1 at first and after each new crime: the police don't chase a scratched bumper all afternoon.</summary>
    public float Zeal => Math.Clamp(1 - (float)(Clock.Now - _lastCrimeAt - KeenSeconds - CurrentStars * KeenSecondsPerStar) / TiringSeconds, 0, 1);

    /// <summary>-1 is caught, 1 is free.</summary>
    public float CurrentEvasionScore { get; private set; }

    public void SetState(CopSystemState state)
    {
        // The new state is stored before it is announced, so listeners who ask CurrentState find
        // the same as they are told.
        var before = CurrentState;
        CurrentState = state;
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(before, state);
    }

    /// <summary>The police don't look for him any more.</summary>
    public void ResetState()
    {
        var before = CurrentStars;
        (CurrentStars, CurrentEvasionScore, CurrentChaseType) = (0, 0, CopSystemChaseType.vehicle);
        if (before != 0) CopSystemSharedEvents.RaiseOnCopStarsChanged(before, 0);
        SetState(CopSystemState.Idle);
    }

    /// <summary>
    /// Held within -1 and 1, the two ends that OnFrame waits for: 0.95 + 0.1 gives 1.
    /// </summary>
    public void AddEvasionScore(float score) => CurrentEvasionScore = Math.Clamp(CurrentEvasionScore + score, -1, 1);

    /// <summary>
    /// At a step of 0.02, -0.05 becomes -0.03 and 0.01 becomes 0. Without the first case a small
    /// score would jump back and forth across zero.
    /// </summary>
    public void DampenEvasionToZero(float maxDelta) =>
        CurrentEvasionScore = MathF.Abs(CurrentEvasionScore) <= maxDelta ? 0 : CurrentEvasionScore - MathF.Sign(CurrentEvasionScore) * maxDelta;

    protected override void OnActivated()
    {
        CopSystemSharedEvents.OnCrimeScoreChanged += CountStars;
        CopSystemSharedEvents.OnChaseTypeChanged += ChangeType;
        CopSystemSharedEvents.OnPlayerArrested += Arrest;
        CopSystemSharedEvents.OnPlayerRespawned += ResetState;
        EnterExitPlayer.OnPlayerEnteredAVehicle += Drive;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += Walk;
    }

    protected override void OnFrame()
    {
        if (CurrentState != CopSystemState.InChase) return;
        if (CurrentEvasionScore >= 1) Escape();
        else if (CurrentEvasionScore <= -1)
        {
            // Read before the event, on which CopSystemController sets the score to 0. Arrest
            // hears the same event and leaves InChase, so this doesn't come again on the next
            // frame.
            var score = CopSystemController.Instance.CurrentCriminalScore;
            CopSystemSharedEvents.RaiseOnPlayerArrested();
            Events.Design.Game.PlayerArrested(score);
        }
    }

    private void CountStars(int score)
    {
        _lastCrimeAt = Clock.Now;
        CurrentChaseType = EnterExitPlayer.instance is { inVehicle: null } ? CopSystemChaseType.foot : CopSystemChaseType.vehicle;
        // Whole stars only: at 100 points a star, 250 points make 2.
        var stars = score / CopSystemSharedSettings.Instance.requiredCriminalScoreForStar;
        if (stars != CurrentStars)
        {
            var before = CurrentStars;
            CurrentStars = Math.Clamp(stars, 0, MostStars);
            // Listeners get the number before the clamp: points for 7 stars are announced as 7,
            // while CurrentStars stops at 5.
            CopSystemSharedEvents.RaiseOnCopStarsChanged(before, stars);
        }
        // Only from Idle, so a crime during an arrest begins no second chase. A score that falls
        // below one star ends the chase without pay or OnEscape.
        if (stars >= 1 && CurrentState == CopSystemState.Idle)
        {
            CurrentEvasionScore = 0;
            SetState(CopSystemState.InChase);
            Events.Design.Game.CopChaseStarted();
        }
        else if (stars <= 0 && CurrentState == CopSystemState.InChase) SetState(CopSystemState.Idle);
    }

    private void Escape()
    {
        // The pay and the log entries below need the stars, so ResetState must come last.
        CopSystemController.Instance.EvadeReward();
        OnEscape.Invoke();
        var (stars, start) = (CurrentStars.ToString(), copSystemStart.ToString());
        Events.Design.CopChasing.EscapedChasing(stars, start);
        Events.Design.CopChasing.FinishedChasing(stars, start);
        Events.Design.CopChasing.HowPlayerEscaped("EvadeWithCar", stars);
        ResetState();
    }

    /// <summary>
    /// The stars are left standing for the log, and until the respawn clears them.
    /// </summary>
    private void Arrest()
    {
        SetState(CopSystemState.Arrested);
        var (stars, start) = (CurrentStars.ToString(), copSystemStart.ToString());
        Events.Design.CopChasing.FinishedChasing(stars, start);
        Events.Design.CopChasing.BustedChasing(stars, start);
    }

    private void ChangeType(CopSystemChaseType type) => CurrentChaseType = type;
    /// <summary>
    /// Goes by way of the event, so that other listeners hear of the change too; ChangeType then
    /// stores it.
    /// </summary>
    private void Drive(EnterExitPlayer player, EnterExitVehicle vehicle) => CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.vehicle);
    private void Walk(EnterExitPlayer player, EnterExitVehicle vehicle) => CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
}
