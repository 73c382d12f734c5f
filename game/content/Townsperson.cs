using Engine.Animation;

namespace Game.Content;

/// <summary>Somebody who is met in the streets: what he wears, and how he sounds.</summary>
public sealed record Townsperson(Outfit Wears, Voice Voice)
{
    public static readonly Townsperson[] All =
    [
        new(People.Fisherman, Sounds.CaptainVoice), new(People.Student, Sounds.StudentVoice), new(People.Skater, Sounds.StudentVoice),
        new(People.Grandfather, Sounds.GrandfatherVoice), new(People.Tourist, Sounds.BoyVoice), new(People.Nurse, Sounds.AuntVoice),
        new(People.Baker, Sounds.BakerVoice), new(People.Merchant, Sounds.BakerVoice), new(People.Aunt, Sounds.AuntVoice),
        new(People.Musician, Sounds.StudentVoice), new(People.Mechanic, Sounds.GuardVoice),
    ];
}
