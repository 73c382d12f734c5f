using System.Text;

namespace Game.World;

/// <summary>Works out where the written-down spots are, on the flat map.</summary>
static class PlaceFinder
{
    public readonly record struct Found(Place Place, Patch? Lot);

    public static List<Found> Find(Layout layout, RoadNetwork roads)
    {
        var found = new List<Found>();
        var counts = new Dictionary<string, int>();
        foreach (var spot in layout.Spots)
            for (var i = 0; i < spot.Count; i++)
            {
                var (point, ahead) = Stand(spot, i, roads);
                var area = CityPlan.AreaAt(layout, point);
                var place = new Place(spot.Kind, Name(spot, counts), area, new Vector3(point.X, 0, point.Y), Rotations.YawOf(ahead), spot.Size);
                var room = PlotSizes.Of(spot.Kind);
                var lot = room.Ground is { } ground ? new Patch(place.Name, ground, Outlines.Turned(point, ahead, room.Width, room.Depth + 0.2f)) : null;
                found.Add(new Found(place, lot));
            }
        return found;
    }

    private static (Vector2 Point, Vector2 Ahead) Stand(Spot spot, int index, RoadNetwork roads)
    {
        if (spot.Road is null)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(spot.HeadingDegrees));
            return (spot.Point, new Vector2(sin, -cos));
        }
        var curve = roads.Curve(spot.Road);
        var along = spot.Along + index * spot.Step;
        if (spot.Side is not null && PlotSizes.Of(spot.Kind).Width < 4)
            along = OutOfJunctions(roads, curve, along);
        var direction = curve.At(along).Direction;
        var right = Curve.RightOf(direction);
        var aside = spot.Aside;
        if (spot.Side is { } side)
        {
            var road = roads.Roads.First(road => road.Curve == curve).Road;
            var sign = (int)side * (spot.Alternating && index % 2 == 1 ? -1 : 1);
            var room = PlotSizes.Of(spot.Kind);
            var depth = spot.Facing is Facing.Along or Facing.Against ? room.Width : room.Depth;
            aside = sign * (road.Width / 2 + road.PavementWidth + spot.Away + depth / 2);
        }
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
        const float room = 2.5f;
        foreach (var section in roads.Sections)
        {
            if (section.Curve != curve)
                continue;
            var at = along < section.From && curve.Closed ? along + curve.Length : along;
            if (at >= section.From && at <= section.To && section.Length > section.StartTrim + section.EndTrim + 2 * room)
                return Math.Clamp(at, section.From + section.StartTrim + room, section.To - section.EndTrim - room);
        }
        return along;
    }

    private static string Name(Spot spot, Dictionary<string, int> counts)
    {
        if (spot.Name is not null && spot.Count == 1)
            return spot.Name;
        var name = spot.Name ?? Dashed(spot.Kind.ToString());
        counts[name] = counts.GetValueOrDefault(name) + 1;
        return $"{name}-{counts[name]}";
    }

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
