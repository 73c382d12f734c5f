using Game.City;
using Game.Menus;
using Game.Progression;
using Game.Saves;
using Game.Services;

namespace Game.Navigation;

/// <summary>He has learned the first things, and the town is his.</summary>
public sealed class Dialog_Welcome : DialogBase
{
    protected override void SubscribeEvents() => Events.Design.FTUE.OnFirstPressStart += Begin;
    protected override void UnsubscribeEvents() => Events.Design.FTUE.OnFirstPressStart -= Begin;

    protected override void TryShowDialog()
    {
        if (Has("didPressStart")) QueueShowDialog();
    }

    private void Begin()
    {
        Remember("didPressStart");
        TryShowDialog();
    }
}

/// <summary>He has played for a while and never looked at the list of places.</summary>
public sealed class Dialog_NavigationPanel : DialogBase
{
    /// <summary>Seconds.</summary>
    public required int requiredPlaytime { get; init; }

    public override bool IsOutdated => Has("hasOpenedNavigation");

    protected override void SubscribeEvents()
    {
        QuickActionsNavigationUIController.OnNavigationMenuOpened += Learn;
        PausePanelHandler.OnPlaytimeUpdated += Count;
    }

    protected override void UnsubscribeEvents()
    {
        QuickActionsNavigationUIController.OnNavigationMenuOpened -= Learn;
        PausePanelHandler.OnPlaytimeUpdated -= Count;
    }

    protected override void TryShowDialog()
    {
        if (IsOutdated) StopListening();
        else if (SaveDataManager.SaveData.Playtime >= requiredPlaytime) QueueShowDialog();
    }

    private void Count(float playtime) => TryShowDialog();
    private void Learn() => Remember("hasOpenedNavigation");
}

/// <summary>A part of the map has opened; who has heard of it is shown the way in.</summary>
public abstract class AreaTip(string area, string flag, Statistic visits) : DialogBase
{
    private LockedLevel? _level;

    public override bool NeedsAnswer => true;
    public override bool IsOutdated => StatisticsManager.ValueOf(visits) > 0;

    protected override void SubscribeEvents() => LevelLockController.OnLevelUnlocked += Unlock;
    protected override void UnsubscribeEvents() => LevelLockController.OnLevelUnlocked -= Unlock;

    protected override void TryShowDialog()
    {
        // One that opened in a minigame was open before anybody listened.
        if (Has(flag) || Level is { IsLocked: false }) QueueShowDialog();
    }

    protected override void CompleteAction()
    {
        if (Level is { } level) UnlockAreaCinematicHandler.Instance?.Announce(level);
    }

    /// <summary>He may answer in another visit than the one in which it opened.</summary>
    private LockedLevel? Level => _level.Alive() ?? LevelLockController.Instance?.LockedLevels.FirstOrDefault(level => level.Name.Contains(area));

    private void Unlock(LockedLevel level)
    {
        if (!level.Name.Contains(area)) return;
        _level = level;
        Remember(flag);
        TryShowDialog();
    }
}

public sealed class Dialog_DesertArea_Unlocked() : AreaTip("Area - D", "AreaUnlocked", Statistic.DesertVisits);

public sealed class Dialog_IndustrialArea_Unlocked() : AreaTip("Area - C", "IndustrialAreaUnloked", Statistic.IndustrialVisits);

/// <summary>Never speaks: golden customers introduce themselves by their card. Saved games know it.</summary>
public sealed class Dialog_FirstGoldenTaxiCustomer : DialogBase;
