using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>What was bought.</summary>
public enum PurchasedItem { RealEstate = 0, Vehicle = 1 }

/// <summary>
/// The player's coins, gems and season tickets. They live in the saved record, so a balance and its save
/// never differ; nothing here pays a negative amount or runs over the top.
/// </summary>
public static partial class EconomySystem
{
    public static Signal<uint> OnCoinsValueChange { get; set; } = new();
    public static Signal<uint> OnCoinsValueAdded { get; set; } = new();
    public static Signal<uint> OnCoinsValueSubtracted { get; set; } = new();
    public static Signal<uint> OnGemsValueChange { get; set; } = new();
    public static Signal<int> OnOrvelPassTicketsValueChanged { get; set; } = new();
    public static Signal OnPlayerCantBuy { get; set; } = new();

    public static uint Coins
    {
        get => Save.Coins;
        private set
        {
            var old = Save.Coins;
            Save.Coins = value;
            if (value < old) ReportSpent(old - value);
            if (value > old) ReportEarned(value - old);
            OnCoinsValueChange.Invoke(value);
        }
    }

    public static uint Gems
    {
        get => Save.Gems;
        private set
        {
            Save.Gems = value;
            OnGemsValueChange.Invoke(value);
        }
    }

    public static int OrvelPassVipTickets
    {
        get => Save.OrvelPassVipTickets;
        private set
        {
            Save.OrvelPassVipTickets = value;
            OnOrvelPassTicketsValueChanged.Invoke(value);
        }
    }

    private static SaveData Save => SaveDataManager.SaveData;

    /// <summary>A gain that boosters multiply.</summary>
    public static void AddCoins(uint amount) => AddCoinsNoModifiers(Boosted(amount));

    /// <summary>What he gets if he earns so many now; fractions are lost.</summary>
    public static uint Boosted(uint amount)
    {
        var share = (double)ResourcesModifer.Instance.defaultPercentageCoins;
        return (uint)Math.Clamp(share * amount * Save.boostersTimers.coinBoosterTimeStamp.currentBoostValue, 0, uint.MaxValue);
    }

    public static void AddCoinsNoModifiers(uint amount) => Coins = Sum(Coins, amount);

    /// <summary>False, and nothing changes, when there are not enough.</summary>
    public static bool SubtractCoins(uint amount)
    {
        if (Coins < amount) return false;
        Coins -= amount;
        return true;
    }

    public static void RemoveCoins(uint amount) => Coins -= Math.Min(Coins, amount);

    /// <summary>Takes what there is when there is less.</summary>
    public static void SubtractAllYouCanCoins(uint amount) =>
        SubtractCoins(CanPurchaseWithCoins(amount) ? amount : Coins);

    public static bool CanPurchaseWithCoins(uint price)
    {
        if (Coins >= price) return true;
        OnPlayerCantBuy.Invoke();
        return false;
    }

    public static bool CanPurchaseWithGems(uint price) => Gems >= price;
    public static void AddGems(uint amount) => Gems = Sum(Gems, amount);

    public static bool SubtractGems(uint amount)
    {
        if (Gems < amount) return false;
        Gems -= amount;
        return true;
    }

    public static void AddOrvelPassVipTicket() => OrvelPassVipTickets++;

    public static bool ConsumeOrvelPassVipTicket()
    {
        if (OrvelPassVipTickets <= 0) return false;
        OrvelPassVipTickets--;
        return true;
    }

    private static uint Sum(uint a, uint b) => uint.MaxValue - a < b ? uint.MaxValue : a + b;

    private static void ReportSpent(uint amount)
    {
        Events.Resource.Sink(AnalyticsCurrency.Cash, amount, AnalyticsCategory.Dealership, "");
        OnCoinsValueSubtracted.Invoke(amount);
    }

    /// <summary>Small gains are reported together, by the last of them.</summary>
    private static void ReportEarned(uint amount)
    {
        Save.CoinsDiffHolder = Sum(Save.CoinsDiffHolder, amount);
        if (RemoteConfigs.GetNumber(Configs.coin_event_threshold) <= Save.CoinsDiffHolder)
        {
            Save.CoinsDiffHolder = 0;
            Events.Resource.Source(AnalyticsCurrency.Cash, amount);
        }
        OnCoinsValueAdded.Invoke(amount);
    }
}
