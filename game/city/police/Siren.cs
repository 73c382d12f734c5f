/*
 * Flashes a car's red and blue lamps and plays its siren. OnFrame works out the strength of both
 * colours from the clock, and Show stores them and sets the glow of the model's lamps. Draw,
 * called through IEffect while the component is registered with the render world, reads the stored
 * strengths and adds the halo and the light on the street.
 */
using Engine.Audio;
using Engine.Rendering;
using Game.Content;

namespace Game.City;

/// <summary>Red and blue light that falls on the street, and the howl that goes with it.</summary>
public sealed class Siren : Component, IEffect
{
    private const float Beat = 0.42f, LampHeight = 1.62f;
    private static readonly Vector4 Red = new(1, 0.12f, 0.1f, 1), Blue = new(0.15f, 0.35f, 1, 1);

    /// <summary>
    /// One random number from 0 to 1 sets three things: which of two clips plays, a pitch between
    /// 0.97 and 1.03, and how far the flashing is shifted, so that several cars don't flash in
    /// step.
    /// </summary>
    private readonly float _start = Chance.Looks.NextSingle();
    private ModelInstance _look = null!;
    private SoundSource _sound = null!;
    private float _red, _blue;

    public bool Howls { get; set; } = true;

    protected override void OnCreated()
    {
        _look = Get<ModelRenderer>()!.Look;
        _sound = Object.Add(new SoundEmitter()).Source;
        (_sound.Clip, _sound.Loop, _sound.Pitch) = (_start < 0.5f ? Sounds.Siren : Sounds.SirenYelp, true, 0.97f + _start * 0.06f);
        (_sound.PassesBy, _sound.MinDistance, _sound.MaxDistance, _sound.Volume, _sound.Group) = (true, 7, 110, 0.42f, SoundsManager.Machines);
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);

    protected override void OnDeactivated()
    {
        RenderWorld.Main.Remove(this);
        _sound.Stop();
        // The glow stays on the model until it is set again, so a siren switched off in mid-flash
        // would leave a lamp lit.
        Show(0, 0);
    }

    protected override void OnFrame()
    {
        // Compared every frame, so a change of Howls takes effect at the next one, and Play isn't
        // called again while the sound is running.
        if (Howls != _sound.IsPlaying)
        {
            if (Howls) _sound.Play();
            else _sound.Stop();
        }
        // Each colour flashes twice before the other one does.
        var phase = (float)((Clock.Now + _start) % Beat) / Beat;
        // Over half a beat the sine makes one full turn, and its absolute value has two humps:
        // peaks at phase 0.125 and 0.375, dark at 0.25. With a beat of 0.42 seconds each colour
        // has 0.21.
        var flash = MathF.Abs(MathF.Sin(phase * 2 * MathF.Tau));
        Show(phase < 0.5f ? flash : 0, phase < 0.5f ? 0 : flash);
    }

    void IEffect.Draw(EffectCanvas canvas)
    {
        // At most one of the two is above zero. When both are dark blue is picked with strength 0,
        // and nothing gets drawn.
        var (strength, colour, side) = _red > _blue ? (_red, Red, -0.45f) : (_blue, Blue, 0.45f);
        var lamp = Vector3.Transform(new Vector3(side, LampHeight, 0.1f), Transform.DrawnMatrix);
        // Measured from the camera: up to 2.5 metres the light is gone, at 6 it has half its
        // strength, from 9.5 on all of it.
        var away = Vector3.Distance(canvas.View.Position, lamp);
        // Right before the lens it would fill the whole picture.
        strength *= Math.Clamp((away - 2.5f) / 7, 0, 1);
        if (strength < 0.05f || away > 160) return;
        canvas.Sprite(Sprite.Dot, lamp, 2.6f, colour with { W = 0.75f * strength }, shine: 1);
        canvas.Sprite(Sprite.Dot, lamp, 0.7f, new Vector4(1, 1, 1, 0.6f * strength), shine: 1);
        // The patch lies 5 * 0.45 = 2.25 metres out on the side of the lit lamp, raised a little
        // so that the road doesn't hide it.
        var ground = Vector3.Transform(new Vector3(side * 5, 0.12f, 0), Transform.DrawnMatrix);
        canvas.Quad(Sprite.Dot, ground, Transform.Right * 4.5f, Transform.Forward * 5, colour with { W = 0.22f * strength }, shine: 1);
    }

    private void Show(float red, float blue)
    {
        (_red, _blue) = (red, blue);
        _look.SetGlow("siren_red", red * 1.6f);
        _look.SetGlow("siren_blue", blue * 1.6f);
    }
}
