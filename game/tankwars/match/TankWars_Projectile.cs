using Engine.Physics;

namespace Game.TankWars;

/// <summary>A shell in a match: it hurts enemies the more, the nearer it hits. Those of the player's side bend a little towards them.</summary>
public sealed class TankWars_Projectile : TankShell
{
    private const float Reach = 2.7f;

    private readonly List<Collider> _found = [];
    private bool _hasTurned;

    protected override float ExplosionRange => 3.6f;

    private TankCrewman? Attacker => Gun?.Get<TankCrewman>();

    protected override void OnActivated() => _hasTurned = false;

    protected override void Steer()
    {
        if (_hasTurned || Attacker is not { IsEnemy: false } attacker) return;
        PhysicsWorld.OverlapSphere(Transform.Position, Reach, _found, LayerMask.Of(Foundation.GameLayers.Vehicle));
        foreach (var collider in _found)
        {
            if (collider.Object.GetInParents<TankCrewman>() is not { IsAlive: true } tank || tank.Team == attacker.Team) continue;
            _hasTurned = true;
            Velocity = Vector3.Normalize(tank.Middle - Transform.Position) * Velocity.Length();
            return;
        }
    }

    protected override void Strike(Collider collider, Vector3 point)
    {
        var thing = collider.Object;
        if (Topples(thing, point)) return;
        if (Attacker is not { } attacker || thing.GetInParents<TankCrewman>() is not { } victim || victim.Team == attacker.Team || !IsNew(victim.Object)) return;
        // From the steel itself, not from the middle of the tank.
        var distance = MathF.Max(0, Vector3.Distance(collider.ClosestPoint(point), point) - 0.3f);
        victim.TakeDamage(attacker, attacker.AttackDamage * Math.Clamp(1 - distance / ExplosionRange, 0, 1));
        var push = Vector3.Normalize((victim.Middle - point) with { Y = 0 } + Vector3.UnitY * 0.4f);
        victim.Car.Body.AddForce(push * (victim.Car.Body.Mass * 1.6f), ForceMode.Impulse);
    }
}
