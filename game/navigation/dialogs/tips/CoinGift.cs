using Game.Progression;

namespace Game.Navigation;

/// <summary>Coins from a neighbour who means well.</summary>
public static class CoinGift
{
    private const int Pieces = 10;
    private const float LeastShare = 0.8f;

    /// <summary>Neighbours help who has saved most of a price himself, or there would be nothing to save for.</summary>
    public static bool HasNearly(uint price) => EconomySystem.Coins < price && EconomySystem.Coins >= price * LeastShare;

    /// <summary>What he lacks for a thing, and something on top.</summary>
    public static void GiveMissing(uint price, uint bonus) => Give(price - Math.Min(price, EconomySystem.Coins) + bonus);

    public static void Give(uint coins) => CoinDropPool.Pour(Pieces, coins, isPresent: true);
}
