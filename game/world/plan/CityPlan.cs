/*
 * Builds the city in one go in the constructor, where the order of steps matters: roads, spots for
 * places, heights and ground outlines, painted surfaces, places set on the ground, then plots,
 * houses, fences and stairways. The house and fence builders receive the plan while it is still
 * half built, so what they read must be set before they are called. Afterwards the queries combine
 * the height field with the surface map, the surface deciding whether a point lies at water level
 * or is lifted by a kerb. Two dictionaries index the same places by kind and by name.
 */
using Engine.Navigation;
using Engine.Platform;

namespace Game.World;

/// <summary>
/// The layout put on the ground: heights, surfaces, roads and named places.
/// Whatever wants to know where something is asks here.
/// </summary>
public sealed class CityPlan
{
    private readonly Dictionary<PlaceKind, List<Place>> _byKind = [];
    private readonly Dictionary<string, Place> _byName = new(StringComparer.OrdinalIgnoreCase);

    public Layout Layout { get; }
    public HeightField Heights { get; }
    public RoadNetwork Roads { get; }
    public RoadRoutes Routes { get; }
    public GroundPlan Ground { get; }
    public SurfaceMap Surfaces { get; }
    public IReadOnlyList<Place> Places { get; }

    /// <summary>The ways of the races, by the name of the place where they start.</summary>
    public IReadOnlyDictionary<string, RoadRoute> Courses { get; }
    public Plots Plots { get; }
    public IReadOnlyList<Prop> Fences { get; }
    public IReadOnlyList<Stairway> Stairways { get; }
    public IReadOnlyList<House> Houses => Plots.Houses;

    public CityPlan(Layout layout)
    {
        Layout = layout;
        Roads = new RoadNetwork(RoadNetwork.Trace(layout.Roads));
        // Surfaces know no heights, so both are worked out side by side.
        var spots = PlaceFinder.Find(layout, Roads);
        var ground = Background.Run(() => new GroundPlan(layout, Roads, spots.Where(spot => spot.Lot is not null).Select(spot => spot.Lot!),
            spots.Select(spot => spot.Place).Where(place => place.Kind is PlaceKind.OwnedCarSpot or PlaceKind.SaleSpot)));
        Heights = HeightField.Of(layout, Roads.Roads);
        // Lanes take their heights from the field, so this has to follow Heights, which is itself
        // shaped from the roads.
        Roads.LayLanes(point => Heights.At(point.X, point.Y));
        Routes = new RoadRoutes(Roads, point => Heights.At(point.X, point.Y));
        // Trace asks Routes for the legs, so Routes must be set by now. Two courses of the same
        // name make this throw.
        Courses = layout.Courses.ToDictionary(course => course.Name, Trace);
        // Waits for the background work; painting the surfaces needs its outlines.
        Ground = ground.Result;
        Surfaces = new SurfaceMap(Heights.West, Heights.North, Heights.East, Heights.South);
        Ground.Paint(Surfaces);
        // OnGround reads both Heights and Surfaces, so places can't be set down before the
        // painting. The height a spot came with is dropped.
        Places = [.. spots.Select(spot => spot.Place with { Position = OnGround(spot.Place.Position.X, spot.Place.Position.Z) })];
        foreach (var place in Places)
        {
            // Lists keep the order of Places, which is what First relies on.
            if (!_byKind.TryGetValue(place.Kind, out var kind))
                _byKind[place.Kind] = kind = [];
            kind.Add(place);
            // Throws if two names differ only in case, since the dictionary ignores it.
            _byName.Add(place.Name, place);
        }
        Plots = new Plots(Surfaces, Places);
        foreach (var place in Places)
            if (PlaceBuildings.Of(place) is { } building)
            {
                // Ahead points to the front line, so the middle lies half a depth behind it: a gas
                // station with Ahead -1 and Depth 5 is centred 3.5 metres behind its place.
                var middle = place.Position + place.Forward * (building.Ahead - building.Depth / 2);
                Plots.Close(new(middle.X, middle.Z), new(place.Forward.X, place.Forward.Z), building.Width, building.Depth);
            }
        // Comes after the loop above, so that the plots of place buildings are already closed when
        // houses are planned.
        HousePlanner.Build(this, Plots);
        (Routes.IsBuilt, Routes.AreaAt) = (Plots.IsBuilt, point => AreaAt(layout, point));
        Fences = World.Fences.Build(this);
        // Needs the name index. A stairway naming an unknown place fails here instead of being
        // left out.
        Stairways = [.. layout.Stairs.Select(stairs => new Stairway([.. stairs.Turns.Select(turn => PutUp(Find(stairs.Place)!, turn))], stairs.Joined))];
    }

