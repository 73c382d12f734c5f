using System.Numerics;
using Engine.Rendering;

namespace Game.World;

/// <summary>Puts a house together from the kit: a face for the street, plain sides, nothing where neighbours touch.</summary>
sealed class HouseBuilder(PartCatalogue catalogue, Plots plots)
{
    static readonly Vector3[] Plasters =
        [.. ((string[])["plaster", "plaster", "plaster_light", "plaster_light", "limewash", "plaster_rose", "plaster_shade"]).Select(Colours.Linear)];
    static readonly Vector3 Foot = Colours.Linear("plaster_shade"), RoofTone = Colours.Linear("plaster_light");

    readonly Part plainEdge = catalogue.Find("roof_plain")!;
    readonly Dictionary<(string Category, string Style, string Floor), Part[]> choices = [];

    /// <summary>What one house repeats, so that it looks like one house.</summary>
    sealed record Look(Vector3 Paint, Part[] Windows, Part Door, Part Edge, Part? Corner, bool Shops);

    public static Vector3 PaintOf(House house) => Plasters[house.Seed % Plasters.Length];

    public void Build(House house, PartSoup soup)
    {
        var random = new Random(house.Seed);
        var style = house.Style.ToString().ToLowerInvariant();
        var windows = Choose("window", style, "upper");
        var shopStreet = house.Street is RoadKind.Avenue or RoadKind.Alley && house.Style != BuildingStyle.Industrial;
        var look = new Look(PaintOf(house),
            [Pick(windows, random), Pick(windows, random)], Pick(Choose("door", style, "ground"), random), Pick(Choose("roofedge", style, "roof"), random),
            random.Next(3) == 0 ? null : Pick(Choose("corner", style, "upper"), random), shopStreet && random.NextSingle() < 0.7f);
        var pose = house.Pose;
        for (var side = 0; side < 4; side++)
        {
            var modules = side % 2 == 0 ? house.Front : house.Depth;
            float reach = (side % 2 == 0 ? house.Length : house.Width) / 2, half = modules * House.Module / 2;
            var turn = Matrix4x4.CreateRotationY(side * MathF.PI / 2);
            for (var module = 0; module < modules; module++)
                Column(house, soup, look, style, random, side, module, modules, turn, pose, reach, half);
        }
        Roof(house, soup, random, pose);
    }

    void Column(House house, PartSoup soup, Look look, string style, Random random, int side, int module, int modules, in Matrix4x4 turn, in Matrix4x4 pose, float reach, float half)
    {
        var x = module * House.Module - half + House.Module / 2;
        // Sheltered is what a neighbour's wall covers.
        var outside = Vector3.Transform(new Vector3(x, 0, -reach - 0.8f), turn * pose);
        var sheltered = ShelteredUpTo(house, x, reach, turn * pose);
        var onStreet = side == 0 || plots.FacesStreet(new Vector2(outside.X, outside.Z), pose, turn);
        var rhythm = (module + house.Seed) % 3 == 0;
        for (var storey = 0; storey < house.Storeys; storey++)
        {
            var floor = house.Floor + storey * House.Storey;
            if (sheltered > floor + House.Storey * 0.7f)
                continue;
            var ground = storey == 0;
            Part part;
            if (ground && side == 0 && module == modules / 2)
                part = look.Door;
            else if (ground && side == 0 && look.Shops)
                part = Pick(Choose("shop", "oldtown", "ground"), random);
            else if (onStreet ? !rhythm : random.NextSingle() < 0.18f)
            {
                var window = onStreet ? look.Windows[storey == house.Storeys - 1 ? 1 : 0] : catalogue.Find("window_small") ?? look.Windows[0];
                part = ground ? OnGround(window) : window;
            }
            else
            {
                var wall = random.NextSingle() < (onStreet ? 0.16f : 0.05f) ? Pick(Choose("wall", style, "upper"), random) : catalogue.Find("wall_plain")!;
                part = ground ? OnGround(wall) : wall;
            }
            soup.Add(part, Matrix4x4.CreateTranslation(x, storey * House.Storey, -reach) * turn * pose, look.Paint);
        }
        if (sheltered < house.Roof - 0.5f)
            soup.Add(onStreet ? look.Edge : plainEdge, Matrix4x4.CreateTranslation(x, house.Storeys * House.Storey, -reach) * turn * pose, look.Paint);
        // The wall goes down to the ground wherever that is.
        float left = x - House.Module / 2, right = x + House.Module / 2;
        var toWorld = turn * pose;
        soup.Of("solid").Quad(At(left, 0, toWorld), At(left, -1.8f, toWorld), At(right, -1.8f, toWorld), At(right, 0, toWorld),
            Vector3.TransformNormal(-Vector3.UnitZ, toWorld), new Vector4(Foot * 0.8f, 1));

        Vector3 At(float across, float up, in Matrix4x4 matrix) => Vector3.Transform(new Vector3(across, up, -reach), matrix);
    }

    /// <summary>How high neighbours cover a wall module: all of it, or it counts as open.</summary>
    float ShelteredUpTo(House house, float x, float reach, in Matrix4x4 toWorld)
    {
        var lowest = float.MaxValue;
        foreach (var across in (ReadOnlySpan<float>)[-1.45f, 0, 1.45f])
        {
            var beyond = Vector3.Transform(new Vector3(x + across, 0, -reach - 0.9f), toWorld);
            if (plots.At(new Vector2(beyond.X, beyond.Z)) is not { } neighbour || neighbour == house)
                return float.MinValue;
            lowest = MathF.Min(lowest, neighbour.Roof);
        }
        return lowest;
    }

    void Roof(House house, PartSoup soup, Random random, in Matrix4x4 pose)
    {
        float x = house.Width / 2, z = house.Length / 2, y = house.Storeys * House.Storey + 0.02f;
        soup.Of("solid").Quad(Vector3.Transform(new(-x, y, -z), pose), Vector3.Transform(new(-x, y, z), pose), Vector3.Transform(new(x, y, z), pose),
            Vector3.Transform(new(x, y, -z), pose), Vector3.UnitY, new Vector4(RoofTone * (0.7f + 0.2f * random.NextSingle()), 1));
        var things = Choose("rooftop", "any", "roof");
        if (things.Length == 0)
            return;
        for (var i = random.Next(1, 4); i > 0; i--)
        {
            var thing = Pick(things, random);
            var size = thing.Max - thing.Min;
            float roomX = x - 0.6f - size.X / 2, roomZ = z - 0.6f - size.Z / 2;
            if (roomX > 0 && roomZ > 0)
                soup.Add(thing, Matrix4x4.CreateRotationY(random.Next(4) * MathF.PI / 2)
                    * Matrix4x4.CreateTranslation((random.NextSingle() * 2 - 1) * roomX, y, (random.NextSingle() * 2 - 1) * roomZ) * pose);
        }
    }

    Part OnGround(Part upper) => catalogue.Find(upper.Name + "_ground") ?? upper;

    /// <summary>Parts of a category, of the wanted style where the kit has any.</summary>
    Part[] Choose(string category, string style, string floor)
    {
        lock (choices)
        {
            if (choices.TryGetValue((category, style, floor), out var known))
                return known;
            var all = catalogue.Parts.Where(part => part.Category == category && (part.Floor == floor || part.Floor == "any")).ToArray();
            var own = all.Where(part => part.Style == style).ToArray();
            return choices[(category, style, floor)] = own.Length > 0 ? own : all;
        }
    }

    static Part Pick(Part[] parts, Random random) => parts[random.Next(parts.Length)];
}
