using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>What a piece of clothing covers.</summary>
[Flags]
public enum ClothType
{
    None = 0, Hat = 1, Glasses = 2, Shirt = 4, Pants = 8, Boots = 16, Costume = 32, Head = 64,
}

public sealed class ClothSaveDataContainer
{
    public bool FirstLoadInitialized;
    /// <summary>What the hero tries on.</summary>
    public List<ClothSaveData> m_SelectedClothSaveDatas = [];
    /// <summary>What he owns and wears.</summary>
    public List<ClothSaveData> m_CachedClothSaveDatas = [];
    /// <summary>What he has paid for, and never pays for again.</summary>
    public List<EntityId> Bought = [];

    public static bool IsUnlocked(EntityId id) => SaveDataManager.SaveData.UnlockedClothes.Contains(id);

    /// <summary>Fills the shop's shelves. In a game from before anything was locked, all that was unlocked is his, and stays so.</summary>
    public void HandleFirstLaunch()
    {
        if (FirstLoadInitialized) return;
        FirstLoadInitialized = true;
        var unlocked = SaveDataManager.SaveData.UnlockedClothes;
        Bought.AddRange(unlocked);
        unlocked.AddRange(ClothDataAssetsContainer.Instance.m_AllWearables.Where(item => item.IsInStartingSet && !IsUnlocked(item.ID)).Select(static item => item.ID));
    }

    public void Unlock(EntityId id)
    {
        if (IsUnlocked(id))
        {
            Log.Info("Item is already unlocked, ignoring..");
            return;
        }
        SaveDataManager.SaveData.UnlockedClothes.Add(id);
        if (ClothDataAssetsContainer.Instance.GetItem(id) is { } item) Events.Design.ClothingShop.ClothUnlocked(item.DisplayName);
    }
}

public sealed class ClothSaveData
{
    public ClothType Type;
    public EntityId ID = new();
}
