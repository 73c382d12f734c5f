using Engine.Rendering;

namespace Game.Avatar;

/// <summary>May bend the way of a camera in flight, as over a roof; the share runs from 0 to 1.</summary>
public delegate void PositionProcessorEvent(ref Vector3 position, float share);

/// <summary>
/// Flies the picture from one camera to another. Both may move meanwhile, and the game may be paused: the flight
/// always arrives.
/// </summary>
public sealed class CameraTransitioner : VirtualCamera
{
    private VirtualCamera? _from, _to;
    private PositionProcessorEvent? _bend;
    private Action? _completed;
    private Tween? _flight;
    private float _share;
    private bool _goesRound;
    private CameraView _last;

    public static CameraTransitioner Instance { get => field.Alive() ?? new SceneObject("Camera in flight") { Active = false }.Add(new CameraTransitioner()); private set; }

    /// <summary>The camera that gives the picture away, and the one that gets it.</summary>
    public static Signal<VirtualCamera, VirtualCamera> OnCameraChanged { get; set; } = new();

    /// <summary>The camera that has the picture, or gets it when the flight arrives. Fly from and back to this one, never to a flight.</summary>
    public static VirtualCamera? Settled => Cameras.OnAir is CameraTransitioner flight ? flight._to.Alive() : Cameras.OnAir;

    public bool IsAnimating => _flight is { IsDone: false };

    /// <summary>
    /// Of the two cameras, the one with the higher priority is the guest: it is switched on to be flown to, and off
    /// once the picture has left it. Another flight that is under way arrives at once.
    /// </summary>
    public void TransitionTo(VirtualCamera from, VirtualCamera to, Action? completed = null, float duration = 1, Ease? ease = null, PositionProcessorEvent? PositionProcessor = null)
    {
        _flight?.Complete();
        (_from, _to, _completed) = (from, to, completed);
        (_bend, _share, _last) = (PositionProcessor, 0, Cameras.View);
        to.Object.Active = true;
        _goesRound = CameraView.Around(from.View, to.View, 0) is not null;
        Object.Active = true;
        OnCameraChanged.Invoke(from, this);
        _flight = Tween.Progress(duration, share => _share = share).With(ease ?? Eases.InOutSine).InRealTime().For(this).Then(Arrive);
    }

    public override CameraView View
    {
        get
        {
            if (_from.Alive() is not { } from || _to.Alive() is not { } to) return _last;
            var view = (_goesRound ? CameraView.Around(from.View, to.View, _share) : null) ?? CameraView.Blend(from.View, to.View, _share);
            var position = view.Position + Vector3.UnitY * (MathF.Sin(_share * MathF.PI) * Rise(from, to));
            _bend?.Invoke(ref position, _share);
            return _last = view with { Position = position };
        }
    }

    /// <summary>A long flight goes over the roofs, not through the houses.</summary>
    private static float Rise(VirtualCamera from, VirtualCamera to)
    {
        const float near = 25, lift = 0.45f, highest = 45;
        return Math.Clamp((Vector3.Distance(from.Transform.Position, to.Transform.Position) - near) * lift, 0, highest);
    }

    protected override void OnCreated()
    {
        Instance = this;
        (Priority, BlendTime) = (500, 0);
    }

    private void Arrive()
    {
        Object.Active = false;
        if (_from.Alive() is { } from && _to.Alive() is { } to)
        {
            if (from.Priority > to.Priority) from.Object.Active = false;
            OnCameraChanged.Invoke(this, to);
        }
        var completed = _completed;
        (_from, _to, _bend, _completed) = (null, null, null, null);
        completed?.Invoke();
    }
}
