/*
 * Logs what the player does with cars, houses, shops, purchases and advertisements. Many actions
 * go out twice: EventLog.Named gets a fixed name, sometimes with typed parameters, and
 * EventLog.Design gets one text id with the details built into it. First visits to the shops go
 * through SendOnce, which keeps a flag in Save and stays silent once that is set. The other
 * methods keep no state and log at each call.
 */
namespace Game.Services;

public static partial class Events
{
    public static partial class Design
    {
        public static class Cars
        {
            public static void CarSpawn(string CarName) => EventLog.Named("car_spawn", ("car_name", CarName));

            /// <summary>
            /// The two entries carry different details: the price is only in the named event, the
            /// area only in the id. Buying "Taxi" in "Harbour" for 500 gives bought_car with
            /// car_name Taxi and car_price 500, and "Cars:Harbour:Taxi:Car Bought".
            /// </summary>
            public static void BoughtCar(string Area, string CarName, float Price)
            {
                EventLog.Named("bought_car", ("car_name", CarName), ("car_price", (double)Price));
                EventLog.Design($"Cars:{Area}:{CarName}:Car Bought");
            }

            /// <summary>
            /// The id begins like that of a purchase and differs in its last part, so both outcomes
            /// for one car stand side by side under its area and name.
            /// </summary>
            public static void CantBuyCarNoMoney(string Area, string CarName)
            {
                EventLog.Named("can_not_Buy_car", ("car_name", CarName), ("reason", "No Money"));
                EventLog.Design($"Cars:{Area}:{CarName}:No Money");
            }

            public static void EnterCar(string CarName)
            {
                EventLog.Named("enter_car", ("car_id", CarName));
                EventLog.Design($"Cars:Enter:{CarName}");
            }

            public static void ExitCar(string CarName) => EventLog.Design($"Cars:Exit:{CarName}");
        }

        public static class Dealership
        {
            public static void BuyCar(string carID)
            {
                EventLog.Named("carmodification");
                EventLog.Design($"Shops:Dealership:Purchased{carID}");
            }
        }

        public static class Houses
        {
            public static void Boughthouses(string Area, string HouseName) => EventLog.Design($"Houses:{Area}:{HouseName}:Car Bought");
            public static void CantBuyhousesNoMoney(string Area, string HouseName) => EventLog.Design($"Houses:{Area}:{HouseName}:No Money");
            public static void SpawnedNearHouse(string Area, string HouseName) => EventLog.Design($"Houses:{Area}:{HouseName}");
        }

        public static class RealEstate
        {
            /// <summary>
            /// The named event holds house, area and price as separate parameters. The id leaves
            /// out the price and puts the area before the house, the reverse of the order of the
            /// arguments.
            /// </summary>
            public static void BuyHouse(string houseID, string area, float price)
            {
                EventLog.Named("bought_house", ("house_id", houseID), ("area_name", area), ("house_price", (double)price));
                EventLog.Design($"RealEstate:Bought:{area}:{houseID}");
            }
        }

        public static class CarPaintShop
        {
            /// <summary>
            /// The chase decides the end of the id: for "Taxi" it is "Shops:Car Paint
            /// Shop:Taxi:Escaped" with the police behind him and "Shops:Car Paint Shop:Taxi:No
            /// Police" without.
            /// </summary>
            public static void PlayerEnternedPaintShop(string CarName, bool PoliceChasing)
            {
                EventLog.Named("carmodification");
                EventLog.Design($"Shops:Car Paint Shop:{CarName}:{(PoliceChasing ? "Escaped" : "No Police")}");
            }

            /// <summary>
            /// Passes the saved flag by reference, so SendOnce can set it as well as read it. That
            /// needs a variable: an ordinary property in Save wouldn't compile here.
            /// </summary>
            public static void FirstEnterPaintShop() => SendOnce(ref Save.CarPaintShopEvents_HasFirstEnteredShop, "Shops:Car Paint Shop:FirstPaintedCar");
            public static void NotEnoughCoins() => EventLog.Design("Shops:Car Paint Shop:NotEnoughCoins");
        }

        public static class ClothingShop
        {
            public static void ClothPurchased(string clothName) => EventLog.Design($"Shops:ClothingShop:Purchased:{clothName}");
            public static void ClothUnlocked(string clothName) => EventLog.Design($"Shops:ClothingShop:Unlocked:{clothName}");
            /// <summary>
            /// Each of these four steps has a flag of its own, so they are sent independently and
            /// in whatever order they happen.
            /// </summary>
            public static void FirstHasEnteredShop() => SendOnce(ref Save.ClothingShopEvents_HasEnteredShop, "ClothingShopShopEnter");
            public static void FirstHasEnteredHologram() => SendOnce(ref Save.ClothingShopEvents_HasEnteredHologram, "ClothingShopEnteredHologram");
            public static void FirstHasBoughtItem() => SendOnce(ref Save.ClothingShopEvents_HasBoughtClothItem, "ClothingShopBoughtItem");
            public static void FirstHasExittedShop() => SendOnce(ref Save.ClothingShopEvents_HasExittedShop, "ClothingShopExittedShop");
        }

        public static class IAP
        {
            public static void IAPView(string Name, string ID) => Send("productview", "IAPView+", Name, ID);
            public static void IAPImpression(string Name, string ID) => Send("productimpression", "IAPIpression+", Name, ID);
            public static void IAPInit(string Name, string ID) => Send("purchaseinitiated", "IAPInit+", Name, ID);

            /// <summary>
            /// The currency serves as the name of the parameter and the amount as its value: "USD"
            /// and 499 give a parameter USD of 499. The business entry then gets all five arguments
            /// unchanged.
            /// </summary>
            public static void IAPComplete(string currency, int amount, string itemType, string itemId, string cartType)
            {
                EventLog.Named("purchasecomplete", (currency, (long)amount));
                EventLog.Business(currency, amount, itemType, itemId, cartType);
            }

            /// <summary>
            /// The moment must bring its own separator, because nothing is put between it and the
            /// item: "IAPView+" with "Coins" and "p1" gives "IAPView+Coins:p1". The named event
            /// goes out without parameters, so item and id are only in the text.
            /// </summary>
            private static void Send(string name, string moment, string item, string id)
            {
                EventLog.Named(name);
                EventLog.Design($"{moment}{item}:{id}");
            }
        }

        public static class ADS
        {
            public static void ADS_PlayerClosed()
            {
                EventLog.Named("adclosed");
                EventLog.Design("ADS:Closed :By User");
            }
        }
    }
}
