/*
 * Computes the RGBA bytes of three textures in code and hands them to Textures.Create. Prepare
 * starts the paintings in the background, and Grain, GroundPatterns and Clouds collect them later,
 * waiting if one is not done. Noise is a texture of its own and also roughens the ground patterns,
 * while clouds are built from overlapping puffs. Both random generators have fixed seeds, and the
 * order of their draws shapes the result. Ground and grain wrap in both directions, clouds only
 * sideways.
 */
using Engine.Platform;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Pictures that are computed at the start instead of stored: grain for ground and sea, and the clouds.</summary>
internal static class PaintedTextures
{
    private const int GrainSize = 256, PatternSize = 512, CloudWidth = 2048, CloudHeight = 256;

    private static readonly Painting GrainPixels = new(static () => Noise(GrainSize)), PatternPixels = new(PaintPatterns), CloudPixels = new(PaintClouds);

    /// <summary>Begins to paint on other threads. Textures themselves need a window.</summary>
    public static void Prepare()
    {
        PatternPixels.Begin();
        CloudPixels.Begin();
        GrainPixels.Begin();
    }

    /// <summary>Soft noise that repeats without a seam.</summary>
    public static uint Grain() => Textures.Create(GrainSize, GrainSize, GrainPixels.Take(), mipmaps: true);

    /// <summary>What grounds look like from near: red is grain, green slabs, blue cobbles, alpha ripples of sand. All are equally bright on average.</summary>
    public static uint GroundPatterns() => Textures.Create(PatternSize, PatternSize, PatternPixels.Take(), mipmaps: true);

    /// <summary>A band of cumulus around the whole horizon: red is thickness, green is light.</summary>
    public static uint Clouds() => Textures.Create(CloudWidth, CloudHeight, CloudPixels.Take(), mipmaps: false);

    /// <summary>Pixels that may be painted ahead, and are forgotten once taken.</summary>
    private sealed class Painting(Func<byte[]> paint)
    {
        private Task<byte[]>? _begun;

        public void Begin() => _begun = Background.Run(paint);

        public byte[] Take()
        {
            // Waits for the task if Begin ran, and otherwise paints on the calling thread. The
            // task is dropped afterwards, so a second Take without Begin paints everything again.
            var pixels = _begun?.Result ?? paint();
            _begun = null;
            return pixels;
        }
    }

