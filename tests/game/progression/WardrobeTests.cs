using Game.Content;
using Game.Progression;

namespace Tests.Game.Progression;

public class WardrobeTests : GameTest
{
    private static CharacterClothPrefabDataAsset Cloth(string id) => Clothes.ClothDataAssetsContainer.GetItem(id)!;
    private static string[] Worn => [.. Wardrobe.Worn.Wears.Select(static piece => piece.Piece).Order()];

    [Fact]
    public void What_is_tried_on_comes_off_again_and_what_is_bought_stays()
    {
        Save.Coins = 1500;
        var before = Worn;
        Assert.Contains("hat_cap", Wardrobe.With(Cloth("cap-red")).Wears.Select(static piece => piece.Piece));
        Assert.Equal(before, Worn);

        Assert.True(Wardrobe.Buy(Cloth("robe-white")));
        Assert.False(Wardrobe.Buy(Cloth("robe-white")));
        Assert.False(Wardrobe.Buy(Cloth("cap-red")));
        Assert.Equal(0u, Save.Coins);
        Save.Coins = 9000;
        Assert.False(Wardrobe.Buy(Cloth("robe-season")));
        // A robe takes the place of shirt and trousers, and gives it back.
        Assert.Equal(["boots_trainers", "costume_robe", "hair_hero", "head_hero"], Worn);
        Save.ClothesSaveData.Unlock("shorts-beach");
        Assert.True(Wardrobe.Wear(Cloth("shorts-beach")));
        Assert.Equal(["boots_trainers", "hair_hero", "head_hero", "pants_shorts", "shirt_overshirt"], Worn);
        Wardrobe.TakeOff(ClothType.Pants);
        Assert.Equal(before, Worn);
    }
}
