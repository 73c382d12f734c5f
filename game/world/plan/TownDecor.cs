/*
 * Lays out the loose objects of the city, the harbour, the coast and the desert as one array of
 * Decor, and the walls, balustrades and quay edges as one array of Rail. Both arrays are built
 * once, when the class is initialised, and readers share them. Single objects are written out by
 * hand, while patterns are spread into Things from Decor.Circle, Decor.Row and the three private
 * helpers. The helpers vary their output by remainders of the index and not by chance, so the
 * layout is the same on every run. Several places have their coordinates repeated in Things, Rails
 * and TownSpots, so moving one means changing each list.
 */
namespace Game.World;

/// <summary>What stands in the city's squares and along its shore.</summary>
static class TownDecor
{
    /// <summary>
    /// Positions are map x and z, then a heading in degrees, then a height. Some numbers hang
    /// together. The eight masts stand 45 degrees apart at radius 13, so the middle of the line
    /// between two of them lies at 13 * cos 22.5 = 12.0 and the gap is 9.95 wide; hence the flag
    /// strings at radius 12, turned by 22.5. Moving the masts means working out both again. Skip(1)
    /// leaves one hedge out of the ring in the park, which opens a way to the hidden chest that
    /// TownSpots puts at its centre, (120, 165).
    /// </summary>
    public static Decor[] Things { get; } =
    [
        // The market round the wind tower.
        .. Decor.Circle(-44, 231, 17, 10, 2, "stall_fruit", "stall_spice", "stall_cloth", "stall_pottery"),
        .. Decor.Circle(-44, 231, 9, 8, 22.5f, "bench_stone", "planter_round", "bench_wood", "pot_large"),
        .. Decor.Circle(-44, 231, 23.5f, 8, 22.5f, "palm_1", "lamp_double", "palm_2", "pot_flowers", "crates", "palm_3", "sacks", "table_set"),
        // Flags from the tower's four walls to a ring of masts, and from mast to mast.
        .. Decor.Circle(-44, 231, 13, 8, 0, "flag_mast"),
        .. Decor.Circle(-44, 231, 8.3f, 4, 0, "string_flags_10").Select(static flags => flags with { HeadingDegrees = flags.HeadingDegrees + 90, Up = 5.6f }),
        .. Decor.Circle(-44, 231, 12, 8, 22.5f, "string_flags_10").Select(static flags => flags with { Up = 5.6f }),
        .. Decor.Circle(-44, 231, 19.6f, 5, 20, "crates", "carpet_red", "crates", "carpet_blue", "crates"),
        new("fountain", -30, 241.5f), new("carpet_rack", -57, 246, 45), new("carpet_red", -61, 238, 30), new("carpet_blue", -27, 246, 330),
        new("bench_wood", -49.3f, 189.5f, 90), new("pot_flowers", -49.3f, 191.8f),

        // The park: a hedge that keeps a secret, and seats round it.
        .. Decor.Circle(120, 165, 3.25f, 7, 20, "hedge").Skip(1), .. Decor.Circle(120, 165, 7, 8, 0, "bench_wood", "bush_flowers", "bench_wood", "lamp_street"),
        .. Decor.Circle(120, 165, 13, 11, 10, "tree_blossom", "bush_yellow", "tree_round", "palm_4"), new("swings", 108, 171, 60), new("slide", 130, 174, 200),

        // Before the lighthouse.
        new("telescope", -554, 325, 270), new("bench_wood", -551, 321, 280), new("bench_wood", -546, 342, 190), new("planter_round", -546, 317), new("planter_round", -531, 335), new("lamp_double", -551, 317.5f), new("lamp_double", -537, 341),
        new("beach_kiosk", -530, 330, 290), new("table_set", -536, 332, 20), new("palm_2", -542, 315, 200),

        // The corniche: shade, seats that look at the sea.
        new("pergola", -404, 306, 160), new("table_set", -392, 312), new("table_set", -384, 316),
        new("pergola", -236, 326, 190), new("pergola", -96, 309, 190), new("table_set", -86, 311), new("table_set", -104, 314),
        // The harbour: containers in stacks, cranes, goods on the quay.
        .. Containers(-506, -330, 5, 3), .. Containers(-506, -290, 4, 3), .. Containers(-506, -164, 4, 2), .. Containers(-480, -140, 3, 2),
        .. Containers(-300, -72, 6, 1), .. Containers(-236, -70, 3, 1), .. Containers(-376, -76, 7, 1), .. Containers(-172, -70, 5, 1), .. Containers(-126, -66, 4, 1),
        .. Containers(-486, -236, 3, 2), .. Containers(-488, -206, 3, 2), .. Containers(-492, -128, 4, 2), .. Containers(-474, -114, 4, 2), .. Containers(-478, -98, 3, 1), .. Containers(-495, -196, 2, 3), .. Containers(-452, -82, 3, 1), .. Containers(-500, -84, 4, 1),
        .. Decor.Row(-488, -340, -488, -90, 50, 90, 0, "lamp_mast"), .. Decor.Row(-380, -84, -110, -78, 54, 0, 0, "lamp_mast"),
        .. Decor.Row(-516, -106, -516, -360, 13, 90, 0, "cargo_pallet", "barrels", "crates", "tyres", "pallets", "cable_drum", "cargo_pallet", "pipes"),
        .. Decor.Row(-338, -66, -100, -53, 12, 20, 0, "crates", "cargo_pallet", "barrels", "pallets", "cargo_pallet", "cable_drum", "tyres"),
        new("forklift", -470, -90, 200), new("forklift", -498, -262, 70), new("forklift", -350, -72, 300),
        new("crane_harbour", -512, -300, 90), new("crane_harbour", -512, -120, 90),
        new("silo", -502, -356, 90), new("silo", -488, -356, 90),
        .. Decor.Row(-519, -370, -519, -70, 14, 90, 0, "bollard"), .. Decor.Row(-385, -62, -100, -50.5f, 14, 0, 0, "bollard"),
        new("forklift", -484, -176, 30), new("forklift", -262, -76, 100), new("cargo_pallet", -480, -172), new("cargo_pallet", -478, -174, 20), new("barrels", -252, -72), new("pipes", -210, -72, 80),
        new("cable_drum", -200, -74), new("cable_drum", -197, -73, 40), new("tyres", -192, -70), new("pallets", -186, -72), new("barrels", -160, -66), new("cargo_pallet", -150, -64, 10),

        // The fishermen's end of the quay, between the yards and the drivers.
        new("office_harbour", -212, -80, 180), new("boat_rowing", -224, -66, 70), new("boat_rowing", -220.5f, -65, 80), new("boat_fishing", -204, -66, 96, 0.2f), new("amphoras", -216, -69),
        new("stall_fruit", -196, -76, 190), new("crates", -199, -75, 20), new("table_set", -207, -73.5f), new("parasol_blue", -204, -74), new("sacks", -194, -73), new("bench_wood", -214, -61, 175), new("bench_wood", -186, -58, 175),
        .. Containers(-136, -64, 3, 1), .. Containers(-256, -68, 2, 2), .. Containers(-322, -78, 5, 1),
        .. Decor.Row(-240, -60.5f, -112, -52, 16, 175, 0, "planter_round", "bench_wood", "lamp_double", "pallets"),

        // The old fort on its hill, with the tower in its yard.
        new("fort", 252, 153),

        // Boats.
        new("ship_cargo", -529.6f, -214),
        new("dhow", -300, -30, 95), new("dhow", -180, -24, 82), new("boat_fishing", -240, -8, 88), new("boat_fishing", -130, -20, 100), new("boat_rowing", -212, -12, 60), new("boat_motor", -150, -12, 85),
        new("boat_fishing", -360, 2, 90), new("dhow", -560, -180, 5), new("dhow", -250, 372, 70), new("boat_fishing", -60, 340, 95), new("boat_rowing", 20, 336, 120), new("boat_motor", -380, 360, 60),
        new("buoy_red", -470, -30), new("buoy_green", -470, -4), new("buoy_red", -600, 380), new("boat_rowing", 180, 384, 30), new("dhow", 330, 398, 80),
        .. Decor.Row(-214, 0, -214, -9, 3, 0, 0, "jetty"), .. Decor.Row(-120, -8, -120, -17, 3, 0, 0, "jetty"),

        // The rail yard.
        .. Decor.Row(-316, -252, -208, -252, 6, 90, 0, "rails"), .. Decor.Row(-316, -264, -208, -264, 6, 90, 0, "rails"),
        new("locomotive", -300, -252, 90, 0.2f), new("wagon_box", -289, -252, 90, 0.2f), new("wagon_tank", -279, -252, 90, 0.2f), new("wagon_box", -269, -252, 90, 0.2f),
        new("wagon_tank", -240, -264, 90, 0.2f), new("wagon_box", -230, -264, 90, 0.2f), new("rail_end", -204, -252, 270), new("rail_end", -204, -264, 270),

        // Desert camps, one by the arch and one at the oasis.
        new("tent_long", 334, -112, 200), new("tent_round", 322, -104, 160), new("tent_round", 346, -104, 220), new("campfire", 334, -102), new("cushions", 330, -100, 40), new("cushions", 339, -101, 300),
        new("camel_resting", 318, -94, 70), new("camel_standing", 350, -94, 250), new("camp_chest", 327, -107, 20), new("well", 312, -112),
        new("tent_round", 232, -226, 240), new("tent_long", 236, -240, 270), new("campfire", 227, -233), new("camel_standing", 224, -222, 200), new("camel_resting", 229, -218, 160), new("well", 178, -228),
        new("watch_hut", 470, -140, 250), new("bones", 196, -128, 40), new("bones", 420, -250, 110), new("bones", 140, -110, 200),
        new("signpost_desert", 463, -110, 90), new("signpost_desert", 244, -186, 200), new("signpost_desert", 274, -310, 10), new("signpost_desert", 492, -199, 270),

        // The garrison in the yard of the old fort, behind a fence that would not stop a tank.
        new("fence_mesh", 300.6f, 152.4f, 90), new("fence_mesh", 300.6f, 158.9f, 90), new("sign_stop", 302, 160.4f, 90),
        new("tent_long", 280, 167.5f, 350), new("tent_round", 288, 166, 10), new("campfire", 285, 163), new("camp_chest", 274, 164, 20), new("cargo_pallet", 274, 150, 10),
        new("barrels", 277, 149.5f), new("crates", 280, 149, 30), new("barrels", 289, 150, 60), new("tyres", 291, 161), new("crates", 294, 162, 70), new("lamp_mast", 284.5f, 151, 180),

        // Something to wonder at behind every few dunes: a ship that the sea left behind, an inn without a roof, an airfield for one, tea for drivers, stones that somebody set up.
        new("dhow", 124, -92, 62, 0.4f), new("bones", 116, -86, 10), new("palm_pair", 132, -100, 50), new("crates", 117, -95, 30), new("camp_chest", 128, -84, 200),
        .. Decor.Row(206, -22, 221, -22, 3, 0, 0, "ruin_wall"), .. Decor.Row(206, -36, 215, -36, 3, 180, 0, "ruin_wall"), .. Decor.Row(204.5f, -33, 204.5f, -24, 3, 90, 0, "ruin_wall"), .. Decor.Row(222.5f, -30, 222.5f, -24, 3, 270, 0, "ruin_wall"),
        new("well", 213, -29), new("palm_1", 208, -26, 30), new("palm_3", 218, -33, 100), new("amphoras", 216, -25), new("camel_standing", 226, -38, 200),
        new("plane_show", 392, -98, 70, 1), new("tent_long", 404, -92, 200), new("banner_race", 386, -88, 20), new("banner_race", 398, -106, 20), new("barrels", 399, -96, 30), new("crates", 408, -98, 10),
        .. Decor.Row(352, -96, 384, -108, 8, 20, 0, "tyres"),
        new("beach_kiosk", 96, -108, 60), new("parasol_red", 101, -103), new("table_set", 104, -106, 20), new("parasol_yellow", 99, -114), new("table_set", 95, -117, 70), new("signpost_desert", 92, -118, 60), new("roof_aerial", 93, -103),
        .. Decor.Circle(316, -222, 8, 9, 0, "rock_tall", "rock_medium", "rock_tall"), new("campfire", 316, -222), new("bones", 319.5f, -218.8f, 60),
        new("car_wreck", 300, -186, 60), new("car_wreck", 240, -275, 200), new("car_wreck", 104, -160, 310), new("wagon_tank", 330, -300, 130, -0.7f), new("tree_dead", 336, -304), new("tyres", 326, -296),

        // Great rocks, by which one knows the way.
        new("rock_table", 405, -180, 20), new("cliff_spire", 286, -128, 60), new("cliff_spire", 368, -214, 10), new("rock_table", 120, -215, 130), new("cliff_wall", 70, -232, 95),
        new("cliff_wall", 62, -170, 80), new("rock_tall", 208, -150, 30), new("cliff_spire", 444, -330, 140), new("rock_table", 300, -290, 80), new("cliff_wall", 560, -120, 270),
        new("cliff_spire", 528, -292, 40), new("rock_table", 160, -330, 20), new("cliff_wall", 545, -20, 265), new("rock_tall", 40, -100, 10), new("cliff_spire", 30, -285, 70),

        // The long beach.
        .. Decor.Row(140, 338, 360, 329.5f, 15, 180, 0, "table_set", "palm_2", "bench_wood", "table_set", "palm_pair"),
        new("boat_rowing", 168, 352, 40), new("boat_rowing", 174, 354, 55), new("boat_motor", 300, 357, 300), new("boat_fishing", 236, 356, 20), new("stall_fruit", 200, 334, 0), new("stall_fruit", 320, 330, 0),
        new("pergola", 262, 338, 180), new("crates", 240, 350, 20), new("table_set", -526, 150, 270), new("table_set", -526, 135, 270), new("boat_rowing", -526, 112, 15), new("boat_fishing", -532, 176, 80),

        .. Sunbathers(130, 333, 194, 343), .. Sunbathers(214, 342, 286, 343), .. Sunbathers(326, 340, 420, 304), .. Sunbathers(-505, 190, -506, 236), .. Sunbathers(-516, 92, -518, 142),
        new("beach_kiosk", 204, 334, 180), new("beach_kiosk", 372, 312, 165), new("lifeguard_tower", 204, 351, 180), new("lifeguard_tower", 312, 346, 175),
        new("surfboards", 219.5f, 335, 190), new("surfboards", 364, 315, 160), new("volleyball_net", 304, 340, 90), new("sandcastle", 232, 350), new("sandcastle", 282, 349, 60),
        new("telescope", -318, 339, 175), new("telescope", -150, 329, 180), new("telescope", 20, 317, 180),
        new("billboard", 532, -150, 250), new("billboard", 300, -312, 190), new("billboard", 10, -310, 95),

        .. Promenade(-436, 321, -300, 345), .. Promenade(-294, 344, -170, 333), .. Promenade(-164, 332, -76, 320), .. Promenade(-52, 316.7f, -40, 315), .. Promenade(-34, 315, 60, 322),
        .. Promenade(-90, -5, -190, 6), .. Promenade(-196, 7, -345, 15),
        new("signpost", -302, 323), new("signpost", 40, 303),
    ];

