using Game.Content;
using Game.Services;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>
/// Follows the sale of the cars that stand hidden in the city. They are sold like others, by the <see cref="CarStore"/>,
/// which also puts the player's own car where the hidden one stood.
/// </summary>
public sealed class HiddenCarsHandler : Component
{
    /// <summary>One of them has just been bought.</summary>
    public static Signal<EntityId, CarDesign> OnBuyingCar { get; set; } = new();

    public static bool IsOn => Features.HiddenCars.active;

    protected override void OnActivated() => EconomySystem.OnPurchaseCarWithID += Check;
    protected override void OnDeactivated() => EconomySystem.OnPurchaseCarWithID -= Check;

    private static void Check(EntityId carID)
    {
        if (CarMarket.Instance.Hidden.FirstOrDefault(design => CarsPrefabsContainer.IdOf(design) == carID) is not { } car) return;
        OnBuyingCar.Invoke(carID, car);
        Events.Design.HiddenCarsEvents.Unlocked(car.Name);
    }
}
