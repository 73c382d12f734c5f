using Clipper2Lib;
using Engine.Rendering;

namespace Game.World;

/// <summary>The city as drawn on maps: north up, 4 bytes a pixel (red, green, blue, alpha), row by row from the north-west.</summary>
public sealed class MapPicture
{
    /// <summary>The scale of the map on which positions are shown.</summary>
    public const float PixelsPerMetre = 0.7530864f;
    private const int Smooth = 2;

    private static readonly uint Sea = Colour("sea");
    private static readonly Vector3[] Tones = [.. Enum.GetValues<GroundKind>().Select(kind => Colours.Srgb(kind switch
    {
        GroundKind.Grass => "palm",
        GroundKind.Paving => "kerb",
        GroundKind.Concrete => "concrete",
        GroundKind.Gravel => "paving",
        GroundKind.Salt => "limewash",
        GroundKind.Dirt => "plaster_light",
        _ => "sand",
    }))];

    public int Width { get; }
    public int Height { get; }
    public float Scale { get; }
    public byte[] Pixels { get; private set; }

    /// <summary>The map's upper left corner in the world.</summary>
    public Vector2 NorthWest { get; }

    private MapPicture(CityPlan plan, float scale, bool kept)
    {
        var (west, north, east, south) = plan.Layout.Bounds;
        (Scale, NorthWest) = (scale, new(west, north));
        (Width, Height) = ((int)MathF.Round((east - west) * scale), (int)MathF.Round((south - north) * scale));
        Pixels = kept ? CityCache.Keep($"{plan.Layout.Name}-map-{Width}", Draw) : Draw();

        byte[] Draw() => Shrink(Paint(plan, Width * Smooth, Height * Smooth, 1 / (scale * Smooth)));
    }

    /// <param name="sharpness">How many times finer than the usual map.</param>
    /// <param name="kept">Whether it may come from an earlier start, and is kept for the next one.</param>
    public static MapPicture Draw(CityPlan plan, float sharpness = 1, bool kept = false) => new(plan, PixelsPerMetre * sharpness, kept);

    /// <summary>Hands the pixels over to who keeps them from now on.</summary>
    public byte[] TakePixels()
    {
        var pixels = Pixels;
        Pixels = [];
        return pixels;
    }


    public Vector3 PositionOf(Vector2 pixel)
    {
        var at = pixel / Scale + NorthWest;
        return new Vector3(at.X, 0, at.Y);
    }

    private uint[] Paint(CityPlan plan, int width, int height, float metre)
    {
        var picture = new uint[width * height];
        // As fine as the picture, or lawns and beaches would end in steps.
        var (west, north, east, south) = plan.Layout.Bounds;
        var surfaces = new SurfaceMap(west, north, east, south, metre);
        plan.Ground.Paint(surfaces);
        Parallel.For(0, height, row =>
        {
            for (var column = 0; column < width; column++)
                picture[row * width + column] = Ground(plan, surfaces, NorthWest.X + (column + 0.5f) * metre, NorthWest.Y + (row + 0.5f) * metre);
        });
        var roads = plan.Ground;
        var sea = Outlines.Without(Outlines.Rectangle(-2000, -2000, 2000, 2000), roads.Land);
        Fill(sea, Sea);
        // The water is lighter near the shore, in two steps.
        Fill(Outlines.Common(sea, Outlines.Grow(roads.Land, 16)), Packed(Vector3.Lerp(Colours.Srgb("sea"), Colours.Srgb("turquoise"), 0.45f)));
        Fill(Outlines.Common(sea, Outlines.Grow(roads.Land, 6)), Colour("turquoise"));
        Fill(Outlines.Grow(roads.Streets, 0.8), Colour("plaster_shade"));
        Fill(roads.Streets, Colour("plaster_light"));
        Fill(roads.Carriageway, Colour("white"));
        var shade = Packed(Colours.Srgb("sand_dark") * 0.78f);
        // Higher houses throw longer shadows, away from the light.
        foreach (var house in plan.Houses)
            Fill(Outlines.Of(Outlines.Turned(house.Middle + new Vector2(0.9f + 0.4f * house.Storeys), house.Ahead, house.Width, house.Length)), shade);
        foreach (var house in plan.Houses)
        {
            var outline = Outlines.Of(Outlines.Turned(house.Middle, house.Ahead, house.Width, house.Length));
            Fill(outline, house.Style == BuildingStyle.Rampart ? Colour("brick") : Colour(house.Storeys > 2 ? "plaster_rose" : "plaster_light"));
        }
        foreach (var whole in plan.Plots.Closed)
            Fill(Outlines.Of(whole), Colour("steel"));
        return picture;

        void Fill(PathsD shape, uint colour) => Scanlines.Fill(shape, NorthWest.X, NorthWest.Y, metre, width, height,
            (row, from, to) => picture.AsSpan(row * width + from, to - from).Fill(colour), parallel: shape.Count > 1);
    }

    private static uint Ground(CityPlan plan, SurfaceMap surfaces, float x, float z)
    {
        var height = plan.Heights.At(x, z);
        if (height < 0)
            return Sea;
        // Hills are shaded as if the light came from the north-west.
        var normal = plan.Heights.Normal(x, z);
        // Towards the edge the land grows flat, so that it can go on beyond it.
        var (west, north, east, south) = plan.Layout.Bounds;
        var inside = Math.Clamp(MathF.Min(MathF.Min(x - west, east - x), MathF.Min(z - north, south - z)) / 50, 0, 1);
        var tone = Vector3.Lerp(Tones[(int)GroundKind.Sand], Tones[(int)surfaces.At(x, z)], inside);
        return Packed(tone * (1 + 0.45f * inside * (-normal.X - normal.Z)));
    }

    private static uint Colour(string name) => Packed(Colours.Srgb(name));

    private static uint Packed(Vector3 colour)
    {
        colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255;
        return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | 0xff000000;
    }

    private byte[] Shrink(uint[] large)
    {
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, row =>
        {
            for (var column = 0; column < Width; column++)
                for (var channel = 0; channel < 4; channel++)
                {
                    uint sum = 0;
                    for (var y = 0; y < Smooth; y++)
                        for (var x = 0; x < Smooth; x++)
                            sum += large[(row * Smooth + y) * Width * Smooth + column * Smooth + x] >> (8 * channel) & 255;
                    pixels[(row * Width + column) * 4 + channel] = (byte)(sum / (Smooth * Smooth));
                }
        });
        return pixels;
    }
}
