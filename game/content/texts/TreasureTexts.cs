/*
 * Keeps the notices about hidden chests, flags and newly opened areas, each in English and Arabic,
 * ready to be shown as they are or after their numbers are filled in.
 */
namespace Game.Content;

/// <summary>Chests, flags, and the parts of the map that open one by one.</summary>
public static class TreasureTexts
{
    /// <summary>
    /// ChestsFound takes two values and LevelRequired one; filled with 3 and 20, the first reads
    /// "(3/20) Hidden chest found!". Both languages need the same placeholders, or a number would
    /// silently go missing in one.
    /// </summary>
    public static readonly StringLocalized
        ChestsFound = new("({0}/{1}) Hidden chest found!", "({0}/{1}) وجدت صندوقًا مخبأً!"),
        ChestNear = new("A chest is hidden close by", "هناك صندوق مخبأ بالقرب منك"),
        MoreToFind = new("Look behind things, and above them.", "انظر خلف الأشياء وفوقها."),
        AllFound = new("That was the last one. The town has no secrets left.", "كان هذا آخرها، ولم يبق للبلدة أسرار."),
        FlagCaught = new("A flag for the parade!", "علم للموكب!"),
        LevelRequired = new("Level {0} Required", "المستوى {0} مطلوب"),
        ComingSoon = new("Coming Soon", "قريبًا"),
        DesertIsOpen = new("The desert is open", "الصحراء مفتوحة"),
        HarbourIsOpen = new("The harbour is open", "الميناء مفتوح"),
        GoAndSee = new("The barrier is open. New streets, new jobs, new secrets.", "رُفع الحاجز: شوارع جديدة ومهام جديدة وأسرار جديدة."),
        FromHeaven = new("For you, from above", "لك من السماء"),
        AllFlags = new("All the flags are up", "رُفعت كل الأعلام"),
        Feast = new("The town is celebrating", "البلدة تحتفل");
}
