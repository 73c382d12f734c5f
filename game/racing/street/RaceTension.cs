namespace Game.Racing;

/// <summary>
/// Keeps a race open until its end, for any driver in any car: rivals wait for the player, or hurry after him, without
/// showing it, and come in shortly before or after him. Who has driven well, or has lost before, comes in first.
/// </summary>
public sealed class RaceTension : Component
{
    private const float Memory = 6, Patience = 0.32f;
    /// <summary>From here on no rival hurries or waits by more than so many metres a second: a boost that was kept wins.</summary>
    private const float LastStretch = 0.84f, Effort = 4;
    private const float Bumper = 35, GivesWay = 0.85f, Brisk = 14;
    /// <summary>A rival so far ahead of a player in trouble may crawl: he isn't seen.</summary>
    private const float OutOfSight = 45, Crawl = 5;
    /// <summary>What share of a good driver's time a rival would take who dares all.</summary>
    private const float Ambition = 0.9f;
    /// <summary>Of the seconds between the player's time and a rival's own, so large a share is seen at the finish, and never more than the most.</summary>
    private const float Shown = 0.2f, Most = 1.5f;
    /// <summary>The player shall not be stuck at a race: each step of his handicap brings the rivals in so many seconds later.</summary>
    private const float Mercy = 2;
    /// <summary>Metres that the first of them likes to be ahead of the player, until the finish comes near.</summary>
    public const float FirstLead = 32;

    private float _before, _pace;
    /// <summary>Never 0, as rivals may be asked for their speed before the first step.</summary>
    private float _seconds = Clock.StepTime;

    public required RaceCarPathController Player { get; init; }
    /// <summary>Seconds that a good driver takes in a good car.</summary>
    public required float Par { get; init; }
    public int Handicap { get; init; }

    /// <summary>Where the player stumbles or holds back, rivals drive on nearly as he has until then, at a brisk pace at most.</summary>
    private float SlowestPace => Math.Clamp(Player.Along / _seconds * GivesWay, Crawl, Brisk);

    /// <summary>Metres a second that a rival may drive who waits for the player, or hurries after him.</summary>
    public float Limit(RaceCar rival)
    {
        var ahead = rival.Path.Along - Player.Along;
        // Towards the finish the whole field moves up or falls back, in its order.
        var wanted = rival.Lead + (LeadAtFinish(rival) - FirstLead) * Player.precent;
        var hurry = (wanted - ahead) * Patience;
        if (Player.precent > LastStretch) hurry = Math.Clamp(hurry, -Effort, Effort);
        // No rival is a road block for a player at his bumper: he can be passed, but has to be. Nor does he brake once he
        // is passed, with the others close behind him.
        var slowest = ahead switch
        {
            > OutOfSight => Math.Clamp(Player.Car.Along, Crawl, SlowestPace),
            > -Bumper and < Bumper => MathF.Max(SlowestPace, Player.Car.Along * GivesWay),
            _ => SlowestPace,
        };
        return MathF.Max(slowest, _pace + hurry);
    }

    /// <summary>Metres that the first rival shall be ahead of the player as they come to it.</summary>
    private float LeadAtFinish(RaceCar rival)
    {
        var late = _seconds / Player.precent - Par * Ambition / rival.throttleValue;
        return (Math.Clamp(late * Shown, -Most, Most) - Mercy * Handicap) * _pace;
    }

    protected override void OnStep()
    {
        _seconds += Clock.StepTime;
        _pace += ((Player.Along - _before) / Clock.StepTime - _pace) * Clock.StepTime / Memory;
        _before = Player.Along;
    }
}
