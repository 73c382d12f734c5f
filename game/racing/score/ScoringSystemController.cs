using Engine.Physics;
using Engine.Platform;
using Game.City;
using Game.Content;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>
/// Rewards stunts at the wheel. What the counters see adds up to a combo, which ends when the driver rests and is
/// lost when he crashes hard. The best one of all drives is remembered.
/// </summary>
public sealed class ScoringSystemController : Component
{
    private readonly List<IScoringCounters> scoringCounters = [];
    private RaceCarPhysics? carController;
    private bool m_Reseted = true;
    private float accumulatedValue, BestScoreSoFar, TimeSenceLastActive;

    /// <summary>The car knocked something over that may be knocked over.</summary>
    public event Action? OnDestructibleHit;
    public event Action<IScoringCounters>? OnScoreCounterUpdateScore;

    public static Signal<ScoringSystemController> OnScoringSystemInit { get; set; } = new();
    public static Signal OnScroingSystemDisabled { get; set; } = new();
    public static Signal<float> OnActiveValueGetUpdated { get; set; } = new();
    /// <summary>All that slides have brought in this drive.</summary>
    public static Signal<float> OnAccumlatedValueUpdated { get; set; } = new();
    /// <summary>A combo ended that beats all others of this drive.</summary>
    public static Signal<float> OnNewBestValueUpdated { get; set; } = new();

    public IScoringCounters? MainScoringCounter { get; private set; }
    public ScoreMultiplierCounters? MultiplierCounter { get; private set; }

    /// <summary>Metres a second of a blow that loses the combo.</summary>
    public float RelativeVelocityMagnetude { get; init; } = 10;
    /// <summary>Seconds without a stunt that end it.</summary>
    public float ResetSocreTime { get; init; } = 5;

    /// <summary>The running combo.</summary>
    public float ActiveValue { get; private set; }
    public float lastActiveValue { get; private set; }
    public bool IsScoring => carController.Alive() is not null;

    private static ScorignSystemSaveData Saved => SaveDataManager.SaveData.scorignSystemSaveData ??= new();

    public static void Furnish(CityPlan plan, Scene scene) => Build();

    /// <param name="driftPerSecond">Points for each second of a slide; less where one does nothing else.</param>
    public static ScoringSystemController Build(float driftPerSecond = 220) => Scenes.Build(() =>
    {
        var score = new SceneObject("Driving score");
        var controller = score.Add(new ScoringSystemController());
        score.Add(new CarDriftingScoringCounter { scorePerSecond = driftPerSecond });
        score.Add(new DonutScoringCounter());
        score.Add(new ThreeHundredSixtyCounter());
        score.Add(new NearMissScoringCounter());
        score.Add(new DestructibleScoringCounter());
        score.Add(new ScoreMultiplierCounters());
        score.Add(new ScoringUISystemController { Score = controller });
        return controller;
    });

    /// <summary>Every counter multiplies its points by this.</summary>
    public float GetMultiplierValue() => MultiplierCounter?.GetCounterCurruntValueFlot() ?? 1;

    public void StartScoring(RaceCarPhysics car)
    {
        (carController, m_Reseted) = (car, false);
        foreach (var counter in scoringCounters) counter.SetUpCounter(car);
    }

    /// <summary>Writes down the best combo of this drive; one that still runs counts too.</summary>
    public void StopScoring()
    {
        if (carController is null) return;
        CloseCombo();
        carController = null;
        foreach (var counter in scoringCounters)
        {
            counter.SetUpCounter(null);
            counter.ResetValues();
        }
        Saved.MaxScore = MathF.Max(Saved.MaxScore, BestScoreSoFar);
        Saved.LastScore = BestScoreSoFar;
        (accumulatedValue, BestScoreSoFar) = (0, 0);
    }

    protected override void OnActivated()
    {
        IScoringCounters.OnScoringCountersScore += CommitDrift;
        IScoringCounters.OnScoringCountersUpdate += Add;
        RaceCarPhysics.OnCarPlayerCollision += Crash;
        EnterExitPlayer.OnPlayerEnteredAVehicle += GetIn;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += GetOut;
        Facts.Tell("combo", () => MathF.Round(ActiveValue));
        Facts.Tell("bestCombo", static () => MathF.Round(Saved.MaxScore));
    }

    protected override void OnFirstFrame() => Run(Begin());

    protected override void OnFrame()
    {
        if (!IsScoring) return;
        TimeSenceLastActive += Clock.FrameTime;
        if (m_Reseted || TimeSenceLastActive <= ResetSocreTime) return;
        m_Reseted = true;
        CloseCombo();
        foreach (var counter in scoringCounters) counter.ResetValues();
    }

    private IEnumerable<Wait> Begin()
    {
        // An answer before all features are known would switch it off for good.
        while (!FeaturesManager.Instance.finishedInit) yield return Wait.Frame;
        if (!FeaturesManager.Instance.IsActive(Features.ScoringSystem.ID))
        {
            OnScroingSystemDisabled.Invoke();
            Object.Active = false;
            yield break;
        }
        scoringCounters.AddRange(Object.GetAll<IScoringCounters>());
        foreach (var counter in scoringCounters)
        {
            counter.SetUpScoreController(this);
            counter.SetRestTimerValue(ResetSocreTime);
        }
        (MainScoringCounter, MultiplierCounter) = (Get<CarDriftingScoringCounter>(), Get<ScoreMultiplierCounters>());
        OnScoringSystemInit.Invoke(this);
        if (EnterExitPlayer.instance?.inVehicle is { } vehicle) StartScoring(vehicle.Car);
    }

    private void GetIn(EnterExitPlayer player, EnterExitVehicle vehicle) => StartScoring(vehicle.Car);
    private void GetOut(EnterExitPlayer player, EnterExitVehicle vehicle) => StopScoring();

    private void Add(IScoringCounters counter)
    {
        if (!IsScoring) return;
        ActiveValue += counter.GetIncreaseRate();
        (TimeSenceLastActive, m_Reseted) = (0, false);
        OnScoreCounterUpdateScore?.Invoke(counter);
        OnActiveValueGetUpdated.Invoke(ActiveValue);
    }

    private void CommitDrift(IScoringCounters counter)
    {
        accumulatedValue += counter.GetLastCurreuntValue();
        CloseCombo();
    }

    private void CloseCombo()
    {
        if (ActiveValue > BestScoreSoFar)
        {
            BestScoreSoFar = ActiveValue;
            OnNewBestValueUpdated.Invoke(ActiveValue);
        }
        OnAccumlatedValueUpdated.Invoke(accumulatedValue);
        (lastActiveValue, ActiveValue) = (ActiveValue, 0);
    }

    private void Crash(RaceCarPhysics car, Contact contact)
    {
        if (car != carController) return;
        if (contact.Other.Object.GetInParents<DestructibleEntityController>() is { } thing)
        {
            // Who leans on a stall has not smashed it.
            if (thing.FallsAt(contact.Speed)) OnDestructibleHit?.Invoke();
            return;
        }
        // Landing is no crash.
        if (contact.Normal.Y > 0.7f) return;
        if (contact.ImpactSpeed > RelativeVelocityMagnetude)
        {
            ActiveValue = 0;
            foreach (var counter in scoringCounters) counter.ResetValues();
        }
        MultiplierCounter?.ResetValues();
    }
}
