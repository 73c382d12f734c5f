using System.Numerics;
using Game.Foundation;
using Game.Vehicles;

namespace Game.City;

public static class CopSystemController
{
    /// <summary>Pays the player for having shaken off the police, by the stars that he had.</summary>
    public static void EvadeReward()
    {
        var stars = CopSystemStateController.Instance.CurrentStars;
        var pay = ResourcesContainerAsset.Instance;
        var coins = stars * Random.Shared.Next(pay.evadeCoinRewardPerStarMin, pay.evadeCoinRewardPerStarMax + 1);
        var experience = stars * Random.Shared.Next(pay.evadeExperienceRewardPerStarMin, pay.evadeExperienceRewardPerStarMax + 1);
        if (RaceCarPhysics.PlayerCar is { } car && CoinDropPool.Instance is { } pool) pool.Get().Play(car.Transform.Position + Vector3.UnitY * 2, 12, (uint)coins);
        else EconomySystem.AddCoins((uint)coins);
        ExpManager.AddXP(experience);
        CopSystemSharedEvents.RaiseOnPlayerEvaded(coins, experience);
    }
}
