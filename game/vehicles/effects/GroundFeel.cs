using Engine.Physics;

namespace Game.Vehicles;

/// <summary>What tyres do to the ground.</summary>
public static class GroundFeel
{
    /// <summary>Raises dust instead of smoke, and takes no marks of rubber.</summary>
    public static bool IsLoose(in Hit ground) => ground.Surface == Surface.Sand || ground.Surface == Surface.Dirt || ground.Surface == Surface.Grass;
}
