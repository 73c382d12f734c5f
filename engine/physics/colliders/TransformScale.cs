/*
 * Measures the scale along each axis as the length of that row of the world matrix, so a mirrored
 * axis comes out positive.
 */
namespace Engine.Physics;

internal static class TransformScale
{
    public static Vector3 WorldScale(this Transform transform)
    {
        var m = transform.WorldMatrix;
        return new(new Vector3(m.M11, m.M12, m.M13).Length(), new Vector3(m.M21, m.M22, m.M23).Length(), new Vector3(m.M31, m.M32, m.M33).Length());
    }
}
