/*
 * Holds the words of street races, and turns a course's id into its name and a time into text.
 * Format cuts the tenths instead of rounding them: 83.47 seconds become "01:23.4". Its fixed width
 * lets texts be compared like times.
 */
using System.Globalization;

namespace Game.Content;

/// <summary>Words of street races.</summary>
public static class RaceTexts
{
    /// <summary>
    /// Row, BestTime and Reward keep the order of their arguments in both languages. Reward formats
    /// its second number itself, so pass that one as a number, not as text.
    /// </summary>
    public static readonly StringLocalized
        Corniche = new("Corniche dash", "سباق الكورنيش"), OldTown = new("Old Town loop", "جولة البلدة القديمة"), Harbour = new("Harbour loop", "جولة الميناء"),
        Rally = new("Desert rally", "رالي الصحراء"), Grand = new("Grand ring", "الدائري الكبير"),
        LineUp = new("Start a race", "بدء سباق"),
        Invitation = new("Three rivals, one winner. Are you in?", "ثلاثة منافسين وفائز واحد. هل أنت معنا؟"),
        LastTime = new("Your last time: {0}. Again?", "آخر وقت لك: {0}. مرة أخرى؟"),
        ComeWithCar = new("Bring a car to race here.", "عُد بسيارة لتتسابق هنا."),
        Go = new("GO!", "انطلق!"), WrongWay = new("Wrong way!", "اتجاه خاطئ!"), OffCourse = new("Back on course!", "عُد إلى المسار!"),
        YourTime = new("Your time: {0}", "وقتك: {0}"), BestTime = new("{0}, your best time!", "{0}، أفضل وقت لك!"), Player = new("Orvel", "أورفل"), Row = new("{0}. {1}", "{0}. {1}"),
        Win = new("You Win!", "فزت!"), Lose = new("You Lose!", "خسرت!"), GaveUp = new("Out of the car, out of the race", "نزلت من السيارة فانتهى السباق"), Reward = new("+{0}   +{1:N0} XP", "{0}   {1:N0} خبرة"),
        First = new("1<small>st</>", "الأول"), Second = new("2<small>nd</>", "الثاني"), Third = new("3<small>rd</>", "الثالث"), Fourth = new("4<small>th</>", "الرابع");

    /// <summary>
    /// Index 0 is the winner. Static fields are set from top to bottom, so this must stay below the
    /// four texts it reads.
    /// </summary>
    public static readonly StringLocalized[] Places = [First, Second, Third, Fourth];

    /// <summary>
    /// Unknown ids, and null, give Grand.
    /// </summary>
    public static StringLocalized NameOf(string course) => course switch
    {
        "race-corniche" => Corniche,
        "race-old-town" => OldTown,
        "race-harbour" => Harbour,
        "race-rally" => Rally,
        _ => Grand,
    };

    /// <summary>Minutes, seconds and the tenths that are full. The texts rank like the times.</summary>
    public static string Format(float seconds) => TimeSpan.FromSeconds(seconds).ToString("mm':'ss'.'f", CultureInfo.InvariantCulture);
}
