using System.Collections.Concurrent;
using Engine.Physics;
using Engine.Rendering;

namespace Game.World;

/// <summary>A mesh of the city and the distances between which it is drawn.</summary>
public sealed record CityPiece(MeshData Mesh, float From = 0, float To = float.PositiveInfinity, bool CastsShadow = true);

/// <summary>The houses of one square of the map, which are put together only when the player comes near.</summary>
public sealed record CityBlock(Vector2 Middle, House[] Houses);

/// <summary>What is always there of a city: the land, the sea, the things in the streets, and the houses as seen from afar.</summary>
public sealed record CityModel(CityLand Land, List<CityBlock> Blocks, List<(Part Part, Prop Prop)> Props, Edges Edges)
{
    /// <summary>Shop fronts and carved bays; they are drawn with their houses.</summary>
    public required List<(Part Part, Prop Prop)> Fronts { get; init; }
}

/// <summary>Makes meshes and colliders from a plan, on all cores.</summary>
public sealed class CityBuilder
{
    /// <summary>Beyond this distance houses are drawn as their simple twins.</summary>
    public const float DetailSeen = 100;
    private const float Tile = 80, Block = 50, GroundSeen = 170;

    private readonly CityPlan _plan;
    private readonly PartCatalogue _catalogue = PartCatalogue.Read();
    private readonly HouseBuilder _houses;
    private readonly ConcurrentBag<PartSoup> _soups = [];
    private readonly Lazy<List<(Part Part, Prop Prop)>> _props, _fronts;

    public CityBuilder(CityPlan plan)
    {
        _plan = plan;
        _houses = new HouseBuilder(_catalogue, new HouseDesigner(_catalogue, _plan.Plots));
        (_props, _fronts) = (new(() => Props(_fronts!.Value)), new(Fronts));
    }

    /// <summary>Everything that one can bump into.</summary>
    public IEnumerable<Solid> Solids(Func<Part, bool>? leavesOut = null) => _plan.Houses.Select(World.Solids.Of).Concat(
        from thing in _props.Value.Concat(_fronts.Value) where leavesOut?.Invoke(thing.Part) != true from solid in World.Solids.Of(thing.Part, thing.Prop) select solid);

    /// <param name="stored">Whether the land may come from an earlier start, and is kept for the next one.</param>
    /// <param name="read">That land, if it has been read already.</param>
    public CityModel Build(bool stored = true, CityLand? read = null)
    {
        var blocks = _plan.Houses.GroupBy(house => (X: MathF.Floor(house.Middle.X / Block), Z: MathF.Floor(house.Middle.Y / Block)))
            .Select(block => new CityBlock(new Vector2(block.Key.X + 0.5f, block.Key.Z + 0.5f) * Block, [.. block])).ToList();
        if (stored && (read ?? CityCache.Read(_plan.Layout.Name)) is { } known)
            return Furnished(known, blocks);

        var pieces = new List<CityPiece>();
        var ground = new List<(Surface, Vector3[], int[])>();
        BuildGround(pieces, ground);
        var far = new CityPiece[blocks.Count];
        Parallel.For(0, far.Length, i =>
        {
            var soup = new Soup("solid");
            foreach (var house in blocks[i].Houses)
                _houses.BuildFar(house, soup);
            far[i] = new CityPiece(soup.ToMesh()!);
        });
        pieces.InsertRange(0, far);
        foreach (var sea in Sea.Meshes(_plan))
            pieces.Add(new CityPiece(sea, CastsShadow: false));
        if (stored)
            CityCache.Write(_plan.Layout.Name, pieces, ground);
        return Furnished(new CityLand(pieces, ground), blocks);
    }

    private CityModel Furnished(CityLand land, List<CityBlock> blocks) => new(land, blocks, _props.Value, Edges.Of(_plan)) { Fronts = _fronts.Value };

    /// <summary>The houses of a block in full detail.</summary>
    public List<StaticMesh> Detail(CityBlock block)
    {
        if (!_soups.TryTake(out var soup)) soup = new PartSoup(_catalogue);
        soup.Middle = block.Middle;
        foreach (var house in block.Houses)
            _houses.BuildNear(house, soup);
        var meshes = soup.TakeMeshes();
        _soups.Add(soup);
        return meshes;
    }

