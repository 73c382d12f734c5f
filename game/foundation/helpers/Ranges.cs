/*
 * Draws random numbers between two ends from Chance.Rules.
 */
namespace Game.Foundation;

public readonly record struct MinMaxFloat(float min, float max)
{
    /// <summary>
    /// From 2 to 6, a draw of 0.25 gives 3.
    /// </summary>
    public float Random => min + Chance.Rules.NextSingle() * (max - min);
}

public readonly record struct MinMaxInt(int min, int max)
{
    /// <summary>The upper end itself never comes.</summary>
    public int Random => max <= min ? min : Chance.Rules.Next(min, max);
}
