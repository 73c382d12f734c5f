/*
 * Holds the whole city as one Layout value, built once when the class is first used. The rampart's
 * points feed the borders, and the borders' lines feed the regions, so neighbouring areas share
 * the same edge and a moved point moves both. Static fields are set in the order they are written,
 * so Rampart has to come before the borders and these before Layout. Spots, yards and decor are
 * drawn in from other classes during this, and their initialisers must not read Town.Layout, which
 * is still null then.
 */
using static Game.World.GroundKind;
using static Game.World.RoadKind;

namespace Game.World;

/// <summary>
/// The city as its designers drew it: the village in the south by the sea, the harbour in the north-west
/// across the creek, the desert in the north-east behind the wall. TownSpots.cs holds the named places.
/// </summary>
public static class Town
{
    /// <summary>From the creek's end to the eastern mountains, with the desert gate where the ring road passes.</summary>
    private static readonly Vector2[] Rampart = [new(-63, -25), new(0, -8), new(150, 3), new(330, 1), new(590, 5)];

    // Between the areas lie water, a ridge and the rampart.
    private static readonly Border
        ToHarbour = new("border-harbour", [new(-900, -62), new(-522, -62), new(-330, -58), new(-190, -52), new(-84, -42), .. Rampart[..2]]),
        Pass = new("border-pass", Rampart[1], new(14, -60), new(-2, -250), new(-4, -286), new(6, -366), new(-5, -470), new(-5, -900)),
        ToDesert = new("border-desert", [.. Rampart[1..], new(900, 5)]);

