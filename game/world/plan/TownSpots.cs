using static Game.World.PlaceKind;
using static Game.World.Spot;

namespace Game.World;

/// <summary>The city's named places.</summary>
static class TownSpots
{
    public static Spot[] All { get; } =
    [
        Beside(HeroStart, "market", 400, Side.Right, -2, "start"),
    ];
}
