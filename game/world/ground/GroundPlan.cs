using System.Numerics;
using Clipper2Lib;

namespace Game.World;

/// <summary>One surface of the map; lifted ones stand a kerb's height above the road.</summary>
public sealed record GroundLayer(GroundKind Kind, PathsD Shape, bool Lifted);

/// <summary>Divides the land into surfaces that touch without overlapping.</summary>
public sealed class GroundPlan
{
    public const float KerbHeight = 0.13f;
    const float KerbWidth = 0.3f, KerbRadius = 4.5f;

    public List<GroundLayer> Layers { get; } = [];

    /// <summary>All that can be stood on, bridges included.</summary>
    public PathsD Land { get; }

    /// <summary>The parts of roads that lead over water.</summary>
    public PathsD Bridges { get; }

    /// <summary>Roads with their pavements.</summary>
    public PathsD Streets { get; }
    public PathsD Lifted { get; }
    public PathsD Carriageway { get; }

    public GroundPlan(Layout layout, RoadNetwork network, IEnumerable<Patch> lots)
    {
        var paved = network.Roads.Where(road => road.Road.Paved).ToList();
        Carriageway = Shapes.RoundInnerCorners(Shapes.Union(paved.Select(road => Strip(road, road.Road.Width))), KerbRadius);
        var urban = Shapes.Union(layout.Regions.Where(region => region.HasPavements).Select(region => Shapes.Of(region.Outline)));
        var envelope = Shapes.RoundInnerCorners(Shapes.Union(paved.Select(road => Strip(road, road.Road.Width + 2 * road.Road.PavementWidth))), 2);
        envelope = Shapes.Union(Shapes.Common(envelope, urban), Carriageway);
        var tracks = Shapes.RoundInnerCorners(Shapes.Union(network.Roads.Where(road => !road.Road.Paved).Select(road => Strip(road, road.Road.Width))), 6);
        tracks = Shapes.Without(tracks, envelope);

        var coast = Coast(layout);
        Bridges = Shapes.Without(envelope, coast);
        Land = Shapes.Union(coast, envelope);
        Streets = Shapes.Union(envelope, tracks);

        var markings = Shapes.Common(Markings.On(network), Carriageway);
        Layers.Add(new(GroundKind.Marking, markings, false));
        Layers.Add(new(GroundKind.Asphalt, Shapes.Without(Carriageway, markings), false));
        Layers.Add(new(GroundKind.Dirt, Shapes.Common(tracks, coast), false));

        var pavement = Shapes.Without(envelope, Carriageway);
        var kerb = Shapes.Common(Shapes.Grow(Carriageway, KerbWidth), pavement);
        Layers.Add(new(GroundKind.Kerb, kerb, true));
        Layers.Add(new(GroundKind.Pavement, Shapes.Without(pavement, kerb), true));

        var taken = Streets;
        foreach (var patch in lots.Concat(layout.Patches))
        {
            var outline = Shapes.Of(patch.Outline);
            var lifted = patch.Ground == GroundKind.Paving;
            var shape = Shapes.Common(Shapes.Without(outline, taken), coast);
            Layers.Add(new(patch.Ground, shape, lifted));
            taken = Shapes.Union(taken, outline);
        }
        Lifted = Shapes.Union(Layers.Where(layer => layer.Lifted).Select(layer => layer.Shape));

        var open = Shapes.Without(coast, taken);
        for (var i = layout.Regions.Length - 1; i >= 0; i--)
        {
            var region = Shapes.Of(layout.Regions[i].Outline);
            Layers.Add(new(layout.Regions[i].Ground, Shapes.Common(open, region), false));
            open = Shapes.Without(open, region);
        }
    }

    static PathsD Strip((Road Road, Curve Curve) road, float width) => Shapes.Strip(road.Curve.Points, width, road.Road.Closed, roundEnds: true);

    static PathsD Coast(Layout layout)
    {
        if (layout.Coast.Length == 0)
            return Shapes.Rectangle(layout.Bounds.West - 40, layout.Bounds.North - 40, layout.Bounds.East + 40, layout.Bounds.South + 40);
        // Quays keep their corners; beaches have none.
        var outline = new List<Vector2>();
        for (var i = 0; i < layout.Coast.Length; i++)
        {
            var (before, at, after) = (layout.Coast[(i + layout.Coast.Length - 1) % layout.Coast.Length], layout.Coast[i], layout.Coast[(i + 1) % layout.Coast.Length]);
            var here = new Vector2(at.X, at.Z);
            if (at.Beach == 0)
                outline.Add(here);
            else
            {
                outline.Add(Vector2.Lerp(here, new(before.X, before.Z), 0.25f));
                outline.Add(Vector2.Lerp(here, new(after.X, after.Z), 0.25f));
            }
        }
        return Shapes.Of(outline);
    }
}
