/*
 * Paints a dial with the player in the middle and coloured dots around him, turned with the
 * camera. The owner sets Centre and adds marks in world coordinates; Paint converts them to dial
 * coordinates each time it runs.
 */
using Engine.Rendering;
using Engine.UI;

namespace Game.TankWars;

/// <summary>A round dial: who and what is around the player, as he looks.</summary>
public sealed class Radar : Widget
{
    private const float Reach = 55, Rim = 9;

    private readonly List<(Vector3 Place, Color Colour, float Size)> _marks = [];

    public Radar()
    {
        Width = Height = 168;
        PassesInput = true;
    }

    public Vector3 Centre { get; set; }

    /// <summary>
    /// Marks stay until this is called, so call it before marking moved things anew, or their old
    /// dots remain.
    /// </summary>
    public void Forget() => _marks.Clear();
    public void Mark(Vector3 place, Color colour, float size) => _marks.Add((place, colour, size));

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        painter.Boxes.Draw(painter, Inside, new(Theme.Ink.Mix(Theme.Paper, 0.16f)) { Radius = 999, OutlineWidth = 5, Outline = Theme.Paper }, Color.White.Fade(0.88f));
        var ahead = Cameras.View.Forward;
        var (sin, cos) = MathF.SinCos(Rotations.YawOf(ahead));
        var middle = Size / 2;
        Dot(painter, middle, Color.White, 9);
        foreach (var (place, colour, size) in _marks)
        {
            // Height is dropped below; only X and Z count.
            var away = place - Centre;
            // Ahead of the camera is up.
            var seen = new Vector2(away.X * cos - away.Z * sin, away.X * sin + away.Z * cos) * (middle.X / Reach);
            var length = seen.Length();
            // Things out of reach are pulled in to the rim and still show their direction. At a
            // width of 168 a mark of size 8 may lie 71 from the middle; one 55 m away would be at
            // 84 and is drawn at 71.
            if (length > middle.X - Rim - size / 2) seen *= (middle.X - Rim - size / 2) / length;
            Dot(painter, middle + seen, colour, size);
        }
    }

    private static void Dot(Painter painter, Vector2 at, Color colour, float size)
    {
        painter.Dot(at, size + 4, Theme.Ink);
        painter.Dot(at, size, colour);
    }
}
