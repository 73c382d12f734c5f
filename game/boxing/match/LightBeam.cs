using Engine.Rendering;

namespace Game.Boxing;

/// <summary>What one sees of a lamp's light in the dust of the evening.</summary>
public sealed class LightBeam : Component, IEffect
{
    private const float WidthAtLamp = 0.4f, WidthBelow = 2.4f, Strength = 0.17f, SeenFrom = 3, WholeFrom = 7;
    private static readonly Vector3 Colour = new(1, 0.93f, 0.76f);

    public required Vector3 From { get; init; }
    public required Vector3 To { get; init; }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        var toEye = canvas.View.Position - (From + To) / 2;
        // From within it would be a sheet before the eyes.
        var strength = Strength * Math.Clamp((toEye.Length() - SeenFrom) / (WholeFrom - SeenFrom), 0, 1);
        var side = Vector3.Cross(To - From, toEye);
        if (strength <= 0 || side.LengthSquared() < 1e-6f) return;
        side = Vector3.Normalize(side) / 2;
        canvas.Band(From - side * WidthAtLamp, From + side * WidthAtLamp, To - side * WidthBelow, To + side * WidthBelow, new(Colour, strength), new(Colour, 0));
    }
}
