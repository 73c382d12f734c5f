/*
 * Shows the gunner where the next shell would go. Each late frame PredictTrajectory walks from the
 * muzzle in short steps, with the same ballistics and ray test as the shell itself, and stores the
 * points until something is hit or the list is full. Draw reads those points and makes dots of
 * them, with a ring at the hit. The component is registered with the render world only while it is
 * active.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.City;

namespace Game.TankWars;

/// <summary>Dots along the way that the next shell would take, and a ring where it would come down.</summary>
public sealed class TrajectoryPredictor : Component, IEffect
{
    private const float Increment = 0.05f, SpaceBeforeMuzzle = 3;
    /// <summary>
    /// The muzzle is the first point, which leaves 89 steps of 0.05 s: 4.45 s of flight. A hit
    /// later than that gets no ring.
    /// </summary>
    private const int MaxPoints = 90;

    private static readonly Vector4 Dots = new(1, 1, 1, 0.75f), Loading = new(1, 0.5f, 0.35f, 0.5f), Target = new(1, 0.78f, 0.2f, 0.95f);

    private readonly List<Vector3> _points = [];
    private Vector3 _normal;
    private bool _hits;

    public required TankProjectileShooter Gun { get; init; }

    /// <summary>Where it would hit, if anything.</summary>

    public void PredictTrajectory()
    {
        _points.Clear();
        _hits = false;
        var (place, velocity) = (Gun.Model.Muzzle, Gun.ShellVelocity);
        // The same layers and the same ignored body as in TankShell.Launch; if they differed, the
        // line and the shell could part ways.
        var looking = new Looking(GameLayers.AllButPlayer, Ignore: Gun.Car.Body);
        _points.Add(place);
        while (_points.Count < MaxPoints && !_hits)
        {
            var way = Ballistics.Step(ref velocity, Increment);
            if (LineOfFire.Raycast(place, Vector3.Normalize(way), way.Length(), out var hit, looking))
            {
                (_hits, _normal) = (true, hit.Normal);
                // Lifted a little off the surface, so that the ring doesn't lie in the same plane
                // as what it marks.
                place = hit.Point + hit.Normal * 0.06f;
            }
            else place += way;
            _points.Add(place);
        }
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);
    protected override void OnLateFrame() => PredictTrajectory();

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (_points.Count < 2) return;
        var colour = Gun.IsReady ? Dots : Loading;
        var eye = canvas.View.Position;
        // Leaves out the muzzle and the last point, which is the ring's place when there is a hit.
        for (var i = 1; i < _points.Count - 1; i++)
        {
            if (Vector3.DistanceSquared(_points[i], _points[0]) < SpaceBeforeMuzzle * SpaceBeforeMuzzle) continue;
            // Grows with distance so that far dots can still be seen: 0.07 close by, 0.52 at 100
            // metres.
            canvas.Sprite(Sprite.Dot, _points[i], 0.07f + Vector3.Distance(_points[i], eye) * 0.0045f, colour);
        }
        if (!_hits) return;
        // The cross product of parallel vectors is zero and can't be normalised, so level ground,
        // whose normal is nearly UnitY, is crossed with UnitX instead.
        var right = Vector3.Normalize(Vector3.Cross(_normal, MathF.Abs(_normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var size = 0.9f + Vector3.Distance(_points[^1], eye) * 0.016f;
        canvas.Quad(Sprite.Ring, _points[^1], right * size, Vector3.Cross(right, _normal) * size, Gun.IsReady ? Target : Loading);
    }
}
