using Engine.Animation;
using Game.Content;
using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>What the hero wears, and what he may: everything that he has bought or been given.</summary>
public static class Wardrobe
{
    private static readonly (ClothType Type, string Pieces)[] Slots =
    [
        (ClothType.Hat, "hat_"), (ClothType.Glasses, "glasses_"), (ClothType.Shirt, "shirt_"), (ClothType.Pants, "pants_"),
        (ClothType.Boots, "boots_"), (ClothType.Costume, "costume_"), (ClothType.Head, "head_"),
    ];

    private static readonly Dictionary<string, Outfit> Outfits = [];

    public static Signal OnClothItemPurchased { get; set; } = new();

    /// <summary>The hero in what he owns and has chosen.</summary>
    public static Outfit Worn => Dress(Saved.m_CachedClothSaveDatas.Select(static piece => ClothDataAssetsContainer.Instance.GetItem(piece.ID)));

    /// <summary>Whether he owns more than what he wore on his first day.</summary>
    public static bool HasChoice => ClothDataAssetsContainer.Instance.m_AllWearables.Any(IsOwned);

    private static ClothSaveDataContainer Saved => SaveDataManager.SaveData.ClothesSaveData;

    /// <summary>He has bought it, or was given it.</summary>
    public static bool IsOwned(CharacterClothPrefabDataAsset item) => ClothSaveDataContainer.IsUnlocked(item.ID) && (item.Price == 0 || Saved.Bought.Contains(item.ID));

    public static bool IsWorn(CharacterClothPrefabDataAsset item) => Saved.m_CachedClothSaveDatas.Exists(piece => piece.ID == item.ID);

    /// <summary>As he would look with this piece on as well.</summary>
    public static Outfit With(CharacterClothPrefabDataAsset item) =>
        Dress(Saved.m_CachedClothSaveDatas.Where(piece => !Collide(piece.Type, item.Type)).Select(static piece => ClothDataAssetsContainer.Instance.GetItem(piece.ID)).Append(item));

    /// <summary>Puts on what he owns, and takes off what it replaces.</summary>
    public static bool Wear(CharacterClothPrefabDataAsset item)
    {
        if (!IsOwned(item)) return false;
        Saved.m_CachedClothSaveDatas.RemoveAll(piece => Collide(piece.Type, item.Type));
        Saved.m_CachedClothSaveDatas.Add(new ClothSaveData { Type = item.Type, ID = item.ID });
        return true;
    }

    /// <summary>Back to what he wore on his first day.</summary>
    public static void TakeOff(ClothType type) => Saved.m_CachedClothSaveDatas.RemoveAll(piece => piece.Type == type);

    /// <summary>False, and nothing changes, when it is his already, still locked, or the coins are short.</summary>
    public static bool Buy(CharacterClothPrefabDataAsset item)
    {
        if (!ClothSaveDataContainer.IsUnlocked(item.ID) || IsOwned(item)) return false;
        if (!EconomySystem.CanPurchaseWithCoins((uint)item.Price) || !EconomySystem.SubtractCoins((uint)item.Price)) return false;
        Saved.Bought.Add(item.ID);
        Wear(item);
        SaveDataManager.Instance.SaveNow();
        OnClothItemPurchased.Invoke();
        Events.Design.ClothingShop.ClothPurchased(item.DisplayName);
        Events.Design.ClothingShop.FirstHasBoughtItem();
        return true;
    }

    /// <summary>Fills the shop's shelves with all that he could find or win, but for the season's prizes.</summary>
    public static void UnlockAllClothes() => SaveDataManager.SaveData.UnlockedClothes.AddRange(ClothDataAssetsContainer.Instance.GetAllLockedItems().Select(static item => item.ID));

    /// <summary>A robe leaves no room for shirt and trousers, nor they for it.</summary>
    private static bool Collide(ClothType a, ClothType b)
    {
        const ClothType Body = ClothType.Shirt | ClothType.Pants;
        return a == b || a == ClothType.Costume && (b & Body) != 0 || b == ClothType.Costume && (a & Body) != 0;
    }

    private static Outfit Dress(IEnumerable<CharacterClothPrefabDataAsset?> worn)
    {
        var pieces = People.Hero.Wears.ToList();
        foreach (var item in worn)
        {
            if (item is null) continue;
            pieces.RemoveAll(piece => Collide(TypeOf(piece), item.Type));
            // Hair lies flat under a hat.
            if (item.Type == ClothType.Hat) pieces = [.. pieces.Select(static piece => piece.Piece.StartsWith("hair_") ? "hair_pressed" : piece)];
            pieces.Add(item.Prefab);
        }
        // The same clothes are the same outfit, so that each is tailored only once.
        var key = string.Join(' ', pieces);
        return Outfits.TryGetValue(key, out var known) ? known : Outfits[key] = People.Hero with { Wears = [.. pieces] };
    }

    private static ClothType TypeOf(Garment garment) => Array.Find(Slots, slot => garment.Piece.StartsWith(slot.Pieces)).Type;
}