    /// <summary>
    /// Map points are metres, x to the east and z to the south, so north is negative. Roads are
    /// known by name, and spots, courses and lawns refer to them by name and distance; adding or
    /// moving a road's point shifts whatever is written further along it. Border lines joined into
    /// a region skip their first point where it would repeat the corner both share, and Pass is
    /// reversed to lead the desert's outline back to its start. Stairs are measured from their
    /// place instead, and Joined counts their points from 0: 2 and 7 are the wall's ends beside the
    /// gate.
    /// </summary>
    public static Layout Layout { get; } = new()
    {
        Name = "city",
        Bounds = (-590, -440, 590, 400),
        BaseHeight = 3,
        Surf = 55,

        Coast =
        [
            // the harbour's quay, straight down to the creek's mouth
            new(-522, -900), new(-522, -62),
            // up the creek on its northern quay and back on the village side
            new(-330, -58), new(-190, -52), new(-84, -42), new(-52, -26), new(-76, -8), new(-190, 4), new(-345, 12), new(-470, 16),
            // the western shore, the cape with the lighthouse
            new(-528, 40, 14), new(-545, 90, 18), new(-540, 150, 18), new(-520, 205, 14), new(-524, 250, 14), new(-556, 290, 12),
            new(-574, 326, 12), new(-560, 352, 12), new(-528, 352, 12), new(-500, 330, 10),
            // the corniche
            new(-440, 322), new(-300, 346), new(-170, 334), new(-40, 316), new(66, 324),
            // the long beach
            new(96, 350, 30), new(170, 372, 46), new(260, 378, 52), new(350, 366, 50), new(430, 330, 46), new(500, 290, 46), new(560, 262, 46), new(900, 250, 46),
            new(900, -900),
        ],

        Reliefs =
        [
            new(7, 150, Wild: false, new Vector2(255, 125)),                                            // fort hill
            new(3, 130, Wild: false, new Vector2(-245, 110)),
            new(5, 110, Wild: false, new(20, 95), new(110, 90)),
            new(2, 32, Wild: false, new Vector2(118, -369)),                                            // else the sea would show in the hollow
            new(6, 200, Wild: false, new(180, -190), new(400, -230)),                             // the desert lies higher
            new(6, 130, Wild: false, new(480, -190), new(500, -240)),
            new(5.5f, 60, Wild: false, new(-404, -52), new(-404, 8)),                               // the bridge's back
            new(46, 50, Wild: true, new(-5, -470), new(-2, -250), new(14, -60), new(22, -30)),                  // ridge between harbour and desert
            new(46, 130, Wild: true, new(-540, -500), new(0, -505), new(620, -500)),              // northern mountains
            new(34, 110, Wild: true, new(625, -480), new(630, -100), new(628, 170)),              // eastern mountains
            new(-1.4f, 75, Wild: false, new(-440, 300), new(-300, 326), new(-170, 315), new(-40, 297), new(90, 305), new(220, 325), new(345, 310), new(440, 260)), // down to the sea
            new(-3.4f, 46, Wild: false, new(118, -470), new(120, -330), new(150, -240), new(120, -130), new(104, -90)), // the wadi
            new(-11, 30, Wild: false, new Vector2(202, -244)),                                    // the oasis' pond
        ],
        Dunes =
        [
            new(new(390, -250), 120, 7, 46), new(new(210, -380), 110, 6, 40), new(new(400, -70), 80, 5, 38),
            new(new(200, -60), 70, 4, 34), new(new(545, -60), 90, 8, 52), new(new(530, 60), 70, 4, 40),
            // Between the tracks, so that nobody sees across the whole desert.
            new(new(266, -120), 50, 10, 40), new(new(300, -33), 44, 8, 36), new(new(432, -172), 50, 8, 40), new(new(445, -82), 45, 6, 36),
        ],

        Regions =
        [
            new(Area.Village, Sand, true, new(-900, -70), new(0, -70), new(0, -20), new(900, -20), new(900, 900), new(-900, 900)),
            new(Area.Industrial, Gravel, true, [.. ToHarbour.Line, .. Pass.Line[1..], new(-900, -900)]),
            new(Area.Desert, Sand, false, [.. ToDesert.Line, new(900, -900), .. Pass.Line[1..].Reverse()]),
        ],
        Borders = [ToHarbour, Pass, ToDesert],

        Roads =
        [
            new("ring", Ring,
                new(-420, 286), new(-300, 312), new(-170, 300), new(-40, 281), new(90, 290), new(220, 308), new(345, 290), new(436, 236),
                new(478, 150), new(468, 60), new(452, -20), new(480, -110), new(505, -200), new(470, -290), new(380, -338), new(270, -322),
                new(175, -290), new(85, -300), new(0, -326), new(-90, -318), new(-190, -300), new(-300, -320), new(-400, -318), new(-464, -255),
                new(-462, -165), new(-414, -108), new(-404, -55), new(-404, 15), new(-414, 70), new(-446, 130), new(-466, 205))
            { Closed = true },

            // the village
            new("market", Avenue, new(-466, 196), new(-380, 192), new(-275, 202), new(-150, 190), new(-40, 178), new(70, 186), new(190, 202), new(310, 188), new(400, 160), new(478, 146)),
            new("north", Street, new(-414, 66), new(-300, 92), new(-190, 78), new(-70, 90), new(50, 68), new(180, 84), new(300, 72), new(467, 52)),
            new("lighthouse", Street, new(-296, 92), new(-306, 145), new(-286, 202), new(-280, 255), new(-300, 312)),
            new("fish", Street, new(-190, 78), new(-168, 135), new(-152, 190), new(-158, 245), new(-172, 300)),
            new("clock", Street, new(48, 68), new(60, 125), new(72, 186), new(82, 240), new(90, 290)),
            new("palm", Street, new(180, 84), new(184, 142), new(192, 202), new(204, 252), new(222, 308)),
            new("hill", Street, new(302, 72), new(308, 132), new(312, 188), new(326, 240), new(346, 290)),
            new("gate", Alley, new(-66, 90), new(-56, 134), new(-42, 178)),
            new("weavers", Alley, new(-304, 148), new(-240, 142), new(-168, 135), new(-110, 128), new(-56, 134), new(0, 122), new(60, 127), new(125, 134), new(184, 140), new(246, 126), new(308, 132), new(390, 112), new(473, 102)),
            new("dyers", Alley, new(-304, 148), new(-350, 136), new(-400, 128), new(-440, 112)),
            new("shell", Alley, new(-284, 252), new(-340, 256), new(-390, 250), new(-448, 250)),
            new("souk", Alley, new(-284, 252), new(-220, 246), new(-157, 246), new(-110, 238), new(-72, 232)),
            new("well", Alley, new(-16, 232), new(30, 236), new(82, 242), new(140, 250), new(204, 252), new(265, 248), new(326, 240), new(434, 236)),
            new("mill", Alley, new(-42, 178), new(-46, 206)),
            new("net", Alley, new(-44, 256), new(-38, 281)),
            new("cape", Street, new(-448, 258), new(-496, 286), new(-530, 318)),

            // the harbour
            new("depot", Street, new(-463, -200), new(-360, -206), new(-250, -196), new(-140, -206), new(-62, -196)),
            new("quay", Avenue, new(-411, -96), new(-330, -94), new(-210, -100), new(-120, -96), new(-68, -122), new(-62, -196), new(-70, -260), new(-88, -318)),
            new("crane", Street, new(-330, -94), new(-346, -150), new(-344, -206), new(-326, -260), new(-322, -321)),
            new("rail", Street, new(-206, -100), new(-196, -150), new(-202, -200), new(-190, -250), new(-190, -300)),

            // the desert
            new("arch", Track, new(480, -112), new(410, -135), new(322, -162), new(250, -192), new(170, -182), new(92, -128), new(66, -72), new(130, -38), new(240, -62), new(350, -72), new(452, -38)),
            new("oasis", Track, new(250, -192), new(262, -255), new(270, -322)),
            new("dune", Track, new(505, -205), new(430, -216), new(360, -246), new(262, -250)),
            new("salt", Track, new(170, -182), new(168, -120), new(130, -38)),
        ],

        Patches =
        [
            Patch.Round("wind tower square", Paving, -44, 231, 27),
            new("corniche terrace", Paving, new(-440, 290), new(-300, 312), new(-170, 300), new(-40, 281), new(74, 288), new(66, 326), new(-40, 330), new(-170, 345), new(-300, 356), new(-442, 334)),
            Patch.Round("lighthouse terrace", Paving, -540, 327, 15),
            new("fish market", Paving, new(-240, 318), new(-196, 312), new(-196, 332), new(-240, 336)),
            new("western creek lawn", Grass, new(-365, 22.5f), new(-300, 19.5f), new(-300, 25.5f), new(-365, 28.5f)),
            new("creek lawn", Grass, new(-290, 19.2f), new(-205, 15.6f), new(-205, 21.5f), new(-290, 25)),
            new("eastern creek lawn", Grass, new(-180, 14), new(-130, 9.5f), new(-130, 14.5f), new(-180, 19)),
            new("creek walk", Paving, new(-380, 14), new(-190, 6), new(-84, -4), new(-84, 14), new(-190, 24), new(-380, 32)),
            new("harbour yard", Concrete, new(-520, -400), new(-482, -400), new(-482, -180), new(-440, -112), new(-420, -64), new(-520, -64)),
            new("container quay", Concrete, new(-392, -84), new(-210, -84), new(-96, -78), new(-60, -60), new(-90, -46), new(-190, -56), new(-330, -62), new(-392, -64)),
            Patch.Rectangle("rail yard", Concrete, -319, -267, -202, -249),
            .. Patch.Crust("salt flat", Salt, 176, -108, 42),
            Patch.Round("oasis", Grass, 202, -244, 30),
            Patch.Ring("park walk", Paving, 120, 165, 8, 10), Patch.Round("park", Grass, 120, 165, 17),
            new("fort yard", Dirt, new(231.5f, 131), new(272.5f, 131), new(272.5f, 173.5f), new(231.5f, 173.5f)),
            .. TownYards.Grounds,
            // Something came down here, and went up again.
            .. BurntRings(-502, 178), .. BurntRings(-455, -340), .. BurntRings(192, -98), .. BurntRings(474, 244), .. BurntRings(-142, -348), .. BurntRings(108, -332),
        ],

        Lawns =
        [
            .. Lawn.Row("ring", 14, 52, 34, 13.4f, 19.5f), .. Lawn.Row("ring", 108, 470, 31, 13.4f, 19.5f),
            .. Lawn.Row("ring", 480, 930, 40, 12, 17), .. Lawn.Row("ring", 2740, 2900, 34, 12, 17),
            .. Lawn.Row("cape", 14, 88, 33, 8, 13), .. Lawn.Row("cape", 14, 88, 33, -8, -13),
        ],

        Bays =
        [
            new(-516, -150, 90, 8), new(-516, -262, 90, 10), new(-478, -226, 90, 6), new(-478, -300, 90, 8), new(-380, -66, 0, 14), new(-236, -60, 0, 12), new(-190, -58, 0, 8), new(-500, -68, 0, 9),
            new(-470, -72, 90, 4), new(-140, -80, 180, 10, 3), new(-280, -84, 180, 9, 3),
        ],

        // Zones end at the middle of the ring road where the view beyond it shall stay open.
        Zones =
        [
            new(BuildingStyle.NewHouses, new(-410, 62), new(-410, 26), new(452, 12), new(468, 60), new(478, 150), new(436, 236), new(345, 290), new(220, 308), new(90, 290),
                new(-40, 281), new(-170, 300), new(-300, 312), new(-420, 286), new(-466, 205), new(-446, 130))
                { LowestStoreys = 1, HighestStoreys = 3, WidestFront = 6, Openness = 0.16f },
            new(BuildingStyle.OldTown, new(-290, 84), new(76, 62), new(86, 262), new(-292, 272))
                { LowestStoreys = 1, HighestStoreys = 4, NarrowestFront = 2, WidestFront = 5, Openness = 0.05f },
            new(BuildingStyle.Seafront, new(-420, 286), new(-400, 256), new(-285, 268), new(86, 262), new(430, 236), new(345, 290), new(220, 308), new(90, 290),
                new(-40, 281), new(-170, 300), new(-300, 312))
                { LowestStoreys = 2, HighestStoreys = 4, NarrowestFront = 4, WidestFront = 7, Openness = 0.08f },
            new(BuildingStyle.Industrial, new(-414, -108), new(-462, -165), new(-464, -255), new(-400, -318), new(-300, -360), new(-60, -360), new(-62, -100))
                { Setback = 5, Openness = 0.22f,
                  Wholes = [new("warehouse_blue", 20.5f, 24.5f, 0), new("warehouse_green", 16.5f, 18.5f, 0), new("warehouse_rust", 17, 20.5f, 0), new("warehouse_sand", 12.5f, 15.5f, 0),
                      new("office_harbour", 12, 5, 0)] },
        ],

        Ramparts = [Rampart],

        Spots = TownSpots.All,
        Courses =
        [
            // Those in the town end just before their start, for a driver who wants to go again.
            new("race-corniche", ("ring", 150), ("ring", 450), ("ring", 800), ("market", 930), ("market", 500), ("market", 20), ("ring", 2990), ("ring", 95)),
            new("race-old-town", ("market", 330), ("market", 600), ("palm", 60), ("north", 500), ("north", 180), ("lighthouse", 120), ("ring", 180), ("fish", 165)),
            new("race-harbour", ("quay", 100), ("quay", 400), ("ring", 2060), ("ring", 2300), ("ring", 2560), ("quay", 30), ("crane", 60), ("depot", 180), ("rail", 45)),
            new("race-rally", ("arch", 24), ("arch", 200), ("arch", 420), ("arch", 640), ("arch", 860), ("ring", 1210), ("ring", 1320), ("dune", 60), ("dune", 235)),
            new("race-grand", ("ring", 1195), ("ring", 1400), ("ring", 1650), ("ring", 1900), ("ring", 2100), ("ring", 2400), ("ring", 2700), ("ring", 2950), ("ring", 50)),
        ],
        Decor = [.. TownDecor.Things, .. TownYards.Things],
        Rails = TownDecor.Rails,
        Stairs =
        [
            new("sea-terrace", new(0, 0, 7), new(0, 2.4f, 0.4f), new(0, 2.4f, -2.4f)),
            RoofStairs("weavers-roof"), RoofStairs("roof-garden"),
            // Inside, on both sides of the gate; then round on the walls, and over the gate.
            new("hill-fort", new(4, 0, 12.9f), new(11.9f, 3.2f, 12.9f), new(12, 3.2f, 14.6f), new(14.6f, 3.2f, 14.6f), new(14.6f, 3.2f, -14.6f),
                new(-14.6f, 3.2f, -14.6f), new(-14.6f, 3.2f, 14.6f), new(-12, 3.2f, 14.6f), new(-11.9f, 3.2f, 12.9f), new(-4, 0, 12.9f)) { Joined = [(2, 7)] },
        ],
    };

    /// <summary>Along the house's side, and over the landing behind.</summary>
    private static Stairs RoofStairs(string place) => new(place, new(4.05f, 0, 5), new(4.05f, 3.2f, -2.75f), new(2.4f, 3.2f, -2.6f), new(-1, 3.2f, -0.5f));

    /// <summary>
    /// Three rings around one middle, the outermost reaching 9.1 metres, so a site needs a little
    /// over 18 metres across. The coordinates are part of each name, which keeps the names apart
    /// between sites, and the differing words keep them apart within one: "burnt ring 192 -98",
    /// "burnt rings 192 -98", "outer burnt ring 192 -98". Two calls with the same point would give
    /// the same names twice. The numbers are printed in the current culture, which would choose the
    /// decimal mark of a coordinate with a fraction.
    /// </summary>
    private static Patch[] BurntRings(float x, float z) =>
        [Patch.Ring($"burnt ring {x} {z}", Tar, x, z, 2.2f, 2.9f), Patch.Ring($"burnt rings {x} {z}", Tar, x, z, 5, 5.5f), Patch.Ring($"outer burnt ring {x} {z}", Tar, x, z, 8, 9.1f)];
}
