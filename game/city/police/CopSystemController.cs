/*
 * Adds up a criminal score and announces the total whenever it is added to or reset;
 * CopSystemStateController turns that into stars and a chase. When the player gets away, the state
 * controller calls EvadeReward, which pays by the stars and raises OnPlayerEvaded. That event,
 * like an arrest, wipes the score here without telling the listeners of OnCrimeScoreChanged.
 */
using Game.Avatar;
using Game.Progression;
using Game.Vehicles;

namespace Game.City;

/// <summary>Keeps the score of what the player did, and pays him when he got away with it.</summary>
public sealed class CopSystemController : SceneSingleton<CopSystemController>
{
    /// <summary>The car that the hero got into last.</summary>
    public Transform? activeCar { get => field is { Object.IsDestroyed: false } ? field : null; private set; }
    public int CurrentCriminalScore { get; private set; }

    public void AddCriminalScore(int value)
    {
        CurrentCriminalScore += value;
        CopSystemSharedEvents.RaiseOnCrimeScoreChanged(CurrentCriminalScore);
    }

    /// <summary>
    /// The 0 that it announces makes the state controller drop the stars and call off a running
    /// chase.
    /// </summary>
    public void ResetCriminalScore()
    {
        CurrentCriminalScore = 0;
        CopSystemSharedEvents.RaiseOnCrimeScoreChanged(0);
    }

    /// <summary>Pays the player for having shaken off the police, by the stars that he had.</summary>
    public void EvadeReward()
    {
        var settings = CopSystemSharedSettings.Instance;
        var pay = ResourcesContainerAsset.Instance;
        (settings.evadeCoinRewardPerStarMin, settings.evadeCoinRewardPerStarMax) = (pay.evadeCoinRewardPerStarMin, pay.evadeCoinRewardPerStarMax);
        (settings.evadeExperienceRewardPerStarMin, settings.evadeExperienceRewardPerStarMax) = (pay.evadeExperienceRewardPerStarMin, pay.evadeExperienceRewardPerStarMax);
        // The stars still stand here, as Escape calls this before ResetState clears them.
        var stars = CopSystemStateController.Instance.CurrentStars;
        var coins = stars * Draw(settings.evadeCoinRewardPerStarMin, settings.evadeCoinRewardPerStarMax);
        var experience = stars * Draw(settings.evadeExperienceRewardPerStarMin, settings.evadeExperienceRewardPerStarMax);
        var hero = RaceCarPhysics.PlayerCar?.Transform ?? PlayerController.Instance?.Transform;
        CoinDropPool.Pour((hero?.Position ?? default) + Vector3.UnitY * 2, Chance.Rules.Next(4, 7), coins);
        ExpManager.AddXP(experience);
        var paid = BoostersHandler.Apply(coins, experience);
        CopSystemSharedEvents.RaiseOnPlayerEvaded(paid.Coins, paid.Experience);

        // The upper bound is left out: 3 stars with bounds of 10 and 20 pay 30 to 57, in steps of
        // 3. Equal or reversed bounds give the first.
        static int Draw(int least, int below) => least >= below ? least : Chance.Rules.Next(least, below);
    }

    protected override void OnActivated()
    {
        // Whoever counts needs somebody who acts on it.
        _ = CopSystemStateController.Instance;
        EnterExitPlayer.OnPlayerEnteredAVehicle += Remember;
        CopSystemSharedEvents.OnPlayerArrested += Forget;
        CopSystemSharedEvents.OnPlayerEvaded += Forget;
    }

    private void Remember(EnterExitPlayer player, EnterExitVehicle vehicle) => activeCar = vehicle.Transform;
    /// <summary>
    /// Silent, since announcing a score of 0 would clear the stars that Escape still reads for the
    /// event log afterwards.
    /// </summary>
    private void Forget() => CurrentCriminalScore = 0;
    private void Forget(int coins, int experience) => Forget();
}
