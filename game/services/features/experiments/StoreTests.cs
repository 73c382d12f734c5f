/*
 * Two tests choose what the store sells and which store is shown. Each stores its result in a
 * property and then passes itself to Element.HandleMe, where IAPFeatureElement copies it.
 */
namespace Game.Services;

public enum IAPOffersType { NormalPrice, IAP20, IAP50, IAP75 }

/// <summary>How much cheaper the store is for this player.</summary>
public sealed class IAPOffersStore() : FeatureAppServicesABTest(Configs.iap_offer)
{
    /// <summary>
    /// Keys match exactly, capitals included: "IAP20" is found, "iap20" throws and the base class
    /// turns to the default.
    /// </summary>
    private static readonly Dictionary<string, IAPOffersType> Tiers = new()
    {
        ["Normal Price"] = IAPOffersType.NormalPrice,
        ["IAP20"] = IAPOffersType.IAP20,
        ["IAP50"] = IAPOffersType.IAP50,
        ["IAP75"] = IAPOffersType.IAP75,
    };

    public IAPOffersType PriceTier { get; private set; }

    protected override void Apply(string value)
    {
        PriceTier = Tiers.TryGetValue(value, out var tier) ? tier : throw new FormatException($"There is no price tier '{value}'.");
        EventLog.UserProperty("iap_offer", value);
        // Comes last because the element reads PriceTier from this object.
        Element.HandleMe(this);
    }
}

/// <summary>Whether the player sees the new store.</summary>
public sealed class IAPStoreV3Test() : FeatureAppServicesABTest(Configs.IAP03)
{
    public bool UsingTheNewIAPStore { get; private set; }

    protected override void Apply(string value)
    {
        UsingTheNewIAPStore = new ConfigValue(value).BooleanValue;
        if (!UsingTheNewIAPStore) EventLog.UserProperty("IAP03", "False");
        Element.HandleMe(this);
    }
}
