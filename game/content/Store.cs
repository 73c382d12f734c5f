/*
 * Lays out the store as one catalogue, built once: categories with a title and an icon, and in
 * them the things on offer. Items carry a list of rewards, so what a purchase gives is said here
 * and not in the code that sells it. The coin packs are LocalItems instead, with two numbers and
 * no rewards. Three offers are also named on the catalogue itself, by the same ids as their items.
 */
using Game.Progression;

namespace Game.Content;

/// <summary>The shelves of the store. The purse holds five to begin with, and gets one a day.</summary>
public static class Store
{
    /// <summary>
    /// Each id is used twice, on the catalogue and on its item, and the constant keeps the two
    /// alike. The text of CarOffer isn't derived from the car: to offer another one, change the
    /// title and the reward of its item as well.
    /// </summary>
    private const string FirstPack = "firstpack", GemPack = "gems_120", CarOffer = "car_pepper";

    /// <summary>
    /// In FirstPack = FirstPack the left side is the catalogue's property, the right side the
    /// constant above. Larger coin packs give more for each unit of the first number: 1000 / 5 =
    /// 200, 3000 / 14 is about 214, 9500 / 40 = 237.5.
    /// </summary>
    public static StoreCatalogue Catalogue { get; } = new()
    {
        FirstPack = FirstPack, GemPack = GemPack, CarOffer = CarOffer,
        Categories =
        [
            new(new("Packs", "باقات"), "gift")
            {
                // The newcomer's pack and the one against ads are marked NonConsumable; the
                // weekend and the ticket keep the default type.
                Items =
                [
                    new(FirstPack, new("Newcomer's pack", "باقة الوافد الجديد"), "gift", 499,
                        [new CoinsReward(3000), new GemsReward(15), new BoosterReward(BoosterKind.Coins, 3)]) { ProductType = ProductType.NonConsumable, SalePercent = 40, IsSpecial = true },
                    new("weekend", new("Long weekend", "عطلة طويلة"), "calendar", 299,
                        [new GemsReward(10), new BoosterReward(BoosterKind.Experience, 24), new BoosterReward(BoosterKind.Coins, 24)]),
                    new("season_ticket", SeasonTexts.Ticket, "crown", 199, [new VipTicketReward()]),
                    new("no_ads", new("No more ads", "بلا إعلانات"), "ad", 799, [new NoAdsReward()]) { ProductType = ProductType.NonConsumable },
                ],
            },
            new(new("Coins", "عملات"), "coin")
            {
                LocalItems = [new("coins_small", 5, 1000), new("coins_medium", 14, 3000), new("coins_large", 40, 9500)],
            },
            new(new("Gems", "جواهر"), "gem")
            {
                Items =
                [
                    new("gems_20", new("A few gems", "بضع جواهر"), "gem", 99, [new GemsReward(20)]),
                    new("gems_50", new("A handful", "حفنة جواهر"), "gem", 199, [new GemsReward(50)]),
                    new(GemPack, new("A whole bag", "كيس كامل"), "bag", 499, [new GemsReward(120)]) { SalePercent = 20 },
                ],
            },
            new(new("Boosters", "معززات"), "nitro")
            {
                IsNew = true,
                Items =
                [
                    new("booster_coins", new("Golden hours", "ساعات ذهبية"), "coins", 49, [new BoosterReward(BoosterKind.Coins, 4)]),
                    new("booster_xp", new("Quick learner", "سريع التعلم"), "xp", 49, [new BoosterReward(BoosterKind.Experience, 4)]),
                ],
            },
            new(new("Cars", "سيارات"), "car")
            {
                IsNew = true,
                Items =
                [
                    new(CarOffer, Cars.Pepper.Title, "car", 399, [new CarReward(Cars.Pepper)]) { ProductType = ProductType.NonConsumable },
                    new("car_pearl", Cars.Pearl.Title, "car", 599, [new CarReward(Cars.Pearl)]) { ProductType = ProductType.NonConsumable },
                    new("car_mirage", Cars.Mirage.Title, "car", 999, [new CarReward(Cars.Mirage)]) { ProductType = ProductType.NonConsumable },
                ],
            },
        ],
    };
}
