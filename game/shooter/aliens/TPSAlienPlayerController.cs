/*
 * Builds and runs the player's figure for the alien hunt. Build puts the parts together, and
 * TPSCharacter then starts it in Dizzy, which leads to Preparing and from there to the common Idle
 * state. The mover drives these changes, since it calls CheckSwitchState of the current state
 * after its update. The camera follows the point that DizzinessTargetLogic moves about, so the
 * dizzy state and the blows sway the view through that one object. Shooting is allowed from the
 * moment Preparing is left.
 */
using Engine.Animation;
using Engine.Physics;
using Game.Avatar;
using Game.Content;
using Game.Testing;

namespace Game.Shooter;

/// <summary>The hero as he sees himself after that pizza: dizzy at first, then with a paint gun. Chickens push him about, but nothing keeps him down.</summary>
public sealed class TPSAlienPlayerController : TPSCharacter
{
    private const float ShakeTime = 0.2f, Shake = 0.12f;

    /// <summary>
    /// A destroyed hunter reads as null here, so callers need no check of their own for that.
    /// </summary>
    public static TPSAlienPlayerController? Instance { get => field.Alive(); private set; }

    public required DizzinessTargetLogic DizzinessTarget { get; init; }
    /// <summary>
    /// Made on first use and then kept. The comparisons with CurrentState and LastState below rely
    /// on getting the same object each time.
    /// </summary>
    public TPSStateBase Dizzy => field ??= new TPSAlienPlayerState_Dizzy(this);
    public TPSStateBase Preparing => field ??= new TPSAlienPlayerState_Preparing(this);
    protected override TPSStateBase FirstState => Dizzy;

    /// <summary>Whole, with his gun, his camera and his crosshair.</summary>
    public static TPSAlienPlayerController Build(Outfit outfit, Vector3 position, float yaw)
    {
        var hunter = Scenes.Build(() =>
        {
            var figure = new SceneObject("Alien hunter") { Layer = GameLayers.Player };
            var meshRoot = new SceneObject("Mesh", figure);
            var wandering = new SceneObject("Dizzy point", figure);
            // DizzinessTargetLogic takes this place as the centre of its circle in OnCreated, so
            // it has to be set before then.
            wandering.Transform.LocalPosition = new Vector3(0, 1.5f, 0);
            var dizziness = wandering.Add<DizzinessTargetLogic>();
            var motor = figure.Add(new CapsuleMover { Radius = 0.3f, Height = 1.75f });
            // The parts are made in the order in which they need one another: the player takes the
            // motor, the gun takes the player, and the shooting takes the gun.
            var player = figure.Add(new TPSAlienPlayerController
            {
                Motor = motor, MeshRoot = meshRoot.Transform, CameraFollowPoint = wandering.Transform, DizzinessTarget = dizziness,
            });
            var skin = figure.Add(new PlayerSkinController { Outfit = outfit, Movements = Movements.Shooter });
            var gun = figure.Add(new TPSPaintGun { Player = player, PlayerSkin = skin });
            var shooting = figure.Add(new TPSShootingController { Player = player, Gun = gun, IsMyPlayer = true });
            var body = figure.Add(new TPSPlayerAnimatorController { Player = player, PlayerSkin = skin, Gun = gun, Shooting = shooting });
            var input = figure.Add(new TPSPlayerInputController { Player = player, Gun = shooting });
            figure.Add(new BehaviourExecutionManager(player, shooting, body, skin, input));
            figure.Add(new TPSCrosshairController { Player = player, Gun = shooting });
            figure.Add<TPSMobileControlesManager>();
            figure.Add(new ScriptedAim { Player = player });
            return player;
        });
        hunter.SetPose(position, yaw);
        return hunter;
    }

    /// <summary>
    /// Costs him no health, only his balance. Blows add 0.08 to the sway up to 0.2, so in quick
    /// succession they give about 0.08, 0.16 and 0.2, and the sway fades by itself.
    /// </summary>
    public void TakeDamage()
    {
        Engine.Rendering.Cameras.Shake(Shake, ShakeTime);
        DizzinessTarget.IntensifyEffect();
    }

    /// <summary>He may pull himself together sooner than the pizza would have it.</summary>
    public override void OrderedUpdate()
    {
        // Only adds to the time spent; the state itself changes later, in CheckSwitchState. Both
        // keys in one frame count as one press.
        if (CurrentState == Dizzy && (PlayerActions.PaintGun.Pressed || PlayerActions.Jump.Pressed)) ((TPSAlienPlayerState_Dizzy)Dizzy).ShakeOff();
        base.OrderedUpdate();
    }

    public override void TransitionToState(TPSStateBase state)
    {
        base.TransitionToState(state);
        // The base call has just put the state that was left into LastState. Listeners to
        // OnPlayerStateChanged are called inside it, and so still find CanShoot false.
        if (LastState == Preparing) CanShoot = true;
    }

    public override void OrderedAwake()
    {
        Instance = this;
        base.OrderedAwake();
    }
}

/// <summary>Sways on the spot and wonders what was on that pizza.</summary>
public sealed class TPSAlienPlayerState_Dizzy(TPSAlienPlayerController ctx) : TPSStateBase(ctx)
{
    private const float Duration = 10, EachPress = 1, Wide = 0.5f;

    private float _spent;

    /// <summary>
    /// Turn then ignores the look input, and OrderedUpdate still clears it, so nothing is saved up
    /// that would whirl him round afterwards.
    /// </summary>
    public override bool MayLook => false;
    public override string Movement => "Dizzy";

    public void ShakeOff() => _spent += EachPress;

    /// <summary>
    /// The state object is kept between uses, so the time has to start anew here.
    /// </summary>
    public override void EnterState() => _spent = 0;
    public override void ExitState() => ctx.DizzinessTarget.R = 0;

    public override void CheckSwitchState()
    {
        _spent += Clock.StepTime;
        // The circle shrinks evenly: 0.5 at first, 0.3 after 4 seconds, 0 after 10. Presses can
        // carry the time past the end, say from 9.5 to 10.5, and the clamp keeps the radius from
        // going below 0.
        ctx.DizzinessTarget.R = Wide * Math.Clamp(1 - _spent / Duration, 0, 1);
        if (_spent >= Duration) ctx.TransitionToState(ctx.Preparing);
    }
}

/// <summary>Finds a gun in his hand, and has a look at it.</summary>
public sealed class TPSAlienPlayerState_Preparing(TPSAlienPlayerController ctx) : TPSStateBase(ctx)
{
    private const float Duration = 3;

    private float _spent;

    public override string Movement => "InspectWeapon";
    public override bool HasGun => true;

    public override void EnterState() => _spent = 0;

    public override void CheckSwitchState()
    {
        // Nothing shortens this one; presses count only while he is dizzy.
        _spent += Clock.StepTime;
        if (_spent >= Duration) ctx.TransitionToState(ctx.States.Idle);
    }
}
