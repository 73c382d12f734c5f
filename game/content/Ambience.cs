/*
 * A table of the city's background sounds, each tied to a kind of place. Continuous entries give
 * one clip and no pause, while the occasional ones give a Pause range and mostly a whole set of
 * clips.
 */
namespace Game.Content;

/// <summary>What the surroundings sound like.</summary>
public static class Ambience
{
    /// <summary>
    /// Entries for the same place add up: Town has two continuous beds, with chickens, a rooster
    /// and horns over them. The rooster's pause of 60 to 180 makes him the rarest.
    /// </summary>
    public static AmbientSounds City { get; } = new()
    {
        Sounds =
        [
            new() { Place = SoundPlace.Town, IsContinuous = true, Clips = [Sounds.Town], Volume = 1.1f },
            new() { Place = SoundPlace.Town, IsContinuous = true, Clips = [Sounds.Traffic], Volume = 0.5f },
            new() { Place = SoundPlace.Sea, IsContinuous = true, Clips = [Sounds.Sea], Volume = 0.95f },
            new() { Place = SoundPlace.Harbour, IsContinuous = true, Clips = [Sounds.Harbour], Volume = 0.95f },
            new() { Place = SoundPlace.Desert, IsContinuous = true, Clips = [Sounds.Desert], Volume = 0.95f },
            new() { Place = SoundPlace.Sea, Clips = Sounds.Gull.All, Volume = 0.5f, Pause = new(4, 14) },
            new() { Place = SoundPlace.Town, Clips = Sounds.ChickenCluck.All, Volume = 0.22f, Pause = new(12, 40) },
            new() { Place = SoundPlace.Town, Clips = [Sounds.Rooster], Volume = 0.2f, Pause = new(60, 180) },
            new() { Place = SoundPlace.Town, Clips = Sounds.Horn.All, Volume = 0.14f, Pause = new(15, 50) },
            new() { Place = SoundPlace.Harbour, Clips = Sounds.HornTruck.All, Volume = 0.25f, Pause = new(25, 70) },
        ],
    };
}
