using Engine.Rendering;

namespace Game.Avatar;

/// <summary>Draws the world near, or pushes it away, through whatever camera shows it; the player plays on meanwhile.</summary>
public sealed class FOVTransitionController : VirtualCamera
{
    private VirtualCamera? _from;
    private CameraView _last;
    private float _field;
    private Tween? _zoom;

    public static FOVTransitionController Instance { get => field.Alive() ?? new SceneObject("Camera that zooms") { Active = false }.Add(new FOVTransitionController()); private set; }

    /// <summary>To a field of view in radians and, with no component asking for more, back.</summary>
    public void TransitionInAndOut(VirtualCamera fromCamera, float duration, float inTargetFOV, Action? onTransitionIn = null, Action? onTransitionOut = null, Ease? ease = null)
    {
        if (fromCamera == this) return;
        _zoom?.Kill();
        (_from, _last, _field) = (fromCamera, fromCamera.View, fromCamera.View.FieldOfView);
        Object.Active = true;
        Zoom(inTargetFOV, () =>
        {
            onTransitionIn?.Invoke();
            Zoom(_last.FieldOfView, () =>
            {
                Object.Active = false;
                onTransitionOut?.Invoke();
            });
        });

        void Zoom(float target, Action then) => _zoom = Tween.To(_field, target, duration, field => _field = field).With(ease ?? Eases.InOutSine).InRealTime().For(this).Then(then);
    }

    public override CameraView View
    {
        get
        {
            // The camera that films now may have gone: into a car, or with his scene.
            if (_from.Alive() is { Object.ActiveInHierarchy: true } from) _last = from.View;
            return _last with { FieldOfView = _field };
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        (Priority, BlendTime) = (90, 0);
    }

    protected override void OnFrame()
    {
        Subject = _from.Alive()?.Subject;
        if (_from.Alive() is { Object.ActiveInHierarchy: true }) return;
        _zoom?.Kill();
        Object.Active = false;
    }
}
