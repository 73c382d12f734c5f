/*
 * Shows the wanted stars, the heat bar and a hint on how to escape at the top of the HUD. The
 * constructor builds the widgets hidden, and the first frame hangs them into the HUD. From then on
 * events drive it: a change of chase state fades the panel in or out, and a change of stars
 * recolours them and makes new ones blink. Only the heat bar is polled, once a frame, from the
 * evasion score. Part turns that score into four fills, which HeatBar paints outwards from its
 * middle.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.City;

/// <summary>The stars that the player has earned, and how near he is to a cell or to freedom.</summary>
public sealed class CopSystemUIController : Component
{
    private const float FadeTime = 0.25f, BlinkTime = 0.2f;
    /// <summary>
    /// Half-periods, lit and unlit by turns, so a new star blinks for 7 * 0.2 = 1.4 seconds.
    /// </summary>
    private const int Blinks = 7;

    private static readonly Color m_starActiveColor = Color.White, m_starInactiveColor = new Color(40, 40, 60).Fade(0.55f);

    private readonly Icon[] m_Stars = [.. Enumerable.Range(0, CopSystemStateController.MostStars).Select(static _ => new Icon("wanted_star", 52) { Tint = m_starInactiveColor })];
    /// <summary>
    /// Runs parallel to m_Stars: entry i is the last blink begun for star i, or null if it never
    /// blinked.
    /// </summary>
    private readonly Tween?[] _blinks = new Tween?[CopSystemStateController.MostStars];
    private readonly HeatBar _heat = new();
    private readonly Column _panel;
    private readonly Panel _howTo;

    public CopSystemUIController()
    {
        _panel = new Column(4) { Across = Across.Centre };
        _panel.Add(new Row(2).With([.. m_Stars]));
        _panel.Add(new Row(8) { new Icon("police_car", 38), _heat, new Icon("run", 38) });
        // Wide enough for the longer language on one line each.
        _howTo = new Panel(BoxStyle.Chip with { Radius = 18 })
        {
            new Column(0) { Across = Across.Centre }.With(
                new Label(PoliceTexts.Wanted, TextStyle.Hud) { Align = TextAlign.Centre }.Sized(400, 34),
                new Label(PoliceTexts.DriveOff, TextStyle.Hud with { Size = 20 }) { Align = TextAlign.Centre }.Sized(400, 28)).At(Anchor.Centre),
        }.Sized(420, 72);
        (_howTo.Name, _howTo.Visible, _howTo.PassesInput) = ("how to escape", false, true);
        _panel.Add(_howTo);
        (_panel.Name, _panel.Visible) = ("police", false);
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Top].Add(_panel);

    protected override void OnActivated()
    {
        CopSystemSharedEvents.OnCopChaseStateChanged += Follow;
        CopSystemSharedEvents.OnCopStarsChanged += UpdateUIStars;
        // The saved flag is read when a chase starts, so from the next chase on the hint stays
        // hidden.
        CopSystemStateController.OnEscape += static () => SaveDataManager.SaveData.knowsHowToEscape = true;
    }

    /// <summary>
    /// The panel hangs in the HUD and not on this component, so it has to be taken down by hand.
    /// </summary>
    protected override void OnDestroyed() => _panel.Destroy();

    protected override void OnFrame() => _heat.Value = CopSystemStateController.Instance.CurrentEvasionScore;

    public void ShowCopUI() => _panel.FadeIn(FadeTime);
    public void HideCopUI() => _panel.FadeOut(FadeTime);

    private void Follow(CopSystemState before, CopSystemState now)
    {
        // Any state besides InChase and Idle, such as Arrested, leaves the panel as it stands.
        if (now == CopSystemState.InChase)
        {
            // Who has got away once needs no more telling.
            _howTo.Visible = !SaveDataManager.SaveData.knowsHowToEscape;
            ShowCopUI();
        }
        else if (now == CopSystemState.Idle) HideCopUI();
    }

    private void UpdateUIStars(int lastStars, int currentStars)
    {
        if (currentStars > lastStars) Mixer.Main.PlayOnce(Sounds.Star);
        for (var i = 0; i < m_Stars.Length; i++)
        {
            var star = m_Stars[i];
            // A blink still running would go on writing its own tint over the one set below.
            _blinks[i]?.Kill();
            star.Tint = i < currentStars ? m_starActiveColor : m_starInactiveColor;
            // Only the newly earned stars go on to blink. From 1 to 3 these are indices 1 and 2;
            // index 0 is just lit, and when stars are lost none blinks.
            if (i >= currentStars || i < lastStars) continue;
            star.Punch(0.5f);
            // The value runs from 0 to 7 and even whole numbers are lit. It ends on 7, which is
            // odd and so unlit, hence the last step that lights the star for good. Real time keeps
            // it blinking at the same pace when game time is slowed.
            _blinks[i] = Tween.To(0, Blinks, Blinks * BlinkTime, time => star.Tint = (int)time % 2 == 0 ? m_starActiveColor : m_starInactiveColor)
                .InRealTime().For(star).Then(() => star.Tint = m_starActiveColor);
        }
    }

    /// <summary>Grows from the middle: to the police car in red, to freedom in green.</summary>
    private sealed class HeatBar : Widget
    {
        private const float Border = 4, Between = 3;

        private static readonly BoxStyle Track = new(Theme.Ink.Mix(Theme.Paper, 0.18f)) { Radius = 99, OutlineWidth = Border };
        private static readonly Color Free = Theme.Colour("palm").Mix(Color.White, 0.25f);

        public HeatBar() => (Width, Height) = (250, 28);

        /// <summary>-1 is caught, 1 is free.</summary>
        public float Value { get; set; }

        public override Rect? Covers => Inside;

        protected override void Paint(Painter painter)
        {
            painter.Boxes.Draw(painter, Inside, Track, Color.White);
            var room = Inside.Grow(-Border - 1);
            // Four quarters share the room with three gaps between them: a room 240 wide gives
            // (240 - 9) / 4 = 57.75 each.
            var quarter = (room.Width - 3 * Between) / 4;
            for (var i = 0; i < 4; i++)
            {
                var fill = Part(i, Value);
                if (fill < 0.03f) continue;
                var colour = i < 2 ? Theme.Danger : Free;
                // The two red quarters are pushed to their right end, so that they grow away from
                // the middle. At -0.75 quarter 1 is full and quarter 0 is half full, starting 28.9
                // along; both green ones are empty.
                var along = i * (quarter + Between) + (i < 2 ? quarter * (1 - fill) : 0);
                // In a mirrored layout the same distance counts from the right edge, so the caught
                // end changes sides along with the icons.
                var left = Mirrored ? room.Right - along - quarter * fill : room.X + along;
                painter.Boxes.Draw(painter, new Rect(left, room.Y, quarter * fill, room.Height), new BoxStyle(colour) { Radius = 6, OutlineWidth = 0, Gloss = 0.4f }, Color.White);
            }
        }
    }

    /// <summary>How full each quarter of the heat bar is, from the caught end on.</summary>
    public static float Part(int quarter, float evasion) => Math.Clamp(quarter switch
    {
        0 => -2 * (evasion + 0.5f),
        1 => -2 * evasion,
        2 => 2 * evasion,
        _ => 2 * (evasion - 0.5f),
    }, 0, 1);
}
