namespace Game.Content;

/// <summary>What is said over boxes and barrels when they change hands.</summary>
public static class GoodsTalk
{
    public static readonly StringLocalized
        PizzaHot = new("Hot! Hot! Hot! Go!", "ساخنة! ساخنة! انطلق!"),
        PizzaFlat = new("Keep them flat. They are pizzas, not wheels.", "أبقها مستوية. إنها بيتزا وليست عجلات."),
        PizzaCousin = new("If you eat one, my cousin will know.", "إن أكلت واحدة فسيعرف ابن عمي."),
        SweetsBride = new("For the wedding! Without them no bride comes.", "للعرس! بدونها لن تأتي العروس."),
        SweetsHoney = new("Brake softly, or you drive home in honey.", "اكبح بلطف وإلا عدت غارقًا في العسل."),
        SweetsCount = new("Forty pieces. I counted. Twice.", "أربعون قطعة. عددتها مرتين."),
        BarrelGlow = new("It only glows at night. Mostly.", "لا يتوهج إلا ليلًا. غالبًا."),
        BarrelSmell = new("If it begins to sing, run.", "إذا بدأ بالغناء فاهرب."),
        BarrelBump = new("No bumps. None. Not one.", "لا مطبات. أبدًا. ولا واحد."),
        GoldenCrust = new("Real gold on the crust. Don't lick it.", "ذهب حقيقي على الأطراف. لا تلعقه."),
        ReceivedWarm = new("Still warm! You are an artist.", "ما زالت دافئة! أنت فنان."),
        ReceivedMoment = new("Just in time. The guests began to eat the flowers.", "في الوقت المناسب. بدأ الضيوف يأكلون الزهور."),
        ReceivedWow = new("That was quick! Did you fly?", "بهذه السرعة! هل طرت؟"),
        LateGuests = new("The guests have gone home. More for me!", "عاد الضيوف إلى بيوتهم. سيبقى لي أكثر!"),
        LateOrder = new("I ordered this? When?", "أنا طلبت هذا؟ متى؟");

    public static readonly StringLocalized[]
        Pizza = [PizzaHot, PizzaFlat, PizzaCousin],
        Sweets = [SweetsBride, SweetsHoney, SweetsCount],
        Barrels = [BarrelGlow, BarrelSmell, BarrelBump],
        GoldenPizza = [GoldenCrust, PizzaFlat],
        Received = [ReceivedWarm, ReceivedMoment, ReceivedWow],
        ReceivedLate = [LateGuests, LateOrder];
}
