namespace Engine.Rendering;

/// <summary>Triangles of one material. Colours are linear light; their alpha is what the material makes of it.</summary>
/// <remarks>Joints and Weights are there for skinned meshes only: four influences a vertex.</remarks>
public sealed record MeshData(string Material, Vector3[] Positions, Vector3[] Normals, VertexColour[] Colours, int[] Indices)
{
    public Joints4[]? Joints { get; init; }
    public Vector4[]? Weights { get; init; }

    public int TriangleCount => Indices.Length / 3;
}

public readonly record struct Joints4(byte A, byte B, byte C, byte D);
