using System.Numerics;
using Engine;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>What stands along the circuit: the start, arrows before the bends, cones in tempting places.</summary>
public static class DriftTrackside
{
    private const float SharpBend = 1 / 52f, ArrowEvery = 9, ConeAside = 6.1f, ConeEvery = 2.6f;
    private const int ConesInABend = 5;

    private static readonly Part Cone = new("traffic_cone", "goods/traffic_cone", "sign", "place", "any", "street", new(-0.23f, 0, -0.23f), new(0.23f, 0.69f, 0.23f), 198, [(new(0, 0.35f, 0), new(0.36f, 0.7f, 0.36f))]);

    public static void PutUp(DriftCircuit circuit, Scene scene)
    {
        Put("goods/race_arch", circuit.Point(DriftCircuit.Start), circuit.YawAt(DriftCircuit.Start), 1.55f);
        for (var along = 0f; along < circuit.Length; along += ArrowEvery)
        {
            var bend = circuit.BendAt(along);
            if (MathF.Abs(bend) < SharpBend) continue;
            // Behind the outer wall, seen by whoever is about to turn in.
            var outside = bend > 0 ? -1 : 1;
            Put(bend > 0 ? "goods/race_arrow_right" : "goods/race_arrow_left", circuit.Point(along, outside * (DriftCircuit.WallAside + 0.9f)) + Vector3.UnitY * 0.5f, circuit.YawAt(along - 14), 1.25f);
        }
        PutCones(circuit, DestructibleCheckController.Build(scene));
    }

    /// <summary>A few at the inner edge of each bend, for those who cut it fine.</summary>
    private static void PutCones(DriftCircuit circuit, DestructibleCheckController things)
    {
        for (var along = 0f; along < circuit.Length; along += 4)
        {
            var bend = circuit.BendAt(along);
            var isSharpest = MathF.Abs(bend) > SharpBend && MathF.Abs(bend) >= MathF.Abs(circuit.BendAt(along - 4)) && MathF.Abs(bend) > MathF.Abs(circuit.BendAt(along + 4));
            if (!isSharpest) continue;
            for (var i = 0; i < ConesInABend; i++)
            {
                var at = along + (i - ConesInABend / 2) * ConeEvery;
                things.PutUp(Cone, new Prop(Cone.Name, circuit.Point(at, MathF.Sign(bend) * ConeAside), 0));
            }
            along += 24;
        }
        // On the long straight there is nothing to slide round, but something to send flying.
        for (var i = 0; i < 4; i++)
            for (var row = 0; row < 3; row++)
                things.PutUp(Cone, new Prop(Cone.Name, circuit.Point(DriftCircuit.Start + 45 + i * 32, (i % 2 == 0 ? 1.6f : -1.6f) + (row - 1) * 0.8f), 0));
    }

    private static void Put(string model, Vector3 at, float yaw, float size)
    {
        var thing = new SceneObject(model).At(at, yaw);
        thing.Transform.LocalScale = new(size);
        thing.Add(new ModelRenderer(model)).Look.Still = true;
    }
}

/// <summary>Cones fly; they do not stop anybody.</summary>
public sealed class ConeSweeper : Component
{
    protected override void OnStep()
    {
        if (RaceCarPhysics.PlayerCar is { } car) DestructibleEntityController.MakeWay(car, car.Get<CarModel>()!.Shape.BodyMax.X + 0.1f);
    }
}
