/*
 * Holds what is said during a drift run and at its end, when the best combo is paid. Two messages
 * come in a pair, with and without a combo to name: HowItEnds with PaysLater, and LeavePaysNothing
 * with LeaveLosesCombo.
 */
namespace Game.Content;

public static class DriftTexts
{
    /// <summary>
    /// {0:N0} groups the digits, 12500 becoming 12,500 in English, but only if a number is passed;
    /// a string would be left as it is. Goal has no such format for {1}.
    /// </summary>
    public static readonly StringLocalized
        Go = new("Drift!", "انجرف!"),
        Goal = new("{0}: {1} in one combo", "{0}: {1} في سلسلة واحدة"),
        AllMedals = new("The gold is yours. Now show off!", "الذهبية لك. استعرض!"),
        MedalWon = new("{0} medal!", "الميدالية {0}!"),
        HowItEnds = new("Your best combo pays when the car gives out.", "تُدفع أجرة أفضل سلسلة حين تتعطل السيارة."),
        PaysLater = new("Your best combo: {0:N0}. It pays when the car gives out.", "أفضل سلسلة لك: {0:N0}. أجرتها حين تتعطل السيارة."),
        LeavePaysNothing = new("Quitting pays nothing. You're paid when the car gives out.", "الانسحاب بلا أجر، فالأجرة حين تتعطل السيارة."),
        LeaveLosesCombo = new("Quitting pays nothing, and your best combo would be lost: {0:N0}. You're paid when the car gives out.", "الانسحاب بلا أجر، وتضيع به أفضل سلسلة لك: {0:N0}. الأجرة حين تتعطل السيارة."),
        HowTo = new("Tap in a bend, then steer and keep your foot down", "اضغط في المنعطف، ثم وجّه ولا ترفع قدمك"),
        Boost = new("Boost!", "نيترو!"),
        NoMedal = new("The car has had enough", "السيارة لم تعد تحتمل"),
        BestCombo = new("Best combo", "أفضل سلسلة"),
        Again = new("One more run", "جولة أخرى");
}
