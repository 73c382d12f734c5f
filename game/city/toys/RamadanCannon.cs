/*
 * Lets the hero sit in a cannon, turn it and be shot out of it. Enter puts him in the InCar state,
 * takes the shared locks on input, HUD and pause key, and switches on the camera and the flight
 * path. While he sits there, OnFrame turns input into yaw and pitch, and Point passes them to the
 * model and the path. Each stay ends through Release, which gives back what Enter took; ClimbOut
 * then sets him on his feet, while Fire sends him into the Eject state. Whether _Player is set
 * decides if the cannon is occupied.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// The old cannon on the corniche. The hero climbs in, the player aims, and off he flies over the town; wherever
/// he comes down, <see cref="WayBack"/> sees to it that he gets home.
/// </summary>
public sealed class RamadanCannon : Component
{
    private const float Reach = 2.9f, ClimbInAgainAfter = 1, LooksOutAfter = 0.6f;
    /// <summary>
    /// Keys turn by radians a second, the mouse by radians for a movement as wide as the window.
    /// Swing is how fast the turning follows the keys.
    /// </summary>
    private const float KeySpeed = 0.75f, MouseSpeed = 2.2f, Swing = 10;
    /// <summary>Rest pose of the barrel in its model.</summary>
    private const float ModelPitch = MathF.PI / 4;
    private const float BarrelLength = 1.6f;

    /// <summary>Radians to either side of where it stands, and up from level.</summary>
    private static readonly (float Least, float Most) YawLimits = (-1.75f, 1.75f), PitchLimits = (0.3f, 1.2f);
    /// <summary>
    /// It lies on the axis that the cannon turns about, so it can be added to the position without
    /// being rotated.
    /// </summary>
    private static readonly Vector3 Pivot = new(0, 1.34f, 0);

    private readonly SoundSource _turning = new() { Clip = Sounds.Turret, Loop = true, Volume = 0.5f, Group = SoundsManager.Machines };
    private float _rests;
    private readonly CannonArc _arc;
    private readonly VirtualCamera _CannonCamera;
    private readonly ParticleEmitter _smoke, _fire;
    private ModelInstance _look = null!;
    private int _base, _barrel;
    private PlayerController? _Player;
    private Vector3 _entrance;
    private Vector2 _swing;
    private float _yaw, _pitch = 0.8f;
    private bool _wasAimed;
    /// <summary>
    /// Minus infinity lets him climb in at once, before any shot was fired.
    /// </summary>
    private double _lastEjectTime = double.NegativeInfinity, _enteredAt;

    public RamadanCannon()
    {
        _arc = new SceneObject("Flight path") { Active = false }.Add(new CannonArc());
        _CannonCamera = new SceneObject("Cannon camera") { Active = false }.Add(new VirtualCamera { Priority = 50, BlendTime = 0.9f, FieldOfView = 1.05f });
        _smoke = new SceneObject("Cannon smoke").Add(new ParticleEmitter(ParticleStyles.CannonSmoke));
        _fire = new SceneObject("Cannon fire").Add(new ParticleEmitter(ParticleStyles.Blast));
    }

    public static Signal OnPlayerEnteredRamadanCannon { get; set; } = new();
    public static Signal OnPlayerExitedRamadanCannon { get; set; } = new();
    /// <summary>He didn't climb out again.</summary>
    public static Signal OnPlayerFired { get; set; } = new();

    public bool IsOccupied => _Player is not null;
    /// <summary>He sees where he will fly. Who hits the key twice to climb in is not shot off by that.</summary>
    public bool MayFire => IsOccupied && Clock.Now >= _enteredAt + LooksOutAfter;
    /// <summary>The hero stands close enough, with nothing better to do.</summary>
    public bool CanEnter => !IsOccupied && Clock.Now - _lastEjectTime >= ClimbInAgainAfter && Visitor is not null;

    /// <summary>Stands there for a player who has not come near yet.</summary>
    public bool Beckons => !IsOccupied && !CanEnter && PlayerController.Instance is { } hero && hero.CurrentState != hero.States.Eject;

    /// <summary>
    /// Level and unturned is -Z. A pitch of 0.8 gives about (0, 0.72, -0.70), which is then turned
    /// by the yaw of the stand and that of the barrel together.
    /// </summary>
    public Vector3 Direction =>
        Vector3.Transform(new Vector3(0, MathF.Sin(_pitch), -MathF.Cos(_pitch)), Rotations.Yaw(Transform.Yaw + _yaw));
    public Vector3 Muzzle => Transform.Position + Pivot + Direction * BarrelLength;

    private PlayerController? Visitor => PlayerController.Instance is { } hero && IsOnFoot(hero) &&
        Vector3.DistanceSquared(hero.Transform.Position, Transform.Position) < Reach * Reach ? hero : null;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.All(PlaceKind.Cannon))
        {
            var cannon = Build(place.Position, place.Yaw);
            cannon.Object.Add(new RamadanCannonUIController(cannon));
        }
    }

    public static RamadanCannon Build(Vector3 position, float yaw)
    {
        var thing = new SceneObject("Cannon") { Layer = GameLayers.Prop }.At(position, yaw);
        thing.Add(new BoxCollider { Size = new(2.2f, 1.3f, 2.2f), Center = new(0, 0.65f, 0), Surface = Surface.Metal });
        return thing.Add(new RamadanCannon());
    }

    public void Enter()
    {
        if (!CanEnter || Visitor is not { } hero) return;
        (_Player, _enteredAt) = (hero, Clock.Now);
        _entrance = hero.Transform.Position;
        hero.TransitionToState(hero.States.InCar);
        // Passed as functions, so that his heading follows the barrel while he aims.
        hero.States.InCar.Hold(() => (Transform.Position + Pivot, Rotations.Yaw(Transform.Yaw + _yaw)), () => _entrance);
        hero.MeshRoot.Object.Active = false;
        hero.Get<PlayerInputController>()?.HandsOff.Take(this);
        GameHud.Busy.Take(this);
        // The pause key climbs out of the cannon, so it must not open the pause menu as well.
        PausePanelHandler.KeyIsTaken.Take(this);
        _CannonCamera.Object.Active = _arc.Object.Active = true;
        // Comes before the camera is placed, since that looks along the aim found here. Later
        // visits keep the aim of the last one.
        if (!_wasAimed) AimAtStreet(hero);
        PlaceCamera();
        Mixer.Main.PlayOnceAt(Sounds.HitMetal.Next(), Transform.Position);
        OnPlayerEnteredRamadanCannon.Invoke();
    }

    public void ClimbOut()
    {
        if (_Player is not { } hero) return;
        Release();
        // If something else has already given him another state, that one stands.
        if (hero.CurrentState == hero.States.InCar) hero.TransitionToState(hero.States.Idle);
    }

    public void Fire()
    {
        if (_Player is not { } hero) return;
        _lastEjectTime = Clock.Now;
        // Empties _Player before his state changes, so that OnFrame doesn't take the shot for
        // somebody pulling him out. OnPlayerExitedRamadanCannon is therefore invoked before
        // OnPlayerFired.
        Release();
        // Replaces the hold from Enter: his way out is now the muzzle, not the spot where he
        // climbed in.
        hero.States.InCar.Hold(() => (Muzzle, Rotations.Looking(Direction with { Y = 0 })), () => Muzzle);
        hero.EjectDirection = Direction;
        hero.TransitionToState(hero.States.Eject);
        hero.Motor.SetPose(Muzzle, Rotations.Looking(Direction with { Y = 0 }));
        hero.Get<PlayerInputController>()?.PlayerCamera?.SetFollowTransform(hero.CameraFollowPoint);
        // The cannon's own place becomes the home to which he is led back from the sea or a roof.
        WayBack.Of(hero).Watch(Transform.Position);
        _smoke.Emit(70, Muzzle, Direction * 6);
        _fire.Emit(22, Muzzle, Direction * 9);
        Mixer.Main.PlayOnce(Sounds.Cannon);
        Mixer.Main.PlayOnce(Sounds.HeroEffort.Next(), group: SoundsManager.Voice);
        Cameras.Shake(0.45f, 0.6f);
        OnPlayerFired.Invoke();
    }

    /// <param name="turn">Radians to the right and up.</param>
    public void Aim(Vector2 turn)
    {
        _yaw = Math.Clamp(_yaw - turn.X, YawLimits.Least, YawLimits.Most);
        _pitch = Math.Clamp(_pitch + turn.Y, PitchLimits.Least, PitchLimits.Most);
    }

    /// <summary>Hardly any player aims before his first flight: it ends where he can walk on.</summary>
    private void AimAtStreet(PlayerController hero)
    {
        // Set before the search, so that a search without result isn't repeated at the next visit.
        _wasAimed = true;
        var (yaw, pitch) = (_yaw, _pitch);
        // Goes outwards from the present aim, so the smallest turn that works wins. From the
        // starting pitch of 0.8 it tries 0.8, 0.68 and 0.92 on either side; these and the yaws
        // below 1.2 keep within the limits without a clamp.
        for (var aside = 0f; aside < 1.2f; aside += 0.08f)
            foreach (var side in (ReadOnlySpan<float>)[aside, -aside])
                foreach (var up in (ReadOnlySpan<float>)[0, -0.12f, 0.12f])
                {
                    (_yaw, _pitch) = (yaw + side, pitch + up);
                    if (_arc.Show(Muzzle, Direction, hero.SharedSettings) is { } landing && WayBack.LeadsHome(landing)) return;
                }
        (_yaw, _pitch) = (yaw, pitch);
    }

    protected override void OnCreated()
    {
        _look = Object.Add(new ModelRenderer("goods/launch_cannon")).Look;
        (_base, _barrel) = (_look.Model.File.FindNode("base"), _look.Model.File.FindNode("barrel"));
        Point();
    }

    protected override void OnFrame()
    {
        if (_Player is not { } hero) return;
        // He already has another state here, so only Release is called and that state is left
        // alone.
        if (hero.IsDestroyed || hero.CurrentState != hero.States.InCar)
        {
            // Another component has taken him out.
            Release();
            return;
        }
        if (GameWindow.Canvas.TopScreen is not null) return;
        var before = (_yaw, _pitch);
        Aim(Wish());
        // Compared after clamping, so pushing against a limit counts as rest. The threshold is 0.1
        // radians a second, whatever the frame rate.
        var turned = MathF.Abs(_yaw - before._yaw) + MathF.Abs(_pitch - before._pitch) > 0.1f * Clock.FrameTime;
        // A mouse that moves slowly rests in every other frame.
        _rests = turned ? 0 : _rests + Clock.FrameTime;
        if (turned && !_turning.IsPlaying) _turning.Play();
        else if (_rests > 0.15f && _turning.IsPlaying) _turning.Stop();
        Point();
    }

    protected override void OnLateFrame()
    {
        // Waits for the late frame, when OnFrame has settled the aim.
        if (IsOccupied) PlaceCamera();
    }

    /// <summary>
    /// Without this the HUD, the pause key and the hero's input would stay locked by a cannon that
    /// is switched off.
    /// </summary>
    protected override void OnDeactivated() => ClimbOut();

    private Vector2 Wish()
    {
        var keys = PlayerActions.Move.Value + PlayerActions.Look.Value;
        // Closes the same share of the gap in the same time at any frame rate: at 60 frames a
        // second about 15 percent a frame.
        _swing += (keys - _swing) * (1 - MathF.Exp(-Swing * Clock.FrameTime));
        var mouse = GameWindow.Input.Look / MathF.Max(1, GameWindow.Width) * MouseSpeed;
        // Keys give a speed and are multiplied by the frame time; the mouse gives a distance
        // already covered and is not.
        return _swing * (KeySpeed * Clock.FrameTime) + mouse with { Y = -mouse.Y };
    }

    private void Point()
    {
        var turn = Matrix4x4.CreateRotationY(_yaw);
        _look.SetNodePose(_base, turn);
        // The order matters: tilt about the barrel's own origin, lift to the pivot, then turn with
        // the base. The model's barrel already points up by 45 degrees, so only the difference is
        // applied.
        _look.SetNodePose(_barrel, Matrix4x4.CreateRotationX(_pitch - ModelPitch) * Matrix4x4.CreateTranslation(Pivot) * turn);
        if (_Player is { } hero) _arc.Show(Muzzle, Direction, hero.SharedSettings);
    }

    /// <summary>From behind and above, so that roofs do not hide where he will come down.</summary>
    private void PlaceCamera()
    {
        // Flattened, so raising the barrel doesn't move the camera; only the yaw does. The pitch
        // limit of 1.2 keeps a level part to normalize.
        var ahead = Vector3.Normalize(Direction with { Y = 0 });
        var eye = Transform.Position + Pivot - ahead * 15 + Vector3.UnitY * 12;
        _CannonCamera.Transform.Place(eye, Rotations.Looking(ahead - Vector3.UnitY * 0.3f));
    }

    private void Release()
    {
        // A second call does nothing, so the locks are released and the exit signal is invoked
        // once for each stay.
        if (_Player is not { } hero) return;
        _Player = null;
        _turning.Stop();
        _CannonCamera.Object.Active = _arc.Object.Active = false;
        GameHud.Busy.Release(this);
        PausePanelHandler.KeyIsTaken.Release(this);
        // The locks above are shared with the rest of the game and are given back even if the hero
        // is gone.
        if (!hero.IsDestroyed)
        {
            hero.MeshRoot.Object.Active = true;
            hero.Get<PlayerInputController>()?.HandsOff.Release(this);
        }
        OnPlayerExitedRamadanCannon.Invoke();
    }

    private static bool IsOnFoot(PlayerController hero) => EnterExitPlayer.instance?.inVehicle is null && hero.IsAtEase;
}
