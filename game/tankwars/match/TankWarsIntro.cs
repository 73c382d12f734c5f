/*
 * Runs the opening of a match once OnInitlizeStart is raised. Sequence takes the HUD away, goes
 * through Match.Crewmen from last to first and calls Introduce for each, which adds a card, shows
 * the number and points Match.Shot at the tank. The nested Look does the waiting and sets the
 * shared skips flag that ends the loop early. Either way the HUD comes back, Match.Initilize is
 * called, and CallToFight is handed to Moments.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Minigames;

namespace Game.TankWars;

/// <summary>
/// Shows one crew after the other, counts down as it does, and lets the impatient get on with it. What a crew has to say
/// stays until the last one is there: in its own moment nobody could read it.
/// </summary>
public sealed class TankWarsIntro : Component
{
    private const float ShotSeconds = 1.1f, FlightSeconds = 1.15f, FlashSeconds = 0.25f, FadeTime = 0.3f, CardWidth = 300;

    private readonly Label _side = new("", TextStyle.Hud with { Size = 26 }) { Align = TextAlign.Centre };
    private readonly Label _count = new("", TextStyle.Huge with { Size = 110, OutlineWidth = 8, Drop = 6 }) { Align = TextAlign.Centre };
    /// <summary>
    /// 1224 is room for four cards of CardWidth with three gaps of 8: 4 * 300 + 3 * 8. Change these
    /// numbers together.
    /// </summary>
    private readonly Row _cards = new(8) { Across = Across.Start, Width = 1224 };
    private readonly Row _skip = new(10) { new KeyHint(PlayerActions.Interact, 38), new Label(TankTexts.GetGoing, TextStyle.Hud) };

    private static TankWarsGameManager Match => TankWarsGameManager.Instance!;

    protected override void OnCreated()
    {
        GameWindow.Canvas.Hud.Add(_cards.At(Anchor.Bottom, 0, -70));
        GameWindow.Canvas.Hud.Add(_count.Sized(200, 140).At(Anchor.Top, 0, 90));
        GameWindow.Canvas.Hud.Add(_side.At(Anchor.Top, 0, 225));
        GameWindow.Canvas.Hud.Add(_skip.At(Anchor.BottomEnd, -30, -24));
        _cards.Visible = _side.Visible = _count.Visible = _skip.Visible = false;
    }

    /// <summary>
    /// The four widgets hang on the canvas, not on this component's object, so they have to be
    /// destroyed by hand.
    /// </summary>
    protected override void OnDestroyed()
    {
        _cards.Destroy();
        _side.Destroy();
        _count.Destroy();
        _skip.Destroy();
    }

    protected override void OnActivated() => TankWarsGameManager.OnInitlizeStart += StartCutscene;

    /// <summary>
    /// Release is here as well as in Sequence, so that the HUD does not stay hidden when the
    /// component goes in the middle of the introduction.
    /// </summary>
    protected override void OnDeactivated() => GameHud.Hidden.Release(this);

    private void StartCutscene() => Run(Sequence());

    /// <summary>
    /// Going backwards makes i + 1 a countdown that ends at 1. Left alone, four crews take four
    /// shots of 1.1 s and three flashes of 0.25 s, about 5.15 s.
    /// </summary>
    private IEnumerable<Wait> Sequence()
    {
        GameHud.Hidden.Take(this);
        _cards.Clear();
        _cards.Visible = _side.Visible = _count.Visible = _skip.Visible = true;
        var skips = false;
        for (var i = Match.Crewmen.Count - 1; i >= 0 && !skips; i--)
        {
            Introduce(Match.Crewmen[i], i + 1);
            foreach (var frame in Look(ShotSeconds)) yield return frame;
            // No flash follows the last crew or a skip, as there is no next shot to cut to; the
            // loop's condition then ends it.
            if (i == 0 || skips) continue;
            FadeManager.I?.QuickFlash(null, null, FlashSeconds, FlashSeconds, Eases.Linear);
            foreach (var frame in Look(FlashSeconds)) yield return frame;
        }
        // _count stays visible, because CallToFight writes its word into the same label.
        _cards.Visible = _side.Visible = _skip.Visible = false;
        GameHud.Hidden.Release(this);
        Match.Initilize();
        Moments.I?.Add(Moment.Pay, this, CallToFight());

        // Waits frame by frame for so many seconds, or until the player is impatient. Its result
        // is the captured skips, which the loops outside read; once that is set, a further call
        // returns without waiting.
        IEnumerable<Wait> Look(float seconds)
        {
            for (var time = 0f; time < seconds && !skips; time += Clock.FrameTime)
            {
                yield return Wait.Frame;
                skips = Impatience.Shown();
            }
        }
    }

    /// <summary>Whoever rises a level just now is told when the word has gone.</summary>
    private IEnumerable<Wait> CallToFight()
    {
        _count.Text = TankTexts.Fight;
        _count.Punch(0.4f);
        Mixer.Main.PlayOnce(Sounds.Go, 0.8f);
        yield return Wait.Seconds(FlightSeconds);
        _count.FadeOut(FadeTime);
        yield return Wait.Seconds(FadeTime);
    }

    private void Introduce(TankCrewman tank, int number)
    {
        // The free-for-all is asked about first: there IsEnemy must not decide the words.
        _side.Text = Match.GameMode == TankWarsGamemodes.FreeForAll ? TankTexts.EveryoneForHimself : tank.IsEnemy ? TankTexts.Enemies : TankTexts.YourSide;
        var card = new Column(0)
        {
            new Label(tank.Crew.Title, TextStyle.Huge with { Size = 34, OutlineWidth = 5, Drop = 4 }) { Align = TextAlign.Centre },
            new Label(tank.Crew.Motto, TextStyle.Hud with { Size = 19 }) { Align = TextAlign.Centre, Wraps = true },
        };
        _cards.Add(card.Sized(CardWidth));
        card.Scale = 0.7f;
        card.ScaleTo(1, 0.3f);
        _count.Text = number.ToString();
        // CallToFight leaves the label faded out, so another introduction has to make it opaque
        // again.
        _count.Alpha = 1;
        _count.Visible = true;
        _count.Punch(0.5f);
        Mixer.Main.PlayOnce(Sounds.Countdown, 0.7f);
        tank.Get<TankFeelingController>()?.EnterEffect();
        var looks = MathF.Atan2(tank.Transform.Forward.X, tank.Transform.Forward.Z);
        // Even and odd numbers are seen from opposite sides: 4 adds 0.9 radians to the tank's
        // heading, 3 takes 1.2 away. The position is passed as a function, so it can be read
        // afresh while the tank moves.
        Match.Shot.Show(() => tank.Transform.DrawnPosition + Vector3.UnitY * 1.6f, looks + (number % 2 == 0 ? 0.9f : -1.2f), number % 2 == 0 ? -0.35f : 0.35f, 7.6f, 1.4f);
    }
}
