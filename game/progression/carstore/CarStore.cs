using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Foundation;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>The dealer's yard: the cars that the player does not own yet, each with its price. They are there while he is near.</summary>
public sealed class CarStore(CityPlan plan) : Component
{
    private const float OpensWithin = 110, ClosesBeyond = 150, Reach = 4.6f;

    private readonly List<VehicleEntity> _cars = [];
    private readonly Place[] _spots = [.. plan.All(PlaceKind.ShowSpot)];
    private Widget? _offer;
    private VehicleEntity? _offered;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Car store").Add(new CarStore(plan));
        var door = new SceneObject("Door of the car store");
        var dealer = plan.First(PlaceKind.Dealership);
        door.Transform.Place(dealer.Position + Vector3.UnitY, Rotations.Yaw(dealer.Yaw));
        door.Add(new BoxCollider { Size = new Vector3(8, 3, 4), IsTrigger = true });
        door.Add<CarStoreEnter>();
    }

    protected override void OnFrame()
    {
        if (_spots.Length == 0 || CameraControllerBase.Instance?.FollowTransform is not { } hero) return;
        var away = Vector3.Distance(hero.Position, _spots[0].Position);
        if (_cars.Count == 0 && away < OpensWithin) PutCarsOut();
        else if (_cars.Count > 0 && away > ClosesBeyond) TakeCarsIn();
        Offer(hero.Object.HasTagInParents("Player") ? FindNear(hero.Position) : null);
        if (_offered is { } car && GameWindow.Canvas.TopScreen is null && PlayerActions.Interact.Pressed)
        {
            PlayerActions.Interact.Use();
            Ask(car);
        }
    }

    protected override void OnDeactivated() => Offer(null);

    private void PutCarsOut()
    {
        var unowned = DataAssets.OfType<CarDesign>().Where(static design => design.PriceCoins > 0 && !Owns(design)).OrderBy(static design => design.PriceCoins);
        foreach (var (design, spot) in unowned.Zip(_spots))
        {
            var car = CarFactory.Build(design, spot.Position, spot.Yaw, CarsPrefabsContainer.IdOf(design)).Object;
            car.Add(new SaleCarSign { Height = design.Shape.BodyMax.Y });
            if (design.ForACard) car.Add<UnlockableByAd>();
            _cars.Add(car.Get<VehicleEntity>()!);
        }
    }

    private void TakeCarsIn()
    {
        // A car that was sold is the player's to leave where he likes.
        foreach (var car in _cars)
            if (!car.IsDestroyed && !car.Data.isPurchased) car.Object.Destroy();
        _cars.Clear();
    }

    private static bool Owns(CarDesign design) => SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(design)) is { isPurchased: true };

    private VehicleEntity? FindNear(Vector3 hero)
    {
        var near = _cars.Where(static car => !car.IsDestroyed && !car.Data.isPurchased).MinBy(car => Vector3.DistanceSquared(car.Transform.Position, hero));
        return near is not null && Vector3.Distance(near.Transform.Position, hero) < Reach ? near : null;
    }

    private void Offer(VehicleEntity? car)
    {
        if (car == _offered) return;
        _offered = car;
        _offer?.Destroy();
        _offer = null;
        if (car is null || GameHud.Instance is not { } hud) return;
        _offer = new Panel(BoxStyle.Chip)
        {
            new Row(12)
            {
                new KeyHint(PlayerActions.Interact), new Label(car.Design!.Title, TextStyle.Hud),
                new Icon("coin", 38), new Label($"{car.GetPrice():N0}", TextStyle.Hud with { Colour = Theme.Gold }),
            },
        };
        hud[HudPlace.Prompt].Add(_offer);
    }

    private static void Ask(VehicleEntity car) => Question.Ask(car.Design!.Title, StoreTexts.BuyFor.With($"{car.GetPrice():N0}"), "car_key",
        StoreTexts.Buy, StoreTexts.NotNow, () => Buy(car), dangerous: false);

    private static void Buy(VehicleEntity car)
    {
        if (!EconomySystem.PurchaseVehicleWithCoins(car))
        {
            if (car.Get<UnlockableByAd>() is { } gift && AdsManager.CanShowRewarded()) OfferForCard(car, gift);
            else SnackBar.I?.Show(new(HudTexts.NotEnoughCoins, HudTexts.EarnSome, "coin"));
            return;
        }
        Celebrate(car);
    }

    /// <summary>Small cars are within everybody's reach.</summary>
    private static void OfferForCard(VehicleEntity car, UnlockableByAd gift) => Question.Ask(car.Design!.Title, StoreTexts.ForACard, "ad",
        StoreTexts.Watch, StoreTexts.NotNow, () => gift.Unlock("Unlock Vehicle", () => Celebrate(car)), dangerous: false);

    private static void Celebrate(VehicleEntity car)
    {
        car.Object.Add(new ParticleEmitter(ParticleStyles.Confetti)).Emit(70, car.Transform.Position + Vector3.UnitY * 2, Vector3.UnitY * 3);
        SnackBar.I?.Show(new(HudTexts.Sold, HudTexts.IsYours.With(car.Design!.Title), "car_key", 4));
    }
}
