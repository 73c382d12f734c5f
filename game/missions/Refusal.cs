namespace Game.Missions;

/// <summary>The player's no to the card of a place in the street. It lasts until he has left the place and comes again.</summary>
public sealed class Refusal
{
    private object? _place;
    private bool _isGiven, _wasAsked;

    public void Give() => _isGiven = true;

    /// <summary>To be asked in each frame.</summary>
    /// <param name="place">Where he is; null while he is elsewhere.</param>
    /// <param name="asks">Whether he could say yes. Who has closed a mere notice, and then does what it said, is asked all the same.</param>
    public bool Lasts(object? place, bool asks)
    {
        if (place != _place || asks && !_wasAsked) _isGiven = false;
        if (!_isGiven) (_place, _wasAsked) = (place, asks);
        return _isGiven;
    }
}
