using Engine.Physics;
using Engine.Rendering;

namespace Game.City;

/// <summary>Finds what somebody means who cannot point at it: with a thumb on glass or on a stick one only looks about there.</summary>
public static class SlingshotTargetSelector
{
    private const float TooNear = 1.5f, Near = 3, AheadWhenNear = 0.2f, EyeHeight = 1.4f;
    /// <summary>Of the way from the middle of the picture to its edge.</summary>
    private const float Coverage = 0.55f;
    /// <summary>A person who runs about is more likely meant than a flower pot beside him.</summary>
    private const float AliveIsNearer = 0.5f;

    private static readonly List<Collider> Found = [];

    public static Collider? FindTarget(Transform hero, in CameraView view, float range)
    {
        PhysicsWorld.OverlapSphere(hero.Position, range, Found, GameLayers.AllButPlayer);
        var (best, nearest) = ((Collider?)null, float.PositiveInfinity);
        foreach (var collider in Found)
        {
            if (!IsTarget(collider.Object, out var isAlive)) continue;
            var middle = collider.Bounds.Centre;
            var way = (middle - hero.Position) with { Y = 0 };
            var distance = way.Length();
            if (distance < TooNear || distance < Near && Vector3.Dot(way / distance, hero.Forward) < AheadWhenNear) continue;
            var seen = view.WorldToScreen(middle, new(2, 2));
            var offCentre = new Vector2(seen.X - 1, seen.Y - 1);
            if (seen.Z < 0 || MathF.Abs(offCentre.X) > Coverage || MathF.Abs(offCentre.Y) > Coverage) continue;
            // What is far off has to be right in the middle.
            var away = (offCentre.Length() + distance / range * 0.4f) * (isAlive ? AliveIsNearer : 1);
            if (away >= nearest || IsHidden(hero.Position + Vector3.UnitY * EyeHeight, collider)) continue;
            (best, nearest) = (collider, away);
        }
        return best;
    }

    private static bool IsTarget(SceneObject thing, out bool isAlive)
    {
        isAlive = thing.GetInParents<ISlingshotTarget>() is not null;
        return isAlive || thing.GetInParents<DestructibleEntityController>()?.IsHit() == false || thing.GetInParents<BreakableGlass>() is not null;
    }

    private static bool IsHidden(Vector3 eye, Collider target)
    {
        var way = target.Bounds.Centre - eye;
        return PhysicsWorld.Raycast(eye, Vector3.Normalize(way), way.Length(), out var hit, GameLayers.AllButPlayer) && hit.Object != target.Object;
    }
}