    /// <summary>
    /// Turns a stair corner from the place's own axes into the world. Height 0 means the ground
    /// under that very corner; any other height counts from the place's position, not from the
    /// ground below.
    /// </summary>
    private Vector3 PutUp(Place place, Vector3 turn)
    {
        var at = place.Position + place.Right * turn.X + place.Forward * turn.Z;
        return turn.Y == 0 ? OnGround(at.X, at.Z) : at + Vector3.UnitY * turn.Y;
    }

    private RoadRoute Trace(Course course)
    {
        var points = new List<Vector3>();
        var length = 0f;
        for (var i = 1; i < course.Stops.Length; i++)
        {
            var leg = Routes.Find(Stop(i - 1), Stop(i));
            // Each later leg begins at the stop where the one before ended, so its first point is
            // skipped to avoid a double. A course with a single stop gives an empty route of
            // length 0.
            points.AddRange(points.Count == 0 ? leg.Points : leg.Points.Skip(1));
            length += leg.Length;
        }
        return new RoadRoute(points, length);

        Vector3 Stop(int index)
        {
            var at = Roads.Curve(course.Stops[index].Road).At(course.Stops[index].Along).Position;
            return new Vector3(at.X, 0, at.Y);
        }
    }

    public IReadOnlyList<Place> All(PlaceKind kind) => _byKind.TryGetValue(kind, out var places) ? places : [];

    public IEnumerable<Place> All(PlaceKind kind, Area area) => All(kind).Where(place => place.Area == area);

    /// <summary>
    /// Throws when the city has no place of this kind; use All where that may happen.
    /// </summary>
    public Place First(PlaceKind kind) => All(kind)[0];

    /// <summary>A place by its name, such as "lighthouse" or "gas-station-2".</summary>
    public Place? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>The height of what one stands on: road, pavement, bridge or sand.</summary>
    public float HeightAt(float x, float z) => Heights.At(x, z) + (IsLifted(x, z) ? GroundPlan.KerbHeight : 0);

    /// <summary>The point on the ground, or on the water where there is none.</summary>
    public Vector3 OnGround(float x, float z) => SurfaceAt(x, z) == GroundKind.Water ? new(x, 0, z) : new(x, HeightAt(x, z), z);

    public GroundKind SurfaceAt(float x, float z) => Surfaces.At(x, z);

    public Area AreaAt(float x, float z) => AreaAt(Layout, new Vector2(x, z));

    public static Area AreaAt(Layout layout, Vector2 point)
    {
        // Goes backwards because later regions win where outlines overlap; outside them all it is
        // the village.
        for (var i = layout.Regions.Length - 1; i >= 0; i--)
            if (Outlines.Contains(layout.Regions[i].Outline, point))
                return layout.Regions[i].Area;
        return Area.Village;
    }

    /// <summary>
    /// A point on the outline itself counts as on the bridge. Coordinates are compared to two
    /// decimals, so to the centimetre.
    /// </summary>
    public bool IsOnBridge(float x, float z) => Ground.Bridges.Exists(path => Clipper2Lib.Clipper.PointInPolygon(new(x, z), path, 2) != Clipper2Lib.PointInPolygonResult.IsOutside);

    private bool IsLifted(float x, float z) => SurfaceAt(x, z) is GroundKind.Kerb or GroundKind.Pavement or GroundKind.Paving;
}
