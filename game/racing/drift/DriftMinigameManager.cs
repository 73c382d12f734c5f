/*
 * Builds the drift scene and keeps the state of a run: the player's car, the best combo and what
 * was earned. Control comes in through signals. A car entering resets the best, the end of the
 * intro hands over the controls and starts scoring, the start of the outro stops scoring and pays,
 * and its end raises OnGameEnd, on which the result screen opens. The same component serves one
 * run after another, so RegisterPlayer has to clear what the last run left.
 */
using Engine.Audio;
using Engine.Platform;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Minigames;
using Game.Testing;
using Game.Vehicles;
using Game.World;
using Events = Game.Services.Events.Design.Missions;

namespace Game.Racing;

/// <summary>
/// A run on the drift circuit: as many points in one combo as the car can take. It puts up the scene, keeps the best combo,
/// and pays for it.
/// </summary>
public sealed class DriftMinigameManager : Component
{
    private const float MusicVolume = 0.5f;
    private const int LeastCoins = 100, LeastExperience = 25, LeastSpawned = 15, MostSpawned = 55;
    /// <summary>What the least pay stands for; better combos are paid in proportion.</summary>
    private const float PaidCombo = 1000;

    private readonly SoundSource _music = new() { Clip = Sounds.Drift, Loop = true, SpatialBlend = 0, Volume = MusicVolume, Group = SoundsManager.Music };
    private RaceCarPhysics? m_Player;

    /// <summary>The run is paid and over.</summary>
    public static Signal OnGameEnd { get; set; } = new();

    public static DriftMinigameManager? Instance { get => field.Alive(); private set; }

    public required ScoringSystemController Score { get; init; }
    public required DriftCircuit Circuit { get; init; }

    /// <summary>The best combo of this run.</summary>
    public float m_BestScoreSoFar { get; private set; }
    public (int Coins, int Experience, int Gems) Earned { get; private set; }
    /// <summary>
    /// False without a living car, before the go, and again once the outro has taken the controls
    /// away.
    /// </summary>
    public bool IsDriving => m_Player.Alive()?.canControl == true;

    /// <summary>
    /// Builds one circuit from the plan and shares it, so walls, traffic, crowd, cameras and run
    /// agree on the same road.
    /// </summary>
    public static void Furnish(CityPlan plan, Scene scene)
    {
        var circuit = new DriftCircuit(plan);
        DriftWalls.PutUp(circuit);
        DriftTrackside.PutUp(circuit, scene);
        UIMobileControlsManager.Furnish(plan, scene);
        Speedometer.Furnish(plan, scene);
        CarFacts.Furnish(plan, scene);
        // Puts a car back on the middle of the circuit at the point nearest along it, facing the
        // way the road runs there.
        CarRecovery.NearestRoad = (from, _) => (circuit.Point(circuit.AlongOf(from)), circuit.YawAt(circuit.AlongOf(from)));
        StuckHelp.Furnish(plan, scene);
        new SceneObject("Car camera").Add(new DriftMinigameCamera());
        new SceneObject("Traffic").Add(new DriftTraffic { Circuit = circuit });
        new SceneObject("Crowd").Add(new DriftCrowd { Circuit = circuit });
        // These parts share one object because they find one another through Get, as the result
        // screen does with the manager and the intro.
        var run = new SceneObject("Drift run");
        run.Add(new DriftMinigameManager { Circuit = circuit, Score = ScoringSystemController.Build(DriftRules.PointsPerSecond) });
        run.Add(new DriftMinigameCarEnterExitHandler { Circuit = circuit });
        run.Add(new DriftMinigamePlayerHealthController());
        run.Add(new DriftGoal());
        run.Add(new DriftMinigameCarModelAnimatorController());
        run.Add(new ConeSweeper());
        run.Add(new DriftMinigameStartIndication());
        run.Add(new DriftMinigameOutroCutsceneController { Circuit = circuit });
        run.Add(new DriftResultScreen());
        run.Add(new DriftMinigameIntroCutsceneController { Circuit = circuit });
    }

