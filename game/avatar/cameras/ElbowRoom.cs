using System.Numerics;
using Engine.Physics;
using Game.Foundation;

namespace Game.Avatar;

/// <summary>
/// Keeps a camera that follows somebody out of cars and market stalls. They may pass between the two, but where
/// the eye would be inside one, or soon will be, it glides closer to whom it follows.
/// </summary>
public sealed class ElbowRoom
{
    /// <summary>Large enough that the camera begins to give way before a bus arrives.</summary>
    private const float Wide = 1.1f, Narrow = 0.35f;
    private const float Closest = 1.6f, Step = 0.4f;
    private const float PaceIn = 9, PaceOut = 2.5f;
    private const float Slim = 0.9f;

    private static readonly LayerMask Bulky = LayerMask.Of(GameLayers.Vehicle, GameLayers.Prop);
    private static readonly List<Collider> Found = [];

    /// <summary>Metres that the camera stays nearer than it would like to.</summary>
    private float _given;

    public void Reset() => _given = 0;

    /// <summary>How far from a point the eye may be, of a distance that walls allow.</summary>
    /// <param name="own">The car that is followed.</param>
    public float Limit(Vector3 from, Vector3 way, float distance, float time, Rigidbody? own = null)
    {
        var looking = new Looking(Bulky, Ignore: own);
        var room = LastFree(from, way, distance, Wide, looking) ?? LastFree(from, way, distance, Narrow, looking) ?? MathF.Min(distance, Closest);
        var wanted = distance - room;
        _given += (wanted - _given) * (1 - MathF.Exp(-(wanted > _given ? PaceIn : PaceOut) * time));
        return MathF.Max(MathF.Min(distance, Closest), distance - _given);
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
