/*
 * Presses buttons of the debug overlay by their labels and compares the balance before and after.
 * Each case lists the change in coins, gems and experience, so a button that also touches one of
 * the others fails.
 */
using Engine.UI;
using Game;
using Game.Progression;
using Game.Testing;

namespace Tests.Game.Testing;

public sealed class DebugPagesTests : GameTest
{
    [Theory]
    [InlineData("coins +1,000", 1_000, 0, 0)]
    [InlineData("coins +1,000,000", 1_000_000, 0, 0)]
    [InlineData("coins to 0", -1_350, 0, 0)]
    [InlineData("coins, xp +50 M", 50_000_000, 0, 50_000_000)]
    [InlineData("the same, boosted", 50_000_000, 0, 50_000_000)]
    [InlineData("xp +500", 0, 0, 500)]
    [InlineData("gems +10", 0, 10, 0)]
    [InlineData("gems -5", 0, -5, 0)]
    public void Their_buttons_give_what_they_say(string name, int coins, int gems, int experience)
    {
        new SceneObject("Pages").Add(new DebugOverlay());
        var before = Balance();
        // Single throws if no button has this label, and also if two have it.
        Buttons(GameWindow.Canvas.Overlay).Single(button => button.Text.Now == name).Click();
        Assert.Equal((before.Coins + coins, before.Gems + gems, before.Experience + experience), Balance());

        static (long Coins, long Gems, long Experience) Balance() => (EconomySystem.Coins, EconomySystem.Gems, ExpManager.playerXp.XpTotal);
        // Goes down through all children first and then adds the buttons among the direct ones, so
        // nested panels are searched too.
        static IEnumerable<Button> Buttons(Widget widget) => widget.Children.SelectMany(Buttons).Concat(widget.Children.OfType<Button>());
    }
}
