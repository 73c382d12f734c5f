using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>Puts the houses that can be bought into the city, tells about the one at whose door the hero stands, and sells it.</summary>
public sealed class RealEstatePopupHandler : Component
{
    private const float Reach = 3.5f, AtHome = 40;

    private readonly List<RealEstateEntity> _houses = [];
    private Widget? _panel;
    private HouseWarming _warming = null!;

    /// <summary>The house at whose door the hero stands.</summary>
    public RealEstateEntity? currentEntity { get; private set; }

    public static Signal OnUnownedHouseEnter { get; set; } = new();

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var market = HouseMarket.Instance;
        var handler = new RealEstatePopupHandler();
        foreach (var sale in market.Houses)
        {
            if (plan.Find(sale.Place) is not { } place) continue;
            var house = Build(sale, place, plan);
            handler._houses.Add(house);
            if (plan.Find($"{sale.Place}-garage") is { } yard) VehicleParkingHandler.Build(house, yard, plan);
        }
        new SceneObject("House store").Add(handler);
    }

    protected override void OnCreated() => _warming = new SceneObject("House warming", Object).Add(new HouseWarming());

    protected override void OnActivated() => PlayerSpawnerTemplate.OnPlayerSpawnedEvent += ReportHome;

    protected override void OnFrame()
    {
        var isKeyFree = EnterExitPlayer.instance is { inVehicle: null, targetVehicle: null } && !StreetOffer.IsAsking;
        Offer(isKeyFree && GameHud.IsFreeForOffers ? FindNear(EnterExitPlayer.instance!.Transform.Position) : null);
        if (currentEntity is not { } house || GameWindow.Canvas.TopScreen is not null || !PlayerActions.Interact.Pressed) return;
        if (house.Data.isPurchased)
        {
            if (Wardrobe.HasChoice && house.Get<Mirror>()!.Open(sells: false)) PlayerActions.Interact.Use();
            return;
        }
        PlayerActions.Interact.Use();
        if (EconomySystem.CanAfford(house))
            Question.Ask(house.Title, HouseTexts.BuyFor.With(RewardTexts.Coins.Counted(house.PriceCoins), house.GarageCapacity), "house", StoreTexts.Buy, StoreTexts.NotNow, () => Buy(house), dangerous: false);
        else if (house.Get<UnlockableByAd>() is { } gift && AdsManager.CanShowRewarded())
            Question.Ask(house.Title, StoreTexts.ForACard, "ad", StoreTexts.Watch, StoreTexts.NotNow, () => gift.Unlock("Unlocking RealEstate", () => Celebrate(house)), dangerous: false);
        else SnackBar.I?.Show(new(HudTexts.NotEnoughCoins, HudTexts.EarnSome, "coin"));
    }

    protected override void OnDeactivated() => Offer(null);

    private void ReportHome(Transform hero)
    {
        if (_houses.Find(house => house.Data.isPurchased && Vector3.Distance(house.Transform.Position, hero.Position) < AtHome) is { } home)
            Events.Design.Houses.SpawnedNearHouse(home.region, home.Object.Name);
    }

    private static RealEstateEntity Build(HouseForSale sale, Place place, CityPlan plan)
    {
        var thing = new SceneObject(sale.Place);
        thing.Transform.Place(RealEstateSpawnPoint.Of(place, plan), Rotations.Yaw(place.Yaw));
        var house = thing.Add(new RealEstateEntity
        {
            id = sale.Place, Title = sale.Title, Greeting = sale.Greeting, PriceCoins = sale.PriceCoins, GarageCapacity = sale.GarageCapacity, region = place.Area.ToString(),
        });
        thing.Add(new SimpleRealEstateStateManager { House = house });
        thing.Add<Mirror>();
        if (sale.ForACard) thing.Add(new UnlockableByAd());
        return house;
    }

    private RealEstateEntity? FindNear(Vector3 hero)
    {
        foreach (var house in _houses)
            if (Vector3.DistanceSquared(house.Transform.Position, hero) < Reach * Reach) return house;
        return null;
    }

    private void Offer(RealEstateEntity? house)
    {
        if (house == currentEntity) return;
        currentEntity = house;
        _panel?.Destroy();
        _panel = null;
        if (house is null) return;
        GameHud.Instance?[HudPlace.Offer].Add(_panel = Describe(house));
        if (!house.Data.isPurchased) OnUnownedHouseEnter.Invoke();
    }

    private void Buy(RealEstateEntity house)
    {
        if (house.IsDestroyed || !EconomySystem.PurchaseRealEstateWithCoins(house)) return;
        Events.Design.RealEstate.BuyHouse(house.Object.Name, house.region, house.PriceCoins);
        Celebrate(house);
    }

    private void Celebrate(RealEstateEntity house)
    {
        Offer(null);
        _warming.Show(house);
    }

    private static Widget Describe(RealEstateEntity house)
    {
        var lines = new Column(10)
        {
            new Label(house.Title, TextStyle.Heading),
            new Row(10) { new Icon("garage", 40), new Label(HouseTexts.Room.With(house.GarageCapacity), TextStyle.Body) },
        };
        if (house.Data.isPurchased)
        {
            lines.Add(new Row(10) { new Icon("house", 40), new Label(HouseTexts.YourHome, TextStyle.Body with { Weight = 700 }) });
            if (Wardrobe.HasChoice) lines.Add(new Row(10) { new KeyHint(PlayerActions.Interact), new Icon("shirt", 40), new Label(ClothesTexts.ChangeClothes, TextStyle.Body with { Weight = 700 }) });
        }
        else lines.Add(new Row(10) { new KeyHint(PlayerActions.Interact), new PriceTag(house.PriceCoins) });
        var panel = new Panel(BoxStyle.Panel) { lines.Filling(height: false) }.Sized(344).Padded(new(24, 14, 24, 24));
        (panel.PassesInput, panel.Scale) = (true, 0.8f);
        panel.ScaleTo(1, 0.25f);
        return panel;
    }
}
