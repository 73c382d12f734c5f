using Engine.Rendering;

namespace Engine.Animation;

/// <summary>The bones of a figure, parents before children, as they rest.</summary>
public sealed class Skeleton
{
    private readonly Dictionary<string, int> _byName = [];

    public Skeleton(ModelFile file)
    {
        var skin = file.Skins.FirstOrDefault() ?? throw new ArgumentException($"The model {file.Name} has no skeleton.");
        Nodes = skin.Joints;
        InverseBinds = skin.InverseBinds;
        Parents = [.. Nodes.Select(node => Array.IndexOf(Nodes, file.Nodes[node].Parent))];
        Rest = new Pose(this);
        for (var i = 0; i < Count; i++)
        {
            var node = file.Nodes[Nodes[i]];
            _byName[node.Name] = i;
            (Rest.Positions[i], Rest.Rotations[i], Rest.Scales[i]) = (node.Position, node.Rotation, node.Scale);
        }
        Rest.Resolve();
    }

    public int Count => Nodes.Length;
    public int[] Parents { get; }
    public Matrix4x4[] InverseBinds { get; }
    public Pose Rest { get; }

    /// <summary>Where each bone is among the nodes of its file.</summary>
    internal int[] Nodes { get; }

    public int Find(string bone) => _byName.TryGetValue(bone, out var index)
        ? index
        : throw new ArgumentException($"There is no bone called {bone}.");

    public bool Has(string bone) => _byName.ContainsKey(bone);

    /// <summary>1 for the named bones and all that hangs on them, 0 for the others.</summary>
    public float[] Mask(params ReadOnlySpan<string> roots)
    {
        var mask = new float[Count];
        foreach (var root in roots)
            mask[Find(root)] = 1;
        for (var i = 0; i < Count; i++)
            if (Parents[i] >= 0 && mask[Parents[i]] > 0)
                mask[i] = 1;
        return mask;
    }
}
