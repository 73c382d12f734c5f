/*
 * Defines the cars as fixed designs, each built once when the class is first used and then handed
 * out by its property. CarMarkets decides where a car is sold and CarsToOwn lists those the player
 * can own, so a new design here reaches neither until it is added there. The text given to the
 * constructor is shared by several cars and can't tell them apart; the property does. Whatever a
 * design leaves out, such as Drive or Paint, keeps the default of CarDesign.
 */
using Game.Vehicles;

namespace Game.Content;

/// <summary>Every car on the road. The six numbers are top speed, acceleration, handling, drift, boost and weight, from 0 to 6: see <see cref="CarBalance"/>.</summary>
public static class Cars
{
    /// <summary>
    /// Reads as speed 3, acceleration 3, handling 6, drift 3, boost 3 and weight 0, so it steers at
    /// the top of the scale and stands at its light end. Its paint, ui_gold, is not on
    /// CarPaints.Shelf.
    /// </summary>
    public static CarDesign Minnow { get; } = new("hatchback")
    {
        Title = new("Minnow", "سمكة"), PriceCoins = 5500, Stats = new(3, 3, 6, 3, 3, 0), Drive = WheelType.FWD,
        Engine = Sounds.SmallEngine, SpringFrequency = 2, Paint = "ui_gold",
    };

    /// <summary>
    /// The car the player begins with, by CarsToOwn.DefaultCar. It has a price but stands in none
    /// of the lists of CarMarkets.
    /// </summary>
    public static CarDesign Corniche { get; } = new("saloon")
    {
        Title = new("Corniche", "كورنيش"), PriceCoins = 3000, Stats = new(2, 2, 3, 2, 2, 2), Drive = WheelType.FWD,
        Engine = Sounds.SaloonEngine,
    };

    /// <summary>
    /// Shares its body with Pearl and Lantern, and has the lowest stats of the three apart from an
    /// equal weight.
    /// </summary>
    public static CarDesign Sultana { get; } = new("classic")
    {
        Title = new("Sultana", "سلطانة"), PriceCoins = 9000, Stats = new(2, 2, 1, 4, 1, 3),
        Engine = Sounds.ClassicEngine, Horn = Sounds.HornTune, SpringFrequency = 1.35f,
    };

    /// <summary>
    /// Nomad is the stronger car on this body, for three times the price.
    /// </summary>
    public static CarDesign Porter { get; } = new("pickup")
    {
        Title = new("Porter", "حمّال"), PriceCoins = 6000, Stats = new(2, 3, 2, 3, 2, 4),
        Engine = Sounds.DieselEngine, SpringFrequency = 1.7f,
    };

    public static CarDesign DuneFox { get; } = new("offroader")
    {
        Title = new("Dune Fox", "ثعلب الكثبان"), PriceCoins = 20000, Stats = new(2, 4, 3, 3, 3, 4), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, SpringFrequency = 1.45f,
    };

    /// <summary>
    /// Sirocco uses the same body and beats it by one point in speed, acceleration, handling and
    /// boost.
    /// </summary>
    public static CarDesign Thunder { get; } = new("muscle")
    {
        Title = new("Thunder", "رعد"), PriceCoins = 50000, Stats = new(4, 5, 2, 6, 4, 3),
        Engine = Sounds.ClassicEngine, HasTwinExhaust = true, SpringFrequency = 1.7f,
    };

    /// <summary>
    /// Parade has this body too, with one point more in acceleration, drift and boost, but is not
    /// for sale.
    /// </summary>
    public static CarDesign Falcon { get; } = new("sports")
    {
        Title = new("Falcon", "صقر"), PriceCoins = 90000, Stats = new(5, 4, 5, 4, 4, 1),
        Engine = Sounds.SportEngine, HasTwinExhaust = true, SpringFrequency = 2.2f,
    };

    /// <summary>
    /// The dearest car here. Its weight is only 2 because that stat is no merit: a higher number
    /// moves the car towards the heavy end of CarBalance.
    /// </summary>
    public static CarDesign Mirage { get; } = new("supercar")
    {
        Title = new("Mirage", "سراب"), PriceCoins = 250000, Stats = new(6, 6, 6, 5, 6, 2), Drive = WheelType.AWD,
        Engine = Sounds.SportEngine, HasTwinExhaust = true, SpringFrequency = 2.5f,
    };

    /// <summary>
    /// The empty shelf leaves the paint shops nothing to offer, so the car keeps the colours of its
    /// service. Patrol, Bus and Titan do the same.
    /// </summary>
    public static CarDesign Taxi { get; } = new("taxi")
    {
        Shelf = CarPaints.None,
        Title = new("Town Taxi", "تاكسي البلدة"), PriceCoins = 8000, Stats = new(3, 3, 4, 3, 2, 2),
        Engine = Sounds.SaloonEngine,
    };

    public static CarDesign Patrol { get; } = new("police")
    {
        Shelf = CarPaints.None,
        Title = new("Patrol", "دورية"), PriceCoins = 60000, Stats = new(4, 4, 4, 3, 4, 3),
        Engine = Sounds.SaloonEngine, SpringFrequency = 2,
    };

    public static CarDesign Camel { get; } = new("van")
    {
        Title = new("Camel", "جمل"), PriceCoins = 5000, Stats = new(1, 2, 1, 1, 1, 5), Drive = WheelType.FWD,
        Engine = Sounds.DieselEngine, SpringFrequency = 1.5f,
    };

