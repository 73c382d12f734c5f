/*
 * Draws a band and gliding arrows along what MiniMapRoute still has ahead, for drivers only.
 * OnFrame merely lets the shown length grow; Draw reads it along with the route's Here, Ahead and
 * Travelled. Each Redrawn sets the length back to zero, so a new way grows out from the car again.
 */
using Engine.Rendering;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Lays the way before a driver onto the road: a band that grows out of his car, with arrows gliding along it.</summary>
public sealed class GroundRoute : Component, IEffect
{
    /// <summary>
    /// In metres, and metres a second for GrowsBy: the full reach is there after 75 / 45, about 1.7
    /// seconds.
    /// </summary>
    private const float Reach = 75, GrowsBy = 45, FadesOver = 25, BeginsAt = 5;
    private const float Width = 1.5f, ArrowsEvery = 5, ArrowsGlide = 5;
    /// <summary>The way runs along the middle of the road, and one drives on its right.</summary>
    private const float OwnLane = 1.9f;
    private static readonly Vector3 AboveGround = new(0, 0.07f, 0);
    private static readonly Vector3 Tone = Colours.Srgb("ui_xp");

    private float _shown;

    public required MiniMapRoute Route { get; init; }

    protected override void OnActivated()
    {
        RenderWorld.Main.Add(this);
        Route.Redrawn += Begin;
    }

    protected override void OnDeactivated()
    {
        RenderWorld.Main.Remove(this);
        Route.Redrawn -= Begin;
    }

    private void Begin() => _shown = 0;

    protected override void OnFrame()
    {
        var drives = EnterExitPlayer.instance?.inVehicle is not null;
        _shown = drives && Route.IsShowing ? MathF.Min(Reach, _shown + GrowsBy * Clock.FrameTime) : 0;
    }

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (_shown == 0) return;
        var (from, metres) = (Route.Here, 0f);
        var (left, right) = (Vector3.Zero, Vector3.Zero);
        foreach (var to in Route.Ahead)
        {
            var way = to - from;
            var length = way.Length();
            // Too short to give a sure direction. The start stays where it was, so the stretch is
            // not lost but joins the next piece: of two steps of 0.3 m in a line, the second is
            // drawn as 0.6 m.
            if (length < 0.5f) continue;
            way /= length;
            var side = Vector3.Normalize(Rotations.RightOf(way));
            var (nextLeft, nextRight) = Edges(to, side);
            // Only the first piece works out its own near edge; later ones take over the far edge
            // of the piece before, so the band has no gaps at bends.
            if (metres == 0) (left, right) = Edges(from, side);
            canvas.Band(left, right, nextLeft, nextRight, Shade(metres, 0.5f), Shade(metres + length, 0.5f));

            // Counting from the beginning of the way keeps the arrows from being dragged along by
            // the car. If gone is 12, the first arrow lies 3 m into this piece, the next at 8. The
            // clock's part wraps after one whole spacing, so no jump is seen.
            var gone = Route.Travelled + metres - (float)(Clock.Now * ArrowsGlide % ArrowsEvery);
            for (var next = MathF.Ceiling(gone / ArrowsEvery) * ArrowsEvery - gone; next < length; next += ArrowsEvery)
                canvas.Quad(Sprite.Chevron, Vector3.Lerp((left + right) / 2, (nextLeft + nextRight) / 2, next / length) + AboveGround * 0.3f,
                    side * (Width * 0.42f), way * (Width * 0.9f), Shade(metres + next, 0.95f) with { X = 1, Y = 1, Z = 1 });

            (left, right, from, metres) = (nextLeft, nextRight, to, metres + length);
            if (metres > _shown) break;
        }
    }

    private (Vector3 Left, Vector3 Right) Edges(Vector3 at, Vector3 side)
    {
        // A runway is followed along its own line, without the shift to the right lane.
        at += side * (Route.Runway is null ? OwnLane : 0) + AboveGround;
        return (at - side * (Width / 2), at + side * (Width / 2));
    }

    /// <summary>
    /// Fades in from 5 to 9 m and out over the last 25 m shown: at full reach it is strongest from
    /// 9 to 50 m, and half as strong at 62.5.
    /// </summary>
    private Vector4 Shade(float metres, float opacity) =>
        new(Tone, opacity * Math.Clamp((metres - BeginsAt) / 4, 0, 1) * Math.Clamp((_shown - metres) / FadesOver, 0, 1));
}
