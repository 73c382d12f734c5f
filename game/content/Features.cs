/*
 * Declares one object for each optional part of the game, made once when the class is first used,
 * so that all users share it. An entry has an ID, a name and, where it has a panel, a picture with
 * a title and a description in English and Arabic. The entries of the minigames take their Feature
 * from here, with separate objects for the plain and the golden version. Two entries carry levels
 * at which an area opens, and the car rewards at the end read a table that must be initialized
 * before them.
 */
using Game.Progression;
using Game.Services;

namespace Game.Content;

/// <summary>
/// The optional parts of the game. Those with a panel are announced to the player as what is new, from the day on which they can be played. A part
/// that no remote value switches is on: the switches are in FeaturesScene.
/// </summary>
public static class Features
{
    /// <summary>
    /// Neither overrideValues nor active is set, so both keep the defaults of FeatureElementSO. The
    /// same goes for the other entries that don't mention them.
    /// </summary>
    public static FeatureElementSO FTUE { get; } = new() { ID = "io.korvane.FTUE", featureName = "First steps" };
    /// <summary>
    /// From here to Tank, overrideValues and active are set together. Such an entry states its own
    /// value, where the others leave it to the defaults.
    /// </summary>
    public static FeatureElementSO Achievements { get; } = new() { ID = "io.korvane.Achievements", featureName = "Achievements", overrideValues = true, active = true };
    public static FeatureElementSO DailyRewards { get; } = new() { ID = "io.korvane.DailyRewards", featureName = "Daily rewards", overrideValues = true, active = true };
    public static FeatureElementSO HiddenCars { get; } = new() { ID = "io.korvane.HiddenCars", featureName = "Hidden cars", overrideValues = true, active = true };
    public static FeatureElementSO StealCars { get; } = new() { ID = "io.korvane.StealCars", featureName = "Stealing cars", overrideValues = true, active = true };
    public static FeatureElementSO Tank { get; } = new() { ID = "io.korvane.tank", featureName = "Tank in the city", overrideValues = true, active = true };
    /// <summary>
    /// With useFeaturePanel on, the picture, the title and the description belong together; the
    /// entries with a panel fill in all three. The camel is in the picture because the text ends
    /// with camels, so exchange them together.
    /// </summary>
    public static FeatureElementSO EnergySystem { get; } = new()
    {
        ID = "io.korvane.energySystem", featureName = "Energy", useFeaturePanel = true, featureImage = [new("desert/camel_standing")],
        featureTitleLocal = new("A long day makes you tired", "اليوم الطويل متعب"),
        featureDescriptionLocal = new("Town life takes it out of you. Sleep puts it back while you're away. Camels know why they never hurry.",
            "حياة البلدة تأخذ من قوتك، والنوم يعيدها وأنت غائب. الجمال تعرف لماذا لا تستعجل."),
    };
    public static FeatureElementSO ScoringSystem { get; } = new()
    {
        ID = "io.korvane.scoringsystem", featureName = "Driving score", useFeaturePanel = true, featureImage = [new("vehicles/muscle")],
        featureTitleLocal = new("Points for bad driving", "نقاط على القيادة المجنونة"),
        featureDescriptionLocal = new("Drifts, spins and near misses add up while you keep going. A wall takes it all back.", "الانجراف والدوران والنجاة بأعجوبة تجمع لك النقاط ما دمت تواصل. والجدار يأخذها كلها."),
    };
    public static FeatureElementSO AudioAds { get; } = new() { ID = "io.korvane.audioAds", featureName = "Sponsors on the radio" };
    public static FeatureElementSO CarsRewards { get; } = new() { ID = "io.korvane.carsRewards", featureName = "Cars as rewards" };
    /// <summary>
    /// Sets active but leaves overrideValues at its default, unlike the entries from Achievements
    /// to Tank.
    /// </summary>
    public static FeatureElementSO IAP { get; } = new() { ID = "io.korvane.IAP", featureName = "Store", active = true };
    public static FeatureElementSO ChemicalDelivery { get; } = new() { ID = "io.korvane.chemicalDeliveryMission", featureName = "Barrel delivery" };

