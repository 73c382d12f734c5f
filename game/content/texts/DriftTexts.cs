namespace Game.Content;

public static class DriftTexts
{
    public static readonly StringLocalized
        Go = new("Drift!", "انجرف!"),
        Goal = new("{0}: {1} in one combo", "{0}: {1} في سلسلة واحدة"),
        AllMedals = new("The gold is yours. Now show off!", "الذهبية لك. استعرض!"),
        MedalWon = new("{0} medal!", "الميدالية {0}!"),
        HowTo = new("Tap in a bend, then steer and keep your foot down", "اضغط في المنعطف، ثم وجّه ولا ترفع قدمك"),
        Boost = new("Boost!", "نيترو!"),
        NoMedal = new("The car has had enough", "السيارة لم تعد تحتمل"),
        BestCombo = new("Best combo", "أفضل سلسلة"),
        Again = new("One more run", "جولة أخرى");
}
