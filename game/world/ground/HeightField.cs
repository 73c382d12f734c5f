/*
 * Builds the ground as a grid of corner heights and answers height and slope queries between those
 * corners. Of sizes the grid from the layout's bounds, has DistanceToRoads measure each corner's
 * clearance, then adds up reliefs and dunes per corner, flattens the wild share near roads and
 * lets SlopeToSea pull the beaches under water. _heights is filled in Of alone, before the field
 * is handed out; from then on At, Normal and Corner just read it. X grows eastwards and z
 * southwards, and a Vector2 carries z in its Y.
 */
namespace Game.World;

/// <summary>
/// The lie of the land: heights on a grid, each cell two flat triangles split from north-west to south-east.
/// Everything that is drawn or driven on lies on these triangles, so nothing floats and nothing gapes.
/// </summary>
public sealed class HeightField
{
    public const float Cell = 5;

    /// <summary>
    /// Row by row from the north-west, with one more corner than cells each way: 36 columns give 37
    /// corners a row.
    /// </summary>
    private readonly float[] _heights;

    public float West { get; }
    public float North { get; }
    public int Columns { get; }
    public int Rows { get; }
    public float East => West + Columns * Cell;
    public float South => North + Rows * Cell;

    private HeightField(float west, float north, int columns, int rows)
    {
        (West, North, Columns, Rows) = (west, north, columns, rows);
        _heights = new float[(columns + 1) * (rows + 1)];
    }

    public float Corner(int column, int row) => _heights[row * (Columns + 1) + column];

    public float At(float x, float z)
    {
        // Points off the grid take the height at its edge. Staying a hair below Columns keeps
        // column + 1 a corner of the same row.
        var u = Math.Clamp((x - West) / Cell, 0, Columns - 0.0001f);
        var v = Math.Clamp((z - North) / Cell, 0, Rows - 0.0001f);
        int column = (int)u, row = (int)v;
        u -= column;
        v -= row;
        float a = Corner(column, row), d = Corner(column + 1, row + 1);
        // The north-east triangle a, b, d, otherwise the south-west one a, c, d. With u 0.75 and v
        // 0.25 the height is a + 0.75 (b - a) + 0.25 (d - b). On the diagonal both formulas give a
        // + (d - a) * u, so the halves meet.
        if (u >= v)
        {
            var b = Corner(column + 1, row);
            return a + (b - a) * u + (d - b) * v;
        }
        var c = Corner(column, row + 1);
        return a + (d - c) * u + (c - a) * v;
    }

    /// <summary>
    /// Takes the slope from heights 2.5 m to either side, which smooths over the edges between
    /// triangles. Ground that rises 1 m over those 5 m to the east gives (-1, 5, 0) before
    /// normalising.
    /// </summary>
    public Vector3 Normal(float x, float z)
    {
        const float reach = 2.5f;
        return Vector3.Normalize(new Vector3(
            At(x - reach, z) - At(x + reach, z), 2 * reach, At(x, z - reach) - At(x, z + reach)));
    }

    public static HeightField Of(Layout layout, IReadOnlyList<(Road Road, Curve Curve)> roads)
    {
        // A little scenery beyond the part one can reach.
        const float margin = 40;
        var (west, north, east, south) = layout.Bounds;
        // The casts drop a broken last cell: bounds 103 m apart make 183 m with both margins,
        // hence 36 columns or 180 m.
        var field = new HeightField(west - margin, north - margin,
            (int)((east - west + 2 * margin) / Cell), (int)((south - north + 2 * margin) / Cell));
        var clearance = field.DistanceToRoads(roads);
        var beach = Coastline(layout.Coast);

        // Rows can run side by side because each writes its own stretch of _heights, while
        // clearance and beach are finished beforehand.
        Parallel.For(0, field.Rows + 1, row =>
        {
            for (var column = 0; column <= field.Columns; column++)
            {
                var index = row * (field.Columns + 1) + column;
                var point = new Vector2(field.West + column * Cell, field.North + row * Cell);
                float gentle = layout.BaseHeight, wild = 0;
                foreach (var relief in layout.Reliefs)
                {
                    var rise = Rise(relief, point);
                    if (relief.Wild)
                        wild += rise + (rise > 1 ? rise * 0.22f * Noise(point * 0.045f) : 0);
                    else
                        gentle += rise;
                }
                foreach (var dunes in layout.Dunes)
                    wild += Swell(dunes, point);
                // Damps wild reliefs and dunes: nothing is left within 3 m of a road's edge, half
                // at 20 m, all from 37 m. Gentle ground is not damped, so roads do climb it.
                wild *= Ease((clearance[index] - 3) / 34);
                field._heights[index] = SlopeToSea(beach, point, gentle + wild);
            }
        });
        return field;
    }