    /// <summary>
    /// The description gives numbers, five courses and three rivals, in both languages. It is plain
    /// text and doesn't follow the races when they change.
    /// </summary>
    public static FeatureElementSO RacingMission { get; } = new()
    {
        ID = "io.korvane.racingMission", featureName = "Street races", useFeaturePanel = true, featureImage = [new("vehicles/sports")],
        featureTitleLocal = new("Street races", "سباقات الشوارع"),
        featureDescriptionLocal = new("Five courses, three rivals, and one of them cheats on the bends. Look for the chequered flag.",
            "خمسة مسارات وثلاثة منافسين، وأحدهم يغش في المنعطفات. ابحث عن علم السباق."),
    };

    /// <summary>
    /// The picture is made of two models, the left and the right glove, with mirrored second values
    /// of -0.16 and 0.16. The right one writes out its arguments by position up to the last, so a
    /// change to the order of those parameters would shift its values without a word.
    /// </summary>
    public static FeatureElementSO BoxingMinigame { get; } = new()
    {
        ID = "io.korvane.boxingMinigame", featureName = "Boxing", useFeaturePanel = true, featureImage = [new("goods/boxing_glove_l", -0.16f), new("goods/boxing_glove_r", 0.16f, 0, 0, 0, 1, "container_blue")],
        featureTitleLocal = new("The boxing gym is open", "افتُتح نادي الملاكمة"),
        featureDescriptionLocal = new("Gloves on, chin down. The coach says you have talent. He says that to everyone.",
            "البس القفازات واحمِ ذقنك. المدرب يقول إنك موهوب، وهو يقولها للجميع."),
    };

    /// <summary>
    /// Belongs to the plain entry into the tank arena. The golden entry leads to the same scene but
    /// asks GoldenTankWars, so the two can be switched apart.
    /// </summary>
    public static FeatureElementSO TankWarsMission { get; } = new()
    {
        ID = "io.korvane.tankWarsMission", featureName = "Tank wars", useFeaturePanel = true, featureImage = [new("vehicles/tank", Paint: "palm")],
        featureTitleLocal = new("Tank wars", "حرب الدبابات"),
        featureDescriptionLocal = new("Parking is easy when everything around you is flat. Find the arena in town.",
            "ركن الدبابة سهل حين يصبح كل ما حولك مسطحًا. ابحث عن الساحة في البلدة."),
    };

    public static FeatureElementSO DriftMission { get; } = new()
    {
        ID = "io.korvane.driftMission", featureName = "Drift circuit", useFeaturePanel = true, featureImage = [new("vehicles/muscle", Paint: "ui_primary")],
        featureTitleLocal = new("Drift circuit", "حلبة الانجراف"),
        featureDescriptionLocal = new("Go sideways for points. Your tyres will never forgive you, but the crowd will love you.",
            "انجرف بالعرض واجمع النقاط. لن تسامحك الإطارات، لكن الجمهور سيحبك."),
    };

    /// <summary>
    /// The ID and the property say TPS, the player reads "Paintball". MinigameEntries.TPSMission
    /// points here, and there is no golden counterpart.
    /// </summary>
    public static FeatureElementSO TPSMinigame { get; } = new()
    {
        ID = "io.korvane.TPSMinigame", featureName = "Paintball", useFeaturePanel = true, featureImage = [new("goods/paintball_gun", Paint: "ui_primary")],
        featureTitleLocal = new("Paintball yard", "ساحة كرات الطلاء"),
        featureDescriptionLocal = new("Wear something you don't like. It won't stay that colour.",
            "البس ما لا تحبه، فلن يبقى على لونه."),
    };

    public static FeatureElementSO AlienMission { get; } = new()
    {
        ID = "io.korvane.alienMission", featureName = "Alien hunt", useFeaturePanel = true, featureImage = [new("goods/pizza")],
        featureTitleLocal = new("Lights over the desert", "أضواء فوق الصحراء"),
        featureDescriptionLocal = new("They came for the pizza. Don't eat anything you find lying around.",
            "جاؤوا من أجل البيتزا. لا تأكل ما تجده ملقى في العراء."),
    };

    /// <summary>
    /// The capital K in this ID, and in that of MiniGamesQuickAccess, is part of the string: a
    /// comparison that minds case won't match it with "io.korvane".
    /// </summary>
    public static FeatureElementSO OrvelPass { get; } = new()
    {
        ID = "io.Korvane.OrvelPass", featureName = "Season pass", useFeaturePanel = true, featureImage = [new("goods/treasure_chest")],
        featureTitleLocal = new("Season pass", "بطاقة الموسم"),
        featureDescriptionLocal = new("Play as you always do, and collect a gift at every step.",
            "العب كعادتك، واستلم هدية مع كل خطوة."),
    };

