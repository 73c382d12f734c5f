/*
 * Shows each completed achievement once in the snack bar, and logs when all cars or all houses are
 * owned. Announce gets feats from the completion event and from a sweep on the first frame. The
 * first starts Show through Moments; those that come meanwhile wait in _waiting until Show has
 * emptied it. Saved ids and the saved allOwned flags keep all this from being repeated.
 */
using Engine.Audio;
using Game.Content;
using Game.Hud;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>Tells the player about each feat once, one after another, and the event log when he owns all there is.</summary>
public sealed class AchievementWatcher : Component
{
    private const float ShownTime = 4, Between = 1;

    private readonly Queue<Achievement> _waiting = [];
    /// <summary>The one that is told now, or as soon as there is a moment for it.</summary>
    private Achievement? _next;

    private static SaveData Save => SaveDataManager.SaveData;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (AchievementsManager.IsAvailable) new SceneObject("Feats").Add<AchievementWatcher>();
    }

    protected override void OnActivated()
    {
        AchievementsManager.OnAchievementCompleted += Announce;
        EconomySystem.OnPurchaseCarUpdateStatistcs += _ => CheckCars();
        EconomySystem.OnPurchaseHouseUpdateStatistcs += _ => CheckHouses();
    }

    protected override void OnFirstFrame()
    {
        // Catches a collection that was already full before the purchase events were listened to.
        CheckCars();
        CheckHouses();
        // Some were done in an arena.
        foreach (var feat in AchievementsManager.All)
            if (feat.IsComplete) Announce(feat);
        AchievementsManager.AnnounceClaimable();
    }

    private void Announce(Achievement achievement)
    {
        // A feat may be saved as shown, first in the present run, or queued. The first frame's
        // sweep offers old feats again, so this test must come before anything is logged.
        if (Save.shownAchievementsIds.Contains(achievement.GameID) || achievement == _next || _waiting.Contains(achievement)) return;
        if (_next is not null)
        {
            _waiting.Enqueue(achievement);
            return;
        }
        _next = achievement;
        Events.Design.Achievements.AchievementFinished(achievement.Title[0]);
        Moments.I?.Add(Moment.Feat, this, Show(achievement));
    }

    private IEnumerable<Wait> Show(Achievement first)
    {
        // TryDequeue gives null once the queue is empty, which ends the loop. If B is queued while
        // A is shown, B follows 4 + 1 seconds after A in the same run.
        for (var feat = first; feat is not null; _waiting.TryDequeue(out feat))
        {
            // Announce has already reported the first one.
            if (feat != first) Events.Design.AchievementsSystem.FinishedAchievement(feat.Title[0]);
            Save.shownAchievementsIds.Add(feat.GameID);
            SnackBar.I?.Show(new(RewardTexts.FeatDone, feat.Description, feat.Icon, ShownTime));
            Mixer.Main.PlayOnce(Sounds.Achievement);
            yield return Wait.Seconds(ShownTime + Between);
        }
        // Cleared only after the queue is empty; any earlier, and Announce could start a second
        // run beside this one.
        _next = null;
    }

    private void CheckCars()
    {
        if (Save.vehicleDataContainer.allOwned) return;
        // A car without a saved entry fails the pattern and counts as not owned.
        if (!CarMarket.Instance.Dealer.Concat(CarMarket.Instance.Streets).All(static car => Save.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(car)) is { isPurchased: true })) return;
        Save.vehicleDataContainer.allOwned = true;
        Events.Design.Achievements.AllCars();
    }

    private void CheckHouses()
    {
        if (Save.realEstatesContainer.allOwned) return;
        if (!HouseMarket.Instance.Houses.All(static house => Save.realEstatesContainer.GetEntityData(house.Place) is { isPurchased: true })) return;
        Save.realEstatesContainer.allOwned = true;
        Events.Design.Achievements.AllHouses();
    }
}
