using Engine.Animation;
using static Engine.Animation.Condition;

namespace Game.Content;

/// <summary>How chickens and visitors from above move.</summary>
public static class CritterMovements
{
    public static readonly AnimatorGraph Alien = new(new AnimatorLayer("Body",
        new("Idle", "idle", new Transition("Run", Above("Speed", 0.2f))),
        new("Run", "run", new Transition("Idle", Below("Speed", 0.2f))) { FeetFollow = "Speed" },
        new("Fall", "run"),
        new("ThrowChicken", "throw", new Transition("Idle") { After = 1 })));

    /// <summary>Set outright: a chicken doesn't think about what comes next.</summary>
    public static readonly AnimatorGraph Chicken = new(new AnimatorLayer("Body",
        new AnimatorState("Idle", "idle"), new("Walk", "walk"), new("Run", "run"), new("Carried", "carried"), new("Flap", "flap"), new("Knocked", "knocked")));
}
