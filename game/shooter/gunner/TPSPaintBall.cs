using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;

namespace Game.Shooter;

/// <param name="Direction">In which the ball flew.</param>
public readonly record struct PaintHit(float Damage, TPSCharacter Shooter, Vector3 Point, Vector3 Direction, string Colour);

/// <summary>What can be hit by paint.</summary>
public interface IPaintTarget
{
    void TakeDamage(in PaintHit hit);
}

/// <summary>A ball of paint that flies slowly, and straight, or nobody could aim with it. Whatever it meets, it leaves its colour there.</summary>
public sealed class TPSPaintBall : Component
{
    private const float Radius = 0.14f, LongestFlight = 5, HeardTo = 25;

    private static readonly string[] PaintColors = ["ui_danger", "ui_gold", "ui_gem", "bougainvillea", "ui_primary", "turquoise"];
    private static readonly Template[] Templates = [.. PaintColors.Select(static colour => new Template(() => Build(colour)))];

    private readonly string _colour;
    private readonly ParticleStyle _splash;
    private TPSCharacter _shooter = null!;
    private Vector3 _velocity;
    private float _damage, _flown;

    private TPSPaintBall(string colour) => (_colour, _splash) = (colour, ParticleStyles.PaintSplashes[colour]);

    public static void Shoot(TPSCharacter shooter, Vector3 from, Vector3 velocity, float damage)
    {
        var ball = PoolManager.Create<TPSPaintBall>(Templates.GetRandomItem(), from, Quaternion.Identity)!;
        (ball._shooter, ball._velocity, ball._damage, ball._flown) = (shooter, velocity, damage, 0);
    }

    /// <summary>He cannot hit himself, however close to a wall he stands.</summary>
    internal static Looking Targets(TPSCharacter shooter) => new(GameLayers.AllButPlayer | LayerMask.Of(GameLayers.Player), Ignore: shooter.Motor.Body);

    protected override void OnStep()
    {
        var time = Clock.StepTime;
        _flown += time;
        var length = _velocity.Length() * time;
        var direction = Vector3.Normalize(_velocity);
        if (LineOfFire.SphereCast(Transform.Position, Radius, direction, length, out var hit, Targets(_shooter))) Burst(hit, direction);
        else if (_flown > LongestFlight) PoolManager.RemoveFromPool(this);
        else Transform.Position += direction * length;
    }

    private static SceneObject Build(string colour)
    {
        var ball = new SceneObject("Paint ball") { Layer = GameLayers.Projectile };
        ball.Transform.Interpolated = true;
        ball.Add(new ModelRenderer("goods/paintball")).Look.Paint = Colours.Linear(colour);
        ball.Add(new TPSPaintBall(colour));
        return ball;
    }

    private void Burst(in Hit hit, Vector3 direction)
    {
        var target = hit.Object.GetInParents<IPaintTarget>();
        target?.TakeDamage(new(_damage, _shooter, hit.Point, direction, _colour));
        Mixer.Main.PlayOnceAt(Sounds.PaintSplat.Next(), hit.Point, 0.7f, 0.9f + Chance.Looks.NextSingle() * 0.25f, minDistance: 4, maxDistance: HeardTo);
        DebrisClouds.Instance?.Burst(_splash, target is null ? 8 : 14, hit.Point + hit.Normal * 0.1f, hit.Normal * 2.5f);
        // On something slim a large stain would hang in the air.
        if (target is null && hit.Rigidbody is null) PaintStains.Instance.Add(hit.Point, hit.Normal, _colour, hit.Object.Layer == GameLayers.World ? 0.35f + Chance.Rules.NextSingle() * 0.3f : 0.15f);
        PoolManager.RemoveFromPool(this);
    }
}

/// <summary>What paint leaves on walls and ground: in town it dries off after a while, in the paintball yard a whole match can be read from it.</summary>
public sealed class PaintStains : SceneSingleton<PaintStains>
{
    private Decals _stains = null!;

    public void Add(Vector3 point, Vector3 normal, string colour, float size) =>
        _stains.Add(Sprite.Splat, point, normal, size, new(Colours.Srgb(colour), 0.92f));

    protected override void OnCreated()
    {
        base.OnCreated();
        _stains = Object.Add(TPSMinigameManager.Instance is null ? new Decals(150) { Life = 40 } : new Decals(1600));
    }
}
