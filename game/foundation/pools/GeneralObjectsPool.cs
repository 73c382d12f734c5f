namespace Game.Foundation;

public enum PooledObjectType { projectile = 0, destroyedVehicle = 1, vehicleExplosion = 2, copCar = 3 }

/// <summary>
/// Hands out a fixed stock of things that are costly to make. A component that takes one gives it back; when a kind is
/// used up, there is none to be had.
/// </summary>
public sealed class GeneralObjectsPool : Component
{
    public static GeneralObjectsPool? Instance { get => field.Alive(); private set; }

    public List<SceneObject> Projectiles { get; init; } = [];
    public List<SceneObject> DestoyedVehicles { get; init; } = [];
    public List<SceneObject> VehicleExplosions { get; init; } = [];
    public List<SceneObject> CopCars { get; init; } = [];

    public SceneObject? GetObject(PooledObjectType type, Vector3 position, Quaternion rotation)
    {
        if (StockOf(type) is not { Count: > 0 } stock) return null;
        var thing = stock[0];
        stock.RemoveAt(0);
        thing.Transform.Place(position, rotation);
        thing.Active = true;
        return thing;
    }

    public void ReturnObject(SceneObject thing, PooledObjectType type, Action? callback = null)
    {
        callback?.Invoke();
        if (thing.IsDestroyed) return;
        thing.Active = false;
        thing.Transform.Place(Transform.Position, thing.Transform.Rotation);
        // Given back twice, it would be handed to two owners.
        if (StockOf(type) is { } stock && !stock.Contains(thing)) stock.Add(thing);
    }

    public void ReturnObjectDelayed(SceneObject thing, PooledObjectType type, float time, Action? callback = null) =>
        After(time, () => ReturnObject(thing, type, callback));

    protected override void OnCreated()
    {
        if (Instance is { } older) older.Object.Destroy(older);
        Instance = this;
    }

    private List<SceneObject>? StockOf(PooledObjectType type) => type switch
    {
        PooledObjectType.projectile => Projectiles,
        PooledObjectType.destroyedVehicle => DestoyedVehicles,
        PooledObjectType.vehicleExplosion => VehicleExplosions,
        PooledObjectType.copCar => CopCars,
        _ => null,
    };
}
