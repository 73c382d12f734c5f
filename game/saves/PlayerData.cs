using System.Text.Json.Serialization;
using Game.Vehicles;

namespace Game.Saves;

/// <summary>Where the hero was, and in which car.</summary>
public sealed class PlayerData : EntityData
{
    public Vector3 m_Position;
    public Quaternion m_Rotation;
    public EntityId? m_ActiveCar;
    public bool m_IsInVehicle;
    public bool m_HasPosition;

    [JsonIgnore]
    public Vector3 Position => m_Position;

    public void SaveOrentation(Vector3 position, Quaternion rotation, bool isInVehicle)
    {
        (m_Position, m_Rotation, m_IsInVehicle, m_HasPosition) = (position, rotation, isInVehicle, true);
    }

    public void SaveActiveCar(EntityId id)
    {
        // Either car may belong to a scene that is not loaded.
        GetActiveVehicleEntity()?.Data.SetActive(false);
        m_ActiveCar = id;
        GetActiveVehicleEntity()?.Data.SetActive(true);
    }

    public VehicleEntity? GetActiveVehicleEntity() => EntitySingleton.Get<VehicleEntity>(m_ActiveCar);
}
