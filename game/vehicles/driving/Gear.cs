namespace Game.Vehicles;

/// <param name="maxRatio">Turns of the engine for one of the final drive.</param>
/// <param name="maxSpeed">Kilometres an hour.</param>
/// <param name="targetSpeedForNextGear">From here on the automatic gearbox shifts up.</param>
public readonly record struct Gear(float maxRatio, int maxSpeed, int targetSpeedForNextGear);

/// <summary>Which wheels the engine turns.</summary>
public enum WheelType { FWD, RWD, AWD, BIASED }