    /// <summary>Everything that is one model of the kit; what the kit lacks is left out.</summary>
    private List<(Part Part, Prop Prop)> Props(List<(Part, Prop Prop)> fronts)
    {
        var props = new List<(Part, Prop)>();
        foreach (var prop in _plan.Fences.Concat(_plan.Plots.Wholes).Concat(Furniture.Of(_plan, _catalogue, fronts.Select(static front => front.Prop))))
            if (_catalogue.Find(prop.Part) is { } part)
                props.Add((part, part.Category is "rock" or "arch" ? Settled(part, prop) : prop));
        foreach (var place in _plan.Places)
            if (PlaceBuildings.At(place) is { } building && _catalogue.Find(building.Part) is { } part)
                props.Add((part, building with { Position = Foot(place, building.Position) }));
        return props;
    }

    /// <summary>On a slope a rock or an arch stands so deep that no side of it hangs in the air.</summary>
    private Prop Settled(Part part, Prop rock)
    {
        // Its foot is rounder than its bounds.
        const float foot = 0.8f;
        var lowest = rock.Position.Y;
        foreach (var corner in (ReadOnlySpan<Vector3>)[part.Min, part.Max, new(part.Min.X, 0, part.Max.Z), new(part.Max.X, 0, part.Min.Z)])
        {
            var at = Vector3.Transform(corner * foot, rock.Pose);
            lowest = MathF.Min(lowest, _plan.HeightAt(at.X, at.Z));
        }
        return rock with { Position = rock.Position with { Y = lowest } };
    }

    private List<(Part Part, Prop Prop)> Fronts() => [.. _plan.Houses.AsParallel().AsOrdered().SelectMany(_houses.FrontsOf)];

    /// <summary>Where its front stands. Shops that one walks into lie so high that no ground shows through their floor.</summary>
    private Vector3 Foot(Place place, Vector3 front)
    {
        if (place.Kind is not (PlaceKind.ClothesShop or PlaceKind.Dealership) || PlaceBuildings.Of(place) is not { } building) return front;
        for (var inside = 0f; inside <= building.Depth; inside += building.Depth / 4)
            foreach (var aside in (ReadOnlySpan<float>)[-0.45f, 0, 0.45f])
            {
                var at = front - place.Forward * inside + place.Right * (aside * building.Width);
                front.Y = MathF.Max(front.Y, _plan.HeightAt(at.X, at.Z));
            }
        return front;
    }

    private void BuildGround(List<CityPiece> pieces, List<(Surface, Vector3[], int[])> ground)
    {
        var colours = new GroundColours(_plan.Heights, _plan.Roads.Roads, at => _plan.AreaAt(at.X, at.Y));
        var corners = new List<(float West, float North)>();
        for (var west = _plan.Heights.West; west < _plan.Heights.East; west += Tile)
            for (var north = _plan.Heights.North; north < _plan.Heights.South; north += Tile)
                corners.Add((west, north));
        var tiles = new (MeshData? Near, MeshData? Far, MeshData? Marks, List<(Surface, Vector3[], int[])> Colliders)[corners.Count];
        Parallel.For(0, tiles.Length, i =>
        {
            var tile = new GroundTile(_plan, colours, corners[i].West, corners[i].North, Tile);
            tiles[i] = (tile.Mesh(), tile.FarMesh(), tile.Marks(), [.. tile.Colliders().Select(static c => (c.Key, c.Value.Vertices, c.Value.Indices))]);
        });
        // In the order of the map, whichever was ready first: cars feel the order of what they stand on.
        foreach (var (near, far, marks, colliders) in tiles)
        {
            if (near is not null)
                pieces.Add(new CityPiece(near, To: GroundSeen));
            if (far is not null)
                pieces.Add(new CityPiece(far, From: GroundSeen));
            if (marks is not null)
                pieces.Add(new CityPiece(marks, To: GroundSeen, CastsShadow: false));
            ground.AddRange(colliders);
        }
    }
}
