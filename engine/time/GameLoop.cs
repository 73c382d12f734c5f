using Engine.Rendering;

namespace Engine;

/// <summary>
/// One frame of the game: fixed steps first, then frames, routines, tweens, late frames, and last the
/// destruction of what was given up. Drawing is the caller's.
/// </summary>
public static class GameLoop
{
    /// <summary>A hitch never turns into a burst of more steps than this.</summary>
    private const int MostStepsAFrame = 6;

    private static float _ahead;

    /// <summary>Moves the bodies; raised after the components' own step.</summary>
    public static Signal<float> Simulate { get; set; } = new();

    /// <summary>Raised when everything has moved for this frame, before drawing.</summary>
    public static Signal FrameEnds { get; set; } = new();

    public static int StepsInFrame { get; private set; }

    public static void Advance(float realSeconds)
    {
        Clock.Advance(MathF.Min(realSeconds, MostStepsAFrame * Clock.StepTime), realSeconds);
        Scenes.Advance();
        FrameLists.RunFirstFrames();
        RunSteps();
        FrameLists.RunFirstFrames();
        FrameLists.RunFrames();
        Routines.Advance(Wait.Kind.Frame);
        Tweens.Advance();
        Clock.DrawnFrame++;
        Clock.Blend = Math.Clamp(_ahead / Clock.StepTime, 0, 1);
        FrameLists.RunLateFrames();
        Routines.Advance(Wait.Kind.EndOfFrame);
        Scenes.DestroyDoomed();
        FrameEnds.Invoke();
    }

    /// <summary>Empties everything, as after a fresh start: each test begins with this.</summary>
    public static void Reset()
    {
        Scenes.Reset();
        Routines.Reset();
        Tweens.Reset();
        Clock.Reset();
        WallClock.Reset();
        Chance.Reset();
        App.Reset();
        Cameras.Reset();
        _ahead = 0;
    }

    private static void RunSteps()
    {
        _ahead += Clock.FrameTime;
        StepsInFrame = 0;
        while (_ahead >= Clock.StepTime * 0.9999f)
        {
            _ahead = MathF.Max(0, _ahead - Clock.StepTime);
            StepsInFrame++;
            Clock.ShowStep(beforeFrameEnds: _ahead);
            Interpolation.RememberStep();
            FrameLists.RunSteps();
            Simulate.Invoke(Clock.StepTime);
            Routines.Advance(Wait.Kind.Step);
        }
        Clock.ShowFrame();
    }
}
