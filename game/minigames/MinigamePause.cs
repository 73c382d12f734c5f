/*
 * Opens the pause menu on the pause key, on an interruption or through Open, and leads from its
 * leave entry by way of a question to MinigameTrip.Leave.
 */
using Engine.UI;
using Game.Content;
using Game.Menus;

namespace Game.Minigames;

/// <summary>The player's rest in a minigame, with his options, the keys, and the way back to town.</summary>
public sealed class MinigamePause : Component
{
    private readonly PauseMenu _menu = new(MinigameTexts.Leave, AskToLeave);

    public static MinigamePause? Instance { get => field.Alive(); private set; }

    /// <summary>Told before he leaves.</summary>
    public Func<UiText> CostOfLeaving { get; set; } = static () => MinigameTexts.LeaveComfort;

    public void Open() => _menu.Open();

    protected override void OnCreated()
    {
        Instance = this;
        _menu.Continue = () => _menu.Close();
        GameWindow.Canvas.Screens.Add(_menu);
        Object.Add(new Interruptions(Open));
    }

    protected override void OnFrame()
    {
        if (!PlayerActions.Pause.Pressed) return;
        // While another screen lies over the menu, such as the question, neither branch applies
        // and the key does nothing here.
        if (_menu.IsOpen && GameWindow.Canvas.TopScreen == _menu) _menu.Close();
        else if (GameWindow.Canvas.TopScreen is null) Open();
    }

    protected override void OnDestroyed() => _menu.Destroy();

    /// <summary>
    /// Static because a field initialiser hands it over, hence the way through Instance. The cost
    /// is asked for anew each time.
    /// </summary>
    private static void AskToLeave() =>
        Question.Ask(MinigameTexts.LeaveQuestion, Instance!.CostOfLeaving(), "leave_car", MinigameTexts.Leave, MinigameTexts.Stay, MinigameTrip.Leave);
}
