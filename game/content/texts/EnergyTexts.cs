using Game.Foundation;

namespace Game.Content;

public static class EnergyTexts
{
    public static readonly StringLocalized
        Tired = new("What a day!", "يا له من يوم!"),
        Rest = new("Your legs have had enough, and nobody gives work to a yawning man. Sleep helps: close the game for a while. Or take something for the road.",
            "تعبت ساقاك، ولا أحد يعطي عملًا لمن يتثاءب. النوم يفيد: أغلق اللعبة قليلًا، أو خذ شيئًا للطريق."),
        Sponsored = new("Free", "مجانًا");
}
