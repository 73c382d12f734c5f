using Game.Foundation;
using Engine;
using Game.Content;

namespace Game.Progression;

/// <summary>Lets a purchase be heard, and also that there was not enough for it.</summary>
public sealed class PurchaseAudioPlayer : Component
{
    protected override void OnActivated()
    {
        EconomySystem.OnPurchase += Play;
        EconomySystem.OnPlayerCantBuy += FailAudio;
    }

    protected override void OnDeactivated()
    {
        EconomySystem.OnPurchase -= Play;
        EconomySystem.OnPlayerCantBuy -= FailAudio;
    }

    private static void Play(EntityId id, PurchasedItem item)
    {
        SoundsManager.Instance.Play2DSound(Sounds.Purchase);
        SoundsManager.Instance.Play2DSound(Sounds.CoinsPour, 0.6f);
    }

    private static void FailAudio() => SoundsManager.Instance.Play2DSound(Sounds.Refused);
}
