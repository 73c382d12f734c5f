using Engine.Rendering;
using Game.City;
using Game.Progression;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>What stands along the circuit: the start, arrows before the bends, cones in tempting places.</summary>
public static class DriftTrackside
{
    private const float SharpBend = 1 / 52f, ArrowEvery = 9, ConeAside = 6.1f, ConeEvery = 2.6f, CoinAside = 2.6f, CoinEvery = 5, TowerEvery = 2.4f;
    private const int ConesInABend = 5;

    private static readonly Part Cone = new("traffic_cone", "goods/traffic_cone", "sign", "place", "any", "street", new(-0.23f, 0, -0.23f), new(0.23f, 0.69f, 0.23f), 198, [(new(0, 0.35f, 0), new(0.36f, 0.7f, 0.36f))]);

    /// <summary>Behind the walls, by metres along the circuit and aside of its middle, turned away from the drivers' direction.</summary>
    private static readonly (string Model, float Along, float Aside, float TurnDegrees, string Paint)[] BehindTheWalls =
    [
        // The paddock, inside the long straight.
        ("town/race_tower", 82, 14, 90, "white"), ("town/tyre_tower", 76, 11.4f, 90, "white"), ("town/tyre_tower", 88, 11.4f, 90, "white"),
        ("vehicles/lorry", 22, 15.5f, 20, "container_red"), ("vehicles/lorry", 34, 16, 25, "container_blue"), ("vehicles/van", 45, 15.5f, 30, "taxi"), ("vehicles/supercar", 55, 14, 60, "bougainvillea"), ("vehicles/muscle", 61, 14, 60, "turquoise"),
        ("town/parasol_red", 50, 19, 0, "white"), ("town/table_set", 57, 19, 30, "white"), ("town/parasol_yellow", 65, 18.5f, 0, "white"), ("town/beach_kiosk", 72, 20, 90, "white"), ("harbour/tyres", 28, 13, 40, "white"), ("harbour/barrels", 39, 13, 0, "white"),

        // The western bend is seen from far along the straight: the commentator has his second hut there.
        ("town/billboard", 240, -14, 180, "white"), ("vehicles/lorry", 256, -16, -60, "turquoise"), ("town/beach_kiosk", 268, -18, -90, "white"), ("town/parasol_yellow", 275, -17, 0, "white"),
        ("town/race_tower", 288, -14.5f, -90, "white"), ("vehicles/pickup", 306, -15.5f, -70, "container_red"), ("vehicles/offroader", 312, -15.5f, -100, "taxi"), ("town/parasol_red", 318, -15, 0, "white"), ("town/billboard", 330, -14, 180, "white"),

        // Trucks that came through the dunes, where the circuit swings left and right again.
        ("vehicles/lorry", 392, 16, 60, "limewash"), ("vehicles/offroader", 402, 15, 100, "limewash"), ("desert/tent_round", 412, 19, 90, "white"), ("harbour/tyres", 397, 13, 20, "white"),

        // The northern bend, around the stand.
        ("town/billboard", 440, -14, 180, "white"), ("vehicles/van", 458, -15, -80, "turquoise"), ("vehicles/classic", 464, -14.5f, -100, "bougainvillea"), ("town/parasol_blue", 471, -15, 0, "white"),
        ("town/beach_kiosk", 500, -17, -90, "white"), ("vehicles/pickup", 512, -15, -70, "taxi"),

        // The hairpin, seen from its whole approach.
        ("town/billboard", 582, 14, 200, "white"), ("vehicles/lorry", 594, 17, 70, "container_red"), ("vehicles/sports", 602, 15, 100, "taxi"), ("town/parasol_red", 609, 16, 0, "white"), ("town/table_set", 616, 17, 30, "white"), ("vehicles/van", 626, 16, 80, "limewash"),

        // The long eastern bend, before and behind the stand.
        ("town/billboard", 694, -14, 180, "white"), ("vehicles/offroader", 712, -15, -80, "turquoise"), ("vehicles/lorry", 722, -16.5f, -60, "container_blue"), ("town/parasol_yellow", 734, -15, 0, "white"), ("harbour/tyres", 740, -13, 40, "white"),
        ("town/beach_kiosk", 784, -17, -90, "white"), ("vehicles/pickup", 797, -15, -75, "bougainvillea"), ("town/billboard", 816, -14, 180, "white"),
    ];

