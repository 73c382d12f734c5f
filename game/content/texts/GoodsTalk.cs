/*
 * Keeps the remarks made when goods are handed over and when they arrive, first as single lines
 * and then grouped by occasion. A speaker's line is meant to be taken from a group, so a new line
 * is not heard through the groups until it is added to one. The groups refer to the single lines
 * and therefore have to be declared after them.
 */
namespace Game.Content;

/// <summary>What is said over boxes and barrels when they change hands.</summary>
public static class GoodsTalk
{
    /// <summary>
    /// None of these takes a value, so any member of a group can stand in for another without
    /// formatting.
    /// </summary>
    public static readonly StringLocalized
        PizzaHot = new("Hot! Hot! Hot! Go!", "ساخنة! ساخنة! انطلق!"),
        PizzaFlat = new("Keep them flat. They're pizzas, not wheels.", "أبقها مستوية. إنها بيتزا وليست عجلات."),
        PizzaCousin = new("Eat one, and my cousin will know.", "إن أكلت واحدة فسيعرف ابن عمي."),
        SweetsBride = new("For the wedding! No sweets, no bride.", "للعرس! بلا حلوى لا عروس."),
        SweetsHoney = new("Brake gently, or you'll be driving home in honey.", "اضغط الفرامل بهدوء، وإلا عدت غارقًا في العسل."),
        SweetsCount = new("Forty pieces. I counted. Twice.", "أربعون قطعة. عددتها مرتين."),
        BarrelGlow = new("It only glows at night. Mostly.", "لا يتوهج إلا ليلًا. غالبًا."),
        BarrelSmell = new("If it starts singing, run.", "إذا بدأ بالغناء فاهرب."),
        BarrelBump = new("No bumps. None. Not one.", "لا مطبات. أبدًا. ولا واحد."),
        GoldenCrust = new("Real gold on the crust. Don't lick it.", "ذهب حقيقي على الأطراف. لا تلعقه."),
        ReceivedWarm = new("Still warm! You're an artist.", "ما زالت دافئة! أنت فنان."),
        ReceivedMoment = new("Just in time. The guests had started on the flowers.", "في الوقت المناسب. كان الضيوف قد بدؤوا بالزهور."),
        ReceivedWow = new("That was quick! Did you fly?", "بهذه السرعة! هل طرت؟"),
        ReceivedHum = new("It's humming. Is that a good sign?", "إنه يطنّ. هل هذه علامة جيدة؟"),
        LateGuests = new("The guests have gone home. More for me!", "عاد الضيوف إلى بيوتهم. زاد نصيبي!"),
        LateOrder = new("I ordered this? When?", "أنا طلبت هذا؟ متى؟");

    /// <summary>
    /// A line may belong to several groups: PizzaFlat serves both kinds of pizza, and ReceivedWow
    /// suits barrels too. ReceivedBarrelLate has a single entry, so a choice from it gives
    /// LateOrder each time. Keep every group filled, for an empty one leaves nothing to choose.
    /// </summary>
    public static readonly StringLocalized[]
        Pizza = [PizzaHot, PizzaFlat, PizzaCousin],
        Sweets = [SweetsBride, SweetsHoney, SweetsCount],
        Barrels = [BarrelGlow, BarrelSmell, BarrelBump],
        GoldenPizza = [GoldenCrust, PizzaFlat],
        Received = [ReceivedWarm, ReceivedMoment, ReceivedWow],
        ReceivedLate = [LateGuests, LateOrder],
        // A barrel is no treat.
        ReceivedBarrel = [ReceivedHum, ReceivedWow],
        ReceivedBarrelLate = [LateOrder];
}
