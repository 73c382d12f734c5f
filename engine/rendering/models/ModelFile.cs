using System.Text.Json;

namespace Engine.Rendering;

/// <summary>A model as it was drawn: a tree of nodes, meshes split by material, skins and clips, all plain data.</summary>
/// <remarks>Nodes are ordered so that a parent always comes before its children: one pass in order gives world poses.</remarks>
public sealed record ModelFile(string Name, ModelNode[] Nodes, ModelMesh[] Meshes, ModelSkin[] Skins, ModelClip[] Clips)
{
    /// <summary>Reads a .glb file. Throws <see cref="ModelFormatException"/>, in plain words, when it cannot be used.</summary>
    public static ModelFile Read(string path)
    {
        byte[] bytes;
        try
        {
            bytes = File.ReadAllBytes(path);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw new ModelFormatException($"The model {path} cannot be read: {problem.Message}", problem);
        }
        return Parse(Path.GetFileNameWithoutExtension(path), bytes);
    }

    public static ModelFile Parse(string name, byte[] bytes) => new GlbReader(name, bytes).Read();

    /// <summary>The index of the node with this name, or -1.</summary>
    public int FindNode(string name)
    {
        for (var i = 0; i < Nodes.Length; i++)
            if (Nodes[i].Name == name)
                return i;
        return -1;
    }

    public ModelClip? FindClip(string name) => Array.Find(Clips, clip => clip.Name == name);

    /// <summary>Poses of all nodes in the model's space, as they rest.</summary>
    public Matrix4x4[] RestPoses()
    {
        var poses = new Matrix4x4[Nodes.Length];
        for (var i = 0; i < Nodes.Length; i++)
            poses[i] = Nodes[i].Parent < 0 ? Nodes[i].Local : Nodes[i].Local * poses[Nodes[i].Parent];
        return poses;
    }
}

/// <summary>Parent, Mesh and Skin are indices, -1 for none. Extras holds the custom properties set by the artist.</summary>
public sealed record ModelNode(
    string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, int Mesh, int Skin, JsonElement? Extras)
{
    public Matrix4x4 Local =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}

public sealed record ModelMesh(string Name, MeshData[] Parts);

/// <summary>The joints are node indices; a bone's matrix is InverseBinds[i] * pose of node Joints[i].</summary>
public sealed record ModelSkin(string Name, int[] Joints, Matrix4x4[] InverseBinds);

public sealed record ModelClip(string Name, float Duration, ModelTrack[] Tracks);

public enum TrackTarget { Position, Rotation, Scale }

/// <summary>Keys of one property of one node. A rotation's value is a quaternion (x, y, z, w); others leave w at 0.</summary>
public sealed record ModelTrack(int Node, TrackTarget Target, bool Stepped, float[] Times, Vector4[] Values);

public sealed class ModelFormatException(string message, Exception? inner = null) : Exception(message, inner);
