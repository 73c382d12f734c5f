using Game.Foundation;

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
}

public sealed class ClothSaveData
{
    public ClothType Type;
    public EntityId ID = new();
}
