namespace Engine.Animation;

/// <summary>The named values that steer an animator. Flags are 0 or 1; one never set is 0.</summary>
public sealed class Parameters
{
    private readonly Dictionary<string, float> _values = [];

    public float this[string name]
    {
        get => _values.GetValueOrDefault(name);
        set => _values[name] = value;
    }

    public bool Is(string flag) => this[flag] != 0;
    public void Set(string flag, bool on) => this[flag] = on ? 1 : 0;

    /// <summary>Stays set until a transition uses it.</summary>
    public void Trigger(string name) => this[name] = 1;
}
