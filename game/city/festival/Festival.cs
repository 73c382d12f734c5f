using Game.World;

namespace Game.City;

/// <summary>What the sky over the town looks like once all flags are up.</summary>
static class Festival
{
    public static void Furnish(CityPlan plan, SceneObject parent)
    {
        var lights = new SceneObject("Light beams", parent).Add(new LightBeamHandle());
        foreach (var name in (ReadOnlySpan<string>)["wind-tower", "lighthouse", "sea-terrace", "hill-fort"])
            if (plan.Find(name) is { } place) lights.Add(LaserRotations.Build(place.Position + Vector3.UnitY * 3, lights.Object));
        if (plan.Find("view-corniche") is not { } corniche) return;
        // Over the water before the corniche, where everybody sees it.
        new SceneObject("Fireworks", parent).At(corniche.Position + new Vector3(130, 0, 130)).Add(new FireWorksAirplaneHandler());
    }
}
