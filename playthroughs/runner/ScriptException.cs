namespace Playthroughs;

/// <summary>The script asks for something that can't be done, or that the game did not do.</summary>
public sealed class ScriptException(string message, int line = 0) : Exception(message)
{
    public int Line { get; } = line;
}
