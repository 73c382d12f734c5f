/*
 * Two state graphs, one for the aliens and one for the chickens they throw.
 */
using Engine.Animation;
using static Engine.Animation.Condition;

namespace Game.Content;

/// <summary>How the visitors and their chickens move.</summary>
public static class AlienMovements
{
    /// <summary>
    /// Speed switches between Idle and Run at 0.2, and a throw ends in Idle. Fall and Knocked have
    /// no transition out here.
    /// </summary>
    public static readonly AnimatorGraph Alien = new(new AnimatorLayer("Body",
        new("Idle", "idle", new Transition("Run", Above("Speed", 0.2f))),
        new("Run", "run", new Transition("Idle", Below("Speed", 0.2f))) { FeetFollow = "Speed" },
        new("Fall", "run"),
        new("ThrowChicken", "throw", new Transition("Idle") { After = 1 }),
        new("Knocked", "knocked")));

    /// <summary>
    /// No transitions, so the state must be chosen from outside.
    /// </summary>
    public static readonly AnimatorGraph Chicken = new(new AnimatorLayer("Body", new("Carried", "carried"), new("Flap", "flap"), new("Run", "run")));
}
