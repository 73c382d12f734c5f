namespace Game.Content;

public static class PaintTexts
{
    public static readonly StringLocalized
        PaintIt = new("Paint it: {0}", "ادهنها: {0}"),
        KeepColour = new("Leave it as it is", "اتركها كما هي"),
        ServiceColours = new("She wears the colours of her service", "هذه السيارة بألوان خدمتها"),
        ServiceColoursHint = new("We may not paint her. Come back with a car of your own.", "لا يجوز لنا دهنها. تعال بسيارة تخصك."),
        TooDear = new("A coat of paint costs {0} coins", "الدهان يكلف {0} عملة"),
        NewCoat = new("A new coat of paint", "دهان جديد"),
        LooksGood = new("Nobody will know her again.", "لن يتعرف عليها أحد."),
        LostThem = new("They are looking for another car now!", "إنهم يبحثون الآن عن سيارة أخرى!");
}
