/*
 * Holds feat values as pairs of text key and number.
 */
namespace Game.Progression;

public sealed class AchievementsSaveData
{
    public List<AchievementEntry> AchievementEntries = [];
}

public sealed class AchievementEntry
{
    public string Key = "";
    public float Value;
}
