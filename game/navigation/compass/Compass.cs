using Engine.UI;
using Game.Content;

namespace Game.Navigation;

/// <summary>
/// A strip that shows all directions round the player at once: ahead in the middle, behind at both ends, with a sign for each target.
/// <code>GameHud.Instance?[HudPlace.Top].Add(new Compass(() => turret.Transform));</code>
/// </summary>
public sealed class Compass : Widget
{
    private const float Long = 360, High = 42, Sign = 32, UnitsPerDegree = Long / 360;

    private readonly Func<Transform?> _player;
    private readonly Label[] _letters = [.. CompassTexts.Directions.Select(static (text, i) =>
        new Label(text, TextStyle.Hud with { Size = i % 2 == 0 ? 22 : 13 }) { Align = TextAlign.Centre }.Sized(60).At(Anchor.Centre))];

    /// <param name="player">Whose forward is ahead.</param>
    public Compass(Func<Transform?> player)
    {
        _player = player;
        (Width, Height, Mirrors, PassesInput) = (Long, High, false, true);
        foreach (var letter in _letters) Add(letter);
    }

    /// <summary>Degrees to the right from the player's forward to a place, -180 to 180; 0 where he stands on it.</summary>
    public static float Bearing(Transform from, Vector3 place)
    {
        var way = place - from.Position;
        return way.X * way.X + way.Z * way.Z < 1e-6f ? 0 : Rotations.Degrees(Rotations.Wrap(from.Yaw - Rotations.YawOf(way)));
    }

    protected override void BeforeDraw()
    {
        if (_player() is not { } player) return;
        for (var i = 0; i < _letters.Length; i++)
        {
            var bearing = Rotations.Degrees(Rotations.Wrap(player.Yaw + i * MathF.Tau / _letters.Length));
            _letters[i].Shift = new(bearing * UnitsPerDegree, 0);
            _letters[i].Alpha = Math.Clamp((168 - MathF.Abs(bearing)) / 14, 0, 1);
        }
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        painter.Boxes.Draw(painter, Inside, BoxStyle.Chip, Color.White);
        painter.Fill(new(Size.X / 2 - 1.5f, 4, 3, Size.Y - 8), Theme.Gold.Fade(0.6f));
    }

    protected override void PaintOver(Painter painter)
    {
        if (_player() is not { } player) return;
        for (var i = 0; i < CompassTarget.All.Count; i++)
        {
            var target = CompassTarget.All[i];
            var at = new Vector2(Size.X / 2 + Bearing(player, target.Transform.Position) * UnitsPerDegree, Size.Y / 2);
            painter.Dot(at, Sign, Theme.Ink);
            painter.Dot(at, Sign - 5, target.Colour);
            painter.Sprite(painter.Icons.Get(target.Icon, Sign - 10, painter.PixelsPerUnit), new Rect(at - new Vector2(Sign / 2 - 5), new(Sign - 10)), Color.White);
        }
    }
}
