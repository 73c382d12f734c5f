/*
 * Builds the shapes of all surfaces for the whole map once, in the constructor, and afterwards
 * only cuts pieces out of them. Cut hands out the surfaces of a rectangle from the top down, each
 * taking its share of what is still open, so that none overlap. Paint reaches the same order the
 * other way round, by drawing the lowest first onto a raster. The remaining queries cut details
 * such as paint, joints and ruts, which are laid over the surfaces and kept either on the
 * carriageway or off the streets. A change to what covers what has to be made in both Cut and
 * Paint.
 */
using Clipper2Lib;
using Engine.Platform;

namespace Game.World;

/// <summary>One surface of the map; lifted ones stand a kerb's height above the road.</summary>
/// <param name="IsRoadside">It blends into what lies beside it.</param>
public readonly record struct GroundLayer(GroundKind Kind, PathsD Shape, bool Lifted, bool IsRoadside = false);

/// <summary>Divides the land into surfaces that touch without overlapping.</summary>
public sealed class GroundPlan
{
    public const float KerbHeight = 0.13f;
    /// <summary>How far a road in open country runs out into the sand.</summary>
    public const float Verge = 2.2f;
    /// <summary>
    /// The width serves both the kerbs along streets and those round lawns; the radius rounds the
    /// inner corners where carriageways meet.
    /// </summary>
    private const float KerbWidth = 0.3f, KerbRadius = 4.5f;

    private readonly PathsD _coast, _tracks, _verges, _alleys, _markings, _wear, _lanes, _ruts, _joints, _darkSlabs, _paleSlabs, _bays, _lawnKerbs;
    /// <summary>
    /// Both run from the topmost to the lowest. Cut walks them forwards, Paint backwards.
    /// </summary>
    private readonly List<(GroundKind Kind, PathsD Shape)> patches = [], regions = [];

    /// <summary>Paved roads without, and with, their pavements.</summary>
    public PathsD Carriageway { get; }
    /// <summary>
    /// Holds the carriageway too, so the pavement alone is this without Carriageway.
    /// </summary>
    public PathsD Streets { get; }

    /// <summary>All that can be stood on, bridges included.</summary>
    public PathsD Land { get; }

    /// <summary>The parts of roads that lead over water.</summary>
    public PathsD Bridges { get; }

    /// <param name="lots">The ground that places bring with them.</param>
    /// <param name="parked">Where single cars stand, each with a bay of its own.</param>
    public GroundPlan(Layout layout, RoadNetwork network, IEnumerable<Patch> lots, IEnumerable<Place> parked)
    {
        var paved = network.Roads.Where(road => road.Road.Paved).ToList();
        // Pavements exist only within these regions, and paved roads get a sandy verge only
        // outside them.
        var urban = Outlines.Union(layout.Regions.Where(region => region.HasPavements).Select(region => Outlines.Of(region.Outline)));
        // The costly shapes are made in the background while this thread goes on with alleys and
        // coast. The results are fetched by position below: carriageway, streets with pavements,
        // tracks, markings. All four read the network, so it must not change meanwhile.
        var work = new Task<PathsD>[]
        {
            Background.Run(() => Outlines.RoundInnerCorners(Outlines.Union(paved.Select(road => Strip(road, road.Road.Width))), KerbRadius)),
            Background.Run(() => Outlines.Common(urban, Outlines.RoundInnerCorners(
                Outlines.Union(paved.Select(road => Strip(road, road.Road.Width + 2 * road.Road.PavementWidth))), 2))),
            Background.Run(() => Outlines.RoundInnerCorners(Outlines.Union(network.Roads.Where(road => !road.Road.Paved).Select(road => Strip(road, road.Road.Width))), 6)),
            Background.Run(() => Markings.On(network)),
        };
        // Narrow lanes are cobbled up to where they meet a proper street.
        _alleys = Outlines.Without(
            Outlines.Union(paved.Where(road => road.Road.Kind == RoadKind.Alley).Select(road => Strip(road, road.Road.Width + 0.1f))),
            Outlines.Union(paved.Where(road => road.Road.Kind != RoadKind.Alley).Select(road => Strip(road, road.Road.Width + 2 * road.Road.PavementWidth))));
        _coast = Coast(layout);
        // Result waits until the work is done. What follows needs Carriageway, Streets, _tracks
        // and _coast, so the order of these lines matters.
        Carriageway = work[0].Result;
        // The pavement strips were cut to the urban regions, which also removed the roads outside;
        // joining the carriageway brings those back.
        Streets = Outlines.Union(work[1].Result, Carriageway);
        _tracks = work[2].Result;
        // Tracks blend inside their own rim, paved roads outside theirs. A track 6 wide keeps 1.6
        // in the middle that does not blend. The second part still contains the carriageway
        // itself, which does no harm, since Cut has taken the streets away before it looks at the
        // verges.
        _verges = Outlines.Union(Outlines.Without(_tracks, Outlines.Grow(_tracks, -Verge)), Outlines.Without(Outlines.Grow(Carriageway, Verge), urban));
        _ruts = Outlines.Union(network.Roads.Where(road => !road.Road.Paved).Select(Markings.Ruts));
        _markings = work[3].Result;
        _wear = Markings.Wear(network);
        _lanes = Markings.Lanes(network);
        _joints = Outlines.Union(layout.Patches.Where(patch => patch.Ground == GroundKind.Concrete).Select(Markings.Joints));
        _darkSlabs = Outlines.Union(layout.Patches.Where(patch => patch.Ground == GroundKind.Concrete).Select(static yard => Markings.Slabs(yard, 5, 1)));
        _paleSlabs = Outlines.Union(layout.Patches.Where(patch => patch.Ground == GroundKind.Concrete).Select(static yard => Markings.Slabs(yard, 6, 2)));
        _bays = Outlines.Union([.. layout.Bays.Select(Markings.Bays), .. parked.Select(Markings.Bay)]);
        // Whatever street lies beyond the coast is a bridge. Land then takes the streets in, so
        // that bridges can be stood on.
        Bridges = Outlines.Without(Streets, _coast);
        Land = Outlines.Union(_coast, Streets);
        // Shrinking and growing again drops whatever part of a lawn is narrower than 3.
        var lawns = Outlines.Union(layout.Lawns.Select(lawn => Outlines.Grow(Outlines.Grow(lawn.Outline(network), -1.5), 1.5)));
        // The kerb lies round the lawn, not on it, so the grass keeps its size.
        _lawnKerbs = Outlines.Without(Outlines.Grow(lawns, KerbWidth), lawns);
        // What is listed first lies on top.
        foreach (var patch in lots.Concat(layout.Patches))
            patches.Add((patch.Ground, Outlines.Of(patch.Outline)));
        // Puts the lawns below the lots but above the layout's own patches. The lots are counted
        // by going through them again, so they must yield the same number each time.
        patches.Insert(lots.Count(), (GroundKind.Grass, lawns));
        // Turned round, because a region listed later lies above the earlier ones.
        foreach (var region in layout.Regions.Reverse())
            regions.Add((region.Ground, Outlines.Of(region.Outline)));
    }

