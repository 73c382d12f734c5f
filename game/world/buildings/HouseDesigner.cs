/*
 * Turns a House into the list of placed parts that shows it. Design seeds one Random from the
 * house, lets LookOf settle the parts that repeat, then walks the four sides, where Column stacks
 * a part for each storey and notes bare walls for HouseSides to dress; Roof comes last. They all
 * draw from that one Random in turn, so an added, dropped or moved draw changes everything after
 * it. The plots decide what is hidden and what faces a street, so neighbours must be in place
 * before Design runs. The cache of choices is the only state that changes between houses.
 */
using Engine.Rendering;

namespace Game.World;

/// <summary>A part in its place on a house.</summary>
readonly record struct PlacedPart(Part Part, Matrix4x4 Pose);

/// <summary>
/// Decides what a house looks like: a face for the street, plain sides, next to nothing where neighbours touch.
/// The same house always comes out the same.
/// </summary>
sealed class HouseDesigner(PartCatalogue catalogue, Plots plots)
{
    private readonly HouseSides _sides = new(catalogue, plots);
    /// <summary>
    /// The catalogue must hold these names, since the exclamation marks check nothing when the
    /// program runs.
    /// </summary>
    private readonly Part _hidden = catalogue.Find("wall_hidden")!, _slabJoint = catalogue.Find("newhouse_corner")!, _roofJoint = catalogue.Find("newhouse_corner_roof")!;
    /// <summary>
    /// Repeated names are weights: plaster comes up for two seeds in seven, limewash for one.
    /// </summary>
    private static readonly Vector3[] Plasters =
        [.. ((string[])["plaster", "plaster", "plaster_light", "plaster_light", "limewash", "plaster_rose", "plaster_shade"]).Select(Colours.Linear)];
    private static readonly Vector3[] NewPlasters =
        [.. ((string[])["limewash", "limewash", "plaster_light", "plaster", "white", "plaster_rose"]).Select(Colours.Linear)];

    /// <summary>
    /// Filled by Choose and read only under its lock. The arrays are handed out again and again, so
    /// callers must not change them.
    /// </summary>
    private readonly Dictionary<(string Category, string Style, string Floor), Part[]> choices = [];

    /// <summary>What one house repeats, so that it looks like one house.</summary>
    private sealed record Look(string Style, Part Wall, Part[] Windows, Part Door, Part Edge, Part PlainEdge, Part? Balcony, Part? Corner, bool Shops);

    /// <summary>
    /// Three in four seeds give a new house in the NewHouses style and one in three on the
    /// Seafront; other styles stay old. It rests on the seed alone, so paint, parts and side
    /// dressing agree without passing the answer around.
    /// </summary>
    private static bool IsNew(House house) => house.Style switch
    {
        BuildingStyle.NewHouses => house.Seed % 4 != 0,
        BuildingStyle.Seafront => house.Seed % 3 == 0,
        _ => false,
    };

    /// <summary>Whether there is enough going on before its door for a shop.</summary>
    public static bool MayTrade(House house) =>
        house.Style != BuildingStyle.Rampart && (house.Street == RoadKind.Avenue || house.Street == RoadKind.Alley && house.Style == BuildingStyle.OldTown);

    public static Vector3 PaintOf(House house)
    {
        if (house.Style == BuildingStyle.Rampart) return Plasters[0];
        var plasters = IsNew(house) ? NewPlasters : Plasters;
        // The seed must not be negative, because the remainder would be negative too and miss the
        // array. Seed 9 in the old town gives 9 % 7 = 2, a light plaster.
        return plasters[house.Seed % plasters.Length];
    }

