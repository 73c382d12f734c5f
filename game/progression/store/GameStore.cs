using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>Sells what the catalogue lists: asks for the money, hands over what was paid, once, and remembers it.</summary>
public static class GameStore
{
    public const string Feature = "io.korvane.IAP";

    private static readonly Dictionary<IAPOffersType, int> TierPercent = new() { [IAPOffersType.IAP20] = 20, [IAPOffersType.IAP50] = 50, [IAPOffersType.IAP75] = 75 };

    /// <summary>Carries what was bought, when its rewards have been given.</summary>
    public static Signal<StoreItem> OnProductIAP { get; set; } = new();
    public static Signal<StoreItem> OnFailed { get; set; } = new();

    public static IPurchaseService Service { get; set; } = new PocketMoney();

    public static bool IsAvailable => FeaturesManager.Instance.IsActive(Feature);

    /// <summary>A payment is on its way: no other may begin, and no sponsor comes between.</summary>
    public static bool IsBusy { get => Save.inIAPProcess; private set => Save.inIAPProcess = value; }

    public static bool IsNew => Element is not { UsingTheNewIAPStore: false };

    private static SaveData Save => SaveDataManager.SaveData;
    private static int Tier => TierPercent.GetValueOrDefault(Element?.PriceTier ?? default);
    private static IAPFeatureElement? Element => FeaturesManager.Instance.CheckID(Feature) as IAPFeatureElement;

    /// <summary>By how much the item is cheaper now: by its own sale, or by the one for this player.</summary>
    public static int SaleOf(StoreItem item) => Math.Clamp(Math.Max(item.SalePercent, Tier), 0, 99);
    public static int PriceOf(StoreItem item) => Math.Max(1, item.Cents * (100 - SaleOf(item)) / 100);

    /// <summary>Only what is bought for good is ever owned; a car may have been bought elsewhere.</summary>
    public static bool IsOwned(StoreItem item) => item.ProductType == ProductType.NonConsumable
        && (RecordOf(item.Id).Purchased || item.Rewards.Any(static reward => reward is CarReward { IsOwned: true }));

    public static void Purchase(StoreItem item)
    {
        if (IsBusy || IsOwned(item)) return;
        IsBusy = true;
        Events.Design.IAP.IAPInit(item.Title[0], item.Id);
        Service.Pay(item, PriceOf(item), payment => Finish(item, payment));
    }

    /// <summary>False, and nothing changes, when there are too few gems.</summary>
    public static bool Exchange(LocalItem item)
    {
        if (!EconomySystem.SubtractGems(item.Gems)) return false;
        EconomySystem.AddCoinsNoModifiers(item.Coins);
        SaveDataManager.Instance.SaveNow();
        return true;
    }

    /// <summary>A payment that was under way when the game ended will not be answered any more.</summary>
    public static void ForgetOpenPayments() => IsBusy = false;

    private static void Finish(StoreItem item, Payment payment)
    {
        IsBusy = false;
        var record = RecordOf(item.Id);
        if (!payment.IsPaid || record.PurchasedTimeStamp == payment.Receipt)
        {
            OnFailed.Invoke(item);
            return;
        }
        record.PurchasedTimeStamp = payment.Receipt;
        record.Purchased = item.ProductType == ProductType.NonConsumable;
        foreach (var other in item.DependencyList) RecordOf(other).Purchased = true;
        foreach (var reward in item.Rewards) reward.Claim();
        SaveDataManager.Instance.SaveNow();
        Events.Design.IAP.IAPComplete("POC", PriceOf(item), item.ProductType.ToString(), item.Id, "in_game_store");
        OnProductIAP.Invoke(item);
    }

    private static IAPItemData RecordOf(string id)
    {
        if (Save.iAPItemDatas.Find(record => record.ID.AndroidID == id) is { } known) return known;
        var record = new IAPItemData { ID = new IAPId { AndroidID = id, IOSID = id } };
        Save.iAPItemDatas.Add(record);
        return record;
    }
}
