/*
 * Gathers the 23 designs of Cars and eight from GiftCars into one list, whether they are sold, won
 * or given. The list is written by hand, so a new design has to be added here as well.
 */
using Game.Vehicles;

namespace Game.Content;

/// <summary>Every car that the player can come to own, and the one he begins with.</summary>
public static class CarsToOwn
{
    /// <summary>
    /// The starting car stands in the list too, and not only as DefaultCar.
    /// </summary>
    public static CarsPrefabsContainer CarsPrefabsContainer { get; } = new()
    {
        DefaultCar = Cars.Corniche,
        AllPhysicsCars =
        [
            Cars.Corniche, Cars.Minnow, Cars.Errand, Cars.Camel, Cars.Taxi, Cars.Porter, Cars.Sultana, Cars.DuneFox,
            Cars.Thunder, Cars.Falcon, Cars.Patrol, Cars.Mirage, Cars.Bus, Cars.Titan,
            Cars.Pepper, Cars.Pearl, Cars.Nomad,
            Cars.Lantern, Cars.Barnacle, Cars.Scorpion, Cars.Sirocco, Cars.Saffron, Cars.Parade,
            GiftCars.SandFlea, GiftCars.Admiral, GiftCars.Comet, GiftCars.Oryx, GiftCars.Simoom, GiftCars.Sardine, GiftCars.Caravan, GiftCars.Monsoon,
        ],
    };
}
