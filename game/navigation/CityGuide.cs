/*
 * Builds the objects that lead the player through the city: the arrow with its routes, the full
 * map, the minimap, the list of places and the signs on the map. Furnish does this in one pass,
 * and also registers a cheat place and a fact for testing, both of which read the arrow's current
 * route when they are asked for.
 */
using Engine.Platform;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.Testing;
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
            // One route object is shared by the ground line, the foot route and the arrow, so they
            // all work from the same way.
            var route = arrow.Add(new MiniMapRoute());
            arrow.Add(new GroundRoute { Route = route });
            var onFoot = arrow.Add(new FootRoute { Route = route });
            return arrow.Add(new MiniMapNavArrow { MinimapRoutes = route, OnFoot = onFoot });
        });
        new SceneObject("Last steps").Add(new LastSteps());
        CityMap.Prepare();
        PutOnMap(plan);
        new SceneObject("Full map").Add(new FullMapController());
        new SceneObject("Minimap").Add(new MiniMapPlace());
        new SceneObject("List of places").Add(new QuickActionsNavigationUIController());
        new SceneObject("Place messages").Add(new PlaceMessages());
        new SceneObject("Cars on the map").Add(new CarMinimapSpriteSwapper());
        Cheats.Places["goal"] = ShortlyBeforeGoal;
        // Whole metres left on the way, or -1 when no arrow is active, which keeps that apart from
        // 0 at the goal.
        Facts.Tell("routeMetres", static () => MiniMapNavArrow.Instance is { isActive: true } arrow ? (int)arrow.MinimapRoutes.Remaining : -1);
    }

    /// <summary>On the road where the arrow leads, with the last of the way still to drive.</summary>
    private static Place? ShortlyBeforeGoal()
    {
        const float lastOfTheWay = 40, offersReach = 12;
        // Without an active arrow there is no goal, and so no place to offer.
        if (MiniMapNavArrow.Instance is not { isActive: true, MinimapRoutes: var route }) return null;
        // On his last steps he is there already.
        if (route.Remaining < offersReach) return new(PlaceKind.ViewPoint, "goal", default, route.Here, Rotations.YawOf(route.Destination!.Position - route.Here), 0);
        // The way is flattened to X and Z and begins at the player's own position, so lengths
        // along it count from where he is.
        var way = Curve.Through([.. route.Ahead.ToArray().Prepend(route.Here).Select(static point => new Vector2(point.X, point.Z))], closed: false);
        // Tries 40 before the end, then steps back by 12 while the place is crowded. On a way of
        // 100 that gives 60, 48, 36, 24, 12 and 0. At 0 or below the start is taken even if
        // crowded, which is what ends the loop; a way shorter than 40 gets there at once.
        for (var from = way.Length - lastOfTheWay; ; from -= offersReach)
        {
            var (at, ahead) = way.At(MathF.Max(0, from));
            var place = CityScene.Plan.OnGround(at.X, at.Y);
            // Whoever stops before another customer takes his job.
            if (from > 0 && MissionsManager.Instance.IsCrowded(place, offersReach)) continue;
            return new(PlaceKind.ViewPoint, "goal", default, place, Rotations.YawOf(ahead), 0);
        }
    }

    private static void PutOnMap(CityPlan plan)
    {
        var places = new SceneObject("Places on the map");
        foreach (var kind in MapPlaces.All)
        {
            // Kinds that come and go get no sign here.
            if (!kind.IsAlwaysThere) continue;
            foreach (var place in plan.All(kind.Kind))
            {
                var thing = new SceneObject(place.Name, places);
                // The sign stands at the entrance, the same point by which Nearest measures
                // places.
                thing.Transform.Position = place.Entrance;
                var sign = thing.Add(kind.Sign());
                if (kind.Is == MapItemKind.House) thing.Add(new HouseSign { Sign = sign });
            }
        }
    }

    /// <summary>Hangs the minimap into the display.</summary>
    private sealed class MiniMapPlace : Component
    {
        private readonly MiniMap _map = new();

        /// <summary>
        /// With no display the map is not hung anywhere, yet it is still destroyed with this
        /// component.
        /// </summary>
        protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Minimap].Add(_map);
        protected override void OnDestroyed() => _map.Destroy();
    }
}
