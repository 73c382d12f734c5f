/*
 * Pairs each label with the input actions that belong to it, in three lists: on foot, in town and
 * at the wheel. The lists hold actions and not key names, so the keys themselves have to be looked
 * up from the actions. Some labels are borrowed from other text classes, such as
 * EnergyTexts.NewStrength, and new wording there changes this list too. The private labels must
 * stay above the lists, since static fields are initialised from top to bottom.
 */
using Engine.Input;
using static Game.PlayerActions;

namespace Game.Content;

/// <summary>The list of keys as the options show it. Keys are not mirrored: read from the right, the last comes first, and so do the words.</summary>
public static class ControlTexts
{
    /// <summary>
    /// Where a label names several keys, its Arabic words run in the opposite order to the English.
    /// RingText reads "punch, guard" in English but guard, then punch in Arabic, while its actions
    /// are [Punch, Guard] for both. CameraText and PaintGunText follow the same rule, so reordering
    /// their actions means reordering both languages.
    /// </summary>
    private static readonly StringLocalized
        WalkText = new("Walk", "المشي"), JumpText = new("Jump", "القفز"), DashText = new("Dash", "الاندفاع"), FallFlatText = new("Drop down, dive", "الارتماء أرضًا"),
        InteractText = new("Get in, say yes, catch", "الركوب، القبول، الإمساك"), RefuseText = new("Say no", "الرفض"),
        ThrottleText = new("Accelerate", "زيادة السرعة"), SteerText = new("Steer", "التوجيه"), BrakeText = new("Brake, reverse", "الفرملة والرجوع"),
        HandbrakeText = new("Handbrake", "فرملة اليد"), BoostText = new("Boost", "النيترو"), HornText = new("Horn", "البوق"),
        LightsText = new("Lights", "الأضواء"), IndicatorsText = new("Indicators", "الإشارات"),
        GearsText = new("Change gear", "تبديل السرعات"), IgnitionText = new("Engine on/off", "تشغيل المحرك وإيقافه"),
        RadioText = new("Radio", "الراديو"), CameraText = new("Camera, look back", "النظر خلفًا، الكاميرا"), ResetText = new("Flip car upright", "تصحيح الانقلاب"),
        PauseText = new("Pause", "استراحة"),
        PointerText = new("Show the pointer (hold)", "إظهار المؤشر (بالضغط المستمر)"), NewsText = new("What's new", "ما الجديد"), SlingshotText = new("Slingshot", "المقلاع"),
        GiftsText = new("Daily gifts", "الهدايا اليومية"), FeatsText = new("Feats", "الإنجازات"),
        PlacesText = new("Places and my cars", "الأماكن وسياراتي"), MapText = new("Map", "الخريطة"), ClaimText = new("Show goal, collect reward", "إظهار الهدف، استلام المكافأة"),
        DoubleText = new("Double the reward", "مضاعفة المكافأة"),
        RingText = new("Boxing: punch, guard", "الملاكمة: دفاع، لكم"),
        PaintGunText = new("Paint gun: shoot, refill", "مسدس الطلاء: تعبئة، إطلاق");

    /// <summary>
    /// Nothing here ties a title to its list but the name, so a further list needs its title added
    /// by hand.
    /// </summary>
    public static readonly StringLocalized OnFootTitle = new("On foot", "على الأقدام"), AtTheWheelTitle = new("At the wheel", "خلف المقود"), InTownTitle = new("In town", "في البلدة");

    /// <summary>
    /// The order within a row counts as well as that of the rows: walking goes up, across negative,
    /// down, across positive. InteractText names three uses of the single Interact action.
    /// </summary>
    public static readonly (StringLocalized Text, InputAction[] Actions)[] OnFoot =
    [
        (WalkText, [Move.Up.Positive, Move.Across.Negative, Move.Up.Negative, Move.Across.Positive]),
        (JumpText, [Jump]),
        (DashText, [Dash]),
        (FallFlatText, [FallFlat]),
        (InteractText, [Interact]),
        (RefuseText, [CloseCard]),
        (SlingshotText, [Slingshot]),
        (RingText, [Punch, PlayerActions.Guard]),
        (PaintGunText, [PaintGun, Reload]),
        (EnergyTexts.NewStrength, [Refresh]),
        (PauseText, [Pause]),
        (PointerText, [FreePointer]),
    ];

    /// <summary>What opens something.</summary>
    public static readonly (StringLocalized Text, InputAction[] Actions)[] InTown =
    [
        (MapText, [Map]),
        (MinigameTexts.All, [PlayerActions.Minigames]),
        (PlacesText, [Places]),
        (NewsText, [News]),
        (ClaimText, [Claim]),
        (DoubleText, [ClaimDouble]),
        (TipTexts.Answer, [Reply]),
        (RaceTexts.LineUp, [StartRace]),
        (TankTexts.Gun, [TankGun]),
        (StoreTexts.Store, [PlayerActions.Store]),
        (SeasonTexts.Title, [PlayerActions.Season]),
        (GiftsText, [Gifts]),
        (FeatsText, [PlayerActions.Feats]),
    ];

    /// <summary>
    /// Steering is one axis with two ends, so its row takes the negative and the positive action.
    /// The indicators' row also holds the hazard lights, though the label doesn't say so.
    /// </summary>
    public static readonly (StringLocalized Text, InputAction[] Actions)[] AtTheWheel =
    [
        (ThrottleText, [Throttle]),
        (BrakeText, [Brake]),
        (SteerText, [Steering.Negative, Steering.Positive]),
        (HandbrakeText, [Handbrake]),
        (BoostText, [Boost]),
        (HornText, [Horn]),
        (LightsText, [HeadLights]),
        (IndicatorsText, [IndicateLeft, IndicateRight, HazardLights]),
        (GearsText, [GearDown, GearUp]),
        (IgnitionText, [Ignition]),
        (RadioText, [Radio]),
        (CameraText, [CarCamera, LookBack]),
        (ResetText, [ResetCar]),
    ];
}
