/*
 * Each frame eases two values, how many metres the map shows and how far below the middle the
 * player sits, and painting derives everything from them. Paint builds one matrix from world
 * metres to widget units and shares it between city drawing, routes, items and the player's arrow,
 * so they stay in line. The order of painting is the layering: ground, routes, rim, items, arrow.
 * The lists _way and _items are only working space, emptied before each use.
 */
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.City;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>The round map in the corner: it turns with the view, and shows more of the town to who drives fast.</summary>
public sealed class MiniMap : PressableWidget
{
    public const float Diameter = 184;
    private const float Rim = 7, IconFades = 14;
    /// <summary>The rim keeps within so much of each side of the map.</summary>
    private const float RimShare = 0.18f;
    /// <summary>
    /// Metres from the middle to the rim; from HighSpeed on the view grows no wider.
    /// </summary>
    private const float SeenOnFoot = 75, SeenFromCar = 120, SeenAtSpeed = 190, HighSpeed = 130;

    private static readonly Color Ground = Theme.Colour("sand"), SirenBlue = Theme.Colour("container_blue");

    private readonly List<Vector2> _way = [];
    private readonly List<MiniMapItem> _items = [];
    private float _seen = SeenOnFoot;
    private float _ahead;

    public MiniMap()
    {
        Mirrors = false;
        Clicked = static () => FullMapController.Instance?.UI_ToggleMap(true);
        // The key that opens the large map hangs on its rim.
        Add(new KeyHint(PlayerActions.Map, 30).At(Anchor.BottomEnd, 4, 0));
        (Width, Height) = (Diameter, Diameter + 4);
    }

