namespace Engine;

/// <summary>What a routine waits for before its next step. The same wait can be used again and again.</summary>
public readonly record struct Wait
{
    internal enum Kind { Frame, EndOfFrame, Step, Seconds, RealSeconds, Until }

    internal Kind For { get; private init; }
    internal float Time { get; private init; }
    internal Func<bool>? Condition { get; private init; }

    public static Wait Frame => default;
    public static Wait EndOfFrame => new() { For = Kind.EndOfFrame };
    public static Wait Step => new() { For = Kind.Step };
    public static Wait Seconds(float seconds) => new() { For = Kind.Seconds, Time = seconds };
    public static Wait RealSeconds(float seconds) => new() { For = Kind.RealSeconds, Time = seconds };
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Until, Condition = condition };
}
