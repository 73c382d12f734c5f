using Engine.UI;

namespace Game.Hud;

/// <summary>How long until something, as 1:05:09. It asks each time, so that it is right also after the computer has slept.</summary>
public sealed class Countdown : Widget
{
    private readonly Func<double> _secondsLeft;
    private readonly Label _text;
    private int _shown = -1;

    public Countdown(Func<double> secondsLeft, TextStyle style)
    {
        _secondsLeft = secondsLeft;
        Add(_text = new Label("", style) { Align = TextAlign.Centre });
        Show();
    }

    public static string Write(int seconds)
    {
        var (hours, minutes) = (seconds / 3600, seconds / 60 % 60);
        return hours > 0 ? $"{hours}:{minutes:00}:{seconds % 60:00}" : $"{minutes}:{seconds % 60:00}";
    }

    protected override void OnFrame(float seconds) => Show();

    private void Show()
    {
        var seconds = (int)Math.Ceiling(Math.Max(0, _secondsLeft()));
        if (seconds == _shown) return;
        _text.Text = Write(_shown = seconds);
    }
}
