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

    /// <summary>To a field of view in radians, where the next camera takes over.</summary>
    public void TransitionIn(VirtualCamera fromCamera, float duration, float targetFOV, Action? onTransitionIn = null, Ease? ease = null)
    {
        if (Begin(fromCamera)) Zoom(targetFOV, duration, ease, () => End(onTransitionIn));
    }

    /// <summary>The same, for whoever means to push the world away.</summary>
    public void TransitionOut(VirtualCamera fromCamera, float duration, float targetFOV, Action? onTransitionOut = null, Ease? ease = null) =>
        TransitionIn(fromCamera, duration, targetFOV, onTransitionOut, ease);

    /// <summary>To a field of view in radians and, with no component asking for more, back.</summary>
    public void TransitionInAndOut(VirtualCamera fromCamera, float duration, float inTargetFOV, Action? onTransitionIn = null, Action? onTransitionOut = null, Ease? ease = null)
    {
        if (!Begin(fromCamera)) return;
        Zoom(inTargetFOV, duration, ease, () =>
        {
            onTransitionIn?.Invoke();
            Zoom(_last.FieldOfView, duration, ease, () => End(onTransitionOut));
        });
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

    private bool Begin(VirtualCamera fromCamera)
    {
        if (fromCamera == this) return false;
        _zoom?.Kill();
        (_from, _last, _field) = (fromCamera, fromCamera.View, fromCamera.View.FieldOfView);
        return Object.Active = true;
    }

    private void Zoom(float target, float duration, Ease? ease, Action then) =>
        _zoom = Tween.To(_field, target, duration, field => _field = field).With(ease ?? Eases.InOutSine).InRealTime().For(this).Then(then);

    private void End(Action? told)
    {
        Object.Active = false;
        told?.Invoke();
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
