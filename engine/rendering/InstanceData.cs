using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>What the shaders get for each copy of a mesh.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct InstanceData
{
    public const uint FirstAttribute = 5, AttributeCount = 5;

    public Vector4 PoseX, PoseY, PoseZ;
    /// <summary>Linear colour that multiplies the mesh's own; w is opacity.</summary>
    public Vector4 Tint;
    /// <summary>x glow or heat, y first bone, z flash to white, w gloss.</summary>
    public Vector4 Effect;

    public static readonly InstanceData Plain = At(Matrix4x4.Identity);

    public static InstanceData At(in Matrix4x4 pose) => new() { Pose = pose, Tint = Vector4.One };

    public Matrix4x4 Pose
    {
        set
        {
            PoseX = new Vector4(value.M11, value.M21, value.M31, value.M41);
            PoseY = new Vector4(value.M12, value.M22, value.M32, value.M42);
            PoseZ = new Vector4(value.M13, value.M23, value.M33, value.M43);
        }
    }
}
