using Engine.Physics;
using Engine.Rendering;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Once round the car that can take no more, while it rolls to a stop.</summary>
public sealed class DriftMinigameOutroCutsceneController : Component
{
    private const float Seconds = 2.5f, LooksOn = 0.6f;

    /// <summary>To its right, above it and behind it, in the car's own space.</summary>
    private static readonly Vector3[] Rails = [new(1.5f, 2.4f, 7), new(-5.2f, 2.1f, 2.5f), new(-3.4f, 1.7f, -6)];

    private VirtualCamera VirtualCamera = null!;

    public static Signal OnCutsceneStart { get; set; } = new();
    public static Signal OnCutsceneEnd { get; set; } = new();

    public void PlayCutscene() => Run(Sequence());

    protected override void OnCreated() => VirtualCamera = new SceneObject("Outro camera") { Active = false }.Add(new VirtualCamera { Priority = 50, BlendTime = 0.7f, FieldOfView = 0.9f });

    protected override void OnActivated()
    {
        DriftMinigamePlayerHealthController.OnHealthEmpty += PlayCutscene;
        DriftMinigameIntroCutsceneController.OnCutsceneStart += Hide;
    }

    private void Hide() => VirtualCamera.Object.Active = false;

    private IEnumerable<Wait> Sequence()
    {
        if (RaceCarPhysics.PlayerCar is not { } car) yield break;
        // No foot is on the gas, and the brake is on.
        car.SetCanControl(false);
        VirtualCamera.LookAt = car.Transform;
        VirtualCamera.LookAtOffset = Vector3.UnitY * 0.7f;
        OnCutsceneStart.Invoke();
        // Boards stand behind the walls, and would hide the car.
        var middle = car.Transform.Position + Vector3.UnitY * Rails[1].Y;
        var side = PhysicsWorld.Blocked(middle, middle + car.Transform.Right * Rails[1].X, LayerMask.Of(GameLayers.Edge)) ? -1 : 1;
        for (var time = 0f; time < Seconds; time += Clock.FrameTime)
        {
            // The rails roll on with the car.
            var place = Matrix4x4.CreateScale(side, 1, 1) * Matrix4x4.CreateFromQuaternion(Rotations.Yaw(car.Transform.Yaw)) * Matrix4x4.CreateTranslation(car.Transform.DrawnPosition);
            VirtualCamera.Dolly = new Spline([.. Rails.Select(point => Vector3.Transform(point, place))]);
            VirtualCamera.Subject = car.Transform.DrawnPosition + VirtualCamera.LookAtOffset;
            VirtualCamera.DollyPosition = (Rails.Length - 1) * Eases.InOutSine(time / Seconds);
            VirtualCamera.Object.Active = true;
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(LooksOn);
        OnCutsceneEnd.Invoke();
    }
}
