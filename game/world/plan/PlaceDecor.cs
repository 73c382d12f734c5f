/*
 * Turns a place into the props that dress it. At picks an arrangement by the place's kind, and Put
 * hands each Thing in it the place's position and yaw, so that its metres right and ahead become a
 * spot on the map. Race starts take a longer way through AtStart, which first moves the middle
 * onto the nearest road and fits the arrangement to that road's width. The arrangements are shared
 * arrays that are only read, and the props are made anew each time the returned sequence is
 * walked.
 */
namespace Game.World;

/// <summary>What stands at named places of a kind, so that one sees from afar what they are for.</summary>
static class PlaceDecor
{
    /// <summary>From the middle of the start's arch to its posts.</summary>
    private const float ArchHalf = 8.4f;

    /// <summary>
    /// Each entry gives metres to the right, metres ahead and degrees of turn, seen from the
    /// place's middle looking the way it faces. Offsets have to fit the kind's plot in PlotSizes:
    /// an entrance plot of 18 by 16 reaches 9 to each side and 8 ahead, so its gate at 7 and its
    /// fences at 8.2 or 8.4 stay inside. A positive turn goes clockwise seen from above, because
    /// Thing.At subtracts it from a yaw that grows to the left. StartFlags differs: its Right of -1
    /// or 1 is only a side, which AtStart multiplies by the real distance.
    /// </summary>
    private static readonly Thing[]
        TankWars =
        [
            new("gate_tankwars", 0, 7), new("fence_mesh", -8.2f, 5.5f, 90), new("fence_mesh", 8.2f, 5.5f, 90), new("fence_mesh", -8.2f, 2.5f, 90), new("fence_mesh", 8.2f, 2.5f, 90),
            new("watch_hut", -6.6f, -5, 10), new("container_green", 6.8f, -3.6f, 4), new("barrels", 4.2f, -6.6f), new("tyres", 2.6f, -6.8f, 30), new("cable_drum", -3.4f, -6.6f), new("crates", -2, -6.8f, 15),
        ],
        Drift =
        [
            new("gate_drift", 0, 7), new("tyre_wall", -8.4f, 4.6f, 90), new("tyre_wall", -8.4f, 1.5f, 90), new("tyre_wall", 8.4f, 4.6f, 90), new("tyre_wall", 8.4f, 1.5f, 90),
            new("banner_race", -7.6f, -1.6f, 20), new("banner_race", 7.6f, -1.6f, 20), new("banner_race", -7.6f, -5, 20), new("banner_race", 7.6f, -5, 20),
            new("beach_kiosk", -3.4f, -5.4f), new("parasol_red", 2.2f, -5), new("parasol_yellow", 5.2f, -5.4f), new("tyres", 0.8f, -6.6f),
        ],
        Paintball =
        [
            new("gate_paintball", 0, 7), new("fence_sheet", -8.4f, 5.4f, 90), new("fence_sheet", 8.4f, 5.4f, 90), new("fence_sheet", -8.4f, 2.4f, 90), new("fence_sheet", 8.4f, 2.4f, 90),
            new("crates", -5.6f, 1.4f, 20), new("cable_drum", 5.4f, 0.6f), new("barrels", 6.8f, -2.6f), new("pallets", -6.4f, -3, 60), new("tyre_wall", -2.6f, -5.6f), new("tyre_wall", 3.4f, -6.4f),
        ],
        Pen =
        [
            // Open in front, on the left.
            new("fence_picket", 1.5f, 4.6f), new("fence_picket", 4.5f, 4.6f), new("fence_picket", -4.5f, 4.6f),
            new("fence_picket", -4.5f, -4.4f), new("fence_picket", -1.5f, -4.4f), new("fence_picket", 1.5f, -4.4f), new("fence_picket", 4.5f, -4.4f),
            new("fence_picket", -6, 3.1f, 90), new("fence_picket", -6, 0.1f, 90), new("fence_picket", -6, -2.9f, 90),
            new("fence_picket", 6, 3.1f, 90), new("fence_picket", 6, 0.1f, 90), new("fence_picket", 6, -2.9f, 90),
            new("coop", 3.9f, -2.8f, 12), new("hay_bales", -4.6f, -3.4f, 8), new("trough", -4.2f, 2.8f, 85), new("trough", 1.2f, -3.3f, 4),
        ],
        StartArch = [new("arch_race", 0, 9, 180)],
        StartFlags = [new("banner_race", -1, 3, 90), new("banner_race", -1, -3, 90), new("banner_race", 1, 3, 90), new("banner_race", 1, -3, 90)],
        AlienWatch = [new("telescope", 1.5f, -0.6f, 30), new("crates", -1.7f, -0.5f, 20)],
        RoofYard =
        [
            new("tree_blossom", -6.4f, 3.4f), new("bush_flowers", -6.6f, 0.4f), new("bush_green", -6.5f, -2.4f), new("tree_round", -6, -5.6f), new("bush_yellow", -3, -5.9f), new("tree_blossom", 5.6f, -5.8f),
            new("pot_large", -2.6f, 4.4f), new("bench_wood", -0.4f, 4.3f), new("pot_flowers", 2.4f, 4.1f), new("amphoras", 6, 1.4f), new("bicycle", 6.2f, -1.6f, 80),
        ],
        Barrels = [new("barrels", 1.7f, -2, 30)],
        // Only along the edges, out of the way of cars.
        Pumps = [new("palm_1", -13, -8), new("tyres", -12.4f, -5, 30), new("crates", -12.8f, -3, 10), new("bin_big", 12.6f, -7.6f), new("bench_wood", 9.6f, -8.6f), new("pot_large", 12.8f, -4), new("planter_long", -9, -8.8f)],
        Colours = [new("barrels", -5.8f, -7, 20), new("barrels", -5.9f, -4.8f, 80), new("crates", 5.9f, -7.4f, 10), new("tyres", 5.8f, -5), new("pot_flowers", 5.9f, 7.6f), new("pot_flowers", -5.9f, 7.6f)],
        Guard = [new("palm_1", -13, 9), new("palm_3", 13, 9, 140), new("lamp_double", -5, 10.6f), new("lamp_double", 5, 10.6f), new("planter_round", -9, 9.4f), new("planter_round", 9, 9.4f), new("bench_stone", -9.4f, 6.4f), new("bench_stone", 9.4f, 6.4f),
            new("hedge", -14.8f, 3, 90), new("hedge", -14.8f, 0, 90), new("hedge", -14.8f, -3, 90), new("hedge", 14.8f, 3, 90), new("hedge", 14.8f, 0, 90), new("hedge", 14.8f, -3, 90)],
        Showroom = [new("palm_2", -14, 3), new("palm_1", 14, 3, 70), new("planter_round", -11, 4.6f), new("planter_round", 11, 4.6f), new("tree_round", -18, -4), new("tree_blossom", 18, -4), new("tree_blossom", -17, -10), new("tree_round", 17, -10), new("bench_wood", -15, -1), new("bench_wood", 15, -1)],
        Boutique = [new("pot_flowers", -5.6f, 5), new("pot_flowers", 5.6f, 5), new("bench_wood", 6.6f, 3), new("tree_blossom", -6.8f, 2)];

