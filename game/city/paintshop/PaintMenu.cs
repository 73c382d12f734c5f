using Engine.UI;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>The colour card of a paint shop. The car wears whatever the player looks at; he pays only for what he takes.</summary>
public sealed class PaintMenu : Screen
{
    private readonly List<PaintPot> _pots = [];
    private readonly Button _paint = new Button("", icon: "coin") { Interactable = false }.Growing(1.4f);
    private readonly int _worn;
    private int _chosen;
    private Widget? _focused;

    /// <param name="tried">Hears which colour to show on the car.</param>
    /// <param name="done">Hears which colour was taken, or none.</param>
    public PaintMenu(DynamicVehicleColor paint, uint cost, Action<int> tried, Action<int?> done)
    {
        (Name, Dim) = ("paint", 0);
        _worn = _chosen = paint.CurrentPaintColorIndex;
        var shelf = new Row(10);
        for (var i = 0; i < paint.Design.Colours.Count; i++)
        {
            var index = i;
            var pot = new PaintPot(Theme.Colour(paint.Design.Colours[i]), i == _worn);
            pot.Clicked = () => Try(index);
            _pots.Add(pot);
            shelf.Add(pot);
        }
        (_paint.Text, _paint.Clicked) = (PaintTexts.PaintIt.With($"{cost:N0}"), () => Leave(_chosen));
        Add(new Panel(BoxStyle.Panel)
        {
            new Column(16)
            {
                shelf, new Row(16) { new Button(PaintTexts.KeepColour, () => Leave(null), colour: Theme.Accent).Growing().Named("keep"), _paint.Named("paint") }.Filling(height: false),
            },
        }.Padded(new(26, 20, 26, 26)).At(Anchor.Bottom, 0, -22));
        FirstFocus = _pots[_worn];
        OnBack = () => Leave(null);

        void Try(int index)
        {
            if (index == _chosen)
            {
                // Who presses the colour that the car shows already goes on to the brush.
                if (_paint.Interactable) Host?.Focus(_paint);
                return;
            }
            _pots[_chosen].IsChosen = false;
            _pots[_chosen = index].IsChosen = true;
            _paint.Interactable = index != _worn;
            tried(index);
        }

        void Leave(int? index)
        {
            CloseForGood();
            done(index);
        }
    }

    /// <summary>With keys, looking at a colour is enough to see it.</summary>
    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        if (!IsOpen || Host?.Focused == _focused) return;
        _focused = Host?.Focused;
        if (_focused is PaintPot { IsChosen: false } pot) pot.Clicked?.Invoke();
    }

    private sealed class PaintPot : PressableWidget
    {
        private readonly Color _colour;

        public PaintPot(Color colour, bool isWorn)
        {
            (_colour, IsChosen) = (colour, isWorn);
            (Width, Height) = (64, 69);
            if (isWorn) Add(new Icon("check", 30).At(Anchor.Centre, 0, -2));
        }

        public bool IsChosen { get; set; }

        protected override void Paint(Painter painter)
        {
            if (IsChosen) painter.Boxes.Draw(painter, Inside.Grow(7), new BoxStyle(Theme.Gold) { Radius = 99, OutlineWidth = 4 }, Color.White);
            painter.Boxes.Draw(painter, Inside, BoxStyle.Button(_colour) with { Radius = 32, Drop = 5 }, Color.White);
        }
    }
}
