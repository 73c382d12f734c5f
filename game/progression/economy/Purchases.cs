using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>Buying cars and houses: paid, owned and on disk before listeners hear of it.</summary>
public static partial class EconomySystem
{
    public static Signal<EntityId, PurchasedItem> OnPurchase { get; set; } = new();
    public static Signal OnPurchaseCar { get; set; } = new();
    public static Signal OnPurchaseHouse { get; set; } = new();
    /// <summary>For cars that stood hidden in the city.</summary>
    public static Signal<EntityId> OnPurchaseCarWithID { get; set; } = new();
    public static Signal<EntityId> OnPurchaseHouseWithID { get; set; } = new();
    /// <summary>One more is the player's, bought, won or given. Carry how many he owns now.</summary>
    public static Signal<int> OnPurchaseCarUpdateStatistcs { get; set; } = new();
    public static Signal<int> OnPurchaseHouseUpdateStatistcs { get; set; } = new();

    private static string Region => Save.currentRegionName ?? "";

    /// <summary>False, and nothing changes, when the coins are short or the car is the player's already.</summary>
    public static bool PurchaseVehicleWithCoins(VehicleEntity car)
    {
        if (car.Data.isPurchased || !CanAfford(car) || !SubtractCoins(car.GetPrice())) return false;
        HandOver(car.Data);
        car.ShowNewOwner();
        if (CarMarket.Instance.Hidden.Contains(car.Design)) OnPurchaseCarWithID.Invoke(car.id);
        OnPurchase.Invoke(car.id, PurchasedItem.Vehicle);
        OnPurchaseCar.Invoke();
        Events.Design.Cars.BoughtCar(Region, car.vehicleName, car.GetPrice());
        Events.Design.Dealership.BuyCar(car.vehicleName);
        return true;
    }

    /// <summary>The car is the player's from now on, however he came by it.</summary>
    public static void HandOver(VehicleData car)
    {
        if (car.isPurchased) return;
        car.Purchase();
        SaveDataManager.Instance.SaveNow();
        OnPurchaseCarUpdateStatistcs.Invoke(Save.vehicleDataContainer.GetNumberOfOwnedEntities());
    }

    /// <summary>False, and nothing changes, when the coins are short or the house is the player's already.</summary>
    public static bool PurchaseRealEstateWithCoins(RealEstateEntity house)
    {
        if (house.Data.isPurchased || !CanAfford(house) || !SubtractCoins(house.PriceCoins)) return false;
        HandOver(house);
        Events.Design.Houses.Boughthouses(Region, house.Object.Name);
        return true;
    }

    /// <summary>The house is the player's from now on, however it was paid for.</summary>
    public static void HandOver(RealEstateEntity house)
    {
        house.Data.Purchase();
        RealEstatesDataContainer.ForgetCached();
        SaveDataManager.Instance.SaveNow();

        OnPurchase.Invoke(house.id, PurchasedItem.RealEstate);
        OnPurchaseHouse.Invoke();
        OnPurchaseHouseUpdateStatistcs.Invoke(Save.realEstatesContainer.GetNumberOfOwnedEntities());
        OnPurchaseHouseWithID.Invoke(house.id);
    }

    /// <summary>Ask when he wants to buy: the event log hears of it if he can't pay.</summary>
    public static bool CanAfford(VehicleEntity car)
    {
        if (CanPurchaseWithCoins(car.GetPrice())) return true;
        Events.Design.Cars.CantBuyCarNoMoney(Region, car.vehicleName);
        return false;
    }

    public static bool CanAfford(RealEstateEntity house)
    {
        if (CanPurchaseWithCoins(house.PriceCoins)) return true;
        Events.Design.Houses.CantBuyhousesNoMoney(Region, house.Object.Name);
        return false;
    }
}
