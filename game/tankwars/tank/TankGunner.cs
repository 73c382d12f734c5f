/*
 * Puts the player at a tank's gun while this component's object is active. Build assembles that
 * object switched off, with the camera and the shell-path predictor on objects beneath it.
 * Activation adds the sight, the buttons and the hint to the screen, and deactivation takes them
 * off. Each frame OnFrame first refreshes these widgets from the gun's state, then turns the
 * player's input into a change of camera or a shot.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Testing;

namespace Game.TankWars;

/// <summary>The player at the gun: his view, his sight, and his finger on the trigger. On while he sits in the tank.</summary>
public sealed class TankGunner : Component
{
    private readonly GunSight _sight = new();
    private readonly HoldButton _fireButton = new("target", PlayerActions.TankGun, 104);
    private readonly ScreenControls _controls = [];
    /// <summary>
    /// Outlives deactivation, so a gunner who has fired once isn't shown the hint again when he
    /// comes back.
    /// </summary>
    private bool _hasFired;
    private readonly Row _hint = new(10) { new KeyHint(PlayerActions.TankGun, 40), new Label(HintTexts.Fire, TextStyle.Hud) };

    public required TankHeadController Head { get; init; }
    /// <summary>A scene that needs his attention elsewhere takes the gun away from him.</summary>
    public Holds HoldsFire { get; } = new();

    public TankCamera Camera { get; private set; } = null!;

    /// <summary>The player, while he sits there.</summary>
    public static TankGunner? Current { get => field.Alive(); private set; }

    /// <summary>For one tank; inactive until a gunner takes his place.</summary>
    public static TankGunner Build(TankHeadController head)
    {
        var place = new SceneObject("Tank gunner") { Active = false };
        var gunner = place.Add(new TankGunner { Head = head });
        gunner.Camera = new SceneObject("Tank camera", place).Add(new TankCamera { Head = head });
        gunner.Camera.Object.Add(new ScriptedGunner { Camera = gunner.Camera });
        new SceneObject("Shell's way", place).Add(new TrajectoryPredictor { Gun = head.Gun });
        return gunner;
    }

    protected override void OnCreated()
    {
        _controls.Add(_fireButton.At(Anchor.BottomEnd, -284, -146));
        _controls.Add(new HoldButton("camera", PlayerActions.CarCamera, 72).At(Anchor.BottomEnd, -60, -176));
        _sight.At(Anchor.Centre);
    }

    protected override void OnActivated()
    {
        Current = this;
        GameWindow.Canvas.Hud.Add(_controls);
        GameWindow.Canvas.Hud.Add(_sight);
        GameHud.Instance?[HudPlace.Prompt].Add(_hint);
    }

    protected override void OnDeactivated()
    {
        Current = null;
        _controls.Remove();
        _sight.Remove();
        _hint.Remove();
    }

    protected override void OnFrame()
    {
        var mayPlay = GameHud.IsInFront;
        _sight.Visible = _controls.Visible = mayPlay && !HoldsFire.Any;
        // The camera gives the height as a share of half the canvas, and minus is up: 0.2 on a
        // canvas 1000 high shifts the sight by -100.
        _sight.Shift = new(0, -Camera.SightAboveMiddle * GameWindow.Canvas.Size.Y / 2);
        _sight.Loaded = _fireButton.Ready = Head.Gun.Loaded;
        _hint.Visible = _sight.Visible && !_hasFired && !GameWindow.Input.WantsScreenControls;
        // Must come after the lines above, or the widgets would stay visible when something else
        // covers the HUD.
        if (!mayPlay) return;
        if (PlayerActions.CarCamera.Pressed) Camera.ChangeCamera();
        // FireProjectile shoots as it answers, so it has to be the last test. It returns false
        // while loading; holding the button therefore fires again as soon as the gun is ready, and
        // the flash follows only a real shot.
        if (!PlayerActions.TankGun.Held || HoldsFire.Any || !Head.Gun.FireProjectile()) return;
        _hasFired = true;
        OverlayFlashScreen.Instance.FadeInAndOut(0.12f, 0.03f, 0.12f);
    }
}
