namespace Engine.Audio;

/// <summary>Where the player hears from: usually the active camera.</summary>
public readonly record struct Listener(Vector3 Position, Vector3 Right)
{
    /// <summary>Even a sound at one side reaches the other ear a little.</summary>
    private const float Width = 0.8f;

    internal (float Left, float Right) Hear(Vector3 source, float near, float far, float spatialBlend)
    {
        if (spatialBlend <= 0)
            return (1, 1);
        var way = source - Position;
        var distance = way.Length();
        var fade = far > near ? 1 - Math.Clamp((distance - near) / (far - near), 0, 1) : distance <= near ? 1 : 0;
        // Inside the near distance the sound surrounds the listener, so that it doesn't jump from ear to ear.
        var side = Vector3.Dot(way, Right) / Math.Max(distance, Math.Max(near, 0.01f)) * Width;
        var angle = (side + 1) * MathF.PI / 4;
        var left = MathF.Cos(angle) * MathF.Sqrt(2) * fade;
        var right = MathF.Sin(angle) * MathF.Sqrt(2) * fade;
        return (float.Lerp(1, left, spatialBlend), float.Lerp(1, right, spatialBlend));
    }
}
