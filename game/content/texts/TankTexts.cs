using Game.Foundation;

namespace Game.Content;

public static class TankTexts
{
    public static readonly StringLocalized
        Fire = new("Fire", "أطلق"),
        Gun = new("Tank's gun", "مدفع الدبابة");
}
