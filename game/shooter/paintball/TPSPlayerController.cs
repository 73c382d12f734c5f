/*
 * Keeps one player's health, kills, deaths and paint, for the player and bots alike. Build
 * assembles the figure, and the match opens and closes the fight through OnMatchStart and
 * OnMatchEnd. A hit comes in through TakeDamage; when health is used up, Die lets the body fall
 * limp and sets a delay, after which Respawn undoes it. CanShoot is shared by all of these: it
 * allows shooting and also decides whether a hit counts. Static signals carry the news to the
 * display.
 */
using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Testing;

namespace Game.Shooter;

/// <summary>What a hit is worth.</summary>
public enum TPSBodyPartsScores { HEAD = 99, TORSO = 50, LEGS = 25 }

/// <summary>One of those in a paintball match, the player and bots alike. Who has had enough paint lies down for a while, and comes back where he began.</summary>
public sealed class TPSPlayerController : TPSCharacter, IPaintTarget
{
    /// <summary>
    /// HeadFrom and LegsBelow are heights measured from the middle of the capsule, not from the
    /// ground. EachStain is the share by which one hit moves the tint towards the paint.
    /// </summary>
    private const float HeadFrom = 0.2f, LegsBelow = -0.2f, FallSpeed = 4.5f, EachStain = 0.06f, PlayersHealth = 100;

    private LimpFigure? _limp;
    private PaintedBody? _paint;
    /// <summary>
    /// The blow is kept from the last hit for Die to throw the body with. The stain starts at One,
    /// the unpainted state to which Respawn returns.
    /// </summary>
    private Vector3 _blow, _stained = Vector3.One;

    /// <summary>The player himself is out, or back.</summary>
    public static Signal OnPlayerDied { get; set; } = new();
    public static Signal OnPlayerRespawned { get; set; } = new();
    /// <summary>The player's own count: hits that put an opponent out, and how often he was.</summary>
    public static Signal<int, int> OnKDCounter { get; set; } = new();
    /// <summary>
    /// Sent for each hit that counts, after health is lowered but before a kill is entered, so
    /// listeners still see the old Kills.
    /// </summary>
    public static Signal<TPSPlayerController, PaintHit> OnDamageTaken { get; set; } = new();
    /// <summary>Who did it, and to whom.</summary>
    public static Signal<TPSPlayerController, TPSPlayerController> OnKill { get; set; } = new();

    public required StringLocalized PlayerName { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }
    public bool IsMyPlayer { get; init; }
    public float MaxHealth { get; init; } = PlayersHealth;
    public Vector3 SpawnPoint { get; init; }

    public float CurrentHealth { get; private set; }
    public int Kills { get; private set; }
    public int Deaths { get; private set; }
    public bool Dead => CurrentState == States_Dead;
    public Vector3 Chest => Transform.Position + Vector3.UnitY * 1.15f;

    protected override TPSStateBase FirstState => Preparing;
    private TPSStateBase Preparing => field ??= new TPSPlayerState_Preparing(this);
    /// <summary>
    /// Made once and kept, because Dead compares by reference: a new state at each call would never
    /// equal the current one.
    /// </summary>
    private TPSStateBase States_Dead => field ??= new TPSPlayerState_Dead(this);

