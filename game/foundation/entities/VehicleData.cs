/*
 * Holds the saved state of vehicles and looks it up by id through the shared container. A vehicle
 * counts as owned once its record is marked as purchased. The colour methods never create a
 * record: setting does nothing for an unknown id, and reading gives 0.
 */
namespace Game.Foundation;

public sealed class VehicleData : EntityData
{
    public bool isPurchased;
    public Vector3 position;
    public Quaternion rotation;
    public bool isActiveCar;
    public bool hasPosition;
    public bool inParking;
    public int PaintColorIndex;
    /// <summary>What is in its tank, from 0 to 1.</summary>
    public float fuelShare = 1;

    public void Purchase() => isPurchased = true;
    public void SetActive(bool flag) => isActiveCar = flag;

    public void SetPositionRotation(Quaternion? rotation, Vector3? position, bool hasPosition)
    {
        this.hasPosition = hasPosition;
        // Without a position both values are reset; with one, a null argument keeps the old value.
        this.rotation = hasPosition ? rotation ?? this.rotation : Quaternion.Identity;
        this.position = hasPosition ? position ?? this.position : Vector3.Zero;
    }
}

public sealed class VehicleDataContainer : EntityDataContainer<VehicleData>
{
    public bool allOwned;

    public override List<VehicleData> GetOwnedEntities() => entityDataList.FindAll(static data => data.isPurchased);

    public void SetVehicleColor(EntityId id, int colorIndex)
    {
        if (GetEntityData(id) is { } data) data.PaintColorIndex = colorIndex;
    }

    public int GetVehicleColor(EntityId id) => GetEntityData(id)?.PaintColorIndex ?? 0;
}
