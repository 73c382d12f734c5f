using Game.TankWars;
using Game.Vehicles;

namespace Game.Content;

/// <summary>The tank that guards the old fort, and those of the arena.</summary>
public static class Tanks
{
    public static TankDesign Fort { get; } = new() { Hull = Painted("#6E9A3C") };

    /// <summary>In the arena all drive the same; the rivals take longer to load.</summary>
    public static TankDesign Arena { get; } = new() { Hull = Painted("#6E9A3C"), ShellSpeed = 52, CooldownSeconds = 1.5f, TopSpeedKmh = 50 };
    public static TankDesign Rival { get; } = new() { Hull = Painted("#6E9A3C"), ShellSpeed = 42, CooldownSeconds = 2.9f, TopSpeedKmh = 40, TurretDegreesASecond = 70 };

    private static CarDesign Painted(string paint) => new("tank")
    {
        Name = "Tank", Title = new("Tank", "دبابة"), Shelf = CarPaints.None, Stats = new(0, 3, 3, 0, 0, 6), Drive = WheelType.AWD,
        Engine = Sounds.TankEngine, Horn = Sounds.HornTruck, SpringFrequency = 1.5f, Paint = paint,
    };
}
