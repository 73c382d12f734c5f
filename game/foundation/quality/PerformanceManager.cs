using Engine.Platform;
using Engine.Rendering;
using Game.Saves;

namespace Game.Foundation;

/// <summary>
/// Owns the quality of the picture. On the first run it measures what the machine can do and chooses; the
/// player may change it later.
/// </summary>
public sealed class PerformanceManager : Component
{
    public enum QualityLevel { Low = 0, High = 1, Ultra = 2 }

    private const float Fluent = 50;
    private const float SettlingTime = 1.5f;
    public const float MeasuringTime = 2;

    private readonly List<(QualityLevel Level, float Rate)> _fpsData = [];

    public static PerformanceManager? Instance { get => field.Alive(); private set; }

    public static Signal<int> OnQualityChanged { get; set; } = new();
    /// <summary>All levels are measured; the benchmark's scene is about to go.</summary>
    public static Signal OnGameplayScene { get; set; } = new();

    public static bool IsPerformanceOptimizationDone => SaveDataManager.SaveData.finishedAutoGraphics;

    public int GetQualityLevel() => Math.Clamp(SaveDataManager.SaveData.qualityLevel, 0, (int)QualityLevel.Ultra);
    public void DisableAutoGraphics() => SaveDataManager.SaveData.finishedAutoGraphics = true;

    public void SetQualityLevel(int level)
    {
        SaveDataManager.SaveData.qualityLevel = level;
        Apply();
        OnQualityChanged.Invoke(level);
    }

    /// <summary>Also tells the present level at once.</summary>
    public void RegisterQualityChangeEvent(Action<int> callback)
    {
        callback(GetQualityLevel());
        OnQualityChanged += callback;
    }

    public void UnregisterQualityChangeEvent(Action<int> callback) => OnQualityChanged -= callback;

    /// <summary>
    /// The highest level that is fluent; when none is, the one with the best rate, and of equals the highest: a slow
    /// screen holds them all back.
    /// </summary>
    public static (QualityLevel Level, float Rate) Choose(IReadOnlyList<(QualityLevel Level, float Rate)> measured)
    {
        if (measured.Count == 0) return (QualityLevel.Low, 0);
        return measured.MaxBy(static m => (MathF.Min(m.Rate, Fluent), m.Level));
    }

    protected override void OnCreated()
    {
        if (Instance is { } first && first != this)
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.SurviveSceneLoads();
        Apply();
        ScenesLoaderManager.OnPerfStartLoading += CheckingOptimiztion;
        Facts.Tell("picture", () => (QualityLevel)GetQualityLevel());
    }

    private void Apply()
    {
        if (GameWindow.Renderer is not { } renderer) return;
        renderer.Settings = (QualityLevel)GetQualityLevel() switch
        {
            QualityLevel.Low => RenderSettings.Low,
            QualityLevel.High => RenderSettings.High,
            _ => RenderSettings.Ultra,
        };
    }

    private void CheckingOptimiztion(SceneOperation operation)
    {
        LoadingScreen.Reasons.Take(this);
        Run(Benchmark());

        IEnumerable<Wait> Benchmark()
        {
            yield return Wait.Until(() => operation.IsDone);
            yield return Wait.Seconds(SettlingTime);
            foreach (var level in Enum.GetValues<QualityLevel>())
            {
                SetQualityLevel((int)level);
                yield return Wait.EndOfFrame;
                TurningCamera.Instance?.BeginAnew();
                var (frames, last) = (new List<double>(), Clock.RealNow);
                for (var left = MeasuringTime; left > 0; last = Clock.RealNow)
                {
                    yield return Wait.Frame;
                    // A minimised window draws nothing that could be measured.
                    if (App.IsPaused) continue;
                    frames.Add(Clock.RealNow - last);
                    left -= Clock.FrameTime;
                }
                _fpsData.Add((level, RateOf(frames)));
            }
            OnGameplayScene.Invoke();
            ScenesLoaderManager.Instance.UnloadGameplayScene();
            DetectBestQualitySettings();
            LoadingScreen.Reasons.Release(this);
            ScenesLoaderManager.Instance.LoadGamePlayScene(ScenesDataAssets.City);
        }
    }

    /// <summary>By the usual frame: one that some other program held up says nothing about this computer.</summary>
    private static float RateOf(List<double> frames)
    {
        frames.Sort();
        return (float)Math.Round(1 / frames[frames.Count / 2]);
    }

    private void DetectBestQualitySettings()
    {
        foreach (var (level, rate) in _fpsData) Log.Info($"{level}: {rate:N0}fps");
        var (best, bestRate) = Choose(_fpsData);
        SetQualityLevel((int)best);
        Log.Info($"Setting optimized quality level to: {best} @ {bestRate:N0}fps");
        DisableAutoGraphics();
    }
}
