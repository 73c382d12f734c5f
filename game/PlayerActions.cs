using Engine.Input;
using static Engine.Input.Control;

namespace Game;

/// <summary>Everything that a player can do, with the keys and buttons that do it.</summary>
public static class PlayerActions
{
    private static InputHub Hub => GameWindow.Input;

    public static InputStick Move { get; } = new(
        new InputAxis(Hub.Action("left", A, Left, PadLeftStickLeft), Hub.Action("right", D, Right, PadLeftStickRight)),
        new InputAxis(Hub.Action("back", S, Down, PadLeftStickDown), Hub.Action("forward", W, Up, PadLeftStickUp)));

    /// <summary>Turns the view, for those who have no mouse in their hand.</summary>
    public static InputStick Look { get; } = new(
        new InputAxis(Hub.Action("look left", PadRightStickLeft), Hub.Action("look right", PadRightStickRight)),
        new InputAxis(Hub.Action("look down", PadRightStickDown), Hub.Action("look up", PadRightStickUp)));

    public static InputAction Jump { get; } = Hub.Action("jump", Space, PadSouth);
    public static InputAction Dash { get; } = Hub.Action("dash", LeftShift, PadEast);
    /// <summary>Throws himself to the ground; running, he dives ahead.</summary>
    public static InputAction FallFlat { get; } = Hub.Action("fall flat", C, PadLeft);
    public static InputAction Slingshot { get; } = Hub.Action("slingshot", MouseRight, Q, PadLeftTrigger);

    /// <summary>Lets fly whatever he aims with.</summary>
    public static InputAction Fire { get; } = Hub.Action("fire", MouseLeft, PadRightTrigger);
    /// <summary>In the ring. Held, it gathers strength.</summary>
    public static InputAction Punch { get; } = Hub.Action("punch", MouseLeft, Space, PadRightTrigger, PadSouth);
    public static InputAction Guard { get; } = Hub.Action("guard", MouseRight, LeftShift, PadLeftTrigger, PadEast);
    public static InputAction Reload { get; } = Hub.Action("reload", R, PadWest);

    /// <summary>Fires a tank's gun. Its driver has both triggers on the pedals.</summary>
    public static InputAction TankGun { get; } = Hub.Action("tank gun", MouseLeft, LeftControl, PadRightShoulder);

    /// <summary>Gets into and out of cars, and says yes to what is offered in the street.</summary>
    public static InputAction Interact { get; } = Hub.Action("interact", E, F, PadNorth);

    public static InputAxis Steering { get; } = new(Hub.Action("steer left", A, Left, PadLeftStickLeft), Hub.Action("steer right", D, Right, PadLeftStickRight));
    public static InputAction Throttle { get; } = Hub.Action("throttle", W, Up, PadRightTrigger);
    public static InputAction Brake { get; } = Hub.Action("brake", S, Down, PadLeftTrigger);
    public static InputAction Handbrake { get; } = Hub.Action("handbrake", Space, PadSouth);
    public static InputAction Boost { get; } = Hub.Action("boost", LeftShift, PadEast);
    public static InputAction Horn { get; } = Hub.Action("horn", H, PadLeftStickPress);
    public static InputAction HeadLights { get; } = Hub.Action("head lights", L);
    public static InputAction IndicateLeft { get; } = Hub.Action("indicate left", Z);
    public static InputAction IndicateRight { get; } = Hub.Action("indicate right", X);
    public static InputAction HazardLights { get; } = Hub.Action("hazard lights", Y);
    public static InputAction Ignition { get; } = Hub.Action("ignition", O);
    /// <summary>For those who like to choose; the gearbox goes on by itself soon after.</summary>
    public static InputAction GearDown { get; } = Hub.Action("gear down", Comma, PadLeftShoulder);
    public static InputAction GearUp { get; } = Hub.Action("gear up", Period, PadRightShoulder);
    public static InputAction Radio { get; } = Hub.Action("radio", R, PadRight);
    public static InputAction ResetCar { get; } = Hub.Action("reset car", Backspace, PadDown);
    public static InputAction CarCamera { get; } = Hub.Action("car camera", C, PadLeft);
    public static InputAction LookBack { get; } = Hub.Action("look back", V, PadRightStickPress);

    /// <summary>Says yes at the wheel, where the other key would get out.</summary>
    public static InputAction StartRace { get; } = Hub.Action("start race", Enter, PadWest);

    public static InputAction Map { get; } = Hub.Action("map", M, PadSelect);
    public static InputAction MapChoose { get; } = Hub.Action("map choose", Enter, Space, PadSouth);
    public static InputAction MapThen { get; } = Hub.Action("map then", E, PadNorth);
    public static InputAction MapStop { get; } = Hub.Action("map stop", Backspace, PadWest);
    public static InputAxis MapZoom { get; } = new(Hub.Action("map farther", Minus, PadLeftTrigger), Hub.Action("map nearer", Control.Equals, PadRightTrigger));
    public static InputAction Places { get; } = Hub.Action("places", Tab, PadUp);
    /// <summary>Takes the reward for what was done; before that, leads to where it can be done.</summary>
    public static InputAction Claim { get; } = Hub.Action("claim", T, PadRightShoulder);
    public static InputAction ClaimDouble { get; } = Hub.Action("claim double", Digit2, PadLeftShoulder);
    /// <summary>Answers a townsperson who gives a hint.</summary>
    public static InputAction Reply { get; } = Hub.Action("reply", Enter, PadWest);
    public static InputAction Gifts { get; } = Hub.Action("gifts", G);
    public static InputAction Feats { get; } = Hub.Action("feats", J);
    public static InputAction Season { get; } = Hub.Action("season", U);
    public static InputAction Store { get; } = Hub.Action("store", K);
    public static InputAction Minigames { get; } = Hub.Action("minigames", B);
    /// <summary>For a player who is worn out, and so on foot.</summary>
    public static InputAction Refresh { get; } = Hub.Action("refresh", I, PadDown);
    public static InputAction News { get; } = Hub.Action("news", N);
    public static InputAction Pause { get; } = Hub.Action("pause", Escape, P, PadStart);

    /// <summary>While held, the mouse pointer is free for the buttons on the screen.</summary>
    public static InputAction FreePointer { get; } = Hub.Action("free pointer", LeftAlt);

    /// <summary>For developers.</summary>
    public static InputAction DebugPages { get; } = Hub.Action("debug pages", F3);

    /// <summary>How far the player turns the view, by mouse, finger or stick: in screen widths, so that a window's size does not change the feel.</summary>
    public static Vector2 LookAround(float seconds)
    {
        const float stickWidthsASecond = 0.8f;
        var tilt = Look.Value * (stickWidthsASecond * seconds);
        return Hub.Look / MathF.Max(1, GameWindow.Width) + tilt with { Y = -tilt.Y };
    }
}
