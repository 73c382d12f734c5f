using Engine.Rendering;

namespace Game.World;

/// <summary>The tones of the ground, never quite the same twice: sand gathers, asphalt wears, paving is laid in patches.</summary>
sealed class GroundColours(HeightField land, IReadOnlyList<(Road Road, Curve Curve)> roads, Func<Vector2, Area> areaAt)
{
    /// <summary>The pattern of painted lines: none, but the shader keeps them whole from afar.</summary>
    public const float Line = 0.92f;

    private readonly Vector3 _sand = Colours.Linear("sand"), _sandLight = Colours.Linear("sand_light"), _sandDark = Colours.Linear("sand_dark");
    private readonly Vector3 _rock = Colours.Linear("rock"), _rockDark = Colours.Linear("rock_dark");
    private readonly Vector3 _asphalt = Colours.Linear("asphalt"), _asphaltDark = Colours.Linear("asphalt_dark");
    private readonly Vector3 _paving = Colours.Linear("paving"), _kerb = Colours.Linear("kerb"), _marking = Colours.Linear("marking");
    private readonly Vector3 _concrete = Colours.Linear("concrete"), _plaster = Colours.Linear("plaster_shade");
    private readonly Vector3 _palm = Colours.Linear("palm"), _dry = Colours.Linear("leaf_dry"), _salt = Colours.Linear("limewash"), _wood = Colours.Linear("wood_light");

    /// <param name="piece">The middle of the piece that is coloured; slabs have one tone each.</param>
    public Vector4 Of(GroundKind kind, Vector2 at, Vector2 piece)
    {
        var broad = HeightField.Noise(at * 0.018f);
        var patch = HeightField.Noise(at * 0.09f + new Vector2(31, 17));
        var colour = kind switch
        {
            GroundKind.Asphalt => Vector3.Lerp(_asphalt, _asphaltDark, 0.45f + 0.35f * broad + 0.2f * patch),
            GroundKind.Marking => _marking * (0.86f + 0.08f * patch),
            GroundKind.Kerb => _kerb * (0.9f + 0.08f * patch),
            GroundKind.Pavement => Vector3.Lerp(areaAt(at) == Area.Industrial ? Vector3.Lerp(_concrete, _paving, 0.25f) : _paving, _plaster, 0.2f + 0.25f * broad) * (0.94f + 0.07f * patch),
            GroundKind.Cobbles => Vector3.Lerp(_sandDark, _concrete, 0.62f + 0.2f * patch) * (IsDarkSlab(piece * 1.7f) ? 0.66f : 0.72f),
            GroundKind.Tar => Vector3.Lerp(_asphalt, _asphaltDark, 0.75f) * (0.86f + 0.08f * patch),
            GroundKind.Paving => Vector3.Lerp(_paving, _kerb, IsDarkSlab(piece) ? 0.3f : 0.5f) * (0.97f + 0.05f * broad),
            GroundKind.Concrete => Vector3.Lerp(_concrete, _sandDark, 0.1f + 0.1f * broad) * (0.86f + 0.09f * patch),
            GroundKind.Gravel => Vector3.Lerp(Gravel(at, broad, patch), Sand(at, broad, patch), Blown(at)),
            GroundKind.Salt => Vector3.Lerp(Vector3.Lerp(_salt, _sandLight, 0.25f + 0.25f * patch), Sand(at, broad, patch), Drifted(at)),
            GroundKind.Grass => Vector3.Lerp(_palm, _dry, 0.12f + 0.3f * patch) * 0.82f,
            GroundKind.Dirt => Vector3.Lerp(Vector3.Lerp(_sandDark, _sand, 0.3f), _rock, 0.2f + 0.2f * broad + 0.12f * patch),
            GroundKind.Rock => Slope(at),
            GroundKind.Wood => _wood,
            _ => Sand(at, broad, patch),
        };
        return new Vector4(Vector3.Clamp(colour, Vector3.Zero, Vector3.One), PatternOf(kind));
    }

