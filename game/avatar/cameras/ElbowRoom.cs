using System.Numerics;
using Engine.Physics;
using Game.Foundation;

namespace Game.Avatar;

/// <summary>
/// Keeps a camera that follows somebody out of cars and market stalls. They may pass between the two, but where
/// the eye would be inside one, or soon will be, it glides closer to whom it follows; and so it does when one stays
/// in the picture.
/// </summary>
public sealed class ElbowRoom
{
    /// <summary>Large enough that the camera begins to give way before a bus arrives.</summary>
    private const float Wide = 1.1f, Narrow = 0.35f;
    private const float Closest = 1.6f, Step = 0.4f;
    private const float PaceIn = 9, PaceOut = 2.5f;
    private const float Slim = 0.9f;
    /// <summary>Seconds for which he may be hidden.</summary>
    private const float Patience = 0.5f;

    private static readonly LayerMask Cars = LayerMask.Of(GameLayers.Vehicle);
    private static readonly LayerMask Bulky = LayerMask.Of(GameLayers.Vehicle, GameLayers.Prop);
    private static readonly List<Collider> Found = [];

    /// <summary>Metres that the camera stays nearer than it would like to.</summary>
    private float _given;
    private float _hidden;

    public void Reset() => (_given, _hidden) = (0, 0);

    /// <summary>How far from a point the eye may be, of a distance that walls allow.</summary>
    /// <param name="own">The car that is followed.</param>
    public float Limit(Vector3 from, Vector3 way, float distance, float time, Rigidbody? own = null)
    {
        var looking = new Looking(Bulky, Ignore: own);
        var room = LastFree(from, way, distance, Wide, looking) ?? LastFree(from, way, distance, Narrow, looking) ?? MathF.Min(distance, Closest);
        var isHidden = PhysicsWorld.Raycast(from, way, distance, out var between, new Looking(Cars, Ignore: own));
        _hidden = Math.Clamp(_hidden + (isHidden ? time : -time), 0, 2 * Patience);
        var least = Closest;
        if (isHidden && _hidden > Patience) room = least = MathF.Min(room, MathF.Max(0.3f, between.Distance - Narrow));
        var wanted = distance - room;
        _given += (wanted - _given) * (1 - MathF.Exp(-(wanted > _given ? PaceIn : PaceOut) * time));
        return MathF.Max(MathF.Min(distance, least), distance - _given);
    }

    private static float? LastFree(Vector3 from, Vector3 way, float distance, float radius, Looking looking)
    {
        for (var at = distance; at >= Closest; at -= Step)
            if (IsFree(from + way * at, radius, looking)) return at;
        return null;
    }

    private static bool IsFree(Vector3 eye, float radius, Looking looking)
    {
        Found.Clear();
        PhysicsWorld.OverlapSphere(eye, radius, Found, looking);
        foreach (var thing in Found)
        {
            // Posts and palms may stand in the picture.
            if (thing.Object.Layer == GameLayers.Prop && (thing is BoxesCollider || MathF.Min(thing.Bounds.Size.X, thing.Bounds.Size.Z) < Slim)) continue;
            return false;
        }
        return true;
    }
}
