using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Minigames;

namespace Game.TankWars;

/// <summary>Shows one crew after the other, counts down as it does, and lets the impatient get on with it.</summary>
public sealed class TankWarsIntro : Component
{
    /// <summary>Seconds for each crew: in 1.1 nobody could read what it has to say.</summary>
    private const float ShotSeconds = 2.1f;
    private const float FlightSeconds = 1.1f;

    private readonly Label _name = new("", TextStyle.Huge with { Size = 46, OutlineWidth = 5, Drop = 4 }) { Align = TextAlign.Centre };
    private readonly Label _motto = new("", TextStyle.Hud with { Size = 24 }) { Align = TextAlign.Centre };
    private readonly Label _side = new("", TextStyle.Hud with { Size = 26 }) { Align = TextAlign.Centre };
    private readonly Label _count = new("", TextStyle.Huge with { Size = 110, OutlineWidth = 8, Drop = 6 }) { Align = TextAlign.Centre };
    private readonly Column _card;
    private readonly Row _skip = new(10) { new KeyHint(PlayerActions.Interact, 38), new Label(TankTexts.GetGoing, TextStyle.Hud) };

    public TankWarsIntro() => _card = new Column(2) { Across = Across.Centre }.With(_side, _name, _motto);

    private static TankWarsGameManager Match => TankWarsGameManager.Instance!;

    protected override void OnCreated()
    {
        GameWindow.Canvas.Hud.Add(_card.At(Anchor.Bottom, 0, -70));
        GameWindow.Canvas.Hud.Add(_count.Sized(200, 140).At(Anchor.Top, 0, 90));
        GameWindow.Canvas.Hud.Add(_skip.At(Anchor.BottomEnd, -30, -24));
        _card.Visible = _count.Visible = _skip.Visible = false;
    }

    protected override void OnDestroyed()
    {
        _card.Destroy();
        _count.Destroy();
        _skip.Destroy();
    }

    protected override void OnActivated() => TankWarsGameManager.OnInitlizeStart += StartCutscene;

    protected override void OnDeactivated() => GameHud.Hidden.Release(this);

    private void StartCutscene() => Run(Sequence());

    private IEnumerable<Wait> Sequence()
    {
        GameHud.Hidden.Take(this);
        _card.Visible = _count.Visible = _skip.Visible = true;
        var skips = false;
        for (var i = Match.Crewmen.Count - 1; i >= 0 && !skips; i--)
        {
            Introduce(Match.Crewmen[i], i + 1);
            for (var time = 0f; time < ShotSeconds && !skips; time += Clock.FrameTime)
            {
                yield return Wait.Frame;
                skips = Impatience.Shown();
            }
        }
        _card.Visible = _skip.Visible = false;
        _count.Text = TankTexts.Fight;
        _count.Punch(0.4f);
        Mixer.Main.PlayOnce(Sounds.Go, 0.8f);
        GameHud.Hidden.Release(this);
        Match.Initilize();
        yield return Wait.Seconds(FlightSeconds);
        _count.FadeOut(0.3f);
    }

    private void Introduce(TankCrewman tank, int number)
    {
        _name.Text = tank.Crew.Title;
        _motto.Text = tank.Crew.Motto;
        _side.Text = Match.GameMode == TankWarsGamemodes.FreeForAll ? TankTexts.EveryoneForHimself : tank.IsEnemy ? TankTexts.Enemies : TankTexts.YourSide;
        _count.Text = number.ToString();
        _count.Alpha = 1;
        _count.Visible = true;
        _count.Punch(0.5f);
        _card.Scale = 0.7f;
        _card.ScaleTo(1, 0.3f);
        Mixer.Main.PlayOnce(Sounds.Countdown, 0.7f);
        tank.Get<TankFeelingController>()?.EnterEffect();
        var looks = MathF.Atan2(tank.Transform.Forward.X, tank.Transform.Forward.Z);
        Match.Shot.Show(() => tank.Transform.DrawnPosition + Vector3.UnitY * 1.6f, looks + (number % 2 == 0 ? 0.9f : -1.2f), number % 2 == 0 ? -0.35f : 0.35f, 7.6f, 1.4f);
    }
}