    public static void PutUp(DriftCircuit circuit, Scene scene)
    {
        foreach (var (model, along, aside, turn, paint) in BehindTheWalls)
            Put(model, circuit.Point(along, aside), circuit.YawAt(along) + float.DegreesToRadians(turn), 1).Paint = Colours.Linear(paint);
        for (var along = 14f; along < 180; along += 9)
            foreach (var aside in (float[])[-DriftCircuit.WallAside - 0.8f, DriftCircuit.WallAside + 0.8f])
                Put("town/banner_race", circuit.Point(along, aside), circuit.YawAt(along), 1);
        Put("goods/race_arch", circuit.Point(DriftCircuit.Start), circuit.YawAt(DriftCircuit.Start), 1.55f);
        for (var along = 0f; along < circuit.Length; along += ArrowEvery)
        {
            var bend = circuit.BendAt(along);
            if (MathF.Abs(bend) < SharpBend) continue;
            // Behind the outer wall, seen by a driver about to turn in.
            var outside = bend > 0 ? -1 : 1;
            var arrow = bend > 0 ? "goods/race_arrow_right" : "goods/race_arrow_left";
            Put(arrow, circuit.Point(along, outside * (DriftCircuit.WallAside + 1.1f)) + Vector3.UnitY * 0.5f, circuit.YawAt(along - 14), 1.25f);
            Put("town/banner_race", circuit.Point(along + ArrowEvery / 2, outside * (DriftCircuit.WallAside + 0.8f)), circuit.YawAt(along), 1);
        }
        foreach (var (along, bend) in Apexes(circuit))
            for (var i = -1; i <= 1; i += 2)
                Put("town/tyre_tower", circuit.Point(along + i * TowerEvery, MathF.Sign(bend) * (DriftCircuit.WallAside + 1.1f)), circuit.YawAt(along + i * TowerEvery) + MathF.PI / 2, 1.5f);
        PutCones(circuit, DestructibleCheckController.Build(scene));
        LayCoins(circuit);
    }

    /// <summary>A few at the inner edge of each bend, for those who cut it fine.</summary>
    private static void PutCones(DriftCircuit circuit, DestructibleCheckController things)
    {
        foreach (var (along, bend) in Apexes(circuit))
            for (var i = 0; i < ConesInABend; i++)
            {
                var at = along + (i - ConesInABend / 2) * ConeEvery;
                things.PutUp(Cone, new Prop(Cone.Name, circuit.Point(at, MathF.Sign(bend) * ConeAside), 0));
            }
        // On the long straight there is nothing to slide round, but something to send flying.
        for (var i = 0; i < 4; i++)
            for (var row = 0; row < 3; row++)
                things.PutUp(Cone, new Prop(Cone.Name, circuit.Point(DriftCircuit.Start + 45 + i * 32, (i % 2 == 0 ? 1.6f : -1.6f) + (row - 1) * 0.8f), 0));
    }

    /// <summary>Five in each bend, where a car goes that slides well; back on their places in the next lap.</summary>
    private static void LayCoins(DriftCircuit circuit)
    {
        foreach (var (apex, bend) in Apexes(circuit))
        {
            var row = Enumerable.Range(-2, 5).Select(i => circuit.Point(apex + i * CoinEvery, MathF.Sign(bend) * (CoinAside - MathF.Abs(i) * 0.9f)));
            new SceneObject("Coins in the bend").At(circuit.Point(apex)).Add(new CoinTrail(row) { Worth = 1, ComeBack = (8, 40) });
        }
    }

    /// <summary>Where each sharp bend is sharpest, by metres along the circuit.</summary>
    private static IEnumerable<(float Along, float Bend)> Apexes(DriftCircuit circuit)
    {
        for (var along = 0f; along < circuit.Length; along += 4)
        {
            var (before, here, after) = (MathF.Abs(circuit.BendAt(along - 4)), MathF.Abs(circuit.BendAt(along)), MathF.Abs(circuit.BendAt(along + 4)));
            if (here <= SharpBend || here < before || here <= after) continue;
            yield return (along, circuit.BendAt(along));
            along += 24;
        }
    }

    private static ModelInstance Put(string model, Vector3 at, float yaw, float size)
    {
        var thing = new SceneObject(model).At(at, yaw);
        thing.Transform.LocalScale = new(size);
        var look = thing.Add(new ModelRenderer(model)).Look;
        // A driver who ends up at the wall would otherwise be hidden by a board.
        (look.Still, look.Bulk) = (true, [look.Model.Bounds]);
        return look;
    }
}

/// <summary>Cones fly; they do not stop a car.</summary>
public sealed class ConeSweeper : Component
{
    protected override void OnStep()
    {
        if (RaceCarPhysics.PlayerCar is { } car) DestructibleEntityController.MakeWay(car, car.Get<CarModel>()!.Shape.BodyMax.X + 0.1f);
    }
}
