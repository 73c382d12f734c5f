/*
 * Hangs a ring of rays under an object and, late in each frame, moves it to the far side of that
 * object as seen from the camera, so it stays behind from wherever the player looks.
 */
using Engine.Rendering;

namespace Game.Missions;

/// <summary>Rays that turn behind something precious, always with their face to the player.</summary>
public sealed class GoldenShine : Component
{
    private const float Height = 1.2f, Distance = 0.7f, Size = 1.5f, Turning = 0.5f;

    public static void Behind(SceneObject thing)
    {
        var shine = new SceneObject("Shine", thing);
        shine.Transform.LocalScale = new Vector3(Size);
        shine.Add(new ModelRenderer("goods/shine_ring")).Look.CastsShadow = false;
        shine.Add<GoldenShine>();
    }

    protected override void OnLateFrame()
    {
        // Needs a parent, which Behind provides by creating the shine under the thing.
        var centre = Transform.Parent!.Position + Vector3.UnitY * Height;
        var away = Vector3.Normalize(centre - Cameras.View.Position);
        Transform.Position = centre + away * Distance;
        // Taking the remainder before the cast keeps the angle below 1800 radians (3600 × 0.5),
        // where a float still resolves small steps.
        Transform.Rotation = Rotations.Looking(away) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)(Clock.Now % 3600) * Turning);
    }
}
