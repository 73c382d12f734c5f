using System.Numerics;

namespace Engine.Rendering;

/// <summary>A texture on a board in the world: a screen, a poster, a mark above a head.</summary>
public sealed class WorldPicture : Component, IEffect
{
    /// <summary>The texture's number, with colours multiplied by opacity.</summary>
    public uint Texture { get; set; }
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector4 Tint { get; set; } = Vector4.One;
    public bool FacesCamera { get; set; }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (Texture == 0)
            return;
        var rotation = FacesCamera ? canvas.View.Rotation : Transform.DrawnRotation;
        canvas.UseTexture(Texture);
        // The picture looks the way the object does, to -Z, so its right side is on the object's left.
        var right = Vector3.Transform(FacesCamera ? Vector3.UnitX : -Vector3.UnitX, rotation);
        canvas.Board(Transform.DrawnPosition, right * (Size.X / 2), Vector3.Transform(Vector3.UnitY, rotation) * (Size.Y / 2), Tint);
        canvas.UseTexture(null);
    }
}
