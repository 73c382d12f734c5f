using Engine.Rendering;
using Game.Content;
using Game.Services;
using Game.World;

namespace Game.Minigames;

/// <summary>Rolls a shutter down before the gym's door as long as there is no boxing in it.</summary>
public sealed class BoxingGymStateChecker : Component
{
    public required Place Gym { get; init; }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.Places)
            if (place.Kind == PlaceKind.BoxingEntrance) new SceneObject("Gym door").Add(new BoxingGymStateChecker { Gym = place });
    }

    protected override void OnFrame()
    {
        // Which features are on is known a little later than the town stands.
        if (!FeaturesManager.Instance.finishedInit) return;
        Enabled = false;
        if (FeaturesManager.Instance.IsActive(Features.BoxingMinigame.ID) || FeaturesManager.Instance.IsActive(Features.GoldenBoxing.ID) || PlaceBuildings.Of(Gym) is not { } building) return;
        Object.At(Gym.Position + Gym.Forward * (building.Ahead + 0.2f), Gym.Yaw);
        Object.Add(new ModelRenderer("goods/gym_shutter")).Look.Still = true;
    }
}
