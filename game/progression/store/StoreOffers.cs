using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Brings a single offer to the player: a pack when he has learned the ropes, another when he is short of coins, a car at
/// the dealer's. Each comes when nothing else is going on, and none waits twice.
/// </summary>
public sealed class StoreOffers : Component
{
    private const float SecondThoughts = 45;
    /// <summary>Seconds in which he isn't asked again whether he wants the first pack, unless he needs it.</summary>
    private const float Respite = 600;
    /// <summary>Metres from the dealer's door at which he is still looking at cars.</summary>
    private const float AtTheDealers = 70;

    private readonly HashSet<string> _waiting = [];
    private int _visitsToDealer;
    private bool _lacksCoins;
    private Routine? _thinking;
    private double _packShown = double.NegativeInfinity;

    private static SaveData Save => SaveDataManager.SaveData;
    private static StoreCatalogue Catalogue => StoreCatalogue.Instance;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (GameStore.IsAvailable) new SceneObject("Store offers").Add<StoreOffers>();
    }

    protected override void OnActivated()
    {
        StoryLineManager.OnFirstChapterComplete += OfferFirstPack;
        FTUEHandler.OnFinishFTUE += OfferFirstPack;
        FeaturePopUpPanelHandler.OnExitPanel += OfferFirstPack;
        EconomySystem.OnPlayerCantBuy += OfferCoins;
        CarStoreEnter.OnPlayerEnterTheStore += OfferCar;
        // However he came by what he wanted.
        EconomySystem.OnPurchaseCarUpdateStatistcs += _ => _lacksCoins = false;
        EconomySystem.OnPurchaseHouseUpdateStatistcs += _ => _lacksCoins = false;
    }

    private void OfferFirstPack()
    {
        if (Clock.Now > _packShown + Respite) Offer(Catalogue.FirstPack);
    }

    /// <summary>First he hears what is missing, and who pays well; and he may look at one thing after another in peace.</summary>
    private void OfferCoins()
    {
        _lacksCoins = true;
        _thinking?.Stop();
        _thinking = After(SecondThoughts, OfferPack);
    }

    private void OfferPack() => Offer(Catalogue.Find(Catalogue.FirstPack) is { } pack && !GameStore.IsOwned(pack) ? pack.Id : Catalogue.GemPack, () => _lacksCoins);

    /// <summary>Every second time he just wants to look at cars.</summary>
    private void OfferCar()
    {
        if (!Save.FTUEFinished || _visitsToDealer++ % 2 != 0) return;
        var door = PlayerController.Instance?.Transform.Position;
        Offer(Catalogue.CarOffer, () => door is not { } place || PlayerController.Instance is not { } hero || Vector3.Distance(hero.Transform.Position, place) < AtTheDealers);
    }

    /// <param name="isWanted">Asked when its moment has come: he may have gone elsewhere meanwhile, or found the coins.</param>
    private void Offer(string id, Func<bool>? isWanted = null)
    {
        if (!Save.FTUEFinished || Catalogue.Find(id) is not { } item || GameStore.IsOwned(item) || !_waiting.Add(id)) return;
        Moments.I?.Add(Moment.Offer, this, ShowIfWanted(item, isWanted));
    }

    private IEnumerable<Wait> ShowIfWanted(StoreItem item, Func<bool>? isWanted)
    {
        _waiting.Remove(item.Id);
        // By now it may be his, or his purse too light for it.
        if (GameStore.IsOwned(item) || PocketMoney.Cents < GameStore.PriceOf(item) || isWanted?.Invoke() == false) yield break;
        if (item.Id == Catalogue.FirstPack) _packShown = Clock.Now;
        Show(item);
        yield return Wait.Until(static () => GameWindow.Canvas.IsClear);
    }

    private static void Show(StoreItem item)
    {
        var screen = new Screen { Name = "offer", PausesGame = true };
        screen.OnBack = () => screen.CloseForGood();
        var gifts = new Row(26) { Gather = 0.5f };
        foreach (var reward in item.Rewards)
            // A car's name stands above it already.
            gifts.Add(reward is CarReward car ? new ModelStage([car.Prop]).Sized(300, 190) : new Column(2)
            {
                new Icon(reward.Icon, 96), new Label(reward.Short, TextStyle.Heading with { Size = 22 }) { Align = TextAlign.Centre },
            });
        var look = new Button(StoreTexts.ToStore, () => screen.CloseForGood(() => StorePanel.OpenAt(other => other == item)), "shop") { Beckons = true };
        screen.Add(new Frame(item.Title, screen.Back, "gift")
        {
            gifts, new Label(StoreTexts.OnlyFor.With(PocketMoney.Write(GameStore.PriceOf(item)))) { Align = TextAlign.Centre }, look,
        }.Sized(560).At(Anchor.Centre));
        screen.FirstFocus = look;
        GameWindow.Canvas.Open(screen);
        Events.Design.IAP.IAPImpression(item.Title[0], item.Id);
    }
}
