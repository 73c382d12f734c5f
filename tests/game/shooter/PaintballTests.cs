/*
 * Checks the pay of a paintball match and lets a whole match run without input. The long test
 * builds a floor and one wall, adds a TPSMinigameManager and advances it until the result screen,
 * then shoots at everyone once more to see that the result stands. HitBy makes the hits that the
 * test deals out itself.
 */
using Engine.Physics;
using Game.Content;
using Game.Shooter;
using Game.World;

namespace Tests.Game.Shooter;

public sealed class PaintballTests : GameTest
{
    [Theory]
    [InlineData(0, 0, 100, 10)]
    [InlineData(3, 2, 360, 30)]
    [InlineData(0, 9, 0, 0)]
    public void Nobody_goes_home_with_debts(int kills, int deaths, int coins, int experience) =>
        Assert.Equal((coins, experience), TPSMinigameManager.PayFor(kills, deaths));

    /// <summary>Six bots and a player who does nothing, in the real yard's size but without its cover.</summary>
    [Fact]
    public void A_match_plays_itself_and_ends()
    {
        var plan = new CityPlan(Arenas.PaintballYard);
        // The floor is 1 high and its middle lies 0.5 below the plan's height, so its top is level
        // with the plan. The wall, 2 high with its middle 1 above, stands on it.
        new SceneObject("yard").At(new(0, plan.HeightAt(0, 0) - 0.5f, 0)).Add(new BoxCollider { Size = new(80, 1, 80) });
        new SceneObject("wall").At(new(3, plan.HeightAt(0, 0) + 1, 2)).Add(new BoxCollider { Size = new(8, 2, 1) });
        Frames(2);
        var match = new SceneObject("match").Add(new TPSMinigameManager { Plan = plan });
        Frames(60);
        Assert.Equal(7, match.Players.Count);
        var victim = match.MyPlayer;
        // So early, 60 frames after the match was set up, a hit must not cost the player any
        // health.
        victim.TakeDamage(HitBy(match.Players[1]));
        Assert.Equal(victim.MaxHealth, victim.CurrentHealth);

        var seconds = 0;
        // Each round is 60 frames; the limit of 120 rounds ends the loop even if the match
        // doesn't.
        for (; match.CurrentPhase != TPSMatchPhases.ResultScreen && seconds < 120; seconds++)
        {
            Frames(60);
            foreach (var player in match.Players) Assert.True(player.Transform.Position.Y > plan.HeightAt(0, 0) - 1, $"{player} fell out of the yard");
        }
        Assert.InRange(seconds, PaintballRules.MatchDuration - 5, PaintballRules.MatchDuration + 8);
        Assert.True(match.Players.Sum(static player => player.Kills) > 3, "they do not hit each other");
        // Each death has to be somebody's kill, counted once on both sides.
        Assert.Equal(match.Players.Sum(static player => player.Kills), match.Players.Sum(static player => player.Deaths));

        // What is still in the air when the time is up changes nothing, and nobody comes back.
        var count = match.Players.Sum(static player => player.Deaths);
        // Players[1] shoots at the others, and Players[2] at him, so that nobody is hit by
        // himself.
        foreach (var player in match.Players) player.TakeDamage(HitBy(match.Players[player == match.Players[1] ? 2 : 1]) with { Damage = 500 });
        // Counted after the hits, while the deaths were counted before them: the deaths must not
        // grow, and whoever lies now must still lie five seconds later.
        var lying = match.Players.Count(static player => player.Dead);
        Frames(60 * 5);
        Assert.Equal((count, lying), (match.Players.Sum(static player => player.Deaths), match.Players.Count(static player => player.Dead)));
    }

    private static PaintHit HitBy(TPSCharacter shooter) => new(30, shooter, default, Vector3.UnitX, "ui_gold");
}
