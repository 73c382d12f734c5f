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

    public static bool IsUnlocked(EntityId id) => SaveDataManager.SaveData.UnlockedClothes.Contains(id);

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
