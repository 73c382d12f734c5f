namespace Engine.Physics;

/// <summary>
/// What a collider is made of. Footsteps, tyre noise and dust ask for the <see cref="Name"/>,
/// the solver for <see cref="Friction"/> and <see cref="Bounce"/>, wheels for the rest.
/// </summary>
/// <param name="TyreGrip">Factor on a tyre's grip; 1 on dry asphalt.</param>
/// <param name="RollingDrag">Share of a wheel's load that holds it back while it rolls.</param>
public sealed record Surface(string Name, float Friction = 0.6f, float Bounce = 0f, float TyreGrip = 1f, float RollingDrag = 0.012f)
{
    public static readonly Surface Asphalt = new("asphalt");
    public static readonly Surface Concrete = new("concrete");
    public static readonly Surface Stone = new("stone", TyreGrip: 0.95f);
    public static readonly Surface Sand = new("sand", 0.7f, TyreGrip: 0.72f, RollingDrag: 0.06f);
    public static readonly Surface Dirt = new("dirt", 0.65f, TyreGrip: 0.8f, RollingDrag: 0.03f);
    public static readonly Surface Grass = new("grass", 0.55f, TyreGrip: 0.7f, RollingDrag: 0.04f);
    public static readonly Surface Wood = new("wood", 0.5f, 0.05f, TyreGrip: 0.9f);
    public static readonly Surface Metal = new("metal", 0.35f, 0.05f, TyreGrip: 0.85f);
    public static readonly Surface Flesh = new("flesh", 0.5f);
}
