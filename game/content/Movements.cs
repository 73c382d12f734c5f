/*
 * Defines the animation graphs of the hero, townsfolk, stall people, guests, officers, paintball
 * shooters and boxers. A graph has layers of named states, and transitions lead from state to
 * state by conditions on parameters such as "Speed", by triggers, or after a while. States, clips
 * and parameters are tied together by plain strings, so a renamed state must be renamed in every
 * transition that leads to it. Shared pieces stand above the graphs that use them, because static
 * fields are initialized from top to bottom and a later piece would still be null.
 */
using Engine.Animation;
using static Engine.Animation.Condition;

namespace Game.Content;

/// <summary>How people go from one movement to the next.</summary>
public static class Movements
{
    /// <summary>
    /// Blends neighbouring clips by speed: 2.8 lies midway between walk at 1.6 and jog at 4. The
    /// hero's top speed on foot, 8 in HeroSettings, lies two thirds of the way from jog to run. The
    /// numbers should match the pace of the clips, or the feet slide.
    /// </summary>
    private static readonly BlendLine OnFoot = new("Speed", (1.6f, "walk"), (4, "jog"), (10, "run"), (14, "dash"));

    /// <summary>
    /// Spliced into Hero and Townsfolk. Getting in leads on to "In Car" and getting out to "Idle",
    /// so a graph that takes these states needs an "Idle" of its own. No transition leads to the
    /// four enter and leave states or to "Passenger"; they have to be started by name.
    /// </summary>
    private static readonly AnimatorState[] Seated =
    [
        new("In Car", new BlendLine("Steer", (-1, "drive_left"), (0, "drive"), (1, "drive_right"))),
        new("Passenger", "ride"),
        new("Enter Left", "enter_left", new Transition("In Car") { After = 1 }),
        new("Enter Right", "enter_right", new Transition("In Car") { After = 1 }),
        new("Leave Left", "leave_left", new Transition("Idle") { After = 1 }),
        new("Leave Right", "leave_right", new Transition("Idle") { After = 1 }),
    ];

    /// <summary>The second layer sways the tired or dizzy, the third lets the arms do something else while the legs walk.</summary>
    private static readonly AnimatorLayer Dizzy = new("Dizzy", new AnimatorState("Dizzy", "dizzy")) { Weight = 0 };
    /// <summary>
    /// Starts with weight 0, so the arms follow the body until someone raises it. The mask limits
    /// the layer to the spine and what hangs on it, which leaves the legs walking. The states have
    /// no transitions: whoever starts "Eat" must also end it or lower the weight.
    /// </summary>
    private static readonly AnimatorLayer Arms = new("Arms",
        new("Carry", "carry"), new("Wave", "wave"), new("Aim", "aim"), new("Aim Gun", "aim_gun"), new("Eat", "eat"), new("Throw", "throw"))
    {
        Weight = 0, Mask = ["spine"],
    };

    /// <summary>
    /// Kept apart from Mishaps because the dash, the jump, the air and the landing take this one
    /// alone: in mid-jump "Grounded" is false anyway, and the "Air" transition of Mishaps would cut
    /// the jump short.
    /// </summary>
    private static readonly Transition Floored = new("Fall Flat", If("FallFlat")) { Fade = 0.08f };

    /// <summary>What may happen to a person who stands or walks.</summary>
    private static readonly Transition[] Mishaps =
    [
        Floored,
        new("Fall", If("Falling")) { Fade = 0.1f },
        new("Knocked Out", If("IsKnockedOut")) { Fade = 0.06f },
        new("Air", Not("Grounded")) { Fade = 0.2f },
    ];

    /// <summary>Metres a second. Who is held up still creeps: he shall stand, not freeze in mid-stride.</summary>
    private const float Creeps = 0.35f, SetsOff = 0.45f;

