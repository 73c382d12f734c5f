/*
 * Forecasts the hero's flight and draws it. Show steps the flight through PlayerState_Eject.Fly
 * and refills the dots and the normal of the landing surface; Draw only reads them, so the picture
 * stays as it is until the next Show. It is registered with the RenderWorld while its object is
 * active.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;

namespace Game.City;

/// <summary>Dots along the way that the hero will fly, and a ring where he comes down.</summary>
public sealed class CannonArc : Component, IEffect
{
    private const float Step = 1 / 60f, LongestFlight = 6;
    private const int StepsPerDot = 7;
    /// <summary>Of the hero, from his middle.</summary>
    private const float Girth = 0.3f;

    private static readonly Vector4 Colour = new(1, 1, 1, 1), Outline = new(0.2f, 0.13f, 0.3f, 0.8f), Target = new(1, 0.25f, 0.2f, 1);

    /// <summary>
    /// The last entry is where the forecast ended, and gets the ring instead of a dot.
    /// </summary>
    private readonly List<Vector3> _dots = [];
    private Vector3 _normal;

    /// <summary>Where he comes down; none if that is in the sea.</summary>
    public Vector3? Show(Vector3 from, Vector3 direction, PlayerSharedSettings settings)
    {
        _dots.Clear();
        _normal = Vector3.UnitY;
        var (place, velocity) = (from, Vector3.Zero);
        for (var step = 1; step * Step < LongestFlight; step++)
        {
            PlayerState_Eject.Fly(ref velocity, direction, settings, step * Step, Step);
            place += velocity * Step;
            // One cast for each seven steps covers the straight line since the last dot, about
            // 0.12 s of flight.
            if (step % StepsPerDot > 0) continue;
            var before = _dots is [.., var last] ? last : from;
            var way = place - before;
            // Cars and people will be elsewhere by then.
            if (LineOfFire.SphereCast(before, Girth, Vector3.Normalize(way), way.Length(), out var hit, GameLayers.Standing))
            {
                _normal = hit.Normal;
                _dots.Add(hit.Point + hit.Normal * 0.15f);
                return hit.Point;
            }
            _dots.Add(place);
            // The dot is already kept, so the ring is drawn here too. A flight that hits nothing
            // in six seconds also gives null.
            if (place.Y < 0) return null;
        }
        return null;
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (_dots.Count == 0) return;
        for (var i = 0; i < _dots.Count - 1; i++)
        {
            // Far dots would be too small to see.
            var away = Vector3.Distance(_dots[i], canvas.View.Position);
            var size = 0.2f + away * 0.008f;
            canvas.Sprite(Sprite.Dot, _dots[i], size * 1.5f, Outline);
            canvas.Sprite(Sprite.Dot, _dots[i], size, Colour);
        }
        // A cross product with a nearly parallel axis is close to zero and can't be normalized, so
        // level ground, with its normal (0, 1, 0), takes the X axis.
        var right = Vector3.Normalize(Vector3.Cross(_normal, MathF.Abs(_normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(right, _normal);
        var wide = 2 + Vector3.Distance(_dots[^1], canvas.View.Position) * 0.03f;
        canvas.Quad(Sprite.Ring, _dots[^1], right * wide, up * wide, Target);
        canvas.Quad(Sprite.Dot, _dots[^1], right * (wide * 0.5f), up * (wide * 0.5f), Target);
    }
}
