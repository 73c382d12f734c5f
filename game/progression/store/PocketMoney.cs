using Game.Menus;
using Game.Saves;

namespace Game.Progression;

/// <summary>How a payment ended.</summary>
/// <param name="Receipt">Differs for each payment; empty when nothing was paid.</param>
public readonly record struct Payment(bool IsPaid, string Receipt = "");

/// <summary>Takes money for what the store sells. A real one can take this one's place.</summary>
public interface IPurchaseService
{
    /// <summary>Answers once, whatever happens.</summary>
    void Pay(StoreItem item, int cents, Action<Payment> answer);
}

/// <summary>What is in the purse, in hundredths, and when it was last filled.</summary>
public sealed class PocketMoneyData
{
    public int cents = 500;
    public string lastFilled = "0";
}

/// <summary>
/// No real money is ever asked for. The player has a purse, into which an aunt puts something each day; he agrees to
/// each payment, or leaves it.
/// </summary>
public sealed class PocketMoney : IPurchaseService
{
    private const int CentsADay = 100, Most = 1000;

    private static PocketMoneyData Data => SaveDataManager.SaveData.pocketMoney;

    public static int Cents
    {
        get
        {
            Fill();
            return Data.cents;
        }
    }

    public void Pay(StoreItem item, int cents, Action<Payment> answer)
    {
        if (Cents < cents)
        {
            answer(default);
            return;
        }
        Question.Ask(item.Title, Content.StoreTexts.PayFromPurse.With(Write(cents), Write(Cents)), "bag", Content.StoreTexts.Pay, Content.StoreTexts.NotNow,
            () =>
            {
                Data.cents -= cents;
                answer(new Payment(true, Guid.NewGuid().ToString("N")));
            },
            () => answer(default), dangerous: false);
    }

    public static string Write(int cents) => $"{cents / 100}.{cents % 100:00}";

    private static void Fill()
    {
        // The first purse is full already.
        if (Data.lastFilled == "0") Data.lastFilled = WallClock.UtcNow.ToUnixTime();
        var last = UnixTime.Past(ref Data.lastFilled);
        var days = (int)(WallClock.UtcNow - last).TotalDays;
        if (days < 1) return;
        Data.cents = Math.Max(Data.cents, (int)Math.Min(Most, Data.cents + (long)days * CentsADay));
        // Who comes a little earlier each evening loses no day by it.
        Data.lastFilled = last.AddDays(days).ToUnixTime();
    }
}
