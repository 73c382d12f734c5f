/*
 * Names the minigames and holds what is said at their doors: the offer to start, the sponsor's
 * offer, the reasons for turning someone away, and the question asked before leaving.
 */
namespace Game.Content;

/// <summary>
/// No text here has a placeholder, so each can be shown without filling anything in.
/// </summary>
public static class MinigameTexts
{
    /// <summary>
    /// LeaveQuestion, LeaveComfort, Leave and Stay form one dialog and should be reworded together.
    /// Boxing, tanks and drift have a golden name beside the plain one; paintball has none.
    /// </summary>
    public static readonly StringLocalized
        LeaveQuestion = new("Back to town?", "العودة إلى البلدة؟"),
        LeaveComfort = new("This game ends here, and you'll be back where you came in.", "تنتهي هذه الجولة وتعود إلى حيث كنت."),
        Leave = new("Back to town", "إلى البلدة"),
        Stay = new("Keep playing", "واصل اللعب"),
        Boxing = new("Boxing", "الملاكمة"),
        TankWars = new("Tank wars", "حرب الدبابات"),
        Drift = new("Drift", "الانجراف"),
        Paintball = new("Paintball", "كرات الطلاء"),
        GoldenBoxing = new("Golden boxing", "الملاكمة الذهبية"),
        GoldenTankWars = new("Golden tanks", "الدبابات الذهبية"),
        GoldenDrift = new("Golden drift", "الانجراف الذهبي"),
        NoPrizeYet = new("No prize yet", "لا جائزة بعد"),
        All = new("Minigames", "الألعاب المصغرة"),
        Start = new("Start", "ابدأ"),
        Ready = new("Ready when you are.", "نحن جاهزون متى شئت."),
        Golden = new("Watch a sponsor's ad, and a win pays gems, too.", "شاهد إعلان أحد الرعاة، وإن فزت نلت جواهر أيضًا."),
        LeaveVehicle = new("On foot, please. Leave your car outside.", "على قدميك من فضلك، واترك سيارتك في الخارج."),
        BringCar = new("Come back in a car.", "عد بسيارة."),
        NoTanks = new("Not in that. The asphalt is new.", "ليس بهذه، فالإسفلت جديد.");
}
