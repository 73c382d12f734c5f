using Engine.UI;
using Game.Progression;

namespace Game.Hud;

/// <summary>A balance of the wallet whose number runs to each new value instead of jumping.</summary>
public sealed class CurrencyCounter : IDisposable
{
    private const float LongestRun = 3, UnitsASecond = 10;

    private readonly Counter _counter;
    private readonly Action _stopListening;

    private CurrencyCounter(string icon, uint balance, Action? more, Action<Action<uint>> listen, Action<Action<uint>> stop)
    {
        _counter = new Counter(icon, more);
        _stopListening = () => stop(Run);
        listen(Run);
        // What he has is no gain.
        _counter.RunTo(balance, 0);
    }

    public Widget Widget => _counter;

    /// <summary>Where flying coins arrive.</summary>
    public Widget Target => _counter.Target;

    /// <summary>Leads to where the player gets more of it.</summary>
    public Widget More => _counter.More;

    /// <param name="more">Where the player gets more of it, if anywhere.</param>
    public static CurrencyCounter OfCoins(Action? more) =>
        new("coin", EconomySystem.Coins, more, static run => EconomySystem.OnCoinsValueChange += run, static run => EconomySystem.OnCoinsValueChange -= run);

    public static CurrencyCounter OfGems(Action? more) =>
        new("gem", EconomySystem.Gems, more, static run => EconomySystem.OnGemsValueChange += run, static run => EconomySystem.OnGemsValueChange -= run);

    public void Dispose() => _stopListening();

    /// <summary>Small gains tick up coin by coin; what is lost runs down at leisure.</summary>
    private void Run(uint balance)
    {
        var gain = (long)balance - _counter.Shown;
        _counter.RunTo(balance, gain < 0 ? LongestRun : MathF.Min(LongestRun, gain / UnitsASecond));
    }
}
