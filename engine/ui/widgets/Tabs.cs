/*
 * Builds a row of tabs and keeps the position of the chosen one in _chosen. Clicks and Step both
 * go through Choose, which ignores the tab already chosen, sets Index and then raises Chosen.
 * Index passes the choice on to the tabs through Mark, and each tab changes its height and
 * colours. OnFrame shows key hints at both ends while a gamepad is the last device used.
 */
using Engine.Input;

namespace Engine.UI;

/// <summary>A row of tabs, one of them chosen.</summary>
public sealed class Tabs : Widget
{
    private readonly Row _row = new(6) { Across = Across.End };
    private readonly Row _left = new(0) { Visible = false }, _right = new(0) { Visible = false };
    private int _chosen;

    public Tabs(params ReadOnlySpan<(UiText Text, string? Icon)> tabs)
    {
        Height = 64;
        _row.Mirrors = true;
        // The shoulders of a gamepad stay where they are, whatever the language.
        Add(new Row(8) { _left, _row.Growing(), _right }.Filling().NeverMirrored());
        foreach (var (text, icon) in tabs)
        {
            // Read before the tab is added, so it equals the tab's place in the row. Being
            // declared inside the loop, it gives each click its own number.
            var index = _row.Children.Count;
            _row.Add(new Tab(text, icon, () => Choose(index)).Growing());
        }
        Mark();
    }

    public event Action<int>? Chosen;

    /// <summary>
    /// Setting it moves the mark without raising Chosen. It must be a place in the row, since Front
    /// looks the tab up with it.
    /// </summary>
    public int Index
    {
        get => _chosen;
        set
        {
            _chosen = value;
            Mark();
        }
    }

    public Widget Front => _row.Children[_chosen];

    /// <summary>To the next tab on either side, if there is one.</summary>
    internal void Step(int by)
    {
        // Asked before Choose, because Front means another tab afterwards. Focus moves along only
        // if the old front tab had it.
        var hadFocus = Host?.Focused == Front;
        // With three tabs, a step of 1 from place 2 is clamped back to 2, and Choose returns
        // without an event.
        Choose(Math.Clamp(_chosen + by, 0, _row.Children.Count - 1));
        if (hadFocus) Host?.Focus(Front);
    }

    protected override void OnFrame(float seconds)
    {
        // Goes on only when the hints' visibility disagrees with the device, so the layout is
        // redone once per change, not per frame.
        if (Host is not { } canvas || _left.Visible == (canvas.Input.LastDevice == Device.Gamepad)) return;
        if (_left.Children.Count == 0)
        {
            _left.Add(new KeyHint(canvas.TabLeft, 34));
            _right.Add(new KeyHint(canvas.TabRight, 34));
        }
        _left.Visible = _right.Visible = !_left.Visible;
        Relayout();
    }

    private void Choose(int index)
    {
        if (index == _chosen) return;
        Index = index;
        Chosen?.Invoke(index);
    }

    private void Mark()
    {
        for (var i = 0; i < _row.Children.Count; i++) ((Tab)_row.Children[i]).Marked = i == _chosen;
    }

    private sealed class Tab : PressableWidget
    {
        private static readonly BoxStyle Front = BoxStyle.Button(Theme.Primary) with { Radius = 18 };
        private static readonly BoxStyle Behind = BoxStyle.Button(Theme.Ink.Mix(Theme.Paper, 0.4f)) with { Radius = 18, Gloss = 0.2f };

        private bool _marked;

        public Tab(UiText text, string? icon, Action clicked)
        {
            Clicked = clicked;
            Padding = new(14, 4, 14, 11);
            var row = new Row(8) { Gather = 0.5f };
            if (icon is not null) row.Add(new Icon(icon, 34));
            row.Add(new Label(text, TextStyle.Button with { Size = 22, OutlineWidth = 2.4f }));
            Add(row.Filling());
        }

        public bool Marked
        {
            get => _marked;
            set
            {
                _marked = value;
                // The marked tab takes the full 64 of the row and the others 54, so it stands out
                // by 10.
                Height = value ? 64 : 54;
                Relayout();
            }
        }

        protected override UiSound ClickSound => UiSound.Toggle;

        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, _marked ? Front : Behind, Color.White);
    }
}
