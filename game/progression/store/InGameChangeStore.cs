using Game.Services;

namespace Game.Progression;

/// <summary>Puts one price list after another into the store, as other players have them.</summary>
public static class InGameChangeStore
{
    private static readonly IAPOffersType[] Containers = Enum.GetValues<IAPOffersType>();

    private static int _index;

    public static void SetupItems()
    {
        if (FeaturesManager.Instance.CheckID(GameStore.Feature) is IAPFeatureElement store) store.PriceTier = Containers[_index];
    }

    public static void ChangeItem()
    {
        _index = (_index + 1) % Containers.Length;
        SetupItems();
    }
}
