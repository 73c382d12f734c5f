namespace Game.Progression;

/// <summary>A place for one car at a house.</summary>
public sealed class CarParkSpot
{
    public required Vector3 Position { get; init; }
    public float Yaw { get; init; }
    public bool isFilled { get; set; }
}

/// <summary>Puts owned cars on the free parking places of their house.</summary>
public sealed class RealEstateCarSpawner : Component
{
    public List<CarParkSpot> Spots { get; init; } = [];

    public bool HasParkSpot() => Spots.Exists(static spot => !spot.isFilled);

    /// <summary>Takes the first free place; <paramref name="liftedBy"/> keeps tall cars out of the ground.</summary>
    public void FillSpot(SceneObject car, float liftedBy = 0)
    {
        if (Spots.Find(static spot => !spot.isFilled) is not { } free) return;
        free.isFilled = true;
        car.Transform.Place(free.Position + Vector3.UnitY * liftedBy, Rotations.Yaw(free.Yaw));
    }
}
