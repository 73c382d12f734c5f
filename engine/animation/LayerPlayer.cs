/*
 * Plays one layer as a state machine with a MotionPlayer for each state, mixing the current one
 * with the one being left. Advance moves time on and then lets Follow and Take start transitions
 * through Play; Sample only produces the pose. The animator may advance several times between two
 * samples, so triggers, events and fades are handled in Advance.
 */
namespace Engine.Animation;

/// <summary>Walks through the states of one layer and fades between them.</summary>
internal sealed class LayerPlayer
{
    private readonly AnimatorLayer _layer;
    private readonly Dictionary<string, MotionPlayer> _players = [];
    /// <summary>
    /// _result belongs to this layer and is overwritten by the next Sample, so callers must use it
    /// at once. _scratch is shared by the animator's layers and holds nothing between calls.
    /// </summary>
    private readonly Pose _result, _leaving, _scratch;
    private MotionPlayer _current;
    private MotionPlayer? _previous;
    private float _fade, _faded;
    private bool _frozen, _posed;

    public LayerPlayer(AnimatorLayer layer, AnimationSet set, Pose scratch)
    {
        _layer = layer;
        _scratch = scratch;
        (_result, _leaving) = (new Pose(set.Skeleton), new Pose(set.Skeleton));
        foreach (var state in layer.States)
            _players[state.Name] = new MotionPlayer(state, set);
        _current = _players[layer.States[0].Name];
        Weight = layer.Weight;
        Mask = layer.Mask.Length == 0 ? null : set.Skeleton.Mask(layer.Mask);
    }

    public string Name => _layer.Name;
    public float Weight { get; set; }
    public float[]? Mask { get; }
    public string State => _current.State.Name;
    public double Rounds => _current.Rounds;
    public bool IsFading => _faded < _fade;

    public bool Has(string state) => _players.ContainsKey(state);

    public void Play(string state, float fade, double rounds = 0)
    {
        var next = _players.TryGetValue(state, out var found) ? found : throw new ArgumentException($"There is no state called {state}.");
        // Where one fade cuts into another, or a state into itself, the figure leaves from the pose it was last seen in.
        _frozen = _posed && (IsFading || next == _current);
        // A player has one playing position, so restarting a state would rewind the pose being
        // left as well, and _previous alone can't stand for a mix of two states. _result still
        // holds the last sampled mix.
        if (_frozen)
            _leaving.CopyFrom(_result);
        _previous = _current;
        _current = next;
        _current.Restart(rounds);
        (_fade, _faded) = (fade, 0);
    }

    public void Advance(float seconds, Parameters parameters, Action<string>? raise)
    {
        _current.Advance(seconds, parameters, raise);
        if (IsFading)
        {
            _faded += seconds;
            // The state being left plays on without a raise callback, so its clips report no
            // events during the fade.
            if (!_frozen)
                _previous?.Advance(seconds, parameters, null);
        }
        // One press may lead through several states, but never round in circles.
        for (var i = 0; i < 3 && Follow(parameters); i++)
        {
        }
    }

    public Pose Sample()
    {
        _current.Sample(_result, _scratch);
        if (IsFading && _previous is not null)
        {
            if (!_frozen)
                _previous.Sample(_leaving, _scratch);
            // The share of the old pose, eased at both ends. With a fade of 0.15 and 0.05 gone,
            // part is 0.67 and the weight about 0.74. IsFading rules out a fade of 0, so nothing
            // divides by zero.
            var part = 1 - _faded / _fade;
            _result.BlendTo(_leaving, part * part * (3 - 2 * part));
        }
        _posed = true;
        return _result;
    }

    private bool Follow(Parameters parameters)
    {
        // Skips transitions to the current state; otherwise a condition that stays true would
        // restart it in every frame. A state's own leads may go back to itself.
        foreach (var transition in _layer.FromAny)
            if (transition.To != State && Take(transition, parameters))
                return true;
        foreach (var transition in _current.State.Leads)
            if (Take(transition, parameters))
                return true;
        return false;
    }

    private bool Take(Transition transition, Parameters parameters)
    {
        // Rounds counts from the start of the state, so 0.8 means after four fifths of the first
        // round. With no conditions, the transition is then taken by itself.
        if (transition.After > 0 && Rounds < transition.After)
            return false;
        foreach (var condition in transition.When)
            if (!condition.Holds(parameters[condition.Parameter]))
                return false;
        // Triggers are cleared only after all conditions have held, so a transition that fails
        // leaves them for others to use.
        foreach (var condition in transition.When)
            if (condition.Comparison == Comparison.Trigger)
                parameters[condition.Parameter] = 0;
        Play(transition.To, transition.Fade);
        return true;
    }
}
