namespace Game.World;

public enum Area { Village, Desert, Industrial }

/// <summary>What lies underfoot: decides colour, sound, dust and grip.</summary>
public enum GroundKind : byte
{
    Water, Sand, Dirt, Rock, Grass, Asphalt, Marking, Kerb, Pavement, Paving, Concrete, Salt, Gravel, Wood, Tar, Cobbles
}

/// <summary>
/// A place as a designer writes it down: every number a city is made from, and nothing computed.
/// Points are (east, south) in metres from the middle of the map.
/// </summary>
public sealed record Layout
{
    public required string Name { get; init; }

    /// <summary>The part in which one can walk and drive: west, north, east, south.</summary>
    public required (float West, float North, float East, float South) Bounds { get; init; }

    /// <summary>The land's outline; empty for a place without a sea.</summary>
    public CoastPoint[] Coast { get; init; } = [];
    /// <summary>How many metres off its beaches a car may plunge into the sea; 0 stops it at the water's edge.</summary>
    public float Surf { get; init; }
    public Relief[] Reliefs { get; init; } = [];
    public Dunes[] Dunes { get; init; } = [];
    public Region[] Regions { get; init; } = [];
    public Border[] Borders { get; init; } = [];
    public Road[] Roads { get; init; } = [];
    public Patch[] Patches { get; init; } = [];
    public Lawn[] Lawns { get; init; } = [];
    public Bays[] Bays { get; init; } = [];
    public BuildingZone[] Zones { get; init; } = [];

    /// <summary>Fortified walls between areas; they leave a gate where a road passes.</summary>
    public Vector2[][] Ramparts { get; init; } = [];
    public Spot[] Spots { get; init; } = [];
    public Course[] Courses { get; init; } = [];
    public Decor[] Decor { get; init; } = [];
    public Rail[] Rails { get; init; } = [];
    public Stairs[] Stairs { get; init; } = [];
    public float BaseHeight { get; init; } = 3;
}

/// <summary>A corner of the coast. Beach is how far the sand slopes up from the water here; 0 is a quay wall.</summary>
public readonly record struct CoastPoint(float X, float Z, float Beach = 0);

/// <summary>
/// A hill, ridge (height above 0) or valley (below 0) along a line, fading out over Width.
/// Roads follow the gentle ones; through the wild ones they cut their way.
/// </summary>
public sealed record Relief(float Height, float Width, bool Wild, params Vector2[] Line);

/// <summary>Wind-blown waves of sand within a circle.</summary>
public sealed record Dunes(Vector2 Middle, float Radius, float Height, float Length);

/// <summary>A part of the map with a ground and a character of its own. The later ones win.</summary>
public sealed record Region(Area Area, GroundKind Ground, bool HasPavements, params Vector2[] Outline);

/// <summary>Where two areas meet, from end to end. A barrier stands at the place of the same name as long as one of them is closed.</summary>
public sealed record Border(string Name, params Vector2[] Line)
{
    /// <summary>Its straight pieces. Yaw is that of something which stands along it.</summary>
    public IEnumerable<(Vector2 From, Vector2 To, float Yaw)> Pieces =>
        Line.Zip(Line.Skip(1), static (from, to) => (from, to, MathF.Atan2(from.Y - to.Y, to.X - from.X)));

    public float YawAt(Vector2 point) => Pieces.MinBy(piece => HeightField.DistanceToSegment(point, piece.From, piece.To, out _)).Yaw;
}

public enum RoadKind { Ring, Avenue, Street, Alley, Track }

/// <summary>A road along a smooth curve through its points. Ends near another road join it.</summary>
public sealed record Road(string Name, RoadKind Kind, params Vector2[] Points)
{
    public bool Closed { get; init; }

    public float Width => Kind switch
    {
        RoadKind.Ring => 14f,
        RoadKind.Avenue => 13f,
        RoadKind.Street => 8.4f,
        RoadKind.Alley => 5.4f,
        _ => 9f,
    };

    public float PavementWidth => Kind switch
    {
        RoadKind.Ring => 4f,
        RoadKind.Avenue => 4f,
        RoadKind.Street => 3f,
        RoadKind.Alley => 1.3f,
        _ => 0f,
    };

    /// <summary>Metres from its middle to where people walk: between the lamps at the kerb and the pots at the walls.</summary>
    public float WalkAside => Width / 2 + PavementWidth * 0.54f;

    public int LanesEachWay => Kind is RoadKind.Ring or RoadKind.Avenue ? 2 : 1;
    public bool Paved => Kind != RoadKind.Track;

    public float SpeedLimitKmh => Kind switch
    {
        RoadKind.Ring => 70,
        RoadKind.Avenue => 55,
        RoadKind.Street => 45,
        RoadKind.Alley => 20,
        _ => 50,
    };
}

