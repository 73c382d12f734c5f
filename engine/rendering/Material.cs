using System.Globalization;

namespace Engine.Rendering;

/// <summary>How triangles are shaded. Each has its shader program.</summary>
internal enum Surface { Solid, Gloss, Hot, Foliage, Ground, Unlit, Water, Glass, Count }

/// <summary>What a material's name in a model means to the renderer.</summary>
/// <remarks>
/// solid, paint, glass, foliage, ground, water, unlit; glow_X, which shines when X is switched on;
/// lettering, which keeps its shape from afar; mark_N, of which each instance shows the one that it was given.
/// </remarks>
internal readonly record struct Material(Surface Surface, bool Painted, string? Glow, int? Mark = null, bool Lettering = false)
{
    public static Material Named(string name) => name switch
    {
        "paint" => new(Surface.Solid, true, null),
        "glass" => new(Surface.Glass, false, null),
        "foliage" => new(Surface.Foliage, false, null),
        "ground" => new(Surface.Ground, false, null),
        "water" => new(Surface.Water, false, null),
        "unlit" => new(Surface.Unlit, false, null),
        "lettering" => new(Surface.Solid, false, null, Lettering: true),
        _ when name.StartsWith("glow_", StringComparison.Ordinal) => new(Surface.Solid, false, name["glow_".Length..]),
        _ when name.StartsWith("mark_", StringComparison.Ordinal) => new(Surface.Solid, false, null, int.Parse(name["mark_".Length..], CultureInfo.InvariantCulture)),
        _ => new(Surface.Solid, false, null),
    };
}
