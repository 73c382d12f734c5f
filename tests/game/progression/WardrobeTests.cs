/*
 * Checks how clothes are tried on, bought, worn, unlocked and carried over from older saves.
 * Wardrobe works on the clothes data in Save, which HandleFirstLaunch has to prepare before the
 * rest is used. What the hero looks like is compared through Worn, the names of the pieces he has
 * on.
 */
using Game.City;
using Game.Content;
using Game.Progression;

namespace Tests.Game.Progression;

public class WardrobeTests : GameTest
{
    private static CharacterClothPrefabDataAsset Cloth(string id) => Clothes.ClothDataAssetsContainer.GetItem(id)!;
    /// <summary>
    /// Sorted, so that two outfits compare equal whatever order their pieces were put on in.
    /// </summary>
    private static string[] Worn => [.. Wardrobe.Worn.Wears.Select(static piece => piece.Piece).Order()];

    [Fact]
    public void What_is_tried_on_comes_off_again_and_what_is_bought_stays()
    {
        Save.ClothesSaveData.HandleFirstLaunch();
        Save.Coins = 1900;
        var before = Worn;
        // With returns an outfit that includes the cap without putting it on, as the next check
        // shows.
        Assert.Contains("hat_cap", Wardrobe.With(Cloth("cap-red")).Wears.Select(static piece => piece.Piece));
        Assert.Equal(before, Worn);

        Assert.True(Wardrobe.Buy(Cloth("shorts-beach")));
        Assert.True(Wardrobe.Buy(Cloth("robe-white")));
        Assert.False(Wardrobe.Buy(Cloth("robe-white")));
        Assert.False(Wardrobe.Buy(Cloth("cap-red")));
        // The 1900 coins are just enough for the shorts and the robe. The second robe and the cap
        // were refused and cost nothing.
        Assert.Equal(0u, Save.Coins);
        // A robe takes the place of shirt and trousers, and gives it back.
        Assert.Equal(["boots_trainers", "costume_robe", "hair_hero", "head_hero"], Worn);
        Assert.True(Wardrobe.Wear(Cloth("shorts-beach")));
        Assert.Equal(["boots_trainers", "hair_hero", "head_hero", "pants_shorts", "shirt_overshirt"], Worn);
        // Taking off the shorts brings back the trousers he began with, not bare legs.
        Wardrobe.TakeOff(ClothType.Pants);
        Assert.Equal(before, Worn);
    }

    [Fact]
    public void What_is_locked_is_not_sold_and_can_be_found_or_won()
    {
        Save.ClothesSaveData.HandleFirstLaunch();
        Save.Coins = 100000;
        // Buy is used as the filter: with plenty of coins it buys what is for sale, and what it
        // refuses is kept as locked. ToList makes this happen once; a lazy query would try to buy
        // again each time it was read.
        var locked = Clothes.ClothDataAssetsContainer.m_AllWearables.Where(static item => !Wardrobe.Buy(item)).ToList();
        Assert.NotEmpty(locked);
        Assert.DoesNotContain(locked, Wardrobe.Wear);

        new SceneObject("Heaven").Add<ChestFromHeavenGiftHandler>();
        // One chest is opened for each locked piece. What the chests don't hold has to come from
        // the season's rewards below.
        for (var chest = 0; chest < locked.Count; chest++) ChestFromHeaven_SpawnedChestBehaviour.OnChestFromHeavenGiftRequest.Invoke();
        foreach (var week in Season.Pass.Season.OrvelPassEntries!)
            foreach (var step in Season.Pass.Ladder(week))
                foreach (var gift in (Reward[])[step.Common.Gift, step.Vip.Gift])
                    if (gift is ClothReward) gift.Claim();
        Assert.All(locked, static item => Assert.True(Wardrobe.Wear(item)));
    }

    [Fact]
    public void Who_had_clothes_before_any_were_locked_keeps_them()
    {
        // An older save: three pieces are unlocked and one of them is worn, before
        // HandleFirstLaunch has ever run on it.
        Save.UnlockedClothes = ["trainers-gold", "sunglasses", "cap-season"];
        Save.ClothesSaveData.m_CachedClothSaveDatas = [new() { Type = ClothType.Boots, ID = "trainers-gold" }];
        var worn = Worn;
        // A second start changes nothing more.
        for (var start = 0; start < 2; start++) Save.ClothesSaveData.HandleFirstLaunch();
        Assert.Equal(worn, Worn);
        Assert.Equal(["cap-season", "sunglasses", "trainers-gold"], Clothes.ClothDataAssetsContainer.m_AllWearables.Where(Wardrobe.IsOwned).Select(static item => item.ID.value).Order());
        // Two starts must not enter a piece twice.
        Assert.Distinct(Save.UnlockedClothes);
    }
}
