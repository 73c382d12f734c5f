/*
 * Answers the request of a fallen chest by drawing one of the clothes that are still locked,
 * claiming it and then showing it on a reward panel.
 */
using Game.Avatar;
using Game.Content;
using Game.Progression;
using Game.Services;

namespace Game.City;

/// <summary>Gives the player something to wear that he does not have yet, and shows it to him.</summary>
public sealed class ChestFromHeavenGiftHandler : Component
{
    private const float ShowGiftScreenDelay = 1.2f;

    public static bool IsClothGiftAvailable() => ClothDataAssetsContainer.Instance.GetAllLockedItems().Count > 0;

    protected override void OnActivated() => ChestFromHeaven_SpawnedChestBehaviour.OnChestFromHeavenGiftRequest += Give;
    private void Give()
    {
        // With nothing left to unlock, the request passes without a gift or a panel.
        if (ClothDataAssetsContainer.Instance.GetAllLockedItems() is not { Count: > 0 } locked) return;
        var item = locked[Chance.Rules.Next(locked.Count)];
        var gift = new ClothReward(item);
        // Claimed before the delay, so the item doesn't depend on the panel, whose own callback
        // does nothing.
        gift.Claim();
        Events.Design.Chests.ChestFromHeavenSpawned(item.DisplayName);
        After(ShowGiftScreenDelay, () => RewardPanel.Show(TreasureTexts.FromHeaven, [gift], static () => { }, SingleFrameShaderApplier.CaptureScreenWithShader("soften.frag")));
    }
}
