/*
 * Supplies the words of the full map and turns two kinds of value into text. NameOf maps an area
 * to one of the three district names, while Distance picks a unit and fills its label: 850 gives
 * "850 m", 1000 gives "1.00 km" and 1234 gives "1.23 km".
 */
using Game.World;

namespace Game.Content;

/// <summary>The full map.</summary>
public static class MapTexts
{
    /// <summary>
    /// Metres and Kilometres receive a number that is already a string, made with the invariant
    /// culture, so both languages show the same digits and decimal point.
    /// </summary>
    public static readonly StringLocalized
        Title = new("Map", "الخريطة"),
        You = new("You", "أنت"),
        Choose = new("Choose a place on the map", "اختر مكانًا على الخريطة"),
        OnAJob = new("This is the way to your job", "هذا هو الطريق إلى مهمتك"),
        OnARace = new("This is the course of your race", "هذا مسار سباقك"),
        OnAHunt = new("What you're after is marked on the map", "ما تبحث عنه معلَّم على الخريطة"),
        OnTheWay = new("You're on your way", "أنت في الطريق"),
        HerePin = new("This place", "هذا المكان"),
        InTheSea = new("In the sea", "في البحر"),
        GoThere = new("Take me there", "خذني إلى هناك"),
        ThenThere = new("And then there", "ثم إلى هناك"),
        Stop = new("Stop guiding me", "أوقف الإرشاد"),
        Metres = new("{0} m", "{0} م"),
        Kilometres = new("{0} km", "{0} كم"),
        OldTown = new("Old Town", "البلدة القديمة"),
        Harbour = new("Harbour", "الميناء"),
        Desert = new("Desert", "الصحراء"),
        Arrived = new("You have arrived", "لقد وصلت"),
        YourCar = new("Your car", "سيارتك");

    /// <summary>
    /// Industrial is called Harbour for the player. Any area without a case of its own reads Old
    /// Town.
    /// </summary>
    public static StringLocalized NameOf(Area area) => area switch { Area.Industrial => Harbour, Area.Desert => Desert, _ => OldTown };

    /// <summary>A way's length, in metres or kilometres.</summary>
    public static Engine.UI.UiText Distance(float metres) => metres < 1000
        ? Metres.With(metres.ToString("0", System.Globalization.CultureInfo.InvariantCulture))
        : Kilometres.With((metres / 1000).ToString("0.00", System.Globalization.CultureInfo.InvariantCulture));
}
