namespace Game.Content;

public static class TankTexts
{
    public static readonly StringLocalized
        Fire = new("Fire", "أطلق"),
        Gun = new("Tank's gun", "مدفع الدبابة"),
        AutoDrive = new("Auto drive", "قيادة آلية"),
        Manual = new("Manual", "يدوي"),
        GetGoing = new("Let's go", "هيا بنا"),
        Fight = new("Fight!", "قاتل!"),
        EveryoneForHimself = new("Everyone for himself", "كلٌّ لنفسه"),
        YourSide = new("On your side", "معك"),
        Enemies = new("Against you", "ضدك"),
        Victory = new("Victory!", "النصر!"),
        InARow = new("Victory! {0} in a row", "النصر! {0} على التوالي"),
        Defeat = new("Scrap metal", "خردة"),
        Again = new("Another one", "مباراة أخرى"),
        Revenge = new("Revenge", "الثأر");
}
