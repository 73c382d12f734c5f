using System.Globalization;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Minigames;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>The medal to go for, and how much of it the running combo is worth.</summary>
public sealed class DriftGoal : Component
{
    private const float UpdateSeconds = 0.1f;

    private readonly Label _text = new("", TextStyle.Hud with { Size = 22 });
    private readonly ProgressBar _bar = new(0, Theme.Gold, "medal") { Width = 300, Height = 34 };
    private readonly Label _pay = new(DriftTexts.HowItEnds, TextStyle.Hud with { Size = 18 }) { Wraps = true };
    private readonly Column _panel;
    private float _best, _untilUpdate;
    private bool _isPaid;
    private DriftMedal? _next;

    public DriftGoal() => _panel = new Column(4) { Across = Across.Start }.With(_bar, _text, _pay.Sized(300, float.NaN));

    /// <summary>What is lost with a run that is left before its end.</summary>
    private UiText Loss => _isPaid ? MinigameTexts.LeaveComfort : _best > 0 ? DriftTexts.LeaveLosesCombo.With(_best) : DriftTexts.LeavePaysNothing;

    private static DriftMinigameManager Match => DriftMinigameManager.Instance!;

    protected override void OnActivated()
    {
        DriftMinigameCarEnterExitHandler.OnCarEnter += Begin;
        ScoringSystemController.OnNewBestValueUpdated += Award;
        DriftMinigameOutroCutsceneController.OnCutsceneStart += NotePay;
    }

    protected override void OnFirstFrame()
    {
        GameHud.Instance?[HudPlace.Task].Add(_panel);
        if (MinigamePause.Instance is { } pause) pause.CostOfLeaving = () => Loss;
    }

    protected override void OnDestroyed() => _panel.Destroy();

    protected override void OnFrame()
    {
        if ((_untilUpdate -= Clock.FrameTime) > 0) return;
        _untilUpdate = UpdateSeconds;
        var combo = Match.Score.ActiveValue;
        var next = DriftRules.NextAfter(MathF.Max(_best, combo));
        _bar.Value = next is null ? 1 : combo / next.Combo;
        if (next == _next) return;
        _next = next;
        _text.Text = next is null ? DriftTexts.AllMedals : DriftTexts.Goal.With(next.Title, next.Combo.ToString("N0", CultureInfo.InvariantCulture));
    }

    private void Begin(RaceCarPhysics car)
    {
        _isPaid = false;
        Remember(0);
    }

    private void NotePay() => _isPaid = true;

    /// <summary>A combo counts once it is closed: until then a wall can take it. What the last one brings is told by the result.</summary>
    private void Award(float combo)
    {
        var medal = DriftRules.MedalFor(combo);
        if (Match.IsDriving && medal is not null && medal != DriftRules.MedalFor(_best)) SnackBar.I?.Show(new(DriftTexts.MedalWon.With(medal.Title), icon: "medal"));
        Remember(combo);
    }

    private void Remember(float best)
    {
        // As the result tells it.
        _best = MathF.Floor(best);
        _pay.Text = _best > 0 ? DriftTexts.PaysLater.With(_best) : DriftTexts.HowItEnds;
    }
}