    public List<PlacedPart> Design(House house)
    {
        var random = new Random(house.Seed);
        var look = LookOf(house, random);
        // Room for one part a module and storey all round, a roof edge and some extras: front 3,
        // depth 4 and 2 storeys give 2 * 7 * 3 + 16 = 58. It is only an estimate, and the list may
        // grow past it.
        var parts = new List<PlacedPart>(2 * (house.Front + house.Depth) * (house.Storeys + 1) + 16);
        var pose = house.Pose;
        var bare = new List<BareWall>();
        for (var side = 0; side < 4; side++)
        {
            var modules = side % 2 == 0 ? house.Front : house.Depth;
            // Reach runs from the middle of the house to this wall, half from the middle of the
            // wall to its end.
            float reach = (side % 2 == 0 ? house.Length : house.Width) / 2, half = modules * House.Module / 2;
            // The turn comes first and the pose of the house after it, so each side can be laid
            // out as if it were the front, with its wall at z = -reach.
            var toWorld = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * pose;
            for (var module = 0; module < modules; module++)
                Column(house, parts, bare, look, random, side, module, modules, toWorld, reach, half);
            // Dress changes its idea whenever the module number changes, so it needs the walls
            // column by column, as Column adds them.
            if (house.Style != BuildingStyle.Rampart)
                _sides.Dress(house, IsNew(house), side, bare, parts);
            // Dress may have removed some walls, and the rest belong to this side only; left in,
            // they would be dressed again with the next one.
            bare.Clear();
            // A side sets only the corner at its +half end, so four sides cover four corners once
            // each. The street is looked for from the middle of the wall.
            if (look.Corner is { } corner && plots.FacesStreet(Vector3.Transform(new(0, 0, -reach), toWorld), toWorld))
                for (var storey = 0; storey < house.Storeys; storey++)
                    parts.Add(new(storey == 0 ? OnGround(corner) : corner, Matrix4x4.CreateTranslation(half, storey * House.Storey, -reach) * toWorld));
            // Slabs run all round a new house, and need their corners.
            if (look.Style == "newhouse")
                for (var storey = 0; storey <= house.Storeys; storey++)
                    parts.Add(new(storey == house.Storeys ? _roofJoint : _slabJoint, Matrix4x4.CreateTranslation(half, storey * House.Storey, -reach) * toWorld));
        }
        if (house.Style != BuildingStyle.Rampart)
            Roof(house, parts, random, pose);
        return parts;
    }

    private Look LookOf(House house, Random random)
    {
        var style = IsNew(house) ? "newhouse" : "oldtown";
        var windows = Choose("window", style, "upper");
        if (house.Style == BuildingStyle.Rampart)
        {
            var battlements = catalogue.Find("roof_crenellated")!;
            // PartFor answers for ramparts before it looks at windows or doors, so those two only
            // fill the record. There must still be one upper window for windows[0].
            return new Look(style, catalogue.Find("wall_plain")!, windows, windows[0], battlements, battlements, null, null, false);
        }
        // The first window serves the lower storeys and the second the top one. Arguments are
        // evaluated from left to right, so their order here is also the order of the draws.
        return new Look(style, catalogue.Find(style == "newhouse" ? "newhouse_wall" : "wall_plain")!, [Pick(windows, random), Pick(windows, random)],
            Pick(Choose("door", style, "ground"), random), Pick(Choose("roofedge", style, "roof"), random),
            catalogue.Find(style == "newhouse" ? "newhouse_roof" : "roof_plain")!,
            random.Next(2) == 0 && Choose("balcony", style, "upper") is { Length: > 0 } balconies ? Pick(balconies, random) : null,
            style == "oldtown" && random.Next(3) == 0 ? catalogue.Find(random.Next(2) == 0 ? "corner_pilaster" : "corner_stones") : null,
            MayTrade(house) && random.NextSingle() < 0.65f);
    }

    private void Column(House house, List<PlacedPart> parts, List<BareWall> bare, Look look, Random random, int side, int module, int modules, in Matrix4x4 toWorld, float reach, float half)
    {
        // The middle of the module, counted from the middle of the wall: with four modules the
        // first lies 1.5 modules to the left.
        var x = module * House.Module - half + House.Module / 2;
        var sheltered = ShelteredUpTo(house, x, reach, toWorld);
        var onStreet = side == 0 || plots.FacesStreet(Vector3.Transform(new(x, 0, -reach), toWorld), toWorld);
        // Shared by all storeys, so windows stand above each other. With seed 7, modules 2 and 5
        // are gaps.
        var isGap = (module + house.Seed) % 3 == 0;
        for (var storey = 0; storey < house.Storeys; storey++)
        {
            // Behind a neighbour a plain sheet is enough; without it the sky would show in the crack between them.
            var isHidden = sheltered >= house.Floor + (storey + 0.7f) * House.Storey;
            // A hidden storey never asks PartFor and so draws nothing, which means that a
            // neighbour also shifts the later draws.
            var placed = new PlacedPart(isHidden ? _hidden : PartFor(storey), Matrix4x4.CreateTranslation(x, storey * House.Storey, -reach) * toWorld);
            parts.Add(placed);
            if (!isHidden && !onStreet && placed.Part.Category == "wall")
                bare.Add(new(module, storey, placed.Pose));
        }
        // The edge is left out where the neighbour's roof comes within half a metre of this one or
        // rises above it. An open wall has the lowest float for shelter and always gets its edge.
        if (sheltered < house.Roof - 0.5f)
            parts.Add(new(onStreet ? look.Edge : look.PlainEdge, Matrix4x4.CreateTranslation(x, house.Storeys * House.Storey, -reach) * toWorld));

        Part PartFor(int storey)
        {
            if (house.Style == BuildingStyle.Rampart)
                return storey == 0 ? OnGround(look.Wall) : random.Next(4) == 0 ? catalogue.Find("wall_worn") ?? look.Wall : look.Wall;
            // Must come before the shops, or a shop front would take the place of the door.
            if (storey == 0 && side == 0 && module == house.DoorModule)
                return look.Door;
            if (storey == 0 && side == 0 && look.Shops)
                return Pick(Choose("shop", "oldtown", "ground"), random);
            // One balcony a storey, moving one module along each time: with seed 14 and four
            // modules it is module 3 on storey 1 and module 0 on storey 2.
            if (storey > 0 && side == 0 && look.Balcony is { } balcony && module == (house.Seed / 7 + storey) % modules)
                return balcony;
            Part part;
            if (onStreet)
                part = !isGap ? look.Windows[storey == house.Storeys - 1 ? 1 : 0]
                    : random.NextSingle() < 0.25f ? Pick(Choose("wall", look.Style, "upper"), random) : look.Wall;
            else
                part = random.NextSingle() < 0.16f ? catalogue.Find("window_small") ?? look.Wall : look.Wall;
            return storey == 0 ? OnGround(part) : part;
        }
    }

