namespace Engine.Input;

/// <summary>
/// Where some actions belong: a panel, a gun, the wheel. They count only while it is open, and of all open places that
/// use a control the first one gets it. <see cref="InputHub.Place"/> makes them, the first one first.
/// </summary>
public sealed class InputPlace
{
    private readonly InputHub _hub;
    private readonly Func<bool> _isOpen;
    private readonly List<InputAction> _actions = [];

    internal InputPlace(InputHub hub, Func<bool> isOpen) => (_hub, _isOpen) = (hub, isOpen);

    public bool IsOpen => _isOpen();

    public InputAction Action(string name, params IReadOnlyList<Control> controls)
    {
        var action = _hub.Action(name, this, controls);
        _actions.Add(action);
        return action;
    }

    internal bool Gets(Control control)
    {
        foreach (var place in _hub.Places)
        {
            if (place == this) return true;
            if (place.Uses(control) && place.IsOpen) return false;
        }
        return false;
    }

    private bool Uses(Control control)
    {
        foreach (var action in _actions)
            for (var i = 0; i < action.Controls.Count; i++)
                if (action.Controls[i] == control) return true;
        return false;
    }
}
