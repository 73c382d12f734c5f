/*
 * Opens the result of a run when the manager raises OnGameEnd, and offers another run or the way
 * back to the city. It reads the best combo and the earnings from the manager, which has paid by
 * then. Another run goes through PlayAgain into the intro, whose start signal brings a new car and
 * clears the best.
 */
using System.Globalization;
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Minigames;

namespace Game.Racing;

/// <summary>What the run has brought, and whether he wants another one.</summary>
public sealed class DriftResultScreen : Component
{
    protected override void OnActivated() => DriftMinigameManager.OnGameEnd += Begin;
    private void Begin() => Run(Show());

    private IEnumerable<Wait> Show()
    {
        yield return HudRoom.Told;
        var run = Get<DriftMinigameManager>()!;
        var medal = DriftRules.MedalFor(run.m_BestScoreSoFar);
        var screen = new Screen { Name = "drift-over", Dim = 0.2f };
        var again = new Button(DriftTexts.Again, () => screen.CloseForGood(PlayAgain), icon: "restart", colour: Theme.Primary).Growing();
        (screen.FirstFocus, screen.OnBack) = (again, () => screen.CloseForGood(MinigameTrip.Leave));
        var pay = new Row(26) { Amount("coin", run.Earned.Coins), Amount("xp", run.Earned.Experience) };
        // Gems get a place only if there are some; coins and experience are shown whatever they
        // are.
        if (run.Earned.Gems > 0) pay.Add(Amount("gem", run.Earned.Gems));
        // Without a medal the title, the icon, the colour of the number and the sound below all
        // take their plain form.
        screen.Add(new Frame(medal is null ? DriftTexts.NoMedal : DriftTexts.MedalWon.With(medal.Title), icon: medal is null ? "drift" : "medal")
        {
            new Column(6) { Across = Across.Centre }.With(
                new Label(DriftTexts.BestCombo, TextStyle.Heading),
                new Label(Number(run.m_BestScoreSoFar), TextStyle.Huge with { Size = 72, Colour = medal is null ? Color.White : Theme.Colour(medal.Colour) }),
                pay),
            new Row(16) { again, new Button(MinigameTexts.Leave, () => screen.CloseForGood(MinigameTrip.Leave), icon: "exit", colour: Theme.Accent).Growing() },
        }.Sized(620).At(Anchor.Centre, 0, 20));
        GameWindow.Canvas.Open(screen);
        Mixer.Main.PlayOnce(medal is null ? Sounds.Claim : Sounds.Achievement, 0.8f);
    }

    private void PlayAgain()
    {
        // One sponsor's card, one golden run.
        GameStateManager.IsGoldenMission = false;
        // The intro is started from within the fade, and since its flight has been shown it goes
        // straight to the countdown.
        FadeManager.I!.FadeInAndOut(() => Get<DriftMinigameIntroCutsceneController>()!.PlayCutscene());
    }

    private static Row Amount(string icon, int amount) => new(8) { new Icon(icon, 46), new Label($"+{Number(amount)}", TextStyle.Huge with { Size = 34 }) };
    /// <summary>
    /// Rounds down, so 1999.9 reads 1,999 and no number promises more than was reached. The comma
    /// does not depend on the player's language.
    /// </summary>
    private static string Number(float value) => MathF.Floor(value).ToString("N0", CultureInfo.InvariantCulture);
}
