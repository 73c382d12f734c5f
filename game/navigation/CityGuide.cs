using Engine;
using Engine.Platform;
using Game.World;

namespace Game.Navigation;

/// <summary>Puts into the city whatever shows the player his way.</summary>
public static class CityGuide
{
    public static void Furnish(CityPlan plan, Scene scene)
    {
        Scenes.Build(() =>
        {
            var arrow = new SceneObject("Navigation arrow");
            var route = arrow.Add(new MiniMapRoute());
            return arrow.Add(new MiniMapNavArrow { MinimapRoutes = route });
        });
        Facts.Tell("routeMetres", static () => MiniMapNavArrow.Instance is { isActive: true } arrow ? (int)arrow.MinimapRoutes.Remaining : -1);
    }
}
