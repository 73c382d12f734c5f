/*
 * Checks the choice of picture quality, the storing of the options and the condition for a link on
 * the start panel. The menu tests work on the real widgets of the top screen of GameWindow.Canvas,
 * which All collects from the tree.
 */
using Engine.UI;
using Game;
using Game.Content;
using Game.Foundation;
using Game.Menus;

namespace Tests.Game.Foundation;

public class OptionsTests : GameTest
{
    /// <summary>
    /// High at 55 wins over Ultra at 30. At 40, 30 and 20 the lowest level has to do. Three equal
    /// rates mean that the screen sets the limit, so the finest costs nothing.
    /// </summary>
    [Theory]
    [InlineData(60, 55, 30, PerformanceManager.QualityLevel.High)]
    [InlineData(40, 30, 20, PerformanceManager.QualityLevel.Low)]
    [InlineData(49, 49, 49, PerformanceManager.QualityLevel.Ultra)] // a screen of 50 Hz
    public void The_finest_picture_that_stays_fluent_is_chosen(float low, float high, float ultra, PerformanceManager.QualityLevel expected) =>
        Assert.Equal(expected, PerformanceManager.Choose([(PerformanceManager.QualityLevel.Low, low), (PerformanceManager.QualityLevel.High, high), (PerformanceManager.QualityLevel.Ultra, ultra)]).Level);

    [Fact]
    public void What_was_set_in_the_options_is_there_after_a_restart()
    {
        OptionsMenuController.Open(OptionsMenuController.Page.Game);
        var menu = GameWindow.Canvas.TopScreen!;
        // Widgets are picked by their order: stepper 0 is the language, stepper 2 the sounds, the
        // first toggle the car radio, slider 0 the music and slider 1 the mouse. A widget added
        // between them shifts these numbers.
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

    [Theory]
    [InlineData("", false)]
    [InlineData("meet.example/players", false)]
    [InlineData("http://meet.example/players", false)]
    [InlineData("file:///usr/bin/env", false)]
    [InlineData("https://meet.example/players", true)]
    public void The_start_panel_leads_to_other_players_only_by_an_encrypted_address(string address, bool leads)
    {
        new SceneObject("Start menu").Add(new StartMenu { Begin = static () => { }, Community = address });
        Frames(1);
        Assert.Equal(leads, All<Label>(GameWindow.Canvas.TopScreen!).Any(static label => label.Text.Now == MenuTexts.Community.GetText()));
    }

    /// <summary>
    /// Goes depth first with a parent ahead of its children, and leaves out the widget it starts
    /// from.
    /// </summary>
    private static IEnumerable<T> All<T>(Widget widget) where T : Widget =>
        widget.Children.SelectMany(child => (child is T match ? [match] : Enumerable.Empty<T>()).Concat(All<T>(child)));
}
