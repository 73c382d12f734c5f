namespace Engine.Physics;

/// <summary>
/// The colliders without a body. They are not expected to move, so only the new ones are looked at
/// often (an object is often placed after it was built), and a slice of the others in each step.
/// </summary>
internal sealed class StillColliders
{
    private const int Slice = 512;

    /// <summary>A whole city is built in one go, and must not be looked over for every ray of that frame.</summary>
    private const int Watched = 64;

    private readonly List<Collider> _all = [];
    private readonly Dictionary<Collider, int> _places = [];
    private readonly List<Collider> _newcomers = [];
    private int _next;

    public int Count => _all.Count;

    public void Add(Collider collider)
    {
        if (!_places.TryAdd(collider, _all.Count)) return;
        _all.Add(collider);
        _newcomers.Add(collider);
    }

    public void Remove(Collider collider)
    {
        if (!_places.Remove(collider, out var place)) return;
        var last = _all[^1];
        _all.RemoveAt(_all.Count - 1);
        if (last == collider) return;
        _all[place] = last;
        _places[last] = place;
    }

    public void Follow()
    {
        FollowNewcomers();
        for (var i = Math.Min(Slice, _all.Count); i > 0 && _all.Count > 0; i--)
        {
            if (++_next >= _all.Count) _next = 0;
            _all[_next].FollowTransform();
        }
        _newcomers.Clear();
    }

    public void FollowNewcomers()
    {
        // Following re-adds what moved, at the end of this very list.
        var count = _newcomers.Count;
        for (var i = 0; i < count; i++)
            if (_newcomers[i].IsRunning && _newcomers[i].Rigidbody is null) _newcomers[i].FollowTransform();
        if (_newcomers.Count > Watched) _newcomers.RemoveRange(0, _newcomers.Count - Watched);
    }
}
