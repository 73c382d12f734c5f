using Engine.Audio;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Weighs how near the police are, and sees an arrest through: the screen goes dark, and the hero stands before the
/// police station again, some coins poorer.
/// </summary>
public sealed class CopSystemArrestHandler : Component
{
    /// <summary>Metres a second at which they can only half hold him.</summary>
    private const float Fast = 18;
    private const float ShareWhileFast = 0.15f, ShareOnFoot = 0.3f;
    /// <summary>The player hasn't escaped from a police that has not found him yet; but it must not look for him forever.</summary>
    private const float LongestSearch = 15, Found = 80;
    /// <summary>Metres from which a house between them hides him.</summary>
    private const float Hideaway = 28;
    /// <summary>Metres that he must get away from where he stood, and seconds that they wait for him there: a chase never comes to a standstill.</summary>
    private const float Spot = 12, SecondsToSurround = 12;

    private static readonly Vector3 EyeLevel = new(0, 1.3f, 0);

    private readonly Widget _curtain = new() { PassesInput = true };
    private readonly Cover _overlay = new(Theme.Colour("black")) { Name = "busted overlay", Alpha = 0, Visible = false };
    private readonly Panel _ribbon = new(new(Theme.Danger) { Radius = 0, OutlineWidth = 0 }) { Name = "busted ribbon", Alpha = 0, Visible = false };
    private readonly Label _text = new(PoliceTexts.Busted, TextStyle.Huge) { Name = "busted", Align = TextAlign.Centre, Alpha = 0, Visible = false };
    private float _positiveDistance, _negativeDistance, _positiveSpeed, _negativeSpeed, _dampenSpeed;
    private uint _bailoutFee;
    /// <summary>What he has paid since he was caught; nothing while he still owes it.</summary>
    private uint? _bail = 0;
    private bool _wasFound;
    private float _searched, _stood;
    private Vector3 _stands;

    public float startFadeDuration { get; init; } = 0.5f;
    public float fadeDuration { get; init; } = 0.7f;
    public float pauseAfterFadeDuration { get; init; } = 2.6f;

    /// <summary>Where arrested people are let out again.</summary>
    public required (Vector3 Position, float Yaw) SpawnPosition { get; init; }

    /// <summary>Metres to the nearest police car; endless when there is none.</summary>
    public static float GetDistanceBetweenPlayerAndNearestCopCar()
    {
        var shortest = float.MaxValue;
        if (CopSystemEntitySpawner.Instance is not { } police || PlayerController.Instance is not { } hero) return shortest;
        foreach (var car in police.spawnedVehicles) shortest = MathF.Min(shortest, Vector3.Distance(car.Transform.Position, hero.Transform.Position));
        return shortest;
    }

    protected override void OnCreated()
    {
        _curtain.Add(_overlay);
        _curtain.Add(_ribbon.Filling(height: false).Sized(height: 150).At(Anchor.Start));
        _curtain.Add(_text.Sized(1100, 150).At(Anchor.Centre));
        GameWindow.Canvas.Overlay.Add(_curtain.Filling());
        Facts.Tell("police", static () => CopSystemStateController.Instance.CurrentState);
        Facts.Tell("heat", static () => MathF.Round(CopSystemStateController.Instance.CurrentEvasionScore, 2));
    }

    protected override void OnFirstFrame()
    {
        _bailoutFee = (uint)RemoteConfigs.GetNumber(Configs.bailout, static fee => fee is >= 0 and < 1e6);
        _dampenSpeed = Read(Configs.eva_damp_speed);
        (_negativeDistance, _negativeSpeed) = (Read(Configs.eva_neg_dist), Read(Configs.eva_neg_speed));
        (_positiveDistance, _positiveSpeed) = (Read(Configs.eva_posi_dist), Read(Configs.eva_posi_speed));

        // A nought from outside would make a chase that never ends.
        static float Read(Configs config) => (float)RemoteConfigs.GetNumber(config, static number => number is > 0 and < 1e4);
    }

    protected override void OnActivated()
    {
        CopSystemSharedEvents.OnCopChaseStateChanged += Begin;
        CopSystemSharedEvents.OnPlayerArrested += Bust;
        CopSystemSharedEvents.OnPlayerRespawned += LetGo;
        // Else he would save it by closing the game.
        SaveDataManager.Saving += TakeBail;
    }

    protected override void OnDestroyed() => _curtain.Destroy();

    protected override void OnFrame()
    {
        // Whoever leaves the window just now finds the pause menu when he is back.
        _curtain.Visible = GameWindow.Canvas.TopScreen is null;
        var police = CopSystemStateController.Instance;
        // The hero isn't caught while his hands are tied, as behind the closed door of a paint shop.
        if (police.CurrentState != CopSystemState.InChase || Cutscene.Current is not null) return;
        var time = Clock.FrameTime;
        var isOnFoot = police.CurrentChaseType == CopSystemChaseType.foot;
        var away = GetDistanceBetweenPlayerAndNearestCopCar();
        _searched += time;
        _wasFound |= away <= Found || _searched > LongestSearch;
        var getsAway = _wasFound && (away > _positiveDistance || away > Hideaway && !IsSeen());
        // Who is surrounded where they can't get at him, as on a roof, gives up in the end.
        var isHeld = !getsAway && (IsSurrounded(time) || away < _negativeDistance);
        if (isOnFoot && !isHeld) police.DampenEvasionToZero(_dampenSpeed * time);
        if (getsAway) police.AddEvasionScore(_positiveSpeed * time);
        else if (isHeld) police.AddEvasionScore(-_negativeSpeed * Hold(isOnFoot) * time);
        else police.DampenEvasionToZero(_dampenSpeed * time);
    }

