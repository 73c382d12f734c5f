/*
 * Fits a car's scene object with components for its light, noise, smoke and damage, nearly all fed
 * with the same RaceCarPhysics.
 */
using Engine.Rendering;

namespace Game.Vehicles;

/// <summary>All that one sees and hears of a moving car beside the car itself.</summary>
public static class CarEffects
{
    public static void Fit(SceneObject thing, RaceCarPhysics car, CarDesign design, ModelInstance look)
    {
        // The inner Add runs first, so the lights are already on the car when its switches get
        // them.
        thing.Add(new CarSwitches { Car = car, Lights = thing.Add(new CarLights { Car = car, Look = look }) });
        thing.Add(new CarSounds { Car = car, Design = design });
        thing.Add(new TyreEffects { Car = car });
        thing.Add(new CrashEffects { Car = car });
        thing.Add(new LandingEffects { Car = car });
        thing.Add(new CarDamageVisualizer { Bonnet = design.Shape.Engine });
        var exhaust = design.Shape.Exhaust;
        thing.Add(new BoostFlame { Car = car, Exhaust = exhaust });
        // Only X changes sign: a pipe at X 0.4 gets its twin at -0.4.
        if (design.HasTwinExhaust) thing.Add(new BoostFlame { Car = car, Exhaust = exhaust with { X = -exhaust.X } });
    }
}
