/*
 * Builds the store screen from the catalogue, sells from it, and keeps tabs and strip in step.
 * OpenAt is the way in: it makes a panel, picks the card to focus and leaves the shelf to scroll
 * to in _comingTo, which OnFrame carries out. A purchase goes through GameStore, whose signals
 * come back to Celebrate or Refuse. Cards are made once per panel, so a purchase shows on them
 * only because Celebrate closes the store and opens a new one.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Services;

namespace Game.Progression;

/// <summary>The store: shelf after shelf on one long strip, with tabs that lead along it.</summary>
public sealed class StorePanel : Screen
{
    private const float StripHeight = 370, CardWidth = 186, CardHeight = 344;

    private readonly ScrollView _strip = new(horizontal: true);
    private readonly List<Widget> _shelves = [];
    /// <summary>
    /// The buy button of each item paid with money. Cards that cost gems are not in here, so OpenAt
    /// can neither look for them nor focus them first.
    /// </summary>
    private readonly Dictionary<StoreItem, Button> _prices = [];
    private readonly Tabs _tabs;
    /// <summary>
    /// The shelf to bring to the front at the next frame; null when none is asked for.
    /// </summary>
    private int? _comingTo;
    /// <summary>
    /// Where the first shelf stood when the tab was last settled. NaN means not known yet:
    /// FollowScroll then takes the present place as its start and leaves the tab alone.
    /// </summary>
    private float _at = float.NaN;
    private readonly Label _purse = new("", TextStyle.Heading with { Size = 22 });

    private StorePanel(StoreCatalogue catalogue)
    {
        (Name, PausesGame) = ("store", true);
        // Tabs and _shelves share their indices, so both must come from Shelves in the same order.
        _tabs = new Tabs([.. catalogue.Shelves.Select(static category => ((UiText)category.Name, (string?)category.Icon))]);
        _tabs.Chosen += GoTo;
        var footer = new Row(34) { Gather = 0.5f }.With(new Row(10) { new Icon("bag", 38), _purse });
        foreach (var badge in BoosterBadges.Running) footer.Add(badge);
        Add(new Frame(StoreTexts.Store, Back, "shop") 
        {
            _tabs, _strip.Sized(height: StripHeight), footer,
        }.Sized(1060).At(Anchor.Centre));
        OnBack = () => CloseForGood();
        Closed += Leave;
        GameStore.OnProductIAP += Celebrate;
        GameStore.OnFailed += Refuse;
        Fill(catalogue);
    }

    /// <summary>
    /// Nothing is wanted, so the strip stays at its start and the first button that can be pressed
    /// gets the focus.
    /// </summary>
    public static void OpenPanel() => OpenAt(static _ => false);

    /// <summary>A player who comes for something stands before it.</summary>
    public static void OpenAt(Func<StoreItem, bool> wanted)
    {
        if (!GameStore.IsAvailable || GameWindow.Canvas.TopScreen is StorePanel) return;
        if (!NetworkManager.IsInternetConnected)
        {
            SnackBar.I?.Show(new(StoreTexts.Closed, StoreTexts.ClosedHint, "shop"));
            return;
        }
        // The busy flag is kept in the save. Left over from a payment that was never answered, it
        // would make GameStore.Purchase return without a word.
        GameStore.ForgetOpenPayments();
        var panel = new StorePanel(StoreCatalogue.Instance);
        GameWindow.Canvas.Screens.Add(panel);
        // What he has bought just now is still what he came for.
        var (item, price) = panel._prices.Where(price => wanted(price.Key)).OrderByDescending(static price => price.Value.Interactable).FirstOrDefault();
        // Among several matches one that can still be bought comes first. Without a match both
        // item and price are null, and the first card for sale takes the focus.
        panel.FirstFocus = price ?? panel._prices.Values.FirstOrDefault(static button => button.Interactable);
        if (item is not null) panel._comingTo = StoreCatalogue.Instance.Shelves.ToList().FindIndex(category => category.Items.Contains(item));
        panel.Open();
    }

    /// <summary>What keys or gamepad had on the last shelf is out of sight now, and must not be bought unseen.</summary>
    private void GoTo(int shelf)
    {
        _comingTo = shelf;
        // Only a focus inside the strip is moved; one on the tabs stays there. The search goes
        // through the shelf's cards, so gem cards count too.
        if (_strip.Holds(Host?.Focused))
            Host!.Focus(_shelves[shelf].Children.Select(static card => card.Find<Button>()).FirstOrDefault(static buy => buy is { Interactable: true }));
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        // Reading Cents also adds the daily money that is due, so the label shows it while the
        // store is open.
        _purse.Text = StoreTexts.Purse.With(PocketMoney.Write(PocketMoney.Cents));
        if (_comingTo is { } shelf)
        {
            // A shelf that was asked for goes before following the scroll. Forgetting _at
            // afterwards keeps this movement from being taken for the player's own and changing
            // the tab.
            _strip.BringToStart(_shelves[shelf]);
            (_comingTo, _tabs.Index, _at) = (null, shelf, float.NaN);
        }
        else if (!_strip.IsMoving) FollowScroll();
    }

    /// <summary>The tab follows a player who scrolls. One that was asked for stays, also where the strip ends before its shelf is in front.</summary>
    private void FollowScroll()
    {
        var at = _shelves[0].CentreOnCanvas.X;
        if (float.IsNaN(_at)) _at = at;
        // _at stays as it was for less than one unit, so slow scrolling adds up until it counts.
        if (MathF.Abs(at - _at) < 1) return;
        _at = at;
        var middle = _strip.CentreOnCanvas.X;
        _tabs.Index = Enumerable.Range(0, _shelves.Count).MinBy(Away);

        // Distance from the middle of the strip to the shelf's nearer edge, 0 when the middle lies
        // on the shelf. By centres alone a wide shelf would lose to a narrow neighbour: 400 wide
        // and 300 away gives 100, 186 wide and 250 away gives 157.
        float Away(int shelf) => MathF.Max(0, MathF.Abs(_shelves[shelf].CentreOnCanvas.X - middle) - _shelves[shelf].Size.X / 2);
    }

    /// <summary>
    /// Reports every item on the shelves when the store closes, whether or not the player scrolled
    /// to it; gem exchanges are left out.
    /// </summary>
    private static void Leave()
    {
        foreach (var item in StoreCatalogue.Instance.Items) Events.Design.IAP.IAPView(item.Title[0], item.Id);
    }

    private void Fill(StoreCatalogue catalogue)
    {
        _strip.Clear();
        _shelves.Clear();
        var strip = new Row(40) { Across = Across.Start };
        foreach (var category in catalogue.Shelves)
        {
            var shelf = new Row(14);
            foreach (var item in category.Items)
            {
                var card = Card(item);
                shelf.Add(card);
                // Shelved puts a buy button on every card, owned or not, so one is found.
                _prices[item] = card.Find<Button>()!;
            }
            foreach (var item in category.LocalItems) shelf.Add(Card(item));
            _shelves.Add(shelf);
            strip.Add(shelf);
        }
        _strip.Add(strip);
    }

    private static Panel Card(StoreItem item)
    {
        var (isOwned, sale) = (GameStore.IsOwned(item), GameStore.SaleOf(item));
        Widget picture = item.Rewards is [CarReward car] ? new ModelStage([car.Prop]).Sized(158, 128) : new Icon(item.Icon, 100);
        var gifts = new Column(0);
        foreach (var reward in item.Rewards)
            if (reward is not CarReward) gifts.Add(new Row(4) { new Icon(reward.Icon, 26), new Label(reward.Short, TextStyle.Small with { Size = 17, Weight = 700 }) });
        if (sale > 0 && !isOwned)
            gifts.Add(new Label(StoreTexts.InsteadOf.With(PocketMoney.Write(item.Cents)), TextStyle.Small with { Size = 15 }) { Align = TextAlign.Centre });
        var buy = isOwned
            ? new Button(StoreTexts.Owned, icon: "check") { Interactable = false }
            : new Button(PocketMoney.Write(GameStore.PriceOf(item)), () => Buy(item)) { Beckons = item.IsSpecial };
        var card = Shelved(item.Title, picture, gifts, buy, item.IsSpecial);
        if (sale > 0 && !isOwned) card.Add(new Badge($"-{sale}%").At(Anchor.TopEnd, 6, 30));
        return card;
    }

    /// <summary>Of a pack he may have the rest, and keep his longer booster.</summary>
    private static void Buy(StoreItem item) => ShorterBooster.AskWhichOf(item.Rewards, rewards => GameStore.Purchase(item with { Rewards = rewards }));

    private static Panel Card(LocalItem item) => Shelved(RewardTexts.Coins.Counted(item.Coins), new Icon(item.Coins >= 5000 ? "chest" : "coins", 112), new Column(),
        new Button($"{item.Gems}", () => Exchange(item), "gem", Theme.Gem), isSpecial: false);

    /// <summary>
    /// The button hangs at the bottom, apart from the column, so that prices stand in line however
    /// many gifts are listed above.
    /// </summary>
    private static Panel Shelved(UiText title, Widget picture, Column gifts, Button buy, bool isSpecial)
    {
        var style = isSpecial ? BoxStyle.Card with { Face = Theme.Gold.Mix(Theme.Paper, 0.5f), OutlineWidth = 4 } : BoxStyle.Card;
        return new Panel(style)
        {
            new Column(4) { Across = Across.Centre }
                .With(new Label(title, TextStyle.Heading with { Size = 20 }) { Align = TextAlign.Centre }.Sized(CardWidth - 24), picture, gifts).At(Anchor.Top),
            buy.Filling(height: false).At(Anchor.Bottom),
        }.Padded(new(12, 10, 12, 16)).Sized(CardWidth, CardHeight);
    }

    /// <summary>
    /// Raises no purchase signal, so the store stays open either way.
    /// </summary>
    private static void Exchange(LocalItem item)
    {
        if (GameStore.Exchange(item)) SnackBar.I?.Show(new(StoreTexts.Thanks, RewardTexts.Coins.Counted(item.Coins), "coins"));
        else SnackBar.I?.Show(new(RewardTexts.NotEnoughGems, RewardTexts.WhereGemsAre, "gem"));
    }

    /// <summary>
    /// The store must be closed first, since OpenAt does nothing while one is on top. The item is
    /// matched by Id because Buy may have sent a copy with other rewards, which is not equal to the
    /// one in the catalogue.
    /// </summary>
    private void Celebrate(StoreItem item) => CloseForGood(() => RewardPanel.Show(item.Title, item.Rewards, () => OpenAt(other => other.Id == item.Id)));

    /// <summary>
    /// The signal brings no reason, so it is worked out from the purse, from which a failed payment
    /// takes nothing: at a price of 399, 250 cents is too light, while 500 means that it was not
    /// paid for another reason.
    /// </summary>
    private static void Refuse(StoreItem item) => SnackBar.I?.Show(PocketMoney.Cents < GameStore.PriceOf(item)
        ? new(StoreTexts.TooLight, StoreTexts.TooLightHint, "bag") : new(StoreTexts.NotPaid, StoreTexts.NotPaidHint, "bag"));
}
