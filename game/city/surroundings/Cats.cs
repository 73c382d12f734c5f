/*
 * Settles cats beside pedestrian groups and animates each one's tail, head and flight. In each
 * frame a cat either goes on with a flight, while _leapt is below Leaps, or asks Danger for a
 * velocity to flee from. A flight is a straight line of four leaps, and the cat stays where it
 * ends. Far from the camera all of this pauses.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>A cat that sits near people, follows the hero with its eyes, and is quicker than any car.</summary>
public sealed class Cat : Component
{
    private const float Watches = 8, SeenWithin = 60, Leap = 1.3f, LeapSeconds = 0.24f, LeapHeight = 0.35f;
    private const int Leaps = 4;

    private ModelInstance _look = null!;
    private Vector3 _from, _flight;
    /// <summary>
    /// Counted in leaps, not seconds: 0 starts a flight and Leaps means at rest.
    /// </summary>
    private float _time, _leapt = Leaps, _gaze;

    public static void Settle(CityPlan plan, SceneObject parent)
    {
        var number = 0;
        foreach (var place in plan.All(PlaceKind.PedestrianGroup))
        {
            // Takes groups 0, 4, 8 and so on; where the spot is built over, that cat is left out.
            if (number++ % 4 != 0) continue;
            var at = place.Position - place.Forward * 1.9f + place.Right * 1.1f;
            if (!plan.Plots.IsBuilt(new(at.X, at.Z))) new SceneObject("Cat", parent).At(plan.OnGround(at.X, at.Z), place.Yaw).Add(new Cat());
        }
    }

    protected override void OnCreated()
    {
        _look = Object.Add(new ModelRenderer("goods/cat")).Look;
        _look.VisibleTo = SeenWithin;
    }

    protected override void OnFrame()
    {
        if (Vector3.DistanceSquared(Transform.Position, Cameras.View.Position) > SeenWithin * SeenWithin) return;
        _time = (_time + Clock.FrameTime) % 1000;
        if (_leapt < Leaps) Flee();
        else if (Danger() is { } danger) TakeFlight(danger);
        Turn("tail", Rotations.Yaw(0.35f * MathF.Sin(_time * 1.1f) + 0.12f * MathF.Sin(_time * 3.7f)));
        // Closes a tenth of the gap in a frame of 0.02 seconds; the limit of 1 stops long frames
        // from overshooting.
        _gaze += (WantedGaze() - _gaze) * MathF.Min(1, Clock.FrameTime * 5);
        Turn("head", Rotations.Yaw(_gaze));
    }

    private float WantedGaze()
    {
        var nearest = Watches * Watches;
        // Rounding leaves just -0.8, 0 and 0.8, so an idle head holds still and then looks
        // elsewhere.
        var wanted = 0.8f * MathF.Round(MathF.Sin(_time * 0.3f));
        if (TrafficController.Instance is not { } traffic) return wanted;
        foreach (ref readonly var user in traffic.Users.All)
        {
            var away = Transform.DirectionToLocal(user.Position - Transform.Position);
            if (away.LengthSquared() >= nearest) continue;
            // The limit shrinks with each closer user, so the nearest one wins.
            nearest = away.LengthSquared();
            wanted = Math.Clamp(Rotations.YawOf(away), -1.3f, 1.3f);
        }
        return wanted;
    }

    private Vector3? Danger()
    {
        if (TrafficController.Instance is not { } traffic) return null;
        foreach (ref readonly var user in traffic.Users.All)
        {
            var away = Transform.Position - user.Position;
            var speed = user.Velocity.Length();
            if (speed < 2.5f || user.Owner is AIVehicle { IsLoose: false }) continue;
            // At speed 10 the reach is 6. The dot product leaves out those who move away.
            if (away.Length() < 2 + speed * 0.4f && Vector3.Dot(away, user.Velocity) > 0) return user.Velocity;
        }
        return null;
    }

    /// <summary>Aside of what comes, to where nothing is in the way.</summary>
    private void TakeFlight(Vector3 danger)
    {
        var aside = Vector3.Normalize(Rotations.RightOf(danger));
        // Either side is tried first, then straight ahead of the danger. If all are blocked,
        // _leapt stays at Leaps and the next frame tries again.
        foreach (var way in (ReadOnlySpan<Vector3>)[aside, -aside, Vector3.Normalize(danger with { Y = 0 })])
        {
            if (PhysicsWorld.Raycast(Transform.Position + Vector3.UnitY * 0.4f, way, Leap * Leaps + 0.5f, out _, GameLayers.AllButPlayer)) continue;
            (_flight, _from, _leapt) = (way, Transform.Position, 0);
            return;
        }
    }

    private void Flee()
    {
        // A whole flight takes 0.96 seconds. Stopping at exactly 4 makes the remainder 0, so the
        // last hop ends on the ground.
        _leapt = MathF.Min(Leaps, _leapt + Clock.FrameTime / LeapSeconds);
        var at = _from + _flight * (_leapt * Leap);
        var hop = MathF.Sin(MathF.PI * (_leapt % 1));
        var ground = Pedestrians.Instance?.OnGround(at) ?? at;
        // The tilt swings from 0.5 to -0.5 within each leap; at the end the cosine would be 1
        // again, hence the zero that levels the cat.
        var nose = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Cos(MathF.PI * (_leapt % 1)) * (_leapt < Leaps ? 0.5f : 0));
        Transform.Place(ground + Vector3.UnitY * (hop * LeapHeight), Rotations.Looking(_flight) * nose);
    }

    private void Turn(string part, Quaternion rotation)
    {
        var node = _look.Model.File.FindNode(part);
        _look.SetNodePose(node, Matrix4x4.CreateFromQuaternion(rotation) * _look.Model.RestPose(node));
    }
}
