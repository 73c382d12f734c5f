using Game.Foundation;
using Engine;
using Engine.UI;
using Game.Content;

namespace Game.Menus;

/// <summary>What opens when the player takes a rest.</summary>
public sealed class PauseMenu : Screen
{
    public PauseMenu()
    {
        Name = "pause";
        OnBack = () => Continue?.Invoke();
        var first = new Button(MenuTexts.Continue, () => Continue?.Invoke(), icon: "play", colour: Theme.Primary);
        FirstFocus = first;
        Add(new Frame(MenuTexts.Paused, () => Continue?.Invoke(), icon: "pause")
        {
            first,
            new Button(MenuTexts.Options, () => OptionsMenuController.Open(OptionsMenuController.Page.Game), icon: "settings", colour: Theme.Gem),
            new Button(MenuTexts.Controls, () => OptionsMenuController.Open(OptionsMenuController.Page.Controls), icon: "keys", colour: Theme.Xp),
            new Button(MenuTexts.Quit, AskToQuit, icon: "exit", colour: Theme.Danger),
        }.Sized(440).At(Anchor.Centre));
    }

    public Action? Continue { get; set; }

    public static void AskToQuit() => Question.Ask(MenuTexts.QuitQuestion, MenuTexts.QuitComfort, "exit",
        MenuTexts.Leave, MenuTexts.Stay, App.Quit);
}
