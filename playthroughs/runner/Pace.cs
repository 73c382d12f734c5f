namespace Playthroughs;

/// <summary>What simulated frames last: as on a good computer, or on a slow one, and with hitches.</summary>
internal sealed class Pace
{
    private const float ShortestHitch = 0.3f, LongestHitch = 2;

    /// <summary>Its own luck, so that the player's choices stay the same ones.</summary>
    private readonly Random _luck = new(7);
    private float _hitch;

    public float FramesASecond { get; set; } = 30;
    /// <summary>Seconds from one hitch to the next, on average; 0 for none.</summary>
    public float BetweenHitches { get; set; }

    public float FrameTime => 1 / FramesASecond;

    /// <summary>The next frame lasts so long.</summary>
    public void Hitch(float seconds) => _hitch = seconds;

    public float NextFrame()
    {
        var seconds = _hitch > 0 ? _hitch
            : BetweenHitches > 0 && _luck.NextSingle() < FrameTime / BetweenHitches ? float.Lerp(ShortestHitch, LongestHitch, _luck.NextSingle())
            : FrameTime;
        _hitch = 0;
        return seconds;
    }
}
