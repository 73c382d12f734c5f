using Engine.Input;
using Game.Menus;
using Game.Missions;
using Game.Navigation;
using Game.Racing;
using Game.Shooter;
using Game.TankWars;
using Game.Vehicles;
using static Engine.Input.Control;

namespace Game;

/// <summary>Everything that a player can do, with the keys and buttons that do it.</summary>
public static class PlayerActions
{
    /// <summary>Kilometres an hour below which nobody changes gear by hand: a gamepad's shoulders are free for other things then.</summary>
    private const float Crawling = 5;

    // A key that several would hear is meant for the first of these that is open. What belongs to none is heard everywhere.
    private static readonly InputPlace
        OnTheMap = Hub.Place(static () => GameWindow.Canvas.TopScreen is FullMapUIController),
        OnTheList = Hub.Place(static () => GameWindow.Canvas.TopScreen is QuickActionsScreen),
        AtACard = Hub.Place(static () => IsPlaying && StreetCard.IsShown),
        AtTankGun = Hub.Place(static () => IsPlaying && TankGunner.Current is not null),
        AtPaintGun = Hub.Place(static () => IsPlaying && TPSPlayerInputController.Current is not null),
        AtTheGears = Hub.Place(static () => IsPlaying && RaceCarPhysics.PlayerCar is { canControl: true, speed: > Crawling }),
        AtTheWheel = Hub.Place(static () => IsPlaying && RaceCarPhysics.PlayerCar is { canControl: true }),
        AtAStart = Hub.Place(static () => IsPlaying && RaceMissionItem.IsInviting),
        AtLeisure = Hub.Place(static () => IsPlaying && !PausePanelHandler.KeyIsTaken.Any),
        InTheStreet = Hub.Place(static () => IsPlaying);

    private static InputHub Hub => GameWindow.Input;

    /// <summary>Nothing behind a panel hears a key.</summary>
    private static bool IsPlaying => GameWindow.Canvas.TopScreen is null;

    public static InputStick Move { get; } = new(
        new InputAxis(Hub.Action("left", A, Left, PadLeftStickLeft), Hub.Action("right", D, Right, PadLeftStickRight)),
        new InputAxis(Hub.Action("back", S, Down, PadLeftStickDown), Hub.Action("forward", W, Up, PadLeftStickUp)));

    /// <summary>Turns the view, for those who have no mouse in their hand.</summary>
    public static InputStick Look { get; } = new(
        new InputAxis(Hub.Action("look left", PadRightStickLeft), Hub.Action("look right", PadRightStickRight)),
        new InputAxis(Hub.Action("look down", PadRightStickDown), Hub.Action("look up", PadRightStickUp)));

    public static InputAction Jump { get; } = InTheStreet.Action("jump", Space, PadSouth);
    public static InputAction Dash { get; } = InTheStreet.Action("dash", LeftShift, PadEast);
    /// <summary>Throws himself to the ground; running, he dives ahead.</summary>
    public static InputAction FallFlat { get; } = InTheStreet.Action("fall flat", C, PadLeft);
    public static InputAction Slingshot { get; } = InTheStreet.Action("slingshot", MouseRight, Q, PadLeftTrigger);

    /// <summary>Sets off the cannon in which he sits.</summary>
    public static InputAction Fire { get; } = InTheStreet.Action("fire", MouseLeft, PadRightTrigger);
    /// <summary>In the ring. Held, it gathers strength.</summary>
    public static InputAction Punch { get; } = InTheStreet.Action("punch", MouseLeft, Space, PadRightTrigger, PadSouth);
    public static InputAction Guard { get; } = InTheStreet.Action("guard", MouseRight, LeftShift, PadLeftTrigger, PadEast);
    public static InputAction PaintGun { get; } = AtPaintGun.Action("paint gun", MouseLeft, E, F, PadRightTrigger, PadNorth);
    public static InputAction Reload { get; } = AtPaintGun.Action("reload", R, PadWest);

    /// <summary>Fires a tank's gun. Its driver has both triggers on the pedals.</summary>
    public static InputAction TankGun { get; } = AtTankGun.Action("tank gun", MouseLeft, LeftControl, PadRightShoulder);

    /// <summary>Gets into and out of cars, and says yes to what is offered in the street.</summary>
    public static InputAction Interact { get; } = InTheStreet.Action("interact", E, F, PadNorth);
    /// <summary>Says no to it. The gamepad's button for that on panels is needed here to run and to drive.</summary>
    public static InputAction CloseCard { get; } = AtACard.Action("close card", Escape, PadRight);
    /// <summary>What one hits to get on with it, when a film or an introduction is on.</summary>
    public static InputAction Skip { get; } = InTheStreet.Action("skip", Space, E, F, PadSouth, PadNorth);

