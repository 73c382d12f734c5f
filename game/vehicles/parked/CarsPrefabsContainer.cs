namespace Game.Vehicles;

/// <summary>The cars that the player can call his own, under the ids by which saved games know them.</summary>
public sealed class CarsPrefabsContainer : SingletonAsset<CarsPrefabsContainer>
{
    /// <summary>His from the very first minute.</summary>
    public required CarDesign DefaultCar { get; init; }
    public required IReadOnlyList<CarDesign> AllPhysicsCars { get; init; }

    public static EntityId IdOf(CarDesign design) => new(design.Name.ToLowerInvariant());

    /// <summary>None when the car no longer exists.</summary>
    public CarDesign? GetVehicle(EntityId id)
    {
        foreach (var design in AllPhysicsCars)
            if (IdOf(design) == id) return design;
        return null;
    }
}
