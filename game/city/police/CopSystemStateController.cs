using Game.Foundation;
using Game.Services;

namespace Game.City;

/// <summary>Whether the police are after the player, and how badly they want him.</summary>
public sealed class CopSystemStateController : SceneSingleton<CopSystemStateController>
{
    public CopSystemState CurrentState { get; private set; }
    /// <summary>0 to 5.</summary>
    public int CurrentStars { get; private set; }
    /// <summary>What began the chase, in a word for the event log.</summary>
    public string CopSystemStart { get; private set; } = "";

    public void StartChase(int stars, string cause)
    {
        SetStars(Math.Clamp(stars, 1, 5));
        if (CurrentState == CopSystemState.InChase) return;
        CopSystemStart = cause;
        Events.Design.CopChasing.StartChasing(cause);
        SetState(CopSystemState.InChase);
    }

    public void ResetState()
    {
        SetStars(0);
        SetState(CopSystemState.Idle);
    }

    private void SetStars(int stars)
    {
        if (stars == CurrentStars) return;
        var before = CurrentStars;
        CurrentStars = stars;
        CopSystemSharedEvents.RaiseOnCopStarsChanged(before, stars);
    }

    private void SetState(CopSystemState state)
    {
        if (state == CurrentState) return;
        var before = CurrentState;
        CurrentState = state;
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(before, state);
    }
}