    /// <summary>
    /// The way back to "Idle" lies at 0.35 and this one at 0.45. At a speed of 0.4 a person
    /// therefore stays in the state he is in, walking or standing, instead of flickering between
    /// the two.
    /// </summary>
    private static readonly Transition Off = new("Move", Above("Speed", SetsOff)) { Fade = 0.12f };

    /// <summary>Who lands running takes the blow in his stride; standing feet would slide.</summary>
    private static readonly Transition[] RunsOn =
    [
        new("Move", Above("Speed", 3)) { After = 0.06f, Fade = 0.16f },
        new("Move", Above("Speed", 0.5f)) { After = 0.25f, Fade = 0.2f },
    ];

    /// <summary>
    /// Left alone, he goes round from Idle through Look Around, Stretch, Stand Easy and Kick Pebble
    /// back to Idle. A jump runs from Jump to Air, then to Land once "Grounded" is true; if he
    /// sinks faster than 3 first, Come Down holds the landing clip still, with Speed 0, as a pose
    /// to fall in. "Falling" leads to Fall, and its end to Fall Flat. From there "GettingUp" brings
    /// him to his feet, or he lies until "FallFlat" is cleared. Conditions within one transition
    /// must all hold, as in Get Up to Move.
    /// </summary>
    public static readonly AnimatorGraph Hero = new(
        new AnimatorLayer("Body",
        [
            new("Idle", "idle", [.. Mishaps, Off, new("Look Around") { After = 1.5f, Fade = 0.4f }]),
            new("Look Around", "idle_look", [.. Mishaps, Off, new("Stretch") { After = 1, Fade = 0.4f }]),
            new("Stretch", "idle_stretch", [.. Mishaps, Off, new("Stand Easy") { After = 1, Fade = 0.6f }]),
            new("Stand Easy", "idle_left", [.. Mishaps, Off, new("Kick Pebble") { After = 3, Fade = 0.5f }]),
            new("Kick Pebble", "idle_kick", [.. Mishaps, Off, new("Idle") { After = 1, Fade = 0.3f }]),
            new("Move", OnFoot, [.. Mishaps, new("Idle", Below("Speed", Creeps)) { Fade = 0.2f }]) { FeetFollow = "Speed" },
            new("Dash", "dash", Floored, new("Move") { After = 2, Fade = 0.25f }) { FeetFollow = "Speed" },

            new("Jump", "jump", Floored, new("Air") { After = 1, Fade = 0.1f }),
            new("Air", "air", Floored, new("Land", If("Grounded")) { Fade = 0.06f }, new("Fall", If("Falling")), new("Come Down", Below("Rising", -3)) { Fade = 0.2f }),
            new("Come Down", "land", Floored, new("Land", If("Grounded")) { Fade = 0.06f }, new("Fall", If("Falling"))) { Speed = 0 },
            new("Land", "land", [Floored, .. RunsOn, new("Idle") { After = 1 }]),

            new("Fall", "fall", new Transition("Fall Flat", Not("Falling")) { Fade = 0.1f }),
            new("Leap", "leap", new Transition("Get Up", If("GettingUp"))),
            new("Fall Flat", "fall_flat", new("Get Up", If("GettingUp")), new("Lie") { After = 1 }),
            new("Lie", "lie", new("Get Up", If("GettingUp")), new("Idle", Not("FallFlat")) { After = 0.2f, Fade = 0.4f }),
            new("Get Up", "get_up", new("Idle") { After = 0.98f }, new("Move", Not("GettingUp"), Above("Speed", 0.5f))),
            new("Knocked Out", "knocked", new Transition("Get Up Back", If("GettingUp"))),
            new("Get Up Back", "get_up_back", new("Idle") { After = 0.98f }, new("Move", Not("GettingUp"), Above("Speed", 0.5f))),

            new("Slingshot", "aim", new Transition("Idle", Not("PullingSlingshot")) { After = 0.1f }),
            new("ConsumeFood", "eat"),
            new("Pick Up", "pick_up", new Transition("Idle") { After = 1 }),
            new("Throw", "throw", new Transition("Idle") { After = 1 }),
            new("Victory", "victory"),
            .. Seated,
        ])
        {
            // These start from whatever state the body is in, seated or knocked out included, so
            // the caller must set a trigger just when the movement makes sense. Slingshot is left
            // again when "PullingSlingshot" is false, so that flag has to be set along with its
            // trigger.
            FromAny =
            [
                new("Jump", On("Jump")) { Fade = 0.05f },
                new("Dash", On("Dash")) { Fade = 0.08f },
                new("Leap", On("Leap")) { Fade = 0.08f },
                new("Slingshot", On("SlingshotStartTrigger")),
            ],
        },
        Dizzy, Arms);

