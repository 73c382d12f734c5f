/*
 * Shows the score on the HUD in two ways. State that lasts, the combo and the multiplier, is read
 * from the controller each frame in OnFrame; single events, such as ticks, sparks and stunt lines,
 * arrive through signals subscribed in OnActivated. Stunt lines wait in a queue that ShowNext
 * works off, and when the main number hides, OnScoreHide empties it.
 */
using System.Globalization;
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.Racing;

/// <summary>The combo and its multiplier at the upper edge, and below them a line for each stunt. All of it is there only while points come in.</summary>
public sealed class ScoringUISystemController : Component
{
    private readonly MainScoreUICounter _main;
    private readonly MultiplierScoreUI _multiplier = new();
    private readonly ScoringLogsController _logs = new();
    private readonly Column _panel;

    public ScoringUISystemController()
    {
        // The multiplier sits in the main counter's row, so it appears and slides away with the
        // number.
        _main = new MainScoreUICounter(_multiplier.Widget);
        _panel = new Column(2) { _main.Widget, _logs.Widget };
        _panel.Across = Across.Centre;
    }

    public required ScoringSystemController Score { get; init; }

    protected override void OnActivated()
    {
        IScoringCounters.LogScoreData += _logs.Append;
        ScoringSystemController.OnActiveValueGetUpdated += _main.Hear;
        ScoringSystemController.OnNewBestValueUpdated += TellBest;
        ScoreMultiplierCounters.OnUIMultiplierAdded += _multiplier.Punch;
        _main.OnScoreHide += _logs.Empty;
    }

    /// <summary>
    /// The signals are static and outlive this component, so each subscription to them has to be
    /// taken back here.
    /// </summary>
    protected override void OnDeactivated()
    {
        IScoringCounters.LogScoreData -= _logs.Append;
        ScoringSystemController.OnActiveValueGetUpdated -= _main.Hear;
        ScoringSystemController.OnNewBestValueUpdated -= TellBest;
        ScoreMultiplierCounters.OnUIMultiplierAdded -= _multiplier.Punch;
        _main.OnScoreHide -= _logs.Empty;
        _panel.Remove();
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Top].Add(_panel);

    protected override void OnFrame()
    {
        // Without a car the combo is given as 0, which lets the number run out its time and hide.
        // Until the controller has found its main counter, the comparison with null is false and
        // nothing trembles.
        _main.Show(Score.IsScoring ? Score.ActiveValue : 0, isDrifting: Score.MainScoringCounter?.GetCounterCurruntValueFlot() > 0);
        _multiplier.Show(Score.GetMultiplierValue());
        _logs.ShowNext();
    }

    /// <summary>Only what beats every drive before is worth a message.</summary>
    private static void TellBest(float combo)
    {
        const float worthTelling = 1000;
        var saved = SaveDataManager.SaveData.scorignSystemSaveData;
        if (combo <= saved.MaxScore) return;
        // Stored at once, so a later combo of the same drive must beat this one. With 500 saved,
        // 800 is stored silently, while 1200 is also announced.
        saved.MaxScore = combo;
        if (combo >= worthTelling) SnackBar.I?.Show(new(ScoreTexts.Best.With(MathF.Floor(combo).ToString("N0", CultureInfo.InvariantCulture)), icon: "trophy"));
    }
}

/// <summary>The running combo.</summary>
public sealed class MainScoreUICounter
{
    private const float timeToHideTheMainUICounter = 3, SecondsBetweenTicks = 0.09f;
    /// <summary>Numbers that run faster than one can read are not painted one by one.</summary>
    private const int Rounding = 10;
    private const float Trembling = 1;

    private readonly Label _number = new("0", TextStyle.Hud with { Size = 52 }) { Align = TextAlign.Centre };
    private readonly SlidingGui _slide;
    private int _shown;
    /// <summary>
    /// Begins at the limit, so the counter stays hidden until the first points.
    /// </summary>
    private float _sinceUpdate = timeToHideTheMainUICounter;
    private double _ticked;

    public MainScoreUICounter(Widget beside)
    {
        Widget = new Row(10) { _number, beside };
        Widget.Visible = false;
        _slide = new SlidingGui(Widget, new(0, -30), new(0, -30));
    }

    public event Action? OnScoreHide;

    public Row Widget { get; }

