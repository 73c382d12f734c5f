using Engine.Rendering;
using Game.Avatar;

namespace Game.Navigation;

/// <summary>Shows the player where his next task waits, and brings the picture back to him.</summary>
public sealed class FTUECamera : Component
{
    private const float Approach = 0.25f, FlightTime = 1.2f, HoldTime = 1.6f;

    private VirtualCamera _view = null!;
    private Cutscene? _scene;

    public bool IsShowing => _scene.Alive() is not null;

    public void Look(FTUETask task) =>
        CameraLook(task.Target.Position + Vector3.UnitY * task.Height / 2, Vector3.Transform(task.CameraOffset, task.Target.Rotation));

    /// <param name="offset">From the target to where the camera would like to stand.</param>
    public void CameraLook(Vector3 target, Vector3 offset)
    {
        _scene.Alive()?.End();
        _scene = Cutscene.Begin(this);
        if (_scene is null) return;
        var view = CameraView.Looking(target + ClearView.FreeSide(target, offset), target);
        _view.Transform.Place(view.Position, view.Rotation);
        _view.Subject = target;
        _scene.FlyTo(_view, FlightTime);
        Run(Return(_scene));
    }

    protected override void OnCreated() =>
        _view = new SceneObject("Task camera", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0 });

    protected override void OnFrame()
    {
        // A player who has seen enough goes on playing.
        if (_scene.Alive() is { } scene && (PlayerActions.Skip.Take() || PlayerActions.Move.Value != Vector2.Zero)) scene.End(0.5f);
    }

    private static IEnumerable<Wait> Return(Cutscene scene)
    {
        yield return Wait.Seconds(Approach + FlightTime + HoldTime);
        if (!scene.IsDestroyed) scene.EndAtHome(FlightTime);
    }
}
