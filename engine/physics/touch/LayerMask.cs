/*
 * Keeps a set of layers as the bits of one uint, so that joining, intersecting and inverting sets
 * are single operations.
 */
namespace Engine.Physics;

/// <summary>A set of the 32 layers an object can be on.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static readonly LayerMask All = new(uint.MaxValue);

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        uint bits = 0;
        // Layers 0 and 3 give binary 1001, and no layers give the empty set. Layers must be 0 to
        // 31, as the shift wraps beyond that.
        foreach (var layer in layers) bits |= 1u << layer;
        return new(bits);
    }

    public bool Has(int layer) => (Bits & (1u << layer)) != 0;

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);
    public static LayerMask operator &(LayerMask a, LayerMask b) => new(a.Bits & b.Bits);
    public static LayerMask operator ~(LayerMask a) => new(~a.Bits);
}
