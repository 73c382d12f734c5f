using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;

namespace Game.World;

/// <summary>
/// Shows a city around the player's view. Houses near the viewer are put together in the background
/// while he comes closer, and taken down behind him.
/// </summary>
public sealed class CityScenery(CityBuilder builder, CityModel model) : Component
{
    /// <summary>Seconds in which houses and their simple twins dissolve into each other.</summary>
    private const float DissolveTime = 0.6f;

    /// <summary>More blocks would only need more memory, and take the processors from the game.</summary>
    private const int BuiltAtOnce = 2;

    /// <summary>A block's houses in full, and which share of their pixels is drawn; its twin has the rest.</summary>
    private sealed class Detail(List<StaticMesh> meshes)
    {
        public List<StaticMesh> Meshes => meshes;
        public float Share { get; set; }
    }

    private readonly Dictionary<CityBlock, Task<List<StaticMesh>>> _coming = [];
    private readonly Dictionary<CityBlock, Detail> _shown = [];
    private readonly List<StaticMesh> _lasting = [];
    private Task<(CityBlock, List<StaticMesh>)[]>? _first;
    private readonly Dictionary<CityBlock, StaticMesh> _twins = [];
    private readonly List<ModelInstance> _props = [];
    private readonly List<Occluder> _solids = [];

    /// <summary>From where the city is seen; set by the camera's owner.</summary>
    public Func<Vector3> Viewer { get; set; } = static () => Vector3.Zero;

    /// <summary>The renderer's stretch of distances.</summary>
    public Func<float> DetailDistance { get; init; } = static () => 1;
    public RenderWorld World { get; init; } = RenderWorld.Main;

    /// <summary>Things that a feature puts up, because they can break or open there.</summary>
    public Func<Part, bool>? LeavesOut { get; set; }
    public IEnumerable<(Part Part, Prop Place)> LeftOut => model.Props.Where(prop => LeavesOut?.Invoke(prop.Part) == true);

    /// <summary>Everything that a person could stand or sit at, shops first.</summary>
    public IEnumerable<(Part Part, Prop Place)> Things => model.Fronts.Concat(model.Props);

    protected override void OnCreated()
    {
        var (lasting, ground, standing) = model.Land.Ready;
        PhysicsWorld.Enter(standing);
        _lasting.AddRange(lasting.Select(World.Add));
        for (var i = 0; i < model.Blocks.Count; i++)
        {
            _twins[model.Blocks[i]] = _lasting[i];
            if (_shown.TryGetValue(model.Blocks[i], out var detail)) Mix(model.Blocks[i], detail, detail.Share);
        }
        _solids.AddRange(model.Blocks.SelectMany(static block => block.Houses).Select(static house => new Occluder(
            new Vector3(house.Middle.X, (house.Floor + house.Roof) / 2, house.Middle.Y), new Vector3(house.Width, house.Storeys * House.Storey, house.Length), house.Yaw)));
        _solids.ForEach(World.Add);
        foreach (var collider in ground)
            new SceneObject("Ground of " + collider.Surface.Name, Object).Add(collider);
        new SceneObject("Edge of the world", Object) { Layer = GameLayers.Edge, Tag = Edges.Tag }.Add(new BoxesCollider { Boxes = model.Edges.ForAll });
        if (model.Edges.ForPeople.Length > 0)
            new SceneObject("Shore", Object) { Layer = GameLayers.Shore, Tag = Edges.Tag }.Add(new BoxesCollider { Boxes = model.Edges.ForPeople });
        var props = model.Props.Where(prop => LeavesOut?.Invoke(prop.Part) != true).ToList();
        foreach (var (part, prop) in props)
            _props.Add(World.Add(Look(part, prop)));
        // Things are gathered into few colliders, so that the scene stays small.
        PhysicsWorld.Layers.Set(GameLayers.Vehicle, GameLayers.Furniture, false);
        PhysicsWorld.Layers.Set(GameLayers.Vehicle, GameLayers.Shore, false);
        foreach (var tile in props.Concat(model.Fronts).GroupBy(prop => (MathF.Floor(prop.Prop.Position.X / 60), MathF.Floor(prop.Prop.Position.Z / 60))))
            foreach (var boxes in tile.SelectMany(static prop => Solids.Of(prop.Part, prop.Prop)).GroupBy(static solid => solid.Layer, static solid => solid.Box))
                new SceneObject("Street furniture", Object) { Layer = boxes.Key }.Add(new BoxesCollider { Surface = Surface.Stone, Boxes = [.. boxes] });
        foreach (var block in model.Blocks)
            new SceneObject("Houses", Object).Add(new BoxesCollider { Surface = Surface.Stone, Boxes = [.. block.Houses.Select(static house => Solids.Of(house).Box)] });
    }

    /// <summary>Begins with what takes long, and with what is near enough to be seen at once, before the curtain rises.</summary>
    public void Prepare(Vector3 viewer)
    {
        const float blockRadius = 40;
        var near = DetailSeen + blockRadius;
        _first = Background.Run(() =>
        {
            var land = Background.Run(() => model.Land.Ready);
            var blocks = model.Blocks.Where(block => Away(block, viewer) < near).AsParallel().AsOrdered().Select(block => (block, builder.Detail(block))).ToArray();
            land.Wait();
            foreach (var (part, _) in model.Props) Models.Get(part.File);
            return blocks;
        });
    }

