using Engine.Input;
using Game.Foundation;
using static Game.PlayerActions;

namespace Game.Content;

/// <summary>The list of keys as the options show it.</summary>
public static class ControlTexts
{
    private static readonly StringLocalized
        WalkText = new("Walk", "المشي"), JumpText = new("Jump", "القفز"), DashText = new("Dash", "الاندفاع"),
        InteractText = new("Get in, talk, take", "اركب، تحدث، خذ"),
        ThrottleText = new("Drive", "القيادة"), SteerText = new("Steer", "التوجيه"), BrakeText = new("Brake, reverse", "الفرملة والرجوع"),
        HandbrakeText = new("Handbrake", "فرملة اليد"), BoostText = new("Boost", "الدفعة"), HornText = new("Horn", "البوق"),
        LightsText = new("Lights", "الأضواء"),
        RadioText = new("Radio", "الراديو"), CameraText = new("Car camera", "كاميرا السيارة"), ResetText = new("Put car upright", "إعادة السيارة"),
        PauseText = new("Pause", "استراحة"),
        PointerText = new("Free the pointer", "تحرير المؤشر"), NewsText = new("What's new", "الجديد"), SlingshotText = new("Slingshot", "المقلاع"),
        ClaimText = new("Take a reward", "خذ المكافأة");

    /// <summary>On foot on one side, at the wheel on the other.</summary>
    public static readonly (StringLocalized Text, InputAction[] Actions)[] All =
    [
        (WalkText, [Move.Up.Positive, Move.Across.Negative, Move.Up.Negative, Move.Across.Positive]),
        (ThrottleText, [Throttle]),
        (JumpText, [Jump]), (BrakeText, [Brake]),
        (DashText, [Dash]), (SteerText, [Steering.Negative, Steering.Positive]),
        (InteractText, [Interact]), (HandbrakeText, [Handbrake]),
        (PauseText, [Pause]), (BoostText, [Boost]),
        (PointerText, [FreePointer]), (HornText, [Horn]),
        (RadioText, [Radio]), (LightsText, [HeadLights]),
        (CameraText, [CarCamera]), (ResetText, [ResetCar]),
        (NewsText, [News]), (SlingshotText, [Slingshot]),
        (ClaimText, [Claim]),
    ];
}
