/*
 * Holds a colour and derives others from it; Darker and Lighter go through Mix, giving it a target
 * with the same alpha so that only the hue channels move.
 */
namespace Engine.UI;

/// <summary>An 8-bit colour with straight alpha.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Clear = new(255, 255, 255, 0);

    /// <summary>
    /// Multiplies the present alpha and cuts off the fraction: 255 at 0.5 gives 127.
    /// </summary>
    public Color Fade(float alpha) => this with { A = (byte)Math.Clamp(A * alpha, 0f, 255f) };
    public Color Darker(float amount) => Mix(new Color(24, 12, 48, A), amount);
    public Color Lighter(float amount) => Mix(new Color(255, 255, 255, A), amount);

    public Color Mix(Color other, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return new(Channel(R, other.R), Channel(G, other.G), Channel(B, other.B), Channel(A, other.A));

        byte Channel(byte from, byte to) => (byte)MathF.Round(from + (to - from) * t);
    }
}
