/*
 * Shows time, health, counts, kills and the direction of hits during a match. Signals from the
 * match and the players drive the countdown, the counter, the kill reports and the hit effects,
 * while OnFrame reads clock and health anew each time. OnFirstFrame puts the widgets on the canvas
 * or into places of the GameHud. Those that last are listed in _own, through which Hide and
 * OnDestroyed reach them; score marks and report rows clear themselves away.
 */
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Shooter;

/// <summary>What a paintball player has to know: time, health, who put out whom, and from where he is being hit.</summary>
public sealed class TPSUIElementsController : Component
{
    private const float EdgeFlash = 0.3f, RowStays = 5, RowSlides = 0.3f, ScoreRises = 1.1f, RulesFade = 1;
    /// <summary>The heart stands out beyond its bar.</summary>
    private const float BesideEdge = 14;

    /// <summary>
    /// The values serve as indices into the four glows of EdgeGlow, so a new side needs a longer
    /// array there and a case in Paint.
    /// </summary>
    private enum Edge { Front, Right, Back, Left }

    private readonly Label _timer = new("", TextStyle.Huge with { Size = 46 });
    private readonly Label _countdown = new("", TextStyle.Huge with { Size = 150 });
    private readonly Label _rules = new(PaintballRules.EveryoneForHimself, TextStyle.Hud with { Size = 26 });
    private readonly Label _counts = new("", TextStyle.Hud with { Size = 28 });
    private readonly ProgressBar _health = new(1, Theme.Accent, "heart") { Width = 300, Height = 42, Shift = new(BesideEdge, 0) };
    private readonly Column _deathReports = new(6) { Across = Across.End, PassesInput = true };
    private readonly EdgeGlow _edges = new();
    /// <summary>
    /// A lasting widget left out of this list would stay on screen after the match and outlive this
    /// component.
    /// </summary>
    private readonly List<Widget> _own;

    public TPSUIElementsController()
    {
        _own = [_timer, _rules, _counts, _health, _countdown, _deathReports, _edges];
        _countdown.At(Anchor.Centre, 0, -90);
        _countdown.PassesInput = _rules.PassesInput = true;
        _deathReports.At(Anchor.TopEnd, -24, 96);
    }

    /// <summary>
    /// The mark only quiets the compiler: this may be used only while a match exists.
    /// </summary>
    private static TPSMinigameManager Match => TPSMinigameManager.Instance!;

    protected override void OnActivated()
    {
        TPSMinigameManager.OnCountdown += Count;
        TPSMinigameManager.OnMatchEnd += Hide;
        TPSPlayerController.OnKDCounter += UpdateCounter;
        TPSPlayerController.OnDamageTaken += ShowHit;
        TPSPlayerController.OnKill += ReportKill;
    }

    protected override void OnFirstFrame()
    {
        var canvas = GameWindow.Canvas.Hud;
        canvas.Add(_edges);
        canvas.Add(_countdown);
        canvas.Add(_deathReports);
        // Fills the counter at once, as the signal comes only with the first kill or death that
        // concerns the player.
        UpdateCounter(0, 0);
        // Without a GameHud the clock, rules, counts and health bar are not placed, but the
        // widgets put straight on the canvas above still work.
        if (GameHud.Instance is not { } display) return;
        display[HudPlace.Top].With(_timer, _rules);
        display[HudPlace.Task].Add(_counts);
        display[HudPlace.Radio].Add(_health);
    }

    protected override void OnDestroyed()
    {
        foreach (var widget in _own) widget.Destroy();
    }

    protected override void OnFrame()
    {
        // Whole minutes and the rest: 125 seconds become 02:05.
        _timer.Text = $"{Match.Timer / 60:00}:{Match.Timer % 60:00}";
        // The list is empty until the match has had its first frame, and MyPlayer would throw. The
        // clock needs no player and is set before.
        if (Match.Players.Count == 0) return;
        // 30 of 100 gives 0.3, which is below 0.35 and turns the bar to the danger colour.
        var share = Math.Clamp(Match.MyPlayer.CurrentHealth / Match.MyPlayer.MaxHealth, 0, 1);
        (_health.Value, _health.Colour) = (share, share < 0.35f ? Theme.Danger : Theme.Accent);
        // Scaled by the frame's length, so a full glow dies in 0.3 seconds at any frame rate: a
        // frame of 0.03 seconds takes off a tenth.
        _edges.Fade(Clock.FrameTime / EdgeFlash);
    }

    private void Count(int left)
    {
        _countdown.Text = left > 0 ? left.ToString() : PaintballRules.Go;
        // The rules can be read all through the countdown and go only at the start.
        if (left == 0) _rules.FadeOut(RulesFade);
        _countdown.Alpha = 1;
        _countdown.Scale = 1.8f;
        // Shrinking and fading take 0.7 seconds together, so a number is gone before the next
        // comes a second later.
        _countdown.ScaleTo(1, 0.35f).Then(() => _countdown.FadeTo(0, 0.35f));
    }

    private void Hide()
    {
        foreach (var widget in _own) widget.Visible = false;
    }

    private void UpdateCounter(int kills, int deaths) =>
        _counts.Text = new UiText(() => $"{PaintballRules.Kills.GetText()} <ui_gold>{kills}</>   {PaintballRules.Deaths.GetText()} <ui_danger>{deaths}</>");

