/*
 * Paints a sunset from back to front: sky, sun, two rows of town, sea, glitter and beach. Paint
 * sets the horizon at a fixed height above the bottom edge and passes it, or the time, to the
 * helpers. Later layers hide the lower parts of earlier ones, so the order matters. Glitter and
 * shore share one list of points, which each clears and refills before drawing.
 */
using Engine.UI;

namespace Game.Foundation;

/// <summary>The old town at sunset, seen from the beach: what lies behind whatever comes before the game.</summary>
public sealed class SeasideBackdrop : Widget
{
    private const float SeaHeight = 196, BeachHeight = 76;
    private const float SunSize = 520, SunAbove = 118;
    private const float TownSize = 330, FarTownSize = 240;
    private const int SkyBands = 24, SeaBands = 7;

    private static readonly Color
        SkyHigh = Theme.Colour("sky").Mix(Theme.Colour("haze"), 0.25f), SkyLow = Theme.Colour("sun").Mix(Theme.Colour("terracotta"), 0.12f),
        Haze = Theme.Colour("haze"), Sun = Theme.Colour("lamp"), Sand = Theme.Colour("sand_light"),
        Near = Theme.Colour("terracotta").Mix(Theme.Colour("haze"), 0.32f), Far = Theme.Colour("plaster_rose").Mix(Theme.Colour("sun"), 0.35f);

    private readonly List<Vector2> _line = [];

    public SeasideBackdrop() => this.Filling();

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        var horizon = Size.Y - SeaHeight;
        // Wrapped at an hour, since a float loses its fine steps as it grows and the waves would
        // start to stutter.
        var now = (float)(Clock.RealNow % 3600);
        // Two blends meet at 55 percent of the height, each stretched to run from 0 to 1: part
        // 0.775 lies half way from Haze to SkyLow.
        PaintBands(painter, 0, horizon, SkyBands, static part => part < 0.55f ? SkyHigh.Mix(Haze, part / 0.55f) : Haze.Mix(SkyLow, (part - 0.55f) / 0.45f));
        // The disc reaches 520 / 2 - 118 = 142 below the horizon; the sea, painted later, hides
        // that part.
        var sun = new Vector2(Size.X / 2, horizon - SunAbove);
        PaintDisc(painter, sun, SunSize * 1.35f, Sun.Fade(0.28f));
        PaintDisc(painter, sun, SunSize, Sun);
        PaintTown(painter, horizon, FarTownSize, 0.24f, Far);
        PaintTown(painter, horizon, TownSize, 0.02f, Near);
        // The blend is complete from part 0.625 on, so of the seven bands the last three have the
        // plain sea colour.
        PaintBands(painter, horizon, SeaHeight, SeaBands, static part => Theme.Colour("turquoise").Mix(Theme.Colour("sea"), MathF.Min(1, part * 1.6f)));
        PaintGlitter(painter, horizon, now);
        PaintBeach(painter, now);
    }

    private void PaintBands(Painter painter, float top, float height, int count, Func<float, Color> colour)
    {
        // Edge to edge: where bands overlapped, lines would show while the picture fades.
        for (var i = 0; i < count; i++)
        {
            // The lower edge of a band is computed just like the upper edge of the next, so both
            // round to the same number. A sky 884 high gets 24 bands of 36 or 37.
            float from = MathF.Round(top + height * i / count), to = MathF.Round(top + height * (i + 1) / count);
            painter.Fill(new(0, from, Size.X, to - from), colour((i + 0.5f) / count));
        }
    }

    private static void PaintDisc(Painter painter, Vector2 middle, float size, Color colour)
    {
        // Painted small and stretched: it is too large to keep, and its border is soft anyway.
        var disc = painter.Icons.Ring(size / 2, size / 4, painter.PixelsPerUnit);
        painter.Quad(disc.Texture, disc.Uv, new(middle - new Vector2(size / 2), new(size)), colour);
    }

    /// <summary>A quarter on each side of the sun, one the mirror image of the other.</summary>
    private void PaintTown(Painter painter, float horizon, float size, float inwards, Color colour)
    {
        var town = painter.Icons.Get("skyline", size, painter.PixelsPerUnit, plain: true);
        var (uv, aside) = (town.Uv, Size.X * inwards);
        painter.Quad(town.Texture, uv, new(aside, horizon - size, size, size), colour);
        // Mirrored by starting at the right end of the texture area with a negative width. At a
        // width of 1920 and 0.02 inwards, both near quarters stand 38.4 from their edge.
        painter.Quad(town.Texture, new(uv.Right, uv.Y, -uv.Width, uv.Height), new(Size.X - aside - size, horizon - size, size, size), colour);
    }

    /// <summary>The sun's way over the water: strokes that grow towards the beach, and breathe.</summary>
    private void PaintGlitter(Painter painter, float horizon, float now)
    {
        const int Strokes = 7;
        for (var i = 0; i < Strokes; i++)
        {
            // Half the length: 218 for the stroke at the horizon down to 78 for the last, times a
            // factor that swings between 0.72 and 1. The offset per stroke keeps them out of step.
            var half = SunSize * (0.42f - 0.045f * i) * (0.86f + 0.14f * MathF.Sin(now * 1.1f + i * 2.1f));
            // The last stroke lies 9 + 6 * 15 = 99 below the horizon, and the middle position of
            // the shore 196 - 76 = 120.
            var middle = new Vector2(Size.X / 2 + 14 * MathF.Sin(now * 0.7f + i * 1.7f), horizon + 9 + i * 15);
            _line.Clear();
            _line.Add(middle - new Vector2(half, 0));
            _line.Add(middle + new Vector2(half, 0));
            painter.Line(_line, 5, Sun.Mix(Theme.Colour("turquoise"), 0.15f + 0.07f * i));
        }
    }

    private void PaintBeach(Painter painter, float now)
    {
        var shore = Size.Y - BeachHeight + 7 * MathF.Sin(now * 0.8f);
        // Foam spans 22 to 2 above the shore and the sand line, painted next, begins 13 above it,
        // so a white rim of about 9 remains.
        PaintShore(painter, shore - 12, now, 20, Color.White);
        PaintShore(painter, shore, now, 26, Sand);
        // The curve strays at most 7 from this straight edge and the sand line is 13 thick to each
        // side, so no gap opens between them.
        painter.Fill(new(0, shore, Size.X, Size.Y - shore), Sand);
    }

    private void PaintShore(Painter painter, float height, float now, float thickness, Color colour)
    {
        const float Step = 40;
        _line.Clear();
        // Starts one step outside the left edge and ends at least one step beyond the right, which
        // keeps the line's ends out of the picture.
        for (var x = -Step; x < Size.X + Step * 2; x += Step) _line.Add(new(x, height + 7 * MathF.Sin(x * 0.011f + now * 0.35f)));
        painter.Line(_line, thickness, colour);
    }
}
