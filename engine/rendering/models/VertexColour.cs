namespace Engine.Rendering;

/// <summary>Linear light and an alpha, each from 0 to 1. Models hold most of a million: as floats they would take twice the memory.</summary>
public readonly record struct VertexColour(ushort Red, ushort Green, ushort Blue, ushort Alpha)
{
    public static implicit operator VertexColour(Vector4 colour)
    {
        var steps = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * ushort.MaxValue + new Vector4(0.5f);
        return new((ushort)steps.X, (ushort)steps.Y, (ushort)steps.Z, (ushort)steps.W);
    }

    public static implicit operator Vector4(VertexColour colour) =>
        new Vector4(colour.Red, colour.Green, colour.Blue, colour.Alpha) / ushort.MaxValue;
}
