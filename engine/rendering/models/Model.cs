namespace Engine.Rendering;

/// <summary>A model ready to be shown any number of times. Its triangles reach graphics memory when first drawn.</summary>
public sealed class Model
{
    private readonly Dictionary<string, ModelPiece[]> _layouts = [];
    private readonly Matrix4x4[] _restPoses;

    public Model(ModelFile file)
    {
        File = file;
        _restPoses = file.RestPoses();
        Bounds = Measure();
    }

    public ModelFile File { get; }
    public Bounds Bounds { get; }

    /// <summary>The pose of a node in the model's space, as it rests.</summary>
    public Matrix4x4 RestPose(int node) => _restPoses[node];

    /// <summary>A model drawn by hand for far views, if there is one.</summary>
    public Model? Far { get; init; }

    /// <summary>A model of each thing in it: three barrels only stand together.</summary>
    public Model[] Things => field ??= [.. File.Nodes.Where(static node => node is { Parent: < 0, Mesh: >= 0 }).Select(node => new Model(File with { Nodes = [node] }))];

    internal ModelPiece[] Whole => field ??= Split([]);

    /// <summary>
    /// As few meshes as possible while the given nodes (in rising order) can move: everything that rests is joined by material.
    /// </summary>
    internal ModelPiece[] Split(ReadOnlySpan<int> movingNodes)
    {
        var key = string.Join(',', movingNodes.ToArray());
        if (_layouts.TryGetValue(key, out var known))
            return known;

        var moving = movingNodes.ToArray();
        var mover = new int[File.Nodes.Length]; // the nearest moving node above, or -1
        var groups = new Dictionary<(int Mover, string Material, bool Skinned), List<(MeshData Part, Matrix4x4 Pose)>>();
        for (var i = 0; i < File.Nodes.Length; i++)
        {
            var node = File.Nodes[i];
            mover[i] = Array.IndexOf(moving, i) >= 0 ? i : node.Parent < 0 ? -1 : mover[node.Parent];
            if (node.Mesh < 0)
                continue;
            var pose = _restPoses[i];
            if (mover[i] >= 0 && Matrix4x4.Invert(_restPoses[mover[i]], out var back))
                pose *= back;
            foreach (var part in File.Meshes[node.Mesh].Parts)
            {
                var skinned = part.Joints is not null; // skinned triangles are placed by their bones alone
                var group = (skinned ? -1 : mover[i], part.Material, skinned);
                if (!groups.TryGetValue(group, out var parts))
                    groups[group] = parts = [];
                parts.Add((part, skinned ? Matrix4x4.Identity : pose));
            }
        }
        return _layouts[key] = [.. groups.Select(group => new ModelPiece(group.Key.Mover, group.Value))];
    }

    /// <summary>Whether something of it is seen from one point, in its own space, before the other.</summary>
    internal bool Hides(Vector3 from, Vector3 to)
    {
        if (!Bounds.Meets(from, to))
            return false;
        for (var i = 0; i < File.Nodes.Length; i++)
        {
            if (File.Nodes[i].Mesh < 0 || !Matrix4x4.Invert(_restPoses[i], out var toNode))
                continue;
            var (eye, end) = (Vector3.Transform(from, toNode), Vector3.Transform(to, toNode));
            foreach (var part in File.Meshes[File.Nodes[i].Mesh].Parts)
            {
                var surface = Material.Named(part.Material).Surface;
                // Leaves and cloth are seen from both sides.
                if (surface is not (Surface.Glass or Surface.Water) && (part.Hides(eye, end) || surface == Surface.Foliage && part.Hides(end, eye)))
                    return true;
            }
        }
        return false;
    }

    private Bounds Measure()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < File.Nodes.Length; i++)
        {
            if (File.Nodes[i].Mesh < 0)
                continue;
            foreach (var part in File.Meshes[File.Nodes[i].Mesh].Parts)
            {
                var pose = part.Joints is null ? _restPoses[i] : Matrix4x4.Identity;
                foreach (var position in part.Positions)
                {
                    var point = Vector3.Transform(position, pose);
                    (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
                }
            }
        }
        return low.X > high.X ? default : new Bounds(low, high);
    }
}
