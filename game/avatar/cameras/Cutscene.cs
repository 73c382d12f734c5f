using Engine.Rendering;
using Game.Hud;
using Game.Vehicles;

namespace Game.Avatar;

/// <summary>
/// A moment that the player watches instead of playing: black bars above and below, no display, hands off hero and
/// car. There is one at a time. All is given back when it ends, and it ends at the latest with its owner or its
/// time: a component that begins one can forget it, but not lock the player out.
/// <code>if (Cutscene.Begin(this) is { } scene) { scene.FlyTo(camera, 1.2f); ... scene.End(); }</code>
/// </summary>
public sealed class Cutscene : Component
{
    private const float FastestKmh = 35;

    private static Cutscene? _current;

    private readonly CinematicEffect _film = CinematicEffect.Instance;
    private readonly Component _owner;
    private readonly VirtualCamera? _home = CameraTransitioner.Settled;
    private readonly RaceCarPhysics? _car = RaceCarPhysics.PlayerCar;
    private float _left;
    private VirtualCamera? _shown;
    private bool _isEnding;

    private Cutscene(Component owner, float atMost)
    {
        _owner = owner;
        _left = atMost;
    }

    public static Cutscene? Current => _current.Alive();

    private static PlayerInputController? Hero => PlayerSpawnerTemplate.IsInitialized ? PlayerSpawnerTemplate.Instance.Input : null;

    /// <summary>None while another one runs, nor while he drives too fast to take his eyes off the road.</summary>
    /// <param name="atMost">Real seconds after which it ends by itself. A pause doesn't count, nor does a panel that waits for him.</param>
    public static Cutscene? Begin(Component owner, float atMost = 30) =>
        Current is null && !owner.IsDestroyed && RaceCarPhysics.PlayerCar is not { speed: > FastestKmh } ? new SceneObject("Cutscene").Add(new Cutscene(owner, atMost)) : null;

    /// <summary>Shows the view of a camera whose object is switched off until now, and again afterwards.</summary>
    public void FlyTo(VirtualCamera camera, float seconds, Action? arrived = null, PositionProcessorEvent? bend = null)
    {
        if (_isEnding) return;
        var before = _shown;
        if ((before ?? CameraTransitioner.Settled) is not { } from) return;
        _shown = camera;
        CameraTransitioner.Instance.TransitionTo(from, camera, Arrive, seconds, PositionProcessor: bend);

        void Arrive()
        {
            if (before != camera && before.Alive() is { } left) left.Object.Active = false;
            arrived?.Invoke();
        }
    }

    /// <summary>The player has his hands back at once, also on the way home; the picture follows.</summary>
    public void End(float seconds = 1, PositionProcessorEvent? bend = null)
    {
        if (IsDestroyed) return;
        if (!_isEnding)
        {
            _isEnding = true;
            FlyHome(seconds, null, bend);
        }
        Object.Destroy();
    }

    /// <summary>For long ways: he has his hands back when he sees what he does.</summary>
    public void EndAtHome(float seconds, PositionProcessorEvent? bend = null)
    {
        if (_isEnding || IsDestroyed) return;
        _isEnding = true;
        if (!FlyHome(seconds, Object.Destroy, bend)) Object.Destroy();
    }

    /// <summary>Ends it if it is this owner's.</summary>
    public void EndFor(Component owner, PositionProcessorEvent? bend = null)
    {
        if (_owner == owner) End(bend: bend);
    }

    private bool FlyHome(float seconds, Action? arrived, PositionProcessorEvent? bend)
    {
        if (_shown.Alive() is not { } shown) return false;
        if (_home.Alive() is { Object.ActiveInHierarchy: true } home)
        {
            CameraTransitioner.Instance.TransitionTo(shown, home, arrived, seconds, PositionProcessor: bend);
            return true;
        }
        shown.Object.Active = false;
        return false;
    }

    protected override void OnCreated()
    {
        _current = this;
        _film.EnableCinematic(this);
        Hero?.HandsOff.Take(this);
        EnterExitStateButtonHandler.I?.LeavingForbidden.Take(this);
        _car?.Held.Take(this);
    }

    protected override void OnFrame()
    {
        if (!TimeControl.Pause.Any && GameWindow.Canvas.TopScreen is null) _left -= Clock.RealFrameTime;
        if (_owner.IsDestroyed || !_owner.Object.ActiveInHierarchy || _left < 0) End();
    }

    protected override void OnDestroyed()
    {
        _film.DisableCinematic(this);
        Hero?.HandsOff.Release(this);
        EnterExitStateButtonHandler.I?.LeavingForbidden.Release(this);
        if (!_isEnding && _shown.Alive() is { } shown) shown.Object.Active = false;
        _car?.Held.Release(this);
    }
}
