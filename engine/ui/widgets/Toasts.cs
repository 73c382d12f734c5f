namespace Engine.UI;

/// <summary>Short messages at the top of the screen, one after another.</summary>
public sealed class Toasts : Widget
{
    /// <summary>How far from the upper edge they hang: below what stands in its corners.</summary>
    public const float Top = 126;

    private const float MoveTime = 0.25f, WidestLine = 640;

    private static readonly TextStyle Small = TextStyle.Body with { Size = 20, Colour = Theme.Paper };

    private readonly Queue<(Widget Toast, float Seconds, string Words)> _waiting = [];
    private Widget? _current;
    private float _time, _seconds;

    public Toasts()
    {
        PassesInput = true;
        this.At(Anchor.Top, 0, Top);
    }

    /// <summary>The next message does not come yet.</summary>
    public bool Waits { get; set; }

    /// <summary>The message that is shown now.</summary>
    public string? Words { get; private set; }

    /// <summary>What is being said, or is about to be, is not said again.</summary>
    public void Show(UiText title, UiText text = default, string? icon = null, float seconds = 3)
    {
        var words = $"{title.Now}\n{text.Now}";
        if (Words == words || _waiting.Any(waiting => waiting.Words == words)) return;
        var lines = new Column(0) { Across = Across.Start };
        lines.Add(new Label(title, TextStyle.Hud with { Size = 24 }));
        if (text.Now.Length > 0)
        {
            var isLong = new Label(text, Small).Measure(new(float.PositiveInfinity)).X > WidestLine;
            lines.Add(new Label(text, Small) { Wraps = isLong }.Sized(isLong ? WidestLine : float.NaN));
        }
        var row = new Row(14);
        if (icon is not null) row.Add(new Icon(icon, 52));
        row.Add(lines);
        var style = new BoxStyle(Theme.Ink.Mix(Theme.Accent, 0.12f)) { Radius = 26, Outline = Theme.Paper, OutlineWidth = 3, Shadow = 12 };
        _waiting.Enqueue((new Panel(style) { row }.Padded(new(24, 10)), seconds, words));
    }

    protected override void OnFrame(float seconds)
    {
        if (_current is null)
        {
            if (Waits || !_waiting.TryDequeue(out var next)) return;
            (_current, _seconds, Words) = next;
            _time = 0;
            Add(_current);
            Sound(UiSound.Message);
        }
        _time += seconds;
        var shown = Math.Clamp(MathF.Min(_time, _seconds - _time) / MoveTime, 0, 1);
        _current.Alpha = shown;
        _current.Shift = new(0, -50 * (1 - Eases.OutBack(shown)));
        if (_time < _seconds) return;
        _current.Destroy();
        (_current, Words) = (null, null);
    }
}
