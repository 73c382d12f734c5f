namespace Game.Racing;

/// <summary>
/// Keeps a race open until its end, for any driver in any car: rivals who got away wait for the player without
/// showing it, and the last stretch they drive about as fast as he has driven the rest. Who keeps a boost for it wins.
/// </summary>
public sealed class RaceTension : Component
{
    private const float SlowestPace = 14, Memory = 10, Patience = 0.32f;
    private const float Bumper = 35, GivesWay = 0.85f;
    /// <summary>A rival so far ahead of a player in trouble may crawl: he isn't seen.</summary>
    private const float OutOfSight = 45, Crawl = 5;
    /// <summary>From here on no rival waits.</summary>
    private const float LastStretch = 0.84f, Courtesy = 0.92f;
    /// <summary>The player shall not be stuck at a race: each step of his handicap makes the rivals slower by so much.</summary>
    private const float StepOfHandicap = 0.06f;

    private float _before, _pace, _seconds;

    public required RaceCarPathController Player { get; init; }
    public int Handicap { get; init; }

    /// <summary>Metres a second that a rival may drive who would like to be so many metres ahead of the player.</summary>
    public float Limit(RaceCarPathController rival, float lead)
    {
        if (Player.precent > LastStretch) return MathF.Max(SlowestPace, (Player.Along / _seconds + _pace) / 2 * (Courtesy - StepOfHandicap * Handicap));
        var ahead = rival.Along - Player.Along;
        // No rival is a road block for a player at his bumper: he can be passed, but has to be.
        var slowest = ahead switch
        {
            > OutOfSight => Math.Clamp(Player.Car.Along, Crawl, SlowestPace),
            > 0 and < Bumper => MathF.Max(SlowestPace, Player.Car.Along * GivesWay),
            _ => SlowestPace,
        };
        return MathF.Max(slowest, _pace + (lead * (1 - Player.precent) - ahead) * Patience);
    }

    protected override void OnStep()
    {
        _seconds += Clock.StepTime;
        _pace += ((Player.Along - _before) / Clock.StepTime - _pace) * Clock.StepTime / Memory;
        _before = Player.Along;
    }
}
