using System.Globalization;

namespace Engine.UI;

/// <summary>A sum that runs to its new value, in a dark chip beside its icon: coins, gems, points.</summary>
public sealed class Counter : Widget
{
    private readonly Label _label = new("0", TextStyle.Hud) { Align = TextAlign.Centre };
    private readonly Icon _icon;
    private long _shown, _from, _target;
    private float _time, _duration;

    /// <param name="more">Shows a plus that leads to the shop.</param>
    public Counter(string icon, Action? more = null)
    {
        _icon = new Icon(icon, 56);
        Height = 46;
        Width = more is null ? 164 : 196;
        Padding = new(46, 0, more is null ? 16 : 50, 2);
        Add(_label.Filling());
        Add(new Widget { _icon.At(Anchor.Start, -56) }.Filling());
        More = new Widget().Filling();
        if (more is not null) More.Add(new IconButton("plus", more) { Colour = Theme.Accent }.Padded(new(9, 9, 9, 14)).Sized(46, 51).At(Anchor.End, 50, 1));
        Add(More);
    }

    /// <summary>The longest run, and how many units pass in a second before that.</summary>
    public float LongestRun { get; init; } = 1.2f;
    public float Speed { get; init; } = 60;

    /// <summary>The number on the screen now, on its way to the one that was set.</summary>
    public long Shown => _shown;

    /// <summary>The icon, as the place where flying coins arrive.</summary>
    public Widget Target => _icon;

    /// <summary>Holds the plus, if there is one.</summary>
    public Widget More { get; }

    public void Set(long value, bool atOnce = false)
    {
        if (value == _target && !atOnce) return;
        (_from, _target, _time) = (_shown, value, 0);
        _duration = atOnce ? 0 : Math.Clamp(Math.Abs(value - _from) / Speed, 0.15f, LongestRun);
        if (atOnce) Show(value);
        else _icon.Punch();
    }

    /// <summary>Runs there from whatever is shown, in so many seconds.</summary>
    public void RunTo(long value, float seconds)
    {
        (_from, _target, _time, _duration) = (_shown, value, 0, seconds);
        if (value != _shown) _icon.Punch();
    }

    private void Show(long value)
    {
        if (value == _shown && _label.Text.Now.Length > 0) return;
        _shown = value;
        _label.Text = value.ToString("N0", CultureInfo.InvariantCulture);
    }

    protected override void OnFrame(float seconds)
    {
        if (_shown == _target) return;
        _time += seconds;
        var t = _duration <= 0 ? 1 : MathF.Min(1, _time / _duration);
        Show(_from + (long)((_target - _from) * (double)Eases.OutQuad(t)));
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, BoxStyle.Chip, Color.White);
}