    /// <summary>Where a road through open country ends: its dust thins out, and sand drifts over its rim.</summary>
    public Vector4 AtRoadside(GroundKind kind, Vector2 at, Vector2 piece)
    {
        var beyond = float.MaxValue;
        foreach (var (road, curve) in roads)
            if (road.Paved != (kind == GroundKind.Dirt))
                beyond = MathF.Min(beyond, curve.Nearest(at).Away - road.Width / 2);
        var open = Of(GroundKind.Sand, at, piece);
        var trodden = kind == GroundKind.Dirt ? Of(kind, at, piece) : new Vector4(Vector3.Lerp(_asphalt, _sandDark, 0.55f), open.W);
        var share = kind == GroundKind.Dirt ? -beyond / GroundPlan.Verge : 1 - beyond / GroundPlan.Verge;
        return Vector4.Lerp(open, trodden, HeightField.Ease(share)) with { W = open.W };
    }

    /// <summary>What the ground's shader draws on it from near.</summary>
    private static float PatternOf(GroundKind kind) => kind switch
    {
        GroundKind.Pavement or GroundKind.Paving => 0.7f,
        // Dry salt breaks into a crust of small plates.
        GroundKind.Cobbles or GroundKind.Salt => 0.4f,
        GroundKind.Sand => 0.1f,
        _ => 1,
    };

    private static readonly Lighting Sun = new();
    private static readonly Vector2 SunnySide = Vector2.Normalize(new(Sun.ToSun.X, Sun.ToSun.Z));

    private static bool IsDarkSlab(Vector2 at) => ((int)MathF.Floor(at.X / HeightField.Cell) + (int)MathF.Floor(at.Y / HeightField.Cell) & 1) == 0;

    private Vector3 Sand(Vector2 at, float broad, float patch)
    {
        var colour = Vector3.Lerp(_sand, broad > 0 ? _sandLight : _sandDark, MathF.Abs(broad) * 0.55f + 0.1f * (patch + 1));
        // On open sand the sun alone hardly tells a slope from the plain: its sides are paler and darker than the rest.
        var normal = land.Normal(at.X, at.Y);
        var sunny = Vector2.Dot(new Vector2(normal.X, normal.Z), SunnySide);
        colour = Vector3.Lerp(colour, sunny > 0 ? _sandLight : _sandDark * 0.92f, MathF.Min(0.75f, MathF.Abs(sunny) * 4.5f));
        // Wet where the sea reaches.
        var height = land.At(at.X, at.Y);
        if (height < 0.7f)
            colour = Vector3.Lerp(_sandDark * 0.75f, colour, HeightField.Ease((height + 0.1f) / 0.8f));
        return Vector3.Lerp(colour, Slope(at), Steepness(at));
    }

    private Vector3 Gravel(Vector2 at, float broad, float patch) =>
        Vector3.Lerp(Vector3.Lerp(_concrete, _sandDark, 0.3f + 0.25f * broad), Slope(at), Steepness(at)) * (0.86f + 0.1f * patch);

    /// <summary>How much sand the wheels have carried from a track onto the salt beside it.</summary>
    private float Drifted(Vector2 at)
    {
        const float furthest = 9;
        var away = furthest;
        foreach (var (road, curve) in roads)
            if (!road.Paved) away = MathF.Min(away, curve.Nearest(at).Away - road.Width / 2);
        return HeightField.Ease(1 - away / (furthest * (0.75f + 0.25f * HeightField.Noise(at * 0.5f))));
    }

    /// <summary>How much sand the wind has carried out of the desert: at its border there is nothing else.</summary>
    private float Blown(Vector2 at)
    {
        const int ways = 8, rounds = 3;
        const float step = 10;
        var desert = 0;
        for (var i = 0; i < ways * rounds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / ways);
            if (areaAt(at + new Vector2(cos, sin) * (step * (1 + i / ways))) == Area.Desert) desert++;
        }
        return HeightField.Ease(2f * desert / (ways * rounds));
    }

    private float Steepness(Vector2 at) => HeightField.Ease((0.86f - land.Normal(at.X, at.Y).Y) / 0.14f);

    /// <summary>Layers of stone that show where sand does not hold.</summary>
    private Vector3 Slope(Vector2 at) =>
        Vector3.Lerp(_rock, _rockDark, 0.5f + 0.5f * MathF.Sin(land.At(at.X, at.Y) * 1.3f + 2 * HeightField.Noise(at * 0.03f)));
}
