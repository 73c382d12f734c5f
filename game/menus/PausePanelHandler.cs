using Game.Avatar;
using Game.Content;
using Game.Saves;
using Game.Services;

namespace Game.Menus;

/// <summary>
/// Knows whether the player plays or rests, and counts how long he played. A visit to the city begins at the
/// start panel, with the town alive behind it; later pauses stand still.
/// </summary>
public sealed class PausePanelHandler : Component
{
    private const float CountedTime = 60;

    private float _playTime;
    private bool _firstUnpaused;

    /// <summary>Carries all the seconds played so far, after each full minute.</summary>
    public static Signal<float> OnPlaytimeUpdated { get; set; } = new();
    public static Signal OnFirstUnpause { get; set; } = new();
    public static Signal OnPause { get; set; } = new();
    public static Signal OnUnpause { get; set; } = new();

    public static PausePanelHandler? Instance { get => field.Alive(); private set; }

    /// <summary>While anyone holds this, the key has another meaning, as to climb out of something, and the map stays shut too.</summary>
    public static Holds KeyIsTaken { get; } = new();

    public bool isPaused { get; private set; }

    /// <summary>The picture still flies from the start panel to the hero.</summary>
    public static bool IsArriving => PostcardCamera.Current is not null;

    /// <summary>Opens the start panel in place of the game.</summary>
    public bool BeginsPaused { get; init; }

    public PauseMenu Menu { get; } = new(MenuTexts.Quit, PauseMenu.AskToQuit);
    private StartMenu? Start { get; set; }

    public void Pause()
    {
        if (isPaused) return;
        Events.Design.Lifetime.PauseTimer("Playtime");
        Events.Design.Game.GamePaused();
        isPaused = true;
        Menu.Open();
        OnPause.Invoke();
    }

    public void Unpause()
    {
        if (!isPaused) return;
        Events.Design.Lifetime.RunTimer("Playtime");
        Events.Design.FTUE.PressedStart();
        isPaused = false;
        Start?.Close();
        Menu.Close();
        if (!_firstUnpaused)
        {
            _firstUnpaused = true;
            OnFirstUnpause.Invoke();
        }
        OnUnpause.Invoke();
    }

    public void Flip()
    {
        if (isPaused) Unpause();
        else Pause();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Menu.Continue = Unpause;
        GameWindow.Canvas.Screens.Add(Menu);
        Object.Add(new Interruptions(Pause));
        if (!BeginsPaused) return;
        isPaused = true;
        Start = new SceneObject("Start menu").Add(new StartMenu { Begin = Unpause });
    }

    protected override void OnFirstFrame()
    {
        if (BeginsPaused) return;
        // Back from a minigame, or at once into the game: the player is playing already.
        isPaused = true;
        Unpause();
    }

    protected override void OnFrame()
    {
        var menuInFront = GameWindow.Canvas.TopScreen is var top && (top is null || top == Menu);
        if (PlayerActions.Pause.Pressed && !KeyIsTaken.Any && menuInFront && Start is not { IsOpen: true } && !IsArriving) Flip();
        if (isPaused) return;
        _playTime += Clock.FrameTime;
        if (_playTime < CountedTime) return;
        _playTime = 0;
        OnPlaytimeUpdated.Invoke(SaveDataManager.SaveData.Playtime += CountedTime);
    }

    protected override void OnDestroyed() => Menu.Destroy();
}
