using Engine.UI;

namespace Game.Menus;

/// <summary>Asks before something that matters, while the game waits. Escape and the first button mean no; so does Enter, where yes is dangerous.</summary>
public static class Question
{
    /// <param name="left">For Escape, where that means neither yes nor no.</param>
    public static void Ask(UiText title, UiText text, string icon, UiText yes, UiText no, Action agreed, Action? refused = null, bool dangerous = true, Action? left = null)
    {
        var screen = new Screen { Name = "question", PausesGame = true };
        var stay = new Button(no, Refuse, colour: Theme.Accent).Growing();
        screen.OnBack = left is null ? Refuse : () => screen.CloseForGood(left);
        var go = new Button(yes, () => screen.CloseForGood(agreed), colour: dangerous ? Theme.Danger : Theme.Primary).Growing();
        screen.FirstFocus = dangerous ? stay : go;
        screen.Add(new Frame(title, icon: icon)
        {
            new Label(text) { Wraps = true, Align = TextAlign.Centre }.Named("text"),
            new Row(16) { stay, go },
        }.Sized(520).At(Anchor.Centre));
        GameWindow.Canvas.Open(screen);

        void Refuse() => screen.CloseForGood(refused);
    }
}