    /// <summary>
    /// Bots get the same body, gun and shooting, but no input, crosshair or touch controls; the
    /// match adds their brain after this returns. Motor, skin and gun are made before the
    /// components that are handed them.
    /// </summary>
    public static TPSPlayerController Build(StringLocalized name, Outfit outfit, string gunColour, Vector3 start, bool isMyPlayer) => Scenes.Build(() =>
    {
        var figure = new SceneObject(name.ToString() ?? "Player") { Layer = isMyPlayer ? GameLayers.Player : GameLayers.Character };
        var meshRoot = new SceneObject("Mesh", figure);
        var cameraPoint = new SceneObject("Camera point", figure);
        cameraPoint.Transform.LocalPosition = new Vector3(0, 1.5f, 0);
        var motor = figure.Add(new CapsuleMover { Radius = 0.3f, Height = 1.75f });
        var skin = new PlayerSkinController { Outfit = outfit, Movements = Movements.Shooter };
        var player = figure.Add(new TPSPlayerController
        {
            Motor = motor, MeshRoot = meshRoot.Transform, CameraFollowPoint = cameraPoint.Transform, PlayerSkin = skin, PlayerName = name, SpawnPoint = start, IsMyPlayer = isMyPlayer,
            MaxHealth = isMyPlayer ? PlayersHealth : PaintballRules.BotsHealth,
        });
        figure.Add(skin);
        var gun = figure.Add(new TPSPaintGun { Player = player, PlayerSkin = skin, Colour = gunColour });
        var shooting = figure.Add(new TPSShootingController { Player = player, Gun = gun, IsMyPlayer = isMyPlayer });
        var body = figure.Add(new TPSPlayerAnimatorController { Player = player, PlayerSkin = skin, Gun = gun, Shooting = shooting });
        if (isMyPlayer)
        {
            var input = figure.Add(new TPSPlayerInputController { Player = player, Gun = shooting });
            figure.Add(new BehaviourExecutionManager(player, shooting, body, skin, input));
            figure.Add(new TPSCrosshairController { Player = player, Gun = shooting });
            figure.Add<TPSMobileControlesManager>();
            figure.Add(new ScriptedAim { Player = player });
        }
        else figure.Add(new BehaviourExecutionManager(player, shooting, body, skin));
        return player;
    });

    /// <summary>
    /// A hit counts only from another player, during the fight, and while the victim himself may
    /// shoot, so nobody is hit while lying down. If there is no match, the phase is null, which
    /// differs from Fighting, and the hit is dropped as well.
    /// </summary>
    public void TakeDamage(in PaintHit hit)
    {
        // Paint that lands before or after the match is only paint.
        if (!CanShoot || hit.Shooter is not TPSPlayerController shooter || shooter == this || TPSMinigameManager.Instance?.CurrentPhase != TPSMatchPhases.Fighting) return;
        CurrentHealth -= hit.Damage;
        // Each hit covers 6 per cent of what is still clean, so the tint nears the paint colour
        // without reaching it: after ten hits 0.94 to the tenth, about 54 per cent, of the start
        // is left.
        Stain(Vector3.Lerp(_stained, Colours.Linear(hit.Colour) * 1.8f, EachStain));
        if (PlayerSkin.CurrentSkin is { } body) (_paint ??= Object.Add(new PaintedBody { Body = body })).Add(hit.Point, hit.Direction, hit.Colour);
        OnDamageTaken.Invoke(this, hit);
        var isOut = CurrentHealth <= 0;
        shooter.ReportHit(isOut);
        if (!isOut) return;
        // Has to be set before Die, which reads it.
        _blow = hit.Direction;
        Die();
        // Raised before the two signals below, so that both report the new count.
        shooter.Kills++;
        if (shooter.IsMyPlayer) OnKDCounter.Invoke(shooter.Kills, shooter.Deaths);
        OnKill.Invoke(shooter, this);
    }

    /// <summary>
    /// With the capsule's middle at 0.9, a point at 1.2 lies 0.3 above and is HEAD, one at 0.6 lies
    /// 0.3 below and is LEGS. Exactly 0.2 above or below is still TORSO.
    /// </summary>
    public TPSBodyPartsScores PartAt(Vector3 point)
    {
        var height = point.Y - Motor.Capsule.Bounds.Centre.Y;
        return height > HeadFrom ? TPSBodyPartsScores.HEAD : height < LegsBelow ? TPSBodyPartsScores.LEGS : TPSBodyPartsScores.TORSO;
    }

    public void OnMatchStart()
    {
        CanShoot = true;
        TransitionToState(States.Idle);
    }

