namespace Engine.Rendering;

/// <summary>Everything that can be seen. Components add their things here; the renderer only reads.</summary>
public sealed class RenderWorld
{
    public static RenderWorld Main { get; } = new();

    private readonly List<ModelInstance> _still = [], _moving = [];
    private readonly List<StaticMesh> _statics = [];
    private readonly List<IEffect> _effects = [];
    private readonly List<Occluder> _occluders = [];
    /// <summary>The latest ones only: each drive and each minigame brings thousands.</summary>
    private readonly (Vector3 Centre, float Radius)[] _stillChanges = new (Vector3, float)[2048];

    public Lighting Lighting { get; set; } = new();

    /// <summary>What the camera shows, and from 0 to 1 how far awnings and signs on houses give way before it.</summary>
    internal (Vector3 Place, float Strength) Subject { get; set; }

    /// <summary>The many that stay where they are, apart from the few that must be looked at again in each frame.</summary>
    internal List<ModelInstance> Still => _still;
    internal List<ModelInstance> Moving => _moving;
    internal List<StaticMesh> Statics => _statics;
    internal List<IEffect> Effects => _effects;
    internal List<Occluder> Occluders => _occluders;

    /// <summary>Grows when still things come or go.</summary>
    public int StillVersion { get; private set; }

    public void StillThingChanged(Vector3 centre, float radius) => _stillChanges[StillVersion++ % _stillChanges.Length] = (centre, radius);

    /// <summary>
    /// Whether still things came or went near a place since a version: then stored shadows are out of date. After more
    /// changes than are remembered the answer is yes.
    /// </summary>
    public bool StillThingsChanged(int since, Vector3 centre, float reach)
    {
        if (StillVersion - since > _stillChanges.Length)
            return true;
        for (var i = since; i < StillVersion; i++)
        {
            var (place, radius) = _stillChanges[i % _stillChanges.Length];
            if (Vector3.Distance(place, centre) < radius + reach)
                return true;
        }
        return false;
    }

    public ModelInstance Add(ModelInstance instance)
    {
        if (instance.Place < 0)
        {
            Enter(instance);
            if (instance.Still)
                instance.ReportStill(this);
        }
        return instance;
    }

    public void Remove(ModelInstance instance)
    {
        if (instance.Place < 0)
            return;
        Leave(instance);
        if (instance.Still)
            instance.ReportStill(this);
    }

    internal void Enter(ModelInstance instance)
    {
        var list = ListOf(instance);
        (instance.Place, instance.World) = (list.Count, this);
        list.Add(instance);
    }

    internal void Leave(ModelInstance instance)
    {
        var list = ListOf(instance);
        var last = list[^1];
        list[instance.Place] = last;
        last.Place = instance.Place;
        list.RemoveAt(list.Count - 1);
        (instance.Place, instance.World) = (-1, null);
    }

    private List<ModelInstance> ListOf(ModelInstance instance) => instance.Still ? _still : _moving;

    /// <summary>Adds triangles that never move, in world coordinates: a piece of street, the houses of a block.</summary>
    public StaticMesh Add(StaticMesh mesh)
    {
        _statics.Add(mesh);
        StillThingChanged(mesh.Bounds.Centre, mesh.Bounds.Radius);
        return mesh;
    }

    public void Remove(StaticMesh mesh)
    {
        if (_statics.Remove(mesh))
            StillThingChanged(mesh.Bounds.Centre, mesh.Bounds.Radius);
        mesh.Release();
    }

    public void Add(IEffect effect) => _effects.Insert(effect.IsMark ? 0 : _effects.Count, effect);

    public void Remove(IEffect effect) => _effects.Remove(effect);

    public void Add(Occluder occluder) => _occluders.Add(occluder);

    public void Remove(Occluder occluder) => _occluders.Remove(occluder);
}
