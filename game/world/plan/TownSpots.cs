/*
 * Lists the places that the game's activities use, from homes, shops and deliveries to races,
 * chests and landmarks, as one array of Spot. An entry is given by map coordinates through At, or
 * by a road's name and a distance along it through On and Beside. The private helpers build on
 * Beside for what comes in rows, pairs or sets, and their results are spread into All. Entries
 * tied to a road depend on its name and on where its first point is, while those made with At stay
 * where they are when a road changes and have to be moved by hand.
 */
using static Game.World.PlaceKind;
using static Game.World.Spot;

namespace Game.World;

/// <summary>
/// The city's named places. Roads are measured from their first point in Town.cs; on the ring road,
/// which runs anti-clockwise from the western corniche, the right side is the outer one.
/// </summary>
static class TownSpots
{
    /// <summary>
    /// Short names that keep the table readable. A side is meant as seen in the direction in which
    /// the road is measured, so turning round the order of a road's points would swap the sides of
    /// its entries as well as change their distances.
    /// </summary>
    private const Side Left = Side.Left, Right = Side.Right;

    /// <summary>Near the kerb, where one waits for a taxi.</summary>
    private const float AtKerb = -2.2f;

    /// <summary>
    /// Built once, on first use of the class, and shared by its readers. The six Stops calls lay
    /// their places along the same roads, and only the shift keeps them apart: on the market they
    /// begin at 60, 71, 84, 93, 104 and 115. The closest step in Stops is 58, on the depot and quay
    /// roads, so shifts must stay below it; the largest, 55, begins at 85, only 3 before the first
    /// job's second place at 88. Coordinates also tie entries to TownDecor: the fort's landmark
    /// stands at its centre, and the tank's gate between the two mesh fences.
    /// </summary>
    public static Spot[] All { get; } =
    [
        At(HeroStart, -349, 324.5f, 276, "start"),
        // On the corniche, looking at the lighthouse. The first car waits in sight of him, an open road before it.
        At(OwnedCarSpot, -361, 321.2f, 305, "first-car"),
        // From his first steps past the car, and out onto the road that the car looks at.
        At(CoinLine, -357, 324.7f, 276, size: 12), On(CoinLine, "ring", 28, -3.5f, size: 36),

        // Homes, the cheapest first; each with its garage next door.
        .. Home("old-town-house", "market", 368, Right, 1), .. Home("palm-house", "palm", 74, Left, 1),
        .. Home("garden-house", "north", 536, Left, 2), .. Home("harbour-loft", "quay", 236, Left, 2),
        .. Home("corniche-house", "ring", 575, Left, 3), .. Home("beach-villa", "ring", 822, Left, 3),

        Beside(PoliceStation, "market", 104, Left, 1, "police-station"),
        Beside(PoliceBooth, "market", 80, Left, 0.5f, "police-booth"), Beside(PoliceBarrier, "market", 76, Left, 1, "police-barrier"),
        Row(ParkedPoliceCar, "market", 58, 4.4f, 3, Left, 3), Beside(PoliceSpawn, "market", 100, Left, AtKerb, "police-spawn") with { Facing = Facing.Away },

        Beside(GasStation, "ring", 2868, Left, 0.5f, "gas-village"), Beside(GasStation, "market", 880, Left, 0.5f, "gas-hill"),
        Beside(GasStation, "ring", 2390, Left, 2.5f, "gas-harbour"), Beside(GasStation, "ring", 1880, Right, 1, "gas-desert"),
        Beside(PaintShop, "market", 248, Right, 0, "paint-market"), Beside(PaintShop, "depot", 318, Left, 1, "paint-harbour"),
        Beside(ClothesShop, "market", 486, Right, 0.8f, "clothes-shop"),
        Beside(Dealership, "market", 96, Right, 0.5f, "dealership"), Row(ShowSpot, "market", 78, 5.2f, 8, Right, 2),

        Row(OwnedCarSpot, "market", 136, 4, 4, Left, 0.8f), Row(OwnedCarSpot, "north", 276, 4, 4, Left, 0.8f), Row(OwnedCarSpot, "quay", 118, 4, 4, Left, 0.8f),
        Beside(SaleSpot, "north", 60, Left, 0.8f), Beside(SaleSpot, "north", 420, Left, 0.8f), Beside(SaleSpot, "market", 610, Left, 0.8f), Beside(SaleSpot, "ring", 310, Left, 0.8f),
        Beside(SaleSpot, "hill", 90, Right, 0.8f), Beside(SaleSpot, "depot", 60, Right, 2), Beside(SaleSpot, "rail", 60, Left, 2), Beside(SaleSpot, "ring", 1640, Right, 3),
        At(HiddenCar, -548, 321, 60), At(HiddenCar, -492, -388, 150), At(HiddenCar, 318, -205, 20), At(HiddenCar, 236, -268, 300), At(HiddenCar, -368, 122, 80),

        .. Stops(TaxiCustomer, TaxiDestination, 0), .. Stops(FoodPickUp, FoodDropOff, 11), .. Stops(SweetsPickUp, SweetsDropOff, 24),
        .. Stops(BarrelPickUp, BarrelDropOff, 33), .. Stops(GoldenCustomer, GoldenDestination, 44), .. Stops(GoldenFoodPickUp, GoldenFoodDropOff, 55),

        .. Chickens("north", 186, Left), .. Chickens("north", 660, Left),
        .. Chickens("hill", 150, Left, GoldenChickenGiver),
        .. Chickens("depot", 200, Right), .. Chickens("quay", 330, Left),
        .. Chickens("arch", 470, Left), .. Chickens("arch", 790, Left),
        Beside(AlienGiver, "ring", 2905, Right, 2), At(AlienGround, -502, 178),
        Beside(AlienGiver, "ring", 2372, Right, 2), At(AlienGround, -455, -340),
        Beside(AlienGiver, "salt", 76, Left, 2), At(AlienGround, 192, -98),
        // A player fed at one place finds the next pizza at the other.
        Beside(AlienGiver, "ring", 893, Right, 2), At(AlienGround, 474, 244),
        Beside(AlienGiver, "ring", 2070, Right, 2), At(AlienGround, -142, -348),
        Beside(AlienGiver, "ring", 1826, Right, 2), At(AlienGround, 108, -332),

        Beside(BoxingEntrance, "palm", 146, Left, 1.4f, "boxing-gym"), At(TankWarsEntrance, -462, -84, 48, "tank-wars"), At(TankWarsEntrance, 222, 158, 272, "tank-wars-fort"),
        Beside(DriftEntrance, "quay", 250, Right, 1, "drift"), Beside(DriftEntrance, "ring", 985, Right, 3, "drift-village"), Beside(PaintballEntrance, "north", 810, Left, 1.2f, "paintball-village"),
        Beside(PaintballEntrance, "arch", 610, Left, 2, "paintball-desert"),

        On(RaceStart, "ring", 150, 2, "race-corniche"), On(RaceStart, "market", 330, 2, "race-old-town"), On(RaceStart, "quay", 100, 2, "race-harbour"),
        On(RaceStart, "arch", 24, 0, "race-rally"), On(RaceStart, "ring", 1195, 2, "race-grand"),

        // Chests stand where only the curious look. Saved games count them in this order: new ones belong at the end. The last three stand above the ground.
        At(HiddenChest, -563, 330), At(HiddenChest, -505, 236), At(HiddenChest, -530, 96), At(HiddenChest, -452, 40), At(HiddenChest, -120, 10),
        At(HiddenChest, -44, 250), At(HiddenChest, 120, 165), At(HiddenChest, 255, 352), At(HiddenChest, 420, 300), At(HiddenChest, 520, 170), At(HiddenChest, 225, 30),
        At(HiddenChest, -510, -250), At(HiddenChest, -270, -68), At(HiddenChest, -100, -70), At(HiddenChest, -255, -262),
        At(HiddenChest, 322, -168), At(HiddenChest, 178, -262), At(HiddenChest, 390, -300), At(HiddenChest, 545, -250), At(HiddenChest, 100, -150),
        At(HiddenChest, -59.6f, 313.9f, size: 2.4f), At(HiddenChest, -100.2f, 138.1f, size: 3.2f), At(HiddenChest, 260, 167.9f, size: 3.2f),

        At(Flag, -540, 314), At(Flag, -44, 208), At(Flag, -220, 326), At(Flag, 300, 336), At(Flag, -420, 34), At(Flag, 250, 45),
        At(Flag, -500, -100), At(Flag, -150, -66), At(Flag, 205, -205), At(Flag, 440, -160),

        On(CoinLine, "ring", 200, 3, size: 40), On(CoinLine, "ring", 700, 3, size: 40), On(CoinLine, "market", 220, 3, size: 30), On(CoinLine, "weavers", 190, 0, size: 30),
        On(CoinLine, "well", 280, 0, size: 30), On(CoinLine, "ring", 1250, 3, size: 60), On(CoinLine, "arch", 200, 0, size: 40), On(CoinLine, "dune", 120, 0, size: 40),
        On(CoinLine, "quay", 300, 3, size: 40), On(CoinLine, "ring", 2685, 3, size: 50),

        On(SlowZone, "souk", 60, size: 30), On(SlowZone, "well", 50, size: 30), On(SlowZone, "gate", 20, size: 20), On(SlowZone, "weavers", 310, size: 30), On(SlowZone, "mill", 12, size: 16),

        // Ramps stand beside the roads and pavements, where nobody is led into their backs. Off the second one he flies through the great arch.
        On(Ramp, "ring", 450, 12.2f), At(Ramp, 350.4f, -144.5f, 301), At(Ramp, 124.2f, -30.3f, 92), At(Ramp, 322.3f, -256.9f, 275), On(Ramp, "ring", 1720, 12.4f), At(Ramp, -501.5f, -230, 0),
        On(BoostStrip, "ring", 330, 3.5f), On(BoostStrip, "ring", 600, 3.5f), On(BoostStrip, "ring", 1975, 3.5f), On(BoostStrip, "ring", 2165, 3.5f),

        At(Cannon, -330, 332, 10, "cannon"), At(Tank, 274, 156, 88, "fort-tank"), At(TankGate, 297.6f, 155.6f, 90, "fort-gate"),
        At(GiftDrop, -30, 224), At(GiftDrop, -120, 322), At(GiftDrop, 190, 340), At(GiftDrop, -540, 336), At(GiftDrop, -495, -140), At(GiftDrop, -305.5f, -73), At(GiftDrop, 165, -120), At(GiftDrop, 230, -225),
        At(ViewPoint, -556, 338, 100, "view-lighthouse"), At(ViewPoint, -420, 304, 80, "view-corniche"), At(ViewPoint, -508, -70, 120, "view-harbour"), At(ViewPoint, 380, -180, 300, "view-desert"),

        Row(PedestrianGroup, "ring", 70, 62, 6, Right, 1), Row(PedestrianGroup, "ring", 520, 62, 2, Right, 1), Row(PedestrianGroup, "ring", 90, 118, 6, Left, -3), Row(PedestrianGroup, "market", 150, 98, 8, Right, AtKerb, alternating: true),
        Row(PedestrianGroup, "north", 80, 132, 6, Right, -1.8f, alternating: true), Row(PedestrianGroup, "quay", 60, 120, 4, Left, AtKerb), Row(PedestrianGroup, "depot", 80, 130, 2, Right, AtKerb),
        At(PedestrianGroup, -56, 222, 60), At(PedestrianGroup, -34, 238, 200), At(PedestrianGroup, -60, 240, 120), At(PedestrianGroup, -218, 322, 0),
        At(PedestrianGroup, 226, -214, 90), At(PedestrianGroup, 330, -120, 0),
        Beside(PedestrianGroup, "souk", 55, Right, -1.5f), Beside(PedestrianGroup, "well", 46, Left, -1.5f), Beside(PedestrianGroup, "weavers", 305, Right, -1.5f),

        On(AreaBorder, "ring", 2648, 0, "border-harbour"), On(AreaBorder, "ring", 1128.5f, 0, "border-desert"), On(AreaBorder, "ring", 1934, 0, "border-pass"),

        At(Landmark, -548, 334, 40, "lighthouse"), At(Landmark, -44, 231, 0, "wind-tower"), At(Landmark, 252, 153, 0, "hill-fort"), At(Landmark, -512, -210, 90, "harbour-crane"), On(Landmark, "arch", 166, 0, "rock-arch"),
        // From above one sees more: all three have stairs.
        At(Landmark, -62, 309.4f, -8, "sea-terrace"), Beside(Landmark, "weavers", 212, Right, 0.3f, "weavers-roof"), Beside(Landmark, "well", 152, Left, 0.3f, "roof-garden"),
    ];

