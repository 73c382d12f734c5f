using Game.Shooter;
using Game.World;

namespace Game.Content;

/// <summary>How hard the hunt is, and what is said about it.</summary>
public static class AlienHunt
{
    /// <summary>Seconds that an alien dances about between two throws, so that a crowd of them leaves him time to breathe.</summary>
    public const float ShortestThrowPause = 2, LongestThrowPause = 5;
    public const uint CoinsEach = 12;

    public static AlienMissionSettings Settings { get; } = new() { CoinsMin = 100, CoinsMax = 200, ExperienceMin = 30, ExperienceMax = 90 };

    public static AlienMission AlienMission() => new()
    {
        Name = nameof(AlienMission), MissionSettings = Settings, Locations = new() { Places = PlaceKind.AlienGiver, Settings = Settings },
    };

    public static readonly StringLocalized
        HuntAliens = new("Hunt Aliens", "اصطد الفضائيين"),
        Count = new("Aliens:  ({0}/{1})", "الفضائيون:  ({0}/{1})"),
        ShakeItOff = new("Shake it off!", "انفض عنك الدوار!"),
        FreePizza = new("Psst! Free pizza!", "بسس! بيتزا مجانية!"),
        TotallyHuman = new("I am a normal human.", "أنا إنسان عادي."),
        FromHere = new("Taste it. It is from here.", "ذقها. إنها من هنا.");
}