    /// <summary>
    /// Kinds without an arm get no props, and so do places whose guard fails: a barrel pick-up
    /// outside the industrial area falls through to the empty default. Landmarks are told apart by
    /// name alone, and the test heeds case, so "roof-garden" gets the roof yard while a name with
    /// "Roof" would not. Renaming a landmark can thus strip or add its furniture.
    /// </summary>
    public static IEnumerable<Prop> At(Place place, RoadNetwork roads) => place.Kind switch
    {
        PlaceKind.TankWarsEntrance => Put(place, TankWars),
        PlaceKind.DriftEntrance => Put(place, Drift),
        PlaceKind.PaintballEntrance => Put(place, Paintball),
        PlaceKind.ChickenPen => Put(place, Pen),
        PlaceKind.AlienGiver => Put(place, AlienWatch),
        // On the yards behind the pavement, out of the way of those who walk by.
        PlaceKind.BarrelPickUp when place.Area == Area.Industrial => Put(place, Barrels),
        PlaceKind.GasStation => Put(place, Pumps),
        PlaceKind.PaintShop => Put(place, Colours),
        PlaceKind.PoliceStation => Put(place, Guard),
        PlaceKind.Dealership => Put(place, Showroom),
        PlaceKind.ClothesShop => Put(place, Boutique),
        PlaceKind.Landmark when place.Name.Contains("roof") => Put(place, RoofYard),
        PlaceKind.RaceStart => AtStart(place, roads),
        _ => [],
    };

    /// <summary>The arch spans the whole road, wherever on it the cars line up, and leaves people their way on the pavement.</summary>
    private static IEnumerable<Prop> AtStart(Place place, RoadNetwork roads)
    {
        // Curves live on the flat map, where a Vector2's Y holds the world's Z.
        var at = new Vector2(place.Position.X, place.Position.Z);
        // Away can be negative on one side of a road, so the nearest road is found by its absolute
        // value.
        var (road, curve) = roads.Roads.MinBy(road => MathF.Abs(road.Curve.Nearest(at).Away));
        // Along is kept and Away dropped, which gives the point on the road's middle line level
        // with the start.
        var onRoad = curve.At(curve.Nearest(at).Along).Position;
        // Height and yaw stay those of the place; only the flat position moves.
        var middle = place with { Position = new Vector3(onRoad.X, place.Position.Y, onRoad.Y) };
        // Posts and flags stand 1.2 metres outside the carriageway: on a road 12 wide, 7.2 from
        // its middle.
        var edge = road.Width / 2 + 1.2f;
        // With a pavement the arch is scaled so that its posts land on that edge: 7.2 / 8.4 gives
        // about 0.86. Without one nobody needs the room, and the arch keeps its own width.
        var stretch = road.PavementWidth > 0 ? edge / ArchHalf : 1;
        // The flags' sides of -1 and 1 become -7.2 and 7.2 in the same example. Things are values
        // and `with` makes copies, so the shared StartFlags stays as it is for the next start.
        return Put(middle, StartArch).Select(arch => arch with { Stretch = stretch }).Concat(Put(middle, [.. StartFlags.Select(flag => flag with { Right = flag.Right * edge })]));
    }

    /// <summary>
    /// Nothing is placed until the result is enumerated.
    /// </summary>
    private static IEnumerable<Prop> Put(Place place, Thing[] things) => things.Select(thing => thing.At(place.Position, place.Yaw));
}