    /// <summary>The surfaces within a rectangle. Small rectangles are quick, and can be cut side by side.</summary>
    public List<GroundLayer> Cut(float west, float north, float east, float south, bool withKerbs = true)
    {
        var layers = new List<GroundLayer>();
        var carriageway = Within(Carriageway);
        var streets = Within(Streets);
        // Alley strips are a little wider than their roads, so they are cut to the carriageway
        // before it is split into cobbles and asphalt.
        var cobbles = Outlines.Common(carriageway, Within(_alleys));
        Add(GroundKind.Cobbles, cobbles, false);
        Add(GroundKind.Asphalt, Outlines.Without(carriageway, cobbles), false);
        var pavement = Outlines.Without(streets, carriageway);
        if (withKerbs && pavement.Count > 0)
        {
            // Looks 2 beyond the rectangle, so that a road just outside it still gets the part of
            // its kerb that falls inside. The cut with the pavement removes the rest.
            var kerb = Outlines.Common(Outlines.Grow(Outlines.Window(Carriageway, west - 2, north - 2, east + 2, south + 2), KerbWidth), pavement);
            Add(GroundKind.Kerb, kerb, true);
            pavement = Outlines.Without(pavement, kerb);
        }
        Add(GroundKind.Pavement, pavement, true);
        // What no surface has claimed yet. Each Take makes it smaller, so the order of the calls
        // decides what lies on top; what remains after the regions gets no layer.
        var open = Outlines.Without(Within(_coast), streets);
        Take(GroundKind.Dirt, _tracks);
        if (withKerbs)
            Take(GroundKind.Kerb, _lawnKerbs);
        foreach (var (kind, shape) in patches)
            Take(kind, shape);
        foreach (var (kind, shape) in regions)
            Take(kind, shape);
        return layers;

        void Take(GroundKind kind, PathsD whole)
        {
            var shape = open.Count == 0 ? open : Within(whole);
            if (shape.Count == 0)
                return;
            var taken = Outlines.Common(open, shape);
            // Only sand and dirt blend, and only in the detailed cut. Their share of the verge
            // becomes a layer of its own, and the rest follows as a plain one.
            if (withKerbs && kind is GroundKind.Sand or GroundKind.Dirt && Within(_verges) is { Count: > 0 } rim)
            {
                if (Outlines.Common(taken, rim) is { Count: > 0 } blended)
                    layers.Add(new GroundLayer(kind, blended, false, IsRoadside: true));
                taken = Outlines.Without(taken, rim);
            }
            // Paving and lawn kerbs are raised like the pavement; every other surface taken here
            // stays level with the land.
            Add(kind, taken, kind is GroundKind.Paving or GroundKind.Kerb);
            open = Outlines.Without(open, shape);
        }

        void Add(GroundKind kind, PathsD shape, bool lifted)
        {
            if (shape.Count > 0)
                layers.Add(new GroundLayer(kind, shape, lifted));
        }

        PathsD Within(PathsD shape) => Outlines.Window(shape, west, north, east, south);
    }