    /// <summary>
    /// Walks by "Speed", talks while "Talking"; triggers "Wave", "Point", "Shrug", "Laugh", "Leap", "Knock", "GetUp".
    /// </summary>
    public static readonly AnimatorGraph Townsfolk = new(
        new AnimatorLayer("Body",
        [
            new("Idle", "idle", Off, new("Talk", If("Talking")) { Fade = 0.25f }, new("Look Around") { After = 2, Fade = 0.4f }),
            new("Look Around", "idle_look", Off, new("Talk", If("Talking")) { Fade = 0.25f }, new("Idle") { After = 1, Fade = 0.4f }),
            new("Talk", "talk", Off, new("Idle", Not("Talking")) { Fade = 0.3f }),
            new("Move", OnFoot, new Transition("Idle", Below("Speed", Creeps)) { Fade = 0.2f }) { FeetFollow = "Speed" },
            new("Wave", "wave", new Transition("Idle") { After = 1 }),
            new("Point", "gesture_point", new Transition("Idle") { After = 1 }),
            new("Shrug", "gesture_shrug", new Transition("Idle") { After = 1 }),
            new("Laugh", "gesture_laugh", new Transition("Idle") { After = 1 }),
            new("Hands Up", "hands_up"),
            new("Leap", "leap", new Transition("Get Up") { After = 1.3f }) { Speed = 1.5f },
            new("Knocked", "knocked", new Transition("Get Up Back", On("GetUp"))),
            new("Get Up", "get_up", new Transition("Idle") { After = 0.98f }),
            new("Get Up Back", "get_up_back", new Transition("Idle") { After = 0.98f }),
            .. Seated,
        ])
        {
            // Gestures return to Idle by themselves. Someone who leaps also gets up by himself,
            // but someone knocked down stays in Knocked until "GetUp" is triggered. "Hands Up" has
            // neither a trigger nor a way out of its own: it is started by name and lasts until
            // another state is started or one of these triggers comes.
            FromAny =
            [
                new("Leap", On("Leap")) { Fade = 0.06f },
                new("Knocked", On("Knock")) { Fade = 0.06f },
                new("Wave", On("Wave")),
                new("Point", On("Point")),
                new("Shrug", On("Shrug")),
                new("Laugh", On("Laugh")),
            ],
        },
        Arms);

    /// <summary>What people do who stay where they are. Each state leads on by itself, and back.</summary>
    public static readonly AnimatorGraph Extras = new(
        new AnimatorLayer("Body",
            new("Sell", "idle", new Transition("Praise") { After = 1.3f, Fade = 0.4f }),
            new("Praise", "talk", new Transition("Beckon") { After = 1.5f, Fade = 0.3f }),
            new("Beckon", "wave", new Transition("Sell") { After = 1, Fade = 0.3f }),
            new("Choose", "idle_look", new Transition("Ask") { After = 1.5f, Fade = 0.4f }),
            new("Ask", "gesture_point", new Transition("Haggle") { After = 1, Fade = 0.3f }),
            new("Haggle", "talk", new Transition("Choose") { After = 1, Fade = 0.4f }),
            new("Wait", "idle_left", new Transition("Look Out") { After = 1.5f, Fade = 0.4f }),
            new("Look Out", "idle_look", new Transition("Wait") { After = 1, Fade = 0.4f }),
            new("Load", "pick_up", new Transition("Rise") { After = 1, Fade = 0.3f }),
            new("Rise", "idle", new Transition("Load") { After = 0.7f, Fade = 0.3f }),
            new("Rest", "ride"),
            new("Drive", "drive")));

