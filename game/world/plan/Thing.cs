namespace Game.World;

/// <summary>A part of an arrangement: metres to the right and ahead of its middle, turned against its direction.</summary>
readonly record struct Thing(string Part, float Right, float Ahead, float TurnDegrees = 0)
{
    public Prop At(Vector3 middle, float yaw)
    {
        Vector3 right = new(MathF.Cos(yaw), 0, -MathF.Sin(yaw)), ahead = new(-MathF.Sin(yaw), 0, -MathF.Cos(yaw));
        return new(Part, middle + right * Right + ahead * Ahead, yaw - float.DegreesToRadians(TurnDegrees));
    }
}
