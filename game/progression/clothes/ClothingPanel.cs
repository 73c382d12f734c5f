/*
 * Fills a column with the pieces of one shelf and keeps one button in step with the piece picked
 * there. A click on a piece runs through Pick to Choose, which hands it to the try-on callback and
 * gives the button its text and action. That action changes the saved clothes through Wardrobe,
 * and the shelf is then built anew, because a piece reads whether it is locked, owned or worn only
 * when it is made. Each rebuild ends with nothing chosen.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Progression;

/// <summary>The shelves beside the mirror: a tab for each part of the body, and what there is for it.</summary>
public sealed class ClothingPanel : Screen
{
    private const float ListHeight = 330;
    /// <summary>Seconds for which he sees a piece on him before he can buy it: who hits the key twice only means to try it on.</summary>
    private const float LooksFor = 0.5f;

    private static readonly (ClothType Type, StringLocalized Name)[] Shelves =
    [
        (ClothType.Hat, ClothesTexts.Hats), (ClothType.Glasses, ClothesTexts.Glasses), (ClothType.Shirt, ClothesTexts.Shirts),
        (ClothType.Pants, ClothesTexts.Trousers), (ClothType.Boots, ClothesTexts.Shoes), (ClothType.Costume, ClothesTexts.Robes), (ClothType.Head, ClothesTexts.Barber),
    ];

    /// <summary>
    /// Counts within _shelves, not Shelves, and outlives the panel, so the next one opens at the
    /// same number. That panel may have fewer shelves, and Show wraps the number: 6 left from seven
    /// shelves becomes (6 + 2) % 2 = 0 with two.
    /// </summary>
    private static int _lastShelf;

    private readonly List<(ClothType Type, StringLocalized Name)> _shelves;
    private readonly bool _sells;
    private readonly Action<CharacterClothPrefabDataAsset?> _tryOn;
    private readonly Column _list = new(8);
    private readonly Button _take = new("", icon: "coin") { Height = 64 };
    private readonly Label _shelfName = new("", TextStyle.Heading) { Align = TextAlign.Centre };
    private readonly CurrencyCounter _coins = CurrencyCounter.OfCoins(null);
    private CharacterClothPrefabDataAsset? _chosen;
    /// <summary>
    /// Seconds since the last Choose, which sets it back to 0 even when the choice is cleared.
    /// </summary>
    private float _looked;

    private ClothingPanel(bool sells, Action<CharacterClothPrefabDataAsset?> tryOn, Action left)
    {
        (Name, Dim, _sells, _tryOn) = ("clothes", 0, sells, tryOn);
        // Offered reads _sells, so that must be set before this. Shelves with nothing to offer are
        // left out.
        _shelves = [.. Shelves.Where(shelf => Offered(shelf.Type).Any())];
        // Beside the shelves one turns the hero.
        Add(new LookArea());
        Add(new Frame(sells ? ClothesTexts.Shop : ClothesTexts.Wardrobe, Back, "shirt")
        {
            new Row(10)
            {
                new IconButton("arrow_left", () => Show(_lastShelf - 1)) { Directional = true, Colour = Theme.Accent }.Sized(54, 59),
                _shelfName.Growing(),
                new IconButton("arrow_right", () => Show(_lastShelf + 1)) { Directional = true, Colour = Theme.Accent }.Sized(54, 59),
            },
            new ScrollView { _list.Filling(height: false) }.Sized(height: ListHeight), _take,
        }.Sized(470).At(Anchor.End, -40, 10));
        _coins.Widget.Visible = sells;
        Add(_coins.Widget.At(Anchor.TopStart, 30, 20));
        OnBack = () => CloseForGood();
        Closed += left;
        // Comes last, as it needs the shelves, the list and the button. It already calls tryOn
        // with null, before the panel is on the canvas.
        Show(_lastShelf);
    }

    /// <param name="sells">Whether there is also what is not his.</param>
    /// <param name="tryOn">Hears what the hero is to put on for a look; nothing stands for his own clothes.</param>
    public static void Open(bool sells, Action<CharacterClothPrefabDataAsset?> tryOn, Action left)
    {
        var panel = new ClothingPanel(sells, tryOn, left);
        // The constructor has filled the list by now, with unlocked pieces first.
        panel.FirstFocus = panel._list.Find<Piece>();
        GameWindow.Canvas.Open(panel);
        if (sells) Mixer.Main.PlayOnce(Sounds.ShopBell);
    }

    protected override void OnDestroyed() => _coins.Dispose();

    /// <summary>Coins may still be on their way to him.</summary>
    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        _looked += seconds;
        _take.Interactable = CanTake;
    }

    /// <summary>
    /// Takes a number one step past either end: with seven shelves, -1 becomes 6 and 7 becomes 0.
    /// At least one shelf must exist, or the remainder divides by zero.
    /// </summary>
    private void Show(int shelf)
    {
        _lastShelf = (shelf + _shelves.Count) % _shelves.Count;
        _shelfName.Text = _shelves[_lastShelf].Name;
        _list.Clear();
        // True sorts before false here, so unlocked pieces lead; within both groups the order of
        // the asset list stays.
        foreach (var item in Offered(_shelves[_lastShelf].Type).OrderByDescending(static item => ClothSaveDataContainer.IsUnlocked(item.ID)))
            _list.Add(new Piece(item, Pick));
        Choose(null);
    }

    /// <summary>The shelf as it is now that he has made up his mind about a piece, where he goes on.</summary>
    private void ShowAfter(CharacterClothPrefabDataAsset item)
    {
        // Show clears _chosen, which is why the piece comes in as an argument. Its old widget is
        // gone as well, so the new one is looked up by its item.
        Show(_lastShelf);
        Host?.Focus(_list.Children.FirstOrDefault(piece => ((Piece)piece).Item == item));
    }

    /// <summary>With keys he stands at the button at once, however long the shelf is.</summary>
    private void Pick(CharacterClothPrefabDataAsset? item)
    {
        // Choose goes first, so that the button has its action and state before it gets the focus.
        Choose(item);
        if (item is not null) Host?.Focus(_take);
    }

    private IEnumerable<CharacterClothPrefabDataAsset> Offered(ClothType type) =>
        ClothDataAssetsContainer.Instance.m_AllWearables.Where(item => item.Type == type && (_sells || Wardrobe.IsOwned(item)));

    private void Choose(CharacterClothPrefabDataAsset? item)
    {
        (_chosen, _looked) = (item, 0);
        _tryOn(item);
        if (item is not null) Mixer.Main.PlayOnce(Sounds.Cloth.Next());
        foreach (var child in _list.Children) ((Piece)child).IsChosen = ((Piece)child).Item == item;
        // Trying on changes only the look, so Wardrobe still answers from the saved clothes.
        // Below, worn is tested before owned: a worn piece is normally owned too, and would
        // otherwise be offered to wear again. Locked pieces don't get here, as they have no click
        // action.
        var isOwned = item is not null && Wardrobe.IsOwned(item);
        (_take.Text, _take.Clicked) = item switch
        {
            null => ((UiText)ClothesTexts.Choose, (Action?)null),
            _ when Wardrobe.IsWorn(item) => (ClothesTexts.TakeOff, TakeOff),
            _ when isOwned => (ClothesTexts.Wear, Wear),
            _ => (ClothesTexts.Buy.With($"{item.Price:N0}"), Buy),
        };
        // The coin belongs to a price only. Find relies on the icon with which _take was made.
        _take.Find<Icon>()!.Visible = item is not null && !isOwned;
        _take.Interactable = CanTake;
    }

    /// <summary>
    /// With a price of 500, 499 coins are too few and 500 enough. What he owns needs no coins, and
    /// without a choice there is nothing to take.
    /// </summary>
    private bool CanTake => _chosen is { } item && (Wardrobe.IsOwned(item) || EconomySystem.Coins >= item.Price);

    /// <summary>
    /// Clears the whole slot of this type. Shirt and trousers that a robe replaced don't come back
    /// with it, since Wear removed them from the saved clothes.
    /// </summary>
    private void TakeOff()
    {
        Wardrobe.TakeOff(_chosen!.Type);
        ShowAfter(_chosen);
    }

    private void Wear()
    {
        Wardrobe.Wear(_chosen!);
        ShowAfter(_chosen!);
    }

    private void Buy()
    {
        // The time is checked first, so a second hit after 0.3 seconds spends nothing. The button
        // may look ready by then, as CanTake doesn't know of this wait. Wardrobe.Buy also puts the
        // piece on and saves; if it refuses, the choice stays as it was.
        if (_looked < LooksFor || !Wardrobe.Buy(_chosen!)) return;
        Mixer.Main.PlayOnce(Sounds.Achievement, 0.7f);
        ShowAfter(_chosen!);
    }

    /// <summary>One piece on the shelf, with its colour, and what it costs or that it is his. One that is locked keeps its colour to itself, and says where it comes from.</summary>
    private sealed class Piece : PressableWidget
    {
        private static readonly BoxStyle
            Usual = BoxStyle.Card, Chosen = BoxStyle.Card with { Face = Theme.Gold.Mix(Theme.Paper, 0.4f), OutlineWidth = 4 },
            Locked = BoxStyle.Well with { Outline = Theme.Quiet, OutlineWidth = 3, Radius = 20 };

        private static readonly TextStyle Bold = TextStyle.Body with { Size = 20, Weight = 700 }, TooDear = Bold with { Colour = Theme.Danger };

        private readonly bool _isLocked;
        private readonly Label _price;

        public Piece(CharacterClothPrefabDataAsset item, Action<CharacterClothPrefabDataAsset?> choose)
        {
            Item = item;
            _price = new Label($"{item.Price:N0}", Bold);
            _isLocked = !ClothSaveDataContainer.IsUnlocked(item.ID);
            // IsChosen is read at the click, so a second click on the chosen piece clears the
            // choice and the hero is back in his own clothes.
            if (!_isLocked) Clicked = () => choose(IsChosen ? null : item);
            Padding = new(16, 8, 18, 13);
            Height = 66;
            var title = new Label(item.Title, TextStyle.Heading with { Size = 20 });
            Add(_isLocked
                ? new Row(14)
                {
                    new Icon("lock", 36),
                    new Column(0) { title, new Label(item.IsOrvelPassReward ? ClothesTexts.FromSeason : ClothesTexts.FromHeaven, TextStyle.Small with { Size = 16 }) }.Growing(),
                    new Icon(item.IsOrvelPassReward ? "crown" : "chest", 40),
                }.Filling()
                : new Row(14)
                {
                    new Panel(BoxStyle.Button(Theme.Colour(item.Prefab.Colour)) with { Radius = 99, Drop = 3 }) { PassesInput = true }.Sized(36, 38),
                    title.Growing(), State,
                }.Filling());
        }

        public CharacterClothPrefabDataAsset Item { get; }
        public bool IsChosen { get; set; }

        protected override UiSound ClickSound => _isLocked ? UiSound.Denied : UiSound.Click;

        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, _isLocked ? Locked : IsChosen ? Chosen : Usual, Color.White);

        /// <summary>
        /// Read once, while the constructor builds the row, so Item and _price must be set before
        /// that.
        /// </summary>
        private Widget State => Wardrobe.IsOwned(Item)
            ? new Label(Wardrobe.IsWorn(Item) ? ClothesTexts.Wearing : ClothesTexts.Yours, Bold with { Size = 18, Colour = Theme.Accent })
            : new Row(6) { new Icon("coin", 28), _price };

        protected override void OnFrame(float seconds)
        {
            base.OnFrame(seconds);
            // Coins can change while the shelf stands, so the colour is set each frame, unlike the
            // rest of the row.
            _price.Style = EconomySystem.Coins < Item.Price ? TooDear : Bold;
        }
    }
}
