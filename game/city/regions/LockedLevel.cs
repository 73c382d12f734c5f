using Game.Content;
using Game.Services;

namespace Game.City;

/// <summary>A part of the map that opens when the player has reached a level.</summary>
public class LockedLevel : Component
{
    private readonly List<AreaBarrier> _barriers = [];

    /// <summary>By which the features and all who listen know it.</summary>
    public required string Name { get; init; }

    /// <summary>0: there is no such part yet.</summary>
    public int RequiredLevel => GetRequierLevel();
    public bool IsLocked { get; private set; } = true;

    /// <summary>The last one is shown when the area opens. Some guard two areas, and rise when both are open.</summary>
    public IReadOnlyList<AreaBarrier> ObjectsToToggle => _barriers;
    public virtual StringLocalized OpenText => TreasureTexts.DesertIsOpen;

    public LockedLevel Behind(params ReadOnlySpan<AreaBarrier> barriers)
    {
        _barriers.AddRange(barriers);
        ToggleObjects(true);
        return this;
    }

    public void UnlockLevel()
    {
        Events.Design.Game.AreaUnlocked(Name);
        IsLocked = false;
        ToggleObjects(false);
        LevelLockController.RaiseOnLevelUnlocked(this);
    }

    public void ToggleObjects(bool on)
    {
        foreach (var barrier in _barriers) barrier.Guards.Set(this, on);
    }

    protected virtual int GetRequierLevel() => Features.DesertLevel.GetAreaUnlockLevel(Name);
}

public sealed class IndustrialLockedLevel : LockedLevel
{
    public override StringLocalized OpenText => TreasureTexts.HarbourIsOpen;
    protected override int GetRequierLevel() => Features.IndustrialLevel.GetAreaUnlockLevel(Name);
}
