using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering.Gl;

/// <summary>A mesh as graphics memory takes it: 20 bytes a vertex, 28 when skinned. May be packed on any thread.</summary>
internal sealed class PackedMesh(MeshData mesh)
{
    public PackedVertex[] Vertices { get; } = PackVertices(mesh);
    public PackedInfluence[]? Influences { get; } = mesh is { Joints: not null, Weights: not null } ? PackInfluences(mesh) : null;
    public int[] Indices { get; } = mesh.Indices;

    private static PackedVertex[] PackVertices(MeshData mesh)
    {
        var packed = new PackedVertex[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            var n = mesh.Normals[i] * 127;
            var c = Vector4.Clamp(mesh.Colours[i], Vector4.Zero, Vector4.One);
            // The square root gives dark colours the steps that the eye asks for.
            packed[i] = new PackedVertex(mesh.Positions[i], (sbyte)MathF.Round(n.X), (sbyte)MathF.Round(n.Y), (sbyte)MathF.Round(n.Z), 0,
                Step(MathF.Sqrt(c.X)), Step(MathF.Sqrt(c.Y)), Step(MathF.Sqrt(c.Z)), Step(c.W));
        }
        return packed;
    }

    private static PackedInfluence[] PackInfluences(MeshData mesh)
    {
        var packed = new PackedInfluence[mesh.Positions.Length];
        for (var i = 0; i < packed.Length; i++)
        {
            var w = mesh.Weights![i];
            w /= Math.Max(w.X + w.Y + w.Z + w.W, 1e-6f);
            var (b, c, d) = (Step(w.Y), Step(w.Z), Step(w.W));
            // The first weight takes the rounding, so that the sum is whole and nothing shrinks.
            packed[i] = new PackedInfluence(mesh.Joints![i], (byte)Math.Max(0, 255 - b - c - d), b, c, d);
        }
        return packed;
    }

    private static byte Step(float value) => (byte)MathF.Round(value * 255);
}

[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct PackedVertex(
    Vector3 Position, sbyte NormalX, sbyte NormalY, sbyte NormalZ, sbyte Unused, byte Red, byte Green, byte Blue, byte Alpha);

[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct PackedInfluence(Joints4 Joints, byte A, byte B, byte C, byte D);
