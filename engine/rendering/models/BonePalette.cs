namespace Engine.Rendering;

/// <summary>The bent skeleton of one figure: each matrix takes a vertex from the bind pose to the model's space.</summary>
public sealed class BonePalette(int count)
{
    public Matrix4x4[] Bones { get; } = CreateIdentity(count);

    internal int FirstRow { get; set; }
    internal long DrawnIn { get; set; } = -1;

    private static Matrix4x4[] CreateIdentity(int count)
    {
        var bones = new Matrix4x4[count];
        Array.Fill(bones, Matrix4x4.Identity);
        return bones;
    }
}
