using Game.Vehicles;

namespace Game.TankWars;

/// <summary>A tank as a designer describes it: what it drives like, and what its gun does.</summary>
public sealed class TankDesign : DataAsset
{
    public required CarDesign Hull { get; init; }

    public float MassKg { get; init; } = 6500;
    public float TopSpeedKmh { get; init; } = 58;
    /// <summary>Newton metres at the engine.</summary>
    public float Torque { get; init; } = 1250;
    /// <summary>How fast it turns on the spot, and at full speed.</summary>
    public float TurnDegreesASecond { get; init; } = 75;
    public float FastTurnDegreesASecond { get; init; } = 48;

    public float TurretDegreesASecond { get; init; } = 110;
    public float LowestBarrelDegrees { get; init; } = -9;
    public float HighestBarrelDegrees { get; init; } = 28;

    /// <summary>Metres a second at the muzzle.</summary>
    public float ShellSpeed { get; init; } = 62;
    public float CooldownSeconds { get; init; } = 1.4f;
    /// <summary>Metres a second by which a shot throws the tank back.</summary>
    public float Recoil { get; init; } = 1.5f;
}
