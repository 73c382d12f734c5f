namespace Engine.UI;

/// <summary>
/// A panel over the whole screen, or a pop-up: it darkens what lies behind and keeps the input to itself.
/// <code>canvas.Screens.Add(new Screen { new Frame("Options") { ... } }.Opened());</code>
/// </summary>
public class Screen : Widget
{
    private const float FadeTime = 0.16f;

    private float _shown;
    private float _inFront = 1;
    private Action? _afterClosing;

    public Screen()
    {
        BlocksInput = true;
        Visible = false;
        Alpha = 0;
        this.Filling();
    }

    /// <summary>How dark the world behind gets, 0 to 1.</summary>
    public float Dim { get; set; } = 0.55f;

    /// <summary>The game stands still while this is open.</summary>
    public bool PausesGame { get; init; }

    public bool IsOpen { get; private set; }

    /// <summary>Where keys and gamepad begin: what Enter does at once.</summary>
    public Widget? FirstFocus { get; set; }

    /// <summary>Where they left off when another panel came in front.</summary>
    internal Widget? LastFocus { get; set; }
    internal Vector2 LastFocusPlace { get; set; }

    /// <summary>Escape, or the gamepad's back button; closes the panel when nothing else is set.</summary>
    public Action? OnBack { get; set; }

    public event Action? Opened;
    public event Action? Closed;

    public void Open()
    {
        if (IsOpen) return;
        IsOpen = Visible = true;
        if (PausesGame) TimeControl.Pause.Take(this);
        _afterClosing = null;
        LastFocus = null;
        ToFront();
        Sound(UiSound.Open);
        Opened?.Invoke();
    }

    /// <summary>Fades out; input goes to what lies behind at once.</summary>
    public void Close(Action? then = null)
    {
        if (!IsOpen)
        {
            then?.Invoke();
            return;
        }
        IsOpen = false;
        TimeControl.Pause.Release(this);
        _afterClosing = then;
        Sound(UiSound.Close);
        Closed?.Invoke();
    }

    /// <summary>For a panel that was made to be read once: it fades out and is gone.</summary>
    public void CloseForGood(Action? then = null) => Close(() =>
    {
        Destroy();
        then?.Invoke();
    });

    public void Back()
    {
        if (OnBack is not null) OnBack();
        else Close();
    }

    protected override void OnFrame(float seconds)
    {
        PassesInput = !IsOpen;
        // One panel at a time: whatever is asked in front of it, it waits out of sight.
        var isCovered = IsOpen && Host?.TopScreen != this;
        _inFront = Math.Clamp(_inFront + (isCovered ? -seconds : seconds) / FadeTime, 0, 1);
        var target = IsOpen ? 1f : 0f;
        if (_shown != target)
        {
            _shown = Math.Clamp(_shown + (IsOpen ? seconds : -seconds) / FadeTime, 0, 1);
            // The content grows into its place, a little too far and back.
            foreach (var child in this) child.Scale = 0.86f + 0.14f * Eases.OutBack(_shown);
        }
        Alpha = _shown * _inFront;
        if (IsOpen || _shown > 0) return;
        Visible = false;
        var then = _afterClosing;
        _afterClosing = null;
        then?.Invoke();
    }

    public override Rect? Covers => Dim > 0 ? Inside : null;

    protected override void Paint(Painter painter)
    {
        if (Dim > 0) painter.Fill(Inside, Theme.Ink.Darker(0.4f).Fade(Dim));
    }
}
