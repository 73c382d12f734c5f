using Game.Foundation;

namespace Game.Content;

/// <summary>What is read around the jobs of the city.</summary>
public static class JobTexts
{
    public static readonly StringLocalized
        JobDone = new("Job done!", "أُنجزت المهمة!"),
        JobOff = new("The job is off", "أُلغيت المهمة"),
        LeftTheCar = new("You left the car.", "لقد غادرت السيارة."),
        Taxi = new("Taxi customers", "زبائن التاكسي"),
        TaxiOrder = new("Drive your customer to the flag", "أوصل زبونك إلى العلم");
}
