/*
 * Calls SetupCustomDimension from the first frame on at regular intervals, and in between whenever
 * the player gains a level or this component is deactivated.
 */
using Game.Progression;

namespace Game.Services;

/// <summary>Keeps what the event log sorts players by up to date.</summary>
public sealed class GameDimensionInGameHandler : Component
{
    private const float TimeToSendEvent = 30;

    protected override void OnFirstFrame() => Run(Refresh());

    protected override void OnActivated() => PlayerExp.OnLevelUpPlayer += RefreshNow;

    protected override void OnDeactivated()
    {
        PlayerExp.OnLevelUpPlayer -= RefreshNow;
        Events.GlobalDimension.SetupCustomDimension();
    }

    private static IEnumerable<Wait> Refresh()
    {
        while (true)
        {
            // Stands before the wait, so the first update comes at once and not after 30 seconds.
            Events.GlobalDimension.SetupCustomDimension();
            yield return Wait.Seconds(TimeToSendEvent);
        }
    }

    /// <summary>
    /// The level isn't used; the parameter is there to fit the event.
    /// </summary>
    private static void RefreshNow(int level) => Events.GlobalDimension.SetupCustomDimension();
}