    private static float Radius => Diameter / 2 - Rim;
    private static Vector2 Middle => new(Diameter / 2);

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        var car = EnterExitPlayer.instance?.inVehicle;
        // At a speed of 65, half of HighSpeed, this aims at 155 metres.
        var seen = car is null ? SeenOnFoot : float.Lerp(SeenFromCar, SeenAtSpeed, MathF.Min(1, car.speed / HighSpeed));
        // The share of the gap to close in this frame. The exponent makes it independent of the
        // frame rate: after one second about 80 percent is closed.
        var pull = 1 - MathF.Exp(-1.6f * seconds);
        _seen += (seen - _seen) * pull;
        // Who drives wants to see what comes.
        _ahead += ((car is null ? 0 : 0.34f) - _ahead) * pull;
    }

    protected override void Paint(Painter painter)
    {
        if (PlayerController.Instance is not { } hero) return;
        painter.Frame(painter.Icons.Ring(Diameter, Diameter / 2, painter.PixelsPerUnit), new Rect(0, 4, Diameter, Diameter), RimShare, Theme.Ink.Fade(0.85f));

        var at = (EnterExitPlayer.instance?.inVehicle?.Transform ?? hero.Transform).DrawnMatrix;
        var view = Cameras.View.Rotation;
        var viewYaw = Rotations.YawOf(view);
        var scale = Radius / _seen;
        // Applied from left to right: the player goes to the origin, the world turns with the
        // view, shrinks, and moves to the middle. In a car _ahead nears 0.34, which puts him about
        // 29 units lower and leaves more room in front.
        var toMap = Matrix3x2.CreateTranslation(-at.M41, -at.M43) * Matrix3x2.CreateRotation(viewYaw) * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(Middle + new Vector2(0, _ahead * Radius));
        // The texture is 0 until the drawing is ready. Testing it first also keeps ToUv from being
        // read too early, which would block. The disc needs the way back, from widget to world to
        // texture, hence the inverse.
        if (CityMap.Texture is not 0 and var texture && Matrix3x2.Invert(toMap, out var toWorld))
            painter.Disc(texture, Middle, Radius + 1, toWorld * CityMap.ToUv, Color.White);
        else
            painter.Dot(Middle, Diameter - 4, Ground);

        for (var i = 0; i < MiniMapRoute.Shown.Count; i++) PaintRoute(painter, MiniMapRoute.Shown[i], toMap);
        PaintRim(painter, viewYaw);
        PaintItems(painter, toMap);
        var place = Vector2.Transform(new(at.M41, at.M43), toMap);
        // The negated third row is the direction he faces. Less the view's yaw, the arrow points
        // straight up when he and the camera look the same way.
        PaintTurned(painter, "heading", place, 30, viewYaw - Rotations.YawOf(new Vector3(-at.M31, -at.M32, -at.M33)));
    }

    private void PaintRoute(Painter painter, MiniMapRoute route, in Matrix3x2 toMap)
    {
        _way.Clear();
        var from = Flat(route.Positions[0], toMap);
        foreach (var point in route.Ahead)
        {
            var to = Flat(point, toMap);
            // Steps under 3 units are skipped, and from stays put, so short ones add up until they
            // count. The last point is kept so that the line reaches its goal.
            if (Vector2.DistanceSquared(from, to) < 9 && point != route.Ahead[^1]) continue;
            if (InsideRim(from, to) is not { } piece) Finish();
            else
            {
                if (_way.Count == 0) _way.Add(piece.From);
                _way.Add(piece.To);
                // The line was cut at the rim, so a later piece that comes back in must start a
                // new one.
                if (piece.To != to) Finish();
            }
            from = to;
        }
        Finish();

        void Finish()
        {
            if (_way.Count > 1)
            {
                painter.Line(_way, 9, Color.White);
                painter.Line(_way, 5.5f, Theme.Xp);
            }
            _way.Clear();
        }
    }

    /// <summary>The part of a line that the round map shows.</summary>
    private static (Vector2 From, Vector2 To)? InsideRim(Vector2 from, Vector2 to)
    {
        // Solves for the shares of the way at which it crosses the circle, then limits them to 0
        // and 1. With a radius of 85, a line from the middle to a point 170 away leaves at 0.5.
        var (way, offset) = (to - from, from - Middle);
        var (a, b, c) = (way.LengthSquared(), Vector2.Dot(way, offset), offset.LengthSquared() - Radius * Radius);
        var root = b * b - a * c;
        // No length would divide by zero; a root of zero or less means that the line misses the
        // circle or only touches it.
        if (a == 0 || root <= 0) return null;
        root = MathF.Sqrt(root);
        var (enters, leaves) = (MathF.Max(0, (-b - root) / a), MathF.Min(1, (-b + root) / a));
        // An uncut end is returned as to itself, not recalculated, because PaintRoute compares the
        // two exactly.
        return enters >= leaves ? null : (from + way * enters, leaves == 1 ? to : from + way * leaves);
    }

    private static void PaintRim(Painter painter, float viewYaw)
    {
        var chased = CopSystemStateController.IsChasing;
        var colour = !chased ? Theme.Paper : Clock.RealNow % 0.8 < 0.4 ? Theme.Danger : SirenBlue;
        painter.Frame(painter.Icons.Ring(Diameter, Rim + 1.5f, painter.PixelsPerUnit), new Rect(0, 0, Diameter, Diameter), RimShare, Theme.Ink);
        painter.Frame(painter.Icons.Ring(Diameter - 6, 4, painter.PixelsPerUnit), new Rect(3, 3, Diameter - 6, Diameter - 6), RimShare, colour);
        // A red notch shows where north is.
        var north = new Vector2(MathF.Sin(viewYaw), -MathF.Cos(viewYaw));
        // At a yaw of 0 north is straight up; a quarter turn puts it on the right.
        PaintTurned(painter, "north", Middle + north * (Radius + Rim / 2), 20, viewYaw);
    }

    private void PaintItems(Painter painter, in Matrix3x2 toMap)
    {
        _items.Clear();
        _items.AddRange(MiniMapItem.All);
        // Sorts a copy, as All is shared. Items of equal Order have no fixed order among
        // themselves.
        _items.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var item in _items)
        {
            var at = Flat(item.Transform.Position, toMap) - Middle;
            // For an item of size 27 the room is 74.5. One that stays in sight is pulled back to
            // that distance; others fade beyond it, half gone at 81.5 and skipped past 88.5.
            var (away, room) = (at.Length(), Radius - item.Size / 2 + 3);
            if (item.StaysInSight && away > room) at *= room / away;
            else if (away > room + IconFades) continue;
            var alpha = item.StaysInSight ? 1 : Math.Clamp((room + IconFades - away) / IconFades, 0, 1);
            item.Paint(painter, Middle + at, item.Size, alpha);
        }
    }

    private static void PaintTurned(Painter painter, string icon, Vector2 at, float size, float clockwise)
    {
        var before = painter.Transform;
        // The icon is drawn around the origin, so it turns about its own middle before it is moved
        // into place. The old transform is put back for what follows.
        painter.Transform = Matrix3x2.CreateRotation(clockwise) * Matrix3x2.CreateTranslation(at) * before;
        painter.Sprite(painter.Icons.Get(icon, size, painter.PixelsPerUnit), new Rect(-size / 2, -size / 2, size, size), Color.White);
        painter.Transform = before;
    }

    private static Vector2 Flat(Vector3 position, in Matrix3x2 toMap) => Vector2.Transform(new Vector2(position.X, position.Z), toMap);
}
