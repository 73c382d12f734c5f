using Engine.Platform;
using Engine.UI;
using Game.Hud;
using Game.Saves;

namespace Game.Stages.OldJobs;

/// <summary>How many times as long as the way should take a customer stays in each mood.</summary>
public sealed record SatisfactionSettings(float Happy = 18, float Neutral = 30, float Angry = 24, float TopSpeedKmh = 90, float BeginnersExtraSeconds = 20)
{
    public float GetMarginBaseOnLevel(int level) => level switch { 1 => Angry, 2 => Neutral, _ => Happy };
}

/// <summary>A mood with points in each level: when they are used up he drops to the level below, and it never rises by itself.</summary>
public sealed class SatisfactionData
{
    public int ProgressPerLevel { get; init; } = 10;
    public int MaxLevel { get; init; } = 3;
    public int CurrentLevel { get; private set; }
    public int CurrentProgress { get; private set; }

    public event Action? Changed;

    public void ResetToFull()
    {
        (CurrentLevel, CurrentProgress) = (MaxLevel, ProgressPerLevel);
        Changed?.Invoke();
    }

    /// <summary>Fills up the present level; the one above is lost.</summary>
    public void Add(int points)
    {
        CurrentProgress = Math.Min(ProgressPerLevel, CurrentProgress + points);
        Changed?.Invoke();
    }

    public void Subtract(int points)
    {
        CurrentProgress = Math.Max(0, CurrentProgress - points);
        if (CurrentProgress == 0 && CurrentLevel > 1) (CurrentLevel, CurrentProgress) = (CurrentLevel - 1, ProgressPerLevel);
        Changed?.Invoke();
    }
}

/// <summary>Lets the mood sink while a way takes longer than it should.</summary>
public sealed class SatisfactionBasedOnDistance : Component
{
    private float _sinceLastPoint;

    public SatisfactionSettings Settings { get; init; } = new();
    public SatisfactionData Mood { get; } = new();
    public float TimeGivenForPath { get; private set; }
    public bool IsOn { get; private set; }

    protected override void OnCreated() => Facts.Tell("mood", () => IsOn ? (Mood.CurrentLevel - 1) * Mood.ProgressPerLevel + Mood.CurrentProgress : null as int?);

    protected override void OnActivated()
    {
        MissionsMiniMapRouteManager.OnStartPath += Begin;
        MissionsMiniMapRouteManager.OnStopPath += End;
    }

    protected override void OnStep()
    {
        if (!IsOn) return;
        var extra = SaveDataManager.SaveData.firstDeliverWithSatisfaction ? 0 : Settings.BeginnersExtraSeconds;
        _sinceLastPoint += Clock.StepTime;
        if (_sinceLastPoint < Settings.GetMarginBaseOnLevel(Mood.CurrentLevel) * TimeGivenForPath / Mood.ProgressPerLevel + extra) return;
        _sinceLastPoint = 0;
        Mood.Subtract(1);
    }

    /// <summary>A way that changes while he drives gives him no new patience.</summary>
    private void Begin(float metres)
    {
        if (IsOn) return;
        (IsOn, TimeGivenForPath, _sinceLastPoint) = (true, metres / (Settings.TopSpeedKmh / 3.6f), 0);
        Mood.ResetToFull();
    }

    private void End() => IsOn = false;
}

/// <summary>The customer's face, and how long he will keep it.</summary>
public sealed class SatisfactionUIHandler : Component
{
    private static readonly (string Face, Color Colour)[] Levels = [("face_angry", Theme.Danger), ("face_neutral", Theme.Gold), ("face_happy", Theme.Accent)];

    private readonly Icon _face = new("face_happy", 54);
    private readonly ProgressBar _bar = new ProgressBar(1).Sized(180, 26);
    private readonly Row _row;

    public SatisfactionUIHandler() => _row = new Row(8) { _face, _bar };

    public required SatisfactionBasedOnDistance Meter { get; init; }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Task].Add(_row);
    protected override void OnActivated() => Meter.Mood.Changed += Show;
    protected override void OnDeactivated() => Meter.Mood.Changed -= Show;
    protected override void OnDestroyed() => _row.Destroy();
    protected override void OnFrame() => _row.Visible = Meter.IsOn;

    private void Show()
    {
        (_face.Drawing, _bar.Colour) = Levels[Meter.Mood.CurrentLevel - 1];
        _bar.Value = (float)Meter.Mood.CurrentProgress / Meter.Mood.ProgressPerLevel;
    }
}
