using Engine.Animation;

namespace Game.Progression;

/// <summary>A piece of clothing that can be owned.</summary>
public sealed class CharacterClothPrefabDataAsset : DataAsset
{
    /// <summary>By which saved games know it.</summary>
    public required EntityId ID { get; init; }
    public required StringLocalized Title { get; init; }
    public required ClothType Type { get; init; }
    /// <summary>What is put on.</summary>
    public required Garment Prefab { get; init; }
    /// <summary>In coins. What he finds or wins costs nothing.</summary>
    public int Price { get; init; }
    /// <summary>On the shelves from the first day.</summary>
    public bool IsInStartingSet { get; init; }
    public bool IsOrvelPassReward { get; init; }

    /// <summary>For the event log, whatever language is spoken.</summary>
    public string DisplayName => Title[0];
}

/// <summary>Everything that the hero can wear.</summary>
public sealed class ClothDataAssetsContainer : SingletonAsset<ClothDataAssetsContainer>
{
    public required IReadOnlyList<CharacterClothPrefabDataAsset> m_AllWearables { get; init; }

    public CharacterClothPrefabDataAsset? GetItem(EntityId id) => m_AllWearables.FirstOrDefault(item => item.ID == id);

    /// <summary>What can still be given to the player.</summary>
    public List<CharacterClothPrefabDataAsset> GetAllLockedItems() =>
        [.. m_AllWearables.Where(static item => !item.IsOrvelPassReward && !ClothSaveDataContainer.IsUnlocked(item.ID))];
}
