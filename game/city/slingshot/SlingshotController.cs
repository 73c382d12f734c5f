/*
 * Turns the time that the button is held into power, and the power into the speed of a rock.
 * OnFrame notes the press, lets Pull gather power and bring the player into his pulling state, and
 * shoots on release if he is still in it. Every way out, shot or not, goes through LetGo, which
 * resets power, target, sound and sight together. The sight reads Charge and the aim from here
 * each frame, and drops the chosen target when the player looks around himself.
 */
using Engine.Audio;
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// The hero's slingshot: held, it is drawn ever further and the view closes in; let go, it shoots where the player looks.
/// For those who aim with a thumb it looks for a target by itself.
/// </summary>
public sealed class SlingshotController : Component
{
    private const float m_FullPowerThreshold = 0.9f, m_RequiredMinimumHoldDuration = 0.2f;
    private const float SlowestRock = 24, FastestRock = 52, FurthestAim = 60, TargetRange = 35;

    private readonly SoundSource m_SlingshotPullSoundSource = new() { Clip = Sounds.SlingshotPull };
    private SlingshotSight _sight = null!;
    private bool _IsButtonDown;
    /// <summary>
    /// Seconds that the button has been held, at most 0.9. After 0.45 s Charge is 0.5, and the rock
    /// leaves at 24 + 28 * 0.5 = 38 metres a second.
    /// </summary>
    private float _CurrentPower;
    /// <summary>
    /// May be destroyed while he aims; TargetPoint then gives null and AimPoint falls back to the
    /// middle of the picture.
    /// </summary>
    private Collider? m_CurrentTarget;

    public static Signal OnSlingshotPulled { get; set; } = new();
    public static Signal OnSlingshotReleased { get; set; } = new();

    public required PlayerController Player { get; init; }
    public required PlayerInputController Input { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Charge => _CurrentPower / m_FullPowerThreshold;
    public bool IsPulling => Player.CurrentState == Player.States.PullingSlingshot;

    /// <summary>What it will hit.</summary>
    public Vector3 AimPoint => TargetPoint ?? PointAhead(_sight.Transform);
    /// <summary>The middle of the target that it has chosen.</summary>
    public Vector3? TargetPoint => m_CurrentTarget.Alive()?.Bounds.Centre;

    /// <summary>What lies in the middle of a camera's picture.</summary>
    public Vector3 PointAhead(Transform camera)
    {
        const float beyondHim = 0.6f;
        var (eye, ahead) = (camera.Position, camera.Forward);
        // Not what stands between his back and the camera.
        var from = eye + ahead * (Vector3.Dot(Player.CameraFollowPoint.Position - eye, ahead) + beyondHim);
        return LineOfFire.Raycast(from, ahead, FurthestAim, out var hit, GameLayers.AllButPlayer) ? hit.Point : from + ahead * FurthestAim;
    }

    /// <summary>He wants to aim by himself.</summary>
    public void ForgetTarget() => m_CurrentTarget = null;

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Slingshots").Add(new Armoury());

    public static SlingshotController Arm(PlayerInputController hero) =>
        hero.Object.Add(new SlingshotController { Player = hero.Player, Input = hero });

    protected override void OnCreated()
    {
        // An object of its own, not a child of the hero, so OnDestroyed has to remove it.
        _sight = new SceneObject("Slingshot sight") { Active = false }.Add(new SlingshotSight { Slingshot = this });
        Object.Add(new SlingshotVisualizer { Slingshot = this });
    }

    protected override void OnFrame()
    {
        var mayShoot = Input.CanControl && EnterExitPlayer.instance?.inVehicle is null && !EnergyMenu.IsNeeded;
        // CanJump is asked only at the press; what must hold during the whole pull is in mayShoot.
        if (mayShoot && PlayerActions.Slingshot.Pressed && Player.CanJump())
        {
            _IsButtonDown = true;
            Events.Design.Slingshot.HasFirstTappedShootButton();
        }
        if (_IsButtonDown && !PlayerActions.Slingshot.Held)
        {
            // A tap shorter than 0.2 seconds never got as far as pulling, so it ends without a
            // shot. The shot comes before LetGo, which wipes the power and target it needs.
            if (mayShoot && IsPulling) ReleaseProjectile();
            LetGo();
        }
        else if (_IsButtonDown && !mayShoot) LetGo();
        if (_IsButtonDown) Pull();
    }

    protected override void OnDeactivated() => LetGo();
    protected override void OnDestroyed() => _sight.Object.Destroy();

    private void Pull()
    {
        _CurrentPower = MathF.Min(_CurrentPower + Clock.FrameTime, m_FullPowerThreshold);
        if (_CurrentPower < m_RequiredMinimumHoldDuration) return;
        if (!IsPulling)
        {
            // Power is handed to the player only once a pull has begun, and LetGo sets it back to
            // 0. More than 0 here thus means that he was pulling and has left that state.
            if (Player.SlingshotCurrentPower > 0)
            {
                // Something knocked it out of his hands.
                LetGo();
                return;
            }
            Player.SlingshotCurrentPower = _CurrentPower;
            // Chosen before the sight is switched on, by the view he had until now. With other
            // devices he aims by himself.
            if (GameWindow.Input.LastDevice is Device.Touch or Device.Gamepad) m_CurrentTarget = SlingshotTargetSelector.FindTarget(Player.Transform, Cameras.View, TargetRange);
            // Must come before AimPoint is read: without a target that looks along the sight,
            // which takes its place on activation.
            _sight.Object.Active = true;
            Player.SlingshotShoot(AimPoint);
            // The player may not have entered the state, so the result is checked before any sound
            // or signal.
            if (!IsPulling)
            {
                LetGo();
                return;
            }
            m_SlingshotPullSoundSource.Play();
            OnSlingshotPulled.Invoke();
        }
        Player.SlingshotCurrentPower = _CurrentPower;
        // Renewed each frame, as both the target and the view may move during the pull.
        Player.SlingshotTargetDirection = Vector3.Normalize(AimPoint - Player.CameraFollowPoint.Position);
    }

    private void ReleaseProjectile()
    {
        var from = Player.CameraFollowPoint.Position + Player.Transform.Forward * 0.7f;
        SlingshotProjectile.Shoot(from, AimPoint, SlowestRock + (FastestRock - SlowestRock) * Charge).Target = m_CurrentTarget;
        Mixer.Main.PlayOnce(Sounds.SlingshotRelease);
        Cameras.Shake(0.03f, 0.16f);
        Events.Design.Slingshot.HasFirstShot();
        OnSlingshotReleased.Invoke();
    }

    private void LetGo()
    {
        (_IsButtonDown, _CurrentPower, Player.SlingshotCurrentPower) = (false, 0, 0);
        m_CurrentTarget = null;
        m_SlingshotPullSoundSource.Stop();
        // When the scene is torn down, the sight may be gone before the hero.
        if (!_sight.IsDestroyed) _sight.Object.Active = false;
    }

    /// <summary>Hands one to each hero that comes into the city.</summary>
    private sealed class Armoury : Component
    {
        protected override void OnActivated() => PlayerSpawnerTemplate.OnSetPlayerInputController += Hand;
        protected override void OnDeactivated() => PlayerSpawnerTemplate.OnSetPlayerInputController -= Hand;
        private static void Hand(PlayerInputController hero) => Arm(hero);
    }
}
