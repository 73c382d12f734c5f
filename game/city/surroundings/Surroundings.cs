using Game.World;

namespace Game.City;

/// <summary>All that moves though no job needs it: what makes the town a place.</summary>
public static class Surroundings
{
    public static void Furnish(CityPlan plan, Scene scene) => Scenes.Build(() =>
    {
        var all = new SceneObject("Surroundings", scene: scene);
        all.Add(new Gulls(plan));
        all.Add(new Pigeons(plan));
        all.Add(new Boats());
        all.Add(new DriftingAir(plan));
        Cat.Settle(plan, all);
        LighthouseBeam.Light(plan, all);
    });
}
