using Engine.Input;
using static Game.PlayerActions;

namespace Game.Content;

/// <summary>The list of keys as the options show it.</summary>
public static class ControlTexts
{
    private static readonly StringLocalized
        WalkText = new("Walk", "المشي"), JumpText = new("Jump", "القفز"), DashText = new("Dash", "الاندفاع"), FallFlatText = new("Fall flat", "الارتماء أرضًا"),
        InteractText = new("Get in, talk, take", "اركب، تحدث، خذ"),
        ThrottleText = new("Drive", "القيادة"), SteerText = new("Steer", "التوجيه"), BrakeText = new("Brake, reverse", "الفرملة والرجوع"),
        HandbrakeText = new("Handbrake", "فرملة اليد"), BoostText = new("Boost", "الدفعة"), HornText = new("Horn", "البوق"),
        LightsText = new("Lights", "الأضواء"), IndicatorsText = new("Indicators", "الإشارات"), HazardText = new("Hazard lights", "أضواء التحذير"),
        GearsText = new("Gears by hand", "الغيارات يدويًا"), IgnitionText = new("Engine on, off", "تشغيل المحرك"),
        RadioText = new("Radio", "الراديو"), CameraText = new("Car camera", "كاميرا السيارة"), ResetText = new("Put car upright", "إعادة السيارة"),
        PauseText = new("Pause", "استراحة"),
        PointerText = new("Free the pointer", "تحرير المؤشر"), NewsText = new("What's new", "الجديد"), SlingshotText = new("Slingshot", "المقلاع"),
        GiftsText = new("Daily gift", "الهدية اليومية"), FeatsText = new("Feats", "الإنجازات"),
        PlacesText = new("Places, my cars", "الأماكن وسياراتي"), MapText = new("Map", "الخريطة"), ClaimText = new("Way to the goal, reward", "الطريق إلى الهدف، المكافأة"),
        PaintGunText = new("Paint gun: shoot, refill", "مسدس الطلاء: إطلاق وتعبئة");

    public static readonly StringLocalized OnFootTitle = new("On foot", "سيرًا"), AtTheWheelTitle = new("At the wheel", "خلف المقود"), InTownTitle = new("In town", "في البلدة");

    public static readonly (StringLocalized Text, InputAction[] Actions)[] OnFoot =
    [
        (WalkText, [Move.Up.Positive, Move.Across.Negative, Move.Up.Negative, Move.Across.Positive]),
        (JumpText, [Jump]),
        (DashText, [Dash]),
        (FallFlatText, [FallFlat]),
        (InteractText, [Interact]),
        (SlingshotText, [Slingshot]),
        (PaintGunText, [Fire, Reload]),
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
        (TipTexts.Answer, [Reply]),
        (StoreTexts.Store, [PlayerActions.Store]),
        (SeasonTexts.Title, [PlayerActions.Season]),
        (GiftsText, [Gifts]),
        (FeatsText, [PlayerActions.Feats]),
    ];

    public static readonly (StringLocalized Text, InputAction[] Actions)[] AtTheWheel =
    [
        (ThrottleText, [Throttle]),
        (BrakeText, [Brake]),
        (SteerText, [Steering.Negative, Steering.Positive]),
        (HandbrakeText, [Handbrake]),
        (BoostText, [Boost]),
        (HornText, [Horn]),
        (LightsText, [HeadLights]),
        (IndicatorsText, [IndicateLeft, IndicateRight]),
        (HazardText, [HazardLights]),
        (GearsText, [GearDown, GearUp]),
        (IgnitionText, [Ignition]),
        (RaceTexts.LineUp, [StartRace]),
        (RadioText, [Radio]),
        (CameraText, [CarCamera]),
        (ResetText, [ResetCar]),
        (TankTexts.Gun, [TankGun]),
    ];
}
