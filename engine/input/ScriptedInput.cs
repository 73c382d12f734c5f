namespace Engine.Input;

/// <summary>
/// Plays presses and gestures as if a player did them. Everything goes through the hub, so the game cannot tell.
/// Gestures run in game time, side by side; <see cref="Busy"/> tells when the last one ended.
/// </summary>
public sealed class ScriptedInput : IInputSource
{
    private const float TapTime = 0.08f;

    private readonly List<Gesture> _gestures = [];
    private Vector2? _pointer;
    private int _fingers = 100;

    public bool Busy => _gestures.Count > 0;

    public void Hold(Control control, float seconds) =>
        _gestures.Add(new(seconds, (hub, _) => hub.Set(control, 1)));

    public void Tap(Control control) => Hold(control, TapTime);

    public void Click(Vector2 at) => Drag(at, at, TapTime);

    /// <summary>Presses at one point of the window, moves and lets go at another; in pixels.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
        // The pointer is there a moment before the press, and comes to rest before it lets go.
        _gestures.Add(new(seconds + 2 * TapTime, (hub, time) =>
        {
            _pointer = Vector2.Lerp(from, to, Math.Clamp((time - TapTime) / seconds, 0, 1));
            if (time >= TapTime) hub.Set(Control.MouseLeft, 1);
        }));
    }

    /// <summary>A finger that lands on the glass, slides, and lifts; several may be down at once.</summary>
    public void Touch(Vector2 from, Vector2 to, float seconds)
    {
        var finger = ++_fingers;
        _gestures.Add(new(seconds, (hub, time) =>
        {
            // It slides at once and then stays, as a thumb on a stick does.
            hub.SetPointer(new(finger, Vector2.Lerp(from, to, Math.Clamp(time / 0.15f, 0, 1)), true));
            hub.Notice(Device.Touch);
        }));
    }

    /// <summary>Turns the view by so many pixels of mouse movement, spread evenly.</summary>
    public void Look(Vector2 pixels, float seconds = 0.25f)
    {
        var done = 0f;
        _gestures.Add(new(seconds, (hub, time) =>
        {
            var part = Math.Clamp(time / seconds, 0, 1);
            hub.AddLook(pixels * (part - done));
            done = part;
        }));
    }

    public void ReleaseAll() => _gestures.Clear();

    public void Read(InputHub hub, float deltaTime)
    {
        for (var i = 0; i < _gestures.Count; i++) _gestures[i].Play(hub, deltaTime);
        _gestures.RemoveAll(gesture => gesture.Over);
        if (!hub.MouseCaptured && _pointer is { } at)
        {
            hub.SetPointer(new(Pointer.Mouse, at, hub.RawHeld(Control.MouseLeft)));
        }
    }

    private sealed class Gesture(float seconds, Action<InputHub, float> play)
    {
        private float _time;

        public bool Over { get; private set; }

        public void Play(InputHub hub, float deltaTime)
        {
            _time += deltaTime;
            play(hub, _time);
            Over = _time >= seconds;
        }
    }
}