/// <summary>An open surface that keeps buildings away: a square, a yard, a car park.</summary>
public sealed record Patch(string Name, GroundKind Ground, params Vector2[] Outline)
{
    public static Patch Round(string name, GroundKind ground, float x, float z, float radius)
    {
        var outline = new Vector2[28];
        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length);
            outline[i] = new Vector2(x + cos * radius, z + sin * radius);
        }
        return new Patch(name, ground, outline);
    }

    /// <summary>Trodden by those who took the same way.</summary>
    public static Patch Trail(string name, float width, params Vector2[] points)
    {
        var line = Curve.Through(points, closed: false);
        var (left, right) = (new List<Vector2>(), new List<Vector2>());
        for (var along = 0f; along <= line.Length; along += 2)
        {
            // Drivers don't keep to its edge.
            var half = width / 2 * (1 + 0.25f * MathF.Sin(along * 0.4f));
            left.Add(line.Beside(along, -half));
            right.Add(line.Beside(along, half));
        }
        right.Reverse();
        return new Patch(name, GroundKind.Dirt, [.. left, .. right]);
    }

    public static Patch Rectangle(string name, GroundKind ground, float west, float north, float east, float south) =>
        new(name, ground, new(west, north), new(east, north), new(east, south), new(west, south));

    /// <summary>On both sides of a closed line, so far from its middle.</summary>
    public static Patch Along(string name, GroundKind ground, Curve line, float aside)
    {
        const float step = 4;
        var (inner, outer) = (new List<Vector2>(), new List<Vector2>());
        // Not quite closed, so that it is a single line.
        for (var along = 0f; along < line.Length - 0.1f; along += step)
        {
            inner.Add(line.Beside(along, aside));
            outer.Add(line.Beside(along, -aside));
        }
        inner.Add(line.Beside(line.Length - 0.05f, aside));
        outer.Add(line.Beside(line.Length - 0.05f, -aside));
        inner.Reverse();
        return new Patch(name, ground, [.. outer, .. inner]);
    }

    /// <summary>A dried-out pond: a ragged edge, with plates lying loose around it.</summary>
    public static Patch[] Crust(string name, GroundKind ground, float x, float z, float radius)
    {
        const int corners = 110, plates = 44;
        var chance = new Random(8);
        var pond = new Vector2(x, z);
        var edge = new Vector2[corners];
        for (var i = 0; i < corners; i++) edge[i] = pond + Way(i, corners) * (radius * (0.97f + 0.05f * MathF.Sin(i * 0.4f) + 0.07f * chance.NextSingle()));
        var patches = new List<Patch> { new(name, ground, edge) };
        for (var i = 0; i < plates; i++)
        {
            // More of them lie near the edge than far from it.
            var middle = pond + Way(i, plates) * (radius * (1.06f + 0.16f * chance.NextSingle() * chance.NextSingle()));
            var size = 0.4f + 1.3f * chance.NextSingle();
            var plate = new Vector2[6];
            for (var j = 0; j < plate.Length; j++) plate[j] = middle + Way(j, plate.Length) * (size * (0.7f + 0.5f * chance.NextSingle()));
            patches.Add(new(name + " plate", ground, plate));
        }
        return [.. patches];

        static Vector2 Way(int i, int count) => new(MathF.Cos(i * MathF.Tau / count), MathF.Sin(i * MathF.Tau / count));
    }

    public static Patch Ring(string name, GroundKind ground, float x, float z, float inner, float outer)
    {
        const int sides = 30;
        var outline = new Vector2[2 * sides];
        for (var i = 0; i < sides; i++)
        {
            // Not quite closed, so that it is a single line.
            var (sin, cos) = MathF.SinCos(i * (MathF.Tau - 0.02f) / (sides - 1));
            outline[i] = new Vector2(x + cos * outer, z + sin * outer);
            outline[^(i + 1)] = new Vector2(x + cos * inner, z + sin * inner);
        }
        return new Patch(name, ground, outline);
    }
}

/// <summary>Painted bays side by side from a corner to the right, their open ends ahead. Heading 0 looks north, 90 east.</summary>
public sealed record Bays(float X, float Z, float HeadingDegrees, int Count, float Width = 3.2f, float Depth = 7);

/// <summary>Watered grass beside a road, from Near to Far aside of its middle; right of its direction is positive.</summary>
public sealed record Lawn(string Road, float From, float To, float Near, float Far)
{
    /// <summary>Lawns with a way through between them.</summary>
    public static Lawn[] Row(string road, float from, float to, float length, float near, float far)
    {
        const float way = 5;
        var row = new Lawn[(int)((to - from + way) / (length + way))];
        for (var i = 0; i < row.Length; i++)
            row[i] = new Lawn(road, from + i * (length + way), from + i * (length + way) + length, near, far);
        return row;
    }

    public Clipper2Lib.PathsD Outline(RoadNetwork roads)
    {
        var (curve, outline) = (roads.Curve(Road), new List<Vector2>());
        for (var along = From; along < To; along += 3)
            outline.Add(curve.Beside(along, Near));
        outline.Add(curve.Beside(To, Near));
        for (var along = To; along > From; along -= 3)
            outline.Add(curve.Beside(along, Far));
        outline.Add(curve.Beside(From, Far));
        return Outlines.Of(outline);
    }
}

/// <summary>A race's way, from stop to stop by the shortest road. It starts at the place of the same name.</summary>
public sealed record Course(string Name, params (string Road, float Along)[] Stops);

/// <summary>
/// How one gets up to a place that has stairs, and round on it: turns in metres right of, above and ahead of the place, the
/// lowest ones on the ground. Joined are those, by their numbers, between which one can also walk.
/// </summary>
public sealed record Stairs(string Place, params Vector3[] Turns)
{
    public (int, int)[] Joined { get; init; } = [];
}

public enum BuildingStyle { OldTown, NewHouses, Seafront, Industrial, Rampart }

/// <summary>How blocks within the outline are built up. The later zones win.</summary>
public sealed record BuildingZone(BuildingStyle Style, params Vector2[] Outline)
{
    public int LowestStoreys { get; init; } = 1;
    public int HighestStoreys { get; init; } = 3;

    /// <summary>How wide a house front may be, in wall modules of three metres.</summary>
    public int NarrowestFront { get; init; } = 3;
    public int WidestFront { get; init; } = 6;

    /// <summary>Steps back from the pavement, in metres.</summary>
    public float Setback { get; init; }

    /// <summary>The share of the street front left open for gardens, yards and views.</summary>
    public float Openness { get; init; } = 0.1f;

    /// <summary>Whole buildings to line the streets with, instead of houses made of modules.</summary>
    public PlaceBuilding[] Wholes { get; init; } = [];
}
