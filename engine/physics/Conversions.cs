/*
 * Reinterprets vectors and quaternions bit for bit between System.Numerics and Jitter, without
 * arithmetic. Both sides must keep the same fields in the same order and precision, since BitCast
 * throws if the sizes differ.
 */
using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>The physics package has its own vector types, laid out like ours.</summary>
internal static class Conversions
{
    public static JVector ToJitter(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);
    public static JQuaternion ToJitter(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q);
    public static Vector3 ToNumerics(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);
    public static Quaternion ToNumerics(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);

    public static JMatrix ToJitterRotation(this Quaternion q) => JMatrix.CreateFromQuaternion(q.ToJitter());
}
