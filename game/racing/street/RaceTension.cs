namespace Game.Racing;

/// <summary>
/// Keeps a race open until its end, for any driver in any car: rivals who got away wait for the player without
/// showing it, and nobody comes in long before or after him. Who has driven well until then, or has lost often, finds
/// them within reach at the end.
/// </summary>
public sealed class RaceTension : Component
{
    private const float SlowestPaceOfAll = 8, UsualSlowestPace = 14, Memory = 6, Patience = 0.32f;
    private const float Bumper = 35, GivesWay = 0.85f;
    /// <summary>A rival so far ahead of a player in trouble may crawl: he isn't seen.</summary>
    private const float OutOfSight = 45, Crawl = 5;
    /// <summary>From here on no rival hurries or waits by more than so many metres a second: a boost that was kept wins.</summary>
    private const float LastStretch = 0.84f, Effort = 4;
    /// <summary>What share of a good driver's time a rival would take who dares all.</summary>
    private const float Ambition = 0.9f;
    /// <summary>Of the seconds between the player's time and a rival's, so many are seen at the finish, and never more than the most.</summary>
    private const float Shown = 0.35f, Most = 2.3f;
    /// <summary>The player shall not be stuck at a race: each of his last defeats brings the rivals in so much later.</summary>
    private const float SecondsByStep = 2.1f;
    /// <summary>Metres that the first of them likes to be ahead of the player, until the finish comes near.</summary>
    public const float FirstLead = 32;

    private float _before, _pace, _seconds;

    public required RaceCarPathController Player { get; init; }
    /// <summary>Seconds that a good driver takes in a good car.</summary>
    public required float Par { get; init; }
    public int Handicap { get; init; }

    /// <summary>A careful driver isn't left behind by those who wait for him.</summary>
    private float SlowestPace => Math.Clamp(Player.Along / _seconds * GivesWay, SlowestPaceOfAll, UsualSlowestPace);

    /// <summary>Metres a second that a rival may drive who waits for the player, or hurries after him.</summary>
    public float Limit(RaceCar rival)
    {
        var ahead = rival.Path.Along - Player.Along;
        var wait = (rival.Lead + (LeadAtFinish(rival) - FirstLead) * Player.precent - ahead) * Patience;
        if (Player.precent > LastStretch) return MathF.Max(SlowestPace, _pace + Math.Clamp(wait, -Effort, Effort));
        // No rival is a road block for a player at his bumper: he can be passed, but has to be.
        var slowest = ahead switch
        {
            > OutOfSight => Math.Clamp(Player.Car.Along, Crawl, SlowestPace),
            > 0 and < Bumper => MathF.Max(SlowestPace, Player.Car.Along * GivesWay),
            _ => SlowestPace,
        };
        return MathF.Max(slowest, _pace + wait);
    }

    /// <summary>Metres between the player and the first rival when one of them is through.</summary>
    private float LeadAtFinish(RaceCar rival)
    {
        var late = (_seconds / MathF.Max(0.01f, Player.precent) - Par * Ambition / rival.throttleValue) * Shown;
        return (late / (1 + MathF.Abs(late) / Most) - SecondsByStep * Math.Max(0, Handicap - 1)) * _pace;
    }

    protected override void OnStep()
    {
        _seconds += Clock.StepTime;
        _pace += ((Player.Along - _before) / Clock.StepTime - _pace) * Clock.StepTime / Memory;
        _before = Player.Along;
    }
}
