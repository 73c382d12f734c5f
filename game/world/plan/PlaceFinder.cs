/*
 * Turns the layout's spots into places with a position, a direction, a name and an area, plus a
 * patch of ground for the kinds that have one. Find first gathers where cars stop at fixed places,
 * then walks the spots in their written order, once for each of their Count. Stand does the
 * geometry for a single one; StandApart calls it repeatedly with shifted distances until a
 * delivery stop is clear of the fixed stops and of the delivery stops found before it. The order
 * of the spots therefore matters, both for who gives way and for the numbers in the names.
 */
using System.Text;

namespace Game.World;

/// <summary>Works out where the written-down spots are, on the flat map.</summary>
static class PlaceFinder
{
    /// <summary>
    /// Lot is null for kinds whose PlotSize has no Ground. A house, for instance, keeps 19 by 15
    /// metres free but gets no patch.
    /// </summary>
    public readonly record struct Found(Place Place, Patch? Lot);

    public static List<Found> Find(Layout layout, RoadNetwork roads)
    {
        var found = new List<Found>();
        // Shared by all spots, so that two spots with the same base name go on counting instead of
        // both starting at 1.
        var counts = new Dictionary<string, int>();
        // Gathered before the main loop, so a delivery stop also gives way to places written down
        // after it. The list is made once because the search below reads it for every shift it
        // tries.
        var stops = layout.Spots.Where(static spot => StopsCars(spot.Kind)).SelectMany(spot => Enumerable.Range(0, spot.Count).Select(i => Before(spot, i, roads))).ToList();
        foreach (var spot in layout.Spots)
            for (var i = 0; i < spot.Count; i++)
            {
                // Only delivery stops are moved; everything else stands exactly where its spot
                // puts it.
                var (point, ahead) = spot.Kind.IsDeliveryStop() ? StandApart(spot, i, roads, stops, found) : Stand(spot, i, roads);
                // Asked with the final point, since a shift along the road may carry a stop into
                // another area.
                var area = CityPlan.AreaAt(layout, point);
                var place = new Place(spot.Kind, Name(spot, counts), area, new Vector3(point.X, 0, point.Y), Rotations.YawOf(ahead), spot.Size);
                var room = PlotSizes.Of(spot.Kind);
                // The patch reaches 0.1 metres past the plot in front and behind: a petrol
                // station's 20 metres of depth become 20.2.
                var lot = room.Ground is { } ground ? new Patch(place.Name, ground, Outlines.Turned(point, ahead, room.Width, room.Depth + 0.2f)) : null;
                // Added only now, so StandApart compares a stop with earlier ones and not with
                // itself.
                found.Add(new Found(place, lot));
            }
        return found;
    }

    /// <summary>Where drivers stop for something that is always there.</summary>
    private static bool StopsCars(PlaceKind kind) => kind is PlaceKind.House or PlaceKind.HouseGarage or PlaceKind.GasStation or PlaceKind.PaintShop or PlaceKind.ClothesShop
        or PlaceKind.Dealership or PlaceKind.ShowSpot or PlaceKind.SaleSpot or PlaceKind.ChickenGiver or PlaceKind.GoldenChickenGiver or PlaceKind.AlienGiver or PlaceKind.BoxingEntrance or PlaceKind.TankWarsEntrance
        or PlaceKind.DriftEntrance or PlaceKind.PaintballEntrance or PlaceKind.RaceStart;

    /// <summary>
    /// The middle of the plot's front edge, which is where a car halts, rather than the middle of
    /// the plot. For a petrol station, 20 deep, that is 10 metres ahead; a race start has no depth
    /// and yields its own point.
    /// </summary>
    private static Vector2 Before(Spot spot, int index, RoadNetwork roads)
    {
        var (point, ahead) = Stand(spot, index, roads);
        return point + ahead * PlotSizes.Of(spot.Kind).Depth / 2;
    }

    /// <summary>Whoever stops for one thing shall not get another: where that could be, customers wait a little further along the road.</summary>
    private static (Vector2 Point, Vector2 Ahead) StandApart(Spot spot, int index, RoadNetwork roads, List<Vector2> stops, List<Found> found)
    {
        // Metres: the distance kept from fixed stops, the distance kept from other delivery stops,
        // the growth of the shift, and its limit either way.
        const float apart = 16, elbow = 2.5f, step = 2, farthest = 40;
        var place = Stand(spot, index, roads);
        // The shift runs 2, -2, 4, -4 up to 40, -40, so the nearest free point wins, and further
        // along wins over back. Two customers written at one spot on an open, straight road end up
        // 4 metres apart, as 2 is still less than the elbow room of 2.5. If no try is free, the
        // last one stands. Spots off the roads ignore Along and stay put.
        for (var on = step; on <= farthest && IsTaken(place.Point); on = on > 0 ? -on : step - on)
            place = Stand(spot with { Along = spot.Along + on }, index, roads);
        return place;

        bool IsTaken(Vector2 point) => stops.Exists(stop => Vector2.Distance(stop, point) < apart)
            || found.Exists(other => other.Place.Kind.IsDeliveryStop() && Vector2.Distance(new(other.Place.Position.X, other.Place.Position.Z), point) < elbow);
    }

