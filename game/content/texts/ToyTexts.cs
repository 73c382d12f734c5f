namespace Game.Content;

/// <summary>What one can do with the toys that stand about in town.</summary>
public static class ToyTexts
{
    public static readonly StringLocalized
        ClimbIn = new("Climb in", "ادخل المدفع"),
        Fire = new("Fire!", "أطلق!"),
        ClimbOut = new("Climb out", "اخرج"),
        ToTheStreet = new("Back to the street", "إلى الشارع");
}
