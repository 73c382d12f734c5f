/*
 * Builds the six delivery missions, a new object at each call. Each sets its pay, its kinds of
 * places for pick-up and drop-off, and how many may run at once in an area. DeliveryItemPrefabs
 * holds functions and not finished items: Customer and Goods each return a function that makes a
 * new DeliveryItem when it is given a spot. A count left out is not the same as 0, since it keeps
 * the default of DeliveryMissionSettings.
 */
using Engine.Animation;
using Game.Missions;
using Game.Progression;
using Game.World;

namespace Game.Content;

/// <summary>The jobs that take a person or goods by car from one place to another. How long one may take is reckoned by <see cref="GratificationController"/>.</summary>
public static class Deliveries
{
    /// <summary>
    /// Made once and shared: Baker sends the goods of both pizza missions. Looks and voice are
    /// chosen separately, so Docker looks like the mechanic and speaks with the guard's voice.
    /// GoldenGuest has an outfit of his own instead of one from People.
    /// </summary>
    private static readonly Townsperson
        Baker = new(People.Baker, Sounds.BakerVoice), Confectioner = new(People.Aunt, Sounds.AuntVoice), Docker = new(People.Mechanic, Sounds.GuardVoice),
        GoldenGuest = new(new Outfit("head_fisher", "hair_pressed", ("costume_robe", "ui_gold"), ("hat_headscarf", "limewash"), "boots_sandals"), Sounds.CaptainVoice);

    /// <summary>
    /// Read when a mission is built, so a later change to Balance reaches only missions made after
    /// it.
    /// </summary>
    private static ResourcesContainerAsset Pay => Economy.Balance;

