/*
 * Watches the hero's energy in each frame and turns the lack of it into slowness, a swaying camera
 * and lost balance. OnFrame switches the dizzy state, lets a stagger run out and moves _strength
 * towards its target, which Show then puts on camera and body. A jump while dizzy starts a stagger
 * through LoseBalance. OnDeactivated undoes it all.
 */
using Game.Avatar;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>
/// A hero without strength staggers: he is slow, the world closes in and sways, and a jump costs him his balance.
/// All of it is worked out anew from his energy in each frame, and taken back when this goes.
/// </summary>
public sealed class DizzinessController : Component
{
    private const float Sway = 0.32f, SwaySpeed = 1.7f;
    private const float ComesIn = 1.2f, SlowPace = 0.5f, BalanceTime = 1.5f;

    /// <summary>
    /// A key of its own, so that the full stop of a stagger can end while the slowness held under
    /// this goes on.
    /// </summary>
    private readonly object _staggering = new();
    private Vector3 _steadyPoint;
    private float _strength;
    private float _staggers;

    public required PlayerController Player { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }
    public required PlayerInputController Input { get; init; }

    public bool isDizzy { get; private set; }

    protected override void OnCreated() => _steadyPoint = Player.CameraFollowPoint.LocalPosition;

    protected override void OnActivated() => PlayerController.OnPlayerJump += LoseBalance;

    protected override void OnDeactivated()
    {
        (_strength, _staggers) = (0, 0);
        if (isDizzy) SetDizzy(false);
        EndStagger();
        Show();
    }

    protected override void OnFrame()
    {
        var isWeak = EnergyBarSystem.CurrentEnergy <= 0;
        if (isWeak != isDizzy) SetDizzy(isWeak);
        if (_staggers > 0 && (_staggers -= Clock.FrameTime) <= 0) EndStagger();
        // In a car the view steadies, though he stays dizzy and slowed. _strength needs 1.2
        // seconds for the whole way, so after 0.6 it is 0.5.
        var target = isDizzy && Player.CurrentState != Player.States.InCar ? 1 : 0;
        if (_strength == 0 && target == 0) return;
        _strength = Math.Clamp(_strength + (target > 0 ? 1 : -1) * Clock.FrameTime / ComesIn, 0, 1);
        Show();
    }

    private void SetDizzy(bool dizzy)
    {
        isDizzy = dizzy;
        if (dizzy) GameModifiers.Slow(this, SlowPace);
        else GameModifiers.EndSlow(this);
        EnterExitStateButtonHandler.I?.SetEnergyState(dizzy ? 0 : 1);
    }

    private void LoseBalance()
    {
        // A jump during a stagger doesn't prolong it.
        if (!isDizzy || _staggers > 0) return;
        _staggers = BalanceTime;
        GameModifiers.Slow(_staggering, 0);
        GameModifiers.JumpForbidden.Take(this);
    }

    private void EndStagger()
    {
        GameModifiers.EndSlow(_staggering);
        GameModifiers.JumpForbidden.Release(this);
    }

    private void Show()
    {
        var share = Eases.InOutSine(_strength);
        var (sin, cos) = MathF.SinCos(Clock.Phase * SwaySpeed);
        // Counted from the remembered point, not the current one, or the offsets would add up
        // frame by frame.
        Player.CameraFollowPoint.LocalPosition = _steadyPoint + new Vector3(cos, sin * 0.6f, 0) * (Sway * share);
        if (Input.PlayerCamera.Alive() is ThirdPersonCameraFollow camera) camera.Dizziness = share;
        if (PlayerSkin.CurrentSkin.Alive() is { } body) body.SetLayerWeight(body.Layer("Dizzy"), share);
    }
}
