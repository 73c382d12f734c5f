using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Ads;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Shows the cars that the player does not own yet, at the dealer's and along the streets, while he is near; tells him
/// about the one that he stands beside, and sells it.
/// </summary>
public sealed class CarStore(CityPlan plan) : Component
{
    private const float ShownWithin = 110, GoneBeyond = 150, Reach = 2.2f, LookEvery = 0.15f;

    private readonly List<Stand> _stands = [];
    private float _untilLook;
    private CarStatsPanelHandler? _panel;
    private CarForSale? _offered;
    private CarViewing _viewing = null!;

    private static CarStore? Instance { get => field.Alive(); set; }

    /// <summary>The player wants a car for which he has no room.</summary>
    public static Signal OnMoreGarageRequired { get; set; } = new();

    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Car store").Add(new CarStore(plan));
        new SceneObject("Hidden cars").Add<HiddenCarsHandler>();
        var door = new SceneObject("Door of the car store");
        var dealer = plan.First(PlaceKind.Dealership);
        door.Transform.Place(dealer.Entrance + Vector3.UnitY, Rotations.Yaw(dealer.Yaw));
        door.Add(new BoxCollider { Size = new Vector3(8, 3, 4), IsTrigger = true });
        door.Add<CarStoreEnter>();
    }

    protected override void OnCreated()
    {
        Instance = this;
        _viewing = new SceneObject("Car viewing", Object).Add(new CarViewing());
        var market = CarMarket.Instance;
        foreach (var (place, design) in plan.All(PlaceKind.ShowSpot).Zip(market.Dealer)) _stands.Add(new Stand(place, design));
        foreach (var (place, design) in plan.All(PlaceKind.SaleSpot).Zip(market.Streets)) _stands.Add(new Stand(place, design));
        if (HiddenCarsHandler.IsOn)
            foreach (var (place, design) in plan.All(PlaceKind.HiddenCar).Zip(market.Hidden)) _stands.Add(new Stand(place, design));
    }

    /// <summary>The car at the dealer's that he can most easily afford.</summary>
    public static (CarDesign Design, Place Place)? FindCheapest() => Instance?._stands
        .Where(static stand => stand.Place.Kind == PlaceKind.ShowSpot && !Owns(stand.Design))
        .MinBy(static stand => stand.Design.PriceCoins) is { } stand ? (stand.Design, stand.Place) : null;

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook <= 0)
        {
            _untilLook = LookEvery;
            var view = Cameras.View.Position;
            foreach (var stand in _stands) Keep(stand, view);
        }
        Offer(EnterExitPlayer.instance is { inVehicle: null, MayBeAsked: true } hero && !GameHud.Hidden.Any ? FindNear(hero) : null);
        if (_offered is { } car && PlayerActions.Interact.Take()) Ask(car);
    }

    protected override void OnDeactivated() => Offer(null);

    private void Keep(Stand stand, Vector3 view)
    {
        if (stand.Car is { IsSold: true } sold)
        {
            // The real car takes its place, and its name.
            stand.Car = null;
            sold.Object.Destroy(sold.Entity);
            sold.Object.Destroy();
            HandOver(stand);
            return;
        }
        var away = Vector3.Distance(stand.Place.Position, view);
        if (stand.Car is null && away < ShownWithin && !Owns(stand.Design) && HasRoom(stand)) stand.Car = CarForSale.Build(stand.Design, stand.Place, plan);
        else if (stand.Car is { } far && away > GoneBeyond)
        {
            far.Object.Destroy();
            stand.Car = null;
        }
    }

    /// <summary>Nobody has parked there. The hero himself steps aside.</summary>
    private bool HasRoom(Stand stand) => PlaceOf(stand) is var (position, rotation) && Room.ForCar(stand.Design.Shape, position, rotation, PlayerController.Instance?.Motor.Body);

    private (Vector3 Position, Quaternion Rotation) PlaceOf(Stand stand) => stand.Design.Shape.OnWheels(stand.Place.Position, stand.Place.Yaw, plan);

    private void HandOver(Stand stand)
    {
        var place = PlaceOf(stand);
        var data = SaveDataManager.SaveData.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(stand.Design));
        data.SetPositionRotation(place.Rotation, place.Position, hasPosition: true);
        data.inParking = true;
        FakeCarsHandler.Instance.Bring(stand.Design, place);
        SaveDataManager.Instance.Save();
    }

    private static bool Owns(CarDesign design) => SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(design)) is { isPurchased: true };

    /// <summary>The one that he stands beside, unless he turns to a car of his own.</summary>
    private CarForSale? FindNear(EnterExitPlayer hero)
    {
        CarForSale? best = null;
        var nearest = hero.targetVehicle is { Entity.MayBeDriven: true } own ? AwayFrom(hero.Transform, own.Transform, own.Model.Shape) : float.PositiveInfinity;
        foreach (var stand in _stands)
        {
            if (stand.Car is not { } car || Away(hero.Transform.Position, car.Transform, car.Design.Shape) > Reach) continue;
            var away = AwayFrom(hero.Transform, car.Transform, car.Design.Shape);
            if (away < nearest) (best, nearest) = (car, away);
        }
        return best;
    }

    private static float AwayFrom(Transform hero, Transform car, VehicleShape shape) => AwayFrom(hero, car, Away(hero.Position, car, shape));

    /// <summary>What is behind his back counts as farther away: between two cars, or a car and a door, he means the one that he looks at.</summary>
    public static float AwayFrom(Transform hero, Transform car, float metres)
    {
        const float turn = 1.2f;
        return metres - turn * Vector3.Dot(hero.Forward, Vector3.Normalize(car.Position - hero.Position));
    }

    /// <summary>From its bodywork, as a lorry is longer than a hatchback.</summary>
    private static float Away(Vector3 point, Transform car, VehicleShape shape)
    {
        var here = car.ToLocal(point);
        return Vector3.Distance(here, Vector3.Clamp(here, shape.BodyMin, shape.BodyMax));
    }

    private void Offer(CarForSale? car)
    {
        if (car == _offered) return;
        _offered = car;
        _panel?.Destroy();
        _panel = null;
        // The same key would open the car next to it.
        EnterExitStateButtonHandler.I?.EnteringForbidden.Set(this, car is not null);
        if (car is not null) GameHud.Instance?[HudPlace.Offer].Add(_panel = new CarStatsPanelHandler(car));
    }

    private void Ask(CarForSale car)
    {
        if (!car.IsSold) _viewing.Open(car, () => Buy(car), bought => car.Get<UnlockableByAd>()!.Unlock("Unlock Vehicle", () =>
        {
            Celebrate(car);
            bought();
        }));
    }

    /// <summary>Whether it is his now.</summary>
    private bool Buy(CarForSale car)
    {
        if (car.IsDestroyed) return false;
        if (Garage.FreePlaces <= 0)
        {
            Mixer.Main.PlayOnce(Sounds.Refused);
            SnackBar.I?.Show(new(StoreTexts.GarageFull, StoreTexts.GarageFullHint.With(Garage.Places), "garage", 5));
            OnMoreGarageRequired.Invoke();
            return false;
        }
        if (!EconomySystem.PurchaseVehicleWithCoins(car.Entity))
        {
            SnackBar.I?.Show(new(HudTexts.NotEnoughCoins, HudTexts.EarnSome, "coin"));
            return false;
        }
        Celebrate(car);
        return true;
    }

    private void Celebrate(CarForSale car)
    {
        PurchaseParty.Celebrate(Object, car.Transform.Position + Vector3.UnitY * 2);
        SnackBar.I?.Show(new(HudTexts.Sold, HudTexts.IsYours.With(car.Design.Title), "car_key", 4));
    }

    /// <summary>A place and the car that is sold there.</summary>
    private sealed record Stand(Place Place, CarDesign Design)
    {
        public CarForSale? Car { get; set; }
    }
}