    /// <summary>People who sit together, with their hands free.</summary>
    public static readonly AnimatorGraph Guests = new(
        new AnimatorLayer("Body", new AnimatorState("Rest", "ride")),
        new AnimatorLayer("Arms",
            new("Chat", "talk", new Transition("Listen") { After = 1.5f, Fade = 0.5f }),
            new("Listen", "ride", new Transition("Chat") { After = 2, Fade = 0.5f }),
            new("Dine", "eat", new Transition("Chew") { After = 1, Fade = 0.4f }),
            new("Chew", "ride", new Transition("Dine") { After = 1.5f, Fade = 0.4f })) { Mask = ["spine"] });

    /// <summary>Runs by "Speed"; triggers "Jump" and "KnockDown" put him on the ground, where he stays until "GettingUp".</summary>
    public static readonly AnimatorGraph Officer = new(
        new AnimatorLayer("Body",
        [
            new("Idle", "idle", Off),
            new("Move", OnFoot, new Transition("Idle", Below("Speed", Creeps)) { Fade = 0.2f }) { FeetFollow = "Speed" },
            new("Leap", "leap", new("Get Up", If("GettingUp")), new("Lie") { After = 1 }) { Speed = 1.4f },
            new("Fall Flat", "fall_flat", new("Get Up", If("GettingUp")), new("Lie") { After = 1 }),
            new("Lie", "lie", new Transition("Get Up", If("GettingUp"))),
            new("Get Up", "get_up", new Transition("Dizzy") { After = 0.98f }),
            new("Get Up Back", "get_up_back", new Transition("Dizzy") { After = 0.98f }),
            new("Dizzy", "dizzy", Off, new("Idle", Not("GettingUp")) { Fade = 0.4f }),
            new("Point", "gesture_point", new Transition("Idle") { After = 1 }),
        ])
        {
            // The trigger "Jump" leads to the state "Leap", so the names differ here. Both ways
            // end in Lie until "GettingUp" is true, then go through Get Up to Dizzy. He leaves
            // Dizzy by moving faster than 0.45 or, standing, when "GettingUp" is cleared; if it
            // stays set, a standing officer goes on swaying.
            FromAny =
            [
                new("Leap", On("Jump")) { Fade = 0.06f },
                new("Fall Flat", On("KnockDown")) { Fade = 0.06f },
            ],
        });

    /// <summary>
    /// The same as the last of Mishaps. The shooter can't take that whole list, because its other
    /// transitions lead to "Fall Flat" and "Knocked Out", which his graph doesn't have.
    /// </summary>
    private static readonly Transition InTheAir = new("Air", Not("Grounded")) { Fade = 0.2f };

