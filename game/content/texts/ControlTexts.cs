using Engine.Input;
using Game.Foundation;
using static Game.PlayerActions;

namespace Game.Content;

/// <summary>The list of keys as the options show it.</summary>
public static class ControlTexts
{
    private static readonly StringLocalized
        WalkText = new("Walk", "المشي"), JumpText = new("Jump", "القفز"), DashText = new("Dash", "الاندفاع"),
        SlingshotText = new("Slingshot", "المقلاع"), InteractText = new("Get in, talk, take", "اركب، تحدث، خذ"),
        ThrottleText = new("Drive", "القيادة"), SteerText = new("Steer", "التوجيه"), BrakeText = new("Brake, reverse", "الفرملة والرجوع"),
        HandbrakeText = new("Handbrake", "فرملة اليد"), BoostText = new("Boost", "الدفعة"), HornText = new("Horn", "البوق"),
        RadioText = new("Radio", "الراديو"), CameraText = new("Car camera", "كاميرا السيارة"), ResetText = new("Put car upright", "إعادة السيارة"),
        MapText = new("Map", "الخريطة"), PhoneText = new("Phone", "الهاتف"), PauseText = new("Pause", "استراحة"),
        PointerText = new("Free the pointer", "تحرير المؤشر");

    public static readonly (StringLocalized Text, InputAction[] Actions)[] All =
    [
        (WalkText, [Move.Up.Positive, Move.Across.Negative, Move.Up.Negative, Move.Across.Positive]),
        (ThrottleText, [Throttle]),
        (JumpText, [Jump]), (BrakeText, [Brake]),
        (DashText, [Dash]), (SteerText, [Steering.Negative, Steering.Positive]),
        (InteractText, [Interact]), (HandbrakeText, [Handbrake]),
        (SlingshotText, [Slingshot]), (BoostText, [Boost]),
        (MapText, [Map]), (HornText, [Horn]),
        (PhoneText, [Phone]), (RadioText, [Radio]),
        (PauseText, [Pause]), (CameraText, [CarCamera]),
        (PointerText, [FreePointer]), (ResetText, [ResetCar]),
    ];
}
