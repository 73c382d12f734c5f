/*
 * Supplies the text and buttons of the camera page in the debug overlay. Write describes the
 * camera that is on air. Each button goes through Look, which removes the last test view, points
 * the player's camera at its usual target and, unless the same button was pressed again, builds
 * the new view on a fresh object. That object, in _made, is the only state kept between presses.
 */
using Engine.Rendering;
using Game.Avatar;
using Game.Vehicles;

namespace Game.Testing;

/// <summary>Where the picture comes from, and other ways to look at the player. The same button once more gives him his own view back.</summary>
public static class CamerasPage
{
    private const int BeforeHisOwn = 80;
    private const float BehindCar = 8, AboveCar = 3;

    private static SceneObject? _made;

    public static (string Name, Action Press)[] Buttons { get; } =
    [
        ("from one side", static () => Look("Camera from one side", WatchFromOneSide)),
        ("lag behind the car", static () => Look("Camera that lags", FollowCar)),
        ("dizzy view", static () => Look("Dizziness", static made => MakeDizzy(made))),
        ("shaken view", static () => Look("Shaken dizziness", static made => MakeDizzy(made)?.DizzinessTargert.Startshaking())),
    ];

    public static string Write()
    {
        var view = Cameras.View;
        return $"{Cameras.OnAir?.Object.Name ?? "No camera"} at {view.Position:0.0}, looking {view.Forward:0.00}, {view.FieldOfView * 180 / MathF.PI:0} degrees";
    }

    private static void Look(string name, Action<SceneObject> build)
    {
        var last = _made.Alive();
        last?.Destroy();
        _made = null;
        // Comes before the check below, so that his camera has its own target back whether or not
        // another view follows.
        if (PlayerController.Instance is { } hero) hero.Get<PlayerInputController>()?.PlayerCamera?.SetFollowTransform(hero.CameraFollowPoint);
        // The name tells the buttons apart, so each needs its own. Pressing "from one side" twice
        // ends here; pressing "lag behind the car" after it goes on to build.
        if (last?.Name == name) return;
        _made = new SceneObject(name);
        build(_made);
    }

    private static void WatchFromOneSide(SceneObject made)
    {
        // Without a player the new object stays empty, and the next press of this button only
        // removes it.
        if (PlayerController.Instance is not { } hero) return;
        made.Add(new VirtualCamera { Priority = BeforeHisOwn });
        made.Add(new CameraController()).SetFollowTransform(hero.CameraFollowPoint);
    }

    private static void FollowCar(SceneObject made)
    {
        if (RaceCarPhysics.PlayerCar is not { } car) return;
        // Starts 8 metres behind the car and 3 above it, so that the camera needn't travel there
        // from the world's origin.
        made.Transform.Position = car.Transform.Position - car.Transform.Forward * BehindCar + Vector3.UnitY * AboveCar;
        made.Add(new VirtualCamera { Priority = BeforeHisOwn });
        made.Add(new CameraFollow { carTransform = car.Transform });
    }

    private static DizzinessTestScript? MakeDizzy(SceneObject made)
    {
        // Null tells the "shaken view" button that there is nothing to shake.
        if (PlayerController.Instance is not { } hero || CameraControllerBase.Instance is not ThirdPersonCameraFollow camera) return null;
        var test = made.Add(new DizzinessTestScript { Steady = hero.CameraFollowPoint, thirdPersonCameraFollow = camera });
        test.StartDizziness();
        return test;
    }
}
