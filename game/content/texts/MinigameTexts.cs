namespace Game.Content;

public static class MinigameTexts
{
    public static readonly StringLocalized
        LeaveQuestion = new("Back to town?", "العودة إلى البلدة؟"),
        LeaveComfort = new("This match will end, and you will stand where you came from.", "ستنتهي هذه المباراة وتعود إلى حيث كنت."),
        Leave = new("Back to town", "إلى البلدة"),
        Stay = new("Keep playing", "واصل اللعب"),
        Boxing = new("Boxing", "الملاكمة"),
        TankWars = new("Tank wars", "حرب الدبابات"),
        Drift = new("Drift", "الانجراف"),
        Paintball = new("Paintball", "كرات الطلاء"),
        GoldenBoxing = new("Golden boxing", "الملاكمة الذهبية"),
        GoldenTankWars = new("Golden tanks", "الدبابات الذهبية"),
        GoldenDrift = new("Golden drift", "الانجراف الذهبي"),
        NotYetPlayed = new("Not yet played", "لم تلعبها بعد"),
        All = new("Minigames", "الألعاب المصغرة"),
        Start = new("Start", "ابدأ"),
        Ready = new("Ready when you are.", "نحن جاهزون متى شئت."),
        Golden = new("Watch a sponsor's card, and a win pays in gems too.", "شاهد بطاقة الراعي ليدفع لك الفوز بالجواهر أيضًا."),
        LeaveVehicle = new("On foot, please. Leave your car outside.", "سيرًا من فضلك. اترك سيارتك في الخارج."),
        BringCar = new("Come back in a car of your own.", "عد بسيارة من سياراتك."),
        NoTanks = new("Not in that. The asphalt is new.", "ليس بهذه، فالإسفلت جديد.");
}
