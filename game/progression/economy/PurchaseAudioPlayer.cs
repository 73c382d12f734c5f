using Engine.Audio;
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
        Mixer.Main.PlayOnce(Sounds.Purchase);
        Mixer.Main.PlayOnce(Sounds.CoinsPour, 0.6f);
    }

    private static void FailAudio() => Mixer.Main.PlayOnce(Sounds.Refused);
}