    /// <param name="isDrifting">The number trembles until the slide's points are safe.</param>
    public void Show(float combo, bool isDrifting)
    {
        _number.Tremble(isDrifting ? Trembling : 0);
        // Whole-number division drops the last digit: 1237 becomes 1230, and a combo below 10
        // counts as 0.
        var rounded = (int)combo / Rounding * Rounding;
        // Only a new figure above zero restarts the clock. When the combo falls to 0 the text is
        // left alone, so the last figure can still be read for three seconds.
        _sinceUpdate = rounded > 0 && rounded != _shown ? 0 : _sinceUpdate + Clock.FrameTime;
        if (rounded > 0 && rounded != _shown) _number.Text = rounded.ToString("N0", CultureInfo.InvariantCulture);
        _shown = rounded;
        var isWanted = _sinceUpdate < timeToHideTheMainUICounter;
        // Asked before SetVisible, while the slide still tells the former state, so the event
        // marks the change from shown to hidden.
        if (_slide.IsVisible && !isWanted) OnScoreHide?.Invoke();
        _slide.SetVisible(isWanted);
    }

    /// <summary>Points that come in are heard as quick ticks, higher with the combo.</summary>
    public void Hear(float combo)
    {
        if (Clock.RealNow - _ticked < SecondsBetweenTicks) return;
        _ticked = Clock.RealNow;
        // Pitch climbs with the combo: 1.5 at 4000, and no more than 2 from 8000 on.
        Mixer.Main.PlayOnce(Sounds.Tick, 0.22f, 1 + MathF.Min(combo, 8000) / 8000);
    }
}

/// <summary>What everything counts times. With each step it jumps, throws sparks and rings one note higher.</summary>
public sealed class MultiplierScoreUI
{
    private readonly Label _label = new(ScoreTexts.Times.With("1.0"), TextStyle.Hud with { Size = 30, Colour = Theme.Gold });
    private readonly Sparks _sparks = new();
    private float _shown = 1;

    public MultiplierScoreUI() => Widget = new Widget { _sparks.At(Anchor.Centre), _label.At(Anchor.Centre) };

    public Widget Widget { get; }

    public void Show(float multiplier)
    {
        if (multiplier == _shown) return;
        _shown = multiplier;
        _label.Text = ScoreTexts.Times.With(multiplier.ToString("N1", CultureInfo.InvariantCulture));
    }

    public void Punch(float multiplier)
    {
        _label.Punch(0.5f, 0.24f);
        _sparks.Burst();
        // Rounding comes first because repeated steps of 0.1 are not exact in a float. 1.3 gives
        // note 3, and 2.0 gives 0, so the scale starts again at each whole number.
        var note = (int)MathF.Round(multiplier * 10) % 10;
        Mixer.Main.PlayOnce(Sounds.Combo.All[note % Sounds.Combo.All.Count], 0.5f);
    }
}

/// <summary>One stunt after another, each for a moment.</summary>
public sealed class ScoringLogsController
{
    private const float timeToHide = 0.5f, offsetToHide = 0.2f;

    private readonly Queue<ScoreLogData> scores = [];
    private readonly Label _text = new("", TextStyle.Hud with { Size = 26 });
    private readonly Icon _icon = new("drift", 34);
    private readonly SlidingGui _slide;
    private float _untilFree;

    public ScoringLogsController()
    {
        Widget = new Row(8) { _icon, _text };
        Widget.Visible = false;
        _slide = new SlidingGui(Widget, new(120, 0), new(0, -30), 0.16f);
    }

    public Row Widget { get; }

    public void Append(ScoreLogData line) => scores.Enqueue(line);
    /// <summary>
    /// Drops only the lines still waiting; one already on show runs out its time.
    /// </summary>
    public void Empty() => scores.Clear();

    public void ShowNext()
    {
        // Works in turns on real time: a line stays 0.5 seconds, slides out, and 0.2 seconds later
        // the next may come. Three queued stunts thus take about two seconds.
        _untilFree -= Clock.RealFrameTime;
        if (_untilFree > 0) return;
        if (_slide.IsVisible)
        {
            _slide.SetVisible(false);
            Mixer.Main.PlayOnce(Sounds.StuntOut.Next(), 0.85f);
            _untilFree = offsetToHide;
        }
        else if (scores.TryDequeue(out var line))
        {
            var (text, icon) = ScoreTexts.Of(line.scoreType);
            (_text.Text, _icon.Drawing) = (text.With(line.score.ToString("N0", CultureInfo.InvariantCulture)), icon);
            _slide.SetVisible(true);
            Mixer.Main.PlayOnce(Sounds.StuntIn.Next(), 0.8f);
            _untilFree = timeToHide;
        }
    }
}
