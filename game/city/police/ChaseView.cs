/*
 * Gives the player's camera, once for as long as it lives, a function for its wanted distance,
 * which looks up the chase, the hero and the nearest cop entity anew at every call.
 */
using Game.Avatar;

namespace Game.City;

/// <summary>A player who runs from the police sees them come: the camera falls back the nearer they are.</summary>
public sealed class ChaseView : Component
{
    private const float DistanceWhenInChase = 8, TransitionStartDistance = 15;

    private ThirdPersonCameraFollow? _camera;

    protected override void OnFrame()
    {
        if (_camera.Alive() is not null || !PlayerSpawnerTemplate.IsInitialized || PlayerSpawnerTemplate.Instance.Camera.Alive() is not { } camera) return;
        _camera = camera;
        camera.WantedDistance = () => Distance(camera);
    }

    private static float Distance(ThirdPersonCameraFollow camera)
    {
        if (CopSystemStateController.Instance.CurrentState != CopSystemState.InChase || PlayerController.Instance is not { } hero) return camera.Distance;
        if (CopSystemEntitySpawner.Instance?.GetNearestCopEntityToPlayer() is not { } cop) return camera.Distance;
        // At 15 m or more the camera keeps its own distance, at 7.5 m it is halfway between that
        // and 8, and at 0 m it is at 8.
        return float.Lerp(DistanceWhenInChase, camera.Distance, Math.Clamp(Vector3.Distance(cop.Position, hero.Transform.Position) / TransitionStartDistance, 0, 1));
    }
}
