/*
 * Sets up the police object with its components, the parked cars and, if the plan has a barrier, a
 * forbidden zone. The chasing cars come later: their path finder needs a road map that is worked
 * out in the background. Recruiting waits for that map, adds the spawner to the same object and
 * removes itself.
 */
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Game.World;

namespace Game.City;

/// <summary>Puts the police into the city.</summary>
public static class PoliceForce
{
    /// <summary>
    /// Static, so a later call of Furnish takes up the same task, finished or not, and doesn't work
    /// out the map again.
    /// </summary>
    private static Task<WalkGrid>? _map;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        _ = CopSystemController.Instance;
        var force = new SceneObject("Police", scene: scene);
        force.Add(new Offences());
        force.Add(new ChaseMusic());
        force.Add(new ChaseView());
        var station = plan.First(PlaceKind.PoliceSpawn);
        force.Add(new CopSystemArrestHandler { SpawnPosition = (station.Position, station.Yaw) });
        force.Add(new CopSystemUIController());
        force.Add(new EscapedFromPoliceUI());
        ParkedPoliceCars.Furnish(plan);
        // The barrier is optional: a plan without one gets no zone.
        if (plan.Find("police-barrier") is { } barrier) PutUpZone(barrier, force);
        // The map of all roads takes a moment, and the player isn't chased in the first one.
        _map ??= Background.Run(() => DriveSurface.Of(plan, CityScene.Solids(DestructibleCheckController.IsBreakable)));
        force.Add(new Recruiting { Map = _map });
    }

    private static void PutUpZone(Place yard, SceneObject parent)
    {
        var zone = new SceneObject("Police yard", parent) { Layer = GameLayers.Zone }.At(yard.Position, yard.Yaw);
        // The centre is half the height up, so the box reaches from the ground to 3. Along the
        // yard's own z axis it spans 3 to 7, clear of the yard's origin.
        zone.Add(new BoxCollider { IsTrigger = true, Size = new(5, 3, 4), Center = new(0, 1.5f, 5) });
        zone.Add(new CopSystemTrigger());
    }

    private sealed class Recruiting : Component
    {
        public required Task<WalkGrid> Map { get; init; }

        protected override void OnFrame()
        {
            // Asking for Result before the task is done would hold up the frame until it is.
            if (!Map.IsCompleted) return;
            Scenes.Build(() => Object.Add(new CopSystemEntitySpawner { Paths = new PathFinder(Map.Result) }));
            // Removes only this component; the police object and its new spawner stay.
            Object.Destroy(this);
        }
    }
}