    /// <summary>All stay where and as they are.</summary>
    public void OnMatchEnd()
    {
        StopRoutines();
        LowerGun();
        // The dead keep their state and stay down. The others go back to waiting, where they may
        // still look round.
        if (!Dead) TransitionToState(Preparing);
    }

    public override void OrderedAwake()
    {
        base.OrderedAwake();
        // MaxHealth is set by the object initializer, after the constructor has run, so health
        // cannot be filled any earlier than in a later call such as this.
        CurrentHealth = MaxHealth;
    }

    /// <summary>He lies where he fell, and the camera that follows him shows it.</summary>
    public override void OrderedUpdate()
    {
        base.OrderedUpdate();
        // The figure is drawn along with the limp body, and with it the camera point, which is its
        // child. The height stays that of the spawn point, so that the figure does not rise and
        // sink with the body.
        if (_limp is { IsLimp: true } limp) Transform.Position = limp.Ragdoll.Middle with { Y = SpawnPoint.Y };
    }

    /// <summary>The more paint is on him, the fewer hits he has left.</summary>
    private void Stain(Vector3 tint)
    {
        // Kept even if there is no skin to colour, since the next hit mixes from this value.
        _stained = tint;
        if (PlayerSkin.CurrentSkin?.Get<ModelRenderer>() is { } skin) skin.Look.Tint = tint;
    }

    private void Die()
    {
        // The last hit may have gone below zero, so health is put back to an even 0.
        CurrentHealth = 0;
        LowerGun();
        TransitionToState(States_Dead);
        // The upright capsule is switched off while the limp body takes over; Respawn has to
        // switch both on again.
        Motor.Enabled = Motor.Capsule.Enabled = false;
        if (PlayerSkin.CurrentSkin is { } body)
        {
            // The limp figure is added at the first fall and found again at later ones.
            _limp = body.Get<LimpFigure>() ?? body.Object.Add(new LimpFigure { LimbLayer = GameLayers.Ragdoll });
            _limp.Fall(_blow * FallSpeed + Vector3.UnitY * 2);
        }
        Deaths++;
        if (IsMyPlayer)
        {
            OnKDCounter.Invoke(Kills, Deaths);
            OnPlayerDied.Invoke();
        }
        After(PaintballRules.RespawnTime, Respawn);
    }

    private void Respawn()
    {
        // The body gets up before the pose is set, because OrderedUpdate pulls the figure to it as
        // long as it is limp. Clearing the local pose puts the body back in its place on the
        // figure.
        if (_limp is { IsLimp: true } limp)
        {
            limp.GetUp(0);
            limp.Transform.LocalPosition = Vector3.Zero;
            limp.Transform.LocalRotation = Quaternion.Identity;
        }
        Motor.Enabled = Motor.Capsule.Enabled = true;
        var way = -SpawnPoint;
        SetPose(SpawnPoint, Rotations.YawOf(way));
        CurrentHealth = MaxHealth;
        Stain(Vector3.One);
        _paint?.Wash();
        CanShoot = true;
        TransitionToState(States.Idle);
        if (IsMyPlayer) OnPlayerRespawned.Invoke();
    }

    /// <summary>
    /// Shared by death and the end of the match. With CanShoot off, TakeDamage turns hits away too,
    /// until OnMatchStart or Respawn sets it again.
    /// </summary>
    private void LowerGun()
    {
        SetShootingAction(false);
        CanShoot = false;
        PerformMoveVector(Vector3.Zero);
    }
}

/// <summary>Waits for the start, and may look round.</summary>
public sealed class TPSPlayerState_Preparing(TPSCharacter ctx) : TPSStateBase(ctx);

/// <summary>
/// Sets the velocity to zero whatever it was, so that he does not walk on while he is down; only
/// the limp body moves him.
/// </summary>
public sealed class TPSPlayerState_Dead(TPSCharacter ctx) : TPSStateBase(ctx)
{
    public override bool MayLook => false;
    public override string Movement => "Fall";
    public override bool IsSeenFromAbove => true;
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
}
