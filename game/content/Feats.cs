/*
 * Builds the list of achievements from three layers: shared reward tiers at the top, the drift
 * achievements as a list of their own, and the full list, which splices the drift ones in. Entries
 * are made by Feat, which puts the goal into MaxValue and the statistic to be counted into Counts.
 * Static initializers run from top to bottom, so the tiers must stand above Drifting, and Drifting
 * above List; in another order a tier would still be null when an entry reads it.
 */
using Game.Progression;

namespace Game.Content;

/// <summary>What there is to be proud of, from the first afternoon to the hundredth.</summary>
public static class Feats
{
    /// <summary>
    /// Five tiers from 1,000 to 20,000 coins, the odd ones with a booster on top. The tier goes by
    /// how hard a feat is and not by the number in its id: drift_2 pays Fourth, house_1 pays Third.
    /// Achievements of one tier hold the same list object, so a change to a tier reaches all of
    /// them.
    /// </summary>
    private static readonly IReadOnlyList<Reward>
        First = [new CoinsReward(1000), new BoosterReward(BoosterKind.Coins, 2)],
        Second = [new CoinsReward(2500)],
        Third = [new CoinsReward(5000), new BoosterReward(BoosterKind.Experience, 2)],
        Fourth = [new CoinsReward(10000)],
        Fifth = [new CoinsReward(20000), new BoosterReward(BoosterKind.Coins, 2)];

    /// <summary>Seconds spent sideways.</summary>
    public static IReadOnlyList<Achievement> Drifting { get; } =
    [
        Feat("drift_1", "Sideways", "بالعرض", "Drift for 3 minutes in total", "انجرف بالسيارة 3 دقائق في المجموع", "drift", 180, First) with { IsTime = true },
        Feat("drift_2", "Where tyres go to die", "مقبرة الإطارات", "Drift for 10 minutes in total", "انجرف بالسيارة 10 دقائق في المجموع", "drift", 600, Fourth) with { IsTime = true },
    ];