    private bool IsSurrounded(float time)
    {
        var hero = PlayerController.Instance?.Transform.Position ?? default;
        if (Vector3.Distance(hero, _stands) > Spot) (_stands, _stood) = (hero, 0);
        return (_stood += time) > SecondsToSurround;
    }

    private static bool IsSeen()
    {
        if (CopSystemEntitySpawner.Instance is not { } police || PlayerController.Instance is not { } hero) return false;
        foreach (var car in police.spawnedVehicles)
            if (!PhysicsWorld.Blocked(car.Transform.Position + EyeLevel, hero.Transform.Position + EyeLevel, GameLayers.Solid)) return true;
        return false;
    }

    /// <summary>A car that stands between them is as good as caught, one that races on is not.</summary>
    private static float Hold(bool isOnFoot) =>
        isOnFoot ? ShareOnFoot : float.Lerp(1, ShareWhileFast, MathF.Min(1, (RaceCarPhysics.PlayerCar?.Body.Velocity.Length() ?? 0) / Fast));

    private void Begin(CopSystemState before, CopSystemState now)
    {
        if (before != CopSystemState.InChase && now == CopSystemState.InChase) (_wasFound, _searched, _stood) = (false, 0, 0);
    }

    private void Bust()
    {
        _bail = null;
        Run(Busted());
    }

    private IEnumerable<Wait> Busted()
    {
        var car = RaceCarPhysics.PlayerCar;
        var button = EnterExitStateButtonHandler.I;
        // He stays where he is, and doesn't read his map either.
        Holds?[] bonds =
        [
            PlayerSpawnerTemplate.IsInitialized ? PlayerSpawnerTemplate.Instance.Input?.HandsOff : null,
            car?.Held, button?.EnteringForbidden, button?.LeavingForbidden, GameHud.Busy, PausePanelHandler.KeyIsTaken,
        ];
        foreach (var bond in bonds) bond?.Take(this);
        if (car is null)
        {
            // He doesn't go on to the car that he was about to take.
            if (EnterExitPlayer.instance is { Player: var hero } walker && walker.Get<Boarding>() is { IsBusy: true }) hero.TransitionToState(hero.States.Idle);
            // On foot one sees who has got him.
            if (CopSystemEntitySpawner.Instance?.GetNearestCopEntityToPlayer() is { } cop) PlayerSpawnerTemplate.Instance.Camera?.StartFocusOnTarget(cop);
        }
        NearVehicleDetection.I?.ResetFlags();
        Mixer.Main.PlayOnce(Sounds.Handcuffs);
        Mixer.Main.PlayOnce(Sounds.CrowdOoh);
        yield return Wait.Seconds(startFadeDuration);
        _text.Scale = 1.5f;
        _text.ScaleTo(1, 0.4f);
        _text.FadeIn(fadeDuration * 0.5f);
        _ribbon.FadeIn(fadeDuration * 0.5f);
        GameHud.Hidden.Take(this);
        HudRoom.Crossed.Take(this);
        yield return Wait.Seconds(pauseAfterFadeDuration - fadeDuration);
        _overlay.FadeIn(fadeDuration);
        _ribbon.FadeOut(fadeDuration);
        yield return Wait.Seconds(fadeDuration);
        foreach (var bond in bonds) bond?.Release(this);
        GameHud.Hidden.Release(this);
        Release();
        CopSystemSharedEvents.RaiseOnPlayerRespawned();
        _text.FadeOut(fadeDuration).Then(() => HudRoom.Crossed.Release(this));
        _overlay.FadeOut(fadeDuration);
    }

    /// <summary>Out of whatever he sits in, lies in or flies through, and before the station. His own car has been towed there.</summary>
    private void Release()
    {
        if (PlayerController.Instance is not { } hero) return;
        var driven = EnterExitPlayer.instance?.inVehicle;
        EnterExitPlayer.ForceGetOutVehicle();
        NearVehicleDetection.I?.ResetFlags();
        hero.TransitionToState(hero.States.Idle);
        hero.Motor.SetPose(Room.StandingNear(SpawnPosition.Position) + Vector3.UnitY * 0.1f, Rotations.Yaw(SpawnPosition.Yaw));
        hero.Motor.Velocity = default;
        if (driven is not null && FakeCarsHandler.Instance.Find(driven) is not null)
        {
            driven.Car.Body.Stop();
            if (!FakeCarsHandler.Instance.PlaceBeside(hero.Transform, driven.Entity.id.value)) driven.GoHome!();
        }
        PlayerSpawnerTemplate.Instance.Camera?.StopFocusOnTarget();
        hero.Get<PlayerInputController>()?.PlayerCamera?.SetFollowTransform(hero.CameraFollowPoint);
        Tween.Call(0, Cameras.Cut);
    }

    private void LetGo()
    {
        TakeBail();
        SnackBar.I?.Show(new(PoliceTexts.Free, _bail is > 0 and var paid ? PoliceTexts.Bail.With(RewardTexts.Coins.Counted(paid)) : default, "police_star", 4));
    }

    private void TakeBail()
    {
        if (_bail is not null) return;
        _bail = Math.Min(_bailoutFee, EconomySystem.Coins);
        EconomySystem.RemoveCoins(_bailoutFee);
    }
}