    public static InputAxis Steering { get; } = new(AtTheWheel.Action("steer left", A, Left, PadLeftStickLeft), AtTheWheel.Action("steer right", D, Right, PadLeftStickRight));
    public static InputAction Throttle { get; } = AtTheWheel.Action("throttle", W, Up, PadRightTrigger);
    public static InputAction Brake { get; } = AtTheWheel.Action("brake", S, Down, PadLeftTrigger);
    public static InputAction Handbrake { get; } = AtTheWheel.Action("handbrake", Space, PadSouth);
    public static InputAction Boost { get; } = AtTheWheel.Action("boost", LeftShift, PadEast);
    public static InputAction Horn { get; } = AtTheWheel.Action("horn", H, PadLeftStickPress);
    public static InputAction HeadLights { get; } = AtTheWheel.Action("head lights", L);
    public static InputAction IndicateLeft { get; } = AtTheWheel.Action("indicate left", Z);
    public static InputAction IndicateRight { get; } = AtTheWheel.Action("indicate right", X);
    public static InputAction HazardLights { get; } = AtTheWheel.Action("hazard lights", Y);
    public static InputAction Ignition { get; } = AtTheWheel.Action("ignition", O);
    /// <summary>For those who like to choose; the gearbox goes on by itself soon after.</summary>
    public static InputAction GearDown { get; } = AtTheGears.Action("gear down", Comma, PadLeftShoulder);
    public static InputAction GearUp { get; } = AtTheGears.Action("gear up", Period, PadRightShoulder);
    public static InputAction Radio { get; } = AtTheWheel.Action("radio", R, PadRight);
    public static InputAction ResetCar { get; } = AtTheWheel.Action("reset car", Backspace, PadDown);
    public static InputAction CarCamera { get; } = AtTheWheel.Action("car camera", C, PadLeft);
    public static InputAction LookBack { get; } = AtTheWheel.Action("look back", V, PadRightStickPress);

    /// <summary>Says yes at the wheel, where the other key would get out.</summary>
    public static InputAction StartRace { get; } = AtAStart.Action("start race", Enter, PadWest);

    public static InputAction Map { get; } = AtLeisure.Action("map", M, PadSelect);
    public static InputAction MapChoose { get; } = OnTheMap.Action("map choose", Enter, Space, PadSouth);
    public static InputAction MapThen { get; } = OnTheMap.Action("map then", E, PadNorth);
    public static InputAction MapStop { get; } = OnTheMap.Action("map stop", Backspace, PadWest);
    public static InputAxis MapZoom { get; } = new(OnTheMap.Action("map farther", Minus, PadLeftTrigger), OnTheMap.Action("map nearer", Control.Equals, PadRightTrigger));
    public static InputAction MapClose { get; } = OnTheMap.Action("map close", M, PadSelect);
    public static InputAction Places { get; } = InTheStreet.Action("places", Tab, PadUp);
    /// <summary>On a gamepad the same button goes up the list.</summary>
    public static InputAction PlacesClose { get; } = OnTheList.Action("places close", Tab);
    /// <summary>Takes the reward for what was done; before that, leads to where it can be done.</summary>
    public static InputAction Claim { get; } = InTheStreet.Action("claim", T, PadRightShoulder);
    public static InputAction ClaimDouble { get; } = InTheStreet.Action("claim double", Digit2, PadLeftShoulder);
    /// <summary>Answers a townsperson who gives a hint.</summary>
    public static InputAction Reply { get; } = InTheStreet.Action("reply", Enter, PadWest);
    public static InputAction Gifts { get; } = InTheStreet.Action("gifts", G);
    public static InputAction Feats { get; } = InTheStreet.Action("feats", J);
    public static InputAction Season { get; } = InTheStreet.Action("season", U);
    public static InputAction Store { get; } = InTheStreet.Action("store", K);
    public static InputAction Minigames { get; } = InTheStreet.Action("minigames", B);
    /// <summary>For a player who is worn out, and so on foot.</summary>
    public static InputAction Refresh { get; } = InTheStreet.Action("refresh", I, PadDown);
    public static InputAction News { get; } = InTheStreet.Action("news", N);
    public static InputAction Pause { get; } = Hub.Action("pause", Escape, P, PadStart);

    /// <summary>While held, the mouse pointer is free for the buttons on the screen. Many a desktop keeps clicks with Alt for itself.</summary>
    public static InputAction FreePointer { get; } = InTheStreet.Action("free pointer", LeftControl, LeftAlt);

    /// <summary>For developers.</summary>
    public static InputAction DebugPages { get; } = Hub.Action("debug pages", F3);

    /// <summary>How far the player turns the view, by mouse, finger or stick: in screen widths, so that a window's size does not change the feel.</summary>
    public static Vector2 LookAround(float seconds)
    {
        const float stickWidthsASecond = 0.8f;
        var tilt = Look.Value * (stickWidthsASecond * seconds);
        return Hub.Look / MathF.Max(1, GameWindow.Width) + tilt with { Y = -tilt.Y };
    }

    /// <summary>How many metres farther away the player wants the camera, by the mouse wheel.</summary>
    public static float StepBack => IsPlaying ? -0.6f * Hub.Wheel : 0;
}
