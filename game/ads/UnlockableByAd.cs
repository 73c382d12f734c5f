using Game.Progression;
using Game.Vehicles;

namespace Game.Ads;

/// <summary>On a car or a house: makes it the player's own for a card that he watches to the end.</summary>
public sealed class UnlockableByAd : Component
{
    public void Unlock(string placementName, Action? unlocked = null) => AdsManager.ShowRewarded(watched =>
    {
        if (!watched || IsDestroyed) return;
        if (Get<VehicleEntity>() is { } car)
        {
            EconomySystem.HandOver(car.Data);
            Get<SaleCarSign>()?.RemoveSign();
            car.ShowNewOwner();
        }
        if (Get<RealEstateEntity>() is { } house) EconomySystem.HandOver(house);
        unlocked?.Invoke();
    }, placementName);
}