    /// <summary>
    /// Clearance of each corner from the nearest road edge, measured to the curve's points and
    /// negative on the road itself. It is capped at 40, beyond the 37 m where Of stops damping.
    /// </summary>
    private float[] DistanceToRoads(IReadOnlyList<(Road Road, Curve Curve)> roads)
    {
        const float reach = 40;
        var distance = new float[_heights.Length];
        Array.Fill(distance, reach);
        foreach (var (road, curve) in roads)
            foreach (var point in curve.Points)
            {
                // Corners farther from the point than this are at least reach from the edge and
                // could not lower the value.
                var far = reach + road.Width / 2;
                int left = Math.Max(0, (int)((point.X - far - West) / Cell)), right = Math.Min(Columns, (int)((point.X + far - West) / Cell) + 1);
                int top = Math.Max(0, (int)((point.Y - far - North) / Cell)), bottom = Math.Min(Rows, (int)((point.Y + far - North) / Cell) + 1);
                for (var row = top; row <= bottom; row++)
                    for (var column = left; column <= right; column++)
                    {
                        var away = Vector2.Distance(point, new Vector2(West + column * Cell, North + row * Cell)) - road.Width / 2;
                        ref var nearest = ref distance[row * (Columns + 1) + column];
                        if (away < nearest)
                            nearest = away;
                    }
            }
        return distance;
    }

    private static float Rise(Relief relief, Vector2 point)
    {
        // One point makes a round hill, several make a ridge. With no points the distance stays
        // huge and the rise is 0.
        var away = relief.Line.Length == 1 ? Vector2.Distance(relief.Line[0], point) : float.MaxValue;
        for (var i = 1; i < relief.Line.Length; i++)
            away = MathF.Min(away, DistanceToSegment(point, relief.Line[i - 1], relief.Line[i], out _));
        // At half the width near is 0.75, so a relief 20 m high rises 11.25 m there. Squaring near
        // lets the slope fade to nothing at Width too.
        var near = 1 - away * away / (relief.Width * relief.Width);
        return near <= 0 ? 0 : relief.Height * near * near;
    }

    private static float Swell(Dunes dunes, Vector2 point)
    {
        var inside = 1 - Vector2.Distance(point, dunes.Middle) / dunes.Radius;
        if (inside <= 0)
            return 0;
        // Steep on the lee side, gentle to windward, and never two ridges alike.
        var wave = (point.X * 0.55f + point.Y * 0.83f) / dunes.Length + Noise(point * 0.021f) * 0.8f;
        // Keeps the fraction, the place within one ridge: the first 72 % climbs and the last 28 %
        // falls. Both ends are 0, so ridges join without a step.
        wave -= MathF.Floor(wave);
        var ridge = wave < 0.72f ? Ease(wave / 0.72f) : Ease((1 - wave) / 0.28f);
        // Dunes stand at full strength within about 55 % of the radius and fade out to its rim;
        // the last factor varies them between 0.5 and 1.1.
        return dunes.Height * ridge * Ease(inside * 2.2f) * (0.8f + 0.3f * Noise(point * 0.013f + new Vector2(7, 3)));
    }

    private static List<(Vector2 A, Vector2 B, float BeachA, float BeachB)> Coastline(CoastPoint[] coast)
    {
        var beaches = new List<(Vector2, Vector2, float, float)>();
        // A stretch counts if either end has a beach, so the beach can taper to nothing at the
        // other end.
        for (var i = 1; i < coast.Length; i++)
            if (coast[i - 1].Beach > 0 || coast[i].Beach > 0)
                beaches.Add((new(coast[i - 1].X, coast[i - 1].Z), new(coast[i].X, coast[i].Z), coast[i - 1].Beach, coast[i].Beach));
        return beaches;
    }

    private static float SlopeToSea(List<(Vector2 A, Vector2 B, float BeachA, float BeachB)> beaches, Vector2 point, float height)
    {
        var lowest = height;
        foreach (var (a, b, beachA, beachB) in beaches)
        {
            var away = DistanceToSegment(point, a, b, out var along);
            var width = float.Lerp(beachA, beachB, along);
            // On the coast line the ground lies at -1.3, and halfway up a beach a height of 4
            // becomes 1.35. Starting from height, not lowest, makes the order of the beaches
            // irrelevant. A width of 0 never gets here, so it never divides.
            if (away < width)
                lowest = MathF.Min(lowest, float.Lerp(-1.3f, height, Ease(away / width)));
        }
        return lowest;
    }

    public static float DistanceToSegment(Vector2 point, Vector2 a, Vector2 b, out float along)
    {
        var ab = b - a;
        // 0 at a and 1 at b; the clamp makes points past an end measure to that end. The two must
        // differ, as the squared length is the divisor.
        along = Math.Clamp(Vector2.Dot(point - a, ab) / ab.LengthSquared(), 0, 1);
        return Vector2.Distance(point, a + ab * along);
    }

    /// <summary>
    /// An S-curve: 0.25 gives 0.156 and 0.5 gives 0.5. It is level at both ends, so what it blends
    /// joins without a crease.
    /// </summary>
    public static float Ease(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Smooth noise between -1 and 1 with a period of about one.</summary>
    public static float Noise(Vector2 at)
    {
        // Floor, because a plain cast would turn both -0.5 and 0.5 into 0 and break the pattern at
        // the axes.
        int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Y);
        float u = Ease(at.X - x), v = Ease(at.Y - y);
        return float.Lerp(float.Lerp(Hash(x, y), Hash(x + 1, y), u), float.Lerp(Hash(x, y + 1), Hash(x + 1, y + 1), u), v);

        static float Hash(int x, int y)
        {
            // Depends on x and y alone, so the same spot gets the same value each time. The low 16
            // bits, 0 to 65535, are spread over -1 to 1.
            var h = (uint)(x * 374761393 + y * 668265263);
            h = (h ^ (h >> 13)) * 1274126177;
            return ((h ^ (h >> 16)) & 0xffff) / 32767.5f - 1;
        }
    }
}
