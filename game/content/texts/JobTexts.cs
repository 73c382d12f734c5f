/*
 * Words the course of a job: the order, the reasons it can't start or is called off, and the pay
 * at the end. Ordinary jobs have a name and an Order; the golden ones have a name and an Offer,
 * which WatchAndDrive accepts and NotNow declines.
 */
namespace Game.Content;

/// <summary>What is read around the jobs of the city.</summary>
public static class JobTexts
{
    /// <summary>
    /// LessPay expects a whole percentage, since it only adds the sign: 75 gives "75% of the pay",
    /// while 0.75 would read "0.75%". ChickensBack takes two counts, 2 and 5 giving "(2/5)". The
    /// two golden taxi offers promise different pay, so whichever is shown has to match what is
    /// paid out.
    /// </summary>
    public static readonly StringLocalized
        JobDone = new("Job done!", "أُنجزت المهمة!"),
        JobOff = new("The job is off", "أُلغيت المهمة"),
        WithoutCar = new("Nice shoes. But this takes a car.", "حذاء جميل. لكن هذا يحتاج إلى سيارة."),
        WithoutSeat = new("In that? There's no room!", "في هذه؟ لا مكان فيها!"),
        Late = new("Done, but late", "أُنجزت، ولكن متأخرة"),
        FullPay = new("Full pay", "الأجر كاملًا"), LessPay = new("{0}% of the pay", "{0}% من الأجر"),
        ChickensBack = new("Chickens: ({0}/{1})", "الدجاج: ({0}/{1})"),
        LeftTheCar = new("You got out of the car.", "نزلت من السيارة."),

        Taxi = new("Taxi passengers", "زبائن التاكسي"), TaxiOrder = new("Drive your passenger to the flag", "أوصل زبونك إلى العلم"),
        Pizza = new("Pizzas", "بيتزا"), PizzaOrder = new("Deliver the pizzas while they're hot", "أوصل البيتزا وهي ساخنة"),
        Sweets = new("Sweets", "حلويات"), SweetsOrder = new("Deliver the sweets to the feast", "أوصل الحلويات إلى الحفل"),
        Barrels = new("Barrels", "براميل"), BarrelOrder = new("Get the barrel there before it leaks", "أوصل البرميل قبل أن يتسرب ما فيه"),
        GoldenTaxi = new("Golden passenger", "الزبون الذهبي"), GoldenPizza = new("Golden pizza", "البيتزا الذهبية"),
        GoldenTaxiOffer = new("He pays in coins and gems. But first, an ad from his sponsor.", "يدفع عملات وجواهر. لكن أولًا، إعلان من راعيه."),
        OldGoldenTaxiOffer = new("He pays three times the fare. But first, an ad from his sponsor.", "يدفع ثلاثة أضعاف الأجرة. لكن أولًا، إعلان من راعيه."),
        GoldenPizzaOffer = new("It pays coins and gems. An ad from the sponsor comes with it.", "أجرها عملات وجواهر، ومعها إعلان من الراعي."),
        WatchAndDrive = new("Watch and drive", "شاهد وانطلق"), NotNow = new("Not now", "ليس الآن");
}
