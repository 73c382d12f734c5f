/*
 * Pairs each chicken job's title with the plea of the person offering it.
 */
namespace Game.Content;

/// <summary>What people in the street ask of the hero.</summary>
public static class OfferTexts
{
    /// <summary>
    /// The pleas carry the instructions too: back to the cage, one by one. Only the golden one
    /// promises gems, so keep it in step with the pay.
    /// </summary>
    public static readonly StringLocalized
        Start = new("Start", "ابدأ"),
        LeaveCar = new("Get out of the car first.", "انزل من السيارة أولًا."),

        Chickens = new("Runaway chickens", "دجاج هارب"),
        CatchChickens = new("They're faster than me! Bring them back to the cage, one by one.", "إنها أسرع مني! أعدها إلى القفص واحدة واحدة."),
        GoldenChickens = new("Golden hens", "دجاجات ذهبية"),
        CatchGoldenChickens = new("These lay golden eggs, and they know it. Get them back in the cage for gems!", "هذه تبيض ذهبًا، وهي تعرف ذلك. أعدها إلى القفص وسأدفع لك جواهر!");
}
