namespace Game.Content;

public static class EnergyTexts
{
    public static readonly StringLocalized
        Tired = new("What a day!", "يا له من يوم!"),
        Rest = new("Your legs have had enough, and nobody gives work to a yawning man. Sleep helps: close the game for a while. Or take something for the road.",
            "تعبت ساقاك، ولا أحد يعطي عملًا لمن يتثاءب. النوم يفيد: أغلق اللعبة قليلًا، أو خذ شيئًا للطريق."),
        Yawning = new("You are yawning", "أنت تتثاءب"),
        LastJob = new("One more job, then it is time for bed.", "عمل واحد بعد، ثم حان وقت النوم."),
        Sponsored = new("Free", "مجانًا");
}
