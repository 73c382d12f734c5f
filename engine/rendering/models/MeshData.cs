namespace Engine.Rendering;

/// <summary>Triangles of one material. Colours are linear light; their alpha is what the material makes of it.</summary>
/// <remarks>Joints and Weights are there for skinned meshes only: four influences a vertex.</remarks>
public sealed record MeshData(string Material, Vector3[] Positions, Vector3[] Normals, VertexColour[] Colours, int[] Indices)
{
    public Joints4[]? Joints { get; init; }
    public Vector4[]? Weights { get; init; }

    public int TriangleCount => Indices.Length / 3;

    /// <summary>Whether one of its triangles is seen from one point before the other. What turns its back is not drawn.</summary>
    internal bool Hides(Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (var i = 0; i < Indices.Length; i += 3)
        {
            var corner = Positions[Indices[i]];
            var (one, other, start) = (Positions[Indices[i + 1]] - corner, Positions[Indices[i + 2]] - corner, from - corner);
            var across = Vector3.Cross(way, other);
            var facing = Vector3.Dot(one, across);
            if (facing < 1e-6f) continue;
            var along = Vector3.Dot(start, across);
            if (along < 0 || along > facing) continue;
            var over = Vector3.Cross(start, one);
            var aside = Vector3.Dot(way, over);
            if (aside < 0 || along + aside > facing) continue;
            var distance = Vector3.Dot(other, over);
            if (distance > 0 && distance < facing) return true;
        }
        return false;
    }
}

public readonly record struct Joints4(byte A, byte B, byte C, byte D);