    /// <summary>
    /// The cheapest car here and the only one with ForACard set. Even so, its 2500 coins are more
    /// than the 1350 a player starts with in Economy.
    /// </summary>
    public static CarDesign Errand { get; } = new("delivery")
    {
        Title = new("Errand", "مشوار"), PriceCoins = 2500, ForACard = true, Stats = new(0, 1, 4, 2, 1, 0),
        Engine = Sounds.SmallEngine, SpringFrequency = 1.8f,
    };

    /// <summary>
    /// IsHeavy is set by hand and doesn't follow from the weight stat or the horn: Barnacle has
    /// weight 5 and the same horn without it.
    /// </summary>
    public static CarDesign Bus { get; } = new("bus")
    {
        Shelf = CarPaints.None,
        Title = new("Line 7", "خط 7"), PriceCoins = 25000, Stats = new(0, 3, 0, 1, 1, 6),
        Engine = Sounds.DieselEngine, Horn = Sounds.HornTruck, IsHeavy = true, SpringFrequency = 1.5f,
    };

    public static CarDesign Titan { get; } = new("lorry")
    {
        Shelf = CarPaints.None,
        Title = new("Titan", "عملاق"), PriceCoins = 30000, Stats = new(0, 3, 0, 0, 2, 6), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, Horn = Sounds.HornTruck, IsHeavy = true, SpringFrequency = 1.6f,
    };

    /// <summary>
    /// Minnow's body with one point more in acceleration and in boost.
    /// </summary>
    public static CarDesign Pepper { get; } = new("hatchback")
    {
        Title = new("Pepper", "فلفلة"), PriceCoins = 14000, Stats = new(3, 4, 6, 3, 4, 0), Drive = WheelType.FWD,
        Engine = Sounds.SmallEngine, SpringFrequency = 2.3f, Paint = "ui_danger",
    };

    /// <summary>
    /// Dearer than Lantern, the hidden car on the same body, though Lantern equals or beats it in
    /// every stat.
    /// </summary>
    public static CarDesign Pearl { get; } = new("classic")
    {
        Title = new("Pearl", "لؤلؤة"), PriceCoins = 24000, Stats = new(4, 3, 3, 5, 2, 3),
        Engine = Sounds.ClassicEngine, Horn = Sounds.HornTune, SpringFrequency = 1.5f, Paint = "limewash",
    };

    public static CarDesign Nomad { get; } = new("pickup")
    {
        Title = new("Nomad", "رحّال"), PriceCoins = 18000, Stats = new(3, 4, 3, 4, 4, 4), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, SpringFrequency = 1.55f, Paint = "rust",
    };

    // These five stand hidden in the city. Each is the best of its kind, for a player who finds it.
    public static CarDesign Lantern { get; } = new("classic")
    {
        Title = new("Lantern", "فانوس"), PriceCoins = 20000, Stats = new(4, 4, 4, 6, 3, 3),
        Engine = Sounds.ClassicEngine, Horn = Sounds.HornTune, HasTwinExhaust = true, SpringFrequency = 1.6f, Paint = "ui_gold",
    };

    /// <summary>
    /// Keeps the weight of Camel, the other van, and is better in the other five stats.
    /// </summary>
    public static CarDesign Barnacle { get; } = new("van")
    {
        Title = new("Barnacle", "محارة"), PriceCoins = 12000, Stats = new(3, 4, 3, 2, 4, 5), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, Horn = Sounds.HornTruck, SpringFrequency = 1.7f, Paint = "sea_deep",
    };

    /// <summary>
    /// Its weight of 3 against DuneFox's 4 makes it the lighter of the two offroaders.
    /// </summary>
    public static CarDesign Scorpion { get; } = new("offroader")
    {
        Title = new("Scorpion", "عقرب"), PriceCoins = 40000, Stats = new(3, 5, 5, 4, 5, 3), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, HasTwinExhaust = true, SpringFrequency = 1.6f, Paint = "black",
    };

    public static CarDesign Sirocco { get; } = new("muscle")
    {
        Title = new("Sirocco", "ريح الخماسين"), PriceCoins = 65000, Stats = new(5, 6, 3, 6, 5, 3),
        Engine = Sounds.ClassicEngine, HasTwinExhaust = true, SpringFrequency = 1.8f, Paint = "terracotta",
    };

    /// <summary>
    /// Far quicker than Errand on the same body: speed 3 against 0 and acceleration 5 against 1, at
    /// equal weight.
    /// </summary>
    public static CarDesign Saffron { get; } = new("delivery")
    {
        Title = new("Saffron", "زعفران"), PriceCoins = 12000, Stats = new(3, 5, 6, 4, 4, 0), Drive = WheelType.FWD,
        Engine = Sounds.SmallEngine, SpringFrequency = 2.2f, Paint = "ui_primary",
    };

    /// <summary>For a player who has raised all flags; not to be bought.</summary>
    public static CarDesign Parade { get; } = new("sports")
    {
        Title = new("Parade", "موكب"), PriceCoins = 60000, Stats = new(5, 5, 5, 5, 5, 1),
        Engine = Sounds.SportEngine, Horn = Sounds.HornTune, HasTwinExhaust = true, SpringFrequency = 2.2f, Paint = "palm",
    };
}
