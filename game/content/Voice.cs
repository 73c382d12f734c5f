/*
 * Gathers a person's recordings by mood, looked up once while the Voice is constructed. The name
 * is only a prefix: a Voice named "x" asks Sounds.Several for "x-greeting", "x-thanks" and so on.
 */
using Engine.Audio;

namespace Game.Content;

/// <summary>How one person sounds in each mood.</summary>
public sealed class Voice(string name)
{
    /// <summary>
    /// Applies to each mood of each voice, so it can't be raised for one alone.
    /// </summary>
    private const int TakesEach = 2;

    public Takes Greeting { get; } = Sounds.Several($"{name}-greeting", TakesEach);
    public Takes Thanks { get; } = Sounds.Several($"{name}-thanks", TakesEach);
    public Takes Angry { get; } = Sounds.Several($"{name}-angry", TakesEach);
    public Takes Scared { get; } = Sounds.Several($"{name}-scared", TakesEach);
    public Takes Happy { get; } = Sounds.Several($"{name}-happy", TakesEach);
    public Takes Hurry { get; } = Sounds.Several($"{name}-hurry", TakesEach);
    public Takes Talk { get; } = Sounds.Several($"{name}-talk", TakesEach);
    public Takes Question { get; } = Sounds.Several($"{name}-question", TakesEach);
}
