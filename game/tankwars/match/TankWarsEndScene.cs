/*
 * Plays what follows a decided match. OnGameEnd starts Sequence, which circles the player's tank
 * in slow motion, swaps to a victory or defeat pose while the screen is dark, and then opens the
 * question. Playing again goes through the manager's PlayAgain, whose OnInitlizeStart calls Clear
 * here; leaving goes to MinigameTrip. It relies on the manager having halted the tanks and hidden
 * the crates before it signals the end.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Minigames;

namespace Game.TankWars;

/// <summary>Once round the winner, or round what is left of the loser, and the question whether he wants another match.</summary>
public sealed class TankWarsEndScene : Component
{
    private const float SlowSeconds = 1.4f, LookSeconds = 2.6f, AskAfter = 2.2f;

    /// <summary>
    /// Heroes and confetti cannons put up for one result; Clear destroys them when the next match
    /// has been set up.
    /// </summary>
    private readonly List<SceneObject> _set = [];

    private static TankWarsGameManager Match => TankWarsGameManager.Instance!;

    protected override void OnActivated()
    {
        TankWarsGameManager.OnGameEnd += DisplayScene;
        TankWarsGameManager.OnInitlizeStart += Clear;
    }

    /// <summary>
    /// Also covers a sequence cut off during the slow part, whose own EndSlow would then not be
    /// reached.
    /// </summary>
    protected override void OnDeactivated() => TimeControl.EndSlow(this);

    private void DisplayScene(bool playerWon) => Run(Sequence(playerWon));

    private IEnumerable<Wait> Sequence(bool playerWon)
    {
        var tank = Match.Player;
        // Its tracks, too: a container hides a tank to its turret.
        Match.Shot.Show(() => tank.Transform.DrawnPosition + Vector3.UnitY * 0.6f, AngleOf(Cameras.View.Position - tank.Transform.Position), 0.4f, playerWon ? 9 : 11, 4.4f, blend: 0.8f);
        Mixer.Main.PlayOnce(playerWon ? Sounds.CrowdCheer : Sounds.CrowdOoh, 0.8f);
        TimeControl.Slow(this, 0.35f);
        // Counted in real time, because the game's time is slowed meanwhile.
        yield return Wait.RealSeconds(SlowSeconds);
        TimeControl.EndSlow(this);
        yield return Wait.Seconds(LookSeconds);
        // The callback runs at the dark point of the fade and the pose is set up only after it, so
        // the player doesn't see the tanks jump.
        var isDark = false;
        FadeManager.I?.FadeInAndOut(() => isDark = true);
        yield return Wait.Until(() => isDark);
        if (playerWon) ShowVictory(tank);
        else ShowDefeat(tank);
        yield return Wait.Seconds(AskAfter);
        Ask(playerWon);
    }

    /// <summary>On his own turret, in the middle of it all.</summary>
    private void ShowVictory(TankCrewman tank)
    {
        // One of the others may lie where he poses.
        foreach (var other in Match.Crewmen.Where(other => other != tank)) Match.TakeAway(other);
        tank.Car.Body.Place(TankArena.Middle + Vector3.UnitY * 0.1f, Rotations.Yaw(MathF.PI));
        tank.Car.Body.Stop();
        // The winner doesn't pose on a smoking engine, nor between flames.
        tank.Repair(tank.Crew.Health);
        // Zero seconds puts the end of the boost at the present moment, and IsBoosted asks for a
        // time strictly before that end, so a running boost stops at once.
        tank.Boost(1, 0);
        tank.Head.Model.TurretYaw = 0.5f;
        Match.EmptyHatch(tank);
        var hero = Put(new Vector3(0, 2.12f, -0.15f), MathF.PI);
        hero.Get<Animator>()!.Play("Victory");
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.6f);
            var cannon = new SceneObject("Confetti").At(TankArena.Middle + new Vector3(sin * 5, 0.3f, cos * 5));
            _set.Add(cannon);
            var confetti = cannon.Add(new ParticleEmitter(ParticleStyles.Confetti));
            // Bursts come 1.1 seconds apart, and a cannon starts 0.25 after the one before it: the
            // last, with i 3 and burst 4, goes off at 0.3 + 4.4 + 0.75 = 5.45 seconds.
            for (var burst = 0; burst < 5; burst++) After(0.3f + burst * 1.1f + i * 0.25f, () => confetti.Emit(50));
        }
        Mixer.Main.PlayOnce(Sounds.Achievement, 0.8f);
        Mixer.Main.PlayOnce(Sounds.Applause, 0.6f);
        Match.Shot.Show(static () => TankArena.Middle + Vector3.UnitY * 1.5f, 0.5f, -0.18f, 9.4f, 1.6f);
    }

    /// <summary>Beside what is left.</summary>
    private void ShowDefeat(TankCrewman tank)
    {
        var wreck = tank.Transform.Position;
        // It may have come down just where he will stand, or before the lens.
        if (tank.LostTurret is { } turret) turret.Active = false;
        var place = Match.OpenGroundBeside(wreck);
        var way = Vector3.Normalize((place - wreck) with { Y = 0 });
        // Put adds the arena's middle again, so the place is passed relative to it.
        var hero = Put(place - TankArena.Middle, Rotations.YawOf(way));
        var body = hero.Get<Animator>()!;
        for (var i = 0; i < 4; i++) After(1 + i * 3.2f, () => body.Parameters.Trigger("Shrug"));
        Mixer.Main.PlayOnce(Sounds.CrowdBoo, 0.4f);
        Match.Shot.Show(() => place + Vector3.UnitY * 0.75f, AngleOf(way) + 0.5f, -0.1f, 5.4f, 0.5f);
    }

    private SceneObject Put(Vector3 fromMiddle, float yaw)
    {
        var hero = new SceneObject("Hero").At(TankArena.Middle + fromMiddle, yaw);
        _set.Add(hero);
        // The height tells the two poses apart: 2.12 on the turret picks Movements.Hero, an offset
        // of up to 1 picks Movements.Townsfolk.
        Person.Embody(hero, TankCrews.Player.Commander, fromMiddle.Y > 1 ? Movements.Hero : Movements.Townsfolk).Parameters.Set("Grounded", true);
        return hero;
    }

    private void Ask(bool playerWon)
    {
        var screen = new Screen { Name = "match-over", Dim = 0 };
        var again = new Button(playerWon ? TankTexts.Again : TankTexts.Revenge, () => screen.CloseForGood(Match.PlayAgain), icon: "restart", colour: Theme.Primary).Growing();
        screen.FirstFocus = again;
        screen.OnBack = () => screen.CloseForGood(MinigameTrip.Leave);
        screen.Add(new Frame(!playerWon ? TankTexts.Defeat : Match.WinsInARow > 1 ? TankTexts.InARow.With(Match.WinsInARow) : TankTexts.Victory, icon: playerWon ? "trophy" : "tank")
        {
            new Row(16) { again, new Button(MinigameTexts.Leave, () => screen.CloseForGood(MinigameTrip.Leave), icon: "exit", colour: Theme.Accent).Growing() },
        }.Sized(600).At(Anchor.Bottom, 0, -30));
        GameWindow.Canvas.Open(screen);
    }

    /// <summary>
    /// Yaw measured from +Z towards +X: a way of (1, 0, 0) gives a quarter turn, about 1.57.
    /// </summary>
    private static float AngleOf(Vector3 way) => MathF.Atan2(way.X, way.Z);

    private void Clear()
    {
        foreach (var thing in _set) thing.Destroy();
        _set.Clear();
    }
}