    /// <summary>Parasols with loungers and towels under them, looking at the sea on the right of the line from its end.</summary>
    private static Decor[] Sunbathers(float x, float z, float toX, float toZ)
    {
        string[] parasols = ["parasol_red", "parasol_blue", "parasol_yellow"], towels = ["towel_red", "towel_blue"];
        // The Y of these vectors holds the map's z. If both ends are the same point, the direction
        // below becomes NaN, but the loop then never runs and the result is an empty array.
        Vector2 from = new(x, z), way = new Vector2(toX, toZ) - from;
        var along = Vector2.Normalize(way);
        // A quarter turn of the direction: walking towards +x, (1, 0) gives (0, 1), so the water
        // is taken to lie towards +z. The order of the two ends therefore decides which way
        // everybody looks, and swapping them turns the whole beach round.
        var sea = new Vector2(-along.Y, along.X);
        // Heading 0 looks towards -z and 90 towards +x, which is why the second argument is
        // negated. Water towards +z gives Atan2(0, -1), that is 180. On the western beach, from
        // (-505, 190) to (-506, 236), it comes to about -89, the same direction as 271. The result
        // may be negative and is not wrapped.
        var heading = float.RadiansToDegrees(MathF.Atan2(sea.X, -sea.Y));
        var things = new List<Decor>();
        // One parasol for each 9.5 units begun. The stretch from (130, 333) to (194, 343) is 64.8
        // long, so i runs from 0 to 6 and gives seven parasols with two places each, 21 objects in
        // all.
        for (var i = 0; i * 9.5f < way.Length(); i++)
        {
            // The remainder moves the parasols towards the water or away from it by -2, 0, 2, -1,
            // 1 and then from the start again, so that they don't stand in a straight line.
            var at = from + along * (i * 9.5f) + sea * (i * 37 % 5 - 2);
            // The extra 50 degrees for each parasol only vary its look. The seats below use the
            // plain heading, so they still face the water.
            things.Add(new Decor(parasols[i % 3], at.X, at.Y, heading + i * 50));
            foreach (var aside in (float[])[-1.1f, 1.1f])
            {
                // The two places lie 1.1 to either side of the pole and 0.6 nearer the water, and
                // follow the shifted parasol because they are measured from it.
                var seat = at + along * aside + sea * 0.6f;
                // The first place counts as i and the second as i + 1, and a multiple of three
                // gets a towel. Parasol 0 has a towel first and a lounger second, parasol 1 two
                // loungers, parasol 2 a lounger first and a towel second. Two neighbouring numbers
                // can't both be multiples of three, so each parasol keeps at least one lounger.
                // The last term turns the two places 6.6 degrees in opposite directions.
                things.Add(new Decor((i + (aside > 0 ? 1 : 0)) % 3 == 0 ? towels[i % 2] : "lounger", seat.X, seat.Y, heading + aside * 6));
            }
        }
        return [.. things];
    }

