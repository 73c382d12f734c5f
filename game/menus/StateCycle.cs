/*
 * Keeps a number within 0 and a maximum and moves it one step at a time, while StateButton draws
 * the icon that belongs to it. Steps can be refused by Condition and are announced by
 * OnStateChange; setting a state directly is clamped and silent. A press on the button steps the
 * cycle, whose event then changes the icon.
 */
using Engine.UI;

namespace Game.Menus;

/// <summary>Steps through 0 to <see cref="MaxState"/>: round and round, or to and fro.</summary>
public sealed class StateCycle
{
    /// <summary>
    /// Direction of NextState, 1 or -1. It only flips when going to and fro.
    /// </summary>
    private int _step = 1;

    public int CurrentState { get; private set; }
    public int MaxState { get; private set; } = 1;
    public bool IsCyclingValue { get; init; } = true;

    public event Action<int>? OnStateChange;

    /// <summary>Asked before each step; what it refuses is not entered.</summary>
    public Predicate<int>? Condition { get; set; }

    public void NextState(bool callEvent = true) => Step(_step, callEvent);
    public void PrevState(bool callEvent = true) => Step(-_step, callEvent);

    public void SetState(int state) => CurrentState = Math.Clamp(state, 0, MaxState);

    public void SetParameters(int max, int state)
    {
        SetMaxState(max);
        SetState(state);
    }

    /// <summary>
    /// Lowering the maximum pulls the current state down with it, without an event.
    /// </summary>
    public void SetMaxState(int max)
    {
        MaxState = Math.Max(0, max);
        SetState(CurrentState);
    }

    private void Step(int way, bool callEvent)
    {
        var next = CurrentState + way;
        var turns = next < 0 || next > MaxState;
        // With MaxState 3, round and round takes 4 to (4 + 4) % 4 = 0 and -1 to 3. To and fro, a
        // step up from 3 lands on 2.
        if (turns) next = IsCyclingValue ? (next + MaxState + 1) % (MaxState + 1) : Math.Clamp(CurrentState - way, 0, MaxState);
        // Comes before anything is changed, so a refused step leaves both state and direction as
        // they were.
        if (Condition?.Invoke(next) == false) return;
        if (turns && !IsCyclingValue) _step = -_step;
        CurrentState = next;
        if (callEvent) OnStateChange?.Invoke(next);
    }
}

/// <summary>A round button with an icon for each of its states; a press goes on to the next.</summary>
public sealed class StateButton : Widget
{
    private readonly IconButton _button;
    private readonly string[] _icons;

    public StateButton(params string[] icons)
    {
        _icons = icons;
        States.SetMaxState(icons.Length - 1);
        _button = new IconButton(icons[0], () => States.NextState());
        (Width, Height) = (_button.Width, _button.Height);
        // Subscribed before anyone outside can be, so the icon has changed by the time other
        // listeners are called.
        States.OnStateChange += Show;
        Add(_button.Filling());
    }

    public StateCycle States { get; } = new();
    public Color Colour { get => _button.Colour; set => _button.Colour = value; }

    /// <summary>
    /// The icon is set by hand because States.SetState is silent; it reads back the clamped state,
    /// which is a valid index.
    /// </summary>
    public void SetState(int state)
    {
        States.SetState(state);
        Show(States.CurrentState);
    }

    private void Show(int state) => _button.Drawing = _icons[state];
}
