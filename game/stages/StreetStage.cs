/*
 * Opens a small arena whose layout is written here instead of being read from the city. AddTo
 * registers the scene, and ArenaScene is handed the layout and Furnish, which fills it: a row of
 * breakable things, traffic, pedestrians, surroundings, a camera and a car ready to drive. The car
 * starts at x = -60 on the line z = -10, with the glass pane at -30 and the row from -18 onwards
 * ahead of it.
 */
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.Stages;

/// <summary>A quiet street with a car at its end, and everything that it could knock over in its way: hold W.</summary>
public static class StreetStage
{
    private static readonly Layout Layout = new()
    {
        Name = "street stage",
        Bounds = (-150, -60, 150, 60),
        Roads = [new("street", RoadKind.Street, new(-140, 30), new(140, 30))],
        Patches = [new("square", GroundKind.Paving, new(-100, -30), new(100, -30), new(100, 10), new(-100, 10))],
        Spots = [Spot.At(PlaceKind.PedestrianGroup, 2, -10, 90), Spot.At(PlaceKind.PedestrianGroup, -6, -4)],
    };

    public static void AddTo(CallsByName<Action> scenes) => scenes["street"] = static () =>
    {
        BootManager.Skip();
        Scenes.Active = Scenes.LoadNow(new ArenaScene("street", Layout, Furnish).Recipe);
    };

    private static void Furnish(CityPlan plan)
    {
        var things = DestructibleCheckController.Build(Scenes.Active);
        var x = -18f;
        // Some things come with the feature that puts them up.
        var kit = PartCatalogue.Read();
        // Breakables without a part in the catalogue are left out, as there is no model to put up.
        foreach (var name in Breakables.All.Keys.Where(name => kit.Find(name) is not null))
        {
            // Scatters the things around z = -10 without a random number. The remainder has the
            // sign of x, so the shift stays within ±1.2: x = -18 gives 0 and x = -15.6 gives
            // -0.48.
            things.PutUp(new Prop(name, plan.OnGround(x, -10 + (x * 7 % 3) * 0.4f), 0));
            // Things stand 2.4 apart, but the step from -3.6 goes to 6.4, which keeps the place of
            // the pedestrian group at x = 2 free.
            x += x is > -4 and < 6 ? 10 : 2.4f;
        }
        TrafficController.Furnish(plan, Scenes.Active);
        Pedestrians.Furnish(plan, Scenes.Active);
        Surroundings.Furnish(plan, Scenes.Active);
        new SceneObject("Glass pane").At(plan.OnGround(-30, -10), -MathF.PI / 2).Add(new BreakableGlass());
        new SceneObject("Eye").At(new Vector3(-22, 7, 6), -0.9f).Add(new VirtualCamera());
        var car = CarFactory.Build(Cars.Falcon, plan.OnGround(-60, -10), -MathF.PI / 2);
        car.Object.Tag = "ActiveCar";
        // With the engine on and control given, the car can be driven at once, without getting in
        // first.
        car.SetEngine(true);
        car.SetCanControl(true);
    }
}
