/*
 * Builds the houses for sale from HouseMarket at the start, then runs the whole exchange at their
 * doors. Each frame FindNear picks a house, Show turns it into an offer and a card, and the
 * Interact key acts on that offer: clothes for an owner, otherwise a question that leads to a
 * purchase or a sponsor's card. Both ways of getting a house end in Celebrate, which hands over to
 * HouseWarming. currentEntity and _offer change only in Show, so card, key and blocked car door
 * agree.
 */
using Engine.Platform;
using Engine.UI;
using Game.Ads;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Saves;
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
    private HouseOffer _offer;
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
            // A house whose place is missing from the plan is left out; one without a place named
            // with "-garage" is still sold, but gets no parking built here.
            if (plan.Find(sale.Place) is not { } place) continue;
            var house = Build(sale, place, plan);
            handler._houses.Add(house);
            if (plan.Find($"{sale.Place}-garage") is { } yard) VehicleParkingHandler.Build(house, yard, plan);
        }
        new SceneObject("House store").Add(handler);
    }

    protected override void OnCreated()
    {
        _warming = new SceneObject("House warming", Object).Add(new HouseWarming());
        Facts.Tell("houses", static () => SaveDataManager.SaveData.realEstatesContainer.GetNumberOfOwnedEntities());
        Facts.Tell("carsAtHome", static () => SaveDataManager.SaveData.realEstatesContainer.GetOwnedEntities().Sum(static house => house.numberOfVehiclesInGarage));
    }

    protected override void OnActivated() => PlayerSpawnerTemplate.OnPlayerSpawnedEvent += ReportHome;

    protected override void OnFrame()
    {
        var hero = EnterExitPlayer.instance;
        // Passing null takes the card away, as when he sits in a car, another offer is asking or
        // the HUD is busy.
        Show(hero is { inVehicle: null, MayBeAsked: true } && !StreetOffer.IsAsking && GameHud.IsFreeForOffers ? FindNear(hero) : null);
        // The same key would open a car that stands before the door.
        EnterExitStateButtonHandler.I?.EnteringForbidden.Set(this, hero?.targetVehicle is not null && _offer != HouseOffer.None && (_offer != HouseOffer.Own || Wardrobe.HasChoice));
        if (currentEntity is not { } house || !PlayerActions.Interact.Pressed) return;
        if (_offer == HouseOffer.Own)
        {
            // The key press is used up only if the mirror really opened.
            if (Wardrobe.HasChoice && house.Get<Mirror>()!.Open(sells: false)) PlayerActions.Interact.Use();
            return;
        }
        PlayerActions.Interact.Use();
        // NoPlaceForAGift and NoSponsor have no branch of their own: OfferFor gives them only when
        // the coins fall short, so they end in the message about coins.
        if (_offer == HouseOffer.WatchAd)
            Question.Ask(house.Title, StoreTexts.ForACard, "ad", StoreTexts.Watch, StoreTexts.NotNow, () => house.Get<UnlockableByAd>()!.Unlock("Unlocking RealEstate", () => Celebrate(house)), dangerous: false);
        else if (EconomySystem.CanAfford(house))
            Question.Ask(house.Title, HouseTexts.BuyFor.With(RewardTexts.Coins.Counted(house.PriceCoins), house.GarageCapacity), "house", StoreTexts.Buy, StoreTexts.NotNow, () => Buy(house), dangerous: false);
        else SnackBar.I?.Show(new(HudTexts.NotEnoughCoins, HudTexts.EarnSome, "coin"));
    }

    protected override void OnDeactivated()
    {
        Show(null);
        // OnFrame no longer renews the ban after this, so it would stay on the car doors.
        EnterExitStateButtonHandler.I?.EnteringForbidden.Release(this);
    }

    private void ReportHome(Transform hero)
    {
        if (_houses.Find(house => house.Data.isPurchased && Vector3.Distance(house.Transform.Position, hero.Position) < AtHome) is { } home)
            Events.Design.Houses.SpawnedNearHouse(home.region, home.Object.Name);
    }

    private static RealEstateEntity Build(HouseForSale sale, Place place, CityPlan plan)
    {
        var thing = new SceneObject(sale.Place);
        thing.Transform.Place(RealEstateSpawnPoint.Of(place, plan), Rotations.Yaw(place.Yaw));
        // The id must be the place's name, because RealEstateSpawnPoint looks up owned houses in
        // the city plan by their saved id.
        var house = thing.Add(new RealEstateEntity
        {
            id = sale.Place, Title = sale.Title, Greeting = sale.Greeting, PriceCoins = sale.PriceCoins, GarageCapacity = sale.GarageCapacity, region = place.Area.ToString(),
        });
        thing.Add(new SimpleRealEstateStateManager { House = house });
        thing.Add<Mirror>();
        // The mere presence of this component tells OfferFor that a sponsor may pay for the house.
        if (sale.ForACard) thing.Add(new UnlockableByAd());
        return house;
    }

    /// <summary>The one at whose door he stands, unless he turns to a car, or flees to it.</summary>
    private RealEstateEntity? FindNear(EnterExitPlayer hero)
    {
        var here = hero.Transform.Position;
        // During a chase the reach is 0, and as the comparison below is strict, no house is found
        // then. Otherwise a targeted car can only shorten the 3.5.
        var reach = hero.targetVehicle is not { } car ? Reach
            : CopSystemStateController.IsChasing ? 0 : MathF.Min(Reach, CarStore.AwayFrom(hero.Transform, car.Transform, Vector3.Distance(car.Transform.Position, here)));
        // Takes the first match in the market's order, not the nearest, so doors should stand
        // further apart than their reaches overlap.
        var near = _houses.Find(house => Vector3.Distance(house.Transform.Position, here) < reach);
        // A house that he can't have shall not keep him out of his car.
        var isForHim = near is not null && (OfferFor(near) is HouseOffer.Own or HouseOffer.WatchAd || EconomySystem.Coins >= near.PriceCoins);
        return isForHim || hero.targetVehicle is null ? near : null;
    }

    /// <summary>
    /// The order of the cases matters. With 40 coins, a house for 100 is still Buy if it has no
    /// UnlockableByAd, and the key then tells him that he lacks coins. If it has one, a free
    /// parking spot is checked before the sponsor, as a gift needs a place.
    /// </summary>
    public static HouseOffer OfferFor(RealEstateEntity house) =>
        house.Data.isPurchased ? HouseOffer.Own
        : EconomySystem.Coins >= house.PriceCoins || house.Get<UnlockableByAd>() is null ? HouseOffer.Buy
        : SaveDataManager.SaveData.realEstatesContainer.FreeParkingSpots() < 1 ? HouseOffer.NoPlaceForAGift
        : AdsManager.CanShowRewarded() ? HouseOffer.WatchAd : HouseOffer.NoSponsor;

    private void Show(RealEstateEntity? house)
    {
        var offer = house is null ? HouseOffer.None : OfferFor(house);
        // Runs every frame, so an unchanged pair must stop here, or the card would be rebuilt and
        // its growing would start over each time.
        if ((house, offer) == (currentEntity, _offer)) return;
        var isNew = house != currentEntity;
        (currentEntity, _offer) = (house, offer);
        _panel?.Destroy();
        _panel = null;
        if (house is null) return;
        GameHud.Instance?[HudPlace.Offer].Add(_panel = new HouseCard(house, offer));
        // Signals an arrival only: when coins earned at the same door change the offer, the card
        // is replaced without a second signal.
        if (isNew && offer != HouseOffer.Own) OnUnownedHouseEnter.Invoke();
    }

    private void Buy(RealEstateEntity house)
    {
        // The house may be gone by the time the question is answered. The purchase call also
        // reports whether it succeeded, and only then is the sale logged and celebrated.
        if (house.IsDestroyed || !EconomySystem.PurchaseRealEstateWithCoins(house)) return;
        Events.Design.RealEstate.BuyHouse(house.Object.Name, house.region, house.PriceCoins);
        Celebrate(house);
    }

    private void Celebrate(RealEstateEntity house)
    {
        Show(null);
        _warming.Show(house);
    }
}
