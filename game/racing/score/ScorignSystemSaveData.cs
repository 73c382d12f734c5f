/*
 * Holds the best combo of all drives and of the last.
 */
namespace Game.Racing;

public sealed class ScorignSystemSaveData
{
    public float MaxScore;
    public float LastScore;
}
