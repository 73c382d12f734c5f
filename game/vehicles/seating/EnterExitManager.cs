namespace Game.Vehicles;

/// <summary>
/// Takes the wish to get in or out to the car that it is about. The way of a press: the button asks
/// <see cref="Interact"/>; the car's handler lets him walk to the door and climb in (<see cref="Boarding"/>), then
/// <see cref="EnterExitPlayer.GetIn"/> tells all listeners; the handler seats him; and who waits for that hears <see cref="Seated"/>.
/// </summary>
public sealed class EnterExitManager : SceneSingleton<EnterExitManager>
{
    private EnterExitPlayer? _activePlayer;

    /// <summary>Told once he sits, and controls and camera are the car's.</summary>
    public static Signal<EnterExitPlayer, EnterExitVehicle> Seated { get; set; } = new();
    /// <summary>Told once he has left the car.</summary>
    public static Signal<EnterExitPlayer, EnterExitVehicle> Left { get; set; } = new();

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
        EnterExitPlayer.OnPlayerEnteredAVehicle -= Seat;
        EnterExitPlayer.OnPlayerExitedFromAVehicle -= PutOut;
    }

    private void Remember(EnterExitPlayer player) => _activePlayer = activePlayer ?? player;

    private static void Seat(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        vehicle.EnterExitHandler.HandleEnterCar(player);
        Seated.Invoke(player, vehicle);
    }

    private static void PutOut(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        vehicle.EnterExitHandler.HandleExitCar(player);
        Left.Invoke(player, vehicle);
    }
}
