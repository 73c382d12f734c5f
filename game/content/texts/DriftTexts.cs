namespace Game.Content;

public static class DriftTexts
{
    public static readonly StringLocalized
        Go = new("Drift!", "انجرف!"),
        Goal = new("{0}: {1} in one combo", "{0}: {1} في سلسلة واحدة"),
        AllMedals = new("Gold is yours. Show off!", "الذهبية لك. استعرض!"),
        MedalWon = new("{0} medal!", "الميدالية {0}!"),
        HowTo = new("Tap in a bend, then steer and stay on the gas", "اضغط في المنعطف، ثم وجّه وابقَ على الغاز"),
        Boost = new("Boost!", "الدفعة!"),
        NoMedal = new("The car has had enough", "السيارة اكتفت"),
        BestCombo = new("Best combo", "أفضل سلسلة"),
        Again = new("One more run", "جولة أخرى");
}