    /// <summary>Seats that look over the balustrade, flowers between them, and a row of palms behind. The sea is on the right of the way.</summary>
    private static Decor[] Promenade(float x, float z, float toX, float toZ)
    {
        Vector2 from = new(x, z), way = new Vector2(toX, toZ) - from;
        var along = Vector2.Normalize(way);
        // The opposite quarter turn to the one in Sunbathers, so it points away from the water.
        // The calls along the northern wall run towards -x for this reason: there the water lies
        // towards -z.
        var inland = new Vector2(along.Y, -along.X);
        // The same heading formula as in Sunbathers with the signs turned, because it starts from
        // the inland direction: seats look the opposite way to it.
        var sea = float.RadiansToDegrees(MathF.Atan2(-inland.X, inland.Y));
        string[] seats = ["bench_wood", "planter_round", "bench_wood", "pot_flowers", "bench_stone", "planter_round"];
        var things = new List<Decor>();
        // The 3 taken off matches the 3 that each seat is moved forward, so the last seat stays
        // short of the end, and a way of 3 or less yields nothing. From (-52, 316.7) to (-40, 315)
        // is 12.1 long, which gives seats at 3 and 10.
        for (var i = 0; i * 7 < way.Length() - 3; i++)
        {
            var seat = from + along * (i * 7 + 3) + inland * 2.6f;
            things.Add(new Decor(seats[i % seats.Length], seat.X, seat.Y, sea));
            // Two units farther along than the seat and well behind it, so that a trunk doesn't
            // stand straight at its back. This point can pass the end of the way by just under 2.
            var palm = from + along * (i * 7 + 5) + inland * 8.5f;
            // Even steps get a palm, the two kinds in turn, so palms are 14 apart. Of the odd
            // steps only 3, 9, 15 and so on get a lamp, one every 42, and steps such as 1, 5 and 7
            // leave the place empty.
            if (i % 2 == 0)
                things.Add(new Decor(i % 4 == 0 ? "palm_1" : "palm_2", palm.X, palm.Y, i * 77));
            else if (i % 3 == 0)
                things.Add(new Decor("lamp_double", palm.X, palm.Y, sea));
        }
        return [.. things];
    }

