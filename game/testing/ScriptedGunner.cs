using Engine.Platform;
using Engine.Rendering;
using Game.City;
using Game.TankWars;

namespace Game.Testing;

/// <summary>
/// Tells scripted plays how many pixels the mouse must move until the gun's sight lies on the nearest rival, or in town on the
/// nearest car that is far away. The tank moves, too: it takes several tries.
/// </summary>
public sealed class ScriptedGunner : Component
{
    private const float Far = 55, SeesTo = 150;

    public required TankCamera Camera { get; init; }

    protected override void OnActivated() => Facts.Tell("aim", MouseWay);

    private float[]? MouseWay()
    {
        var view = Cameras.View;
        var rivals = TankWarsGameManager.Instance?.Crewmen.Where(static tank => tank is { IsEnemy: true, IsAlive: true }).Select(static tank => tank.Middle);
        var cars = TrafficController.Instance?.vehicles.Select(static car => car.Transform.Position + Vector3.UnitY).Where(car => Vector3.Distance(car, view.Position) > Far);
        var targets = (rivals ?? cars ?? []).Where(target => Vector3.Distance(target, view.Position) < SeesTo).ToList();
        if (targets.Count == 0) return null;
        var nearest = targets.MinBy(target => Vector3.Distance(target, view.Position) + (Sight.Sees(target, 1) ? 0 : SeesTo));
        var way = Vector3.Normalize(nearest - view.Position);
        var aim = view.ScreenRay(new(1, 1 - Camera.SightAboveMiddle), new(2, 2));
        var right = Rotations.Wrap(MathF.Atan2(way.X, -way.Z) - MathF.Atan2(aim.X, -aim.Z));
        return [right * TankCamera.PixelsARadian, (MathF.Asin(aim.Y) - MathF.Asin(way.Y)) * TankCamera.PixelsARadian];
    }
}
