using Engine.Physics;

namespace Game.Foundation;

/// <summary>What an object is to rays and to others that touch it.</summary>
public static class GameLayers
{
    public const int World = 0, Player = 1, Vehicle = 2, Character = 3, Prop = 4, Ragdoll = 5, Zone = 6, Projectile = 7;

    /// <summary>The unseen walls at the end of the world. Rays of cameras and weapons pass them.</summary>
    public const int Edge = 8;

    /// <summary>Pots, benches, signs: people walk round them, but they stop no car.</summary>
    public const int Furniture = 9;

    /// <summary>The unseen walls along beaches: people stay on the sand, and cars plunge into the surf.</summary>
    public const int Shore = 10;

    /// <summary>Holds also those who squeeze past all else that stands in their way: walls, seen or unseen.</summary>
    public static bool HoldsAll(int layer) => layer is World or Edge or Shore;

    /// <summary>Walls and ground: what hides the hero from his camera.</summary>
    public static LayerMask Solid { get; } = LayerMask.Of(World);

    /// <summary>What stands where it is: ground and walls, and all things of the streets. It is in everybody's way, and hides people from each other.</summary>
    public static LayerMask Standing { get; } = LayerMask.Of(World, Prop, Furniture);
    public static LayerMask AllButPlayer { get; } = LayerMask.Of(World, Vehicle, Character, Prop, Furniture);
}
