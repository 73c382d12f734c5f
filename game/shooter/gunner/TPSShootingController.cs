using Engine.Audio;
using Engine.Physics;
using Game.Avatar;
using Game.Content;

namespace Game.Shooter;

/// <summary>The paint gun: shoots while the trigger is held, and must be refilled.</summary>
public sealed class TPSShootingController : OrderableComponent
{
    private const float HeardTo = 30;

    private float _untilShot, _reloaded;

    /// <summary>After each shot of the player himself.</summary>
    public static Signal OnFire { get; set; } = new();

    public required TPSCharacter Player { get; init; }
    public required TPSPaintGun Gun { get; init; }
    /// <summary>He hears his own gun beside him, and the display shows what he does.</summary>
    public bool IsMyPlayer { get; init; }

    public float projectileSpeed { get; init; } = 20;
    /// <summary>Seconds between shots.</summary>
    public float fireRate { get; init; } = 0.2f;
    public float ReloadingTime { get; init; } = 1.4f;
    public int MaxAmmo { get; init; } = 12;
    /// <summary>Of each ball: twenty put the player out.</summary>
    public float Damage { get; init; } = 5;

    public int CurrentAmmo { get; private set; }
    public bool ShootButtonDown { get; private set; }
    public bool Reloading { get; private set; }
    /// <summary>0 to 1 while he refills.</summary>
    public float ReloadProgress => Reloading ? Math.Clamp(_reloaded / ReloadingTime, 0, 1) : 1;

    public event Action? Reloads;

    public void OnReloadButton()
    {
        if (!Reloading && CurrentAmmo < MaxAmmo && Player.CanShoot) Reload();
    }

    public override void OrderedAwake() => CurrentAmmo = MaxAmmo;
    public override void OrderedOnEnable() => Player.OnShootAction += SetShootingAction;

    public override void OrderedOnDisable()
    {
        Player.OnShootAction -= SetShootingAction;
        (ShootButtonDown, Reloading) = (false, false);
    }

    public override void OrderedUpdate()
    {
        // Below 0 by as much as this frame is late: the next shot comes so much earlier.
        _untilShot = _untilShot > 0 ? _untilShot - Clock.FrameTime : 0;
        if (Reloading)
        {
            _reloaded += Clock.FrameTime;
            if (_reloaded < ReloadingTime) return;
            (Reloading, CurrentAmmo) = (false, MaxAmmo);
        }
        if (ShootButtonDown && _untilShot <= 0) Fire();
    }

    private void SetShootingAction(bool isShooting) => ShootButtonDown = isShooting;

    private void Fire()
    {
        if (CurrentAmmo <= 0)
        {
            Reload();
            return;
        }
        _untilShot += fireRate;
        CurrentAmmo--;
        var (from, direction) = Line();
        TPSPaintBall.Shoot(Player, from, direction * projectileSpeed, Damage);
        Gun.Recoil();
        Play(Sounds.PaintShot.Next(), 0.95f + Chance.Looks.NextSingle() * 0.1f);
        if (IsMyPlayer) OnFire.Invoke();
    }

    /// <summary>From the muzzle to where he aims.</summary>
    private (Vector3 From, Vector3 Direction) Line()
    {
        var (breast, muzzle) = (Player.CameraFollowPoint.Position, Gun.Muzzle);
        var barrel = muzzle - breast;
        // An opponent who stands closer than the barrel is long must not be safe there.
        if (PhysicsWorld.Raycast(breast, Vector3.Normalize(barrel), barrel.Length() + 0.15f, out _, TPSPaintBall.Targets(Player))) return (breast, Player.ViewDirection);
        var way = Player.AimPoint - muzzle;
        return (muzzle, way.Length() > 0.4f && Vector3.Dot(way, Player.ViewDirection) > 0 ? Vector3.Normalize(way) : Player.ViewDirection);
    }

    private void Reload()
    {
        (Reloading, _reloaded) = (true, 0);
        Play(Sounds.PaintReload);
        Reloads?.Invoke();
    }

    private void Play(Clip clip, float pitch = 1) => Mixer.Main.PlayOnceAt(clip, Gun.Muzzle, IsMyPlayer ? 0.8f : 0.5f, pitch, minDistance: 4, maxDistance: HeardTo);
}