    public static FeatureElementSO MiniGamesQuickAccess { get; } = new() { ID = "io.Korvane.MiniGamesQuickAccess", featureName = "Minigames in the menu" };

    /// <summary>
    /// The golden variants have no panel, so they need neither picture nor texts. A variant has an
    /// ID of its own and doesn't inherit anything from its plain counterpart.
    /// </summary>
    public static FeatureElementSO GoldenTaxi { get; } = new() { ID = "io.korvane.goldenTaxiMission", featureName = "Golden taxi" };
    public static FeatureElementSO GoldenPizza { get; } = new() { ID = "io.korvane.goldenPizzaMission", featureName = "Golden pizza" };
    public static FeatureElementSO GoldenChicken { get; } = new() { ID = "io.korvane.goldenChickenMission", featureName = "Golden chickens" };
    /// <summary>
    /// Read by the golden entry into the boxing gym, as GoldenTankWars and GoldenDrift are by
    /// theirs.
    /// </summary>
    public static FeatureElementSO GoldenBoxing { get; } = new() { ID = "io.korvane.goldenBoxingMission", featureName = "Golden Boxing Mission" };
    public static FeatureElementSO GoldenTankWars { get; } = new() { ID = "io.korvane.goldenTankWarsMission", featureName = "Golden Tank Wars" };
    public static FeatureElementSO GoldenDrift { get; } = new() { ID = "io.korvane.goldenDriftMission", featureName = "Golden Drift Mission" };

    /// <summary>
    /// The ID comes from the class itself instead of being written out here, so whoever looks the
    /// balance up by BalanceId uses the same string.
    /// </summary>
    public static GameBalanceFeatureElementSO GameBalance { get; } = new() { ID = GameBalanceFeatureElementSO.BalanceId, featureName = "Balance", overrideValues = true, active = true };

    // The level at which each part of the map opens.
    public static DesertLevelUnlockFeatureElementSO DesertLevel { get; } = new()
    {
        ID = "io.korvane.desertlevel", featureName = "Desert", AreasLevel = [new("Desert Area - D", 3)],
    };

    /// <summary>
    /// An area is paired by its name with a level: this one with 5, the desert with 3. The name is
    /// a plain string, so a renamed area needs the same change here.
    /// </summary>
    public static IndustrialLevelUnlockFeatureElementSO IndustrialLevel { get; } = new()
    {
        ID = "io.korvane.industrialLevel", featureName = "Industrial area", AreasLevel = [new("Industrial Area - C", 5)],
    };

    /// <summary>
    /// Level to car: 4, 7, 9, 11 and 14 bring one, the levels between bring none. Sand Flea at 4
    /// follows the desert, which opens at 3, so moving one means looking at the other. The table
    /// must stay above LevelingCarsRewards, which reads it while it is being initialized and would
    /// otherwise keep a null.
    /// </summary>
    public static ReawrdedCarsHolderSO RewardedCars { get; } = new()
    {
        RewardedCarsWithRequiredLevels = new() { [4] = "sandflea", [7] = "admiral", [9] = "comet", [11] = "oryx", [14] = "simoom" },
    };

    /// <summary>
    /// Holds the table above by reference. The title names level 4, the lowest key in that table,
    /// and the picture shows an offroader in terracotta, the model and paint of GiftCars.SandFlea.
    /// If the first car or its level changes, the title in both languages and the picture have to
    /// follow.
    /// </summary>
    public static LevelingCarRewardsElementSO LevelingCarsRewards { get; } = new()
    {
        ID = "io.korvane.levelingCarsRewards", featureName = "A car for a level", reawrdedCarsHolderSO = RewardedCars,
        useFeaturePanel = true, featureImage = [new("vehicles/offroader", Paint: "terracotta")],
        featureTitleLocal = new("A car at level 4", "سيارة عند المستوى الرابع"),
        featureDescriptionLocal = new("Some levels come with a car. We'll show you where it's parked.",
            "بعض المستويات تأتي معها سيارة، وسنريك أين رُكنت."),
    };
}