    /// <summary>
    /// Gives the middle of the plot and the unit direction it faces, for the index-th of a spot's
    /// row. Only roadside spots use the index; off the roads, Point and heading alone decide.
    /// </summary>
    private static (Vector2 Point, Vector2 Ahead) Stand(Spot spot, int index, RoadNetwork roads)
    {
        if (spot.Road is null)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(spot.HeadingDegrees));
            // North is negative on the map's second axis, hence the minus: heading 0 gives (0, -1)
            // and 90 gives (1, 0).
            return (spot.Point, new Vector2(sin, -cos));
        }
        var curve = roads.Curve(spot.Road);
        var along = spot.Along + index * spot.Step;
        // Only small things beside the road, such as customers, chests and parked cars, are pushed
        // out of junctions. Plots 4 metres wide or more stay at the distance written down.
        if (spot.Side is not null && PlotSizes.Of(spot.Kind).Width < 4)
            along = OutOfJunctions(roads, curve, along);
        var direction = curve.At(along).Direction;
        var right = Curve.RightOf(direction);
        var aside = spot.Aside;
        if (spot.Side is { } side)
        {
            var road = roads.Roads.First(road => road.Curve == curve).Road;
            // Left is -1 and Right is 1, and with Alternating each odd index changes sides.
            var sign = (int)side * (spot.Alternating && index % 2 == 1 ? -1 : 1);
            var room = PlotSizes.Of(spot.Kind);
            // What counts is the plot's extent across the road. Facing along the road turns the
            // plot by a quarter, so that its width lies across.
            var depth = spot.Facing is Facing.Along or Facing.Against ? room.Width : room.Depth;
            // From the road's middle to the plot's middle. With a road 10 wide, a pavement of 3,
            // Away 0 and a house 15 deep: 5 + 3 + 0 + 7.5 = 15.5, negative on the left.
            aside = sign * (road.Width / 2 + road.PavementWidth + spot.Away + depth / 2);
        }
        // The sign of `aside` tells the side, so Road and Away need a place off the middle line:
        // at 0 the direction would be a zero vector.
        var ahead = spot.Facing switch
        {
            Facing.Road => -right * MathF.Sign(aside),
            Facing.Away => right * MathF.Sign(aside),
            Facing.Against => -direction,
            _ => direction,
        };
        return (curve.Beside(along, aside), ahead);
    }

    /// <summary>Who stands at the kerb does not stand in the mouth of a side street.</summary>
    private static float OutOfJunctions(RoadNetwork roads, Curve curve, float along)
    {
        // Kept free between the thing and either trimmed end of its section.
        const float room = 2.5f;
        foreach (var section in roads.Sections)
        {
            if (section.Curve != curve)
                continue;
            // On a closed road a section may run on past the point where the distance starts again
            // at 0. With a length of 3000 and a section from 2950 to 3060, a spot at 20 is looked
            // up as 3020, and the result may likewise exceed the length.
            var at = along < section.From && curve.Closed ? along + curve.Length : along;
            // With trims of 8 and 10 on that section, the distance is held between 2960.5 and
            // 3047.5. Sections too short to leave such a range are passed over, as Math.Clamp
            // throws when its lower bound is above its upper.
            if (at >= section.From && at <= section.To && section.Length > section.StartTrim + section.EndTrim + 2 * room)
                return Math.Clamp(at, section.From + section.StartTrim + room, section.To - section.EndTrim - room);
        }
        return along;
    }

    /// <summary>
    /// A named single spot keeps its name as written. Everything else gets a number from 1 in the
    /// order of the layout, so putting a spot in front of others of its base name renumbers them.
    /// </summary>
    private static string Name(Spot spot, Dictionary<string, int> counts)
    {
        if (spot.Name is not null && spot.Count == 1)
            return spot.Name;
        var name = spot.Name ?? Dashed(spot.Kind.ToString());
        counts[name] = counts.GetValueOrDefault(name) + 1;
        return $"{name}-{counts[name]}";
    }

    /// <summary>
    /// Makes "GasStation" into "gas-station": every capital but the first gets a dash before it.
    /// The invariant lower case keeps names the same under any system language.
    /// </summary>
    private static string Dashed(string pascal)
    {
        var text = new StringBuilder();
        foreach (var letter in pascal)
        {
            if (char.IsUpper(letter) && text.Length > 0)
                text.Append('-');
            text.Append(char.ToLowerInvariant(letter));
        }
        return text.ToString();
    }
}