    /// <summary>
    /// Makes one Spot that stands for several places: it is put at the first, and Step and Count
    /// tell how it goes on along the road. A row is thus one entry in All however many places it
    /// holds, and All's length is not the number of places. The show spots start at 78 and go on by
    /// 5.2 for eight cars, so the last is at 114.4 and the dealership at 96 is near their middle.
    /// The road has to be long enough for from + step * (count - 1).
    /// </summary>
    private static Spot Row(PlaceKind kind, string road, float from, float step, int count, Side side, float away, bool alternating = false) =>
        Beside(kind, road, from, side, away) with { Step = step, Count = count, Alternating = alternating };

    /// <summary>
    /// Returns the house first and its garage second, on the same side and with the same size. The
    /// garage is always 14.5 farther along, whatever the size: the old town house at 368 has its
    /// garage at 382.5. The garage's name is made from the house's, here "old-town-house-garage",
    /// so renaming a home renames both, and that stretch of road has to be free for both.
    /// </summary>
    private static Spot[] Home(string name, string road, float along, Side side, float size) =>
        [Beside(PlaceKind.House, road, along, side, 0.5f, name, size), Beside(HouseGarage, road, along + 14.5f, side, 0.5f, name + "-garage", size)];

    /// <summary>
    /// Returns the one who gives the job and then the pen, 10 farther along on the same side and
    /// set farther from the road, at 3 against 1. The call for the north road at 186 puts the giver
    /// there and the pen at 196. Only the giver's kind can be replaced: the hill road passes
    /// GoldenChickenGiver, and its pen is an ordinary ChickenPen like the others.
    /// </summary>
    private static Spot[] Chickens(string road, float along, Side side, PlaceKind giver = ChickenGiver) =>
        [Beside(giver, road, along, side, 1), Beside(ChickenPen, road, along + 10, side, 3)];

    /// <summary>Six places to begin and eight to end a delivery, in each of the three areas.</summary>
    private static Spot[] Stops(PlaceKind begin, PlaceKind end, float shift) =>
    [
        Row(begin, "market", 60 + shift, 148, 6, Right, AtKerb, alternating: true),
        Row(end, "ring", 60 + shift, 100, 4, Left, AtKerb), Row(end, "north", 70 + shift, 190, 4, Right, -1.6f, alternating: true),
        Row(begin, "depot", 30 + shift, 58, 6, Left, -1.6f, alternating: true),
        Row(end, "quay", 30 + shift, 58, 8, Left, AtKerb, alternating: true),
        Row(begin, "arch", 40 + shift, 135, 6, Right, 0.5f),
        Row(end, "ring", 1170 + shift, 82, 8, Left, -1, alternating: true),
    ];
}
