/*
 * Collects the mesh copies of a pass and turns them into few instanced draw calls. Add puts solid
 * copies into batches that hang on the mesh itself, while AddSeeThrough keeps copies apart, since
 * these must be ordered by distance across meshes. DrawSolid and DrawSeeThrough each sort what was
 * gathered, copy the instances into one shared buffer in that order, draw stretches of it by
 * offset and then empty their list.
 */
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Copies of one mesh that one call draws.</summary>
internal sealed class DrawBatch(GpuMesh mesh, Surface surface)
{
    private InstanceData[] _instances = new InstanceData[4];

    public GpuMesh Mesh => mesh;
    public Surface Surface => surface;
    public int Count { get; private set; }
    public float Nearest { get; private set; }
    /// <summary>Set for meshes that dissolve; copies do it together.</summary>
    public (float From, float To)? Share { get; set; }
    /// <summary>Which of the indices are drawn.</summary>
    public Range Part { get; set; } = Range.All;
    public ReadOnlySpan<InstanceData> Instances => _instances.AsSpan(0, Count);

    public void Add(in InstanceData instance, float distance)
    {
        Nearest = Count == 0 ? distance : MathF.Min(Nearest, distance);
        if (Count == _instances.Length)
            Array.Resize(ref _instances, Count * 2);
        _instances[Count++] = instance;
    }

    /// <summary>
    /// Keeps the array, so that a refilled batch need not grow it again.
    /// </summary>
    public void Clear() => (Count, Share) = (0, null);
}

/// <summary>Gathers what a pass shows, so that equal things are drawn together and see-through ones from back to front.</summary>
internal sealed unsafe class DrawList
{
    private readonly List<DrawBatch> _batches = [];
    private readonly List<(float Distance, GpuMesh Mesh, Surface Surface, InstanceData Instance)> _clear = [];
    private InstanceData[] _upload = new InstanceData[1024];
    private readonly uint _buffer;

    public DrawList()
    {
        uint id;
        GL.GenBuffers(1, &id);
        _buffer = id;
    }

    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    public void ResetCounts() => (Calls, Triangles) = (0, 0);

    public void Add(GpuMesh mesh, Surface surface, in InstanceData instance, float distance = 0, (float From, float To)? share = null, Range? part = null)
    {
        // Dissolving copies get a second row of slots: with eight surfaces, foliage is in 3 when
        // whole and in 3 + 8 = 11 when dissolving. The batch belongs to the mesh, so another list
        // must not add to it before this one has drawn: the copies would join a batch that is
        // listed here.
        var batch = mesh.Batches[(int)surface + (share is null ? 0 : (int)Surface.Count)] ??= new DrawBatch(mesh, surface);
        if (batch.Count == 0)
            _batches.Add(batch);
        // One call draws the whole batch, so the share and part given last hold for all its
        // copies.
        batch.Add(instance, distance);
        (batch.Share, batch.Part) = (share, part ?? Range.All);
    }

    public void AddSeeThrough(GpuMesh mesh, Surface surface, in InstanceData instance, float distance) =>
        _clear.Add((distance, mesh, surface, instance));

    /// <summary>Draws and forgets all solid batches, with the program chosen for each kind.</summary>
    /// <param name="hidesBacks">Whether only leaves and cloth are seen from behind, or everything.</param>
    public void DrawSolid(Func<Surface, Placement, bool, ShaderProgram> programFor, bool hidesBacks)
    {
        // Near things come first, so that what they cover is not shaded in vain.
        _batches.Sort(static (a, b) => Order(a) != Order(b) ? Order(a).CompareTo(Order(b)) : a.Nearest.CompareTo(b.Nearest));
        var total = 0;
        foreach (var batch in _batches)
            total += batch.Count;
        if (total > _upload.Length)
            _upload = new InstanceData[total * 2];
        var at = 0;
        // Order and counts must now stay as they are: the drawing loop finds each batch in the
        // buffer by adding up the same counts.
        foreach (var batch in _batches)
        {
            batch.Instances.CopyTo(_upload.AsSpan(at));
            at += batch.Count;
        }
        Upload(total);

        at = 0;
        var current = -1;
        ShaderProgram? program = null;
        foreach (var batch in _batches)
        {
            // Order holds surface, placement and dissolving, which is all that programFor is asked
            // about, so one program serves until it changes. It is never -1, so the first batch
            // always chooses one.
            if (Order(batch) != current)
            {
                current = Order(batch);
                program = programFor(batch.Surface, batch.Mesh.Placement, batch.Share is not null);
                program.Use();
                if (hidesBacks && batch.Surface == Surface.Foliage)
                    GL.Disable(GL.CullFaceTest);
                else if (hidesBacks)
                    GL.Enable(GL.CullFaceTest);
            }
            // Matches only when there is a share. It is set for each batch, as neighbours may use
            // one program with different shares.
            if (batch.Share is var (from, to))
                program!.Set("share", from, to);
            Draw(batch.Mesh, batch.Count, at, batch.Part);
            at += batch.Count;
            batch.Clear();
        }
        _batches.Clear();
        if (hidesBacks)
            GL.Enable(GL.CullFaceTest);
    }

    public void DrawSeeThrough(Func<Surface, Placement, bool, ShaderProgram> programFor)
    {
        if (_clear.Count == 0)
            return;
        _clear.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        if (_clear.Count > _upload.Length)
            _upload = new InstanceData[_clear.Count * 2];
        for (var i = 0; i < _clear.Count; i++)
            _upload[i] = _clear[i].Instance;
        Upload(_clear.Count);
        ShaderProgram? current = null;
        for (var i = 0; i < _clear.Count;)
        {
            var first = i;
            var (_, mesh, surface, _) = _clear[i];
            // Only neighbours in the sorted list are joined: A, A, B, A takes three calls, for the
            // last A must come after B.
            while (i < _clear.Count && _clear[i].Mesh == mesh && _clear[i].Surface == surface)
                i++;
            var program = programFor(surface, mesh.Placement, false);
            if (program != current)
                program.Use();
            current = program;
            Draw(mesh, i - first, first, Range.All);
        }
        _clear.Clear();
    }

    private void Draw(GpuMesh mesh, int count, int first, Range part)
    {
        GL.BindBuffer(GL.ArrayBuffer, _buffer);
        // The offset is in bytes: an instance of five Vector4 takes 80, so the one at index 3
        // starts at 240.
        mesh.Draw(count, first * sizeof(InstanceData), part);
        Calls++;
        Triangles += part.GetOffsetAndLength(mesh.IndexCount).Length / 3 * count;
    }

    private void Upload(int count)
    {
        GL.BindBuffer(GL.ArrayBuffer, _buffer);
        fixed (InstanceData* start = _upload)
            GL.BufferData(GL.ArrayBuffer, count * sizeof(InstanceData), start, GL.StreamDraw);
    }

    /// <summary>
    /// Cars, people and goods stand before houses and streets, which then need not be shaded there. What dissolves comes last:
    /// it is shaded even where it is hidden.
    /// </summary>
    private static int Order(DrawBatch batch)
    {
        // Gives 0 for moving, 1 for still, and 2 more for dissolving. Surface and placement fill
        // the lower places, so kinds stay apart as long as placements are below 3: still foliage
        // gets (1 * 8 + 3) * 3 = 33 plus its placement.
        var first = (batch.Share is null ? 0 : 2) + (batch.Mesh.Placement == Placement.Still ? 1 : 0);
        return (first * (int)Surface.Count + (int)batch.Surface) * 3 + (int)batch.Mesh.Placement;
    }
}
