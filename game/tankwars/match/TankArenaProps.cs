using Game.City;
using Game.World;

namespace Game.TankWars;

/// <summary>What lies about in the arena and flies when a shell or a tank comes.</summary>
public static class TankArenaProps
{
    private static readonly string[] Kinds = ["crates", "barrels", "cargo_pallet", "tyres", "cable_drum", "barrels", "sacks", "pallets"];

    /// <summary>Heaps of things, by the places of their middles.</summary>
    private static readonly Vector2[] Heaps =
        [new(-20, 6), new(20, -6), new(8, -20), new(-8, 20), new(-32, 18), new(32, -18), new(-30, -24), new(30, 24), new(14, 14), new(-14, -26), new(40, 10), new(-41, -12)];

    public static void PutUp(Scene scene)
    {
        var things = DestructibleCheckController.Build(scene);
        var random = new Random(7);
        for (var heap = 0; heap < Heaps.Length; heap++)
            for (var i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.7f + heap);
                var at = Heaps[heap] + new Vector2(sin, cos) * (0.7f + i * 0.45f);
                things.PutUp(new Prop(Kinds[(heap + i) % Kinds.Length], new Vector3(at.X, TankArena.Ground, at.Y), random.NextSingle() * MathF.Tau));
            }
    }
}
