namespace Game.Content;

/// <summary>What is read around the jobs of the city.</summary>
public static class JobTexts
{
    public static readonly StringLocalized
        JobDone = new("Job done!", "أُنجزت المهمة!"),
        JobOff = new("The job is off", "أُلغيت المهمة"),
        WithoutCar = new("Nice shoes. But where is your car?", "حذاء جميل. لكن أين سيارتك؟"),
        WithoutSeat = new("In that? There is no room!", "في هذه؟ لا مكان فيها!"),
        Late = new("Done, but late", "أُنجزت، لكن متأخرًا"),
        FullPay = new("Full pay", "الأجر كامل"), LessPay = new("{0}% of the pay", "{0}% من الأجر"),
        LeftTheChickens = new("You left the chickens to themselves.", "تركت الدجاج لحاله."),
        LeftTheCar = new("You left the car.", "لقد غادرت السيارة."),

        Taxi = new("Taxi customers", "زبائن التاكسي"), TaxiOrder = new("Drive your customer to the flag", "أوصل زبونك إلى العلم"),
        Pizza = new("Pizzas", "بيتزا"), PizzaOrder = new("Bring the pizzas while they are hot", "أوصل البيتزا وهي ساخنة"),
        Sweets = new("Sweets", "حلويات"), SweetsOrder = new("Bring the sweets to the feast", "أوصل الحلويات إلى الحفل"),
        Barrels = new("Barrels", "براميل"), BarrelOrder = new("Bring the barrel away, gently", "أوصل البرميل، وبلطف"),
        GoldenTaxi = new("Golden customer", "الزبون الذهبي"), GoldenPizza = new("Golden pizza", "البيتزا الذهبية"),
        GoldenTaxiOffer = new("He pays in coins and gems. First he wants you to see a word from his sponsor.", "يدفع عملات وجواهر، لكنه يريدك أولًا أن تشاهد كلمة من راعيه."),
        GoldenPizzaOffer = new("It earns coins and gems. A word from the sponsor comes with it.", "تكسب بها عملات وجواهر، ومعها كلمة من الراعي."),
        WatchAndDrive = new("Watch and drive", "شاهد وانطلق"), NotNow = new("Not now", "ليس الآن");
}
