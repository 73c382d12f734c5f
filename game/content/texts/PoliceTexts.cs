/*
 * Collects the messages of a police chase, from the first warning through pursuit to escape or
 * arrest.
 */
namespace Game.Content;

/// <summary>What the police have to say.</summary>
public static class PoliceTexts
{
    /// <summary>
    /// Bail alone has a placeholder, for the sum paid. DriveOff speaks of a bar that turns green,
    /// so its wording depends on how that bar is drawn.
    /// </summary>
    public static readonly StringLocalized
        Busted = new("Busted!", "وقعت في قبضتهم!"),
        Bail = new("You paid {0} to get out", "دفعت {0} لتخرج"),
        Free = new("You're free again", "أنت حر من جديد"),
        GotAway = new("You got away!", "لقد أفلتّ منهم!"),
        Shaken = new("The whole town is talking about it", "البلدة كلها تتحدث عن ذلك"),
        Wanted = new("The police are after you!", "الشرطة تطاردك!"),
        DriveOff = new("Get out of their sight until the bar is green", "ابتعد عن أنظارهم حتى يخضر الشريط"),
        Watch = new("Watch where you're going!", "انتبه إلى الطريق!"),
        NextTime = new("Next time the police will come", "في المرة القادمة ستأتي الشرطة"),
        NoEntry = new("Police only!", "للشرطة فقط!");
}
