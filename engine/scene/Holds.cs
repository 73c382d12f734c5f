namespace Engine;

/// <summary>
/// Something that several owners can ask for at once, and that lasts until the last of them gives it back:
/// a pause, a reason to hide, the hero's hands tied. An owner that is destroyed holds no longer.
/// </summary>
public sealed class Holds
{
    private readonly List<object> _owners = [];

    /// <summary>Raised when the first owner comes (true) and when the last one goes (false).</summary>
    public event Action<bool>? Changed;

    public bool Any
    {
        get
        {
            if (_owners.Count > 0 && _owners.RemoveAll(static o => o is IDestroyable { IsDestroyed: true }) > 0 && _owners.Count == 0)
                Changed?.Invoke(false);
            return _owners.Count > 0;
        }
    }

    public void Take(object owner)
    {
        if (_owners.Contains(owner)) return;
        _owners.Add(owner);
        if (_owners.Count == 1) Changed?.Invoke(true);
    }

    public void Release(object owner)
    {
        if (_owners.Remove(owner) && _owners.Count == 0) Changed?.Invoke(false);
    }

    public void Set(object owner, bool held)
    {
        if (held) Take(owner);
        else Release(owner);
    }

    public void Clear()
    {
        if (_owners.Count == 0) return;
        _owners.Clear();
        Changed?.Invoke(false);
    }

    public override string ToString() => string.Join(", ", _owners.Select(static owner => owner.GetType().Name));
}