    /// <summary>
    /// Hits on the player shake the view and light an edge, hits by him on others raise a score,
    /// and bots hitting each other show nothing here.
    /// </summary>
    private void ShowHit(TPSPlayerController victim, PaintHit hit)
    {
        if (victim.IsMyPlayer)
        {
            Cameras.Shake(0.08f, 0.2f);
            _health.Punch(0.15f);
            // Turned into the victim's own directions, so that the edge fits the way he faces and
            // not the map.
            var from = victim.Transform.DirectionToLocal(hit.Shooter.Transform.Position - victim.Transform.Position);
            // The longer axis wins, and negative Z is ahead: (3, 0, -2) lights the right, (1, 0,
            // -4) the front. Equal lengths go to front or back.
            _edges.Flash(MathF.Abs(from.X) > MathF.Abs(from.Z) ? from.X > 0 ? Edge.Right : Edge.Left : from.Z < 0 ? Edge.Front : Edge.Back);
        }
        else if (hit.Shooter is TPSPlayerController { IsMyPlayer: true }) ReportScore(victim.PartAt(hit.Point), hit.Point);
    }

    private void ReportScore(TPSBodyPartsScores part, Vector3 point)
    {
        var (size, colour) = part switch
        {
            TPSBodyPartsScores.HEAD => (62, Theme.Gold),
            TPSBodyPartsScores.TORSO => (42, Color.White),
            _ => (26, Theme.Gem),
        };
        // The mark climbs this far, but its label stays full only up to 0.72, where 2 - 2.5 * 0.4
        // is 1, and is invisible from 1.44 on.
        const float highest = 1.8f;
        // Shared by the mark's position lambda and the tween below: the tween writes it, and the
        // mark moves.
        var rise = 0f;
        var mark = new WorldMark(() => point + Vector3.UnitY * rise) { FullSizeAt = 20, SmallestScale = 0.7f };
        // A number for show only, made up of a random factor and the part's worth: 12 times 99 for
        // the head reads 1,188. It enters neither health nor pay.
        var score = new Label($"{Chance.Looks.Next(10, 20) * (int)part:N0}", TextStyle.Huge with { Size = size, Colour = colour });
        mark.Add(score);
        GameWindow.Canvas.Hud.Add(mark);
        // It has gone before it reaches the clock, also over somebody close by.
        Tween.To(0, highest, ScoreRises, up => (rise, score.Alpha) = (up, MathF.Min(1, 2 - 2.5f * up / highest))).For(this).Then(mark.Destroy);
    }

    private void ReportKill(TPSPlayerController killer, TPSPlayerController victim)
    {
        // The killer is asked about first: the player's own kills in accent, his own defeats in
        // danger, and those among bots in a muted tone.
        var colour = killer.IsMyPlayer ? Theme.Accent : victim.IsMyPlayer ? Theme.Danger : Theme.Ink.Mix(Theme.Paper, 0.2f);
        var row = new Panel(new(colour) { Radius = 14, OutlineWidth = 3 })
        {
            new Row(10) { new Label(killer.PlayerName, TextStyle.Hud with { Size = 20 }), new Icon("paintball", 28), new Label(victim.PlayerName, TextStyle.Hud with { Size = 20 }) },
        };
        row.Padded(new(14, 5, 14, 7)).PassesInput = true;
        _deathReports.Add(row);
        row.FadeIn(RowSlides);
        // The five seconds count from the moment the row is added, its fading in included. It is
        // destroyed afterwards, or invisible rows would go on taking up room in the column.
        After(RowStays, () => row.FadeOut(RowSlides).Then(row.Destroy));
    }

    /// <summary>Red at the side from which the paint comes.</summary>
    private sealed class EdgeGlow : Widget
    {
        private const int Steps = 12;
        private const float Depth = 130, Strength = 0.6f;

        /// <summary>
        /// One strength for each Edge, from 1 just after a hit down to 0, when Paint skips it.
        /// </summary>
        private readonly float[] _glow = new float[4];

        public EdgeGlow()
        {
            PassesInput = true;
            // The sides stand for real directions, so left must stay left whatever way the layout
            // runs.
            Mirrors = false;
            this.Filling();
        }

        /// <summary>
        /// Set and not added, so a quick run of hits renews the glow but never takes it above 1.
        /// </summary>
        public void Flash(Edge edge) => _glow[(int)edge] = 1;

        public void Fade(float by)
        {
            for (var i = 0; i < _glow.Length; i++) _glow[i] = MathF.Max(0, _glow[i] - by);
        }

        protected override void Paint(Painter painter)
        {
            for (var edge = 0; edge < _glow.Length; edge++)
            {
                if (_glow[edge] <= 0) continue;
                // The strips all start at the edge and grow deeper, so twelve overlap at the rim
                // and only one reaches the full 130. That makes the gradient: each adds just 0.6 /
                // 12 = 0.05 at full glow.
                for (var i = 1; i <= Steps; i++)
                {
                    var depth = Depth * i / Steps;
                    var strip = (Edge)edge switch
                    {
                        Edge.Front => new Rect(0, 0, Size.X, depth),
                        Edge.Back => new Rect(0, Size.Y - depth, Size.X, depth),
                        Edge.Left => new Rect(0, 0, depth, Size.Y),
                        _ => new Rect(Size.X - depth, 0, depth, Size.Y),
                    };
                    painter.Fill(strip, Theme.Danger.Fade(_glow[edge] * Strength / Steps));
                }
            }
        }
    }
}
