namespace Engine.Animation;

/// <summary>What a kind of figure does when: written as data, played by an <see cref="Animator"/>.</summary>
/// <remarks>The first layer moves the whole body; each later one covers the bones in its mask by its weight.</remarks>
public sealed record AnimatorGraph(params AnimatorLayer[] Layers);

/// <summary>The first state is where the layer starts. Transitions "from any state" are tried before the state's own.</summary>
public sealed record AnimatorLayer(string Name, params AnimatorState[] States)
{
    public Transition[] FromAny { get; init; } = [];
    public float Weight { get; init; } = 1;

    /// <summary>Bones that the layer moves, with all that hangs on them; none means all.</summary>
    public string[] Mask { get; init; } = [];
}

public sealed record AnimatorState(string Name, Motion Motion, params Transition[] Leads)
{
    public float Speed { get; init; } = 1;

    /// <summary>A parameter in metres a second: the feet keep up with it, as long as the clips say how far they go.</summary>
    public string? FeetFollow { get; init; }
}

/// <summary>Leads to another state once all conditions hold. With <see cref="After"/>, not before that part of the clip was played.</summary>
public sealed record Transition(string To, params Condition[] When)
{
    public float Fade { get; init; } = 0.15f;
    public float After { get; init; }
}

public enum Comparison { Above, Below, Equal, Different, Trigger }

/// <summary>A test of one parameter. Triggers are used up by the transition they cause.</summary>
public readonly record struct Condition(string Parameter, Comparison Comparison, float Value)
{
    public static Condition On(string trigger) => new(trigger, Comparison.Trigger, 0);
    public static Condition If(string flag) => new(flag, Comparison.Different, 0);
    public static Condition Not(string flag) => new(flag, Comparison.Equal, 0);
    public static Condition Above(string parameter, float value) => new(parameter, Comparison.Above, value);
    public static Condition Below(string parameter, float value) => new(parameter, Comparison.Below, value);
    public static Condition Is(string parameter, int value) => new(parameter, Comparison.Equal, value);

    public bool Holds(float value) => Comparison switch
    {
        Comparison.Above => value > Value,
        Comparison.Below => value < Value,
        Comparison.Equal => value == Value,
        Comparison.Different => value != Value,
        _ => value != 0,
    };
}

/// <summary>One clip, or several mixed by parameters. The name of a clip is a motion, too.</summary>
public abstract record Motion
{
    public static implicit operator Motion(string clip) => new SingleClip(clip);
}

public sealed record SingleClip(string Clip) : Motion;

/// <summary>Clips along a line; the parameter picks the two around it.</summary>
public sealed record BlendLine(string Parameter, params (float At, string Clip)[] Clips) : Motion;

/// <summary>Clips on a plane, such as walking forwards, backwards and sideways; the nearest weigh most.</summary>
public sealed record BlendPlane(string Across, string Along, params (Vector2 At, string Clip)[] Clips) : Motion;
