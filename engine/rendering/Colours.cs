using System.Globalization;
using System.Text.Json;
using Engine.Platform;

namespace Engine.Rendering;

/// <summary>Colours by their palette name or as "#RRGGBB", in linear light or as shown on the screen.</summary>
public static class Colours
{
    private static readonly Lazy<Dictionary<string, string>> Palette = new(() =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(AssetFolder.PathOf("palette.json"))) ?? []);

    public static bool Has(string name) => Palette.Value.ContainsKey(name);

    /// <summary>The colour as light, which is what vertex colours, paint and tints are given in.</summary>
    public static Vector3 Linear(string name)
    {
        var c = Srgb(name);
        return new Vector3(ToLinear(c.X), ToLinear(c.Y), ToLinear(c.Z));
    }

    /// <summary>The colour as the screen shows it, each part from 0 to 1.</summary>
    public static Vector3 Srgb(string name)
    {
        var code = name.StartsWith('#') ? name : Palette.Value.GetValueOrDefault(name)
            ?? throw new ArgumentException($"The palette has no colour \"{name}\".");
        var rgb = int.Parse(code.AsSpan(1, 6), NumberStyles.HexNumber);
        return new Vector3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255;
    }

    public static float ToLinear(float srgb) => srgb <= 0.04045f ? srgb / 12.92f : MathF.Pow((srgb + 0.055f) / 1.055f, 2.4f);

    /// <summary>The light that the shaders' film curve turns into this colour on the screen.</summary>
    internal static Vector3 Undevelop(Vector3 shown) => new(Undevelop(shown.X), Undevelop(shown.Y), Undevelop(shown.Z));

    private static float Undevelop(float shown)
    {
        // develop(x)^2 = (2.51 x² + 0.09 x) / (2.43 x² + 0.59 x + 0.14), solved for x.
        var y = Math.Min(shown * shown, 0.98f);
        var (a, b, c) = (2.51f - 2.43f * y, 0.09f - 0.59f * y, -0.14f * y);
        return (-b + MathF.Sqrt(b * b - 4 * a * c)) / (2 * a);
    }
}
