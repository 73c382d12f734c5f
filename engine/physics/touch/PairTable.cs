namespace Engine.Physics;

internal enum PairChange { Entered, Stayed, Left }

/// <summary>
/// Remembers which colliders were together, round by round. Who is not touched again in a round has left:
/// moved away, hidden or destroyed alike. The unload of a scene ends no contact.
/// </summary>
internal sealed class PairTable<T>
{
    private struct Pair
    {
        public Collider A, B;
        public T Detail;
        public long Round;
        public bool IsNew;
    }

    private readonly List<Pair> _pairs = [];
    private readonly Dictionary<(int, int), int> _places = [];
    private readonly List<(Collider A, Collider B, T Detail, PairChange Change)> _news = [];
    private long _round;

    public void BeginRound() => _round++;

    public void Touch(Collider a, Collider b, T detail)
    {
        var key = (a.Id, b.Id);
        if (!_places.TryGetValue(key, out var place))
        {
            if (_places.ContainsKey((b.Id, a.Id))) return;
            _places[key] = _pairs.Count;
            _pairs.Add(new Pair { A = a, B = b, Detail = detail, Round = _round, IsNew = true });
            return;
        }
        var pair = _pairs[place];
        (pair.Round, pair.Detail) = (_round, detail);
        _pairs[place] = pair;
    }

    /// <summary>What the pair has gathered in this round, if it was touched already.</summary>
    public bool TryGet(Collider a, Collider b, out T detail)
    {
        var found = _places.TryGetValue((a.Id, b.Id), out var place) && _pairs[place].Round == _round;
        detail = found ? _pairs[place].Detail : default!;
        return found;
    }

    /// <summary>Listeners may change the world, so all changes are gathered first.</summary>
    public void Tell(Action<Collider, Collider, T, PairChange> tell)
    {
        for (var i = 0; i < _pairs.Count; i++)
        {
            var pair = _pairs[i];
            if (pair.Round == _round)
            {
                _news.Add((pair.A, pair.B, pair.Detail, pair.IsNew ? PairChange.Entered : PairChange.Stayed));
                pair.IsNew = false;
                _pairs[i] = pair;
                continue;
            }
            if (!pair.A.Scene.IsUnloading && !pair.B.Scene.IsUnloading) _news.Add((pair.A, pair.B, pair.Detail, PairChange.Left));
            RemoveAt(i--);
        }
        foreach (var (a, b, detail, change) in _news) tell(a, b, detail, change);
        _news.Clear();
    }

    public void Clear()
    {
        _pairs.Clear();
        _places.Clear();
    }

    private void RemoveAt(int place)
    {
        _places.Remove((_pairs[place].A.Id, _pairs[place].B.Id));
        var last = _pairs[^1];
        _pairs.RemoveAt(_pairs.Count - 1);
        if (place == _pairs.Count) return;
        _pairs[place] = last;
        _places[(last.A.Id, last.B.Id)] = place;
    }
}
