using Engine;
using Game.Foundation;
using Game.Progression;
using Game.Vehicles;

namespace Game.Services;

/// <summary>On a car or a house: makes it the player's own for a card that he watches to the end.</summary>
public sealed class UnlockableByAd : Component
{
    public void Unlock(string placementName) => AdsManager.ShowRewarded(watched =>
    {
        if (!watched) return;
        Get<VehicleEntity>()?.Data.Purchase();
        if (Get<RealEstateEntity>() is { } house)
        {
            house.Data.Purchase();
            RealEstatesDataContainer.ForgetCached();
        }
        SaveDataManager.Instance.Save();
    }, placementName);
}
