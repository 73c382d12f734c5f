/*
 * Drives a canvas from scripted mouse, keys and fingers, so that tests can play it frame by frame.
 * The constructor joins both sources in one InputHub and hands that to the canvas. Show, Click,
 * Drag and Tap queue or open something and then call Run, which alone lets time pass.
 */
using Engine.Input;
using Engine.UI;

namespace Tests.Engine.UI;

/// <summary>A canvas without a window, played through the same input path as the real one.</summary>
public abstract class UiTest : EngineTest
{
    private const float FrameTime = 1 / 60f;

    protected UiTest()
    {
        Input = new(Player, Fingers);
        Canvas = new(Input);
    }

    protected ScriptedInput Player { get; } = new();
    protected Touches Fingers { get; } = new();
    protected InputHub Input { get; }
    protected Canvas Canvas { get; }

    protected void Run(float seconds, float frameTime = FrameTime)
    {
        // Input is read before the canvas updates, so the canvas sees this frame's pointers. Only
        // whole frames are played: 0.02 seconds at 60 a second make two.
        for (var left = seconds; left > 0; left -= frameTime)
        {
            Input.Update(frameTime);
            Canvas.Update(frameTime);
            Frames(1, frameTime);
        }
    }

    protected void Show(Screen screen)
    {
        Canvas.Open(screen);
        Run(0.3f);
    }

    protected void Click(Widget widget)
    {
        Run(FrameTime);
        Player.Click(widget.CentreOnCanvas);
        Run(0.4f);
    }

    protected void Drag(Vector2 from, Vector2 to)
    {
        Player.Drag(from, to, 0.2f);
        Run(0.5f);
    }

    protected void Tap(Control control)
    {
        Player.Tap(control);
        Run(0.15f);
    }

    protected sealed class Touches : IInputSource
    {
        public Dictionary<int, Vector2> Down { get; } = [];

        public void Read(InputHub hub, float deltaTime)
        {
            // Held fingers are reported anew each frame; one that was removed is simply no longer
            // mentioned, and that is how it lets go.
            foreach (var (id, at) in Down) hub.SetPointer(new(id, at, true));
        }
    }
}
