/*
 * Builds the town's advice as one list of dialogs, each carrying its own conditions, delay, reward
 * and spoken steps. Static fields are initialised from top to bottom, so the speakers have to
 * stand above All; below it, the steps would be given null. The list and its dialogs are shared,
 * so a change to one is seen by all who read it.
 */
using Game.Navigation;
using static Game.Content.TipTexts;

namespace Game.Content;

/// <summary>What the people of the town tell a player who could use it, in the order in which they would speak up.</summary>
public static class Tips
{
    /// <summary>
    /// A speaker holds only outfit and voice. His name is passed to each step beside him, so a new
    /// speaker needs a name text too.
    /// </summary>
    private static readonly Townsperson
        Grandfather = new(People.Grandfather, Sounds.GrandfatherVoice), Mechanic = new(People.Mechanic, Sounds.GuardVoice),
        Aunt = new(People.Aunt, Sounds.AuntVoice), Baker = new(People.Baker, Sounds.BakerVoice),
        Captain = new(People.Fisherman, Sounds.CaptainVoice), Skater = new(People.Skater, Sounds.StudentVoice);

    /// <summary>
    /// Prices given as lambdas are read when a dialog calls them, but housePrice is read once,
    /// while this array is built. The two tips about buying a first car share Cars.Minnow.Price,
    /// and the two about a first house share HouseMarkets.FirstPrice; change them in pairs. Where a
    /// step has a further argument, it is the Places action.
    /// </summary>
    public static DialogBase[] All { get; } =
    [
        new Dialog_Welcome { ShowDelay = 6, StepValues = [new(Grandfather, GrandfatherName, Welcome, WelcomeAnswer), new(Grandfather, GrandfatherName, NoHurry, NoHurryAnswer)] },
        new Dialog_EnterDealership { carPrice = static () => Cars.Minnow.Price, bonusCoins = 100, StepValues = [new(Mechanic, MechanicName, EnterDealership, EnterDealershipAnswer)] },
        new Dialog_CanBuyCar { requiredCoins = static () => Cars.Minnow.Price, ShowDelay = 15, StepValues = [new(Mechanic, MechanicName, CanBuyCar, CanBuyCarAnswer)] },
        new Dialog_GarageRequired { ShowDelay = 1, StepValues = [new(Mechanic, MechanicName, GarageRequired, GarageRequiredAnswer)] },
        new Dialog_PurchaseCar { ShowDelay = 8, StepValues = [new(Mechanic, MechanicName, PurchaseCar, PurchaseCarAnswer, PlayerActions.Places)] },
        new Dialog_EnterUnownedHouse
        {
            requriedPlayTime = 1200, housePrice = HouseMarkets.FirstPrice, bonusCoins = 200, ShowDelay = 1,
            StepValues = [new(Aunt, AuntName, EnterUnownedHouse, EnterUnownedHouseAnswer)],
        },
        new Dialog_CanBuyHouse { requiredCoins = static () => HouseMarkets.FirstPrice, ShowDelay = 10, StepValues = [new(Aunt, AuntName, CanBuyHouse, CanBuyHouseAnswer)] },
        // As much as a fourth job would have brought, or the town would be his in a quarter of an hour.
        new Dialog_Complete3MissionsWelcomeGift { CoinsToGive = 400, ShowDelay = 4, StepValues = [new(Baker, BakerName, WelcomeGift, WelcomeGiftAnswer)] },
        new Dialog_DesertArea_Unlocked { ShowDelay = 4, StepValues = [new(Captain, CaptainName, DesertOpen, ShowMe)] },
        new Dialog_IndustrialArea_Unlocked { ShowDelay = 4, StepValues = [new(Captain, CaptainName, HarbourOpen, ShowMe)] },
        new Dialog_NavigationPanel { requiredPlaytime = 360, StepValues = [new(Skater, SkaterName, Lost, LostAnswer, PlayerActions.Places)] },
        new Dialog_SpawnMyCar { ShowDelay = 1, StepValues = [new(Skater, SkaterName, SpawnMyCar, SpawnMyCarAnswer, PlayerActions.Places)] },
        new Dialog_FirstGoldenTaxiCustomer(),
    ];
}
