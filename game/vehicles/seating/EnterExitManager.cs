using Engine;
using Game.Foundation;

namespace Game.Vehicles;

/// <summary>Takes the wish to get in or out to the car that it is about.</summary>
public sealed class EnterExitManager : SceneSingleton<EnterExitManager>
{
    private EnterExitPlayer? _activePlayer;

    public EnterExitPlayer? activePlayer => _activePlayer.Alive();

    public void Interact()
    {
        if (activePlayer is { } player && (player.inVehicle ?? player.targetVehicle) is { } vehicle) vehicle.EnterExitHandler.HandleInteract(player);
    }

    protected override void OnActivated()
    {
        EnterExitPlayer.OnEnterExitPlayerSpawned += Remember;
        EnterExitPlayer.OnPlayerEnteredAVehicle += Seat;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += PutOut;
        if (EnterExitPlayer.instance is { } player) Remember(player);
    }

    protected override void OnDeactivated()
    {
        EnterExitPlayer.OnEnterExitPlayerSpawned -= Remember;
        EnterExitPlayer.OnPlayerEnteredAVehicle -= Seat;
        EnterExitPlayer.OnPlayerExitedFromAVehicle -= PutOut;
    }

    private void Remember(EnterExitPlayer player) => _activePlayer = activePlayer ?? player;
    private static void Seat(EnterExitPlayer player, EnterExitVehicle vehicle) => vehicle.EnterExitHandler.HandleEnterCar(player);
    private static void PutOut(EnterExitPlayer player, EnterExitVehicle vehicle) => vehicle.EnterExitHandler.HandleExitCar(player);
}