    /// <summary>How high neighbours cover a wall module: all of it, or it counts as open.</summary>
    private float ShelteredUpTo(House house, float x, float reach, in Matrix4x4 toWorld)
    {
        var lowest = float.MaxValue;
        foreach (var across in (ReadOnlySpan<float>)[-1.45f, 0, 1.45f])
        {
            var beyond = Vector3.Transform(new Vector3(x + across, 0, -reach - 0.9f), toWorld);
            // People slip into a gap that is half a metre wide, and look at its walls.
            var near = Vector3.Transform(new Vector3(x + across, 0, -reach - 0.5f), toWorld);
            // One open point of the three leaves the whole module open. The farther point finds
            // the neighbour, and the nearer one must lie in that same house, which rules out a
            // gap.
            if (plots.At(new Vector2(beyond.X, beyond.Z)) is not { } neighbour || neighbour == house || !neighbour.Contains(new Vector2(near.X, near.Z)))
                return float.MinValue;
            // The three points may meet different houses, and the lower roof counts: roofs at 9
            // and 6 shelter up to 6.
            lowest = MathF.Min(lowest, neighbour.Roof);
        }
        return lowest;
    }

    private void Roof(House house, List<PlacedPart> parts, Random random, in Matrix4x4 pose)
    {
        float x = house.Width / 2, z = house.Length / 2, y = house.Storeys * House.Storey + 0.02f;
        var things = Choose("rooftop", "any", "roof");
        var taken = new List<(float X, float Z, float Reach)>();
        for (var i = random.Next(1, 5); i > 0 && things.Length > 0; i--)
        {
            // The old town's wind towers stand on every fourth roof or so.
            var thing = !IsNew(house) && i == 1 && random.Next(4) == 0 ? catalogue.Find("wind_tower_house") ?? things[0] : Pick(things, random);
            // Half the longer side, so the square kept free still holds the thing after any
            // quarter turn.
            var reach = MathF.Max(thing.Max.X - thing.Min.X, thing.Max.Z - thing.Min.Z) / 2;
            float roomX = x - 0.5f - reach, roomZ = z - 0.5f - reach;
            var at = new Vector2((random.NextSingle() * 2 - 1) * roomX, (random.NextSingle() * 2 - 1) * roomZ);
            // A thing too big for the roof or overlapping another uses up its try, so a roof may
            // end with fewer things than were drawn, or none.
            if (roomX <= 0 || roomZ <= 0 || taken.Exists(other => MathF.Abs(other.X - at.X) < other.Reach + reach && MathF.Abs(other.Z - at.Y) < other.Reach + reach))
                continue;
            taken.Add((at.X, at.Y, reach));
            parts.Add(new(thing, Matrix4x4.CreateRotationY(random.Next(4) * MathF.PI / 2) * Matrix4x4.CreateTranslation(at.X, y, at.Y) * pose));
        }
    }

    private Part OnGround(Part upper) => catalogue.Find(upper.Name + "_ground") ?? upper;

    /// <summary>Parts of a category, of the wanted style where the kit has any.</summary>
    private Part[] Choose(string category, string style, string floor)
    {
        lock (choices)
        {
            if (choices.TryGetValue((category, style, floor), out var known))
                return known;
            // Parts marked "any" fit every floor asked for. If none has the wanted style, all of
            // them are used; the result can still be empty, which Pick cannot take.
            var all = catalogue.Parts.Where(part => part.Category == category && (part.Floor == floor || part.Floor == "any")).ToArray();
            var own = all.Where(part => part.Style == style).ToArray();
            return choices[(category, style, floor)] = own.Length > 0 ? own : all;
        }
    }

    private static Part Pick(Part[] parts, Random random) => parts[random.Next(parts.Length)];
}
