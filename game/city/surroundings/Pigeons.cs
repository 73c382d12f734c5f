/*
 * Places up to three flocks on each paved patch and fills them with birds while the camera is
 * near. Pigeons decides which flocks are shown, a Flock makes or removes its birds and finds out
 * whether traffic users disturb it, and each Pigeon then picks or flies. Birds are made anew
 * whenever the camera returns. A flight is driven by _flown, which runs from 0 through Rise, where
 * birds circle while disturbed, to twice Rise, where they land.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>Flocks that pick crumbs off the squares, and are off as soon as the hero comes too near.</summary>
public sealed class Pigeons(CityPlan plan) : Component
{
    private const float SeenWithin = 75, TooNear = 4.5f, FastAndNear = 9;
    private const int Together = 8;

    private readonly List<Flock> _flocks = [];

    protected override void OnCreated()
    {
        // The fixed seed keeps the flocks in the same places; the birds themselves draw from
        // Chance.Looks and differ.
        var chance = new Random(11);
        foreach (var patch in plan.Layout.Patches)
        {
            if (patch.Ground != GroundKind.Paving) continue;
            var middle = patch.Outline.Aggregate(static (a, b) => a + b) / patch.Outline.Length;
            for (var i = 0; i < 3; i++)
            {
                var at = Vector2.Lerp(middle, patch.Outline[chance.Next(patch.Outline.Length)], 0.15f + chance.NextSingle() * 0.5f);
                // A point between the middle and a corner can still lie outside a bent outline or
                // under a building, so it is checked and dropped if unfit.
                if (plan.SurfaceAt(at.X, at.Y) == GroundKind.Paving && !plan.Plots.IsBuilt(at)) _flocks.Add(new Flock(plan.OnGround(at.X, at.Y)));
            }
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var flock in _flocks)
        {
            var isNear = Vector3.DistanceSquared(flock.Middle, Cameras.View.Position) < SeenWithin * SeenWithin;
            // Show rebuilds the flock, so it is called only when the state changes.
            if (isNear != flock.IsShown) flock.Show(isNear, plan);
            if (isNear) flock.Live(Clock.FrameTime);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var flock in _flocks) flock.Show(false, plan);
    }

    private sealed class Flock(Vector3 middle)
    {
        private readonly List<Pigeon> _birds = [];

        public Vector3 Middle => middle;
        public bool IsShown { get; private set; }

        public void Show(bool shown, CityPlan plan)
        {
            IsShown = shown;
            // Old birds go first in either case, so a repeated call leaves no doubles in the
            // render world.
            foreach (var bird in _birds) RenderWorld.Main.Remove(bird.Look);
            _birds.Clear();
            if (!shown) return;
            var taken = new List<Collider>();
            for (var i = 0; i < Together; i++)
            {
                var (sin, cos) = MathF.SinCos(Chance.Looks.NextSingle() * MathF.Tau);
                var at = middle + new Vector3(cos, 0, sin) * (0.3f + Chance.Looks.NextSingle() * 2.4f);
                at = plan.OnGround(at.X, at.Z);
                // The sphere's lowest point is 0.2 above the ground, so level ground does not
                // count as an obstacle. A taken spot is not replaced, and the flock gets smaller.
                if (PhysicsWorld.OverlapSphere(at + Vector3.UnitY * 0.7f, 0.5f, taken, GameLayers.AllButPlayer) > 0) continue;
                var bird = new Pigeon(at);
                RenderWorld.Main.Add(bird.Look);
                _birds.Add(bird);
            }
        }

        public void Live(float time)
        {
            var isDisturbed = IsDisturbed();
            foreach (var bird in _birds) bird.Live(time, isDisturbed);
        }

        private bool IsDisturbed()
        {
            if (TrafficController.Instance is not { } traffic) return false;
            foreach (ref readonly var user in traffic.Users.All)
            {
                // Squared speeds: above 5 a user disturbs from 9 away, otherwise from 4.5. Below
                // about 0.7 he can walk among them.
                var reach = user.Velocity.LengthSquared() > 25 ? FastAndNear : TooNear;
                if (user.Velocity.LengthSquared() > 0.5f && Vector3.DistanceSquared(user.Position, middle) < reach * reach) return true;
            }
            return false;
        }
    }

    /// <summary>On the ground it picks and looks about; in the air it circles until the square is quiet again.</summary>
    private sealed class Pigeon
    {
        private const float Rise = 2.6f, Height = 9, Circle = 8, Flaps = 26;

        private readonly Vector3 _home;
        private readonly float _phase = Chance.Looks.NextSingle() * 20;
        /// <summary>
        /// Seconds of unbroken disturbance that the bird bears, up to 0.35, so that a flock does
        /// not rise all at once.
        /// </summary>
        private readonly float _courage = Chance.Looks.NextSingle() * 0.35f;
        private float _yaw = Chance.Looks.NextSingle() * MathF.Tau, _time, _frightened, _flown, _around;
        private Vector3 _last;

        public Pigeon(Vector3 home)
        {
            (_home, _last) = (home, home);
            Look = new ModelInstance(Models.Get("goods/pigeon")) { VisibleTo = SeenWithin };
            Wings.Fold(Look);
        }

        public ModelInstance Look { get; }

        public void Live(float time, bool isDisturbed)
        {
            _time = (_time + time) % 1000;
            _frightened = isDisturbed ? _frightened + time : 0;
            // Once in the air it finishes its flight, even when the square is quiet again.
            if (_flown > 0 || _frightened > _courage) Fly(time, isDisturbed);
            else Pick();
        }

        private void Pick()
        {
            // Now and then a few quick pecks, or a look to the other side.
            var mood = MathF.Sin(_time * 0.9f + _phase) + MathF.Sin(_time * 0.37f + _phase * 2);
            var peck = mood > 0.5f ? MathF.Max(0, MathF.Sin(_time * 9 + _phase)) * 0.75f : 0;
            // Rounding gives steps of half a radian from -1 to 1, so the bird turns in jerks and
            // then holds still.
            var turn = MathF.Round(MathF.Sin(_time * 0.23f + _phase) * 2) * 0.5f;
            Look.Pose = Matrix4x4.CreateRotationX(-peck) * Matrix4x4.CreateRotationY(_yaw + turn) * Matrix4x4.CreateTranslation(_home);
        }

        private void Fly(float time, bool isDisturbed)
        {
            // Half way up it stays until the way below is free.
            var highest = Rise * (isDisturbed ? 1 : 2);
            // Disturbed on its way down, it runs back towards 2.6 and so climbs again. Otherwise
            // it goes forward, at 0.7 of the pace past the top, so coming down takes about 3.7
            // seconds.
            _flown = isDisturbed && _flown > Rise ? MathF.Max(Rise, _flown - time) : MathF.Min(_flown + time * (_flown > Rise ? 0.7f : 1), highest);
            _around += time * 1.3f;
            // 0 on the ground, 1 at 2.6 and 0 again at 5.2, so one number widens the circle, lifts
            // the bird and brings it home.
            var share = MathF.Sin(MathF.PI * MathF.Min(_flown / (2 * Rise), 1));
            var (sin, cos) = MathF.SinCos(_yaw + _around);
            // The power lifts it ahead of the circle: a share of 0.5 gives 0.57 of the height. A
            // sine near pi can fall just below 0, whose power would be NaN, hence the Max.
            var position = _home + new Vector3(cos * share * Circle, MathF.Pow(MathF.Max(share, 0), 0.8f) * (Height + MathF.Sin(_phase) * 2), sin * share * Circle);
            var way = position - _last;
            _last = position;
            // No pose is set here; Pick puts the bird on its home spot in the next frame.
            if (_flown >= 2 * Rise)
            {
                (_flown, _around) = (0, 0);
                Wings.Fold(Look);
                return;
            }
            // Without movement there is no direction to look in, so the last pose stays.
            if (way.LengthSquared() < 1e-6f) return;
            Look.Pose = Matrix4x4.CreateFromQuaternion(Rotations.Looking(way with { Y = way.Y * 0.5f })) * Matrix4x4.CreateTranslation(position);
            Wings.Beat(Look, 0.2f + 0.8f * MathF.Sin(_time * Flaps + _phase));
        }
    }
}
