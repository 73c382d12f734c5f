using Engine.Animation;

namespace Game.Content;

/// <summary>A person who is met in the streets: what he wears, and how he sounds.</summary>
public sealed record Townsperson(Outfit Wears, Voice Voice)
{
    /// <summary>Robes don't bend with the knees of who sits.</summary>
    public bool IsInRobe { get; } = Wears.Wears.Any(static garment => garment.Piece.StartsWith("costume_", StringComparison.Ordinal));

    public static readonly Townsperson[] All =
    [
        new(People.Fisherman, Sounds.CaptainVoice), new(People.Student, Sounds.StudentVoice), new(People.Skater, Sounds.StudentVoice),
        new(People.Grandfather, Sounds.GrandfatherVoice), new(People.Tourist, Sounds.BoyVoice), new(People.Nurse, Sounds.AuntVoice),
        new(People.Baker, Sounds.BakerVoice), new(People.Merchant, Sounds.BakerVoice), new(People.Aunt, Sounds.AuntVoice),
        new(People.Musician, Sounds.StudentVoice), new(People.Mechanic, Sounds.GuardVoice),
    ];

    /// <summary>Those whom one meets between containers.</summary>
    public static readonly Townsperson[] OfTheHarbour =
    [
        new(People.Docker, Sounds.CaptainVoice), new(People.Foreman, Sounds.GrandfatherVoice), new(People.CraneDriver, Sounds.StudentVoice), All[^1], All[0],
    ];
}
