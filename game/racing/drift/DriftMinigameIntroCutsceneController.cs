/*
 * Plays the opening of each run as one routine: it announces the start, flies the camera down to
 * the grid, counts down and announces the go. The first frame starts it, and the result screen
 * calls PlayCutscene again for another run, which skips the flight because _hasFlown stays true.
 * Other components hang on the three signals, so their order is what sets up the car, the numbers
 * and the driving.
 */
using Engine.Rendering;
using Game.Hud;
using Game.Minigames;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>A flight over the bends to come, down to the start, and a countdown while the picture settles behind the car.</summary>
public sealed class DriftMinigameIntroCutsceneController : Component
{
    /// <summary>
    /// FlightPoints is the index of the last of the seven dolly points, so it must change with
    /// them.
    /// </summary>
    private const float FlightSeconds = 5, FlightPoints = 6, BetweenNumbers = 0.75f;
    private const int CountsFrom = 3;

    private VirtualCamera VirtualCamera = null!;
    private bool _hasFlown;

    public static Signal OnCutsceneStart { get; set; } = new();
    /// <summary>Go.</summary>
    public static Signal OnCutsceneEnd { get; set; } = new();
    /// <summary>How many are left to count.</summary>
    public static Signal<int> OnCountdown { get; set; } = new();

    public required DriftCircuit Circuit { get; init; }

    public void PlayCutscene() => Run(Sequence());

    protected override void OnCreated()
    {
        // Held from creation until the flight is over; OnDeactivated releases it too, in case the
        // flight is cut off.
        GameHud.Hidden.Take(this);
        var start = DriftCircuit.Grid;
        VirtualCamera = new SceneObject("Intro camera") { Active = false }.Add(new VirtualCamera
        {
            Priority = 50, BlendTime = 0, FieldOfView = 0.95f,
            // Round the car at its end: from its front the picture would settle through its roof.
            Dolly = new Spline([
                Circuit.Point(start - 7.5f, -0.4f) + Vector3.UnitY * 2.7f, Circuit.Point(start - 1, -4.6f) + Vector3.UnitY * 1.7f,
                Circuit.Point(start + 8, -3.2f) + Vector3.UnitY * 1.3f, Circuit.Point(start + 24, -6) + Vector3.UnitY * 3.2f, Circuit.Point(start + 70, 4) + Vector3.UnitY * 13,
                Circuit.Point(start + 150, 30) + Vector3.UnitY * 30, Circuit.Point(start + 230, 60) + Vector3.UnitY * 52]),
        });
    }

    protected override void OnFirstFrame() => PlayCutscene();
    protected override void OnDeactivated() => GameHud.Hidden.Release(this);

    private IEnumerable<Wait> Sequence()
    {
        // Must come first: EnterCar builds the car on this signal, and the flight looks at that
        // car.
        OnCutsceneStart.Invoke();
        if (!_hasFlown)
        {
            _hasFlown = true;
            VirtualCamera.LookAt = PlayerDriftMinigameController.Instance!.Car.Transform;
            VirtualCamera.LookAtOffset = Vector3.UnitY * 0.8f;
            VirtualCamera.DollyPosition = FlightPoints;
            VirtualCamera.Object.Active = true;
            for (var time = 0f; time < FlightSeconds && !Impatience.Shown(); time += Clock.FrameTime)
            {
                // Runs the spline backwards, from 6 high above the bends to 0 beside the car;
                // halfway through the time it is at 3.
                VirtualCamera.DollyPosition = FlightPoints * (1 - Eases.InOutSine(time / FlightSeconds));
                yield return Wait.Frame;
            }
            VirtualCamera.Object.Active = false;
            GameHud.Hidden.Release(this);
        }
        CarCamera.Instance.Snap();
        // Counts 3, 2, 1 with 0.75 seconds after each, so the go comes about 2.25 seconds after
        // the first number.
        for (var left = CountsFrom; left > 0; left--)
        {
            OnCountdown.Invoke(left);
            yield return Wait.Seconds(BetweenNumbers);
        }
        OnCutsceneEnd.Invoke();
    }
}
