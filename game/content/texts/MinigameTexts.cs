using Game.Foundation;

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
        Paintball = new("Paintball", "كرات الطلاء");
}
