/*
 * Holds the advertising cards as ready-made data: for each business a name, a slogan and a reply
 * in English and Arabic, a colour, and a small stage of models. Each card is built once, when the
 * class is first used, and is read through its own property. The class keeps no list of them, so a
 * new card is seen only once other code names it. Colours and models are given as strings, which
 * the compiler can't check: a misspelt one shows up only when the game runs.
 */
using Game.Ads;

namespace Game.Content;

/// <summary>The businesses that pay for cards, and how rarely they may show them.</summary>
public static class Sponsors
{
    /// <summary>
    /// Nothing is set here, so the holder starts with whatever its own type lays down. To change
    /// how cards are spaced for the whole game, begin there.
    /// </summary>
    public static AdUnitsHolder AdUnits { get; } = new();

    /// <summary>
    /// Slogan and Reply belong together: the reply carries on the joke of the slogan, in both
    /// languages. Change one and the other three texts need a look.
    /// </summary>
    public static Sponsor Pizza { get; } = new()
    {
        Brand = new("Abu Nakhla Pizza", "بيتزا أبو نخلة"), Colour = "terracotta",
        Slogan = new("Hot at your door in thirty minutes, or your neighbour eats it.", "ساخنة عند بابك خلال ثلاثين دقيقة، وإلا أكلها جارك."),
        Reply = new("Your neighbour has just ordered.", "جارك طلب للتو."),
        Stage = [new("goods/pizza")],
    };

    public static Sponsor Sweets { get; } = new()
    {
        Brand = new("Umm Salim's Sweets", "حلويات أم سالم"), Colour = "bougainvillea",
        Slogan = new("Sugar free? Of course. The sugar costs nothing.", "بلا سكر؟ بل السكر عندنا بلا مقابل."),
        Reply = new("She says you look thin.", "تقول إنك نحفت كثيرًا."),
        Stage = [new("goods/sweets_box")],
    };

    public static Sponsor UsedCars { get; } = new()
    {
        Brand = new("Rashid & Sons, Used Cars", "راشد وأولاده للسيارات المستعملة"), Colour = "steel_dark",
        Slogan = new("One careful owner. And then Rashid's sons.", "مالك واحد حريص، ثم أولاد راشد."),
        Reply = new("The fourth door is extra.", "الباب الرابع بسعر إضافي."),
        Stage = [new("goods/wreck")],
    };

    /// <summary>
    /// The hatchback names only TurnDegrees, so its place stays at the default. The first two cones
    /// have 0 as their second number, the third has 1.42 and hardly leaves the middle: its place
    /// depends on the car's shape, so check it if the model changes.
    /// </summary>
    public static Sponsor DrivingSchool { get; } = new()
    {
        Brand = new("Crooked Cone Driving School", "مدرسة المخروط المائل للقيادة"), Colour = "teal",
        Slogan = new("Our pupils have never missed a cone.", "تلاميذنا لم يخطئوا مخروطًا واحدًا."),
        Reply = new("Lesson two is the brake.", "الدرس الثاني: المكابح."),
        Stage =
        [
            new("vehicles/hatchback", TurnDegrees: 25), new("goods/traffic_cone", -1.7f, 0, -1.9f), new("goods/traffic_cone", 1.9f, 0, -1.6f, 40),
            new("goods/traffic_cone", 0.2f, 1.42f, 0.3f, 10),
        ],
    };

    public static Sponsor BoatTrips { get; } = new()
    {
        Brand = new("Blue Dhow Boat Trips", "رحلات البوم الأزرق"), Colour = "sea_deep",
        Slogan = new("See the town from the side that has no traffic.", "شاهد البلدة من الجهة التي بلا ازدحام."),
        Reply = new("Bring a towel. No reason.", "أحضر منشفة. بلا سبب."),
        Stage = [new("harbour/dhow")],
    };

    public static Sponsor ChickenHotel { get; } = new()
    {
        Brand = new("Hotel Layla, for Chickens", "فندق ليلى للدجاج"), Colour = "palm_dark",
        Slogan = new("Full board, fresh straw, and nobody asks about the eggs.", "إقامة كاملة وقش طازج، ولا أحد يسأل عن البيض."),
        Reply = new("Nobody checks out through the kitchen.", "لا أحد يغادر عن طريق المطبخ."),
        Stage = [new("goods/chicken_cage")],
    };

    public static Sponsor Fuel { get; } = new()
    {
        Brand = new("Hammoudi Fuel", "وقود حمودي"), Colour = "container_blue",
        Slogan = new("Your tank is half full. We're optimists, too.", "خزانك نصف ممتلئ، ونحن متفائلون أيضًا."),
        Reply = new("Coffee is free. The cup is not.", "القهوة مجانية، أما الفنجان فلا."),
        Stage = [new("goods/gas_pump")],
    };

    /// <summary>
    /// Two models share this stage, moved to opposite sides of the middle: the palm by 0.6 and 0.8,
    /// the camel by -0.9 and -0.6.
    /// </summary>
    public static Sponsor Shade { get; } = new()
    {
        Brand = new("Palm Tree Rentals", "تأجير النخيل"), Colour = "sand_dark",
        Slogan = new("Shade by the hour. We bring the ladder.", "ظل بالساعة، والسلم علينا."),
        Reply = new("Half price at night.", "نصف السعر ليلًا."),
        Stage = [new("plants/palm_1", 0.6f, 0, 0.8f), new("desert/camel_resting", -0.9f, 0, -0.6f, 70)],
    };
}
