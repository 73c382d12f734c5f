using Game.Content;
using Game.Hud;

namespace Game.City;

/// <summary>Says how many chests are found, and how many there are to find.</summary>
public sealed class HiddenChestsUIController : Component
{
    private const float ShownTime = 6;

    protected override void OnActivated() => HiddenChestsTrigger.OnHiddenChestCollected += Show;
    protected override void OnDeactivated() => HiddenChestsTrigger.OnHiddenChestCollected -= Show;

    private static void Show(EntityId id, int totalCollected, int total) =>
        SnackBar.I?.Show(new(TreasureTexts.ChestsFound.With(totalCollected, total), totalCollected < total ? TreasureTexts.MoreToFind : TreasureTexts.AllFound, "chest", ShownTime));
}
