/*
 * Trades the hero for the hunter once the pizza is eaten, and back when the alien mission ends.
 * One static event leads to SwitchToHunter, which stores the hero, his camera, his controls and
 * his place before it puts them aside; another leads to SwitchBack, which restores them from those
 * fields. In between, OnFrame drags the switched-off hero along. A living _tPSController is the
 * sign that a hunt is on, and both switches look at it first.
 */
using Engine.Platform;
using Game.Avatar;
using Game.Missions;
using Game.World;

namespace Game.Shooter;

/// <summary>Lets the hunter stand in for the hero while the pizza works, and puts the hero back where he was.</summary>
public sealed class PlayerControllerSwapper : Component
{
    private PlayerController? _originalPlayer;
    private CameraControllerBase? _originalCamera;
    private UIMobileControlsManager? _originalControls;
    private TPSAlienPlayerController? _tPSController;
    private TPSPlayerCamera? _tPSCamera;
    private Vector3 _lastOriginalControllerPosition;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var thing = new SceneObject("Alien hunt");
        thing.Add<PlayerControllerSwapper>();
        thing.Add<PlayerEatPizzaController>();
        thing.Add<AlienMissionUI>();
    }

    /// <summary>
    /// Takes what follows the last underscore in the state's type name, so
    /// TPSAlienPlayerState_Dizzy is told as "Dizzy"; without a living hunter it is null.
    /// </summary>
    protected override void OnCreated() => Facts.Tell("hunter", () => _tPSController.Alive()?.CurrentState.GetType().Name.Split('_')[^1]);

    protected override void OnActivated()
    {
        PlayerState_EatPizza.OnEatPizzaEnd += SwitchToHunter;
        MissionsSharedEvents.OnAlienMissionEnded += SwitchBack;
    }

    /// <summary>The hero goes along unseen, so that a component that asks where the player is gets a true answer.</summary>
    protected override void OnFrame()
    {
        if (_tPSController.Alive() is { } hunter && _originalPlayer.Alive() is { } hero) hero.Transform.Place(hunter.Transform.Position, hunter.Transform.Rotation);
    }

    private void SwitchToHunter()
    {
        // During a hunt this must do nothing, or the stored place of the hero would be overwritten
        // by one he was only dragged to.
        if (_tPSController.Alive() is not null || PlayerController.Instance is not { } hero) return;
        _originalPlayer = hero;
        _originalCamera = CameraControllerBase.Instance;
        _originalControls = Scenes.FindFirst<UIMobileControlsManager>();
        _lastOriginalControllerPosition = hero.Transform.Position;

        _tPSController = TPSAlienPlayerController.Build(hero.Get<PlayerSkinController>()!.Outfit, hero.Transform.Position, hero.Transform.Yaw);
        _tPSCamera = new SceneObject("Hunter's camera").Add(new TPSPlayerCamera { Breathes = true });
        _tPSCamera.SetFollowTransform(_tPSController.CameraFollowPoint);

        hero.TransitionToState(hero.States.InActive);
        hero.Object.Active = false;
        if (_originalCamera is { } camera) camera.Object.Active = false;
        _originalControls?.Hidden.Take(this);
    }

    private void SwitchBack()
    {
        if (_tPSController.Alive() is not { } hunter) return;
        // Has to be read before the hunter is destroyed. It is his view and not his body's
        // rotation, which only follows the view bit by bit.
        var yaw = hunter.ViewYaw;
        hunter.Object.Destroy();
        _tPSCamera.Alive()?.Object.Destroy();
        (_tPSController, _tPSCamera) = (null, null);
        _originalControls.Alive()?.Hidden.Release(this);
        // By now the hunter is gone and the controls are released, so that much is done even if
        // the hero no longer exists.
        if (_originalPlayer.Alive() is not { } hero) return;
        hero.Object.Active = true;
        hero.Motor.SetPose(_lastOriginalControllerPosition, Rotations.Yaw(yaw));
        hero.TransitionToState(hero.States.Idle);
        if (_originalCamera.Alive() is not { } camera) return;
        camera.Object.Active = true;
        camera.SetFollowTransform(hero.CameraFollowPoint);
        Engine.Rendering.Cameras.Cut();
    }
}
