/*
 * Shows who hit most once a match is over. OnMatchEnd starts the routine Show, which waits a
 * little, reads players and earnings from the match, and builds a table ranked by kills. The
 * screen offers another match or the way out, and the back action leaves too. Rows go in
 * transparent and are faded in after the screen has opened.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Minigames;

namespace Game.Shooter;

/// <summary>Who hit most, what the player has earned, and the question whether he wants another match.</summary>
public sealed class TPSLeaderBoardHandler : Component
{
    private const float ShowsAfter = 1.2f, BetweenRows = 0.2f;

    protected override void OnActivated() => TPSMinigameManager.OnMatchEnd += SetupLeaderboard;
    private void SetupLeaderboard() => Run(Show());

    private IEnumerable<Wait> Show()
    {
        yield return Wait.Seconds(ShowsAfter);
        yield return HudRoom.Told;
        // Read only after both waits, so if there is no match by then, the routine ends and no
        // screen opens.
        if (TPSMinigameManager.Instance is not { } match) yield break;
        var rows = new Column(4) { Line("", PaintballRules.Kills, PaintballRules.Deaths, false) };
        var all = new List<Widget>();
        // The sort keeps the order of equals, and the player stands first in Players, so he comes
        // out on top of a tie.
        var ranking = match.Players.OrderByDescending(static player => player.Kills).ToList();
        // At 0 kills all round the tie would put him first as well, hence the second condition.
        var hasWon = ranking[0].IsMyPlayer && ranking[0].Kills > 0;
        Mixer.Main.PlayOnce(hasWon ? Sounds.CrowdCheer : Sounds.Applause, 0.6f);
        foreach (var player in ranking)
        {
            var line = Line(player.PlayerName, player.Kills.ToString(), player.Deaths.ToString(), player.IsMyPlayer);
            line.Alpha = 0;
            all.Add(line);
            rows.Add(line);
        }
        var screen = new Screen { Name = "match-over" };
        var again = new Button(PaintballRules.Again, () => screen.CloseForGood(match.PlayAgain), icon: "restart", colour: Theme.Primary).Growing();
        screen.FirstFocus = again;
        screen.OnBack = () => screen.CloseForGood(MinigameTrip.Leave);
        screen.Add(new Frame(hasWon ? PaintballRules.Won : PaintballRules.Over, icon: hasWon ? "trophy" : "paintball")
        {
            rows,
            new Row(12)
            {
                new Icon("coin", 44), new Label($"+{match.Earned.Coins:N0}", TextStyle.Heading with { Size = 32 }),
                new Icon("xp", 44), new Label($"+{match.Earned.Experience:N0}", TextStyle.Heading with { Size = 32 }),
            },
            new Row(16) { again, new Button(MinigameTexts.Leave, () => screen.CloseForGood(MinigameTrip.Leave), icon: "exit", colour: Theme.Accent).Growing() },
        }.Sized(620).At(Anchor.Centre));
        GameWindow.Canvas.Open(screen);
        // Row i starts at 0.2 * (i + 1) seconds and takes 0.2, so each begins as the one before it
        // is done: 0.2, 0.4, 0.6.
        for (var i = 0; i < all.Count; i++)
        {
            // A variable of its own for each turn, because the delayed lambda would otherwise read
            // i after the loop has ended.
            var line = all[i];
            After(BetweenRows * (i + 1), () => line.FadeIn(BetweenRows));
        }
    }

    private static Row Line(UiText name, UiText kills, UiText deaths, bool isMyPlayer)
    {
        var style = isMyPlayer ? TextStyle.Heading with { Size = 26, Colour = Theme.Accent } : TextStyle.Body with { Size = 22 };
        return new Row(10)
        {
            new Label(name, style).Growing(),
            new Label(kills, style) { Align = TextAlign.Centre }.Sized(110),
            new Label(deaths, style) { Align = TextAlign.Centre }.Sized(110),
        };
    }
}