    /// <summary>The paint on the road within a rectangle. It lies just above the asphalt.</summary>
    public PathsD Marks(float west, float north, float east, float south) => OnRoad(_markings, west, north, east, south);

    /// <summary>Mended spots and manholes.</summary>
    public PathsD Wear(float west, float north, float east, float south) => OnRoad(_wear, west, north, east, south);

    public PathsD Lanes(float west, float north, float east, float south) => OnRoad(_lanes, west, north, east, south);

    public PathsD Joints(float west, float north, float east, float south) => OffRoad(_joints, west, north, east, south);

    /// <summary>Slabs of yards that are darker than the rest, and such that are paler.</summary>
    public (PathsD Dark, PathsD Pale) Slabs(float west, float north, float east, float south) =>
        (OffRoad(_darkSlabs, west, north, east, south), OffRoad(_paleSlabs, west, north, east, south));

    /// <summary>The paint on yards.</summary>
    public PathsD Bays(float west, float north, float east, float south) => OffRoad(_bays, west, north, east, south);

    /// <summary>What wheels have pressed into the tracks.</summary>
    public PathsD Ruts(float west, float north, float east, float south) => OffRoad(_ruts, west, north, east, south);

    private PathsD OffRoad(PathsD all, float west, float north, float east, float south) =>
        Outlines.Without(Outlines.Window(all, west, north, east, south), Outlines.Window(Streets, west, north, east, south));

    private PathsD OnRoad(PathsD all, float west, float north, float east, float south)
    {
        var marks = Outlines.Window(all, west, north, east, south);
        // The union merges marks that overlap. Cutting to the carriageway instead of the streets
        // keeps paint off the pavements.
        return marks.Count == 0 ? marks : Outlines.Common(Outlines.Union(marks), Outlines.Window(Carriageway, west, north, east, south));
    }

    /// <summary>Draws the surfaces onto a raster, the lowest first.</summary>
    public void Paint(SurfaceMap map)
    {
        foreach (var (kind, shape) in Enumerable.Reverse(regions))
            map.Fill(shape, kind);
        foreach (var (kind, shape) in Enumerable.Reverse(patches))
            map.Fill(shape, kind);
        map.Fill(_tracks, GroundKind.Dirt);
        // Comes after regions, patches and tracks, which may reach out over the sea. Land includes
        // the bridges, so those are not flooded.
        map.Fill(Outlines.Without(Outlines.Rectangle(-2000, -2000, 2000, 2000), Land), GroundKind.Water);
        map.Fill(Streets, GroundKind.Pavement);
        map.Fill(Carriageway, GroundKind.Asphalt);
        // Has to follow the asphalt, which covers the alleys as well.
        map.Fill(_alleys, GroundKind.Cobbles);
    }

    private static PathsD Strip((Road Road, Curve Curve) road, float width) => Outlines.Simplify(Outlines.Strip(road.Curve.Points, width, road.Road.Closed, roundEnds: true), 0.02);

    private static PathsD Coast(Layout layout)
    {
        // Without a coast the land runs 40 past the bounds on each side, so no shore shows within
        // them.
        if (layout.Coast.Length == 0)
            return Outlines.Rectangle(layout.Bounds.West - 40, layout.Bounds.North - 40, layout.Bounds.East + 40, layout.Bounds.South + 40);
        // Quays keep their corners; beaches have none.
        var outline = new List<Vector2>();
        for (var i = 0; i < layout.Coast.Length; i++)
        {
            // The remainders join the last point to the first, as the outline is closed.
            var (before, at, after) = (layout.Coast[(i + layout.Coast.Length - 1) % layout.Coast.Length], layout.Coast[i], layout.Coast[(i + 1) % layout.Coast.Length]);
            var here = new Vector2(at.X, at.Z);
            if (at.Beach == 0)
                outline.Add(here);
            else
            {
                // Two points, a quarter of the way to either neighbour, replace a beach point.
                // With neighbours at (-8, 0) and (0, 12), a point at (0, 0) becomes (-2, 0) and
                // (0, 3).
                outline.Add(Vector2.Lerp(here, new(before.X, before.Z), 0.25f));
                outline.Add(Vector2.Lerp(here, new(after.X, after.Z), 0.25f));
            }
        }
        return Outlines.Of(outline);
    }
}
