/*
 * Draws a strip with 13 marks and a needle over it; Tune starts a tween that moves _place, and
 * Paint turns that share into a position.
 */
using Engine.UI;

namespace Game.Vehicles;

/// <summary>The scale of a car radio, with a needle that glides to the station.</summary>
public sealed class RadioDial : Widget
{
    private const float GlideTime = 0.3f, Needle = 8, Line = 3;
    private const int Lines = 12;
    private static readonly BoxStyle Strip = new(Theme.Ink) { Radius = 8, OutlineWidth = 2, Outline = Theme.Ink.Mix(Theme.Paper, 0.3f) };
    private static readonly BoxStyle Pointer = new(Theme.Gold) { Radius = 4, OutlineWidth = 2 };

    private float _place;
    private Tween? _gliding;

    /// <param name="place">From 0, where the scale begins, to 1.</param>
    public void Tune(float place)
    {
        // Two tweens would both write _place. The new one sets out from where the needle is now,
        // even in mid-glide.
        _gliding?.Kill();
        _gliding = Tween.To(_place, Math.Clamp(place, 0, 1), GlideTime, at => _place = at).InRealTime().For(this);
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        painter.Boxes.Draw(painter, Inside, Strip, Color.White);
        var room = Size.X - 2 * Needle;
        for (var i = 0; i <= Lines; i++)
        {
            // Marks 0, 4, 8 and 12 are taller: 11 against about 6 at a height of 22. The pattern
            // is symmetrical, so only the needle needs mirroring.
            var high = Size.Y * (i % 4 == 0 ? 0.5f : 0.28f);
            painter.Fill(new(Needle + room * i / Lines - Line / 4, (Size.Y - high) / 2, Line / 2, high), Theme.Paper.Fade(0.55f));
        }
        // Half a needle's offset puts its centre on the marks' scale: at a width of 166, place
        // 0.25 centres on 45.5, just like mark 3.
        painter.Boxes.Draw(painter, new(Needle / 2 + room * (Mirrored ? 1 - _place : _place), -3, Needle, Size.Y + 6), Pointer, Color.White);
    }
}
