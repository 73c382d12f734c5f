/*
 * Decides what a shell does to the thing it strikes. The cases are tried in order and the first
 * match wins: vehicle, glass, things that topple, people, then loose bodies, which get a push that
 * grows with mass up to a limit.
 */
using Engine.Physics;
using Game.City;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>A shell in the streets: cars burst into flames, glass breaks, stalls fly, and people are thrown off their feet.</summary>
public sealed class TankProjectile : TankShell
{
    private const float Deadly = -9999;

    protected override void Strike(Collider collider, Vector3 point)
    {
        var thing = collider.Object;
        if (collider.IsTrigger && thing.Get<BreakableGlass>() is null) return;
        var away = thing.Transform.Position - point;
        // The upward part is at least 0.6 before normalising, so victims are lifted, and a hit
        // exactly at the thing's origin gives straight up instead of a division by zero.
        away = Vector3.Normalize(away with { Y = MathF.Max(away.Y, 0) + 0.6f });
        if (thing.GetInParents<DestructableVehicleHealthController>() is { } car)
        {
            if (!IsNew(car.Object)) return;
            car.currentHitter = Gun?.Object;
            car.ChangeHealth(Deadly);
        }
        else if (thing.GetInParents<BreakableGlass>() is { } glass) glass.BreakByTankMissile();
        else if (Topples(thing, point)) return;
        else if (thing.GetInParents<NPC_Controller>() is { } person)
        {
            // Someone already lying down is not knocked over again.
            if (!IsNew(person.Object) || person.CurrentState == person.States.Fallen) return;
            person.States.Fallen.Knock(away * 8, Gun?.Car.Body);
        }
        else if (collider.Rigidbody is { IsKinematic: false } body && IsNew(thing) && body != Gun?.Car.Body)
            body.AddForceAt(away * (MathF.Min(body.Mass, 1500) * 5), point, ForceMode.Impulse);
    }
}
