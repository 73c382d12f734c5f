namespace Engine.Rendering;

/// <summary>Whether sunlight is held back, and how finely its edges run out.</summary>
public enum ShadowMode { None, Hard, Smooth, Soft }

/// <summary>What the player's choice of quality changes. Set on the renderer at any time.</summary>
/// <param name="Scale">Size of the 3D picture against the window's.</param>
/// <param name="Samples">Samples a pixel for smooth edges: 1 or 4.</param>
/// <param name="ShadowSize">Pixels along one side of a shadow map.</param>
/// <param name="DetailDistance">Stretches the distances at which things are simplified or left out.</param>
/// <param name="Glow">Bright things shine over their edges.</param>
public sealed record RenderSettings(float Scale, int Samples, ShadowMode Shadows, int ShadowSize, float DetailDistance, bool Glow)
{
    public static readonly RenderSettings Low = new(0.58f, 1, ShadowMode.Hard, 1024, 0.45f, false);
    public static readonly RenderSettings High = new(0.7f, 1, ShadowMode.Smooth, 2048, 0.75f, true);
    public static readonly RenderSettings Ultra = new(1, 4, ShadowMode.Soft, 2048, 1.25f, true);
}