    /// <summary>
    /// The goal stands both as a number and inside the English and Arabic texts, so break_3 needs
    /// 1500 changed in three places. Units follow the statistic: drive_1 counts minutes and has 30
    /// for half an hour, while the drift goals are seconds, 180 for 3 minutes. The drift entries
    /// are the same objects as in Drifting, and sit here without a Statistic.
    /// </summary>
    public static AchievementsContainerSO List { get; } = new()
    {
        Achievements =
        [
            Feat("taxi_1", "Follow that car", "اتبع تلك السيارة", "Finish 10 taxi rides", "أنجز 10 رحلات تاكسي", "taxi", 10, First, Statistic.TaxiRides),
            Feat("taxi_2", "Knows every corner", "يعرف كل زاوية", "Finish 30 taxi rides", "أنجز 30 رحلة تاكسي", "taxi", 30, Third, Statistic.TaxiRides),
            Feat("taxi_3", "The town's chauffeur", "سائق البلدة", "Finish 75 taxi rides", "أنجز 75 رحلة تاكسي", "taxi", 75, Fifth, Statistic.TaxiRides),
            Feat("pizza_1", "Still warm", "ما زالت ساخنة", "Deliver pizza 10 times", "أوصل البيتزا 10 مرات", "pizza", 10, First, Statistic.Pizzas),
            Feat("pizza_2", "Extra cheese", "جبن إضافي", "Deliver pizza 40 times", "أوصل البيتزا 40 مرة", "pizza", 40, Fourth, Statistic.Pizzas),
            Feat("chicken_1", "Who let them out?", "من أطلقها؟", "Bring runaway chickens back 5 times", "أعد الدجاج الهارب 5 مرات", "chicken", 5, First, Statistic.ChickenJobs),
            Feat("chicken_2", "Feathers everywhere", "ريش في كل مكان", "Bring runaway chickens back 15 times", "أعد الدجاج الهارب 15 مرة", "chicken", 15, Fourth, Statistic.ChickenJobs),
            Feat("escape_1", "Around the corner", "خلف الزاوية", "Shake off the police 5 times", "تخلّص من الشرطة 5 مرات", "police_car", 5, First, Statistic.PoliceEscapes),
            Feat("escape_2", "Smoke without fire", "دخان بلا نار", "Shake off the police 15 times", "تخلّص من الشرطة 15 مرة", "police_star", 15, Fourth, Statistic.PoliceEscapes),
            Feat("paint_1", "It was always blue", "كانت زرقاء دائمًا", "Have a car painted", "اطلِ سيارة", "spray", 1, Second, Statistic.PaintJobs),
            Feat("paint_2", "All the colours", "كل الألوان", "Have cars painted 10 times", "اطلِ السيارات 10 مرات", "palette", 10, Third, Statistic.PaintJobs),
            Feat("break_1", "Oops", "عفوًا", "Break 200 things", "اكسر 200 شيء", "barrel", 200, First, Statistic.ThingsBroken),
            Feat("break_2", "The town needs a carpenter", "البلدة تحتاج إلى نجار", "Break 600 things", "اكسر 600 شيء", "barrel", 600, Fourth, Statistic.ThingsBroken),
            Feat("break_3", "Insurance won't pay", "التأمين لن يدفع", "Break 1,500 things", "اكسر 1,500 شيء", "barrel", 1500, Fifth, Statistic.ThingsBroken),
            .. Drifting,
            Feat("desert_1", "Sand in the shoes", "رمل في الحذاء", "Visit the desert", "زُر الصحراء", "compass", 1, Second, Statistic.DesertVisits),
            Feat("industry_1", "Rust and roses", "صدأ وورود", "Visit the harbour", "زُر الميناء", "wrench", 1, Second, Statistic.IndustrialVisits),
            Feat("cars_1", "One for every mood", "واحدة لكل مزاج", "Own 3 cars", "امتلك 3 سيارات", "car", 3, Third, Statistic.CarsOwned),
            Feat("cars_2", "Where did I park?", "أين ركنت؟", "Own 8 cars", "امتلك 8 سيارات", "garage", 8, Fifth, Statistic.CarsOwned),
            Feat("house_1", "Four walls", "أربعة جدران", "Own a house", "امتلك بيتًا", "house", 1, Third, Statistic.HousesOwned),
            Feat("house_2", "Half the street", "نصف الشارع", "Own 4 houses", "امتلك 4 بيوت", "house", 4, Fifth, Statistic.HousesOwned),
            Feat("level_1", "People greet you", "الناس يحيّونك", "Reach level 5", "ابلغ المستوى 5", "xp", 5, Third, Statistic.Level),
            Feat("level_2", "They've named a street after you", "شارع باسمك", "Reach level 20", "ابلغ المستوى 20", "crown", 20, Fifth, Statistic.Level),
            Feat("drive_1", "Sunday driver", "سائق يوم العطلة", "Drive for 30 minutes", "قُد لمدة 30 دقيقة", "steering", 30, Second, Statistic.MinutesDriven),
            Feat("walk_1", "Good for the heart", "مفيد للقلب", "Walk for 20 minutes", "امشِ لمدة 20 دقيقة", "run", 20, Second, Statistic.MinutesWalked),
        ],
    };

    /// <summary>
    /// Without counts the achievement's Counts stays null, as with the drift ones, whose progress
    /// then can't come from a Statistic named here. A "with" on the result, as in Drifting, makes a
    /// shallow copy: IsTime is set on the copy, and the reward list is still the shared one.
    /// </summary>
    private static Achievement Feat(string id, string title, string titleArabic, string what, string whatArabic, string icon, float goal, IReadOnlyList<Reward> rewards, Statistic? counts = null) =>
        new(id, new(title, titleArabic), new(what, whatArabic), icon, rewards) { MaxValue = goal, Counts = counts };
}
