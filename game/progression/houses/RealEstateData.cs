/*
 * Holds the saved state of one house, its ownership and the ids of its cars, with the properties
 * derived from the two fields.
 */
using System.Text.Json.Serialization;

namespace Game.Progression;

/// <summary>One house: whose it is, and which cars stand in its garage.</summary>
public sealed class RealEstateData : EntityData
{
    public bool m_IsPurchased;
    public List<EntityId> vehicleInGarage = [];

    [JsonIgnore]
    public bool isPurchased { get => m_IsPurchased; set => m_IsPurchased = value; }

    [JsonIgnore]
    public int numberOfVehiclesInGarage => vehicleInGarage.Count;

    /// <summary>
    /// Can be repeated: RealEstateEntity.Data calls it at each read of a house marked isOwned.
    /// </summary>
    public void Purchase() => isPurchased = true;

    public void AddVehicleToGarage(EntityId vehicle)
    {
        // An id is listed once, so the count stays the number of different cars.
        if (!vehicleInGarage.Contains(vehicle)) vehicleInGarage.Add(vehicle);
    }

    public void RemoveVehicleFromGarage(EntityId vehicle) => vehicleInGarage.Remove(vehicle);
}
