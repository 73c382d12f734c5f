namespace Game.Vehicles;

/// <summary>Something cheap that looks like a car, and turns into a real one when the player wants to drive it.</summary>
public interface IStandIn
{
    /// <summary>The car that one gets; none while there is none to be had.</summary>
    EnterExitVehicle? orignalVehicle { get; }

    /// <summary>The hero comes to the door: from now on the real car stands here.</summary>
    void PlayerEnter();
}
