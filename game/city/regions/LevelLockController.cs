/*
 * Builds the two locked areas with their barriers and unlocks each once the player's level reaches
 * what it asks. Furnish hands both areas to the controller, whose Scan runs on creation with the
 * current level and again when a level is reached. The unlocking is LockedLevel's work: it lets go
 * of its barriers, then calls back into RaiseOnLevelUnlocked.
 */
using Engine.Platform;
using Game.Progression;
using Game.World;

namespace Game.City;

/// <summary>Opens the parts of the map as the player's level grows. At each start it opens again what was open.</summary>
public sealed class LevelLockController(IReadOnlyList<LockedLevel> areas) : Component
{
    public static Signal<LockedLevel> OnLevelUnlocked { get; set; } = new();

    public static LevelLockController? Instance { get => field.Alive(); private set; }

    /// <summary>The desert first, then the harbour.</summary>
    public IReadOnlyList<LockedLevel> LockedLevels => areas;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (plan.Find("border-desert") is not { } toDesert || plan.Find("border-harbour") is not { } toHarbour || plan.Find("border-pass") is not { } pass) return;
        var locks = new SceneObject("Locked areas");
        // Both areas guard this barrier, so it stays until each has let go of it. It is listed
        // first because the last one is shown when an area opens.
        var betweenBoth = AreaBarrier.PutUp(plan, pass);
        var desert = new SceneObject("Desert", locks).Add(new LockedLevel { Name = "Area - D" }).Behind(betweenBoth, AreaBarrier.PutUp(plan, toDesert));
        var harbour = new SceneObject("Harbour", locks).Add(new IndustrialLockedLevel { Name = "Area - C" }).Behind(betweenBoth, AreaBarrier.PutUp(plan, toHarbour));
        // The order matters: OpenAreas reads the desert at index 0 and the harbour at index 1.
        locks.Add(new LevelLockController([desert, harbour]));
        locks.Add<UnlockAreaCinematicHandler>();
    }

    public static void RaiseOnLevelUnlocked(LockedLevel level) => OnLevelUnlocked.Invoke(level);

    /// <summary>For scripted plays and developers.</summary>
    public void TestUnlock()
    {
        foreach (var area in areas)
            if (area.IsLocked) area.UnlockLevel();
    }

    protected override void OnCreated()
    {
        Instance ??= this;
        Facts.Tell("lockedAreas", static () => Instance?.LockedLevels.Count(static area => area.IsLocked) ?? 0);
        Scan(ExpManager.playerXp.level);
    }

    protected override void OnActivated() => PlayerExp.OnLevelReached += Scan;
    private void Scan(int level)
    {
        // An area that needs level 5 stays shut at 4 and opens at 5; one with 0 is passed over.
        // Open ones are skipped, so they aren't announced twice.
        foreach (var area in areas)
            if (area is { IsLocked: true, RequiredLevel: > 0 and var required } && level >= required) area.UnlockLevel();
    }
}
