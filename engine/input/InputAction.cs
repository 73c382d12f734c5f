namespace Engine.Input;

/// <summary>Something the player can do, under one name, with all the controls that do it.</summary>
public sealed class InputAction
{
    private const float HeldAt = 0.5f;

    private readonly InputHub _hub;
    private readonly InputPlace? _place;
    private float _before;
    private bool _wasDown;

    internal InputAction(InputHub hub, string name, InputPlace? place, IReadOnlyList<Control> controls) =>
        (_hub, Name, _place, Controls) = (hub, name, place, controls);

    public string Name { get; }

    /// <summary>May be replaced when the player chooses other keys.</summary>
    public IReadOnlyList<Control> Controls { get; set; }

    /// <summary>What an on-screen button that stands for this action gives.</summary>
    public float ScreenValue { get; set; }

    public float Value
    {
        get
        {
            if (_place is { IsOpen: false }) return 0;
            var value = ScreenValue;
            for (var i = 0; i < Controls.Count; i++)
                if (_hub.Value(Controls[i]) is > 0 and var pushed && pushed > value && Hears(Controls[i])) value = pushed;
            return value;
        }
    }

    public bool Held => Value >= HeldAt;
    /// <summary>Only what goes down now: a key that was held before this place opened is no press.</summary>
    public bool Pressed => !_wasDown && Held;
    public bool Released => _before >= HeldAt && !Held;

    /// <summary>Pressed now, whoever took it.</summary>
    public bool WentDown => !_wasDown && IsDown;

    private bool IsDown
    {
        get
        {
            if (ScreenValue >= HeldAt) return true;
            for (var i = 0; i < Controls.Count; i++)
                if (_hub.RawHeld(Controls[i])) return true;
            return false;
        }
    }

    /// <summary>Whether this control does it now, or is somebody else's.</summary>
    public bool Hears(Control control) => _place is null || _place.IsOpen && _place.Gets(control);

    /// <summary>Answers a press, and keeps it from all others: the first who asks gets it.</summary>
    public bool Take()
    {
        if (!Pressed) return false;
        Use();
        return true;
    }

    /// <summary>For all others its controls count as up until they are let go.</summary>
    public void Use()
    {
        foreach (var control in Controls) _hub.Use(control);
    }

    /// <summary>Frames since it went down; tells which of two opposite keys came last.</summary>
    internal int Age { get; private set; }

    internal void Advance()
    {
        _wasDown = IsDown;
        _before = Value;
        Age = _before >= HeldAt ? Age + 1 : 0;
    }
}

/// <summary>Two opposite actions as one value from -1 to 1. While both are held the later one wins.</summary>
public sealed record InputAxis(InputAction Negative, InputAction Positive)
{
    public float Value
    {
        get
        {
            if (!Negative.Held || !Positive.Held) return Positive.Value - Negative.Value;
            return Positive.Age < Negative.Age ? Positive.Value : Negative.Age < Positive.Age ? -Negative.Value : 0;
        }
    }
}

/// <summary>Two axes as a direction of at most length 1; an on-screen stick joins in.</summary>
public sealed record InputStick(InputAxis Across, InputAxis Up)
{
    public Vector2 ScreenValue { get; set; }

    public Vector2 Value
    {
        get
        {
            var value = new Vector2(Across.Value, Up.Value) + ScreenValue;
            return value.LengthSquared() > 1 ? Vector2.Normalize(value) : value;
        }
    }
}
