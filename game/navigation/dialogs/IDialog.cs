using Engine.Input;
using Game.Content;

namespace Game.Navigation;

/// <summary>A hint that a townsperson gives the player once.</summary>
public interface IDialog
{
    /// <summary>Saved by number.</summary>
    enum State
    {
        Idle = 0,
        /// <summary>Waits for its turn, or out its delay.</summary>
        InQueue = 1,
        Showing = 2,
        /// <summary>Read; it waits for the player to do what it says.</summary>
        InProgress = 3,
        Completed = 4,
        Discarded = 5,
    }

    delegate void OnDialogStateChange(State prevState, State newState);

    string GetSaveKey { get; }
    /// <summary>Seconds between its turn and its words.</summary>
    float ShowDelay { get; }
    IReadOnlyList<DialogStepValues> StepValues { get; }
    /// <summary>He has found out by himself while it waited.</summary>
    bool IsOutdated { get; }
    /// <summary>What it says is so at this moment. Otherwise it waits until its moment comes again.</summary>
    bool IsTrue { get; }
    /// <summary>His answer sets something going that he might not want.</summary>
    bool NeedsAnswer { get; }

    State GetState();
    void SetState(State newState);
    /// <summary>He didn't answer: it is offered again another day, when the game is started anew.</summary>
    void LetGoBy();
}

/// <summary>What the townsperson says before the player answers.</summary>
/// <param name="Key">What he is told to press: that answers, too.</param>
public sealed record DialogStepValues(Townsperson Speaker, StringLocalized TitleString, StringLocalized ContextString, StringLocalized StepButtonString, InputAction? Key = null);
