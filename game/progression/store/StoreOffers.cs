using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Brings a single offer to the player: a pack once he has settled in, gems when he is short of coins, a car at the
/// dealer's. Each comes when nothing else is going on, and at most once a session.
/// </summary>
public sealed class StoreOffers : Component
{
    private const float SecondThoughts = 45;

    private static readonly HashSet<string> ShownThisSession = [];

    private int _visitsToDealer;

    private static SaveData Save => SaveDataManager.SaveData;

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
    }

    /// <summary>Not on his first day.</summary>
    private void OfferFirstPack()
    {
        if (Save.GameStartedCount > 1) Offer(StoreCatalogue.Instance.FirstPack);
    }

    /// <summary>First he hears what is missing, and who pays well.</summary>
    private void OfferCoins() => After(SecondThoughts, OfferPack);

    private void OfferPack()
    {
        var catalogue = StoreCatalogue.Instance;
        Offer(catalogue.Find(catalogue.FirstPack) is { } pack && !GameStore.IsOwned(pack) ? pack.Id : catalogue.GemPack);
    }

    private void OfferCar()
    {
        // Every second time he just wants to look at cars.
        if (_visitsToDealer++ % 2 == 0) Offer(StoreCatalogue.Instance.CarOffer);
    }

    private void Offer(string id)
    {
        if (!Save.FTUEFinished || StoreCatalogue.Instance.Find(id) is not { } item || GameStore.IsOwned(item) || !ShownThisSession.Add(id)) return;
        Moments.I?.Add(Moment.Offer, this, ShowIfWanted(item));
    }

    private static IEnumerable<Wait> ShowIfWanted(StoreItem item)
    {
        if (GameStore.IsOwned(item)) yield break;
        Show(item);
        yield return Wait.Until(static () => GameWindow.Canvas.IsClear);
    }

    private static void Show(StoreItem item)
    {
        var screen = new Screen { Name = "offer", PausesGame = true };
        screen.OnBack = () => screen.Close(screen.Destroy);
        var gifts = new Row(26) { Gather = 0.5f };
        foreach (var reward in item.Rewards)
            // A car's name stands above it already.
            gifts.Add(reward is CarReward car ? new ModelStage([car.Prop]).Sized(300, 190) : new Column(2)
            {
                new Icon(reward.Icon, 96), new Label(reward.Short, TextStyle.Heading with { Size = 22 }) { Align = TextAlign.Centre },
            });
        var look = new Button(StoreTexts.ToStore, () => screen.Close(() =>
        {
            screen.Destroy();
            StorePanel.OpenAt(other => other == item);
        }), "shop") { Beckons = true };
        screen.Add(new Frame(item.Title, screen.Back, "gift")
        {
            gifts, new Label(StoreTexts.OnlyFor.With(PocketMoney.Write(GameStore.PriceOf(item)))) { Align = TextAlign.Centre }, look,
        }.Sized(560).At(Anchor.Centre));
        screen.FirstFocus = look;
        GameWindow.Canvas.Open(screen);
        Events.Design.IAP.IAPImpression(item.Title[0], item.Id);
    }
}