    /// <summary>Shows what was prepared; false as long as that goes on.</summary>
    public bool ShowPrepared()
    {
        if (_first is not { IsCompleted: true }) return false;
        foreach (var (block, meshes) in _first.Result)
            Show(block, meshes);
        return true;
    }

    protected override void OnLateFrame()
    {
        var viewer = Viewer();
        // The nearest first: after a jump across town he stands in front of it.
        CityBlock? next = null;
        var nearest = BuildWithin;
        foreach (var block in model.Blocks)
        {
            var away = Away(block, viewer);
            if (_shown.TryGetValue(block, out var detail))
            {
                if (away > DropBeyond)
                    Drop(block);
                else
                    Dissolve(block, detail, viewer);
            }
            else if (_coming.TryGetValue(block, out var pieces))
            {
                if (!pieces.IsCompleted)
                    continue;
                _coming.Remove(block);
                Show(block, pieces.Result);
                return; // one a frame, so that no frame is late
            }
            else if (away < nearest)
                (next, nearest) = (block, away);
        }
        if (next is not null && _coming.Count < BuiltAtOnce) Begin(next);
    }

    // Apart, because what a task remembers is set aside when its method begins: in each frame.
    private void Begin(CityBlock block) => _coming[block] = Background.Run(() => builder.Detail(block));

    protected override void OnDestroyed()
    {
        foreach (var mesh in _lasting.Concat(_shown.Values.SelectMany(static detail => detail.Meshes)))
            World.Remove(mesh);
        foreach (var prop in _props)
            World.Remove(prop);
        _props.Clear();
        _solids.ForEach(World.Remove);
        _solids.Clear();
        _lasting.Clear();
        _shown.Clear();
    }

    /// <summary>A thing as it is drawn; the smaller it is, the sooner it is left out.</summary>
    public static ModelInstance Look(Part part, Prop prop)
    {
        var extent = part.Max - part.Min;
        // A cable may be long, and yet can't be seen from afar.
        var isThin = MathF.Min(extent.X, extent.Y) < 0.1f;
        var size = MathF.Min(extent.Length(), isThin ? 7 : float.MaxValue);
        return new ModelInstance(Models.Get(part.File))
        {
            Pose = prop.Pose, Still = true, Bulk = BulkOf(part), VisibleTo = size > 12 ? float.PositiveInfinity : 45 + 28 * size, CastsShadow = size > 0.9f && !isThin,
        };
    }

    /// <summary>What hides people: small things as a whole, of large ones their solid parts, and the crowns of trees. Behind a wall no camera goes.</summary>
    private static Bounds[] BulkOf(Part part)
    {
        const float small = 3.2f, deepestCrown = 2.6f;
        var extent = part.Max - part.Min;
        if (MathF.Max(extent.X, MathF.Max(extent.Y, extent.Z)) < small) return [new(part.Min, part.Max)];
        var solid = part.Colliders.Where(box => Solids.LayerOf(part, box.Size) != GameLayers.World).Select(static box => new Bounds(box.Middle - box.Size / 2, box.Middle + box.Size / 2));
        if (part.Category is not ("tree" or "palm")) return [.. solid];
        var crown = part.Min * 0.8f;
        return [.. solid, new(crown with { Y = part.Max.Y - MathF.Min(deepestCrown, extent.Y * 0.6f) }, part.Max * 0.8f)];
    }

    private void Show(CityBlock block, List<StaticMesh> meshes)
    {
        var detail = _shown[block] = new Detail(meshes.ConvertAll(World.Add));
        // Before the curtain rises the player doesn't see it come.
        Mix(block, detail, _twins.Count == 0 ? 1 : 0);
    }

    private void Dissolve(CityBlock block, Detail detail, Vector3 viewer)
    {
        if (!_twins.TryGetValue(block, out var twin)) return;
        const float reluctance = 3;
        var away = Vector3.Distance(Vector3.Clamp(viewer, twin.Bounds.Low, twin.Bounds.High), viewer);
        var wanted = away < DetailSeen + (detail.Share > 0.5f ? reluctance : 0) ? 1 : 0;
        if (detail.Share == wanted) return;
        var step = Clock.RealFrameTime / DissolveTime;
        Mix(block, detail, Math.Clamp(detail.Share + (wanted > detail.Share ? step : -step), 0, 1));
    }

    private void Mix(CityBlock block, Detail detail, float share)
    {
        detail.Share = share;
        foreach (var mesh in detail.Meshes) mesh.Share = (0, share);
        if (!_twins.TryGetValue(block, out var twin)) return;
        twin.Share = (share, 1);
        twin.CastsShadow = false;
    }

    private void Drop(CityBlock block)
    {
        foreach (var mesh in _shown[block].Meshes)
            World.Remove(mesh);
        _shown.Remove(block);
        (_twins[block].Share, _twins[block].CastsShadow) = ((0, 1), true);
    }

    /// <summary>Beyond it the player sees no difference, however fine the picture.</summary>
    private float DetailSeen => CityBuilder.DetailSeen * MathF.Min(DetailDistance(), 1.15f);
    private float BuildWithin => DetailSeen + 50;
    private float DropBeyond => BuildWithin + 30;

    private static float Away(CityBlock block, Vector3 viewer) => Vector2.Distance(block.Middle, new Vector2(viewer.X, viewer.Z));
}