    /// <summary>
    /// With a paint gun: the legs go by "FWD" and "RIGHT", in metres a second, while the layer "Arms" holds the gun.
    /// </summary>
    public static readonly AnimatorGraph Shooter = new(
        new AnimatorLayer("Body",
        [
            new("Idle", "idle", InTheAir, Off),
            new("Move", new BlendPlane("RIGHT", "FWD", (new(0, 4), "jog"), (new(0, -4), "jog_back"), (new(-4, 0), "jog_left"), (new(4, 0), "jog_right")),
                InTheAir, new("Idle", Below("Speed", Creeps)) { Fade = 0.15f }) { FeetFollow = "Speed" },
            new("Jump", "jump", new Transition("Air") { After = 1, Fade = 0.1f }),
            new("Air", "air", new Transition("Land", If("Grounded")) { Fade = 0.06f }),
            new("Land", "land", [.. RunsOn, new("Idle") { After = 1 }]),
            new("Dizzy", "dizzy"),
            new("InspectWeapon", "ready_gun"),
            new("Fall", "knocked"),
            new("Victory", "victory"),
        ])
        {
            // "Speed" decides whether he stands or moves, "RIGHT" and "FWD" in which direction the
            // legs go, so all three must be set: 4 and 4 blends the jog forward with the one to
            // the right. Dizzy, InspectWeapon, Fall and Victory have no transitions of their own
            // and are started by name, but a "Jump" still pulls him out of them.
            FromAny = [new("Jump", On("Jump")) { Fade = 0.05f }],
        },
        new AnimatorLayer("Arms", new("Aim Gun", "aim_gun"), new("Reload", "reload", new Transition("Aim Gun") { After = 0.98f })) { Weight = 0, Mask = ["spine"] });

    /// <summary>
    /// The smaller the value, the sooner the boxer is back on guard: 0.85 after punches, 0.9 after
    /// hits, 0.95 after getting up. It suits graphs with a state "Guard", which here is Boxer's.
    /// </summary>
    private static Transition BackToGuard(float after) => new("Guard") { After = after, Fade = 0.1f };

    /// <summary>Moves by "Speed" (negative is backwards); punches and hits are triggers; "Blocking" and "Charging" are held.</summary>
    public static readonly AnimatorGraph Boxer = new(
        new AnimatorLayer("Body",
        [
            new("Guard", "box_guard", new("Step", Above("Speed", 0.1f)), new("Step", Below("Speed", -0.1f)), new("Block", If("Blocking")) { Fade = 0.07f }, new("Charge", If("Charging"))),
            new("Step", "box_step", new("Guard", Above("Speed", -0.1f), Below("Speed", 0.1f)), new("Block", If("Blocking")) { Fade = 0.07f }, new("Charge", If("Charging"))) { FeetFollow = "Speed" },
            new("Block", "box_block", new Transition("Guard", Not("Blocking"))),
            new("Block Hit", "box_block_hit", new Transition("Block") { After = 0.9f }),
            new("Charge", "box_charge", new("Charged") { After = 1, Fade = 0.05f }, new("Guard", Not("Charging"))),
            new("Charged", "box_charging", new Transition("Guard", Not("Charging"))),
            new("Jab", "box_jab", BackToGuard(0.85f)),
            new("Cross", "box_cross", BackToGuard(0.85f)),
            new("Power", "box_power", BackToGuard(0.85f)),
            new("Hit", "box_hit", BackToGuard(0.9f)),
            new("Body Hit", "box_hit_body", BackToGuard(0.9f)),
            new("Knock Out", "box_knockout", new Transition("Get Up", On("GetUp"))),
            new("Get Up", "get_up_back", BackToGuard(0.95f)),
            new("Victory", "victory"),
        ])
        {
            // A blow may break off any movement, even another blow. That also holds for Knock Out,
            // so no "Hit" or "Jab" should be triggered while he is down, or he is on guard again
            // without "GetUp". Block Hit returns to Block, which goes on to Guard if "Blocking"
            // has ended meanwhile. Guard has two transitions to Step, one for each direction: -0.5
            // takes the backward one. Step returns when the speed lies between -0.1 and 0.1.
            FromAny =
            [
                new("Knock Out", On("KnockOut")) { Fade = 0.05f },
                new("Hit", On("Hit")) { Fade = 0.05f },
                new("Body Hit", On("BodyHit")) { Fade = 0.05f },
                new("Block Hit", On("BlockHit")) { Fade = 0.04f },
                new("Power", On("Power")) { Fade = 0.05f },
                new("Cross", On("Cross")) { Fade = 0.05f },
                new("Jab", On("Jab")) { Fade = 0.05f },
                new("Victory", On("Victory")) { Fade = 0.3f },
            ],
        });
}