    private static byte[] PaintPatterns()
    {
        const int size = PatternSize;
        var (grain, slabs, cobbles, ripples) = (Noise(size), new float[size * size], new float[size * size], new float[size * size]);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var (u, v) = (x / (float)size, y / (float)size);
                var rough = grain[y * size + x] / 255f - 0.5f;
                slabs[y * size + x] = Stone(u, v, columns: 6, rows: 8, joint: 0.022f, round: 0) + 0.12f * rough;
                cobbles[y * size + x] = Stone(u, v, columns: 18, rows: 26, joint: 0.1f, round: 0.35f) + 0.15f * rough;
                // Whole multiples of u and v inside the sines let the pattern meet itself at the
                // borders; a factor such as 2.5 would leave a seam.
                var bend = 0.35f * MathF.Sin(MathF.Tau * u) + 0.22f * MathF.Sin(MathF.Tau * (3 * u + v)) + 0.9f * rough;
                ripples[y * size + x] = 0.5f + 0.20f * MathF.Sin(MathF.Tau * (14 * v + bend)) * (0.6f + 0.4f * MathF.Sin(MathF.Tau * (2 * u + v))) + 0.55f * rough;
            }
        var pixels = new byte[size * size * 4];
        foreach (var (channel, pattern) in new[] { (0, Array.ConvertAll(grain, value => value / 255f)), (1, slabs), (2, cobbles), (3, ripples) })
        {
            // Moves the mean to one half: a pattern that averages 0.42 gains 0.08 everywhere,
            // before clamping.
            var shift = 0.5f - pattern.Average();
            for (var i = 0; i < pattern.Length; i++)
                pixels[i * 4 + channel] = (byte)(Math.Clamp(pattern[i] + shift, 0, 1) * 255);
        }
        return pixels;
    }

    /// <summary>The tone of a paved place: rows of stones, each a little different, with dark joints between them.</summary>
    private static float Stone(float u, float v, int columns, int rows, float joint, float round)
    {
        var row = (int)(v * rows);
        // Odd rows shift by half a stone. The number of rows must be even, as 8 and 26 are, or the
        // shift would not alternate across the seam.
        var across = u * columns + row % 2 * 0.5f;
        // A stone cut by the right border goes on at the left: with 6 columns, u = 0.95 in an odd
        // row gives 5.7 + 0.5 = 6.2, thus column 0 and the same tone.
        var column = (int)across % columns;
        float inX = across - MathF.Floor(across), inY = v * rows - row;
        float edgeX = MathF.Min(inX, 1 - inX), edgeY = MathF.Min(inY, 1 - inY);
        // Near a rounded corner the distance is taken to an arc. Outside it is negative, at the
        // very corner 0.35 - 0.495 = -0.145, which Fade clamps to pure joint.
        var edge = round > 0 && edgeX < round && edgeY < round
            ? round - MathF.Sqrt((round - edgeX) * (round - edgeX) + (round - edgeY) * (round - edgeY))
            : MathF.Min(edgeX, edgeY);
        // The remainder runs from 0 to 16, which keeps the tone between 0.34 and 0.66. Column 1 in
        // row 0 gives 37 % 17 = 3 and a tone of 0.4.
        var tone = 0.5f + 0.16f * ((column * 37 + row * 61) % 17 / 8f - 1);
        return float.Lerp(0.12f, tone, Fade(joint * 0.5f, joint * 1.6f, edge));
    }

    private static byte[] Noise(int size)
    {
        var random = new Random(7);
        var sum = new float[size * size];
        for (var (cells, strength) = (8, 0.5f); cells <= 64; (cells, strength) = (cells * 2, strength * 0.55f))
        {
            var lattice = new float[cells * cells];
            for (var i = 0; i < lattice.Length; i++)
                lattice[i] = random.NextSingle();
            for (var y = 0; y < size; y++)
                for (var x = 0; x < size; x++)
                    sum[y * size + x] += strength * Smooth(lattice, cells, x * cells / (float)size, y * cells / (float)size);
        }
        var (low, high) = (sum.Min(), sum.Max());
        return Array.ConvertAll(sum, value => (byte)((value - low) / (high - low) * 255));
    }

    private static float Smooth(float[] lattice, int cells, float x, float y)
    {
        var (column, row) = ((int)x, (int)y);
        var (u, v) = (x - column, y - row);
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        // The remainder joins the last cell to the first: with 8 cells, column 7 has 8 % 8 = 0 as
        // its right neighbour.
        float At(int c, int r) => lattice[r % cells * cells + c % cells];
        return float.Lerp(float.Lerp(At(column, row), At(column + 1, row), u), float.Lerp(At(column, row + 1), At(column + 1, row + 1), u), v);
    }

    private static byte[] PaintClouds()
    {
        var picture = new Vector2[CloudWidth * CloudHeight];
        var random = new Random(23);
        // From the high and near ones to the small ones on the horizon.
        for (var i = 0; i < 46; i++)
        {
            // Falls from 1 to almost 0: the first cloud is 116 to 206 pixels wide with its foot
            // near row 90, the last about 26 wide with its foot near row 250.
            var nearness = MathF.Pow(1 - i / 46f, 1.4f);
            var width = 26 + 150 * nearness * (0.6f + 0.6f * random.NextSingle());
            var foot = CloudHeight * (0.96f - 0.62f * nearness) + random.NextSingle() * 12;
            PaintCloud(picture, random, random.NextSingle() * CloudWidth, foot, width);
        }

        var pixels = new byte[picture.Length * 4];
        for (var i = 0; i < picture.Length; i++)
        {
            pixels[i * 4] = (byte)(Math.Clamp(picture[i].X, 0, 1) * 255);
            pixels[i * 4 + 1] = (byte)(Math.Clamp(picture[i].Y, 0, 1) * 255);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;
    }

    /// <summary>Puffs heaped on a flat foot, the tallest in the middle, each lit from above.</summary>
    private static void PaintCloud(Vector2[] picture, Random random, float centre, float foot, float width)
    {
        var puffs = (int)(10 + width / 9);
        for (var i = 0; i < puffs; i++)
        {
            var along = random.NextSingle() * 2 - 1;
            var heap = 1 - along * along;
            var radius = width * (0.07f + 0.12f * heap * (0.5f + random.NextSingle() * 0.5f));
            var up = heap * width * 0.17f * random.NextSingle() + radius * 0.35f;
            PaintPuff(picture, centre + along * width * 0.5f, foot - up, radius, foot, width);
        }
    }

    private static void PaintPuff(Vector2[] picture, float x, float y, float radius, float foot, float width)
    {
        for (var row = Math.Max(0, (int)(y - radius)); row <= Math.Min(CloudHeight - 1, (int)(y + radius)); row++)
            for (var column = (int)(x - radius); column <= (int)(x + radius); column++)
            {
                var (dx, dy) = ((column - x) / radius, (row - y) / radius);
                var away = MathF.Sqrt(dx * dx + dy * dy);
                if (away >= 1)
                    continue;
                // Both fades have the larger edge first, so they fall as the value grows. With
                // foot 90 and width 100, a puff is full down to row 85 and gone at 91.5, which
                // makes the flat underside.
                var thickness = Fade(1, 0.72f, away) * Fade(foot + width * 0.015f, foot - width * 0.05f, row);
                var light = 0.62f - dy * 0.42f - dx * 0.12f - 0.5f * Fade(foot - width * 0.16f, foot, row);
                // The second remainder is for columns left of the picture: -3 % 2048 stays -3 in
                // C#, and adding the width gives 2045.
                ref var pixel = ref picture[row * CloudWidth + (column % CloudWidth + CloudWidth) % CloudWidth];
                // Lays the puff over what is there: thickness 0.5 and light 1 over (1, 0.4) give
                // (1, 0.7). Light is stored unweighted, hence the division, which the test below
                // keeps away from zero.
                var both = thickness + pixel.X * (1 - thickness);
                if (both > 0.001f)
                    pixel = new Vector2(both, (light * thickness + pixel.Y * pixel.X * (1 - thickness)) / both);
            }
    }

    /// <summary>0 at the first edge, 1 at the second, soft in between.</summary>
    private static float Fade(float from, float to, float value)
    {
        // Also works with from above to, as both differences then change sign. Equal edges would
        // divide by zero.
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
