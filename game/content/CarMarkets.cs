using Game.Progression;

namespace Game.Content;

/// <summary>What is for sale, and where. Each car has its place, so that the player finds it again when he has the coins.</summary>
public static class CarMarkets
{
    public static CarMarket CarMarket { get; } = new()
    {
        // From the gate to the far end of the dealer's yard.
        Dealer = [Cars.Minnow, Cars.Porter, Cars.Sultana, Cars.Pepper, Cars.DuneFox, Cars.Thunder, Cars.Falcon, Cars.Mirage],
        // Along the streets of the town first, then in the harbour and the desert.
        Streets = [Cars.Errand, Cars.Camel, Cars.Taxi, Cars.Bus, Cars.Pearl, Cars.Titan, Cars.Patrol, Cars.Nomad],
        // Behind the lighthouse, at the end of the quay, among rocks, at the oasis, in a back yard of the old town.
        Hidden = [Cars.Lantern, Cars.Barnacle, Cars.Scorpion, Cars.Sirocco, Cars.Saffron],
    };
}
