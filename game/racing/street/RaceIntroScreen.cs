/*
 * Shows one race on the HUD, driven by the signals that RaceManager raises. The start builds one
 * row per driver, the countdown swells and fades in the middle, and its last call, -1, puts up the
 * clock and the standings. From then on each frame reads the running race for the warning, the
 * time and the order. The end of the race queues a result panel, which outlives the clean-up of
 * the other widgets.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.World;

namespace Game.Racing;

/// <summary>What a racer sees: the countdown, his time, who is where, a word when he loses his way, and the result above the road.</summary>
public sealed class RaceIntroScreen : Component
{
    private const float ResultTime = 4;

    private readonly Label _counter = new("", TextStyle.Huge with { Size = 190 }) { Align = TextAlign.Centre };
    private readonly Label _timer = new("", TextStyle.Hud with { Size = 34 }) { Align = TextAlign.Centre };
    private readonly Column _standings = new(4) { Across = Across.Start };
    private readonly Label _warning = new("", TextStyle.Hud with { Size = 34, Colour = Theme.Danger });
    private readonly Row _lostWay;
    /// <summary>
    /// One row for each place, not for each driver: row 0 is whoever leads now.
    /// </summary>
    private readonly List<(Label Label, Row Row)> _rows = [];
    private readonly Panel _board;
    private RaceManager? _race;
    private Panel? _result;
    /// <summary>
    /// Null until a first result is built, so a reward that comes earlier is dropped.
    /// </summary>
    private Label? _reward;
    private float _untilUpdate;

    public RaceIntroScreen()
    {
        _lostWay = new Row(10) { new Icon("warning", 48), _warning };
        _board = new Panel(BoxStyle.Chip) { _standings }.Padded(new(18, 10, 18, 12));
        (_counter.Visible, _lostWay.Visible, _counter.PassesInput) = (false, false, true);
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Race screen").Add(new RaceIntroScreen());

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_counter.At(Anchor.Centre, 0, -60));
        RaceManager.raceStart += Prepare;
        RaceManager.OnCountdown += Count;
        RaceManager.OnEndRace += ShowResult;
        RaceManager.raceFinish += PackUp;
        MissionsSharedEvents.OnMissionRewardRace += ShowReward;
    }

    protected override void OnDeactivated()
    {
        foreach (var widget in (Widget?[])[_counter, _lostWay, _timer, _board, _result]) widget?.Remove();
    }

    protected override void OnFrame()
    {
        if (_race.Alive() is not { IsRacing: true } race) return;
        // Set before the timer below can return, so the warning follows the car without delay.
        _lostWay.Visible = race.Hero.raceCarPath.GoesBack || race.IsAstray;
        // Going the wrong way takes precedence when he is off the course as well.
        _warning.Text = race.Hero.raceCarPath.GoesBack ? RaceTexts.WrongWay : RaceTexts.OffCourse;
        // The clock and the standings change ten times a second, not in each frame.
        if ((_untilUpdate -= Clock.FrameTime) > 0) return;
        _untilUpdate = 0.1f;
        _timer.Text = RaceTexts.Format(race.Time);
        // RaceManager re-sorts data as cars pass each other, so text and colour are both written
        // anew. The index is in range because Prepare made a row for each entry.
        for (var i = 0; i < race.data.Count; i++)
        {
            var one = race.data[i];
            _rows[i].Label.Text = RaceTexts.Row.With(i + 1, one.playerName);
            _rows[i].Label.Style = RowStyle(one.IsPlayer);
        }
    }

    private static TextStyle RowStyle(bool isPlayer) => TextStyle.Hud with { Size = 22, Colour = isPlayer ? Theme.Gold : Engine.UI.Color.White };

    /// <summary>
    /// Runs once the field is complete and before the countdown, so the rows match the drivers.
    /// </summary>
    private void Prepare(RaceManager race)
    {
        _race = race;
        _standings.Clear();
        _rows.Clear();
        foreach (var _ in race.data)
        {
            var label = new Label("", RowStyle(false));
            var row = new Row(8) { label };
            _rows.Add((label, row));
            _standings.Add(row);
        }
    }

    private void Count(int left)
    {
        // -1 comes a second after the 0 that shows the go text.
        if (left < 0)
        {
            ShowTimes();
            return;
        }
        _counter.Text = left > 0 ? left.ToString() : RaceTexts.Go;
        (_counter.Visible, _counter.Scale, _counter.Alpha) = (true, 1, 1);
        // Shorter than the second between two calls, so the counter is hidden before the next
        // number shows it again. Halfway it stands at scale 1.5 and alpha 0.75.
        Tween.Progress(0.95f, share => (_counter.Scale, _counter.Alpha) = (1 + share, 1 - share * share)).For(_counter).Then(() => _counter.Visible = false);
        Mixer.Main.PlayOnce(left > 0 ? Sounds.Tick : Sounds.BoostStart, 1, left > 0 ? 1 : 1.2f);
    }

    private void ShowTimes()
    {
        GameHud.Instance?[HudPlace.Top].Add(_timer);
        GameHud.Instance?[HudPlace.Top].Add(_lostWay);
        GameHud.Instance?[HudPlace.Offer].Add(_board);
        _board.Scale = 0;
        _board.ScaleTo(1, 0.1f);
    }

    /// <param name="place">0 when he gave up: then there is nothing to celebrate.</param>
    private void ShowResult(int place)
    {
        // Place 0 has to leave here, since the panel below looks up its text at place - 1.
        if (place == 0)
        {
            SnackBar.I?.Show(new(RaceTexts.GaveUp, icon: "race_flag"));
            return;
        }
        _result?.Destroy();
        // Stays hidden until ShowReward fills it, so a race without a reward shows no empty line.
        _reward = new Label("", TextStyle.Heading with { Size = 19 }) { Visible = false };
        _result = new Panel(BoxStyle.Panel)
        {
            new Row(12)
            {
                new Icon(place == 1 ? "trophy" : "race_flag", 46), new Label(RaceTexts.Places[place - 1], TextStyle.Huge with { Size = 38, OutlineWidth = 4, Drop = 3 }),
                new Column(0) { Across = Across.Start }.With(
                    new Label(place == 1 ? RaceTexts.Win : RaceTexts.Lose, TextStyle.Heading with { Size = 24 }),
                    new Label((_race!.IsRecord ? RaceTexts.BestTime : RaceTexts.YourTime).With(RaceTexts.Format(_race.Time)), TextStyle.Body with { Size = 17 }), _reward),
            },
        }.Padded(new(18, 4, 18, 10));
        // Tell is an iterator: its sound plays when the queue first steps it, not at this call.
        Moments.I?.Add(Moment.Pay, this, Tell(_result, place));
    }

    /// <summary>Whatever else there is to celebrate comes afterwards.</summary>
    private static IEnumerable<Wait> Tell(Widget result, int place)
    {
        Mixer.Main.PlayOnce(place == 1 ? Sounds.Achievement : Sounds.Refused);
        foreach (var wait in HudRoom.Announce(result, ResultTime)) yield return wait;
        result.Destroy();
    }

    private void ShowReward(int coins, int experience)
    {
        if (_reward is null) return;
        (_reward.Text, _reward.Visible) = (RaceTexts.Reward.With(RewardTexts.Coins.Counted(coins), experience), true);
    }

    /// <summary>
    /// Leaves the result alone, as Tell destroys that when its time is up.
    /// </summary>
    private void PackUp()
    {
        _lostWay.Remove();
        _timer.Remove();
        _board.Remove();
    }
}
