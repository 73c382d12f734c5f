using Engine.Physics;
using Engine.Rendering;

namespace Game.City;

/// <summary>What the player sees at this moment: things come and go only where he does not.</summary>
public static class Sight
{
    /// <summary>A little more than any window shows, so that a quick turn finds nothing half there.</summary>
    private const float Wideness = 2.2f;

    public static bool Sees(Vector3 middle, float radius)
    {
        var view = Cameras.View;
        var away = middle - view.Position;
        var depth = Vector3.Dot(away, view.Forward);
        if (depth < -radius) return false;
        var half = MathF.Tan(view.FieldOfView / 2) * MathF.Max(depth, 0);
        if (MathF.Abs(Vector3.Dot(away, view.Right)) > half * Wideness + radius * 2) return false;
        if (MathF.Abs(Vector3.Dot(away, view.Up)) > half * 1.2f + radius * 2) return false;
        // Behind a corner only if no end of it sticks out.
        var aside = view.Right * radius;
        return !PhysicsWorld.Blocked(view.Position, middle + Vector3.UnitY * radius, GameLayers.Solid)
            || !PhysicsWorld.Blocked(view.Position, middle + aside, GameLayers.Solid)
            || !PhysicsWorld.Blocked(view.Position, middle - aside, GameLayers.Solid);
    }
}
