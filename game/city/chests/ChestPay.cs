using Game.Progression;

namespace Game.City;

/// <summary>What pours out of a chest.</summary>
public static class ChestPay
{
    private const int Pieces = 30;

    /// <param name="most">Is itself never paid.</param>
    public static void Burst(Vector3 from, int least, int most)
    {
        var amount = Chance.Rules.Next(Math.Max(0, least), Math.Max(least + 1, most));
        CoinDropPool.Pour(from + Vector3.UnitY * 0.5f, Pieces, amount, staysInPlace: true);
    }
}