    /// <summary>Rows of containers, two and three high, never stacked alike.</summary>
    private static Decor[] Containers(float x, float z, int columns, int rows)
    {
        string[] kinds = ["container_blue", "container_red", "container_rust", "container_green", "container_white", "container_orange"];
        var stack = new List<Decor>();
        for (var row = 0; row < rows; row++)
        {
            // Between the rows there are ways.
            if ((row * 5 + (int)x) % 3 != 0) continue;
            // Columns go along x, 2.7 apart, and rows along z, 6.6 apart, both counted from the
            // given corner towards larger values.
            for (var column = 0; column < columns; column++)
                for (var level = 0; level <= (column * 2 + row) % 3; level++)
                    stack.Add(new Decor(kinds[(column * 5 + row * 3 + level * 2) % kinds.Length], x + column * 2.7f, z + row * 6.6f, level % 2 * 0.6f, level * 2.6f));
        }
        return [.. stack];
    }

    /// <summary>
    /// Each rail follows its points in order. The fort's walls are a square of 32 round (252, 153),
    /// where Things puts the fort; they begin at x 249 and end at x 255 on the same side, which
    /// leaves an entrance 6 wide. The paint shops have three sides for the same reason. The first
    /// balustrade and the long low wall are the lines that the Promenade calls follow, so they must
    /// be changed together. The last two entries cover the same stretch of the ring road, one on
    /// each side of it.
    /// </summary>
    public static Rail[] Rails { get; } =
    [
        new("balustrade", new(-500, 329), new(-440, 321), new(-300, 345), new(-170, 333), new(-40, 315), new(64, 323)),
        new("wall_low", new(-470, 17), new(-345, 13), new(-190, 5), new(-78, -7)),
        new("quay_edge", new(-522, -66), new(-522, -372)), new("quay_edge", new(-86, -43), new(-190, -52.5f), new(-330, -58.5f), new(-388, -59.5f)), new("quay_edge", new(-420, -60), new(-518, -62)),
        // The walls of the fort.
        new("", new(249, 137), new(236, 137), new(236, 169), new(268, 169), new(268, 137), new(255, 137)),
        // The walls of the paint shops.
        new("", new(-221.1f, 213), new(-220, 223.1f), new(-213.1f, 222.4f), new(-214.2f, 212.2f)),
        new("", new(-150.2f, -218), new(-150.7f, -228.2f), new(-157.6f, -227.8f), new(-157.1f, -217.6f)),
        // Holds back the hill.
        Rail.Along("wall_low", "quay", 318, 520, 10.8f),
        Rail.Along("balustrade", "ring", 2644, 2730, 10.6f), Rail.Along("balustrade", "ring", 2644, 2730, -10.6f),
    ];
}
