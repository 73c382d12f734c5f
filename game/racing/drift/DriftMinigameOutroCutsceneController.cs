using Engine.Rendering;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Once round the car that can take no more, while it rolls to a stop.</summary>
public sealed class DriftMinigameOutroCutsceneController : Component
{
    private const float Seconds = 2.5f, LooksOn = 0.6f;
    private const float FurthestAside = DriftCircuit.WallAside - 1.5f;

    /// <summary>Metres on along the circuit, towards its middle, where no wall comes between, and up, above the roofs of the traffic.</summary>
    private static readonly (float On, float Inwards, float Up)[] Rails = [(-7, 0.5f, 2.4f), (-2.5f, 5.2f, 2.6f), (6, 3.4f, 2.9f)];

    private VirtualCamera VirtualCamera = null!;

    public required DriftCircuit Circuit { get; init; }

    public static Signal OnCutsceneStart { get; set; } = new();
    public static Signal OnCutsceneEnd { get; set; } = new();

    public void PlayCutscene() => Run(Sequence());

    protected override void OnCreated() => VirtualCamera = new SceneObject("Outro camera") { Active = false }.Add(new VirtualCamera { Priority = 50, BlendTime = 0.7f, FieldOfView = 0.9f });

    protected override void OnActivated()
    {
        DriftMinigamePlayerHealthController.OnHealthEmpty += PlayCutscene;
        DriftMinigameIntroCutsceneController.OnCutsceneStart += Hide;
    }

    /// <summary>The next run begins in the dark: nothing glides there.</summary>
    private void Hide()
    {
        if (!VirtualCamera.Object.Active) return;
        VirtualCamera.Object.Active = false;
        Tween.Call(0, Cameras.Cut);
    }

    private IEnumerable<Wait> Sequence()
    {
        if (RaceCarPhysics.PlayerCar is not { } car) yield break;
        // No foot is on the gas, and the brake is on.
        car.SetCanControl(false);
        VirtualCamera.LookAt = car.Transform;
        VirtualCamera.LookAtOffset = Vector3.UnitY * 0.7f;
        OnCutsceneStart.Invoke();
        var inwards = Circuit.AsideOf(car.Transform.Position) > 0 ? -1 : 1;
        // From behind, whichever way he went.
        var on = MathF.Cos(car.Transform.Yaw - Circuit.YawAt(Circuit.AlongOf(car.Transform.Position))) < 0 ? -1 : 1;
        After(Seconds + LooksOn, () => OnCutsceneEnd.Invoke());
        for (var time = 0f; time == 0 || VirtualCamera.Object.Active; time += Clock.FrameTime)
        {
            // The rails roll on with the car, also behind the result.
            var (along, aside) = (Circuit.AlongOf(car.Transform.DrawnPosition), Circuit.AsideOf(car.Transform.DrawnPosition));
            VirtualCamera.Dolly = new Spline([.. Rails.Select(rail =>
                Circuit.Point(along + on * rail.On, Math.Clamp(aside + inwards * rail.Inwards, -FurthestAside, FurthestAside)) + Vector3.UnitY * rail.Up)]);
            VirtualCamera.Subject = car.Transform.DrawnPosition + VirtualCamera.LookAtOffset;
            VirtualCamera.DollyPosition = (Rails.Length - 1) * Eases.InOutSine(MathF.Min(1, time / Seconds));
            VirtualCamera.Object.Active = true;
            yield return Wait.Frame;
        }
    }
}