    /// <summary>
    /// Up to a combo of 1000 the pay is the flat 100 coins and 25 experience. Above it both grow in
    /// proportion and are cut to whole numbers: 2500 pays 250 coins and 62 experience.
    /// </summary>
    public static (int Coins, int Experience) PayFor(float best) =>
        best > PaidCombo ? ((int)(best / PaidCombo * LeastCoins), (int)(best / PaidCombo * LeastExperience)) : (LeastCoins, LeastExperience);

    /// <summary>
    /// Runs for each new car, so also for each further run. The golden flag is read here, which is
    /// why PlayAgain clears it before the intro starts over.
    /// </summary>
    public void RegisterPlayer(RaceCarPhysics car)
    {
        (m_Player, m_BestScoreSoFar) = (car, 0);
        if (GameStateManager.IsGoldenMission) Events.StartGoldenDriftMission();
        else Events.StartDriftMission();
    }

    /// <summary>
    /// Overwrites without comparing; it relies on the signal to bring only new bests.
    /// </summary>
    public void RegisterScore(float accumlatedValue) => m_BestScoreSoFar = accumlatedValue;

    /// <summary>
    /// Scoring stops before PayFor reads the best, or a combo closed by the stop would go unpaid.
    /// </summary>
    public void RewardPlayer()
    {
        // What was still running when the car gave up counts as well.
        Score.StopScoring();
        var (coins, experience) = PayFor(m_BestScoreSoFar);
        GrantRewards(coins, LeastSpawned, MostSpawned, experience);
    }

    public void GrantRewards(int coins, int minSpawnedCoins, int maxSpawnedCoins, int exp)
    {
        // Coins spring from 2 metres above the car, or from a point above the world's origin if
        // the car is gone.
        var from = m_Player.Alive() is { } car ? car.Transform.Position + car.Transform.Up * 2 : Vector3.UnitY * 5;
        Earned = MinigamePay.Give(from, Chance.Rules.Next(minSpawnedCoins, maxSpawnedCoins), coins, exp);
    }

    /// <summary>
    /// Comes after RewardPlayer, since the outro ends later than it starts; Earned is therefore
    /// filled when the result screen reads it.
    /// </summary>
    public void EndGame()
    {
        if (GameStateManager.IsGoldenMission) Events.EndGoldenDriftMission();
        else Events.EndDriftMission();
        OnGameEnd.Invoke();
    }

    protected override void OnCreated()
    {
        Instance = this;
        // Handed over as functions, so each reads the state at the moment it is called.
        Facts.Tell("match", () => IsDriving ? "running" : "waiting");
        Facts.Tell("driftBest", () => MathF.Round(m_BestScoreSoFar));
        Facts.Tell("driftHealth", () => Get<DriftMinigamePlayerHealthController>()?.CurrentHealth);
        Facts.Tell("driftCharge", () => MathF.Round(Get<DriftMinigameCarModelAnimatorController>()?.Charge ?? 0, 2));
        Cheats.Scenes["last-crash"] = () => Get<DriftMinigamePlayerHealthController>()!.UpdateHealth(100);
    }

    protected override void OnActivated()
    {
        DriftMinigameCarEnterExitHandler.OnCarEnter += RegisterPlayer;
        ScoringSystemController.OnNewBestValueUpdated += RegisterScore;
        DriftMinigameIntroCutsceneController.OnCutsceneEnd += Start;
        DriftMinigameOutroCutsceneController.OnCutsceneStart += RewardPlayer;
        DriftMinigameOutroCutsceneController.OnCutsceneEnd += EndGame;
    }

    protected override void OnDeactivated() => _music.FadeOut(1);

    protected override void OnFirstFrame()
    {
        _music.Play();
        GameHud.Instance?[HudPlace.Minimap].Add(new CircuitMap(Circuit));
    }

    /// <summary>
    /// The car was registered when the intro began and has been held since. Without a living car
    /// neither control nor scoring begins.
    /// </summary>
    private void Start()
    {
        if (m_Player.Alive() is not { } car) return;
        car.SetCanControl(true);
        Score.StartScoring(car);
    }
}