    /// <summary>
    /// Select runs Customer once for each townsperson, which yields one function apiece. No
    /// passenger exists until one of those functions is called with a spot.
    /// </summary>
    public static Mission_Taxi Taxi() => new()
    {
        Name = nameof(Taxi), Icon = "taxi", Title = JobTexts.Taxi, Order = JobTexts.TaxiOrder,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = Pay.taxiMissionMinCoinsRewards, CoinsMax = Pay.taxiMissionMaxCoinsRewards,
            ExperienceMin = Pay.taxiMissionMinExpRewards, ExperienceMax = Pay.taxiMissionMaxExpRewards,
            DeliveryItemPrefabs = [.. Townsperson.All.Select(Customer)],
            PickupLocations = new() { Places = PlaceKind.TaxiCustomer }, DropoffLocations = new() { Places = PlaceKind.TaxiDestination },
            ConcurrentInstancesCountVillage = 4, ConcurrentInstancesCountDesert = 3, ConcurrentInstancesCountIndustrial = 3,
        },
    };

    /// <summary>
    /// Three boxes go in one delivery. The explicit 0 keeps this job out of the industrial area.
    /// </summary>
    public static Mission_Pizza Pizza() => new()
    {
        Name = nameof(Pizza), Icon = "pizza", Colour = "terracotta", Title = JobTexts.Pizza, Order = JobTexts.PizzaOrder,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = Pay.pizzaMissionMinCoinsRewards, CoinsMax = Pay.pizzaMissionMaxCoinsRewards,
            ExperienceMin = Pay.pizzaMissionMinExpRewards, ExperienceMax = Pay.pizzaMissionMaxExpRewards,
            DeliveryItemPrefabs = [Goods("pizza_box", 3, 0.2f, Baker, GoodsTalk.Pizza)],
            PickupLocations = new() { Places = PlaceKind.FoodPickUp }, DropoffLocations = new() { Places = PlaceKind.FoodDropOff },
            ConcurrentInstancesCountVillage = 3, ConcurrentInstancesCountDesert = 2, ConcurrentInstancesCountIndustrial = 0,
        },
    };

    /// <summary>
    /// The pay is written here and not in Economy, so tuning Balance leaves this job as it is. Only
    /// the village has a count of its own; the other two areas keep the default.
    /// </summary>
    public static Mission_Gatayef Sweets() => new()
    {
        Name = nameof(Sweets), Icon = "sweets", Colour = "bougainvillea", Title = JobTexts.Sweets, Order = JobTexts.SweetsOrder,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = 200, CoinsMax = 600, ExperienceMin = 15, ExperienceMax = 98,
            DeliveryItemPrefabs = [Goods("sweets_box", 2, 0.4f, Confectioner, GoodsTalk.Sweets)],
            PickupLocations = new() { Places = PlaceKind.SweetsPickUp }, DropoffLocations = new() { Places = PlaceKind.SweetsDropOff },
            ConcurrentInstancesCountVillage = 2,
        },
    };

    /// <summary>
    /// Paid from the pizza figures, 300 to 500 coins, so a change to those moves this job and
    /// GoldenPizza too. It runs in the industrial area alone, and it is the only job here that sets
    /// its own Thanks and LateThanks.
    /// </summary>
    public static Mission_Chemical Barrels() => new()
    {
        Name = nameof(Barrels), Icon = "barrel", Colour = "palm", Title = JobTexts.Barrels, Order = JobTexts.BarrelOrder, Thanks = GoodsTalk.ReceivedBarrel, LateThanks = GoodsTalk.ReceivedBarrelLate, Feature = Features.ChemicalDelivery.ID,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = Pay.pizzaMissionMinCoinsRewards, CoinsMax = Pay.pizzaMissionMaxCoinsRewards,
            ExperienceMin = Pay.pizzaMissionMinExpRewards, ExperienceMax = Pay.pizzaMissionMaxExpRewards,
            DeliveryItemPrefabs = [Goods("barrel_chemical", 1, 0, Docker, GoodsTalk.Barrels)],
            PickupLocations = new() { Places = PlaceKind.BarrelPickUp }, DropoffLocations = new() { Places = PlaceKind.BarrelDropOff },
            ConcurrentInstancesCountVillage = 0, ConcurrentInstancesCountDesert = 0, ConcurrentInstancesCountIndustrial = 3,
        },
    };

    /// <summary>
    /// GoldenGuest is the only passenger, where Taxi draws on all townspeople. Pay is written here,
    /// 2 to 5 gems included, and all three areas keep their default counts.
    /// </summary>
    public static Mission_GoldenTaxi GoldenTaxi() => new()
    {
        Name = nameof(GoldenTaxi), Icon = "crown", Title = JobTexts.GoldenTaxi, Order = JobTexts.TaxiOrder, Offer = JobTexts.GoldenTaxiOffer, Feature = Features.GoldenTaxi.ID,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = 400, CoinsMax = 1200, ExperienceMin = 30, ExperienceMax = 150, GemsMin = 2, GemsMax = 5,
            DeliveryItemPrefabs = [Customer(GoldenGuest)],
            PickupLocations = new() { Places = PlaceKind.GoldenCustomer }, DropoffLocations = new() { Places = PlaceKind.GoldenDestination },
        },
    };

    /// <summary>
    /// Coins and experience are the same as for Pizza; the gain lies in the 2 to 4 gems. It carries
    /// one box instead of three.
    /// </summary>
    public static Mission_GoldenPizza GoldenPizza() => new()
    {
        Name = nameof(GoldenPizza), Icon = "pizza_golden", Title = JobTexts.GoldenPizza, Order = JobTexts.PizzaOrder, Offer = JobTexts.GoldenPizzaOffer, Feature = Features.GoldenPizza.ID,
        MissionSettings = new DeliveryMissionSettings
        {
            CoinsMin = Pay.pizzaMissionMinCoinsRewards, CoinsMax = Pay.pizzaMissionMaxCoinsRewards,
            ExperienceMin = Pay.pizzaMissionMinExpRewards, ExperienceMax = Pay.pizzaMissionMaxExpRewards,
            GemsMin = 2, GemsMax = 4,
            DeliveryItemPrefabs = [Goods("pizza_box", 1, 0, Baker, GoodsTalk.GoldenPizza)],
            PickupLocations = new() { Places = PlaceKind.GoldenFoodPickUp }, DropoffLocations = new() { Places = PlaceKind.GoldenFoodDropOff },
            ConcurrentInstancesCountIndustrial = 0,
        },
    };

    /// <summary>
    /// Binds the passenger now and the place later, so one function can serve many spots and makes
    /// a separate item for each.
    /// </summary>
    private static Func<Orientation, DeliveryItem> Customer(Townsperson who) => spot => new DeliveryItem_Taxi { Who = who, PickUpOrientation = spot };

    /// <summary>
    /// Works like Customer, with model, count, thickness, sender and words fixed in advance. Pizza
    /// passes 3 and 0.2, sweets 2 and 0.4; the jobs with a single piece pass 0 as thickness.
    /// </summary>
    private static Func<Orientation, DeliveryItem> Goods(string model, int count, float thickness, Townsperson sender, IReadOnlyList<StringLocalized> words) =>
        spot => new DeliveryItem_Goods { Model = model, Count = count, Thickness = thickness, Who = sender, Words = words, PickUpOrientation = spot };
}
