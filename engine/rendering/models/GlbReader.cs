/*
 * Reads a model from bytes in memory and reports damaged input as a ModelFormatException naming
 * the model. SplitChunks must run first, since the later steps look things up in the JSON root and
 * the binary buffer it stores. ReadNodes comes next, because skins and clips translate the file's
 * node numbers through the table it fills. Meshes, skins and clips name their numbers by accessor,
 * and Floats turns an accessor into a packed array that the other helpers reshape.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Engine.Rendering;

/// <summary>Turns the bytes of a binary glTF 2.0 file into a <see cref="ModelFile"/>.</summary>
internal sealed class GlbReader(string name, byte[] bytes)
{
    private const uint Magic = 0x46546C67, JsonChunk = 0x4E4F534A, BinaryChunk = 0x004E4942;

    private JsonElement _root;
    /// <summary>
    /// A window onto the given array, not a copy. It stays empty if there is no binary chunk, and
    /// reading an element from it then throws.
    /// </summary>
    private ReadOnlyMemory<byte> _buffer;
    /// <summary>Where each node of the file has gone in the parent-first order.</summary>
    private int[] _placeOfNode = [];

    public ModelFile Read()
    {
        try
        {
            SplitChunks();
            var nodes = ReadNodes();
            // The spreads run the lazy queries here, inside the try, so a fault deep in a mesh or
            // clip still reaches the catch below.
            return new ModelFile(name, nodes,
                [.. List(_root, "meshes").Select(ReadMesh)],
                [.. List(_root, "skins").Select(ReadSkin)],
                [.. List(_root, "animations").Select(ReadClip)]);
        }
        catch (Exception problem) when (problem is JsonException or KeyNotFoundException or InvalidOperationException
                                            or ArgumentException or IndexOutOfRangeException or FormatException or OverflowException)
        {
            throw new ModelFormatException($"The model {name} is damaged: {problem.Message}", problem);
        }
    }

    private ModelFormatException Unusable(string why) => new($"The model {name} cannot be used: {why}");

    private void SplitChunks()
    {
        // Twenty bytes are the 12-byte file header and the 8-byte header of a first chunk; testing
        // the length first lets Word(0) read without running over the end.
        if (bytes.Length < 20 || Word(0) != Magic)
            throw Unusable("it is not a .glb file");
        // The third word is the length the file claims for itself. Extra bytes at the end are
        // tolerated, missing ones are not.
        if (Word(8) > bytes.Length)
            throw Unusable("it is cut short");
        for (var at = 12; at + 8 <= bytes.Length;)
        {
            // A length beyond the int range throws OverflowException, and one beyond the array
            // makes AsMemory throw; Read reports both as damage.
            var length = checked((int)Word(at));
            var body = bytes.AsMemory(at + 8, length);
            if (Word(at + 4) == JsonChunk)
                _root = JsonDocument.Parse(body).RootElement;
            else if (Word(at + 4) == BinaryChunk)
                _buffer = body;
            // Eight header bytes and the body: a chunk at 12 with 100 bytes puts the next at 120.
            // Even an empty chunk moves on by 8, so the loop ends.
            at += 8 + length;
        }
        // Without a JSON chunk the root is still a default element of kind Undefined, so this
        // catches that as well as a root that is not an object.
        if (_root.ValueKind != JsonValueKind.Object)
            throw Unusable("it has no description of its content");
    }

    private uint Word(int at) => BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(at));

    private ModelNode[] ReadNodes()
    {
        var source = List(_root, "nodes").ToArray();
        var parents = new int[source.Length];
        Array.Fill(parents, -1);
        for (var i = 0; i < source.Length; i++)
            foreach (var child in List(source[i], "children"))
                parents[child.GetInt32()] = i;

        // Depth first from the roots, so a parent precedes its children. Model.Split depends on
        // this: it walks the nodes once and reads the entry of the parent, which must already be
        // filled.
        var order = new List<int>(source.Length);
        void Visit(int node)
        {
            order.Add(node);
            foreach (var child in List(source[node], "children"))
                Visit(child.GetInt32());
        }
        for (var i = 0; i < source.Length; i++)
            if (parents[i] < 0)
                Visit(i);
        // Two nodes that name each other as children both have a parent, so neither is visited as
        // a root and the count falls short. A node listed under two parents is visited twice and
        // makes the count too high.
        if (order.Count != source.Length)
            throw Unusable("its nodes form a ring");

        // If node 1 is the parent of node 0, the order is 1, 0 and this table becomes [1, 0]; node
        // 0 then gets parent 0, the new place of node 1.
        _placeOfNode = new int[source.Length];
        for (var place = 0; place < order.Count; place++)
            _placeOfNode[order[place]] = place;
        return [.. order.Select(index => ReadNode(source[index], parents[index] < 0 ? -1 : _placeOfNode[parents[index]]))];
    }

    private static ModelNode ReadNode(JsonElement node, int parent)
    {
        // The fallbacks together make the identity pose: no shift, no turn (w is 1), size 1.
        var position = Numbers(node, "translation", 0, 0, 0);
        var rotation = Numbers(node, "rotation", 0, 0, 0, 1);
        var scale = Numbers(node, "scale", 1, 1, 1);
        var place = new Vector3(position);
        var turn = new Quaternion(rotation[0], rotation[1], rotation[2], rotation[3]);
        var size = new Vector3(scale);
        if (node.TryGetProperty("matrix", out _))
            Matrix4x4.Decompose(ToMatrix(Numbers(node, "matrix")), out size, out turn, out place);
        // Mesh and skin are -1 where the node has none. The extras are cloned so that they stand
        // apart from the parsed document.
        return new ModelNode(Text(node, "name"), parent, place, turn, size, Index(node, "mesh"), Index(node, "skin"),
            node.TryGetProperty("extras", out var extras) ? extras.Clone() : null);
    }

    private ModelMesh ReadMesh(JsonElement mesh) =>
        new(Text(mesh, "name"), [.. List(mesh, "primitives").Where(IsTriangles).Select(ReadPart)]);

    /// <summary>
    /// A missing mode gives -1 and means triangles, as 4 does. Lines, points, strips and fans are
    /// dropped without an error.
    /// </summary>
    private static bool IsTriangles(JsonElement primitive) => Index(primitive, "mode") is -1 or 4;

    private MeshData ReadPart(JsonElement primitive)
    {
        var attributes = primitive.GetProperty("attributes");
        var positions = Vectors3(attributes.GetProperty("POSITION").GetInt32());
        var count = positions.Length;
        var indexAccessor = Index(primitive, "indices");
        var indices = indexAccessor < 0 ? [.. Enumerable.Range(0, count)] : Integers(indexAccessor);
        // This must come before FlatNormals, which uses the indices on the positions unchecked.
        if (indices.Any(index => index < 0 || index >= count))
            throw Unusable("a triangle points outside its mesh");

        var normals = Index(attributes, "NORMAL") is >= 0 and var n ? Vectors3(n) : FlatNormals(positions, indices);
        // Colours of three numbers get alpha 1. White is the neutral choice where colours are
        // multiplied, as MeshJoiner does with its tint.
        VertexColour[] colours = Index(attributes, "COLOR_0") is >= 0 and var c ? [.. Vectors4(c, 1)] : White(count);
        if (normals.Length != count || colours.Length != count)
            throw Unusable("its vertex lists differ in length");
        var material = Index(primitive, "material");
        return new MeshData(MaterialName(material), positions, normals, colours, indices)
        {
            Joints = Index(attributes, "JOINTS_0") is >= 0 and var j ? JointSets(j) : null,
            Weights = Index(attributes, "WEIGHTS_0") is >= 0 and var w ? Vectors4(w, 0) : null,
        };
    }

    private string MaterialName(int index)
    {
        if (index < 0)
            return "solid";
        // Scenes put together from several files number their copies: "glass.001" is still glass.
        var text = Text(_root.GetProperty("materials")[index], "name");
        // Only digits after the last dot are cut: "glass.old" stays whole, and "wall.1.001"
        // becomes "wall.1". A name that starts with its only dot is kept, so the cut never leaves
        // it empty.
        var dot = text.LastIndexOf('.');
        return dot > 0 && text.AsSpan(dot + 1).IndexOfAnyExceptInRange('0', '9') < 0 ? text[..dot] : text;
    }

    private ModelSkin ReadSkin(JsonElement skin)
    {
        // The joints keep the order of the file, because the joint numbers in the vertices count
        // along this list; only the nodes they point to are renumbered.
        int[] joints = [.. List(skin, "joints").Select(joint => _placeOfNode[joint.GetInt32()])];
        var binds = new Matrix4x4[joints.Length];
        // A skin without matrices keeps the identity for each joint, as glTF prescribes.
        Array.Fill(binds, Matrix4x4.Identity);
        if (Index(skin, "inverseBindMatrices") is >= 0 and var accessor)
        {
            var values = Floats(accessor, out _);
            for (var i = 0; i < binds.Length; i++)
                binds[i] = ToMatrix(values.AsSpan(i * 16, 16));
        }
        return new ModelSkin(Text(skin, "name"), joints, binds);
    }

    private ModelClip ReadClip(JsonElement clip)
    {
        var samplers = clip.GetProperty("samplers");
        var tracks = new List<ModelTrack>();
        foreach (var channel in List(clip, "channels"))
        {
            var target = channel.GetProperty("target");
            TrackTarget? property = Text(target, "path") switch
            {
                "translation" => TrackTarget.Position,
                "rotation" => TrackTarget.Rotation,
                "scale" => TrackTarget.Scale,
                _ => null,
            };
            // Channels for other properties, such as morph weights, and those without a node are
            // passed over.
            if (property is null || Index(target, "node") is not (>= 0 and var node))
                continue;
            var sampler = samplers[channel.GetProperty("sampler").GetInt32()];
            var times = Floats(sampler.GetProperty("input").GetInt32(), out _);
            // Positions and scales have three numbers and get 0 as the fourth; rotations fill all
            // four.
            var values = Vectors4(sampler.GetProperty("output").GetInt32(), 0);
            var way = Text(sampler, "interpolation");
            // A cubic key is stored as in-tangent, value, out-tangent, so two keys give six
            // entries, of which 1 and 4 are kept. This has to precede the length check, which
            // expects one value per time.
            if (way == "CUBICSPLINE")
                values = [.. values.Where((_, i) => i % 3 == 1)]; // keys alone: tangents add little at 30 keys a second
            if (times.Length == 0 || times.Length != values.Length)
                throw Unusable($"its clip {Text(clip, "name")} has times without values");
            tracks.Add(new ModelTrack(_placeOfNode[node], property.Value, way == "STEP", times, values));
        }
        // The clip lasts until the latest final key of its tracks. The check above guarantees each
        // track a last time, and Max would throw on an empty list.
        return new ModelClip(Text(clip, "name"), tracks.Count == 0 ? 0 : tracks.Max(track => track.Times[^1]), [.. tracks]);
    }

    private Vector3[] Vectors3(int accessor)
    {
        var values = Floats(accessor, out var width);
        if (width != 3)
            throw Unusable("it has positions that are not in space");
        // The cast reads three neighbouring floats as one vector, which is why another width is
        // refused first.
        return MemoryMarshal.Cast<float, Vector3>(values).ToArray();
    }

    private Vector4[] Vectors4(int accessor, float last)
    {
        var values = Floats(accessor, out var width);
        var vectors = new Vector4[values.Length / width];
        for (var i = 0; i < vectors.Length; i++)
        {
            var value = values.AsSpan(i * width, width);
            // Lists of one or two numbers fail at value[2], and Read reports that as damage.
            vectors[i] = new Vector4(value[0], value[1], value[2], width > 3 ? value[3] : last);
        }
        return vectors;
    }

    private Joints4[] JointSets(int accessor)
    {
        var values = Integers(accessor);
        var sets = new Joints4[values.Length / 4];
        // Four numbers make one vertex's set. A joint number above 255 does not fit a byte and
        // throws instead of wrapping round to another bone.
        for (var i = 0; i < sets.Length; i++)
            sets[i] = checked(new Joints4((byte)values[i * 4], (byte)values[i * 4 + 1], (byte)values[i * 4 + 2], (byte)values[i * 4 + 3]));
        return sets;
    }

    private int[] Integers(int accessor)
    {
        var floats = Floats(accessor, out _); // exact up to 16 million, far above any mesh of ours
        return Array.ConvertAll(floats, value => (int)value);
    }

    /// <summary>
    /// Decodes an accessor into count * width floats without gaps, whatever the number type or
    /// spacing in the buffer. Reads past the end of the buffer throw.
    /// </summary>
    private float[] Floats(int accessorIndex, out int width)
    {
        var accessor = _root.GetProperty("accessors")[accessorIndex];
        if (accessor.TryGetProperty("sparse", out _))
            throw Unusable("it uses sparse lists");
        var count = accessor.GetProperty("count").GetInt32();
        width = Text(accessor, "type") switch { "SCALAR" => 1, "VEC2" => 2, "VEC3" => 3, "VEC4" => 4, "MAT4" => 16, var other => throw Unusable($"it has lists of {other}") };
        var kind = accessor.GetProperty("componentType").GetInt32();
        var size = kind switch { 5120 or 5121 => 1, 5122 or 5123 => 2, 5125 or 5126 => 4, _ => throw Unusable($"it has numbers of the unknown kind {kind}") };
        var normalized = accessor.TryGetProperty("normalized", out var flag) && flag.GetBoolean();
        var values = new float[count * width];
        // glTF lets an accessor omit its view, which means all zeros, just what the new array
        // holds.
        if (Index(accessor, "bufferView") is not (>= 0 and var viewIndex))
            return values;

        var view = _root.GetProperty("bufferViews")[viewIndex];
        // Index gives -1 for a missing offset; Max turns that into 0.
        var start = Math.Max(0, Index(view, "byteOffset")) + Math.Max(0, Index(accessor, "byteOffset"));
        // Without a stride the elements are packed: three floats take 12 bytes. Interleaved
        // vertices give a larger step.
        var stride = Index(view, "byteStride") is > 0 and var given ? given : size * width;
        var data = _buffer.Span;
        for (var i = 0; i < count; i++)
            for (var c = 0; c < width; c++)
            {
                // With start 100, stride 32 and 4-byte numbers, component 1 of element 2 lies at
                // 100 + 64 + 4 = 168.
                var at = data[(start + i * stride + c * size)..];
                // Normalized integers are scaled to 0..1, or to -1..1 if signed. The signed range
                // has one extra negative step: -128 / 127 is about -1.008, hence the clamp.
                values[i * width + c] = kind switch
                {
                    5120 => normalized ? Math.Max(-1, (sbyte)at[0] / 127f) : (sbyte)at[0],
                    5121 => normalized ? at[0] / 255f : at[0],
                    5122 => BinaryPrimitives.ReadInt16LittleEndian(at) is var s && normalized ? Math.Max(-1, s / 32767f) : s,
                    5123 => BinaryPrimitives.ReadUInt16LittleEndian(at) is var u && normalized ? u / 65535f : u,
                    5125 => BinaryPrimitives.ReadUInt32LittleEndian(at),
                    _ => BinaryPrimitives.ReadSingleLittleEndian(at),
                };
            }
        return values;
    }

    private static Vector3[] FlatNormals(Vector3[] positions, int[] indices)
    {
        var normals = new Vector3[positions.Length];
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            // The cross product is as long as twice the triangle's area, so larger triangles count
            // for more at a shared vertex. Vertices that belong to one triangle only come out
            // flat.
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        // Vertices without a triangle, or with only degenerate ones, have a zero sum; normalizing
        // that would give NaN, so they point up.
        return Array.ConvertAll(normals, normal => normal.LengthSquared() > 0 ? Vector3.Normalize(normal) : Vector3.UnitY);
    }

    private static VertexColour[] White(int count)
    {
        var colours = new VertexColour[count];
        Array.Fill(colours, Vector4.One);
        return colours;
    }

    /// <summary>
    /// A missing property reads as an empty list, so optional parts of the file need no checks by
    /// the callers.
    /// </summary>
    private static IEnumerable<JsonElement> List(JsonElement owner, string property) =>
        owner.TryGetProperty(property, out var list) ? list.EnumerateArray() : [];

    private static string Text(JsonElement owner, string property) =>
        owner.TryGetProperty(property, out var text) ? text.GetString() ?? "" : "";

    /// <summary>
    /// -1 stands for a missing property, which callers test with &gt;= 0 because 0 is a valid
    /// index.
    /// </summary>
    private static int Index(JsonElement owner, string property) =>
        owner.TryGetProperty(property, out var index) ? index.GetInt32() : -1;

    private static float[] Numbers(JsonElement owner, string property, params float[] otherwise) =>
        owner.TryGetProperty(property, out var list) ? [.. list.EnumerateArray().Select(number => number.GetSingle())] : otherwise;

    // glTF stores columns and multiplies from the left; read as rows that is the matrix System.Numerics wants.
    private static Matrix4x4 ToMatrix(ReadOnlySpan<float> values) => MemoryMarshal.Read<Matrix4x4>(MemoryMarshal.AsBytes(values));
}
