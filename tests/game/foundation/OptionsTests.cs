using Engine.UI;
using Game.Foundation;
using Game;
using Game.Menus;

namespace Tests.Game.Foundation;

public class OptionsTests : GameTest
{
    [Fact]
    public void What_was_set_in_the_options_is_there_after_a_restart()
    {
        OptionsMenuController.Open(OptionsMenuController.Page.Game);
        var menu = GameWindow.Canvas.TopScreen!;
        var steppers = All<Stepper>(menu).ToArray();
        steppers[0].OnAdjust(1);
        steppers[2].OnAdjust(1);
        All<Toggle>(menu).First().Click();
        var sliders = All<Slider>(menu).ToArray();
        sliders[0].OnAdjust(-1);
        sliders[1].OnAdjust(1);
        menu.Back();

        GameLoop.Reset();
        Assert.Equal((1, (int)GameSounds.OnlySFX, false), (Save.CurrentLanguageIndex, Save.currentSelectedGameSounds, Save.CarRadioEnabled));
        Assert.Equal((0.95f, 0.38f), (PlayerSettings.MusicVolume, PlayerSettings.MouseSpeed));
        LocalizationResource.SetLanguage(0);
    }

    private static IEnumerable<T> All<T>(Widget widget) where T : Widget =>
        widget.Children.SelectMany(child => (child is T match ? [match] : Enumerable.Empty<T>()).Concat(All<T>(child)));
}
