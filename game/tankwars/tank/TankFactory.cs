using Engine.Rendering;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>Builds whole tanks: the hull of a heavy car, with a turret, a gun, and tracks that turn it on the spot.</summary>
public static class TankFactory
{
    /// <param name="at">On the ground.</param>
    /// <param name="hatch">Lets the hero climb in; none where the crew is aboard for good.</param>
    public static TankHeadController Build(TankDesign design, Vector3 at, float yaw, TankHatch? hatch = null) => Scenes.Build(() =>
    {
        var car = CarFactory.Build(design.Hull, at, yaw, boarding: hatch);
        var thing = car.Object;
        var model = thing.Add(new TankModel { Car = car, Shape = design.Hull.Shape, Look = thing.Get<ModelRenderer>()!.Look });
        thing.Add(new TankDrive { Car = car, Design = design });
        thing.Add(new TankCollisionControl { Car = car });
        thing.Add(new TankFeelingController { Car = car, Model = model });
        var gun = thing.Add(new TankProjectileShooter { Car = car, Model = model, Design = design });
        return thing.Add(new TankHeadController { Model = model, Gun = gun, Design = design });
    });
}
