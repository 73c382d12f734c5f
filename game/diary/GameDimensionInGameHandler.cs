/*
 * Sets the region and the custom dimensions of the event log at the first frame, every 30 seconds,
 * at each level-up and once more when deactivated.
 */
using Game.City;
using Game.Progression;
using Game.Services;

namespace Game.Diary;

/// <summary>Keeps what the event log sorts players by up to date.</summary>
public sealed class GameDimensionInGameHandler : Component
{
    private const float TimeToSendEvent = 30;

    protected override void OnFirstFrame() => Run(Refresh());

    protected override void OnActivated() => PlayerExp.OnLevelUpPlayer += RefreshNow;

    protected override void OnDeactivated()
    {
        PlayerExp.OnLevelUpPlayer -= RefreshNow;
        SetUp();
    }

    private static void SetUp()
    {
        // Without a current region the last one set stays in place.
        if (RegionManager.Current is { } region) Events.GlobalDimension.Region = region;
        Events.GlobalDimension.SetupCustomDimension();
    }

    private static IEnumerable<Wait> Refresh()
    {
        while (true)
        {
            SetUp();
            yield return Wait.Seconds(TimeToSendEvent);
        }
    }

    /// <summary>
    /// The signal dictates the parameter; SetUp does not need the level.
    /// </summary>
    private static void RefreshNow(int level) => SetUp();
}
